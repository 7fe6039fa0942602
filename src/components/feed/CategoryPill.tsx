import { StyleSheet, View } from 'react-native'
import { isLight, ThemedTextV2, useDesignTokens } from '@/design'

/** What kind of news it is, on the category's colour. */
export function CategoryPill({ label, color }: { label: string; color: string }) {
  const { text } = useDesignTokens()
  return (
    <View style={[styles.pill, { backgroundColor: color }]}>
      <ThemedTextV2
        font="display"
        weight="bold"
        size="caption"
        numberOfLines={1}
        style={[styles.label, { color: isLight(color) ? text.onLight : text.primary }]}
      >
        {label}
      </ThemedTextV2>
    </View>
  )
}

const styles = StyleSheet.create({
  pill: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    borderRadius: 6,
    paddingHorizontal: 7,
    paddingVertical: 1,
  },
  label: { letterSpacing: 1 },
})
