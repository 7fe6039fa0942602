/*
 * Checks the colour parser by table, and the button editor by driving its rendered form. In both
 * editor tests onChange is a mock and onClose does nothing, so the form stays open with its first
 * value and several Apply presses act on one form.
 */
import { fireEvent, render, screen } from '@testing-library/react'
import type { FeedCta } from '@/components/feed'
import { ThemeProvider } from '@/design'
import { CTAEditor } from './CTAEditor'
import { typedColor } from './gradientColors'

// The "#" is added when missing and the case of the digits is kept, while short forms, colour
// names and non-hexadecimal digits are refused.
test.each([
  ['ff0000', '#ff0000'],
  [' #3B82F6 ', '#3B82F6'],
  ['', '#000000'],
  ['red', null],
  ['#fff', null],
  ['#12345g', null],
])('"%s" is the colour %p', (typed, color) => expect(typedColor(typed)).toBe(color))

test('a button under an announcement leads only where the app can go', () => {
  const onChange = jest.fn()
  const value: FeedCta = { label: 'Look', kind: 'url', target: 'javascript:alert(1)' }
  render(
    <CTAEditor visible value={value} onChange={onChange} onClose={() => {}} screenOptions={['PlayMenu']} />,
    { wrapper: ThemeProvider },
  )
  const apply = () => fireEvent.click(screen.getByRole('button', { name: 'Apply' }))
  const choose = (name: string) => fireEvent.click(screen.getByRole('radio', { name }))
  // Neither press may report anything: first the address cannot be opened, then the same text is
  // still the target under Navigate and is not a known screen.
  apply()
  choose('Navigate')
  apply()
  expect(onChange).not.toHaveBeenCalled()
  choose('PlayMenu')
  apply()
  // The target is still PlayMenu in the form, but Dismiss reports null for it.
  choose('Dismiss')
  apply()
  expect(onChange.mock.calls).toEqual([
    [{ label: 'Look', kind: 'navigate', target: 'PlayMenu' }],
    [{ label: 'Look', kind: 'dismiss', target: null }],
  ])
})

test('other words on the button lead to the same place, and another screen is opened as it is', () => {
  const onChange = jest.fn()
  // The params show the difference: they must survive a new label and vanish with a new screen.
  const value: FeedCta = { label: 'Play', kind: 'navigate', target: 'PlayMenu', params: { mode: 'tap' } }
  const screenOptions = ['PlayMenu', 'BeatLibrary']
  render(<CTAEditor visible {...{ value, onChange, screenOptions }} onClose={() => {}} />, {
    wrapper: ThemeProvider,
  })
  const apply = () => fireEvent.click(screen.getByRole('button', { name: 'Apply' }))
  fireEvent.change(screen.getByLabelText('Label'), { target: { value: 'Tap along' } })
  apply()
  fireEvent.click(screen.getByRole('radio', { name: 'BeatLibrary' }))
  apply()
  expect(onChange.mock.calls).toEqual([
    [{ ...value, label: 'Tap along' }],
    [{ label: 'Tap along', kind: 'navigate', target: 'BeatLibrary' }],
  ])
})
