import { act, renderHook } from '@testing-library/react'
import { BackgroundEffectsProvider, useBackgroundEffects } from './BackgroundEffectsProvider'

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

test('the flourishes run on from screen to screen, and are unmounted after a fade-out that nothing has cut short', async () => {
  jest.useFakeTimers()
  const { result } = renderHook(useBackgroundEffects, { wrapper: BackgroundEffectsProvider })
  const show = () => {
    let leave = () => {}
    act(() => {
      leave = result.current.showEffects()
    })
    return () => act(() => void leave())
  }

  const leaveHome = show()
  expect(result.current.active).toBe(true)
  await pass(400)

  const leaveMenu = show()
  leaveHome()
  await pass(1000)
  expect(result.current.active).toBe(true)

  leaveMenu()
  await pass(300)
  const leaveHomeAgain = show()
  await pass(1000)
  expect(result.current.active).toBe(true)

  leaveHomeAgain()
  await pass(399)
  expect(result.current.active).toBe(true)
  await pass(1)
  expect(result.current.active).toBe(false)
  jest.useRealTimers()
})
