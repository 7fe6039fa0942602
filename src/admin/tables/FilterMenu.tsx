import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { ConsoleText, consoleColors, DMS_TOOLBAR_COLORS } from '@/admin/kit'
import { Control, LongList, Popover, RadioGroup, useAnchor } from '@/design'

interface FilterMenuProps {
  label: string
  options: readonly { value: string; label: string }[]
  value: string | undefined
  onChange: (value: string) => void
}

const WIDTH = 240
const MOST_HEIGHT = 320
const OPTION_HEIGHT = 48

/** Shows what is chosen and opens the list of choices, which may be long. */
export function FilterMenu({ label, options, value, onChange }: FilterMenuProps) {
  const { ref, anchor, measure } = useAnchor()
  const [isOpen, setOpen] = useState(false)
  const chosen = options.find(option => option.value === value) ?? options[0]
  const close = () => setOpen(false)
  return (
    <>
      <Control
        ref={ref}
        label={`${label}: ${chosen?.label}`}
        aria-expanded={isOpen}
        gap={{ x: 8 }}
        onPress={() => measure(() => setOpen(true))}
        style={({ pressed }) => [styles.pill, pressed && styles.pressed]}
      >
        <ConsoleText size="body" weight="semibold" numberOfLines={1}>
          {chosen?.label} {isOpen ? '▴' : '▾'}
        </ConsoleText>
      </Control>
      <Popover
        visible={isOpen}
        onClose={close}
        anchor={anchor}
        width={WIDTH}
        label={label}
        style={styles.list}
      >
        {maxHeight => (
          <RadioGroup label={label} closes>
            <LongList
              data={options}
              keyOf={option => option.value}
              rowHeight={OPTION_HEIGHT}
              extraData={value}
              role="presentation"
              style={{ height: Math.min(maxHeight, MOST_HEIGHT, options.length * OPTION_HEIGHT) }}
              renderItem={({ item }) => (
                <Control
                  role="radio"
                  aria-checked={item === chosen}
                  gap={{ x: 0, y: 0 }}
                  onPress={() => {
                    onChange(item.value)
                    close()
                  }}
                  style={({ pressed }) => [
                    styles.option,
                    item === chosen && styles.chosen,
                    pressed && styles.pressed,
                  ]}
                >
                  <ConsoleText numberOfLines={1}>{item.label}</ConsoleText>
                </Control>
              )}
            />
          </RadioGroup>
        )}
      </Popover>
    </>
  )
}

const styles = StyleSheet.create({
  pill: {
    maxWidth: 220,
    minHeight: 40,
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderRadius: 20,
    borderWidth: 1,
    borderColor: consoleColors.line,
    backgroundColor: consoleColors.raised,
  },
  pressed: { opacity: 0.8 },
  list: {
    overflow: 'hidden',
    borderRadius: 8,
    borderWidth: 1,
    borderColor: consoleColors.line,
    backgroundColor: consoleColors.raised,
  },
  option: { height: OPTION_HEIGHT, justifyContent: 'center', paddingHorizontal: 14 },
  chosen: { backgroundColor: DMS_TOOLBAR_COLORS.primary },
})
