import type { TextStyle } from 'react-native'
import { fontSizes, ms, ThemedTextV2, type ThemedTextV2Props } from '@/design'

const balanced = { textWrapStyle: 'balance' } as TextStyle // known to browsers only

/** Centred, and growing with the window like the grid beside it. */
export function StepText({ size = 'lg', style, ...text }: ThemedTextV2Props) {
  return (
    <ThemedTextV2
      {...text}
      style={[{ fontSize: ms(fontSizes[size]), textAlign: 'center' }, balanced, style]}
    />
  )
}
