import { useContext, useEffect, useRef, useState, useSyncExternalStore } from 'react'
import { EditorFields, typing } from '@/components/editor'

/** What is wrong with a text. */
interface Unreadable {
  problem: string
}

const notFollowed = () => () => {}

/**
 * The text of a field that reports only when it is left or submitted, and only what was typed by hand. Until then only
 * another record takes its place. `commit` answers with the text to show from then on. One that it cannot read stays,
 * beside what is wrong with it.
 */
export function useTypedText(shown: string, commit: (text: string) => string | Unreadable) {
  const editor = useContext(EditorFields)
  const opening = useSyncExternalStore(editor?.subscribe ?? notFollowed, () => editor?.getState().opening)
  const [text, setText] = useState(shown)
  const [error, setError] = useState<string>()
  const [isTyping, setTyping] = useState(false)
  const [last, setLast] = useState({ shown, opening })
  if (shown !== last.shown || opening !== last.opening) {
    setLast({ shown, opening })
    if (!isTyping || opening !== last.opening) {
      setText(shown)
      setError(undefined)
    }
  }
  /** What the form has not been told yet. */
  const typed = useRef<string | null>(null)
  const latest = useRef({ shown, opening, commit })
  const endTyping = useRef(() => {})

  useEffect(() => {
    const isOther = opening !== latest.current.opening
    const isReplaced = isOther || (shown !== latest.current.shown && typed.current === null)
    latest.current = { shown, opening, commit }
    if (!isReplaced) return
    typed.current = null
    setTyping(false)
    editor?.noteField(latest, true)
  })

  const [report] = useState(() => () => {
    const text = typed.current
    typed.current = null
    if (text === null) return
    setTyping(false)
    const result = text === latest.current.shown ? text : latest.current.commit(text)
    if (typeof result !== 'string') return setError(result.problem)
    setText(result)
    editor?.noteField(latest, true)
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
      setTyping(true)
      setText(next)
      setError(undefined)
      editor?.noteField(latest, next === latest.current.shown)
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
