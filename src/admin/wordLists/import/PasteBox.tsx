import { StyleSheet, View } from 'react-native'
import { ConsoleText, consoleColors, DmsButton } from '@/admin/kit'
import { asTyped } from '@/components/fields'
import { TextInput } from '@/design'
import { SETTINGS } from '@/platform/build'

const EXAMPLE = `name<TAB>List Name
description<TAB>One-liner description
difficulty<TAB>1
publiclist<TAB>FALSE
wordlisttype<TAB>Themes
releasedate<TAB>2026-06-01   (optional)

word<TAB>familyId<TAB>rhymeRole   (3rd column optional: keyword | favored | hidden)
word1<TAB>1
word2<TAB>1<TAB>favored
word3<TAB>1<TAB>hidden
...`

interface PasteBoxProps {
  text: string
  onChange: (text: string) => void
  onParse: () => void
  onClear: () => void
}

export const PasteBox = ({ text, onChange, onParse, onClear }: PasteBoxProps) => (
  <>
    <ConsoleText weight="semibold">
      3. Paste the finished list from {SETTINGS.assistant.name} here.
    </ConsoleText>
    <ConsoleText tone="soft" size="body">
      Tab-delimited TSV. Tap Parse to preview, then Open in Editor to save. (Tags rows are ignored.)
    </ConsoleText>
    <TextInput
      multiline
      {...asTyped}
      aria-label="Finished list"
      placeholder={EXAMPLE}
      placeholderTextColor={consoleColors.faint}
      value={text}
      onChangeText={onChange}
      style={styles.box}
    />
    <View style={styles.buttons}>
      <DmsButton label="Parse" disabled={!text.trim()} onPress={onParse} />
      {text !== '' && <DmsButton label="Clear" color={consoleColors.line} onPress={onClear} />}
    </View>
  </>
)

const styles = StyleSheet.create({
  box: {
    minHeight: 280,
    padding: 12,
    borderWidth: 1,
    borderColor: consoleColors.line,
    borderRadius: 8,
    backgroundColor: consoleColors.bar,
    color: consoleColors.text,
    fontFamily: 'monospace',
    fontSize: 14,
    textAlignVertical: 'top',
  },
  buttons: { flexDirection: 'row', gap: 8 },
})
