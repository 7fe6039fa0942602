/*
 * Mounts several hooks side by side and checks which of them has the turn. They share one queue in
 * the module, so a popup that is open at the end of a test stays in it until its hook unmounts.
 */
import { renderHook } from '@testing-library/react'
import { usePopupTurn } from './usePopupTurn'

test('a popup waits until the one before it has closed', () => {
  const popup = (isOpen: boolean) => renderHook(usePopupTurn, { initialProps: isOpen })
  const first = popup(true)
  const second = popup(true)
  expect([first.result.current, second.result.current]).toEqual([true, false])
  // Closing runs the cleanup of the effect, which takes the id out of the queue and moves the
  // second popup to the front.
  first.rerender(false)
  expect([first.result.current, second.result.current]).toEqual([false, true])
})

test('a popup that goes first makes an earlier one wait', () => {
  const review = renderHook(() => usePopupTurn(true))
  const streak = renderHook(isOpen => usePopupTurn(isOpen, { goesFirst: true }), { initialProps: true })
  expect([review.result.current, streak.result.current]).toEqual([false, true])
  streak.rerender(false)
  expect([review.result.current, streak.result.current]).toEqual([true, false])
})
