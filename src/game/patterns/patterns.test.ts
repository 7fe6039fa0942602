/*
 * Tests the pattern code from mending stored patterns through single builds and whole games to tap
 * play. One word list and the registered providers serve the whole suite, while the current
 * pattern and the dynamic service are cleared before each test. Words are drawn at random, so
 * tests compare families, counts or sorted words, and some repeat a build many times to catch a
 * rare clash. Where a dictionary matters, its answers are mocked.
 */
import { Logger } from '@/core'
import { KeywordManager, LocalWordListProvider, LocalWordListStore, RhymeManager } from '@/words'
import { GameStateManager } from '../state/GameStateManager'
import { applyFillMode } from './applyFillMode'
import { DynamicPatternService } from './DynamicPatternService'
import { FirebasePatternProvider } from './FirebasePatternProvider'
import { GamePatternService } from './GamePatternService'
import { findHybridRhyme } from './listRhymes'
import { PatternBuilder } from './PatternBuilder'
import { PatternManager } from './PatternManager'
import { toRhymePattern } from './toRhymePattern'
import type { PatternSlot, RhymePattern } from './types'

Logger.disableConsole()

// Families that are large enough to rhyme among themselves: no dictionary is needed.
const FAMILIES = ['cat hat bat rat', 'beat seat heat feet', 'flow show know glow', 'light night fight right']
/**
 * Has to be the id under which the list named "Crew" is stored in beforeAll.
 */
const packId = 'local-crew'

/**
 * Gives -1 for a word outside the families, so two such words would pass for one family.
 */
const familyOf = (word: string) => FAMILIES.findIndex(family => family.split(' ').includes(word))
/**
 * Slots without a word are left out, so the length counts words rather than slots.
 */
const wordsOf = (slots: readonly PatternSlot[]) => slots.flatMap(({ word }) => word ?? [])
const barsWithWords = (slots: readonly PatternSlot[]) =>
  slots.filter(({ word }) => word).map(({ absoluteBar }) => absoluteBar)
const pattern = (id: string) => PatternManager.getPattern(id) as RhymePattern
/**
 * Answers only for the exact words given as keys and finds nothing for others, so a test spells
 * out its whole dictionary.
 */
const mockRhymes = (rhymes: Record<string, string[]>) =>
  jest.spyOn(RhymeManager, 'findRhymes').mockImplementation(async query => {
    const words = rhymes[query.word] ?? []
    const matches = words.map(word => ({ word, type: 'perfect' as const, strength: 5, sourceProvider: '' }))
    return { query: query.word, matches, totalFound: words.length, lookupTimeMs: 0, cached: false }
  })

// The list is stored and the providers are registered first, so that the managers have them when
// they initialize.
beforeAll(async () => {
  const words = FAMILIES.flatMap((family, i) => family.split(' ').map(word => ({ word, familyId: i + 1 })))
  await LocalWordListStore.upsert({ name: 'Crew', words })
  KeywordManager.registerProvider(new LocalWordListProvider())
  PatternManager.registerProvider(new FirebasePatternProvider())
  await Promise.all([KeywordManager.initialize(), RhymeManager.initialize(), PatternManager.initialize()])
})
// Both objects are shared by all tests here, and a pattern or bars left in them would leak into
// the next test.
beforeEach(() => {
  PatternBuilder.clearPattern()
  DynamicPatternService.reset()
})

test('offline the built-in patterns are there, in their order', () => {
  const ids = PatternManager.getPatterns().map(({ id }) => id)
  // Only the first two places are fixed; the other ids just have to be present.
  expect(ids).toEqual(expect.arrayContaining(['abab', '_a_a_b_b']))
  expect(ids.slice(0, 2)).toEqual(['no-rhymes', 'aabb'])
})

