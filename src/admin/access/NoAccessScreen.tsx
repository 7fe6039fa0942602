import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { ConsoleText, DmsButton } from '@/admin/kit'
import { AuthService, Logger } from '@/core'
import { GatePage } from './GatePage'

interface NoAccessScreenProps {
  email?: string | null
  /** The account had access until now. */
  hasEnded?: boolean
}

export function NoAccessScreen({ email, hasEnded = false }: NoAccessScreenProps) {
  const [isLeaving, setLeaving] = useState(false)
  async function handleSignOut() {
    setLeaving(true)
    await AuthService.signOut().catch(error => Logger.warn('[NoAccessScreen]', 'Sign-out failed', error))
    setLeaving(false)
  }
  return (
    <GatePage>
      <ConsoleText role="heading" aria-level={1} weight="bold" size="lg" style={styles.centred}>
        No Admin Access
      </ConsoleText>
      <ConsoleText tone="soft" style={styles.centred}>
        You are signed in as <ConsoleText weight="bold">{email || 'this user'}</ConsoleText>, but this account
        hasn't been granted access to the admin portal yet.
      </ConsoleText>
      {hasEnded && (
        <ConsoleText role="alert" style={styles.centred}>
          Your access has just been taken away. What you have typed comes back with it, as long as this page
          stays open.
        </ConsoleText>
      )}
      <ConsoleText tone="soft" style={styles.centred}>
        Ask the owner to add you from the Members tab. They'll need this account's UID.
      </ConsoleText>
      <DmsButton
        label={isLeaving ? 'Signing out…' : 'Sign Out'}
        disabled={isLeaving}
        onPress={() => void handleSignOut()}
        style={styles.button}
      />
    </GatePage>
  )
}

const styles = StyleSheet.create({
  centred: { textAlign: 'center', lineHeight: 22 },
  button: { alignItems: 'center', alignSelf: 'center', paddingHorizontal: 32 },
})
