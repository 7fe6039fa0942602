import { useRef, useState } from 'react'
import { StyleSheet } from 'react-native'
import { ConsoleField, ConsoleText, DmsButton } from '@/admin/kit'
import { AuthService, CloudRefusal } from '@/core'
import type { TextInput } from '@/design'
import { GatePage } from './GatePage'

const REASONS: Partial<Record<CloudRefusal['reason'], string>> = {
  tooMuch: 'There were too many attempts. Wait some minutes, then try again.',
  // No session even with the right password.
  signedOut: 'This account has been disabled. Ask an owner of the app.',
}

function reasonOf(failure: unknown): string {
  if (!(failure instanceof CloudRefusal)) {
    return 'The server does not answer. Check your connection and try again.'
  }
  return REASONS[failure.reason] ?? 'Invalid credentials'
}

interface SignInFormProps {
  title: string
  /** Somebody worked here until now. */
  hasEnded?: boolean
}

export function SignInForm({ title, hasEnded = false }: SignInFormProps) {
  const [email, setEmail] = useState('')
  const [password, setPassword] = useState('')
  const [error, setError] = useState('')
  const [isSubmitting, setSubmitting] = useState(false)
  const passwordField = useRef<TextInput>(null)

  async function handleLogin() {
    if (isSubmitting) return
    setSubmitting(true)
    setError('')
    try {
      await AuthService.signIn(email, password)
    } catch (failure) {
      setError(reasonOf(failure))
    }
    setSubmitting(false)
  }

  return (
    <GatePage>
      <ConsoleText role="heading" aria-level={1} weight="bold" size="lg" style={styles.centred}>
        {title}
      </ConsoleText>
      {hasEnded && (
        <ConsoleText role="alert" style={styles.centred}>
          You have been signed out. Sign in with the same account to go on where you were.
        </ConsoleText>
      )}
      <ConsoleField
        label="Email"
        value={email}
        onChangeText={setEmail}
        keyboardType="email-address"
        autoComplete="email"
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={() => passwordField.current?.focus()}
      />
      <ConsoleField
        ref={passwordField}
        label="Password"
        value={password}
        onChangeText={setPassword}
        secureTextEntry
        autoComplete="current-password"
        returnKeyType="go"
        onSubmitEditing={() => void handleLogin()}
      />
      {error ? (
        <ConsoleText role="alert" tone="danger">
          {error}
        </ConsoleText>
      ) : null}
      <DmsButton
        label={isSubmitting ? 'Signing in...' : 'Sign In'}
        disabled={isSubmitting}
        onPress={() => void handleLogin()}
        style={styles.button}
      />
    </GatePage>
  )
}

const styles = StyleSheet.create({
  centred: { textAlign: 'center', marginBottom: 8 },
  button: { alignItems: 'center', minHeight: 48, justifyContent: 'center' },
})
