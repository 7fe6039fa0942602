import { StyleSheet, View } from 'react-native'
import { PLAY_FLOW_MAX_WIDTH, spacing, ThemedTextV2 } from '@/design'
import { GoOnButton } from './GoOnButton'
import { TapStep } from './TapStep'

export function TutorialBasicsStepV2({ onNext }: { onNext: () => void }) {
  return (
    <TapStep onNext={onNext} style={styles.step}>
      <View style={styles.middle}>
        <ThemedTextV2 role="heading" aria-level={1} weight="bold" size="xl" style={styles.text}>
          {"Let's learn the basics of freestyle rap in three easy steps"}
        </ThemedTextV2>
      </View>
      <GoOnButton title="Let's go" onPress={onNext} />
    </TapStep>
  )
}

const styles = StyleSheet.create({
  step: { width: '100%', maxWidth: PLAY_FLOW_MAX_WIDTH, alignSelf: 'center', padding: spacing.screenEdge },
  middle: { flexGrow: 1, justifyContent: 'center' },
  text: { textAlign: 'center' },
})
