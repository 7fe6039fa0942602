import { act, fireEvent, render, screen } from '@testing-library/react'
import { Control } from '../kit/Control'
import { keepFocus } from './keepFocus'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test.each([0, 60_000])('a pressed button that goes after %i ms leaves the focus beside it', async waitMs => {
  jest.spyOn(Element.prototype, 'getClientRects').mockReturnValue([{}] as never)
  keepFocus()
  const buttons = (names: string[]) => names.map(name => <Control key={name} label={name} />)
  const { rerender } = render(buttons(['fetch', 'play']))
  const fetch = screen.getByLabelText('fetch')
  act(() => fetch.focus())
  fireEvent.click(fetch)
  await jest.advanceTimersByTimeAsync(waitMs)
  rerender(buttons(['play']))
  await act(() => jest.advanceTimersByTimeAsync(0))
  expect(document.activeElement).toBe(screen.getByLabelText('play'))
})
