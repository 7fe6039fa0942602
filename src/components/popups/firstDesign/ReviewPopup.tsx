import { StyleSheet, View } from 'react-native'
import { Backdrop, Control, Overlay, shadowStyle, ThemedText, useTheme } from '@/design'
import type { ReviewPopupProps } from '../ReviewPopupV2'

/** The first design's. A tap beside its card does not close it. */
export function ReviewPopup({ visible, onClose, onLeaveReview, onSendFeedback }: ReviewPopupProps) {
  const { borderRadius, borderWidth, colors, shadows, spacing } = useTheme()
  return (
    <Overlay visible={visible} onRequestClose={onClose} role="dialog" label="Help Us Grow">
      <Backdrop color={colors.background.overlay} />
      <View style={[styles.centre, { paddingHorizontal: spacing['3xl'] }]}>
        <View
          style={[
            styles.card,
            shadowStyle(shadows.lg),
            {
              backgroundColor: colors.chrome.navBarBackgroundLight,
              borderRadius: borderRadius['2xl'],
              borderWidth: borderWidth.medium,
              borderColor: colors.border.primary,
              padding: spacing['3xl'],
              paddingTop: spacing['4xl'],
              gap: spacing.lg,
            },
          ]}
        >
          <Control
            onPress={onClose}
            label="Not now"
            style={[styles.close, { top: spacing.lg, right: spacing.lg, gap: spacing.xs }]}
          >
            <ThemedText variant="muted" font="body" weight="semibold" size="sm">
              Not Now
            </ThemedText>
            <ThemedText variant="muted" font="body" weight="semibold" size="md">
              ✕
            </ThemedText>
          </Control>
          <ThemedText
            font="body"
            weight="semibold"
            size="md"
            style={[styles.spaced, { color: colors.brand.cta }]}
          >
            ⭐ ENJOYING LYRIVO?
          </ThemedText>
          <ThemedText
            role="heading"
            aria-level={2}
            font="heading"
            weight="bold"
            size="3xl"
            style={styles.text}
          >
            Help Us Grow
          </ThemedText>
          <ThemedText font="body" size="md" style={styles.text}>
            If you're enjoying the app, please leave a review. It really does help us grow!
          </ThemedText>
          <Control
            onPress={onLeaveReview}
            style={[
              styles.button,
              shadowStyle(shadows.glow.gold),
              {
                backgroundColor: colors.interactive.buttonCta,
                borderRadius: borderRadius.xl,
                padding: spacing.xl,
              },
            ]}
          >
            <ThemedText
              font="heading"
              weight="bold"
              size="lg"
              style={[styles.spaced, { color: colors.interactive.buttonCtaText }]}
            >
              LEAVE A REVIEW
            </ThemedText>
          </Control>
          {onSendFeedback && (
            <Control onPress={onSendFeedback} gap={{ y: spacing.lg }}>
              <ThemedText variant="muted" font="body" weight="semibold" size="sm" style={styles.link}>
                Not enjoying the app? Reach out directly
              </ThemedText>
            </Control>
          )}
        </View>
      </View>
    </Overlay>
  )
}

const styles = StyleSheet.create({
  centre: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  card: { width: '100%', maxWidth: 420, alignItems: 'center' },
  close: { position: 'absolute', flexDirection: 'row', alignItems: 'center' },
  text: { textAlign: 'center' },
  spaced: { textAlign: 'center', letterSpacing: 1 },
  button: { alignSelf: 'stretch' },
  link: { textAlign: 'center', textDecorationLine: 'underline' },
})
