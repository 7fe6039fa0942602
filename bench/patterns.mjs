// The words of a 64-bar game: how long they take, and for how long at a time they hold up everything else.
import { figure, shares } from './_figures.mjs'
import { source } from './_source.mjs'

const GAMES = 200
/** What else the start reads and writes is done by then. */
const START_MS = 3000

const { Logger } = await source('core')
Logger.disableConsole()
const { prepareWords } = await source('words')
const { PatternManager } = await source('game/patterns/PatternManager')
const { preparePatterns } = await source('game/patterns/preparePatterns')
const { GamePatternService } = await source('game/patterns/GamePatternService')
await Promise.all([prepareWords(), preparePatterns()])
await new Promise(resolve => setTimeout(resolve, START_MS))

const holds = []
let lastTurn = performance.now()
const turns = setInterval(() => {
  holds.push(performance.now() - lastTurn)
  lastTurn = performance.now()
})

const patternIds = PatternManager.getPatterns().map(({ id }) => id)
const packIds = ['elementary', 'the-mega-list', 'on-the-mic']
const times = []
let missing = 0
for (let game = 0; game < GAMES; game++) {
  const request = {
    patternId: patternIds[game % patternIds.length],
    packId: packIds[game % packIds.length],
    fillMode: 'all-rhymes-filled',
    totalBars: 64,
  }
  const startedAt = performance.now()
  const { slots } = await GamePatternService.buildGamePattern(request)
  times.push(performance.now() - startedAt)
  missing += slots.filter(({ word, isEmpty }) => !word && !isEmpty).length
}
clearInterval(turns)

figure('words of a 64-bar game', shares(times, 0.5, 1), { most: 300 })
figure('longest hold', Math.max(...holds), { most: 16 })
figure('positions without a word', missing, { unit: '', most: 0 })
