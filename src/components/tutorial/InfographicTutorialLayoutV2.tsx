/*
 * Lays out one tutorial step as a heading, a picture and a body text within a tap-through frame,
 * and fades the two texts in one after the other. An effect starts both fades on mount, and its
 * cleanup stops them. The same heading and text elements then go into one of two arrangements,
 * depending on whether the screen lies on its side.
 */
import { type ReactNode, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { StepText, TapStep } from '@/components/onboarding'
import {
  createMotion,
  Moving,
  PLAY_FLOW_MAX_WIDTH,
  spacing,
  useDesignTokens,
  useResponsiveLayout,
} from '@/design'

interface Props {
  stepNumber?: number
  heading: string
  /** Comes a little later, when the heading has been read. */
  body: ReactNode
  buttonLabel?: string
  onNext: () => void
  /** What the step shows. */
  children: ReactNode
}

const HEADING_FADE_MS = 400
const BODY_DELAY_MS = 1500
const BODY_FADE_MS = 500

export function InfographicTutorialLayoutV2({
  stepNumber,
  heading,
  body,
  buttonLabel = 'Continue',
  onNext,
  children,
}: Props) {
  const { surface } = useDesignTokens()
  const { isOnItsSide } = useResponsiveLayout()
  // The initialiser makes each motion once per mount. Made anew on every render, it would start
  // the effect again and the texts would fade in from nothing.
  const [headingFade] = useState(() => createMotion({ opacity: 0 }))
  const [bodyFade] = useState(() => createMotion({ opacity: 0 }))
  useEffect(() => {
    void headingFade.to({ opacity: 1 }, HEADING_FADE_MS)
    // The body begins at 1500 ms, 1100 ms after the heading is fully there, and is complete at
    // about 2000 ms. If the hold does not report that it is done, the second fade is not started.
    void bodyFade.hold(BODY_DELAY_MS).then(done => done && bodyFade.to({ opacity: 1 }, BODY_FADE_MS))
    return () => {
      headingFade.stop()
      bodyFade.stop()
    }
  }, [headingFade, bodyFade])

  // The number is compared with undefined, so a step 0 would still show "#0".
  const title = (
    <Moving by={headingFade} style={[styles.heading, styles.inset]}>
      {stepNumber !== undefined && <StepText weight="bold">{`#${stepNumber}`}</StepText>}
      <StepText role="heading" aria-level={1} weight="bold">
        {heading}
      </StepText>
    </Moving>
  )
  const text = (
    <>
      <View style={[styles.line, { backgroundColor: surface.cardBorder }]} />
      <Moving by={bodyFade} style={styles.inset}>
        <StepText variant="secondary">{body}</StepText>
      </Moving>
    </>
  )
  // On its side the picture gets the right half and both texts the left one. Upright, the picture
  // stands between the heading and the body.
  if (isOnItsSide) {
    return (
      <TapStep onNext={onNext} buttonLabel={buttonLabel} style={styles.besides}>
        <View style={styles.half}>
          {title}
          {text}
        </View>
        <View style={styles.half}>{children}</View>
      </TapStep>
    )
  }
  return (
    <TapStep onNext={onNext} buttonLabel={buttonLabel} style={styles.step}>
      {title}
      {children}
      {text}
    </TapStep>
  )
}

const styles = StyleSheet.create({
  step: {
    width: '100%',
    maxWidth: PLAY_FLOW_MAX_WIDTH,
    alignSelf: 'center',
    justifyContent: 'center',
    paddingVertical: spacing.xxl,
  },
  besides: { flexDirection: 'row', alignItems: 'center' },
  half: { flex: 1 },
  // The grid has margins of its own.
  inset: { paddingHorizontal: spacing.screenEdge },
  heading: { alignItems: 'center', gap: spacing.md },
  line: { height: 1, marginVertical: spacing.xxl },
})
