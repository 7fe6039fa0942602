/*
 * Shows how many beats are lined up, beside an icon, and opens the queue when pressed; at zero
 * there is no button.
 */
import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { usePlayback } from '@/components/playback'
import { counted } from '@/core'
import { AppIcon, Control, SpokenNews, spacing, ThemedTextV2, useDesignTokens } from '@/design'

/** Once the player has lined something up, there is something to look after. Screen readers hear of it. */
export function QueueButton() {
  const navigation = useNavigation()
  const { text } = useDesignTokens()
  const priorityCount = usePlayback(state => state.priorityCount)
  // The button shows a bare number, so these words serve as its spoken label as well as the
  // announcement.
  const linedUp = `${counted(priorityCount, 'beat')} lined up`
  // The announcer stays mounted at zero with an empty text. Screen readers often miss a live
  // region that appears together with its words, which would be the case for the first beat.
  return (
    <View>
      <SpokenNews>{priorityCount > 0 ? linedUp : ''}</SpokenNews>
      {priorityCount > 0 && (
        <Control
          label={`Queue, ${linedUp}`}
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
    </View>
  )
}

const styles = StyleSheet.create({
  queue: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs },
})
