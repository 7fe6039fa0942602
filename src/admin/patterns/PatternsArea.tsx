/*
 * Holds the selected pattern as its only state: null means the list alone, and both the detail's
 * back button and the console's back step return there through the same close function.
 */
import { useState } from 'react'
import type { PatternSummary } from '@/admin/data'
import { useBackStep } from '@/admin/kit'
import { BehindEditor } from '@/admin/tables'
import { PatternDetail } from './PatternDetail'
import { PatternList } from './PatternList'

/** The rhyme patterns that games can use, to look at. */
export function PatternsArea() {
  const [selected, select] = useState<PatternSummary | null>(null)
  const close = () => select(null)
  useBackStep(selected !== null, close)
  return (
    <BehindEditor editor={selected && <PatternDetail pattern={selected} onBack={close} />}>
      <PatternList onSelect={select} />
    </BehindEditor>
  )
}
