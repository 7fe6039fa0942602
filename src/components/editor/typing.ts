let reportText: (() => void) | null = null

/**
 * Some fields report only when they lose the focus, and a press on a button may come before that.
 * Such a field names its report when it gets the focus; editors ask for it before they save or close.
 */
export const typing = {
  /** Returns a function that ends it. */
  begin(report: () => void): () => void {
    if (reportText !== report) reportText?.()
    reportText = report
    return () => {
      if (reportText === report) reportText = null
    }
  },
  report: () => reportText?.(),
}
