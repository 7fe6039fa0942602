// The live grid over a playing beat: frames, their cost, and how far the ball is from what is heard.
import { quantile, slowDown, withPage } from './_page.mjs'
import { source } from './_source.mjs'

const SECONDS = Number(process.env.SECONDS ?? 20)
const { BUNDLED_BEAT_METADATA } = await source('playback/beats/catalogue')
const [beat] = Object.values(BUNDLED_BEAT_METADATA)

/** Runs in the page before the app: notes what the browser was told to play, and times every frame. */
function watch({ msPerBeat, beatDropMs }) {
  const frames = []
  let sound
  const { start } = AudioBufferSourceNode.prototype
  AudioBufferSourceNode.prototype.start = function (when = 0, offset = 0, ...rest) {
    sound = { context: this.context, when: when || this.context.currentTime, offset }
    return start.call(this, when, offset, ...rest)
  }
  const heardBeat = () => {
    const { contextTime, performanceTime } = sound.context.getOutputTimestamp()
    const now = contextTime + (performance.now() - performanceTime) / 1000
    return ((sound.offset + now - sound.when) * 1000 - beatDropMs) / msPerBeat
  }
  const request = window.requestAnimationFrame
  let frame = { at: 0 }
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
  window.onGridFrame = drawn => {
    if (sound) frame.errorMs = (drawn - heardBeat()) * msPerBeat
  }
  window.takeFrames = () => frames.splice(0)
}

async function measure(title, { cpu, mostScriptMs }) {
  await withPage(async ({ page, url }) => {
    const devtools = await page.context().newCDPSession(page)
    const heap = async () => {
      await devtools.send('HeapProfiler.collectGarbage')
      return (await devtools.send('Runtime.getHeapUsage')).usedSize / 1e6
    }
    await page.addInitScript(watch, { msPerBeat: 60_000 / beat.beatBpm, beatDropMs: beat.beatDropMs })
    await page.goto(url)
    await page.getByRole('link', { name: 'LyrivoPlay', exact: true }).click()
    await page.waitForFunction(() => window.takeFrames().some(frame => frame.errorMs), null, {
      polling: 1000,
    })
    if (cpu > 1) await slowDown(page, { cpu, network: false })
    await page.waitForTimeout(3000)
    const before = await heap()
    await page.evaluate(() => void window.takeFrames())
    await page.waitForTimeout(SECONDS * 1000)
    const frames = await page.evaluate(() => window.takeFrames())
    const script = frames.map(frame => frame.scriptMs)
    const errors = frames.map(frame => Math.abs(frame.errorMs))
    const ms = (values, share) => `${quantile(values, share).toFixed(1)} ms`
    console.log(`  ${title}`)
    console.log(`    frames per second     ${(frames.length / SECONDS).toFixed(0)} (60)`)
    console.log(
      `    script per frame      ${ms(script, 0.5)}, 95 % within ${ms(script, 0.95)} (${mostScriptMs})`,
    )
    console.log(`    ball from what sounds ${ms(errors, 0.5)}, 99 % within ${ms(errors, 0.99)} (8)`)
    console.log(
      `    memory                ${((await heap()) - before).toFixed(1)} MB more after ${SECONDS} s`,
    )
  })
}

await measure('as it is', { cpu: 1, mostScriptMs: 2.5 })
await measure('4x slower CPU', { cpu: 4, mostScriptMs: 10 })
