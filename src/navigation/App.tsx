import { SafeAreaProvider } from 'react-native-safe-area-context'
import { WebPhoneFrame } from '@/design'
import { MainNavigator } from './MainNavigator'

export function App() {
  return (
    <SafeAreaProvider>
      <WebPhoneFrame>
        <MainNavigator />
      </WebPhoneFrame>
    </SafeAreaProvider>
  )
}
