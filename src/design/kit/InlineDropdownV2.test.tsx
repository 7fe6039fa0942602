import { act, fireEvent, render, screen } from '@testing-library/react'
import { ThemeProvider } from '../theme'
import { InlineDropdownV2 } from './InlineDropdownV2'

const options = [
  { label: 'Two', value: 2 },
  { label: 'Three', value: 3 },
]
const press = (control: HTMLElement) =>
  act(async () => {
    fireEvent.click(control)
    await jest.advanceTimersByTimeAsync(500)
  })

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test('choosing tells the owner and closes the list; the chip waits for the new value', async () => {
  const onChange = jest.fn()
  const { rerender } = render(
    <InlineDropdownV2 label="# Words" options={options} value={2} onChange={onChange} />,
    { wrapper: ThemeProvider },
  )
  await press(screen.getByRole('button', { name: '# Words Two' }))
  expect(screen.getByRole('radio', { checked: true }).textContent).toBe('Two')

  await press(screen.getByRole('radio', { name: 'Three' }))
  expect(onChange).toHaveBeenCalledWith(3)
  expect(screen.queryByRole('radio')).toBeNull()
  expect(screen.getByRole('button', { name: '# Words Two' })).toBeTruthy()

  rerender(<InlineDropdownV2 label="# Words" options={options} value={7} onChange={onChange} />)
  expect(screen.getByRole('button', { name: '# Words 7' })).toBeTruthy()
})
