/*
 * Draws a scrolling list of cards, one for each item it is given, with a badge that reads ON or
 * OFF. It keeps no state: the parent owns both the items and the selection, and a press only
 * reports the id, so the highlight moves when the parent passes a new selectedId. The badge shows
 * the enabled flag but is not a switch.
 */
import { StyleSheet, View } from 'react-native'
import { ConsoleText, consoleColors, DMS_TOOLBAR_COLORS } from '@/admin/kit'
import { Control, ScrollView, useTheme } from '@/design'

interface PanelItem {
  id: string
  label: string
  description: string
  enabled: boolean
}

interface AutomatedMessagesPanelProps {
  items: readonly PanelItem[]
  /**
   * Null leaves every card plain, and so does an id that is not among the items.
   */
  selectedId: string | null
  onSelect: (id: string) => void
}

export function AutomatedMessagesPanel({ items, selectedId, onSelect }: AutomatedMessagesPanelProps) {
  // This colour outlines the selected card. In the style array later entries win, so it replaces
  // the line colour of styles.card, and the pressed opacity comes on top of either.
  const { buttonCta } = useTheme().colors.interactive
  return (
    <ScrollView contentContainerStyle={styles.panel}>
      <ConsoleText size="body" tone="soft">
        Messages the app posts to a player's home feed automatically, based on their in-app activity.
        Configure the copy and turn each on or off.
      </ConsoleText>
      {items.map(({ id, label, description, enabled }) => (
        <Control
          key={id}
          aria-pressed={id === selectedId}
          gap={{ y: 12 }}
          onPress={() => onSelect(id)}
          style={({ pressed }) => [
            styles.card,
            id === selectedId && { borderColor: buttonCta, backgroundColor: consoleColors.raised },
            pressed && styles.pressed,
          ]}
        >
          <View style={styles.heading}>
            <ConsoleText weight="bold" style={styles.label}>
              {label}
            </ConsoleText>
            <ConsoleText
              size="caption"
              weight="bold"
              style={[styles.badge, { backgroundColor: enabled ? '#2e7d32' : DMS_TOOLBAR_COLORS.neutral }]}
            >
              {enabled ? 'ON' : 'OFF'}
            </ConsoleText>
          </View>
          <ConsoleText size="body" tone="soft">
            {description}
          </ConsoleText>
        </Control>
      ))}
    </ScrollView>
  )
}

/**
 * The panel's gap of 12 is the same number that each Control receives as its vertical gap.
 */
const styles = StyleSheet.create({
  panel: { padding: 16, gap: 12 },
  card: {
    gap: 6,
    padding: 14,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: consoleColors.line,
    backgroundColor: consoleColors.bar,
  },
  pressed: { opacity: 0.8 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  label: { flex: 1 },
  badge: { borderRadius: 4, paddingHorizontal: 8, paddingVertical: 2 },
})
