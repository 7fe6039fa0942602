import { screenLight } from '.'

/** What keeps the screen on. The browser ends it whenever the page is hidden. */
const locks = new Set<object>()
const wakeLock = {
  async request() {
    const lock = { release: async () => void locks.delete(lock) }
    locks.add(lock)
    return lock
  },
}
const later = () => new Promise(resolve => setTimeout(resolve))

test('the screen stays on until nobody needs it any more, also after the page was hidden', async () => {
  Object.assign(navigator, { wakeLock })
  const stop = screenLight.keepOn()
  expect(locks.size).toBe(1)
  const stopOther = screenLight.keepOn()
  locks.clear()
  document.dispatchEvent(new Event('visibilitychange'))
  stop()
  await later()
  expect(locks.size).toBe(1)
  stopOther()
  await later()
  expect(locks.size).toBe(0)
})
