import type { LayoutChangeEvent } from 'react-native'

/** For `onLayout`. In a covered screen everything is 0 high: nobody would see it drawn anew for that. */
export const withHeight =
  (take: (height: number) => void) =>
  ({ nativeEvent }: LayoutChangeEvent): void => {
    if (nativeEvent.layout.height > 0) take(nativeEvent.layout.height)
  }
