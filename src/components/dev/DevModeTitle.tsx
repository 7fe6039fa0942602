import type { ReactNode } from 'react'
import { DevMode } from '@/core'
import { PressArea } from '@/design'

/** Long enough that nobody does it by accident. */
const HOLD_MS = 5000

/** Holding what is inside switches developer mode. */
export function DevModeTitle({ children }: { children: ReactNode }) {
  return (
    <PressArea
      accessible={false}
      tabIndex={-1}
      delayLongPress={HOLD_MS}
      onLongPress={() => void DevMode.toggle()}
    >
      {children}
    </PressArea>
  )
}
