// How far the position that the app reports is from the sound that comes out, in every frame.
import { readFileSync } from 'node:fs'
import { listen } from './_ear.mjs'
import { figure, quantile, shares } from './_figures.mjs'
import { findParts, openHome, withPage } from './_page.mjs'

/** What was on its way to the output is still heard after a seek or a pause. */
const OLD_SOUND_MS = 150
/** One click every half second from the very start. */
const CLICKS = readFileSync('e2e/beats/click-120.mp3').toString('base64')
const MS_PER_CLICK = 500
const SEEK_BEFORE_CLICK_MS = 100

/** Plays, seeks, pauses and plays on; notes the reported position in every frame. */
async function play({ name, clicks }) {
  const engine = window.parts[name]
  const blob = await (await fetch(`data:audio/mpeg;base64,${clicks}`)).blob()
  const wait = ms => new Promise(resolve => setTimeout(resolve, ms))
  const frames = []
  const moves = []
  const now = () => performance.timeOrigin + performance.now()
  const note = () => {
    frames.push({ at: now(), reported: engine.getRawPositionMs(), isPlaying: engine.state.isPlaying })
    requestAnimationFrame(note)
  }
  const move = async (title, run) => {
    moves.push({ title, at: now() })
    await run()
  }
  await engine.load(URL.createObjectURL(blob))
  await wait(500)
  note()
  await move('start', () => engine.play())
  await wait(10_300)
  // Each a tenth of a second before a click: decoders leave out the first frame after a seek.
  for (const seconds of [20.4, 3.4, 12.9]) {
    await move('seek', () => engine.seekTo(seconds))
    await wait(3000)
  }
  for (let times = 0; times < 3; times++) {
    await engine.pause()
    await wait(700)
    await move('resume', () => engine.play())
    await wait(3000)
  }
  await engine.pause()
  return { frames, moves }
}

/** The reported position of each frame against the click before it. */
function compare({ frames, moves }, heard) {
  return moves.flatMap((move, index) => {
    const until = moves[index + 1]?.at ?? Number.POSITIVE_INFINITY
    const clicks = heard.filter(at => at > move.at + OLD_SOUND_MS && at < until)
    return frames
      .filter(({ at, isPlaying }) => isPlaying && at > clicks[0] && at < until - 20)
      .map(({ at, reported }) => {
        const click = clicks.findLast(time => time <= at)
        const off = reported - (at - click)
        return { move, at, error: off - Math.round(off / MS_PER_CLICK) * MS_PER_CLICK, since: at - clicks[0] }
      })
  })
}

/** How long after a seek the new place is heard. */
const seekTimes = ({ moves }, heard) =>
  moves
    .filter(({ title }) => title === 'seek')
    .map(({ at }) => heard.find(click => click > at + OLD_SOUND_MS) - at - SEEK_BEFORE_CLICK_MS)

for (const name of ['streamEngine', 'bufferEngine']) {
  const ear = await listen()
  if (!ear) {
    console.log(
      '  not measured: install PulseAudio (pulseaudio and pulseaudio-utils), which records the sound',
    )
    break
  }
  let played
  const launch = { env: ear.env, ignoreDefaultArgs: ['--mute-audio'] }
  await withPage(
    async ({ page, url }) => {
      await page.addInitScript(findParts, ['streamEngine', 'bufferEngine', 'playbackActions'])
      await openHome(page, url)
      await page.waitForFunction(() => window.parts.playbackActions)
      // An engine's code runs with its first use.
      await page.evaluate(() => {
        window.parts.playbackActions.getFreshPositionMs()
        return window.parts.playbackActions.preloadGameplayTrack('nothing')
      })
      await page.waitForFunction(name => window.parts[name], name)
      await page.mouse.click(1, 1)
      await page.evaluate(() => window.parts.playbackActions.unload()) // the menu's beat would sound as well
      played = await page.evaluate(play, { name, clicks: CLICKS })
    },
    {},
    launch,
  )
  const heard = ear.stop()
  const compared = compare(played, heard)
  if (process.env.VERBOSE) {
    for (const move of played.moves) {
      const first = compared.filter(frame => frame.move === move).slice(0, 12)
      console.log(
        move.title,
        first.map(({ since, error }) => `${since.toFixed(0)}:${error.toFixed(1)}`).join(' '),
      )
    }
  }
  const errors = compared.map(({ error }) => Math.abs(error))
  const backwards = played.frames.filter(({ reported, at }, index) => {
    const isSought = played.moves.some(move => move.at < at && at < move.at + 2 * OLD_SOUND_MS)
    return !isSought && reported < played.frames[index - 1]?.reported
  })
  console.log(`  ${name}`)
  figure('position from what sounds', shares(errors, 0.5), { digits: 1, most: 2 })
  figure('position from what sounds', shares(errors, 0.99), { digits: 1, most: 8 })
  figure('the furthest', Math.max(...errors), { digits: 1 })
  figure('frames backwards', backwards.length, { unit: '', most: 0 })
  figure('a seek is heard after', quantile(seekTimes(played, heard), 0.5), { digits: 1 })
}
