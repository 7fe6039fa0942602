/*
 * Checks that an announcement's texts can be edited in place, and when an edit is reported. `open`
 * renders the detail content with the editing parts and hands out the mocks that `DetailEditing`
 * provides; `press` and `type` then act on the screen, and the tests read the mocks' calls.
 */
import { act, fireEvent, render, screen } from '@testing-library/react'
import { typing } from '@/components/editor'
import { ThemeProvider } from '@/design'
import { announcementToFeedItem } from './announcementToFeedItem'
import { DetailEditing, EDITING_PARTS } from './editingParts'
import { HomeFeedDetailContentV2 } from './HomeFeedDetailContentV2'

function open(announcement: object) {
  const item = announcementToFeedItem({ id: 'a', ...announcement })
  if (!item) throw new Error('No card')
  const edits = {
    onEditField: jest.fn(),
    onEditText: jest.fn(),
    onEditDataRow: jest.fn(),
    onAddDataRow: jest.fn(),
    onRemoveDataRow: jest.fn(),
  }
  render(
    <DetailEditing value={edits}>
      <HomeFeedDetailContentV2 item={item} heroRow={false} onCtaPress={() => {}} parts={EDITING_PARTS} />
    </DetailEditing>,
    { wrapper: ThemeProvider },
  )
  return edits
}

const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }))
const type = (label: string, text: string) => {
  const field = screen.getByLabelText(label)
  fireEvent.change(field, { target: { value: text } })
  return field
}

test('texts are typed where they stand and reported once, when the field is left', () => {
  const { onEditText, onEditDataRow } = open({ title: 'Old', dataRows: [{ label: 'Tempo', value: '' }] })
  // A text stands there as a button until it is pressed; only then is there a field to type in.
  press('Old')
  // Escape drops the typed text, so the button says Old again, which the next press relies on.
  fireEvent.keyDown(type('Title', 'Dropped'), { key: 'Escape' })
  press('Old')
  fireEvent.blur(type('Title', 'Old'))
  expect(onEditText).not.toHaveBeenCalled()

  press('Old')
  fireEvent.blur(type('Title', 'New'))
  expect(onEditText.mock.calls).toEqual([['title', 'New']])
  press('Value')
  // The label counts rows from 1, the report from 0: "Value 1" is row 0.
  fireEvent.keyDown(type('Value 1', '90'), { key: 'Enter' })
  expect(onEditDataRow.mock.calls).toEqual([[0, 'value', '90']])
})

test('a save counts what is still being typed', () => {
  const { onEditText } = open({})
  press('Subtitle (optional)')
  fireEvent.focus(type('Subtitle', ''))
  type('Subtitle', 'Half a sentence')
  // No blur and no Enter came before, so this call alone brings the report.
  act(typing.report)
  expect(onEditText.mock.calls).toEqual([['subtitle', 'Half a sentence']])
})
