import { expect, type Page, test } from '@playwright/test'
import { enter, finishTutorial, goToFirstStep, goToMenu, lookForUpdate, skipToReview } from './app'

test.use({ serviceWorkers: 'allow' })

type Host = Awaited<ReturnType<typeof import('./updates/movingHost.mjs').serveMoving>>

interface Surroundings {
  /** Runs before the app in each of its pages. */
  inPage?: () => void
  /** Runs before the worker that keeps the app on the device. */
  inWorker?: () => void
  /** Runs in the first page during the tutorial. */
  inTutorial?: () => void
  /** Addresses that never answer. */
  silent?: RegExp
  /** How much the device has room for. */
  bytes?: number
  /** What happens at the end of the first visit. */
  meanwhile?: (host: Host, page: Page) => Promise<void>
  /** How much room the device has left for the second. */
  bytesLater?: number
  /** What the player reads after the tutorial, once for as long as the browser can remember. */
  news?: RegExp
  /** Every visit is the first. */
  forgets?: boolean
}

/** In each of them people play all the same. */
const SURROUNDINGS: Record<string, Surroundings> = {
  'refused caches': {
    inWorker: () => {
      CacheStorage.prototype.open = async () => {
        throw new DOMException('Not here', 'SecurityError')
      }
    },
  },
  'caches that fall silent once they hold the app': {
    inWorker: () => {
      const { registration } = globalThis as unknown as { registration: ServiceWorkerRegistration }
      const { open } = CacheStorage.prototype
      CacheStorage.prototype.open = function (name) {
        return registration.active ? new Promise(() => {}) : open.call(this, name)
      }
    },
  },
  'all cookies blocked': {
    inPage: () => {
      const refuse = () => {
        throw new DOMException('Not here', 'SecurityError')
      }
      for (const name of ['localStorage', 'sessionStorage'])
        Object.defineProperty(window, name, { get: refuse })
      IDBFactory.prototype.open = refuse
      LockManager.prototype.request = LockManager.prototype.query = async () => refuse()
      ServiceWorkerContainer.prototype.register = async () => refuse()
    },
    news: /^This browser keeps nothing/,
    forgets: true,
  },
  'databases that do not open': {
    inPage: () => {
      IDBFactory.prototype.open = () => {
        throw new DOMException('Not here', 'SecurityError')
      }
    },
    news: /^This browser keeps no beats/,
  },
  'databases that never answer': {
    inPage: () => {
      IDBFactory.prototype.open = () => new EventTarget() as IDBOpenDBRequest
    },
    news: /^This browser keeps no beats/,
  },
  'databases that answer while the page is held up': {
    inPage: () => {
      const { open } = IDBFactory.prototype
      IDBFactory.prototype.open = function (...wanted) {
        IDBFactory.prototype.open = open
        queueMicrotask(() => {
          const startedAt = performance.now()
          while (performance.now() - startedAt < 4600);
        })
        return open.apply(this, wanted)
      }
    },
  },
  'databases that fall silent in the middle of a visit': {
    inTutorial: () => {
      for (const name of ['get', 'put', 'getAll', 'getAllKeys', 'openCursor'] as const)
        IDBObjectStore.prototype[name] = () => new EventTarget() as never
    },
    news: /^This browser keeps no beats/,
  },
  'no sound but that of media elements': {
    inPage: () => {
      window.AudioContext = class {
        constructor() {
          throw new DOMException('Not here', 'NotSupportedError')
        }
      } as unknown as typeof AudioContext
    },
  },
  'a full device': { bytes: 100_000 },
  'a typeface that never answers': { silent: /\/web\/Fredoka-SemiBold/ },
  'a file of code that never answers': { silent: /word-lists-.*js$/ },
  'a receiver of downloads that never answers': { silent: /\/receiver\.js$/ },
  'two beats that never answer, the built-in one among them': { silent: /\/(ZLT007|VOC001)/ },
  'a new version, for which the device has no room any more': { meanwhile: update, bytesLater: 5_000_000 },
  'a new version sent with wrong headers': {
    meanwhile: (host, page) => update(host, page, { kind: 'mislabels', at: /index/ }),
  },
  'a new version that came in part': {
    meanwhile: (host, page) => update(host, page, { kind: 'isDown', at: /index-/ }),
  },
  'a new version of which the browser has lost a part': {
    meanwhile: async (host, page) => {
      await update(host, page)
      await page.evaluate(async () => {
        const store = await caches.open('lyrivo-app')
        for (const { url } of await store.keys()) if (url.includes('.v2.js')) await store.delete(url)
      })
    },
  },
}

