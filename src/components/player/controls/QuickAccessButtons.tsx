import { StyleSheet, View } from 'react-native'
import { IconButton } from './IconButton'

interface QuickAccessButtonsProps {
  onQueuePress: () => void
  onSettingsPress: () => void
  onSettingsLongPress?: () => void
  showQueue?: boolean
  showSettings?: boolean
}

/** The ways from a player to what plays next, and to how it plays. */
export const QuickAccessButtons = ({
  onQueuePress,
  onSettingsPress,
  onSettingsLongPress,
  showQueue = true,
  showSettings = true,
}: QuickAccessButtonsProps) => (
  <View style={styles.row}>
    {showQueue && <IconButton icon="queue" label="Queue" size={18} gap={GAP} onPress={onQueuePress} />}
    {showSettings && (
      <IconButton
        icon="settings"
        label="Player settings"
        size={18}
        gap={GAP}
        onPress={onSettingsPress}
        onLongPress={onSettingsLongPress}
      />
    )}
  </View>
)

/** A finger's width from one to the next. */
const GAP = 22

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: GAP } })
