import type { ReactNode } from 'react'
import { arrivesMeanwhile } from '@/components/start'
import { BackgroundEffectsProvider, ShellChromeProvider, ThemeProvider } from '@/design'
import { OnboardingManager } from '@/game'
import { BottomStripInset } from './BottomStripInset'

const beginsWithAgeGate = () =>
  arrivesMeanwhile() && (OnboardingManager.getCurrentStep() ?? 'age_gate') === 'age_gate'

/** What every screen and overlay can reach, outermost first. */
export function Providers({ children }: { children: ReactNode }) {
  return (
    <ThemeProvider>
      <BackgroundEffectsProvider>
        <ShellChromeProvider startsHidden={beginsWithAgeGate()}>
          <BottomStripInset>{children}</BottomStripInset>
        </ShellChromeProvider>
      </BackgroundEffectsProvider>
    </ThemeProvider>
  )
}
