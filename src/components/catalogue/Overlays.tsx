/*
 * Opens a popup in two forms and a question dialog, from a card each. One state value drives the
 * popup, while the question goes straight to dialogs and needs no state here. It can also be asked
 * from inside the popup, which shows the two together.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { CardSurfaceV2, GemButton, GlowPopupV2, spacing, ThemedTextV2 } from '@/design'
import { dialogs } from '@/platform/dialogs'
import { Section } from './Section'

export function Overlays() {
  // Null means closed, and otherwise the value says which form is open. One value instead of two
  // flags rules out both forms at once.
  const [popup, setPopup] = useState<'still' | 'animated' | null>(null)
  // Neither button has a handler, so whatever the answer, nothing is deleted; the list and its 24
  // words are sample text.
  const askToDelete = () =>
    dialogs.ask({
      title: 'Delete this list?',
      message: 'Its 24 words are gone for good.',
      buttons: [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Delete', style: 'destructive' },
      ],
    })
  return (
    <Section title="Overlays">
      <Opener title="Popup" onPress={() => setPopup('still')} />
      <Opener title="Animated popup" onPress={() => setPopup('animated')} />
      <Opener title="Question" onPress={askToDelete} />
      <GlowPopupV2
        label="A popup"
        visible={popup !== null}
        glowAnimated={popup === 'animated'}
        onClose={() => setPopup(null)}
      >
        <View style={{ padding: 24, gap: spacing.xxl }}>
          <ThemedTextV2 role="heading" font="display" size="xl" style={{ textAlign: 'center' }}>
            Seven days in a row
          </ThemedTextV2>
          <ThemedTextV2 variant="secondary" size="md" style={{ textAlign: 'center' }}>
            You have rapped at least eight bars on each of them.
          </ThemedTextV2>
          <GemButton title="Ask me something" onPress={askToDelete} gemStyle={{ paddingVertical: 14 }} />
        </View>
      </GlowPopupV2>
    </Section>
  )
}

const Opener = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <CardSurfaceV2 onPress={onPress}>
    <ThemedTextV2 font="display" size="md">
      {title}
    </ThemedTextV2>
  </CardSurfaceV2>
)
