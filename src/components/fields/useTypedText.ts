import { useContext, useEffect, useRef, useState, useSyncExternalStore } from 'react'
import { EditorFields, typing } from '@/components/editor'

/** What is wrong with a text. */
interface Unreadable {
  problem: string
}

const notFollowed = () => () => {}

/**
 * The text of a field that reports only when it is left or submitted, and only what was typed by hand.
 * `commit` answers with the text to show from then on. One that it cannot read stays, beside what is wrong with it.
 */
export function useTypedText(shown: string, commit: (text: string) => string | Unreadable) {
  const editor = useContext(EditorFields)
  const opening = useSyncExternalStore(editor?.subscribe ?? notFollowed, () => editor?.getState().opening)
  const [text, setText] = useState(shown)
  const [error, setError] = useState<string>()
  const [last, setLast] = useState({ shown, opening })
  if (shown !== last.shown || opening !== last.opening) {
    setLast({ shown, opening })
    setText(shown)
    setError(undefined)
  }
  const typed = useRef<string | null>(null)
  const latest = useRef({ shown, opening, commit })
  const endTyping = useRef(() => {})

  useEffect(() => {
    const isReplaced = shown !== latest.current.shown || opening !== latest.current.opening
    if (isReplaced) {
      typed.current = null // the text has made way for another value
      editor?.noteField(latest, true)
    }
    latest.current = { shown, opening, commit }
  })

  const [report] = useState(() => () => {
    const text = typed.current
    typed.current = null
    if (text === null || text === latest.current.shown) return
    const result = latest.current.commit(text)
    if (typeof result === 'string') return setText(result)
    setError(result.problem)
    editor?.noteField(latest, false)
  })
  // A list may take a row away while it is typed in.
  useEffect(
    () => () => {
      report()
      editor?.noteField(latest, true)
      endTyping.current()
    },
    [report, editor],
  )

  return {
    value: text,
    error,
    onChangeText(next: string) {
      // A window that is not in front sends no focus.
      endTyping.current = typing.begin(report)
      typed.current = next
      setText(next)
      setError(undefined)
      editor?.noteField(latest, true)
    },
    onFocus() {
      endTyping.current = typing.begin(report)
    },
    onBlur() {
      report()
      endTyping.current()
    },
    onSubmitEditing: report,
  }
}
