import { StyleSheet, View, type ViewProps } from 'react-native'
import { consoleColors } from './colors'

/** Holds together what belongs to one thing among others. */
export const Card = ({ style, ...view }: ViewProps) => <View {...view} style={[styles.card, style]} />

const styles = StyleSheet.create({
  card: {
    gap: 8,
    padding: 16,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: consoleColors.line,
    backgroundColor: consoleColors.bar,
  },
})
