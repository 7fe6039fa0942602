import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { ConsoleText, consoleColors, DMS_TOOLBAR_COLORS } from '@/admin/kit'
import { Control, LongList, Popover, RadioGroup, useAnchor } from '@/design'
import type { FilterOption, TableFilter } from './tableKind'

interface FilterMenuProps<Row> {
  filter: TableFilter<Row>
  chosen: FilterOption | undefined
  /** Gets an empty text for everything. */
  onChange: (value: string) => void
}

const WIDTH = 240
const MOST_HEIGHT = 320
const OPTION_HEIGHT = 48

/** Shows what is chosen and opens the list of choices, which may be long. */
export function FilterMenu<Row>({ filter, chosen, onChange }: FilterMenuProps<Row>) {
  const { label, all, options } = filter
  const { ref, anchor, measure } = useAnchor()
  const [isOpen, setOpen] = useState(false)
  const { value, label: text } = chosen ?? { value: '', label: all }
  const close = () => setOpen(false)
  return (
    <>
      <Control
        ref={ref}
        label={`${label}: ${text}`}
        aria-expanded={isOpen}
        gap={{ x: 8 }}
        onPress={() => measure(() => setOpen(true))}
        style={({ pressed }) => [styles.pill, pressed && styles.pressed]}
      >
        <ConsoleText size="body" weight="semibold" numberOfLines={1}>
          {text} {isOpen ? '▴' : '▾'}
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
        {maxHeight => {
          const offered = [{ value: '', label: all }, ...options()]
          return (
            <RadioGroup label={label} closes>
              <LongList
                data={offered}
                keyOf={option => option.value}
                rowHeight={OPTION_HEIGHT}
                extraData={value}
                role="presentation"
                style={{ height: Math.min(maxHeight, MOST_HEIGHT, offered.length * OPTION_HEIGHT) }}
                renderItem={({ item }) => (
                  <Control
                    role="radio"
                    aria-checked={item.value === value}
                    gap={{ x: 0, y: 0 }}
                    onPress={() => {
                      onChange(item.value)
                      close()
                    }}
                    style={({ pressed }) => [
                      styles.option,
                      item.value === value && styles.chosen,
                      pressed && styles.pressed,
                    ]}
                  >
                    <ConsoleText numberOfLines={1}>{item.label}</ConsoleText>
                  </Control>
                )}
              />
            </RadioGroup>
          )
        }}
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
