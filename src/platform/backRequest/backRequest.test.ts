import { backRequest } from '.'

const click = () => window.dispatchEvent(new Event('click'))
const press = () => {
  window.dispatchEvent(new Event('pointerup'))
  click()
}
const travelled = () => new Promise(resolve => window.addEventListener('popstate', resolve, { once: true }))
const travel = (steps: number) => {
  history.go(steps)
  return travelled()
}

test('the last handler is asked first, and the page stays open after a "back" that nobody wanted', async () => {
  const vendor = jest.spyOn(navigator, 'vendor', 'get').mockReturnValue('Google Inc.')
  const asked: string[] = []
  let isHome = false
  const stopScreens = backRequest.subscribe(() => asked.push('screens') > 0 && !isHome)
  const stopPopup = backRequest.subscribe(() => asked.push('popup') > 0)

  for (let presses = 0; presses < 3; presses++) press()
  const pushState = jest.spyOn(history, 'pushState')
  await travel(-1)
  stopPopup()
  await travel(-1)
  expect(asked).toEqual(['popup', 'screens'])
  expect(pushState).not.toHaveBeenCalled() // browsers pass over what came without a press

  await travel(1)
  expect(asked).toHaveLength(2)

  isHome = true
  await travel(-1)
  await travelled() // on to the page itself, the tab's first
  expect(history.state).toBeNull()

  isHome = false
  click() // a screen reader's press
  asked.length = 0
  await travel(-1)
  expect(asked).toEqual(['screens'])

  vendor.mockReturnValue('Apple Computer, Inc.')
  press()
  pushState.mockClear()
  await travel(-1)
  expect(pushState).toHaveBeenCalledTimes(1) // or a second "back" would load the page anew
  stopScreens()
})

test('Escape goes back from a text field too, unless the field had a use for it', async () => {
  const field = document.body.appendChild(document.createElement('input'))
  field.addEventListener('keydown', event => event.stopPropagation())
  const pressEscape = async (init: KeyboardEventInit = {}) => {
    field.dispatchEvent(
      new KeyboardEvent('keydown', { key: 'Escape', bubbles: true, cancelable: true, ...init }),
    )
    await new Promise(resolve => setTimeout(resolve))
  }
  const goBack = jest.fn(() => true)
  const stop = backRequest.subscribe(goBack)
  await pressEscape()
  expect(goBack).toHaveBeenCalledTimes(1)

  await pressEscape({ keyCode: 229 }) // a Japanese keyboard's
  field.addEventListener('keydown', event => event.preventDefault())
  await pressEscape()
  expect(goBack).toHaveBeenCalledTimes(1)
  stop()
})