// Each row holds what is stored and the fields expected after mending. An unusable length becomes
// 16, and 18 is rounded up to the next whole bar, 20. In the last row the beats count from 1 to
// the length of 4, so 0 and 5 fall outside and 1.5 is no whole beat, which leaves 2 and 4.
test.each([
  ['a broken length', { duration: Number.NaN }, { duration: 16 }],
  ['no length', { duration: 0 }, { duration: 16 }],
  ['a length beyond any beat', { duration: 400_000_000 }, { duration: 16 }],
  ['half a bar', { duration: 18 }, { duration: 20 }],
  ['no name', {}, { name: 'MINE', sortOrder: 999, beats: [] }],
  [
    'positions outside it',
    { duration: 4, beats: [0, 1.5, 2, 4, 5].map(beat => ({ group: 1, beat })) },
    { beats: [2, 4].map(beat => ({ group: 1, beat })) },
  ],
])('a stored pattern with %s is mended', (_, stored, mended) =>
  expect(toRhymePattern({ id: 'mine', ...stored })).toMatchObject(mended),
)

test('groups that happen to rhyme with each other share no word', async () => {
  const request = { patternId: 'aabb', packId, fillMode: 'all-rhymes-filled', totalBars: 4 } as const
  // Repeated because the draw is random and a shared word might turn up in a few games only. Each
  // game has two keywords and two rhymes, hence 4 different words.
  for (let game = 0; game < 60; game++) {
    const words = wordsOf((await GamePatternService.buildGamePattern(request)).slots)
    expect(new Set(words).size).toBe(4)
  }
})

test('a small list fills a game with its favorite rhymes, and without what it hides anywhere', async () => {
  const hidden = ['soon', 'noon', 'tune', 'spoon']
  // Of the rhymes for "moon" only "dune" is not hidden. "soon" and "tune" are hidden in the family
  // of "orange", which checks that a hidden word is kept out for other families too. The rhymes
  // offered for "orange" should go unused, as the list favors "lozenge".
  mockRhymes({ moon: [...hidden, 'dune'], orange: ['porridge', 'lozenge'] })
  const list = await LocalWordListStore.upsert({
    name: 'Fruit',
    words: [
      { word: 'orange', familyId: 1 },
      { word: 'moon', familyId: 2 },
      { word: 'lozenge', familyId: 1, rhymeRole: 'favored' },
      ...hidden.map((word, i) => ({ word, familyId: 1 + (i % 2), rhymeRole: 'hidden' as const })),
    ],
  })
  const request = { patternId: 'aabb', packId: list.id, fillMode: 'all-rhymes-filled', totalBars: 4 } as const
  for (let game = 0; game < 20; game++) {
    const words = wordsOf((await GamePatternService.buildGamePattern(request)).slots)
    expect(words.sort()).toEqual(['dune', 'lozenge', 'moon', 'orange'])
  }
})

// Each row gives a family, its keyword first, and all rhymes that may come up. "chain gang" ends
// in the keyword itself and is an echo rather than a rhyme, so "slang" has to come from the
// dictionary.
test.each([
  ['shares its game with the dictionary', ['heavy rain', 'train'], ['pain', 'train']],
  ['keeps to itself where the dictionary lacks the keyword', ['moda', 'woda'], ['woda']],
  ['gets help where its words only sound alike', ['gang', 'chain gang'], ['slang']],
  ['of slang gets help, and none of the list’s words twice', ["runnin'", "gunnin'"], ['coming', "gunnin'"]],
])('a small family %s', async (_, family, rhymes) => {
  mockRhymes({
    'heavy rain': ['pain'],
    moda: ['soldier'],
    gang: ['slang'],
    running: ['coming', 'gunning', 'drumming'],
  })
  // The last token of the keyword is what gets looked up, so "rain" makes "heavy rain" known.
  // "moda" is missing, which is why "soldier" must not appear although the mock offers it.
  const known = ['rain', 'running', 'gunning', 'drumming']
  jest.spyOn(RhymeManager, 'hasWord').mockImplementation(word => known.includes(word))
  // "drummin'" belongs to another family, yet its full form "drumming" must not be offered as a
  // rhyme either, since it would be the same word once more.
  const words = [...family.map(word => ({ word, familyId: 1 })), { word: "drummin'", familyId: 2 }]
  const { id: packId } = await LocalWordListStore.upsert({ name: 'Small', words })
  const [keyword = ''] = family
  const found = new Set<string | undefined>()
  // Where list and dictionary both have a rhyme, chance picks one of them; forty draws are enough
  // to see both in practice.
  for (let game = 0; game < 40; game++) {
    found.add(
      await findHybridRhyme(
        keyword,
        { packId, minRhymeZipf: 3 },
        { used: new Set([keyword]), shown: new Set() },
      ),
    )
  }
  expect([...found].sort()).toEqual(rhymes)
})

