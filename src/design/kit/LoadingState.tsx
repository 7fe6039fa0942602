import { ActivityIndicator, type StyleProp, type ViewStyle } from 'react-native'
import { ThemedButton } from '../primitives/ThemedButton'
import { ThemedText } from '../primitives/ThemedText'
import { textOnPurple, useTheme } from '../theme'
import { LoadAgain } from './LoadAgain'
import { Message } from './Message'

const MESSAGES = {
  loading: 'Loading…',
  empty: 'Nothing here yet.',
  error: 'Something went wrong.',
}

interface LoadingStateProps {
  state?: keyof typeof MESSAGES
  message?: string
  action?: { label: string; onPress: () => void }
  /** Stands among other things and is as high as its text. */
  isInline?: boolean
  style?: StyleProp<ViewStyle>
}

export function LoadingState({
  state = 'loading',
  message = MESSAGES[state],
  action,
  isInline = false,
  style,
}: LoadingStateProps) {
  const { colors, spacing, typography } = useTheme()
  const isError = state === 'error'
  return (
    <Message
      role={isError ? 'alert' : 'status'}
      style={[
        { alignItems: 'center', justifyContent: 'center', padding: spacing.xl, gap: spacing.md },
        !isInline && { flex: 1 },
        style,
      ]}
    >
      {state === 'loading' && (
        <ActivityIndicator aria-label="Loading" size="large" color={colors.interactive.buttonCta} />
      )}
      {message ? (
        <ThemedText
          variant={isError ? 'primary' : 'secondary'}
          font="body"
          size="md"
          style={[{ textAlign: 'center' }, isError && { color: textOnPurple.error }]}
        >
          {message}
        </ThemedText>
      ) : null}
      {state === 'loading' && <LoadAgain />}
      {action && (
        <ThemedButton
          variant="secondary"
          size="sm"
          onPress={action.onPress}
          textStyle={{ fontFamily: typography.fontWeights.body.bold, fontWeight: 'normal' }}
        >
          {action.label}
        </ThemedButton>
      )}
    </Message>
  )
}
