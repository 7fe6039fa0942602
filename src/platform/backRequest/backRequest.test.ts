import { backRequest } from '.'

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

  await goBack()
  stopPopup()
  await goBack()
  isHome = true
  await goBack()
  expect(asked).toEqual(['popup', 'screens', 'screens'])

  isHome = false
  window.dispatchEvent(new Event('pointerdown'))
  await goBack()
  expect(asked).toHaveLength(4)
  window.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape' }))
  expect(asked).toHaveLength(5)
  stopScreens()
})
