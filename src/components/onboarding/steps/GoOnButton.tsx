import { StyleSheet } from 'react-native'
import { GemButton } from '@/design'

/** Leads from one step to the next. */
export function GoOnButton({ title, onPress }: { title: string; onPress: () => void }) {
  return <GemButton title={title} onPress={onPress} glow={false} gemStyle={styles.gem} />
}

const styles = StyleSheet.create({ gem: { paddingVertical: 14 } })
