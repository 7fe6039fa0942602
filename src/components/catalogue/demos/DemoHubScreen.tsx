/*
 * Fills the hub template with placeholder cards; the hub gets no back handler, so the pill in the
 * trailing slot carries `onExit`.
 */
import { HubScreen } from '@/components/templates'
import { VStack } from '@/design'
import { DemoCard, DemoExitPill } from '../DemoCard'

/**
 * Each text is also the key of its card, so no two may be equal.
 */
const CARDS = [
  'Hero card / featured content',
  'Recently played',
  'Daily challenge',
  'Continue where you left off',
]

export const DemoHubScreen = ({ onExit }: { onExit: () => void }) => (
  <HubScreen title="Home" trailing={<DemoExitPill onExit={onExit} />}>
    <VStack gap="md">
      {CARDS.map(text => (
        <DemoCard key={text}>{text}</DemoCard>
      ))}
    </VStack>
  </HubScreen>
)
