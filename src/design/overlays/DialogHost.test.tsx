import { act, fireEvent, render, screen } from '@testing-library/react'
import { dialogs } from '@/platform/dialogs'
import { DialogHost } from './DialogHost'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
const press = async (name: string) => {
  fireEvent.click(screen.getByRole('button', { name }))
  await pass(0)
}
const ask = (title: string, yes: string) =>
  dialogs.ask({
    title,
    buttons: [
      { text: yes, style: 'destructive' },
      { text: 'Cancel', style: 'cancel' },
    ],
  })

test('the slow second tap on a dangerous answer does not give the next one, too', async () => {
  const answers: (string | null)[] = []
  render(<DialogHost />)
  const askTwice = () =>
    act(async () => {
      void ask('Delete?', 'Yes')
        .then(answer => answers.push(answer))
        .then(() => ask('Really?', 'Everything'))
        .then(answer => answers.push(answer))
    })
  await askTwice()
  await press('Yes')
  await pass(500)
  await press('Everything')
  expect(answers).toEqual(['Yes'])
  await pass(700)
  await press('Everything')
  expect(answers).toEqual(['Yes', 'Everything'])

  await pass(500)
  await askTwice()
  await press('Yes') // follows none
  await press('Cancel')
  expect(answers.slice(2)).toEqual(['Yes', 'Cancel'])
})
