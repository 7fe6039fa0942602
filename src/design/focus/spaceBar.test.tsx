import { fireEvent, render, screen } from '@testing-library/react'
import { useRef } from 'react'
import { View } from 'react-native'
import { Control } from '../kit/Control'
import { useSpaceBar } from '.'

function Game({ onPause }: { onPause: () => void }) {
  const button = useRef<View>(null)
  useSpaceBar(button)
  return (
    <>
      <View tabIndex={-1} aria-label="heading" />
      <input aria-label="field" />
      <Control label="last step" disabled />
      <View aria-label="scrolling area" />
      <Control ref={button} label="pause" onPress={onPause} />
    </>
  )
}

test.each([
  ['heading', 1],
  ['field', 0],
  ['last step', 0],
  ['scrolling area', 0],
])('with the keyboard on a %s the space bar pauses %i times', (name, times) => {
  const pause = jest.fn()
  render(<Game onPause={pause} />)
  fireEvent.keyDown(screen.getByLabelText(name), { key: ' ' })
  expect(pause).toHaveBeenCalledTimes(times)
})
