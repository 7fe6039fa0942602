import { StyleSheet, Text } from 'react-native'
import { appCode } from '@/platform/appCode'
import { restart } from '@/platform/restart'
import { Control } from './Control'
import { Message } from './Message'

/** A newer version may have mended the error; without a connection the same one begins anew. */
const loadAgain = () => (appCode.isOnDevice ? restart() : appCode.loadAgain().catch(restart))

/** Takes neither theme nor fonts, which may be what has failed. */
export function ErrorPage({ onBack }: { onBack?: () => void }) {
  return (
    <Message role="alert" style={styles.page}>
      <Text style={styles.text}>Something went wrong on this page. Nothing that you have saved is lost.</Text>
      <Choice text="Load again" onPress={() => void loadAgain()} />
      {onBack && <Choice text="Back" onPress={onBack} />}
    </Message>
  )
}

const Choice = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Control
    onPress={onPress}
    gap={{ y: 16 }}
    style={({ pressed }) => [styles.button, pressed && styles.pressed]}
  >
    <Text style={styles.choice}>{text}</Text>
  </Control>
)

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 24 },
  text: { color: '#CFC6E4', fontSize: 18, fontWeight: '600', textAlign: 'center', maxWidth: 360 },
  button: {
    minHeight: 48,
    minWidth: 160,
    justifyContent: 'center',
    borderRadius: 24,
    paddingHorizontal: 24,
    backgroundColor: '#F5C648',
  },
  pressed: { opacity: 0.8 },
  choice: { color: '#1A0F2E', fontSize: 18, fontWeight: '600', textAlign: 'center' },
})
