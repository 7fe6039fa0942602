import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { ConsoleText, consoleColors } from '@/admin/kit'
import { Control } from '@/design'

interface ToggleRowProps {
  name: string
  /** For example "40 words". */
  size: string
  isMarked: boolean
  isBusy: boolean
  canEdit: boolean
  onToggle: () => void
}

export const ToggleRow = ({ name, size, isMarked, isBusy, canEdit, onToggle }: ToggleRowProps) => (
  <View style={styles.row}>
    <View style={styles.texts}>
      <ConsoleText weight="semibold" numberOfLines={1}>
        {name}
      </ConsoleText>
      <ConsoleText tone="soft" size="body" numberOfLines={1}>
        {size}
      </ConsoleText>
    </View>
    <Control
      label={`${isMarked ? '✓ Pre-shipped' : 'Add to shipped'}: ${name}`}
      aria-pressed={isMarked}
      aria-busy={isBusy}
      disabled={isBusy || !canEdit}
      gap={{ y: 16 }}
      onPress={onToggle}
      style={({ pressed }) => [
        styles.button,
        isMarked && styles.marked,
        canEdit ? pressed && styles.pressed : styles.dimmed,
      ]}
    >
      {isBusy ? (
        <ActivityIndicator size="small" color={isMarked ? ON_GOLD : consoleColors.text} />
      ) : (
        <ConsoleText size="body" weight="semibold" style={isMarked && { color: ON_GOLD }}>
          {isMarked ? '✓ Pre-shipped' : 'Add to shipped'}
        </ConsoleText>
      )}
    </Control>
  </View>
)

const GOLD = '#E0B040'
const ON_GOLD = '#1F1600'

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: consoleColors.line,
    backgroundColor: consoleColors.raised,
  },
  texts: { flex: 1 },
  button: {
    minWidth: 116,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: consoleColors.faint,
  },
  marked: { backgroundColor: GOLD, borderColor: GOLD },
  pressed: { opacity: 0.8 },
  dimmed: { opacity: 0.4 },
})
