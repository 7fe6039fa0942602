/*
 * Puts a mock in place of the native module and checks that false arrives as 'false', a number
 * stays and an undefined field is left out.
 */
import { phoneService } from './phoneService'

const mockSent = jest.fn()
jest.mock('@react-native-firebase/analytics', () => ({
  getAnalytics: () => 'service',
  logEvent: (...event: unknown[]) => mockSent(...event),
}))

test('a phone tells yes and no as texts, which its service would drop otherwise', () => {
  phoneService.logEvent('onboarding_completed', { skipped: false, replay: undefined, timestamp: 5 })
  expect(mockSent).toHaveBeenCalledWith('service', 'onboarding_completed', { skipped: 'false', timestamp: 5 })
})
