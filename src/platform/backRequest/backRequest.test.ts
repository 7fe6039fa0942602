import { backRequest } from '.'

const press = () => window.dispatchEvent(new Event('pointerup'))
const goBack = () =>
  new Promise(resolve => {
    window.addEventListener('popstate', resolve, { once: true })
    history.back()
  })

test('the last handler is asked first, and the page stays open after a "back" that nobody wanted', async () => {
  const asked: string[] = []
  let isHome = false
  const stopScreens = backRequest.subscribe(() => asked.push('screens') > 0 && !isHome)
  const stopPopup = backRequest.subscribe(() => asked.push('popup') > 0)

  press()
  await goBack()
  stopPopup()
  await goBack()
  isHome = true
  await goBack()
  expect(asked).toEqual(['popup', 'screens', 'screens'])

  isHome = false
  press()
  await goBack()
  expect(asked).toHaveLength(4)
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
