import { View } from 'react-native'
import { useDesignTokens } from '@/design'
import { InfoText } from './InfoText'

interface Props {
  /** For what differs from the usual. */
  tint?: 'cta' | 'success'
  children: string
}

/** What is chosen, at the end of its row. */
export function ValueText({ tint, children }: Props) {
  const { rhyme, text } = useDesignTokens()
  const colors = { cta: text.accent, success: rhyme.green.block }
  return (
    // A press on it is one on the row.
    <View style={{ pointerEvents: 'none' }}>
      <InfoText look="value" style={tint && { color: colors[tint] }}>
        {children}
      </InfoText>
    </View>
  )
}
