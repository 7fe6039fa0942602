import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { spacing, useResponsiveLayout } from '@/design'
import { HomeMenuVariantV2 } from './variants/CardV2'

/** The player card below a screen's own contents, where there is room for both. */
export function FootPlayer() {
  const { hasRoomForPlayer } = useResponsiveLayout()
  const paddingBottom = Math.max(useSafeAreaInsets().bottom, spacing.sm)
  return (
    <View style={{ paddingTop: spacing.sm, paddingHorizontal: spacing.screenEdge, paddingBottom }}>
      {hasRoomForPlayer && <HomeMenuVariantV2 />}
    </View>
  )
}
