import type { Page } from '@playwright/test'

interface Ear {
  element: HTMLAudioElement
  /** Decoded sound that plays at this moment. */
  sources: Set<AudioBufferSourceNode>
  keys: Partial<Record<MediaSessionAction, MediaSessionActionHandler | null>>
}

/** Hears both ways in which the app sounds, and has the media keys of a keyboard. */
export async function wearHeadphones(page: Page) {
  await page.addInitScript(() => {
    const ear = { sources: new Set(), keys: {} } as Ear
    Object.assign(window, { ear })
    window.Audio = class extends Audio {
      constructor() {
        super()
        ear.element = this
      }
    }
    const { start, stop } = AudioBufferSourceNode.prototype
    AudioBufferSourceNode.prototype.start = function (...args) {
      ear.sources.add(this)
      start.apply(this, args)
    }
    AudioBufferSourceNode.prototype.stop = function (...args) {
      ear.sources.delete(this)
      stop.apply(this, args)
    }
    const answer = navigator.mediaSession.setActionHandler
    navigator.mediaSession.setActionHandler = function (action, handler) {
      ear.keys[action] = handler
      answer.call(this, action, handler)
    }
  })
  return {
    /** 'stream', 'decoded', both or nothing. */
    sounds: () =>
      page.evaluate(() => {
        const { element, sources } = (window as never as { ear: Ear }).ear
        const isRunning = [...sources].some(({ context }) => context.state === 'running')
        return [!element.paused && 'stream', isRunning && 'decoded'].filter(Boolean).join(' and ')
      }),
    seconds: () => page.evaluate(() => Math.round((window as never as { ear: Ear }).ear.element.currentTime)),
    jumpTo: (seconds: number) =>
      page.evaluate(to => {
        const { element } = (window as never as { ear: Ear }).ear
        element.currentTime = to
      }, seconds),
    /** Something holds the page up at the end of the sound, and for a moment lets the app see that it is near. */
    endWhileBusy: () =>
      page.evaluate(async () => {
        const { element } = (window as never as { ear: Ear }).ear
        const left = () => element.duration - element.currentTime
        const wait = () => new Promise(done => setTimeout(done, 5))
        const holdUp = (seconds: number) => {
          for (const from = performance.now(); performance.now() < from + seconds * 1000; );
        }
        element.currentTime += left() - 2
        while (left() > 1.2) await wait()
        holdUp(left() - 0.35)
        await wait()
        holdUp(2)
      }),
    /** Left to itself, the browser obeys with what sounded last. */
    pressPlayKey: () =>
      page.evaluate(() => {
        const { element, keys } = (window as never as { ear: Ear }).ear
        const action = element.paused ? 'play' : 'pause'
        const answer = keys[action]
        if (answer) answer({ action })
        else void element[action]()
      }),
  }
}
