/*
 * Hands the window's size, breakpoint and bottom safe area to the layout function of the current
 * design, computing a new object on each call.
 */
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useDesignTokens, useMs, useResponsiveLayout } from '@/design'
import { firstDesignLayout, secondDesignLayout, type VisualizerLayout } from './visualizerLayout'

/** The grid's measures in this window and design. */
export function useVisualizerLayout(): VisualizerLayout {
  const { width, height, breakpoint } = useResponsiveLayout()
  const ms = useMs()
  const { bottom } = useSafeAreaInsets()
  // The second design's function ignores ms, as it scales by its stage.
  const layoutOf = useDesignTokens().name === 'v2' ? secondDesignLayout : firstDesignLayout
  return layoutOf({ width, height, breakpoint, bottomInset: bottom }, ms)
}
