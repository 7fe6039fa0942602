/*
 * A modal with one chip per feed category, in which a press is the whole choice: there is no Apply
 * step.
 */
import { StyleSheet } from 'react-native'
import { Chip, PickerModalShell } from '@/admin/kit'
import { CATEGORIES, lookOf } from '@/components/feed'
import { RadioGroup } from '@/design'

interface CategoryPickerProps {
  visible: boolean
  /**
   * A plain string, so a stored category that is not in CATEGORIES is allowed and simply leaves no
   * chip active.
   */
  value: string
  onPick: (category: string) => void
  onClose: () => void
}

export const CategoryPicker = ({ visible, value, onPick, onClose }: CategoryPickerProps) => (
  <PickerModalShell visible={visible} onClose={onClose} title="Pick category">
    <RadioGroup label="Category" closes style={styles.chips}>
      {CATEGORIES.map(category => (
        <Chip
          key={category}
          {...lookOf(category)}
          active={category === value}
          onPress={() => {
            // The choice is reported before the modal is told to close.
            onPick(category)
            onClose()
          }}
        />
      ))}
    </RadioGroup>
  </PickerModalShell>
)

const styles = StyleSheet.create({ chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 16 } })
