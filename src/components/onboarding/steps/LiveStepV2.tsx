import { StyleSheet, View } from 'react-native'
import { AppStart, useAppStart } from '@/components/start'
import { LoadAgain, LoadingState } from '@/design'
import type { StepProps } from '../onboardingSteps'

/** A step on the live grid, which a browser may still be fetching. */
export function LiveStepV2({ id, onNext }: StepProps) {
  const { code, failure } = useAppStart()
  const Step = code?.LIVE_STEPS_V2[id]
  if (Step) return <Step onNext={onNext} />
  return (
    <View style={styles.waiting}>
      {failure ? (
        <LoadAgain failure={`Lyrivo could not start: ${failure}`} onDevice={AppStart.tryAgain} />
      ) : (
        <LoadingState message="Setting up the beat…" />
      )}
    </View>
  )
}

const styles = StyleSheet.create({ waiting: { flex: 1, justifyContent: 'center' } })
