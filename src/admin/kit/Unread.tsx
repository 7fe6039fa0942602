import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { Message } from '@/design'
import { ConsoleText } from './ConsoleText'
import { consoleColors } from './colors'
import { DmsButton } from './toolbar'

interface UnreadProps {
  /** For example "The patterns". */
  what: string
  /** Null while the answer is awaited. */
  error: string | null
  onRetry: () => void
}

/** Stands in place of what has not been read: nobody edits what they do not see. */
export const Unread = ({ what, error, onRetry }: UnreadProps) =>
  error === null ? (
    <View style={styles.area}>
      <ActivityIndicator aria-label="Loading" size="large" color={consoleColors.active} />
    </View>
  ) : (
    <Message role="alert" style={styles.area}>
      <ConsoleText weight="bold">{what} could not be read.</ConsoleText>
      <ConsoleText tone="soft" style={styles.reason}>
        {error}
      </ConsoleText>
      <DmsButton label="Try again" onPress={onRetry} />
    </Message>
  )

const styles = StyleSheet.create({
  area: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: 24 },
  reason: { textAlign: 'center' },
})
