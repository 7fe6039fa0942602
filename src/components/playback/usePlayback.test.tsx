/*
 * Checks that usePlayback draws nothing while its screen is covered, and catches up when it is in
 * front again.
 */
import { act, render, screen } from '@testing-library/react'
import { Text } from 'react-native'
import { InFront } from '@/design'
import { PlaybackState } from './PlaybackState'
import { usePlayback } from './usePlayback'

function Bar({ onDraw }: { onDraw: () => void }) {
  onDraw()
  return <Text>bar {usePlayback(state => state.currentBarInt)}</Text>
}

test('a covered screen is left alone, and has the newest when it is back', () => {
  let drawn = 0
  const bar = <Bar onDraw={() => drawn++} />
  const { rerender } = render(<InFront value={true}>{bar}</InFront>)
  act(() => PlaybackState.set({ currentBarInt: 1 }))
  rerender(<InFront value={false}>{bar}</InFront>)
  // Taken after the rerender that covers the screen, as that may draw by itself; only draws caused
  // by the store count.
  const before = drawn
  act(() => PlaybackState.set({ currentBarInt: 2 }))
  expect(drawn).toBe(before)
  screen.getByText('bar 1')
  rerender(<InFront value={true}>{bar}</InFront>)
  screen.getByText('bar 2')
})
