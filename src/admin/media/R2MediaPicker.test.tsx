import { act, fireEvent, render, screen } from '@testing-library/react'
import { R2MediaPicker } from './R2MediaPicker'
import * as client from './r2Client'

jest.mock('react-native-safe-area-context', () => ({
  ...jest.requireActual('react-native-safe-area-context'),
  useSafeAreaInsets: () => ({ top: 0, bottom: 0 }),
}))

const settle = () => act(async () => {})

test('a picture of the app’s own is found by its folder and picked; other kinds of files are not offered', async () => {
  const onPick = jest.fn()
  const onClose = jest.fn()
  render(<R2MediaPicker visible prefix="nadja-volt/" fileType="image" onPick={onPick} onClose={onClose} />)
  await settle()
  expect(screen.getByText('R2: nadja-volt/ · image only')).toBeTruthy()
  expect(screen.queryByText(/NVO001/)).toBeNull()
  fireEvent.change(screen.getByLabelText('Search files…'), { target: { value: ' VOLT' } })
  fireEvent.click(screen.getByText('portrait.webp'))
  expect(onPick).toHaveBeenCalledWith(
    expect.objectContaining({
      key: 'nadja-volt/portrait.webp',
      filename: 'portrait.webp',
      ext: '.webp',
      publicUrl: expect.stringMatching(/^data:image/),
    }),
  )
  expect(onClose).toHaveBeenCalled()
})

test('only the newest listing fills the rows, and a failed one can be tried again', async () => {
  const answers = new Map<string | undefined, (folders: string[]) => void>()
  const list = jest.spyOn(client, 'listR2').mockImplementation(
    ({ prefix } = {}) =>
      new Promise(resolve => {
        answers.set(prefix, folders => resolve({ files: [], folders, nextCursor: null }))
      }),
  )
  const picker = (prefix: string) => (
    <R2MediaPicker visible mode="folder" prefix={prefix} onPick={() => {}} onClose={() => {}} />
  )
  const { rerender } = render(picker('old/'))
  rerender(picker('new/'))
  await act(async () => answers.get('new/')?.(['fresh']))
  await act(async () => answers.get('old/')?.(['stale']))
  expect(screen.getByText('fresh')).toBeTruthy()
  expect(screen.queryByText('stale')).toBeNull()

  list.mockRejectedValueOnce(new Error('The store is asleep'))
  fireEvent.click(screen.getByText('Refresh'))
  await settle()
  expect(screen.getByRole('alert').textContent).toContain('The store is asleep')
  fireEvent.click(screen.getByText('Retry'))
  await act(async () => answers.get('new/')?.([]))
  expect(screen.getByText('No folders found.')).toBeTruthy()
})
