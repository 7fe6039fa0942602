import { act, fireEvent, render, screen } from '@testing-library/react'
import { TextInput } from './TextInput'

test('a field selects what it held when it got the focus, and never what has been typed since', () => {
  jest.useFakeTimers()
  render(<TextInput aria-label="BPM" defaultValue="120" selectTextOnFocus />)
  const field = screen.getByLabelText<HTMLInputElement>('BPM')
  const selected = () => field.value.slice(field.selectionStart ?? 0, field.selectionEnd ?? 0)

  act(() => field.focus())
  expect(selected()).toBe('120')
  fireEvent.input(field, { target: { value: '9' } })
  act(() => jest.runAllTimers())
  expect(selected()).toBe('')

  act(() => field.blur())
  act(() => field.focus())
  field.setSelectionRange(0, 0) // a click places the caret
  act(() => jest.runAllTimers())
  expect(selected()).toBe('9')
})
