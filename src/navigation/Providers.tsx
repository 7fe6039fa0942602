import type { ReactNode } from 'react'
import { BackgroundEffectsProvider, ShellChromeProvider, ThemeProvider } from '@/design'
import { BottomStripInset } from './BottomStripInset'

/** What every screen and overlay can reach, outermost first. */
export function Providers({ children }: { children: ReactNode }) {
  return (
    <ThemeProvider>
      <BackgroundEffectsProvider>
        <ShellChromeProvider>
          <BottomStripInset>{children}</BottomStripInset>
        </ShellChromeProvider>
      </BackgroundEffectsProvider>
    </ThemeProvider>
  )
}
