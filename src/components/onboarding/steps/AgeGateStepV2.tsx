import { useLayoutEffect, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { StorageService } from '@/core'
import {
  Control,
  fontSizes,
  GemButton,
  PLAY_FLOW_MAX_WIDTH,
  radii,
  ScrollView,
  spacing,
  useDesignTokens,
  useMs,
  useShellChrome,
} from '@/design'
import { StepText } from './StepText'

/** The length of the question's first line, in sizes of its letters. */
const LINE_LENGTH = 13.9

export function AgeGateStepV2({ onNext }: { onNext: () => void }) {
  const ms = useMs()
  const { setSidebarHidden } = useShellChrome()
  const { surface } = useDesignTokens()
  const { width } = useWindowDimensions()
  const [isTooYoung, setTooYoung] = useState(false)
  useLayoutEffect(() => {
    setSidebarHidden(true)
    return () => setSidebarHidden(false)
  }, [setSidebarHidden])

  const handleOldEnough = async () => {
    await StorageService.set('age_confirmation', { confirmed: true })
    onNext()
  }

  if (isTooYoung) {
    return (
      <ScrollView contentContainerStyle={styles.step}>
        <StepText role="alert" size="xl" style={styles.text}>
          Sorry, The Lyrivo is for users 13 and older.
        </StepText>
      </ScrollView>
    )
  }
  return (
    <ScrollView contentContainerStyle={styles.step}>
      <StepText
        role="heading"
        aria-level={1}
        weight="bold"
        style={{
          fontSize: Math.min(ms(fontSizes.xl), (width - 2 * spacing.xl) / LINE_LENGTH),
          marginBottom: ms(56),
        }}
      >
        {'You must be 13 years or older\nto play The Lyrivo.'}
      </StepText>
      <View style={styles.answers}>
        <GemButton title="I am 13 or older" onPress={() => void handleOldEnough()} />
        <Control
          onPress={() => setTooYoung(true)}
          gap={{ y: spacing.lg }}
          style={({ pressed }) => [
            styles.answer,
            { backgroundColor: surface.chipInactive, borderColor: surface.chipInactiveBorder },
            pressed && styles.pressed,
          ]}
        >
          <StepText weight="medium" size="md" variant="secondary">
            I am under 13
          </StepText>
        </Control>
      </View>
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  step: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: spacing.screenEdge },
  text: { paddingHorizontal: spacing.screenEdge },
  answers: { width: '72%', maxWidth: 0.72 * PLAY_FLOW_MAX_WIDTH, gap: spacing.lg },
  answer: { borderWidth: 1, borderRadius: radii.gem, paddingVertical: 16, paddingHorizontal: 24 },
  pressed: { opacity: 0.8 },
})
