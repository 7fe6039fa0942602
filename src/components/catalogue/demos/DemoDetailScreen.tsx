/*
 * Fills the detail template with placeholder content: a detail pane as its children and a list of
 * items as its master pane. Whether the list appears is up to the template. The rows take no
 * presses, so the detail pane stays the same throughout.
 */
import { View } from 'react-native'
import { DetailScreen } from '@/components/templates'
import { ScrollView, ThemedText, useTheme, VStack } from '@/design'
import { DemoCard } from '../DemoCard'
import { Muted } from '../Section'

/**
 * Runs from 'Item 1' to 'Item 8', as index 0 gives 1.
 */
const ITEMS = Array.from({ length: 8 }, (_, index) => `Item ${index + 1}`)

export function DemoDetailScreen({ onExit }: { onExit: () => void }) {
  const { spacing } = useTheme()
  return (
    <DetailScreen title="Beat Detail" onBack={onExit} master={<Master />}>
      <VStack gap="lg" style={{ padding: spacing.xl }}>
        <ThemedText role="heading" aria-level={2} font="heading" size="2xl">
          Detail pane
        </ThemedText>
        {['Hero / cover', 'Description', 'Actions'].map(text => (
          <DemoCard key={text}>{text}</DemoCard>
        ))}
        <Muted>A phone shows this pane alone. From tablets on, the list stands to its left.</Muted>
      </VStack>
    </DetailScreen>
  )
}

/**
 * Passed on as an element, so its hook and its rows run only if the template renders it. It brings
 * its own `ScrollView`, so the list scrolls apart from the detail pane.
 */
function Master() {
  const { borderWidth, colors, spacing } = useTheme()
  const row = {
    padding: spacing.xl,
    borderBottomWidth: borderWidth.thin,
    borderBottomColor: colors.border.primary,
  }
  return (
    <ScrollView>
      {ITEMS.map(item => (
        <View key={item} style={row}>
          <ThemedText font="body" size="md">
            {item}
          </ThemedText>
        </View>
      ))}
    </ScrollView>
  )
}
