import { StyleSheet } from 'react-native'
import { ConsoleText, consoleColors } from '@/admin/kit'
import { CATEGORIES, lookOf } from '@/components/feed'
import { Control, isLight, RadioGroup } from '@/design'
import { PickerModalShell } from './PickerModalShell'

interface CategoryPickerProps {
  visible: boolean
  value: string
  onPick: (category: string) => void
  onClose: () => void
}

export function CategoryPicker({ visible, value, onPick, onClose }: CategoryPickerProps) {
  return (
    <PickerModalShell visible={visible} onClose={onClose} title="Pick category">
      <RadioGroup label="Category" closes style={styles.chips}>
        {CATEGORIES.map(category => {
          const { label, color } = lookOf(category)
          const isChosen = category === value
          return (
            <Control
              key={category}
              role="radio"
              aria-checked={isChosen}
              gap={{ x: 10, y: 10 }}
              onPress={() => {
                onPick(category)
                onClose()
              }}
              style={({ pressed }) => [
                styles.chip,
                isChosen && { backgroundColor: color, borderColor: color },
                pressed && styles.pressed,
              ]}
            >
              <ConsoleText
                size="body"
                weight="bold"
                style={isChosen && isLight(color) && { color: consoleColors.onActive }}
              >
                {label}
              </ConsoleText>
            </Control>
          )
        })}
      </RadioGroup>
    </PickerModalShell>
  )
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  chip: {
    minHeight: 40,
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderRadius: 20,
    borderWidth: 1,
    borderColor: consoleColors.line,
    backgroundColor: consoleColors.raised,
  },
  pressed: { opacity: 0.8 },
})
