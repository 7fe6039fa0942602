import { useRoute } from '@react-navigation/native'
import { StyleSheet, Text, View } from 'react-native'
import { AppIcon, Control, ROUTE_TITLES, type RouteName, useTheme } from '@/design'

export function GameTopBar({ onBack }: { onBack: () => void }) {
  const { spacing } = useTheme()
  const name = useRoute().name as RouteName
  return (
    <View style={{ flexDirection: 'row', paddingVertical: spacing.lg, paddingHorizontal: spacing.xl }}>
      {/* Screen readers begin here. */}
      <Text role="heading" aria-level={1} style={styles.unseen}>
        {ROUTE_TITLES[name]?.title}
      </Text>
      <Control label="Leave the game" onPress={onBack}>
        <AppIcon name="back" size={24} />
      </Control>
    </View>
  )
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', width: 1, height: 1, opacity: 0, overflow: 'hidden' },
})
