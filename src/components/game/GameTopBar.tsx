import { View } from 'react-native'
import { AppIcon, Control, useTheme } from '@/design'

export function GameTopBar({ onBack }: { onBack: () => void }) {
  const { spacing } = useTheme()
  return (
    <View style={{ flexDirection: 'row', paddingVertical: spacing.lg, paddingHorizontal: spacing.xl }}>
      <Control label="Leave the game" onPress={onBack}>
        <AppIcon name="back" size={24} />
      </Control>
    </View>
  )
}
