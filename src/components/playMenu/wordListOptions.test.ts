/*
 * Checks which word lists a player is offered and in what order, using one shared set of sample
 * packs. Two tests hand it straight to the builder; the last goes through the reader, with the
 * pack source replaced by a spy.
 */
import { KeywordManager, type WordPackSummary } from '@/words'
import { buildWordListOptions, readGameWordLists } from './wordListOptions'

const HOUR_MS = 3_600_000
const hoursAgo = (hours: number) => new Date(Date.now() - hours * HOUR_MS)

const online = (id: string, more: Partial<WordPackSummary> = {}) =>
  ({ id, name: id, isFirebase: true, publicList: true, ...more }) as WordPackSummary
const own = (id: string, name: string) => ({ id, name, isLocal: true }) as WordPackSummary

/**
 * Releases 71 and 72 hours ago fall on either side of the limit for a new list. The built-in pack
 * is neither local nor online, so neither mode offers it.
 */
const packs = [
  online('zoo', { releaseDate: hoursAgo(71) }),
  online('Beta'),
  online('alpha', { releaseDate: hoursAgo(72) }),
  online('menu-preview-list'),
  online('elementary'),
  online('basic'),
  online('tomorrow', { releaseDate: hoursAgo(-1) }),
  online('private', { publicList: false }),
  online('trash', { deletedAt: hoursAgo(1) }),
  own('local-2', 'Rain'),
  own('local-1', 'Metal'),
  { id: 'built-in', name: 'Built in' } as WordPackSummary,
]

test('new lists come first, then those of every player, then the rest by name', () => {
  const options = buildWordListOptions({ packs, customListsMode: false })
  // The preview list sorts among the rest, where case is ignored: alpha, Beta, menu-preview-list.
  const order = ['zoo', 'basic', 'elementary', 'alpha', 'Beta', 'menu-preview-list']
  expect(options.map(({ id }) => id)).toEqual(order)
  expect(options.filter(({ isNew }) => isNew).map(({ id }) => id)).toEqual(['zoo'])
  expect(options[0]).toMatchObject({ description: '', difficultyLevel: 0 })
})

test("the player's own lists stand alone", () => {
  const options = buildWordListOptions({ packs, customListsMode: true })
  expect(options.map(({ name, isNew }) => [name, isNew])).toEqual([
    ['Metal', false],
    ['Rain', false],
  ])
})

test("a game can have the player's own lists, before the app's, whatever was played before", () => {
  jest.spyOn(KeywordManager, 'getAvailablePacks').mockReturnValue(packs)
  // In a design with a switch, false would leave out the player's own lists; v2 joins both.
  const names = readGameWordLists(false).map(({ name }) => name)
  expect(names.slice(0, 4)).toEqual(['Metal', 'Rain', 'zoo', 'basic'])
})