test('each word rhymes with its group, and none comes twice in it', async () => {
  const built = await PatternBuilder.buildFromFirebasePattern({
    firebasePattern: pattern('aaaa'),
    packId,
    startBar: 5,
  })
  const words = wordsOf(built.slots)
  expect(new Set(words).size).toBe(4)
  expect(new Set(words.map(familyOf)).size).toBe(1)
  expect(built).toMatchObject({ startBar: 5, endBar: 8, groupWords: { A: words[0] } })
  // The pattern starts on bar 5, so bar 6 is its second bar and holds its second word.
  expect(PatternBuilder.getWordAt(6, 3)).toBe(words[1])
})

test('groups of one pattern do not rhyme with each other', async () => {
  // Families are drawn at random, so a single build could pass by luck.
  for (let build = 0; build < 30; build++) {
    const { groupWords } = await PatternBuilder.buildFromTemplate({ templateId: '4bar-AABB', packId })
    const families = Object.values(groupWords).map(familyOf)
    expect(new Set(families).size).toBe(2)
  }
})

test('builds run in turn, and a failed one holds up nobody', async () => {
  // The second build is requested while the first is still pending, so it has to wait its turn and
  // must run even though the first rejects.
  const failing = PatternBuilder.buildFromTemplate({ templateId: 'none' })
  const next = PatternBuilder.buildFromTemplate({ templateId: '4bar-ABBA', packId })
  await expect(failing).rejects.toThrow('Unknown template: none')
  const built = await next
  expect(PatternBuilder.getCurrentPattern()).toBe(built)
  // The slots follow the scheme ABBA, so the first word pairs with the fourth and the second with
  // the third.
  const [a, b, b2, a2] = wordsOf(built.slots).map(familyOf)
  expect([a2, b2]).toEqual([a, b])
})

// This template has one word per bar with the keywords in bars 1 and 3. The first word of each
// group is thus in those bars and the last one in bars 2 and 4.
test.each([
  ['all-rhymes-filled', [1, 2, 3, 4]],
  ['off-the-cliff', [1, 3]],
  ['setup-punchline', [2, 4]],
  ['blank', []],
] as const)('fill mode %s shows words in bars %j', async (mode, bars) => {
  const { slots } = await PatternBuilder.buildFromTemplate({ templateId: '4bar-AABB', packId })
  expect(barsWithWords(applyFillMode(slots, mode))).toEqual(bars)
})

