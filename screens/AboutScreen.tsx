import { SettingsPage } from '@/components/settings'
import { ThemedTextV2, useDesignTokens } from '@/design'

const BODY = { lineHeight: 24 }
const ITALIC = { fontStyle: 'italic' } as const

export function AboutScreen() {
  const { text } = useDesignTokens()
  return (
    <SettingsPage title="About">
      <ThemedTextV2 role="heading" aria-level={2} font="display" weight="bold" size="xl">
        Welcome to The Lyrivo!
      </ThemedTextV2>
      <ThemedTextV2 size="md" style={BODY}>
        Nobody is born with a freestyle in their mouth, and until now there was no good place to find one.
        Lyrivo is that place, for your very first line as much as for your thousandth: playful, easy to get
        into, and musical from the first bar. It puts the rhymes on the beat and leaves the rest to you, so
        that you learn to find words while the music runs, with your ears and your feet instead of by heart.
        Our mission is to open freestyle to everyone, whatever street, country or language they come from.
      </ThemedTextV2>
      <ThemedTextV2 weight="bold" size="md" style={[BODY, { color: text.accent }]}>
        As you play, we want to hear from you — what feels good, what's confusing, what would make you come
        back every day?
      </ThemedTextV2>
      <ThemedTextV2 size="md" style={BODY}>
        Your feedback, ideas, and honest reactions will shape the Lyrivo into something truly special.
      </ThemedTextV2>
      <ThemedTextV2 size="md" style={[BODY, ITALIC]}>
        Thanks for being part of the freestyle rap revolution.
      </ThemedTextV2>
      <ThemedTextV2 font="display" weight="bold" size="lg" style={ITALIC}>
        The makers of Lyrivo
      </ThemedTextV2>
    </SettingsPage>
  )
}
