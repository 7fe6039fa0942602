import { Control, textOnPurple } from '@/design'
import { InfoText } from '../InfoText'

/** Takes something away, and is no larger than the links around it. */
export const DangerLink = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <Control gap={{ y: 30 }} onPress={onPress} style={({ pressed }) => pressed && { opacity: 0.7 }}>
    <InfoText look="quiet" style={{ color: textOnPurple.error, textDecorationLine: 'underline' }}>
      {title}
    </InfoText>
  </Control>
)
