import { StyleSheet, View } from 'react-native'
import { PLAY_FLOW_MAX_WIDTH, spacing } from '@/design'
import { GoOnButton } from './GoOnButton'
import { StepText } from './StepText'
import { TapStep } from './TapStep'

export function TutorialBasicsStepV2({ onNext }: { onNext: () => void }) {
  return (
    <TapStep onNext={onNext} style={styles.step}>
      <View style={styles.middle}>
        <StepText role="heading" aria-level={1} weight="bold" size="xl">
          {"Let's learn the basics of freestyle rap in three easy steps"}
        </StepText>
      </View>
      <GoOnButton title="Let's go" onPress={onNext} />
    </TapStep>
  )
}

const styles = StyleSheet.create({
  step: { width: '100%', maxWidth: PLAY_FLOW_MAX_WIDTH, alignSelf: 'center', padding: spacing.screenEdge },
  middle: { flexGrow: 1, justifyContent: 'center' },
})
