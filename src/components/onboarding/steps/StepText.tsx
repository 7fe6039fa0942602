import type { TextStyle } from 'react-native'
import { fontSizes, ThemedTextV2, type ThemedTextV2Props, useMs } from '@/design'

const balanced = { textWrapStyle: 'balance' } as TextStyle // known to browsers only

/** Centred, and growing with the window like the grid beside it. */
export function StepText({ size = 'lg', style, ...text }: ThemedTextV2Props) {
  const ms = useMs()
  return (
    <ThemedTextV2
      {...text}
      style={[{ fontSize: ms(fontSizes[size]), textAlign: 'center' }, balanced, style]}
    />
  )
}
