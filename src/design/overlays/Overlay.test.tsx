import { act, fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { Control } from '../kit/Control'
import { Overlay } from './Overlay'

function Nested({ depth }: { depth: number }) {
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <Control label={`open ${depth}`} onPress={() => setOpen(true)} />
      <Overlay visible={isOpen} onRequestClose={() => setOpen(false)} role="dialog" label={`dialog ${depth}`}>
        {depth < 2 && <Nested depth={depth + 1} />}
      </Overlay>
    </>
  )
}

const FADED = 200

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const open = (name: string) => {
  const control = screen.getByLabelText(name)
  return act(async () => {
    control.focus()
    fireEvent.click(control)
  })
}
const pressEscape = async () => {
  fireEvent.keyDown(document.activeElement as Element, { key: 'Escape' })
  await act(() => jest.advanceTimersByTimeAsync(0))
  await act(() => jest.advanceTimersByTimeAsync(FADED))
}

test('overlays stack: the top one has the focus, closes first and gives the focus back', async () => {
  const { baseElement } = render(<Nested depth={1} />)
  const app = baseElement.firstElementChild as HTMLElement

  await open('open 1')
  await open('open 2')
  expect(document.activeElement).toBe(screen.getByLabelText('dialog 2'))
  expect([app.inert, screen.getByLabelText('dialog 1').inert]).toEqual([true, true])

  await pressEscape()
  expect(screen.queryByLabelText('dialog 2')).toBeNull()
  expect(document.activeElement).toBe(screen.getByLabelText('open 2'))
  expect(app.inert).toBe(true)

  await pressEscape()
  expect(document.activeElement).toBe(screen.getByLabelText('open 1'))
  expect(app.inert).toBe(false)
})
