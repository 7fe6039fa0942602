import { useEffect } from 'react'
import { playbackActions } from '@/components'
import type { ScreenProps } from '@/design'

/** Until the tutorial exists, the first run counts as done at once. */
export function OnboardingScreen({ navigation }: ScreenProps<'Onboarding'>) {
  useEffect(() => {
    void playbackActions
      .completeOnboarding()
      .then(() => navigation.reset({ index: 0, routes: [{ name: 'Splash' }] }))
  }, [navigation])
  return null
}
