import { useCallback, useEffect, useEffectEvent, useState } from 'react'
import { documentNews, withNews } from '@/admin/content'
import { AuthService, type CloudQuery, CloudRefusal, getCloud, keepAsking, Logger, recordOf } from '@/core'
import { useStore } from '@/design'

type Cloud = Awaited<ReturnType<typeof getCloud>>

type Start<Value> = (
  cloud: Cloud,
  onChange: (value: Value) => void,
  onError: (error: Error) => void,
) => () => void

interface Live<Value> {
  /** Undefined until the first answer. */
  value?: Value
  error?: Error
  isLoading: boolean
  retry: () => void
  /** Shows a change that was made here. What is on its way may be older, so it also asks anew. */
  take: (change: (value: Value) => Value) => void
}

type Warn = (error: Error) => void

/** What was read stays when the line breaks. Whoever may not see it any more is to learn that. */
const isOnlyInterrupted = (error: Error) => !(error instanceof CloudRefusal) || error.reason === 'tooMuch'

/** Follows something in the cloud while there is a `start`. */
function useLive<Value>(start: Start<Value> | null, warn: Warn): Live<Value> {
  // An answer counts for the question that it was given to.
  const [answer, setAnswer] = useState<{ to: object | null; value?: Value; error?: Error }>({ to: null })
  const [attempt, setAttempt] = useState({})
  const isAnswered = start !== null && answer.to === start
  const uid = useStore(AuthService, state => state.user?.uid)

  const tell = useEffectEvent(warn)

  // What one account may not read, and what ended with its session, is asked for again by the next.
  // biome-ignore lint/correctness/useExhaustiveDependencies: another account gets other answers
  useEffect(() => {
    if (!start || !attempt) return
    setAnswer(last => (last.error && !last.value ? { to: null } : last))
    let stop = () => {}
    let hasLeft = false
    /** Ends with the first answer. What breaks off after that is asked for anew. */
    const listen = () =>
      new Promise<void>((resolve, reject) => {
        const hear = (value: Value) => {
          setAnswer({ to: start, value })
          resolve()
        }
        const fail = (error: Error) => {
          reject(error)
          if (hasLeft) return
          tell(error)
          setAnswer(({ to, value }) =>
            to === start && isOnlyInterrupted(error) ? { to, value, error } : { to: start, error },
          )
          stopAsking = keepAsking(listen, { hasFailed: true })
        }
        stop()
        getCloud().then(cloud => {
          if (!hasLeft) stop = start(cloud, hear, fail)
        }, fail)
      })
    let stopAsking = keepAsking(listen)
    return () => {
      hasLeft = true
      stopAsking()
      stop()
    }
  }, [start, attempt, uid])

  // A value stays on show until the next one comes.
  const retry = useCallback(() => setAttempt({}), [])
  const take = useCallback(
    (change: (value: Value) => Value) => {
      setAnswer(last => (last.value === undefined ? last : { ...last, value: change(last.value) }))
      retry()
    },
    [retry],
  )
  const { value, error } = isAnswered ? answer : {}
  return { value, error, isLoading: start !== null && !isAnswered, retry, take }
}

const warnOfEnd: Warn = error => Logger.warn('[Console]', 'A live read has ended', error)

export function useLiveDocument<T>(collection: string, id: string | null, warn = warnOfEnd) {
  const start = useCallback<Start<T | null>>(
    (cloud, onChange, onError) =>
      cloud.watchDocument(
        collection,
        id ?? '',
        document => onChange(document && recordOf<T>(collection, document)),
        onError,
      ),
    [collection, id],
  )
  return useLive(id === null ? null : start, warn)
}

/** Without a query nothing is read. */
export function useLiveList<T>(collection: string, query: CloudQuery | null, warn = warnOfEnd) {
  const text = JSON.stringify(query)
  const start = useCallback<Start<T[]>>(
    (cloud, onChange, onError) =>
      cloud.watch(
        collection,
        JSON.parse(text),
        documents => onChange(documents.map(document => recordOf<T>(collection, document))),
        onError,
      ),
    [collection, text],
  )
  const live = useLive(query === null ? null : start, warn)
  const { take } = live
  useEffect(
    () =>
      documentNews.subscribe(news => {
        // The reading that runs finds out whether a write without an answer has arrived.
        if (news.collection !== collection || news.documents.size === 0) return
        take(documents => withNews(documents, news))
      }),
    [collection, take],
  )
  return live
}
