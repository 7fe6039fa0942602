import { useNavigation } from '@react-navigation/native'
import { StyleSheet } from 'react-native'
import { usePlayback } from '@/components/playback'
import { counted } from '@/core'
import { AppIcon, Control, Message, spacing, ThemedTextV2, useDesignTokens } from '@/design'

/** Once the player has lined something up, there is something to look after. Screen readers hear of it. */
export function QueueButton() {
  const navigation = useNavigation()
  const { text } = useDesignTokens()
  const priorityCount = usePlayback(state => state.priorityCount)
  return (
    <Message role="status">
      {priorityCount > 0 && (
        <Control
          label={`Queue, ${counted(priorityCount, 'beat')} lined up`}
          gap={{ x: 24 }}
          onPress={() => navigation.navigate('Queue')}
          style={styles.queue}
        >
          <ThemedTextV2 variant="accent" weight="bold" size="md">
            {priorityCount}
          </ThemedTextV2>
          <AppIcon name="queue" size={24} color={text.primary} />
        </Control>
      )}
    </Message>
  )
}

const styles = StyleSheet.create({
  queue: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs },
})
