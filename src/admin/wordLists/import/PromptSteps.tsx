import { useEffect, useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { ConsoleText, consoleColors, DmsButton, openExternalLink } from '@/admin/kit'
import { ScrollView } from '@/design'
import { SETTINGS } from '@/platform/build'
import { clipboard } from '@/platform/clipboard'
import { clock } from '@/platform/clock'
import { LIST_PROMPT } from './listPrompt'

const ANSWER_MS = 2200
const { name, url } = SETTINGS.assistant

/** The first two steps: to the assistant, with the prompt. */
export function PromptSteps() {
  const [copied, setCopied] = useState<'' | 'copied' | 'manual'>('')
  useEffect(() => (copied ? clock.after(ANSWER_MS, () => setCopied('')) : undefined), [copied])
  const copy = async () => setCopied((await clipboard.copy(LIST_PROMPT)) ? 'copied' : 'manual')
  return (
    <>
      <ConsoleText weight="semibold">1. Open {name} in a new tab and start a new chat.</ConsoleText>
      {url !== '' && (
        <DmsButton label={`${url}  ↗`} onPress={() => openExternalLink(url)} style={styles.button} />
      )}
      <ConsoleText weight="semibold">
        2. Copy the prompt, paste it into the chat and follow along.
      </ConsoleText>
      <DmsButton
        label={copied === 'copied' ? 'Copied ✓' : 'Copy prompt'}
        onPress={() => void copy()}
        style={styles.button}
      />
      <ScrollView tabIndex={0} aria-label="Prompt" style={styles.box}>
        <Text selectable style={styles.prompt}>
          {LIST_PROMPT}
        </Text>
      </ScrollView>
      {copied === 'manual' && (
        <ConsoleText role="status" tone="danger">
          Couldn't auto-copy here — long-press the box above to select all and copy.
        </ConsoleText>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  button: { alignSelf: 'flex-start' },
  box: {
    flexGrow: 0,
    maxHeight: 320,
    padding: 12,
    borderWidth: 1,
    borderColor: consoleColors.line,
    borderRadius: 8,
    backgroundColor: consoleColors.bar,
  },
  prompt: { color: consoleColors.soft, fontFamily: 'monospace', fontSize: 12, lineHeight: 18 },
})
