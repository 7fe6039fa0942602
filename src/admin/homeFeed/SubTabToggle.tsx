/*
 * Draws a radio group with one segment for each entry of `SUB_TABS`. It holds no state: the parent
 * passes the chosen key and changes it in `onChange`.
 */
import { StyleSheet } from 'react-native'
import { ConsoleText, consoleColors, DMS_TOOLBAR_COLORS } from '@/admin/kit'
import { Control, RadioGroup } from '@/design'

/**
 * The source of both the type and the segments, which appear in this order. A new entry needs its
 * own case in `AnnouncementsTab`, which treats every key but 'manual' as automated.
 */
const SUB_TABS = { manual: 'Posts', automated: 'Automated' }
export type SubTab = keyof typeof SUB_TABS

interface SubTabToggleProps {
  value: SubTab
  /**
   * Not called when the chosen segment is pressed again, so a call means a real change.
   */
  onChange: (key: SubTab) => void
}

export function SubTabToggle({ value, onChange }: SubTabToggleProps) {
  return (
    <RadioGroup label="Kind of post" closes style={styles.toggle}>
      {(Object.keys(SUB_TABS) as SubTab[]).map(key => (
        <Control
          key={key}
          role="radio"
          aria-checked={key === value}
          gap={{ x: 0 }}
          onPress={() => key !== value && onChange(key)}
          style={[styles.segment, key === value && styles.chosen]}
        >
          <ConsoleText size="body" weight="semibold" tone={key === value ? 'text' : 'soft'}>
            {SUB_TABS[key]}
          </ConsoleText>
        </Control>
      ))}
    </RadioGroup>
  )
}

/**
 * The segment's radius is the toggle's less its border, 8 - 1 = 7, so the chosen background
 * follows the inner corner.
 */
const styles = StyleSheet.create({
  toggle: {
    flexDirection: 'row',
    borderRadius: 8,
    borderWidth: 1,
    borderColor: consoleColors.line,
    backgroundColor: consoleColors.page,
  },
  segment: { paddingHorizontal: 14, paddingVertical: 9, borderRadius: 7 },
  chosen: { backgroundColor: DMS_TOOLBAR_COLORS.primary },
})
