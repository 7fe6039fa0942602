// Endless games: the silence between two of them, whether words are there in time, and what holds the page up.
import { figure, shares } from './_figures.mjs'
import { allBeats, findParts, openHome, openVibes, playMode, withPage } from './_page.mjs'
import { tasksOf } from './_tasks.mjs'

const GAMES = 2
/** Once in a game the browser frees the sound of the beat before, all at once. Two or three frames are hardly seen. */
const FELT_MS = 50

/** Runs in the page: notes what the games do, and marks for the trace when they begin and cease to move. */
function watchGames() {
  window.events = []
  for (const name of ['AUDIO_PAUSED', 'AUDIO_PLAYING', 'GAME_PATTERN_SET', 'BAR_CHANGED']) {
    window.parts.EventBus.on(name, payload => {
      window.events.push({ name, bar: payload?.bar, at: performance.now() })
      performance.mark(name)
    })
  }
}

/** While sound plays, a game moves. The jump towards its end is not the game's, but made here. */
const whileMoving = ({ tasks, marks }) =>
  tasks.filter(({ at, until }) => {
    const last = marks.findLast(mark => mark.at <= at && /^AUDIO/.test(mark.name))
    const jumps = marks.some(mark => mark.name === 'JUMP' && mark.at >= at && mark.at <= until)
    return last?.name !== 'AUDIO_PAUSED' && !jumps
  })

/** Each game from its words on. */
function gamesIn(events) {
  return events.flatMap((words, index) => {
    const later = events.slice(index)
    const before = events.slice(0, index).findLast(({ name }) => name === 'AUDIO_PAUSED')
    const sound = later.find(({ name }) => name === 'AUDIO_PLAYING')
    const firstBar = later.find(({ name, bar }) => name === 'BAR_CHANGED' && bar === 1)
    if (words.name !== 'GAME_PATTERN_SET' || !before || !sound || !firstBar) return []
    return { silence: sound.at - before.at, lead: firstBar.at - words.at }
  })
}

await withPage(async ({ page, url }) => {
  const parts = ['EventBus', 'GameStateManager', 'BeatPlayerOrchestrator']
  await page.addInitScript(findParts, parts)
  await openHome(page, url)
  // The library fetches every beat, and a press there makes all of them the queue.
  await openVibes(page)
  await allBeats(page).click()
  await page.getByRole('button', { name: 'Add to favorites Duck Tax' }).waitFor()
  await page.goBack()
  await page.getByRole('status', { name: /^Downloading/ }).waitFor({ state: 'hidden' })
  await openVibes(page)
  await allBeats(page).click()
  await page.getByRole('listitem').filter({ hasText: 'Duck Tax' }).getByRole('button').first().click()
  await page.goBack()
  await playMode(page, /Endless Playlist/)
  await page.waitForTimeout(5000)
  await page.evaluate(watchGames)
  const trace = await tasksOf(page, async () => {
    for (let game = 0; game < GAMES; game++) {
      await page.evaluate(() => {
        const { GameStateManager, BeatPlayerOrchestrator } = window.parts
        performance.mark('JUMP')
        return BeatPlayerOrchestrator.seek(GameStateManager.getEndPositionMs() - 1000)
      })
      await page.waitForTimeout(11_000)
    }
  })
  const events = await page.evaluate(() => window.events)
  const games = gamesIn(events)
  const of = key => games.map(game => game[key])
  figure('games that followed', games.length, { unit: '', least: GAMES })
  figure('longest silence between two', Math.max(...of('silence')), { most: 3000 })
  figure('words before bar 1', Math.min(...of('lead')), { least: 0 })
  const holds = whileMoving(trace).map(({ ms }) => ms)
  figure('holds while it moves', shares(holds, 0.999), { digits: 1, most: 16 })
  figure('longest hold', Math.max(...holds), { most: FELT_MS })
})
