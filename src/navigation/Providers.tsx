import type { ReactNode } from 'react'
import { BackgroundEffectsProvider, ShellChromeProvider, ThemeProvider } from '@/design'

/** What every screen and overlay can reach, outermost first. */
export function Providers({ children }: { children: ReactNode }) {
  return (
    <ThemeProvider>
      <BackgroundEffectsProvider>
        <ShellChromeProvider>{children}</ShellChromeProvider>
      </BackgroundEffectsProvider>
    </ThemeProvider>
  )
}
