import { StyleSheet } from 'react-native'
import { ConsoleText, consoleColors } from '@/admin/kit'
import { Control } from '@/design'

interface R2OrphanBannerProps {
  count?: number
  /** What they are, after their number. */
  label: string
  onPress: () => void
}

/** Says that the media store and the records do not agree. */
export function R2OrphanBanner({ count, label, onPress }: R2OrphanBannerProps) {
  if (!count) return null
  return (
    <Control
      gap={{ x: 0, y: 0 }}
      onPress={onPress}
      style={({ pressed, hovered }) => [styles.strip, (pressed || hovered) && styles.pressed]}
    >
      <ConsoleText aria-hidden style={styles.amber}>
        ⚠
      </ConsoleText>
      <ConsoleText weight="semibold" size="body" style={[styles.amber, styles.text]}>
        {count} {label}
      </ConsoleText>
      <ConsoleText weight="semibold" size="body" style={styles.amber}>
        View →
      </ConsoleText>
    </Control>
  )
}

const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 52,
    paddingHorizontal: 12,
    backgroundColor: '#2E2410',
    borderBottomWidth: 1,
    borderBottomColor: '#5C4818',
  },
  pressed: { backgroundColor: '#3D3016' },
  amber: { color: consoleColors.amber },
  text: { flex: 1 },
})
