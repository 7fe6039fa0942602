/*
 * Tests both ways of picking a word list through roles and names, as a player meets them. Owner
 * holds the value in state, so a press in the selector comes back to it as a new `value`. The
 * picker is drawn directly with a fixed choice, and `show` gives either one its theme and a safe
 * area.
 */
import { fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { ThemeProvider } from '@/design'
import { WordListPickerV2 } from './WordListPickerV2'
import { WordListSelector } from './WordListSelector'
import type { WordListOption } from './wordListOptions'

const metrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
}
const options = ['One', 'Two', 'Three'].map(
  name => ({ id: name.toLowerCase(), name, description: '', isNew: name === 'Two' }) as WordListOption,
)

function Owner({ initial, count = 3 }: { initial: string; count?: number }) {
  const [value, setValue] = useState(initial)
  return <WordListSelector value={value} options={options.slice(0, count)} onChange={setValue} />
}

const show = (owner: React.ReactElement) =>
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <ThemeProvider>{owner}</ThemeProvider>
    </SafeAreaProvider>,
  )
const press = (name: string | RegExp) => fireEvent.click(screen.getByRole('button', { name }))

test('arrows go round, also from a value that is no option', () => {
  show(<Owner initial="gone" />)
  expect(screen.getByText('None')).toBeTruthy()
  // 'gone' has place -1, and (-1 + 1 + 3) % 3 is 0, the first option.
  press('Next: Word List')
  expect(screen.getByText('One')).toBeTruthy()
  // Back from place 0: (0 - 1 + 3) % 3 is 2, the last option.
  press('Previous: Word List')
  expect(screen.getByText('Three')).toBeTruthy()
  press('Next: Word List')
  expect(screen.getByText('One')).toBeTruthy()
})

test('the sheet stays open after a choice, and leaving it keeps the choice', () => {
  show(<Owner initial="one" />)
  press('One')
  fireEvent.click(screen.getByRole('radio', { name: /Two/ }))
  expect(screen.getByRole('radio', { name: /Two/ }).getAttribute('aria-checked')).toBe('true')
  press('Cancel')
  // `hidden` lets the query find the button even while it is kept out of the accessibility tree.
  expect(screen.getByRole('button', { name: 'Two', hidden: true })).toBeTruthy()
})

test('of thousands of lists few are drawn, and the arrow keys reach them all', () => {
  const many = Array.from({ length: 2000 }, (_, index) => ({ value: `${index}`, label: `List ${index}` }))
  show(<WordListPickerV2 visible items={many} selectedValue="20" onClose={() => {}} />)
  const focused = () => document.activeElement as HTMLElement
  const pressKey = (key: string, times: number) => {
    // The focus moves with each key, so the focused row is looked up anew for each press.
    for (let press = 0; press < times; press++) fireEvent.keyDown(focused(), { key })
  }
  expect(focused().textContent).toBe('List 20')
  // Twenty presses lead to List 0, and the next goes round to List 1999.
  pressKey('ArrowUp', 21)
  expect(focused().textContent).toBe('List 1999')
  expect(focused().getAttribute('aria-posinset')).toBe('2000')
  // One press goes round to List 0, and forty more reach List 40.
  pressKey('ArrowDown', 41)
  expect(focused().textContent).toBe('List 40')
  // Even after all these moves, only a small part of the 2000 rows is mounted.
  expect(screen.getAllByRole('radio').length).toBeLessThan(40)
})

test('a single option has no arrows', () => {
  show(<Owner initial="one" count={1} />)
  // The button that remains is the name, which opens the sheet.
  expect(screen.getAllByRole('button')).toHaveLength(1)
})
