import { StyleSheet, View } from 'react-native'
import { ConsoleText, consoleColors, DmsButton } from '@/admin/kit'
import { Backdrop, Overlay } from '@/design'

const IDEAL_WORD_LIST_RULES = [
  'Great theme people WANT to play',
  '100+ words, all on theme',
  '4+ rhymes in each family (either keywords, or favorite rhymes)',
  'Simple words everyone understands',
  'Keywords are good for ending lines, easy to "make it your own"',
]

/** What to aim at when a list is written. */
export function IdealWordList({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  return (
    <Overlay visible={visible} onRequestClose={onClose} role="dialog" label="Ideal Word List">
      <Backdrop color="rgba(0, 0, 0, 0.7)" onPress={onClose} />
      <View style={styles.card}>
        <ConsoleText role="heading" aria-level={2} weight="bold" size="lg">
          Ideal Word List
        </ConsoleText>
        <ConsoleText tone="soft">What makes a list consistently good</ConsoleText>
        {IDEAL_WORD_LIST_RULES.map((rule, index) => (
          <View key={rule} style={styles.rule}>
            <ConsoleText weight="bold" style={styles.number}>
              {index + 1}.
            </ConsoleText>
            <ConsoleText style={styles.text}>{rule}</ConsoleText>
          </View>
        ))}
        <DmsButton label="Got it" onPress={onClose} style={styles.done} />
      </View>
    </Overlay>
  )
}

const styles = StyleSheet.create({
  card: {
    width: '90%',
    maxWidth: 480,
    margin: 'auto',
    padding: 24,
    gap: 12,
    borderRadius: 14,
    borderWidth: 1,
    borderColor: consoleColors.line,
    backgroundColor: consoleColors.bar,
  },
  rule: { flexDirection: 'row', gap: 10 },
  number: { width: 18, color: consoleColors.active },
  text: { flex: 1 },
  done: { alignSelf: 'flex-end', marginTop: 8 },
})