/** The host goes on to its next version, and the browser finds it there. */
async function update(host: Host, page: Page, trouble: Host['trouble'] = null) {
  host.moveOn()
  host.trouble = trouble
  await lookForUpdate(page)
  host.trouble = null
}

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('main').getByRole('button', { name, exact: true }).last()

async function backToMenu(page: Page, name = 'Leave the game') {
  await button(page, name).click()
  await expect(page.getByRole('heading', { name: 'Customize Your Game' })).toBeVisible()
}

/** From the home menu to the menu of games, which offers the list. */
async function makeWordList(page: Page) {
  await button(page, 'Tools').click()
  await page.getByRole('button', { name: 'My Word Lists' }).click()
  await page.getByRole('button', { name: 'New List' }).click()
  await page.getByRole('textbox', { name: 'Name' }).fill('Space')
  await page.getByRole('button', { name: '+ Add Keyword' }).click()
  await page.keyboard.type('moon')
  await page.getByRole('button', { name: 'Save' }).click()
  await page.getByRole('button', { name: 'Play Now' }).click()
  await expect(page.getByRole('main').getByText('Space', { exact: true }).last()).toBeVisible()
}

async function playEightBars(page: Page) {
  await button(page, /^Advanced/).click()
  await page.getByRole('radio', { name: '8 bars' }).click()
  await button(page, 'Play').click()
  await skipToReview(page)
  await backToMenu(page, 'Back')
}

async function playEndlessly(page: Page) {
  await button(page, 'Game mode').click()
  await page.getByRole('radio', { name: /Endless Playlist/ }).click()
  await button(page, 'Play').click()
  const player = page.getByRole('region', { name: 'Player' })
  await expect(player.getByRole('button', { name: 'Pause' })).toBeVisible()
  await backToMenu(page)
}

async function playWithoutBeat(page: Page) {
  await button(page, 'Game mode').click()
  await page.getByRole('radio', { name: /No Beat/ }).click()
  await button(page, 'Play').click()
  const box = page.getByRole('button', { name: /^Tap$|BPM$/ })
  await expect(async () => {
    for (let tap = 0; tap < 3; tap++) {
      await box.click()
      await page.waitForTimeout(400)
    }
    await expect(box).toContainText(/\dBPM/, { timeout: 500 })
  }).toPass()
  await button(page, 'Play').click()
  await button(page, 'Pause').click()
  await expect(button(page, /^[a-z]+$/)).toBeVisible() // a word
  await backToMenu(page)
}

async function learn(page: Page, { inTutorial, news }: Surroundings) {
  await goToFirstStep(page)
  if (inTutorial) await page.evaluate(inTutorial)
  await finishTutorial(page)
  if (!news) return
  const dialog = page.getByRole('alertdialog', { name: news })
  await dialog.getByRole('button', { name: 'OK' }).click()
  await expect(dialog).toBeHidden()
}

for (const [name, surroundings] of Object.entries(SURROUNDINGS)) {
  test(`a first visit, all games and a second start with ${name}`, async ({
    playwright,
    launchOptions,
    viewport,
  }) => {
    const { inPage, inWorker, silent, bytes, meanwhile, bytesLater, forgets } = surroundings
    const { makeProfile } = await import('./surroundings/profile.mjs')
    const { serveMoving } = await import('./updates/movingHost.mjs')
    const host = await serveMoving()
    if (inWorker) host.beginWorkerWith(`(${inWorker})()`)
    if (silent) host.trouble = { kind: 'isSilent', at: silent }
    const profile = makeProfile()
    const open = async (bytes?: number) => {
      const options = { ...launchOptions, viewport, hasTouch: true, reducedMotion: 'reduce' } as const
      const context = await playwright.chromium.launchPersistentContext(profile.folder, options)
      context.setDefaultTimeout(30_000)
      if (inPage) await context.addInitScript(inPage)
      const page = await context.newPage()
      if (bytes) {
        const browser = await context.newCDPSession(page)
        const origin = new URL(host.url).origin
        await browser.send('Storage.overrideQuotaForOrigin', { origin, quotaSize: bytes })
      }
      await page.goto(host.url)
      return page
    }

    const first = await open(bytes)
    await learn(first, surroundings)
    await makeWordList(first)
    await playEightBars(first)
    await playEndlessly(first)
    await playWithoutBeat(first)
    await meanwhile?.(host, first)
    await first.context().close()

    const second = await open(bytesLater ?? bytes)
    await (forgets ? learn(second, surroundings) : enter(second))
    await goToMenu(second)
    await playEightBars(second)
    await second.context().close()
    profile.remove()
    host.close()
  })
}
