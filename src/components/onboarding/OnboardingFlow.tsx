import { useEffect, useLayoutEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { firstPage, useStartCode } from '@/components/start'
import { focusHeading, Moving, SafeArea, useDesignTokens, useResponsiveLayout, useTheme } from '@/design'
import { HoldToSkipButton } from './HoldToSkipButton'
import { OnboardingNavControls } from './OnboardingNavControls'
import { OnboardingProgressDots } from './OnboardingProgressDots'
import { ONBOARDING_STEPS, ONBOARDING_STEPS_V2 } from './onboardingSteps'
import { type OnboardingProps, useOnboardingFlow } from './useOnboardingFlow'

/** The first run: an age gate, a welcome and a few steps on a live grid. */
export function OnboardingFlow(props: OnboardingProps) {
  const isV2 = useDesignTokens().name === 'v2'
  const steps = isV2 ? ONBOARDING_STEPS_V2 : ONBOARDING_STEPS
  const { spacing } = useTheme()
  const { isLandscape } = useResponsiveLayout()
  const { step, fade, isMoving, canGoBack, next, back, skip } = useOnboardingFlow(steps, props)
  const code = useStartCode()
  // The first design plays from the age question on. Whoever goes back to it in the second hears the beat on.
  const [hasBegun, setBegun] = useState(false)
  if (!hasBegun && step && (!isV2 || step.id !== 'age_gate')) setBegun(true)
  const area = useRef<View>(null)
  useEffect(firstPage.drawn, [])
  // biome-ignore lint/correctness/useExhaustiveDependencies: keyboard and screen reader go along to every step
  useLayoutEffect(() => focusHeading(area.current), [step])
  if (!step) return null
  const { Screen, dot } = step
  return (
    <SafeArea style={[styles.fill, isMoving && styles.moving]}>
      <Moving by={fade} style={styles.fill}>
        <View ref={area} style={styles.area}>
          <Screen key={step.id} id={step.id} onNext={next} />
        </View>
      </Moving>
      {dot !== undefined && (
        <OnboardingProgressDots
          total={steps.filter(step => step.dot !== undefined).length}
          currentIndex={dot}
          style={
            isLandscape
              ? { height: 0, top: spacing.lg + 16 } // on one line with the ways back and out
              : { paddingTop: spacing['3xl'], paddingBottom: spacing.sm }
          }
        />
      )}
      <OnboardingNavControls onBack={back} showBack={canGoBack} />
      {dot !== undefined && code && <HoldToSkipButton onSkip={skip} />}
      {code && hasBegun && <code.TutorialBeat stepId={step.id} isReplay={props.isReplay} />}
    </SafeArea>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  area: { flex: 1, outlineWidth: 0 },
  moving: { pointerEvents: 'none' },
})