describe('a game', () => {
  // At 120 bpm a beat takes 500 ms and a bar 2000 ms. A beatEndMs of 0 does not lie after the
  // drop, so the file's length sets the limit.
  const timing = { bpm: 120, durationMs: 60_000, beatDropMs: 5000, beatEndMs: 0 }

  // The numbers are bars, start and end. A file of 60,000 ms less the margin of 1000 leaves 54,000
  // after the drop, which is 27 bars, ending at 5000 + 27 * 2000 = 59,000. A musical end at 30,000
  // leaves 12.5 bars, so 12 count. The start lies eight beats before the drop, or at 0 where the
  // drop comes too early for that.
  test.each([
    ['as many bars as were chosen', '16', {}, 16, 1000, 37_000],
    ['what fits into the file', '64', {}, 27, 1000, 59_000],
    ['what fits before the musical end', 'full', { beatEndMs: 30_000 }, 12, 1000, 29_000],
    ['one bar at least', '8', { durationMs: 4000 }, 1, 1000, 7000],
    ['no lead-in before an early drop', '8', { beatDropMs: 500 }, 8, 0, 16_500],
  ])('lasts %s', (_, chosen, change, bars, startPositionMs, endPositionMs) => {
    const changed = { ...timing, ...change }
    expect(GamePatternService.calculateTotalBars(chosen, changed)).toBe(bars)
    expect(GamePatternService.calculateTimingInfo(changed, bars, true)).toEqual({
      startPositionMs,
      endPositionMs,
      msPerBeat: 500,
      msPerBar: 2000,
    })
  })

  test('repeats a shorter pattern with new letters and keywords, and is cut at its last bar', async () => {
    const game = await GamePatternService.buildGamePattern({
      patternId: 'aabb',
      fillMode: 'all-rhymes-filled',
      packId,
      totalBars: 7,
    })
    expect(game).toMatchObject({ startBar: 1, endBar: 7 })
    // Four bars of aabb are followed by a second round with C and D, and the cut after bar 7 takes
    // away the rhyme of D. Its keyword stays, which makes four keywords.
    expect(game.slots.map(({ rhymeGroup }) => rhymeGroup).join('')).toBe('AABBCCD')
    const keywords = game.slots.filter(({ wordType }) => wordType === 'keyword').map(({ word }) => word)
    expect(new Set(keywords).size).toBe(4)
    // Building a whole game must leave the builder's current pattern alone, which beforeEach has
    // cleared.
    expect(PatternBuilder.getCurrentPattern()).toBeNull()
  })

  // "AAAA" and "aAaA" differ only in case and must be told apart; the second has two words in each
  // bar, hence eight letters in four bars. A name that is not found ends in AABB.
  test.each([
    ['AAAA', 'AAAA'],
    ['aAaA', 'AAAABBBB'],
    ['ABBA', 'ABBA'],
    ['Unheard of', 'AABB'],
  ])('finds the pattern called %s', async (rhymeScheme, groups) => {
    const request = { rhymeScheme, fillMode: 'blank', totalBars: 4 } as const
    const { slots } = await GamePatternService.buildGamePattern(request)
    expect(slots.map(({ rhymeGroup }) => rhymeGroup).join('')).toBe(groups)
    expect(wordsOf(slots)).toEqual([])
  })

  test('with new words keeps the chosen pattern, also where another one has its name', async () => {
    // Made before the mocks are in place, because pattern() itself goes through getPattern.
    const couplets = ['aabb', 'abab'].map(id => ({ ...pattern(id), name: 'Couplet' }))
    jest.spyOn(PatternManager, 'getPatterns').mockReturnValue(couplets)
    jest
      .spyOn(PatternManager, 'getPattern')
      .mockImplementation(id => couplets.find(it => it.id === id) ?? null)
    // Both patterns now have one name and aabb comes first in the list, so a search by that name
    // alone would end in AABB.
    GameStateManager.setSelectedPattern('abab')
    const { rhymeScheme } = GameStateManager.getState()
    const { slots } = await GamePatternService.buildGamePattern({
      rhymeScheme,
      fillMode: 'blank',
      totalBars: 4,
    })
    expect(slots.map(({ rhymeGroup }) => rhymeGroup).join('')).toBe('ABAB')
  })

  test('without rhymes still has its beats', async () => {
    const request = { patternId: 'no-rhymes', fillMode: 'all-rhymes-filled', totalBars: 4 } as const
    const { slots } = await GamePatternService.buildGamePattern(request)
    expect(slots).toHaveLength(16)
    expect(slots.every(({ isEmpty }) => isEmpty)).toBe(true)
  })

  test('has no words for a player who wants none, also where the store lacks that pattern', async () => {
    jest.spyOn(PatternManager, 'getPatterns').mockReturnValue([pattern('aabb')])
    // Has to come after the line above, which still needs the real getPattern to fetch aabb.
    jest.spyOn(PatternManager, 'getPattern').mockReturnValue(null)
    const request = { fillMode: 'all-rhymes-filled', packId, totalBars: 4 } as const
    for (const chosen of [{ patternId: 'no-rhymes' }, { rhymeScheme: 'NO-RHYMES' }]) {
      const { slots } = await GamePatternService.buildGamePattern({ ...request, ...chosen })
      expect([slots.length, wordsOf(slots)]).toEqual([16, []])
    }
  })
})

