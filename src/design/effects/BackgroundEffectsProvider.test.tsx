import { act, renderHook } from '@testing-library/react'
import { BackgroundEffectsProvider, useBackgroundEffects } from './BackgroundEffectsProvider'

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

test('the flourishes are unmounted after a fade-out that nothing has cut short', async () => {
  jest.useFakeTimers()
  const { result } = renderHook(useBackgroundEffects, { wrapper: BackgroundEffectsProvider })
  const { showEffects, hideEffects } = result.current

  act(() => showEffects())
  expect(result.current.active).toBe(true)
  await pass(400)

  act(() => hideEffects())
  await pass(300)
  act(() => showEffects())
  await pass(1000)
  expect(result.current.active).toBe(true)

  act(() => hideEffects())
  await pass(399)
  expect(result.current.active).toBe(true)
  await pass(1)
  expect(result.current.active).toBe(false)
  jest.useRealTimers()
})
