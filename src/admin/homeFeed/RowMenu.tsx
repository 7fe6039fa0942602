/*
 * Draws the "⋯" button of a list row and the popover with its actions. A press first measures the
 * button, and the popover opens from the callback of that measurement. The items come from the
 * caller, which also decides what each one does; this component only closes itself before handing
 * over.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ConsoleText, consoleColors } from '@/admin/kit'
import { Control, Popover, useAnchor } from '@/design'

export interface MenuItem {
  /**
   * Also serves as the React key, so labels must differ within one menu.
   */
  label: string
  /**
   * Changes only the text colour here. Asking for confirmation is up to `onPress`.
   */
  isDangerous?: boolean
  onPress: () => void
}

/** What can be done with one post of the list. */
export function RowMenu({ of, items }: { of: string; items: readonly MenuItem[] }) {
  const [isOpen, setOpen] = useState(false)
  // `ref` ties the measurement to the button, and `anchor` passes the result to the popover.
  // Opening before `measure` calls back could place the menu by an old or absent position.
  const { ref, anchor, measure } = useAnchor()
  const close = () => setOpen(false)
  return (
    <>
      <Control
        ref={ref}
        label={`More for ${of}`}
        aria-expanded={isOpen}
        gap={{ y: 20 }}
        onPress={() => measure(() => setOpen(true))}
        style={({ pressed }) => [styles.button, pressed && styles.pressed]}
      >
        <ConsoleText weight="bold" size="lg" style={styles.dots}>
          ⋯
        </ConsoleText>
      </Control>
      <Popover
        visible={isOpen}
        onClose={close}
        anchor={anchor}
        width={180}
        align="right"
        gap={4}
        label={of}
        style={styles.menu}
      >
        {() => (
          <View>
            {items.map(({ label, isDangerous, onPress }) => (
              <Control
                key={label}
                gap={{ x: 0, y: 0 }}
                onPress={() => {
                  // The menu closes first, so it does not stay open behind a question that the
                  // action may ask.
                  close()
                  onPress()
                }}
                style={({ pressed }) => [styles.item, pressed && styles.pressed]}
              >
                <ConsoleText tone={isDangerous ? 'danger' : 'text'}>{label}</ConsoleText>
              </Control>
            ))}
          </View>
        )}
      </Popover>
    </>
  )
}

/**
 * `overflow: 'hidden'` on the menu keeps the pressed background of the first and last item inside
 * the rounded corners.
 */
const styles = StyleSheet.create({
  button: { width: 32, height: 28, alignItems: 'center', justifyContent: 'center', borderRadius: 6 },
  dots: { lineHeight: 22 },
  pressed: { backgroundColor: consoleColors.line },
  menu: {
    borderRadius: 8,
    borderWidth: 1,
    borderColor: consoleColors.line,
    backgroundColor: consoleColors.raised,
    overflow: 'hidden',
  },
  item: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 16 },
})
