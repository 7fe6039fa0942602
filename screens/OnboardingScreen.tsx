import { useEffect } from 'react'
import { OnboardingFlowV2 } from '@/components/onboarding'
import { usePlayerSize } from '@/components/start'
import { type ScreenProps, useBackgroundEffects } from '@/design'

/** The first run, or the tutorial once more. */
export function OnboardingScreen({ navigation, route }: ScreenProps<'Onboarding'>) {
  usePlayerSize('none')
  const { showEffects } = useBackgroundEffects()
  useEffect(() => showEffects(1), [showEffects])
  const isReplay = route.params?.replay === true
  return (
    <OnboardingFlowV2
      isReplay={isReplay}
      onDone={() => navigation.replace(isReplay ? 'AccountSettings' : 'HomeMenu')}
    />
  )
}