// In each family only the first word has the role of keyword. Eight bars of aabb make four groups,
// so with one word shown per group exactly the four keywords must appear, both in a game built at
// once and in tap play.
test('the last word of a group, shown alone, is its keyword', async () => {
  const words = FAMILIES.flatMap((family, i) =>
    family.split(' ').map((word, place) => ({
      word,
      familyId: i + 1,
      rhymeRole: place === 0 ? ('keyword' as const) : ('favored' as const),
    })),
  )
  await LocalWordListStore.upsert({ name: 'Theme', words })
  const choice = { patternId: 'aabb', packId: 'local-theme', fillMode: 'setup-punchline' } as const
  const game = await GamePatternService.buildGamePattern({ ...choice, totalBars: 8 })
  DynamicPatternService.configure(choice)
  await DynamicPatternService.preGenerateInitialBars(8)
  const keywords = ['beat', 'cat', 'flow', 'light']
  expect(wordsOf(game.slots).sort()).toEqual(keywords)
  expect(wordsOf(DynamicPatternService.getAllSlots()).sort()).toEqual(keywords)
})

test.each(['off-the-cliff', 'setup-punchline'] as const)(
  '"%s" brings every keyword of a list, in any language and without a rhyme',
  async fillMode => {
    // Each word is alone in its family and has no rhyme in the list. Twelve bars of aabb make six
    // groups, so all six words must come. The pairs differ only in a small sign or vowel mark, and
    // a comparison that ignored it would lose one of them.
    const keywords = ['Bar', 'Bär', 'мои', 'мой', 'काला', 'काली']
    const words = keywords.map((word, i) => ({ word, familyId: i + 1 }))
    const { id } = await LocalWordListStore.upsert({ name: 'World', words })
    const choice = { patternId: 'aabb', packId: id, fillMode }
    const game = await GamePatternService.buildGamePattern({ ...choice, totalBars: 12 })
    DynamicPatternService.configure(choice)
    await DynamicPatternService.preGenerateInitialBars(12)
    expect(wordsOf(game.slots).sort()).toEqual(keywords)
    expect(wordsOf(DynamicPatternService.getAllSlots()).sort()).toEqual(keywords)
  },
)

test('a game brings no word back while others are unseen, and no two groups in a row that rhyme', async () => {
  const request = { patternId: 'aabb', packId, fillMode: 'all-rhymes-filled' } as const
  const first = await GamePatternService.buildGamePattern({ ...request, totalBars: 8 })
  // The next build can take the words of the first into account only once the game state holds
  // that pattern.
  GameStateManager.setPattern(first)
  const next = await GamePatternService.buildGamePattern({ ...request, totalBars: 8 })
  // Each game of eight bars shows 8 words, so two games use up the list of 16 exactly if nothing
  // comes back.
  expect(new Set(wordsOf([...first.slots, ...next.slots])).size).toBe(16)

  // With 64 words from a list of 16, repeats are unavoidable; what must still hold is that
  // neighbouring groups come from different families.
  const long = await GamePatternService.buildGamePattern({ ...request, totalBars: 64 })
  const families = wordsOf(long.slots.filter(({ wordType }) => wordType === 'keyword')).map(familyOf)
  expect(families.filter((family, i) => family === families[i - 1])).toEqual([])
})

