import { useRoute } from '@react-navigation/native'
import { View } from 'react-native'
import { AppIcon, Control, ROUTE_TITLES, type RouteName, SpokenText, useTheme } from '@/design'

export function GameTopBar({ onBack }: { onBack: () => void }) {
  const { spacing } = useTheme()
  const name = useRoute().name as RouteName
  return (
    <View style={{ flexDirection: 'row', paddingVertical: spacing.lg, paddingHorizontal: spacing.xl }}>
      <SpokenText role="heading" aria-level={1}>
        {ROUTE_TITLES[name]?.title}
      </SpokenText>
      <Control label="Leave the game" onPress={onBack}>
        <AppIcon name="back" size={24} />
      </Control>
    </View>
  )
}
