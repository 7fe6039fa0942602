import type { NativeTouchEvent } from 'react-native'

/** Where the finger is that has begun a drag, from the left. Others may rest on the screen, and tremble. */
export const placeOf = (finger: string, { touches }: NativeTouchEvent): number | undefined =>
  touches.find(({ identifier }) => identifier === finger)?.pageX
