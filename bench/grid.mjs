// The live grid over a playing beat: frames, their cost, and how far the ball is from what is heard.
import { readFileSync } from 'node:fs'
import { figure, shares } from './_figures.mjs'
import { slowDown, withPage } from './_page.mjs'

const SECONDS = Number(process.env.SECONDS ?? 20)
const catalogue = JSON.parse(readFileSync('beats/catalogue.json', 'utf8'))
/**
 * The tempo and the drop turn a drawn beat into a time in `measure`, so the errors mean something
 * only while the game plays this very beat.
 */
const { bpm, dropMs } = catalogue.find(({ id }) => id === 'ZLT007')

/** Runs in the page before the app and times every frame. */
function watchFrames() {
  const frames = []
  let frame = { at: 0 }
  const request = window.requestAnimationFrame
  // Callbacks of one frame all get the same time. Two at 1000 ms add up in one entry, and one at
  // 1016.7 ms opens the next. The request's id is returned, so that cancelling still works.
  window.requestAnimationFrame = callback =>
    request.call(window, at => {
      if (at !== frame.at) {
        frame = { at, scriptMs: 0 }
        frames.push(frame)
      }
      const startedAt = performance.now()
      callback(at)
      frame.scriptMs += performance.now() - startedAt
    })
  // Called while a frame's callback runs, so `frame` is the one being drawn, and the beat and the
  // sound are noted at the same moment.
  window.onGridFrame = drawn => {
    frame.drawnBeat = drawn
    frame.heardMs = window.heardMs()
  }
  // Hands the frames over and empties the list, so each call gives only those since the last.
  window.takeFrames = () => frames.splice(0)
}

/** From the start page into a game. */
async function play(page, url, lagAlignment) {
  await page.addInitScript(lag => {
    localStorage.setItem('@Lyrivo:stats', JSON.stringify({ version: 1, hasCompletedOnboarding: true }))
    localStorage.setItem(
      '@Lyrivo:preferences',
      JSON.stringify({ version: 1, playback: { lagAlignment: lag } }),
    )
  }, lagAlignment)
  await page.goto(url)
  await page.getByRole('button', { name: 'Tap anywhere to continue' }).click()
  await page.getByRole('button', { name: 'Play', exact: true }).last().click()
  await page.getByRole('heading', { name: 'Customize Your Game' }).waitFor()
  await page.getByRole('button', { name: 'Play', exact: true }).last().click()
  // Goes on only when a frame has been drawn with sound to be heard. Each look also throws away
  // the frames so far.
  await page.waitForFunction(() => window.takeFrames().some(frame => frame.heardMs), null, { polling: 1000 })
}

/** `lateMs`: the loudspeaker is that late, and the ball was matched to it. */
async function measure(title, { cpu, mostScriptMs, lateMs = 0 }) {
  await withPage(async ({ page, url }) => {
    const devtools = await page.context().newCDPSession(page)
    const heap = async () => {
      await devtools.send('HeapProfiler.collectGarbage')
      return (await devtools.send('Runtime.getHeapUsage')).usedSize / 1e6
    }
    await page.addInitScript({ path: 'bench/_heardMs.js' })
    await page.addInitScript(watchFrames)
    await play(page, url, -lateMs)
    if (cpu > 1) await slowDown(page, { cpu, network: false })
    await page.waitForTimeout(3000)
    const before = await heap()
    // Frames from the start and from collecting garbage are dropped. `void` keeps them from being
    // sent over from the page.
    await page.evaluate(() => void window.takeFrames())
    await page.waitForTimeout(SECONDS * 1000)
    const frames = await page.evaluate(() => window.takeFrames())
    const script = frames.map(frame => frame.scriptMs)
    // The drawn beat is turned into a time in the track and compared with what is heard. At 120
    // bpm with the drop at 1000 ms, beat 8 lies at 1000 + 8 × 500 = 5000 ms. If `heardMs` is 5205
    // and the loudspeaker 200 ms late, 5005 is sounding, and the ball is off by 5 ms.
    const errors = frames.map(({ drawnBeat, heardMs }) =>
      Math.abs(dropMs + (drawnBeat * 60_000) / bpm - (heardMs - lateMs)),
    )
    console.log(`  ${title}`)
    figure('frames', frames.length / SECONDS, { unit: 'a second', least: 60 })
    figure('script per frame', shares(script, 0.5, 0.95), { digits: 1, most: mostScriptMs })
    figure('ball from what sounds', shares(errors, 0.5, 0.99), { digits: 1, most: 8 })
    figure('memory', (await heap()) - before, { unit: `MB more after ${SECONDS} s`, digits: 1 })
  })
}

await measure('as it is', { cpu: 1, mostScriptMs: 2.5 })
await measure('4x slower CPU', { cpu: 4, mostScriptMs: 10 })
// The page gets a `lagAlignment` of -200 here, and the same 200 ms are taken off what is heard, so
// the limit for the ball stays at 8 ms.
await measure('a loudspeaker that is 200 ms late, calibrated', { cpu: 1, mostScriptMs: 2.5, lateMs: 200 })
