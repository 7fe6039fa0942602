import { useEffect } from 'react'
import { OnboardingFlow } from '@/components/onboarding'
import { firstPage } from '@/components/start'
import { type ScreenProps, useBackgroundEffects, usePlayerSize } from '@/design'

/** The first run, or the tutorial once more. */
export function OnboardingScreen({ navigation, route }: ScreenProps<'Onboarding'>) {
  usePlayerSize('none')
  const { showEffects } = useBackgroundEffects()
  useEffect(() => void firstPage.seen.then(() => showEffects(1)), [showEffects])
  const isReplay = route.params?.replay === true
  return (
    <OnboardingFlow
      isReplay={isReplay}
      onDone={() => navigation.replace(isReplay ? 'AccountSettings' : 'HomeMenu')}
    />
  )
}
