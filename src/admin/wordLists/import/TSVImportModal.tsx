import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { ConsoleText, consoleColors, DmsButton } from '@/admin/kit'
import { confirm } from '@/components/editor'
import { messageOf, type WordList } from '@/core'
import { Message, Overlay, ScrollView, useClearSides, useDevTrackedFile } from '@/design'
import { pageExit } from '@/platform/pageExit'
import { ImportPreview } from './ImportPreview'
import { PasteBox } from './PasteBox'
import { PromptSteps } from './PromptSteps'
import { parseWordListTSV, unreadRows } from './parseWordListTSV'

interface TSVImportModalProps {
  visible: boolean
  onClose: () => void
  /** Gets a list that is not stored yet. Also hides the dialog. */
  onImport: (list: WordList) => void
}

/** What the last press on "Parse" has found. */
type Outcome = { list?: WordList; error?: string; text?: string }

const CLOSING = {
  title: 'Close without this list?',
  message: 'The pasted text has not been opened in the editor, and will be gone.',
  confirmText: 'Close',
  destructive: true,
}

/** Leads from a chat with an assistant to a word list in the editor. */
export function TSVImportModal({ visible, onClose, onImport }: TSVImportModalProps) {
  useDevTrackedFile('src/components/wordlists/TSVImportModal')
  const { top, bottom } = useSafeAreaInsets()
  const sides = useClearSides()
  const [pasted, setPasted] = useState('')
  const [outcome, setOutcome] = useState<Outcome>({})
  const { list, error } = outcome
  const page = useRef<ScrollView>(null)
  useEffect(() => {
    if (outcome.list || outcome.error) page.current?.scrollToEnd({ animated: false }) // there it stands, below long texts
  }, [outcome])

  const hasText = pasted.trim() !== ''
  useEffect(() => (hasText ? pageExit.guard(() => true) : undefined), [hasText])

  function parse() {
    try {
      setOutcome({ list: parseWordListTSV(pasted), text: pasted })
    } catch (error) {
      setOutcome({ error: messageOf(error) })
    }
  }
  function open(shown: WordList) {
    onImport(shown)
    setOutcome({})
    setPasted(now => (now === outcome.text ? '' : now)) // what was changed since is not in the editor
  }
  function clear() {
    setPasted('')
    setOutcome({})
  }
  async function close() {
    if (hasText && !(await confirm(CLOSING))) return
    clear()
    onClose()
  }
  return (
    <Overlay
      visible={visible}
      isPage
      onRequestClose={() => void close()}
      role="dialog"
      label="Create Ai List"
    >
      <View style={[styles.dialog, sides, { paddingTop: top }]}>
        <View style={styles.bar}>
          <ConsoleText role="heading" aria-level={1} weight="bold" size="lg">
            Create Ai List
          </ConsoleText>
          <DmsButton label="Close" color={consoleColors.line} onPress={() => void close()} />
        </View>
        <ScrollView ref={page} contentContainerStyle={[styles.columns, { paddingBottom: bottom + 24 }]}>
          <View style={styles.column}>
            <PromptSteps />
          </View>
          <View style={styles.column}>
            <PasteBox text={pasted} onChange={setPasted} onParse={parse} onClear={clear} />
            {error && (
              <Message role="alert" style={styles.error}>
                <ConsoleText weight="bold" tone="danger">
                  Parse error
                </ConsoleText>
                <ConsoleText>{error}</ConsoleText>
              </Message>
            )}
            {list && (
              <ImportPreview list={list} unread={unreadRows(outcome.text ?? '')} onOpen={() => open(list)} />
            )}
          </View>
        </ScrollView>
      </View>
    </Overlay>
  )
}

const styles = StyleSheet.create({
  dialog: { flex: 1, backgroundColor: consoleColors.page },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
    paddingVertical: 10,
    backgroundColor: consoleColors.bar,
    borderBottomWidth: 1,
    borderBottomColor: consoleColors.line,
  },
  columns: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'flex-start',
    width: '100%',
    maxWidth: 1400,
    alignSelf: 'center',
    padding: 16,
    gap: 24,
  },
  column: { flexGrow: 1, flexBasis: 300, minWidth: 300, gap: 12 },
  error: { gap: 4, padding: 14, borderWidth: 1, borderColor: consoleColors.danger, borderRadius: 8 },
})
