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
        gap={GAP}
        disabled={!canSeekBack}
        onPress={onSeekBack}
      />
    )}
    {showForward && (
      <IconButton
        icon="barForward"
        label="Forward one bar"
        size={20}
        gap={GAP}
        disabled={!canSeekForward}
        onPress={onSeekForward}
      />
    )}
  </View>
)

/** A finger's width from one to the next. */
const GAP = 20

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: GAP } })
