import { act, fireEvent, render, screen } from '@testing-library/react'
import { useLayoutEffect, useState } from 'react'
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

function FadedWhenOpened({ isOpen }: { isOpen: boolean }) {
  useLayoutEffect(() => {
    if (isOpen) jest.advanceTimersByTime(FADED)
  }, [isOpen])
  return <Overlay visible={isOpen} onRequestClose={() => {}} role="dialog" label="popup" />
}

test('what opens again at the moment when it has faded out is there', async () => {
  const { rerender } = render(<FadedWhenOpened isOpen />)
  for (const isOpen of [false, true]) await act(async () => rerender(<FadedWhenOpened isOpen={isOpen} />))
  expect(screen.queryByLabelText('popup')).not.toBeNull()
})

test("a dialog stays within what a browser's keyboard leaves of the page", async () => {
  const seen = Object.assign(new EventTarget(), { height: 800, offsetTop: 0, scale: 1 })
  jest.spyOn(document.documentElement, 'clientHeight', 'get').mockReturnValue(800)
  window.dispatchEvent(new Event('resize'))
  Object.assign(window, { visualViewport: seen })
  render(<Nested depth={1} />)
  await open('open 1')
  const contents = screen.getByLabelText('dialog 1').firstElementChild as Element
  const room = () => [getComputedStyle(contents).paddingTop, getComputedStyle(contents).paddingBottom]
  expect(room()).toEqual(['0px', '0px'])
  act(() => void Object.assign(seen, { height: 450, offsetTop: 100 }).dispatchEvent(new Event('resize')))
  expect(room()).toEqual(['100px', '250px'])
})
