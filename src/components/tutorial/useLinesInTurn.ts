import { useEffect, useMemo, useState } from 'react'
import { clock } from '@/platform/clock'
import { combinationToBars } from './tutorialBars'

const NEXT_LINE_MS = 1500

/** The bars of one line after the other, over and over. */
export function useLinesInTurn(lines: readonly string[]) {
  const [line, setLine] = useState(0)
  useEffect(() => clock.every(NEXT_LINE_MS, () => setLine(shown => (shown + 1) % lines.length)), [lines])
  return useMemo(() => combinationToBars(lines[line] ?? ''), [lines, line])
}
