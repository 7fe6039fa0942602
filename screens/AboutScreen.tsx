/*
 * Shows a fixed text about the app inside the common settings page. It keeps no state and takes no
 * props; what varies between the paragraphs is the look given to InfoText and the two shared
 * styles below.
 */
import { View } from 'react-native'
import { InfoText, SettingsPage } from '@/components/settings'
import { italicFace } from '@/design'

/**
 * Outside the component, so that each render passes the same object and the paragraphs keep one
 * line height.
 */
const BODY = { lineHeight: 24 }
/**
 * The slant comes from a font family of its own, not from fontStyle.
 */
const ITALIC = { fontFamily: italicFace } as const

export function AboutScreen() {
  // JSX folds the line breaks inside a paragraph into single spaces, so the source can be wrapped
  // anywhere without changing the text.
  return (
    <SettingsPage title="About">
      <View style={{ marginBottom: 12 }}>
        <InfoText look="heading" role="heading" aria-level={2}>
          Welcome to The Lyrivo!
        </InfoText>
      </View>
      <InfoText look="text" style={BODY}>
        Nobody is born with a freestyle in their mouth, and until now there was no good place to find one.
        Lyrivo is that place, for your very first line as much as for your thousandth: playful, easy to get
        into, and musical from the first bar. It puts the rhymes on the beat and leaves the rest to you, so
        that you learn to find words while the music runs, with your ears and your feet instead of by heart.
        Our mission is to open freestyle to everyone, whatever street, country or language they come from.
      </InfoText>
      <InfoText look="accent" style={BODY}>
        As you play, we want to hear from you — what feels good, what's confusing, what would make you come
        back every day?
      </InfoText>
      <InfoText look="text" style={BODY}>
        Your feedback, ideas, and honest reactions will shape the Lyrivo into something truly special.
      </InfoText>
      <InfoText look="text" style={[BODY, ITALIC]}>
        Thanks for being part of the freestyle rap revolution.
      </InfoText>
      <InfoText look="signature" style={ITALIC}>
        The makers of Lyrivo
      </InfoText>
    </SettingsPage>
  )
}
