import * as SplashScreen from 'expo-splash-screen'
import type { Splash } from './types'

const ignore = () => {} // it is gone already, which is what we want

export const splash: Splash = {
  hold: () => void SplashScreen.preventAutoHideAsync().catch(ignore),
  hide: () => void SplashScreen.hideAsync().catch(ignore),
}
