/*
 * Runs the onboarding flow and then replaces itself, so that going back does not lead into it
 * again.
 */
import { OnboardingFlow } from '@/components/onboarding'
import { type ScreenProps, usePlayerSize } from '@/design'

/** The first run, or the tutorial once more. */
export function OnboardingScreen({ navigation, route }: ScreenProps<'Onboarding'>) {
  usePlayerSize('none')
  // Only a literal true counts as a replay; absent params mean a first run, which ends at the home
  // menu.
  const isReplay = route.params?.replay === true
  return (
    <OnboardingFlow
      isReplay={isReplay}
      onDone={() => navigation.replace(isReplay ? 'AccountSettings' : 'HomeMenu')}
    />
  )
}
