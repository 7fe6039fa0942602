import { StyleSheet, View } from 'react-native'
import { ConsoleText, consoleColors, DmsButton, PickerModalShell } from '@/admin/kit'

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
    <PickerModalShell visible={visible} onClose={onClose} title="Ideal Word List" maxWidth={480}>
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
    </PickerModalShell>
  )
}

const styles = StyleSheet.create({
  rule: { flexDirection: 'row', gap: 10 },
  number: { width: 18, color: consoleColors.active },
  text: { flex: 1 },
  done: { alignSelf: 'flex-end', marginTop: 8 },
})
