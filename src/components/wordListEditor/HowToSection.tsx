/*
 * Renders a panel that folds open to explain how word lists work. The header flips a local flag,
 * and while it is true an introduction and the entries of TERMS are drawn below. The texts are
 * fixed and nothing is passed in, so the panel neither reads nor changes a list. Colors come from
 * the theme, and LookContext can restyle the frame.
 */
import { type ReactNode, useContext, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Control, italicFace, spacing, ThemedText, useTheme } from '@/design'
import { LookContext } from './look'

/**
 * Drawn in this order. The title is also the React key, so no two entries may share one. `note` is
 * optional: only the first entry has it, and the others get no extra line.
 */
const TERMS = [
  {
    title: 'Keyword',
    text: 'The main word of a group: the game shows it, and you rhyme on it. Every group has one. Add more if they rhyme with each other.',
    note: 'Keep keywords to your theme, and make other good rhymes favorites. In a list called “Kitchen”, one group could have the keywords “cake”, “steak” and “bake”, with “lake” and “mistake” as favorite rhymes.',
  },
  {
    title: 'Favorite rhymes',
    text: 'Rhymes that you have picked for a keyword. When the game fills in rhymes, it takes these first.',
  },
  {
    title: 'Potential rhymes',
    text: 'Rhymes that the app has found for you. Switch them on above your words, then tap one to make it a favorite or to hide it.',
  },
  {
    title: 'Hidden words',
    text: 'Rhymes that you never want to see again. The app stops suggesting them, and they stay out of your games.',
  },
]

/** Explains word lists to somebody who has never made one. */
export function HowToSection() {
  // `text` is the theme's set of text colors here, which is why an entry's own `text` is renamed
  // to `explanation` in the map below.
  const { background, border, text } = useTheme().colors
  // Kept in this component alone, so the panel is folded again whenever it is mounted anew.
  const [isOpen, setOpen] = useState(false)
  // The context is read inside the style array, which is allowed because this expression runs on
  // each render. It must not move into the part that depends on isOpen, as hooks have to run in
  // the same order each time. Standing last in the array, its style wins over the two before it.
  return (
    <View
      style={[
        styles.panel,
        { backgroundColor: background.surface, borderColor: border.primary },
        useContext(LookContext).panel,
      ]}
    >
      <Control aria-expanded={isOpen} onPress={() => setOpen(!isOpen)} style={styles.header}>
        <ThemedText font="body" weight="bold" size="md" style={styles.title}>
          HOW TO USE CUSTOM WORD LISTS
        </ThemedText>
        <ThemedText size="lg" aria-hidden>
          {isOpen ? '▾' : '▸'}
        </ThemedText>
      </Control>
      {isOpen && (
        <View style={styles.body}>
          <Paragraph>
            A word list is your own set of words for the game. It is made of small groups: one main word, and
            words that rhyme with it. Tap “+ Add Keyword” to start a group and type its main word. The app
            then suggests rhymes, and you keep the ones you like and remove the rest.
          </Paragraph>
          {TERMS.map(({ title, text: explanation, note }) => (
            <View key={title} style={styles.term}>
              <ThemedText font="body" weight="bold" size="md">
                {title}
              </ThemedText>
              <Paragraph>{explanation}</Paragraph>
              {note && (
                <ThemedText size="md" style={[styles.note, { color: text.link }]}>
                  {note}
                </ThemedText>
              )}
            </View>
          ))}
        </View>
      )}
    </View>
  )
}

/**
 * Gives the introduction and the explanations the same letters and line height.
 */
const Paragraph = ({ children }: { children: ReactNode }) => (
  <ThemedText variant="secondary" font="body" size="md" style={styles.paragraph}>
    {children}
  </ThemedText>
)

const styles = StyleSheet.create({
  panel: { borderWidth: 1, borderRadius: 12, marginBottom: spacing.xxl },
  header: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing.md,
    paddingVertical: spacing.md,
    paddingHorizontal: spacing.xxl,
  },
  title: { flexShrink: 1, letterSpacing: 0.5 },
  body: { gap: spacing.xxl, paddingHorizontal: spacing.xxl, paddingBottom: spacing.xxl },
  term: { gap: spacing.xs },
  paragraph: { lineHeight: 21 },
  note: { fontFamily: italicFace, lineHeight: 21 },
})
