import { act, fireEvent, render, screen } from '@testing-library/react'
import { type ReactNode, useState } from 'react'
import { typing } from '@/components/editor'
import { ThemeProvider } from '@/design'
import { FieldDate, FieldMs, FieldNumber, FieldUrl, formatMs, parseMsInput } from '.'

test.each([
  ['1:30', 90000],
  ['01:30.25', 90250],
  ['1.5', 1500],
  ['1500', 1500],
  ['-0:02.5', -2500],
  ['1:2:3', undefined],
  ['abc', undefined],
  [':30', undefined],
  ['1:', undefined],
  ['-', undefined],
])('the time %s is %p ms', (text, ms) => expect(parseMsInput(text)).toBe(ms))

test.each([
  [90250, '01:30.25'],
  [1004, '00:01.00'],
  [1005, '00:01.01'],
  [-1500, '-00:01.50'],
  [6000000, '100:00.00'],
  [null, ''],
])('%p ms are shown as "%s"', (ms, text) => expect(formatMs(ms)).toBe(text))

type FieldOf = (value: unknown, onChange: (value: unknown) => void) => ReactNode

const FIELDS: Record<string, FieldOf> = {
  number: (value, onChange) => (
    <FieldNumber label="field" value={value as number} onChange={onChange} min={1} max={400} />
  ),
  time: (value, onChange) => <FieldMs label="field" value={value as number} onChange={onChange} />,
  date: (value, onChange) => <FieldDate label="field" value={value} onChange={onChange} />,
}

interface FormProps {
  name: string
  first: unknown
  told: (value: unknown) => void
}

function Form({ name, first, told }: FormProps) {
  const [value, setValue] = useState(first)
  return FIELDS[name]?.(value, next => {
    told(next)
    setValue(next)
  })
}

/** A form with one field, and what it was told. */
function open(name: string, first: unknown) {
  const told = jest.fn()
  render(<Form name={name} first={first} told={told} />, { wrapper: ThemeProvider })
  return { told, box: screen.getByRole<HTMLInputElement>('textbox') }
}

const day = (text: string) => new Date(`${text}T00:00:00Z`)

test.each([
  ['number', 5, '999', 400, '400'],
  ['number', 5, '0', 1, '1'],
  ['number', 5, '12abc', 12, '12'],
  ['number', 5, 'abc', undefined, ''],
  ['time', 1000, '90', 90, '00:00.09'],
  ['time', 1000, '90.0', 90000, '01:30.00'],
  ['time', 1000, '', undefined, ''],
  ['date', '2025-05-01', ' 2025-05-15 ', day('2025-05-15'), '2025-05-15'],
  ['date', '2025-05-01', '2024-02-29', day('2024-02-29'), '2024-02-29'],
  ['date', '2025-05-01', '2025-02-29', undefined, ''],
  ['date', '2025-05-01', '0050-01-01', undefined, ''],
])('the %s %p becomes "%s": %p', (name, first, text, value, shown) => {
  const { told, box } = open(name, first)
  fireEvent.focus(box)
  fireEvent.change(box, { target: { value: text } })
  expect(told).not.toHaveBeenCalled()
  fireEvent.blur(box)
  expect(told.mock.calls).toEqual([[value]])
  expect(box.value).toBe(shown)
})

test('a field that was only visited, or typed back, reports nothing', () => {
  const { told, box } = open('time', 21804)
  expect(box.value).toBe('00:21.80')
  fireEvent.focus(box)
  fireEvent.blur(box)
  fireEvent.focus(box)
  fireEvent.change(box, { target: { value: 'xyz' } })
  fireEvent.blur(box)
  expect(box.value).toBe('00:21.80')
  expect(told).not.toHaveBeenCalled()
})

test('what saves asks the field that has the keyboard first', () => {
  const { told, box } = open('number', 5)
  fireEvent.focus(box)
  fireEvent.change(box, { target: { value: '7' } })
  act(typing.report)
  expect(told.mock.calls).toEqual([[7]])
})

test('an address that holds the whole file shows as a few words, which go as one', () => {
  const told = jest.fn()
  const address = `data:image/webp;base64,${'A'.repeat(4000)}`
  render(<FieldUrl label="field" value={address} onChange={told} />, { wrapper: ThemeProvider })
  const box = screen.getByRole<HTMLInputElement>('textbox')
  expect(box.value).toBe('‹webp, 3 KB›')
  for (const value of ['‹webp, 3 KB', 'https://nova.example/3 KB', '‹webp, hi3 KB›']) {
    fireEvent.change(box, { target: { value } })
  }
  expect(told.mock.calls).toEqual([[''], ['https://nova.example/3 KB'], ['hi']])
})
