import { StyleSheet } from 'react-native'
import { PLAY_FLOW_MAX_WIDTH, spacing } from '@/design'
import { StepText } from './StepText'
import { TapStep } from './TapStep'

export function TutorialBasicsStepV2({ onNext }: { onNext: () => void }) {
  return (
    <TapStep onNext={onNext} buttonLabel="Let's go" style={styles.step}>
      <StepText role="heading" aria-level={1} weight="bold" size="xl">
        {"Let's learn the basics of freestyle rap in three easy steps"}
      </StepText>
    </TapStep>
  )
}

const styles = StyleSheet.create({
  step: {
    width: '100%',
    maxWidth: PLAY_FLOW_MAX_WIDTH,
    alignSelf: 'center',
    justifyContent: 'center',
    padding: spacing.screenEdge,
  },
})
