import { StyleSheet, View } from 'react-native'
import {
  AppIcon,
  Control,
  GemButton,
  GemText,
  GlowPopupV2,
  spacing,
  ThemedTextV2,
  useDesignTokens,
} from '@/design'
import { QuietButton } from './QuietButton'

export interface ReviewPopupProps {
  visible: boolean
  onClose: () => void
  onLeaveReview: () => void
  /** Missing where nobody can be reached. */
  onSendFeedback?: () => void
}

export function ReviewPopupV2({ visible, onClose, onLeaveReview, onSendFeedback }: ReviewPopupProps) {
  const { text } = useDesignTokens()
  return (
    <GlowPopupV2 visible={visible} onClose={onClose} label="Help Us Grow">
      <View style={styles.content}>
        <ThemedTextV2 weight="bold" size="caption" variant="accent" style={styles.eyebrow}>
          ⭐ ENJOYING LYRIVO?
        </ThemedTextV2>
        <ThemedTextV2
          role="heading"
          aria-level={2}
          font="display"
          weight="bold"
          size="xl"
          style={styles.title}
        >
          Help Us Grow
        </ThemedTextV2>
        <ThemedTextV2 size="md" variant="secondary" style={styles.body}>
          If you're enjoying the app, please leave a review. It really does help us grow!
        </ThemedTextV2>
        <GemButton onPress={onLeaveReview} style={styles.wide}>
          <GemText size="md">Leave a Review</GemText>
        </GemButton>
        {onSendFeedback && (
          <QuietButton title="Not enjoying the app? Reach out directly" onPress={onSendFeedback} />
        )}
        <Control onPress={onClose} label="Close" style={styles.close}>
          <AppIcon name="close" size={18} color={text.secondary} />
        </Control>
      </View>
    </GlowPopupV2>
  )
}

const styles = StyleSheet.create({
  content: { padding: spacing.screenEdge, alignItems: 'center' },
  close: {
    position: 'absolute',
    top: 8,
    right: 8,
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
  },
  eyebrow: { letterSpacing: 1, marginVertical: 8 },
  title: { textAlign: 'center', marginBottom: 10 },
  body: { textAlign: 'center', marginBottom: 16, paddingHorizontal: 10 },
  wide: { alignSelf: 'stretch', marginBottom: 10 },
})
