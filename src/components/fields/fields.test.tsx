/*
 * Tests the form fields from typed text to reported value. The first tables check parsing and
 * formatting of times alone; the next ones run each kind of field inside `Form`, which holds the
 * value as a parent would. The later tests put fields into an `Editor` and check how half-typed or
 * unreadable text affects saving, dropping and following a record. Most tests send focus, change
 * and blur in that order, because a report is due only at the end.
 */
import { act, fireEvent, render, screen } from '@testing-library/react'
import { type ReactNode, useState } from 'react'
import { Editor, EditorFields, typing } from '@/components/editor'
import { ThemeProvider, useStore } from '@/design'
import { FieldDate, FieldMs, FieldNumber, FieldUrl, FieldVersion, formatMs, parseMsInput } from '.'

// Digits alone are milliseconds, while a point or a colon makes them seconds: 1500 and 1.5 are the
// same time. A comma and Arabic digits are read too, but both sides of a colon must be filled.
test.each([
  ['1:30', 90000],
  ['01:30.25', 90250],
  ['1.5', 1500],
  ['1500', 1500],
  ['0:21,80', 21800],
  ['٠:٢١٫٨', 21800],
  ['-0:02.5', -2500],
  ['1:2:3', undefined],
  ['abc', undefined],
  [':30', undefined],
  ['1:', undefined],
  ['-', undefined],
])('the time %s is %p ms', (text, ms) => expect(parseMsInput(text)).toBe(ms))

// Rounds to the nearest hundredth: 1004 ms gives .00 and 1005 ms gives .01. Minutes run past 59,
// as there are no hours.
test.each([
  [90250, '01:30.25'],
  [1004, '00:01.00'],
  [1005, '00:01.01'],
  [-1500, '-00:01.50'],
  [6000000, '100:00.00'],
  [null, ''],
])('%p ms are shown as "%s"', (ms, text) => expect(formatMs(ms)).toBe(text))

type FieldOf = (value: unknown, onChange: (value: unknown) => void) => ReactNode

/**
 * The two number fields differ in what too small a number becomes: `number` raises it to `min`,
 * `counted` takes the fallback.
 */
const FIELDS: Record<string, FieldOf> = {
  number: (value, onChange) => (
    <FieldNumber label="field" value={value as number} onChange={onChange} min={1} max={400} />
  ),
  counted: (value, onChange) => (
    <FieldNumber label="field" value={value as number} onChange={onChange} min={1} fallback={2} />
  ),
  time: (value, onChange) => <FieldMs label="field" value={value as number} onChange={onChange} />,
  version: (value, onChange) => <FieldVersion label="field" value={value as string} onChange={onChange} />,
  date: (value, onChange) => <FieldDate label="field" value={value} onChange={onChange} />,
}

interface FormProps {
  name: string
  first: unknown
  told: (value: unknown) => void
}

/**
 * Stores each report after noting it, so the field gets its own result back as the new `value`.
 */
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

// The columns are the field, its first value, the typed text, the reported value and the text
// shown afterwards. The time 90 stays 90 ms and shows as 00:00.09, while 90.0 is a minute and a
// half.
test.each([
  ['number', 5, '999', 400, '400'],
  ['number', 5, '0', 1, '1'],
  ['number', 5, '12abc', 12, '12'],
  ['number', 5, ' １２０ ', 120, '120'],
  ['number', 5, '', undefined, ''],
  ['counted', 5, '', 2, '2'],
  ['counted', 5, '0', 2, '2'],
  ['time', 1000, '90', 90, '00:00.09'],
  ['time', 1000, '90.0', 90000, '01:30.00'],
  ['time', 1000, '', undefined, ''],
  ['date', '2025-05-01', ' 2025-05-15 ', day('2025-05-15'), '2025-05-15'],
  ['date', '2025-05-01', '2024-02-29', day('2024-02-29'), '2024-02-29'],
  ['date', '2025-05-01', '2030-1-12', day('2030-01-12'), '2030-01-12'],
  ['date', '2025-05-01', '', undefined, ''],
  ['version', '', 'v2.4.0 ', '2.4.0', '2.4.0'],
])('the %s %p becomes "%s": %p', (name, first, text, value, shown) => {
  const { told, box } = open(name, first)
  fireEvent.focus(box)
  fireEvent.change(box, { target: { value: text } })
  expect(told).not.toHaveBeenCalled()
  fireEvent.blur(box)
  // Exactly one call, so the new value coming back from the parent must not set off a second
  // report.
  expect(told.mock.calls).toEqual([[value]])
  expect(box.value).toBe(shown)
})

