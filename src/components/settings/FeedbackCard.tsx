/*
 * Gives the same title, bulleted lines and press handler to the feedback card of either design.
 */
import { DesignGate } from '@/design'
import { LinkCard } from './cards'
import { FEEDBACK_BULLETS } from './faq'
import { FeedbackCard as FeedbackCardV1 } from './firstDesign/FeedbackCard'
import { InfoText } from './InfoText'

interface FeedbackCardProps {
  title: string
  lines: readonly string[]
  onPress: () => void
}

/** Leads to the feedback form. */
export const FeedbackCard = ({ onPress }: Pick<FeedbackCardProps, 'onPress'>) => (
  <DesignGate
    v1={FeedbackCardV1}
    v2={FeedbackCardV2}
    title="Give us Feedback"
    lines={FEEDBACK_BULLETS.map(line => `• ${line}`)}
    onPress={onPress}
  />
)

/**
 * The lines are taken out and the rest goes to the link card as it is. Each line is its own key,
 * so no two may be equal.
 */
const FeedbackCardV2 = ({ lines, ...link }: FeedbackCardProps) => (
  <LinkCard {...link}>
    {lines.map(line => (
      <InfoText key={line} look="quiet">
        {line}
      </InfoText>
    ))}
  </LinkCard>
)
