/*
 * Draws the bar above a game, with a heading taken from the current route, the way back, and at
 * the far end a skip control if asked for.
 */
import { useRoute } from '@react-navigation/native'
import { View } from 'react-native'
import { AppIcon, Control, ROUTE_TITLES, type RouteName, SpokenText, useTheme } from '@/design'
import { HoldToSkip } from './HoldToSkip'

interface Props {
  onBack: () => void
  hideBack?: boolean
  showSkip?: boolean
  onSkip?: () => void
}

/**
 * The empty box that replaces a hidden back button has this size too, and so keeps its place.
 */
const BACK_SIZE = 24

export function GameTopBar({ onBack, hideBack, showSkip, onSkip }: Props) {
  const { spacing } = useTheme()
  // The cast checks nothing. A route without a title leaves the heading empty.
  const name = useRoute().name as RouteName
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        paddingVertical: spacing.lg,
        paddingHorizontal: spacing.xl,
      }}
    >
      <SpokenText role="heading" aria-level={1}>
        {ROUTE_TITLES[name]?.title}
      </SpokenText>
      {hideBack ? (
        <View style={{ width: BACK_SIZE, height: BACK_SIZE }} />
      ) : (
        <Control label="Leave the game" onPress={onBack}>
          <AppIcon name="back" size={BACK_SIZE} />
        </Control>
      )}
      {showSkip && (
        <View style={{ marginLeft: 'auto' }}>
          <HoldToSkip onSkip={onSkip} />
        </View>
      )}
    </View>
  )
}
