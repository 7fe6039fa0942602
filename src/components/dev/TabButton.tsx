/*
 * Draws one tab of a tab list; the parent decides which one is active, and the tab shows it by
 * underline, opacity and aria-selected.
 */
import { StyleSheet, Text } from 'react-native'
import { Control } from '@/design'

export const TabButton = (props: { label: string; active: boolean; onPress: () => void }) => (
  <Control
    role="tab"
    aria-selected={props.active}
    gap={{ x: 0 }}
    onPress={props.onPress}
    style={[styles.tab, props.active && styles.active]}
  >
    <Text style={[styles.label, !props.active && styles.inactive]}>{props.label}</Text>
  </Control>
)

/**
 * Every tab carries the bottom border, transparent until active, so the label does not shift by 2
 * when the choice changes.
 */
const styles = StyleSheet.create({
  tab: {
    flexGrow: 1,
    minHeight: 50,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 10,
    borderBottomWidth: 2,
    borderBottomColor: 'transparent',
  },
  active: { borderBottomColor: '#FFFFFF' },
  label: { color: '#FFFFFF', fontFamily: 'Nunito-SemiBold', fontSize: 13 },
  inactive: { opacity: 0.5 },
})
