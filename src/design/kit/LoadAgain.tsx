import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import { appCode } from '@/platform/appCode'
import { clock } from '@/platform/clock'
import { ThemedText } from '../primitives/ThemedText'
import { GemButton } from './GemButton'
import { Message } from './Message'

/** Most of what loads on a slow line has come by then. */
const LONG_WAIT_MS = 15_000

interface LoadAgainProps {
  failure?: string | null
  /** What an installed app does instead: there is nothing that it could load. */
  onDevice?: () => void
}

/**
 * The way on where something does not arrive. With a failure it shows at once, otherwise after a long wait, during
 * which what is awaited may still come.
 */
export function LoadAgain({ failure = null, onDevice }: LoadAgainProps) {
  const [notice, setNotice] = useState<string | null>(null)
  const [isBusy, setBusy] = useState(false)
  const canWait = failure === null && !appCode.isOnDevice
  useEffect(() => {
    if (!canWait) return
    return clock.after(LONG_WAIT_MS, () => setNotice('This takes longer than usual. Check your connection.'))
  }, [canWait])

  const tryAgain = async () => {
    setBusy(true)
    try {
      await appCode.loadAgain()
      onDevice?.()
    } catch {
      setNotice('There is still no answer. Check your connection.')
    }
    setBusy(false)
  }
  const message = notice ?? failure
  if (!message || (appCode.isOnDevice && !onDevice)) return null
  return (
    <Message style={styles.area} role="alert">
      <ThemedText font="body" size="md" style={styles.message}>
        {isBusy ? 'Loading again …' : message}
      </ThemedText>
      <GemButton title="Try again" disabled={isBusy} gemStyle={styles.gem} onPress={() => void tryAgain()} />
    </Message>
  )
}

const styles = StyleSheet.create({
  area: { alignItems: 'center', gap: 16, paddingHorizontal: 24 },
  message: { textAlign: 'center' },
  gem: { paddingVertical: 14 },
})
