import { startTransition, useEffect, useReducer } from 'react'
import { ErrorBoundary } from '@/design'
import { clock } from '@/platform/clock'
import type { LaterCode } from './laterCode'

const RETRY_MS = 3000

/** A part of the window whose code comes after the start. Until then there is nothing. */
export function LaterPart({ code, ...props }: { code: LaterCode } & Record<string, unknown>) {
  const [, redraw] = useReducer((count: number) => count + 1, 0)

  useEffect(() => {
    if (code.screen) return
    let cancel = () => {}
    let isGone = false
    const load = () => {
      code.load().then(
        () => isGone || startTransition(redraw),
        () => {
          if (!isGone) cancel = clock.after(RETRY_MS, load)
        },
      )
    }
    load()
    return () => {
      isGone = true
      cancel()
    }
  }, [code])

  const Part = code.screen
  if (!Part) return null
  return (
    <ErrorBoundary fallback={null}>
      <Part {...props} />
    </ErrorBoundary>
  )
}
