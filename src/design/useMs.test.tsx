/*
 * Draws the scaled size of 100 as text and checks that it follows the window's width and height
 * while the app is mounted.
 */
import { act, render } from '@testing-library/react'
import { Dimensions } from 'react-native'
import { useMs } from './useMs'

const resize = (width: number, height: number) => {
  jest.spyOn(Dimensions, 'get').mockReturnValue({ width, height, scale: 1, fontScale: 1 })
  window.dispatchEvent(new Event('resize'))
}

function Size() {
  const ms = useMs()
  return ms(100)
}

test('a size follows the window, but not the on-screen keyboard', () => {
  resize(768, 1024)
  const { container } = render(<Size />)
  expect(container.textContent).toBe('148')
  act(() => resize(390, 844))
  expect(container.textContent).toBe('100')

  // The document stays 844 high while the window reports 300, as under a keyboard, so the size
  // must remain 100.
  jest.spyOn(document.documentElement, 'clientHeight', 'get').mockReturnValue(844)
  act(() => resize(390, 300))
  expect(container.textContent).toBe('100')
})
