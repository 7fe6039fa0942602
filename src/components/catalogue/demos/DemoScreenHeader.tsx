/*
 * Shows the screen header by itself, without a template, above a centred text.
 */
import { View } from 'react-native'
import { AppIcon, ScreenHeader, ThemedText } from '@/design'

/**
 * The fragment adds no view, so the body's `flex: 1` needs a parent column with a height to fill.
 */
export const DemoScreenHeader = ({ onExit }: { onExit: () => void }) => (
  <>
    <ScreenHeader title="Demo title" onBack={onExit} trailing={<AppIcon name="settings" size={22} />} />
    <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center' }}>
      <ThemedText variant="muted" font="body" size="md" style={{ textAlign: 'center' }}>
        {'Body content goes below the header.\nPress back to return to the catalog.'}
      </ThemedText>
    </View>
  </>
)