describe('tap play', () => {
  const configure = () =>
    DynamicPatternService.configure({ patternId: 'aabb', fillMode: 'off-the-cliff', packId })

  test('has words eight bars ahead, each repetition with letters of its own', async () => {
    configure()
    // Both calls ask for bar 1 at the same time, and the bars must still be built only once. Eight
    // bars beyond bar 1 is bar 9, and whole patterns of four bars reach to 12.
    const asked = await Promise.all([1, 1].map(bar => DynamicPatternService.ensureBarsAvailable(bar)))
    expect(asked[1]).toEqual({ startBar: 1, endBar: 12, slotCount: 12 })
    const slots = DynamicPatternService.getAllSlots()
    expect(slots.map(({ rhymeGroup }) => rhymeGroup).join('')).toBe('AABBCCDDEEFF')
    expect(barsWithWords(slots)).toEqual([1, 3, 5, 7, 9, 11])
    expect(new Set(wordsOf(slots)).size).toBe(6)
    // A bar far beyond the window still gets a slot, marked as a placeholder, instead of nothing.
    expect(DynamicPatternService.getSlotAt(500, 2)).toMatchObject({ absoluteBar: 500, isPlaceholder: true })
  })

  test('when all words were shown, those that were unseen the longest come back first', async () => {
    configure()
    // One word is shown for every two bars, so 64 bars show 32: the list of 16 twice over, the
    // second time in the same order.
    await DynamicPatternService.preGenerateInitialBars(64)
    const words = wordsOf(DynamicPatternService.getAllSlots())
    expect(new Set(words.slice(0, 16)).size).toBe(16)
    expect(words.slice(16)).toEqual(words.slice(0, 16))
  })

  test('drops bars long gone, but none that the player can still go back to', async () => {
    configure()
    await DynamicPatternService.preGenerateInitialBars(40)
    // In tap mode bar 1 must survive the move to bar 30. With the mode off the same call drops
    // what lies more than 16 bars back, so the window begins at 30 - 16 = 14.
    DynamicPatternService.setTapMode(true)
    await DynamicPatternService.ensureBarsAvailable(30)
    expect(DynamicPatternService.isBarInWindow(1)).toBe(true)
    DynamicPatternService.setTapMode(false)
    await DynamicPatternService.ensureBarsAvailable(30)
    expect(DynamicPatternService.getWindow()).toMatchObject({ startBar: 14, endBar: 40 })
    expect(DynamicPatternService.getSlotsForBar(13)).toEqual([])
  })

  test('after an hour away makes only the words that can be reached', async () => {
    configure()
    await DynamicPatternService.ensureBarsAvailable(1)
    // The window must jump from bar 12 to 5400 without the bars between them: 16 behind gives 5384
    // and 8 ahead gives 5408. Going back to 5370, before that window, must then work as well.
    await DynamicPatternService.ensureBarsAvailable(5400)
    expect(DynamicPatternService.getWindow()).toMatchObject({ startBar: 5384, endBar: 5408 })
    await DynamicPatternService.ensureBarsAvailable(5370)
    expect(DynamicPatternService.isBarInWindow(5370)).toBe(true)
  })

  test('starts again after a reset, without words still on their way', async () => {
    configure()
    const outdated = DynamicPatternService.ensureBarsAvailable(30)
    DynamicPatternService.reset()
    configure()
    await DynamicPatternService.ensureBarsAvailable(1)
    // Awaited last, so that results of the request made before the reset have arrived by the time
    // the window is checked and would show up if they were let in.
    await outdated
    expect(DynamicPatternService.getWindow()).toMatchObject({ startBar: 1, endBar: 12, slotCount: 12 })
  })

  test('goes on with placeholders when a build fails', async () => {
    DynamicPatternService.configure({ patternId: null, rhymeScheme: 'none' })
    await DynamicPatternService.preGenerateInitialBars(4)
    // Four bars with a placeholder on each of their four beats. The window has to reach bar 4 all
    // the same.
    expect(DynamicPatternService.getAllSlots()).toHaveLength(16)
    expect(DynamicPatternService.getWindow().endBar).toBe(4)
  })
})
