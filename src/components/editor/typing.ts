import { clock } from '@/platform/clock'

/** By then a letter is drawn, and quick typists have typed the next. */
const PAUSE_MS = 150

let reportText: (() => void) | null = null
let lastMs = -Infinity

/**
 * Some fields report only when they lose the focus, and a press on a button may come before that.
 * Such a field names its report when it gets the focus; editors ask for it before they save or close.
 */
export const typing = {
  /** Returns a function that ends it. */
  begin(report: () => void): () => void {
    typing.goOn()
    if (reportText !== report) reportText?.()
    reportText = report
    return () => {
      if (reportText === report) reportText = null
    }
  },
  report: () => reportText?.(),
  goOn(): void {
    lastMs = clock.monotonicMs()
  },
  /** Work that can wait does not come between two quick letters. */
  isGoingOn: () => clock.monotonicMs() - lastMs < PAUSE_MS,
}
