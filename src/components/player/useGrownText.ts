import { fontSizes, useMs, useResponsiveLayout } from '@/design'

/** The large player's text grows with the window, up to the desktop's layout, which has more room instead. */
export function useGrownText() {
  const ms = useMs()
  const isDesktop = useResponsiveLayout().breakpoint === 'desktop'
  return (size: keyof typeof fontSizes) => ({
    fontSize: isDesktop ? fontSizes[size] : Math.max(fontSizes[size], ms(fontSizes[size])),
  })
}
