/*
 * Checks what the manager leaves in storage when a write precedes the first load, and when the
 * stored record has a later version. All tests share one manager, so each starts by destroying it
 * and clearing the storage.
 */
import { Logger, StorageService } from '@/core'
import { OnboardingManager } from './OnboardingManager'

const KEY = 'onboarding_data'

beforeEach(async () => {
  Logger.disableConsole()
  OnboardingManager.destroy()
  await StorageService.clear()
})

test('a step that is stored before the record was read keeps the rest of it', async () => {
  await StorageService.set(KEY, { version: 1, completedAt: '2024-01-01', permissions: {}, path: ['old'] })
  await OnboardingManager.resetForReplay()
  // The unknown field path is gone, and the missing notifications field has its default.
  expect(await StorageService.get(KEY)).toEqual({
    version: 1,
    currentStepId: 'tutorial_intro',
    permissions: { notifications: null },
    completedAt: '2024-01-01',
  })
})

test('a record of a later version is kept aside', async () => {
  await StorageService.set(KEY, { version: 2, currentStepId: 'later' })
  await OnboardingManager.initialize()
  expect(OnboardingManager.getCurrentStep()).toBeNull()
  await OnboardingManager.setCurrentStep('age_gate')
  expect(await StorageService.getAllKeys()).toEqual([KEY, expect.stringContaining(`${KEY}.aside`)])
})
