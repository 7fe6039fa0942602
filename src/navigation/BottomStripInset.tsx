import { type ReactNode, useMemo } from 'react'
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context'

/** The strip at the system navigation bar is this high on devices without a bottom inset. */
const LEAST_STRIP_HEIGHT = 20

/** Makes screens keep clear of the strip. */
export function BottomStripInset({ children }: { children: ReactNode }) {
  const insets = useSafeAreaInsets()
  const withStrip = useMemo(
    () => ({ ...insets, bottom: Math.max(insets.bottom, LEAST_STRIP_HEIGHT) }),
    [insets],
  )
  return <SafeAreaInsetsContext.Provider value={withStrip}>{children}</SafeAreaInsetsContext.Provider>
}
