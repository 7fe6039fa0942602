import { useEffect, useRef, useState } from 'react'
import { clock } from '@/platform/clock'
import { SpokenText } from './SpokenText'

/** Screen readers pass over what changes together with much else. */
const SETTLED_MS = 200
const SPOKEN_MS = 1000

interface Props {
  children: string | undefined
  /** Many rows take longer than a text or two. */
  settledMs?: number
}

/**
 * Tells a screen reader whenever its text has become another, such as by a press on a button that shows none. It does
 * not stay: a popup that closes would have it read again. Undefined stands for a text that is not known yet.
 */
export function SpokenNews({ children: text, settledMs = SETTLED_MS }: Props) {
  const known = useRef(text)
  const [news, setNews] = useState('')
  useEffect(() => {
    const isNews = known.current !== undefined && text !== known.current
    known.current = text
    setNews('')
    if (isNews) return clock.after(settledMs, () => setNews(text ?? ''))
  }, [text, settledMs])
  useEffect(() => (news ? clock.after(SPOKEN_MS, () => setNews('')) : undefined), [news])
  return <SpokenText isLive>{news}</SpokenText>
}
