import { useEffect, useRef, useState } from 'react'
import { typing } from '@/components/editor'

/**
 * The text of a field that reports only when it is left or submitted, and only what was typed by hand.
 * `commit` answers with the text to show from then on.
 */
export function useTypedText(shown: string, commit: (text: string) => string) {
  const [text, setText] = useState(shown)
  const [lastShown, setLastShown] = useState(shown)
  if (shown !== lastShown) {
    setLastShown(shown)
    setText(shown)
  }
  const typed = useRef<string | null>(null)
  const latest = useRef({ shown, commit })
  const endTyping = useRef(() => {})

  useEffect(() => {
    if (shown !== latest.current.shown) typed.current = null // the text has made way for another value
    latest.current = { shown, commit }
  })

  const [report] = useState(() => () => {
    const text = typed.current
    typed.current = null
    if (text !== null && text !== latest.current.shown) setText(latest.current.commit(text))
  })
  // A list may take a row away while it is typed in.
  useEffect(
    () => () => {
      report()
      endTyping.current()
    },
    [report],
  )

  return {
    value: text,
    onChangeText(next: string) {
      typed.current = next
      setText(next)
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