// 2025 has no 29 February, whereas 2024 in the table above does. The year 0050 is refused for
// being below 100.
test.each([
  ['number', 5, '~92'],
  ['time', 21804, 'xyz'],
  ['date', '2025-05-01', '2025-02-29'],
  ['date', '2025-05-01', '0050-01-01'],
  ['version', '1.0', 'two'],
])('a %s that cannot be read changes nothing, and says so', (name, first, text) => {
  const { told, box } = open(name, first)
  const shown = box.value
  fireEvent.focus(box)
  fireEvent.change(box, { target: { value: text } })
  fireEvent.blur(box)
  // The unreadable text stays, so that it can be corrected.
  expect(box.value).toBe(text)
  expect(screen.getByRole('alert').textContent).toContain('Not a')
  // Putting the old text back is no edit. For the time this matters: 21804 shows as 00:21.80,
  // which would read as 21800, and still nothing may be reported.
  fireEvent.change(box, { target: { value: shown } })
  fireEvent.blur(box)
  expect(screen.queryByRole('alert')).toBeNull()
  expect(told).not.toHaveBeenCalled()
})

test('an editor saves nothing while a field cannot be read, until another record is opened', async () => {
  const onSave = jest.fn(async (draft: object) => draft)
  const editor = new Editor({ record: { bpm: 90 }, toDraft: record => ({ ...record }), onSave })
  render(
    <EditorFields value={editor}>
      <FieldNumber label="field" value={90} onChange={jest.fn()} />
    </EditorFields>,
    { wrapper: ThemeProvider },
  )
  const box = screen.getByRole<HTMLInputElement>('textbox')
  fireEvent.focus(box)
  fireEvent.change(box, { target: { value: '~92' } })
  // The field was never left, so the save itself has to find out that its text cannot be read.
  await act(editor.save)
  expect(onSave).not.toHaveBeenCalled()
  expect(editor.getState().error).toContain('cannot be read')
  expect(editor.isDirty()).toBe(true)

  // Dropping the edits also discards the typed text, and the field shows its `value` again.
  act(editor.drop)
  expect(box.value).toBe('90')
  expect(editor.isDirty()).toBe(false)
})

type DropEditor = Editor<{ drop: number }>

/**
 * Reads from the editor's draft and writes back to it, so changes to the draft from elsewhere
 * reach the field as well. A cleared time is stored as 0.
 */
const DropField = ({ editor }: { editor: DropEditor }) => (
  <FieldMs
    label="field"
    value={useStore(editor, ({ draft }) => draft.drop)}
    onChange={(drop = 0) => editor.edit({ drop })}
  />
)

test('nothing takes the place of a half-typed time, which counts as a change before it is reported', () => {
  const record = { drop: 1000 }
  const editor: DropEditor = new Editor({
    record,
    toDraft: record => ({ drop: 0, ...record }),
    onSave: jest.fn(),
  })
  render(
    <EditorFields value={editor}>
      <DropField editor={editor} />
    </EditorFields>,
    { wrapper: ThemeProvider },
  )
  const box = screen.getByRole<HTMLInputElement>('textbox')
  fireEvent.focus(box)
  fireEvent.change(box, { target: { value: '21.' } })
  // A newer record arrives while the text is half typed. The draft stays at 1000, because the
  // unreported text already counts as an edit.
  act(() => editor.follow({ drop: 2000 }))
  expect([box.value, editor.hasEdits(), editor.getState().draft.drop]).toEqual(['21.', true, 1000])
  // This does change the draft under the field, yet the typed text must stay.
  act(() => editor.edit({ drop: 3000 })) // by another field
  expect(box.value).toBe('21.')
  fireEvent.change(box, { target: { value: '21.8' } })
  fireEvent.blur(box)
  // The report made on leaving wins over the 3000 set meanwhile: 21.8 seconds are 21800 ms.
  expect([box.value, editor.getState().draft.drop]).toEqual(['00:21.80', 21800])
})

// The second case sends no focus event, so a field has to be known to `typing` from the change
// alone.
test.each([
  ['in front', true],
  ['behind another, which gets no focus', false],
])('what saves asks the field that is typed in first, in a window %s', (_, hasFocus) => {
  const { told, box } = open('number', 5)
  if (hasFocus) fireEvent.focus(box)
  fireEvent.change(box, { target: { value: '7' } })
  act(typing.report)
  expect(told.mock.calls).toEqual([[7]])
})

test('an address that holds the whole file shows as a few words, which can only go as a whole', () => {
  const told = jest.fn()
  const address = `data:image/webp;base64,${'A'.repeat(4000)}`
  render(<FieldUrl label="field" value={address} onChange={told} />, { wrapper: ThemeProvider })
  const box = screen.getByRole<HTMLInputElement>('textbox')
  expect([box.value, box.readOnly]).toEqual(['‹webp, 3 KB›', true])
  // The description is read-only, so this button is the way to clear the address.
  fireEvent.click(screen.getByRole('button', { name: 'Remove field' }))
  expect(told.mock.calls).toEqual([['']])
})
