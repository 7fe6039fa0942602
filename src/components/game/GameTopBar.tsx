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

export function GameTopBar({ onBack, hideBack, showSkip, onSkip }: Props) {
  const { spacing } = useTheme()
  const name = useRoute().name as RouteName
  return (
    <View
      style={{
        flexDirection: 'row',
        paddingVertical: spacing.lg,
        paddingHorizontal: spacing.xl,
      }}
    >
      <SpokenText role="heading" aria-level={1}>
        {ROUTE_TITLES[name]?.title}
      </SpokenText>
      {!hideBack && (
        <Control label="Leave the game" onPress={onBack}>
          <AppIcon name="back" size={24} />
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
