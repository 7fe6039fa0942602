import { StyleSheet, View } from 'react-native'
import { AppStart, useAppStart } from '@/components/start'
import { LoadAgain, LoadingState, useDesignTokens } from '@/design'
import type { StepProps } from '../onboardingSteps'

/** A step on the live grid, which a browser may still be fetching. */
export function LiveStep({ id, onNext }: StepProps) {
  const { code, failure } = useAppStart()
  const steps = useDesignTokens().name === 'v2' ? code?.LIVE_STEPS_V2 : code?.LIVE_STEPS
  const Step = steps?.[id]
  if (Step) return <Step onNext={onNext} />
  return (
    <View style={styles.waiting}>
      {failure ? (
        <LoadAgain failure={`Lyrivo could not start: ${failure}`} onDevice={AppStart.restart} />
      ) : (
        <LoadingState message="Setting up the beat…" />
      )}
    </View>
  )
}

const styles = StyleSheet.create({ waiting: { flex: 1, justifyContent: 'center' } })
