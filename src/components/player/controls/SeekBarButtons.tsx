import { StyleSheet, View } from 'react-native'
import { IconButton } from './IconButton'

interface SeekBarButtonsProps {
  onSeekBack: () => void
  onSeekForward: () => void
  canSeekBack?: boolean
  canSeekForward?: boolean
  showBack?: boolean
  showForward?: boolean
}

/** Steps through a beat, bar by bar. */
export const SeekBarButtons = ({
  onSeekBack,
  onSeekForward,
  canSeekBack = true,
  canSeekForward = true,
  showBack = true,
  showForward = true,
}: SeekBarButtonsProps) => (
  <View style={styles.row}>
    {showBack && (
      <IconButton
        icon="barBack"
        label="Back one bar"
        size={20}
        disabled={!canSeekBack}
        onPress={onSeekBack}
      />
    )}
    {showForward && (
      <IconButton
        icon="barForward"
        label="Forward one bar"
        size={20}
        disabled={!canSeekForward}
        onPress={onSeekForward}
      />
    )}
  </View>
)

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 8 } })
