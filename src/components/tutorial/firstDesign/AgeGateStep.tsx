/*
 * Asks for the player's age, and shows a refusal in place of the question once the hook reports
 * that the player is too young. The hook holds that state and receives onNext, so the buttons only
 * report an answer to it. The refusal has no button, so this screen offers no way on from there.
 */
import { StyleSheet, View } from 'react-native'
import { AGE_QUESTION, TOO_YOUNG, useAgeGate } from '@/components/onboarding'
import { PLAY_FLOW_MAX_WIDTH, ScrollView, ThemedText, useMs } from '@/design'
import { OnboardingOptionButton } from './OnboardingOptionButton'

export function AgeGateStep({ onNext }: { onNext: () => void }) {
  const ms = useMs()
  const { isTooYoung, confirm, refuse } = useAgeGate(onNext)
  return (
    <ScrollView contentContainerStyle={styles.step}>
      {isTooYoung ? (
        <ThemedText role="alert" font="body" size="2xl" style={styles.text}>
          {TOO_YOUNG}
        </ThemedText>
      ) : (
        <>
          <ThemedText
            role="heading"
            aria-level={1}
            font="body"
            size="2xl"
            style={[styles.text, { marginBottom: ms(56) }]}
          >
            {AGE_QUESTION}
          </ThemedText>
          <View style={styles.answers}>
            <OnboardingOptionButton label="I am 13 or older" onPress={confirm} />
            <OnboardingOptionButton label="I am under 13" onPress={refuse} />
          </View>
        </>
      )}
    </ScrollView>
  )
}

/**
 * flexGrow lets short content fill the scroll view and be centred, while long content can still
 * scroll. The cap on the answers keeps them at 65% of the widest column on large screens.
 */
const styles = StyleSheet.create({
  step: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 16 },
  text: { textAlign: 'center' },
  answers: { width: '65%', maxWidth: 0.65 * PLAY_FLOW_MAX_WIDTH },
})
