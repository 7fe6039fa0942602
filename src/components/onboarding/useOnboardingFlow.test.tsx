import { act, renderHook } from '@testing-library/react'
import { AppStart } from '@/components/start'
import * as tutorial from '@/components/tutorial'
import { AnalyticsManager, Logger } from '@/core'
import { OnboardingManager, StatsManager } from '@/game'
import { ONBOARDING_STEPS_V2 } from './onboardingSteps'
import { useOnboardingFlow } from './useOnboardingFlow'

jest.mock('@react-navigation/native', () => ({ useIsFocused: () => true }))

const mockSent: [string, object][] = []
jest.mock('@/core/analytics/connectService', () => ({
  connectService: async () => ({
    setCollectionEnabled: async () => {},
    logEvent: (name: string, parameters: object) => mockSent.push([name, parameters]),
  }),
}))

Logger.disableConsole()

const MOVE_MS = 440

beforeEach(() => AppStart.run(async () => ({ ...tutorial, startUp: async () => {} })))

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

async function open(isReplay: boolean) {
  const onDone = jest.fn()
  const { result } = renderHook(() => useOnboardingFlow(ONBOARDING_STEPS_V2, { isReplay, onDone }))
  await pass(0)
  return { flow: result, onDone }
}

test('a replay begins with the welcome, moves once per fade and ends once', async () => {
  jest.useFakeTimers()
  await AnalyticsManager.initialize()
  await OnboardingManager.resetForReplay()
  const { flow, onDone } = await open(true)
  expect(flow.current).toMatchObject({ step: { id: 'tutorial_intro' }, canGoBack: false })

  for (const id of ['tutorial_basics', 'tutorial_ball', 'tutorial_rhyme', 'tutorial_fill']) {
    act(() => flow.current.next())
    act(() => flow.current.next())
    await pass(MOVE_MS)
    expect(flow.current.step?.id).toBe(id)
    expect(OnboardingManager.getCurrentStep()).toBe(id)
  }
  act(() => {
    flow.current.next()
    flow.current.skip()
  })
  await pass(0)
  expect(onDone).toHaveBeenCalledTimes(1)
  expect(StatsManager.getState().hasCompletedOnboarding).toBe(true)
  expect(mockSent.map(([name]) => name)).not.toContain('onboarding_started')
  const completed = mockSent.filter(([name]) => name.endsWith('_completed'))
  expect(completed.slice(-2)).toMatchObject([
    ['onboarding_step_completed', { stepId: 'tutorial_fill' }],
    ['onboarding_completed', { skipped: false, replay: true }],
  ])
})
