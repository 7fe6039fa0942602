/*
 * Runs the whole menu hook against the real preferences, word lists and patterns, with only the
 * edges replaced: navigation, the start of the managers and, per test, the cloud, the beat or the
 * device. The managers are set up once for all tests, while the preferences are reset before each.
 * Every test opens the menu through one helper and then reads the hook's result, the stored
 * settings or the calls that reached the navigator.
 */
import { act, renderHook, waitFor } from '@testing-library/react'
import { playbackActions } from '@/components/playback'
import { FirestoreService, Logger, PreferencesManager } from '@/core'
import type { ScreenProps } from '@/design'
import { FirebasePatternProvider, GameStateManager, PatternManager } from '@/game'
import { dialogs } from '@/platform/dialogs'
import { BeatPlayerOrchestrator, QueueManager } from '@/playback'
import { KeywordManager, LocalWordListProvider, LocalWordListStore, RhymeManager } from '@/words'
import { usePlayMenu } from './usePlayMenu'

Logger.disableConsole()
// Jest lifts these mocks above the imports, so the hook gets the stubs; the managers it needs are
// initialized in beforeAll instead.
jest.mock('../playback/startManagers', () => ({ startManagers: async () => {} }))
jest.mock('@/words', () => ({ ...jest.requireActual('@/words'), prepareWords: async () => {} }))
jest.mock('@react-navigation/native', () => {
  const { useEffect } = jest.requireActual('react')
  // Focus effects run as plain effects and the menu is always focused. The callback as dependency
  // keeps the real rhythm: an effect runs again only when its callback changes.
  return { useFocusEffect: (effect: () => void) => useEffect(effect, [effect]), useIsFocused: () => true }
})

type Params = ScreenProps<'PlayMenu'>['route']['params']

const settings = () => PreferencesManager.preferences.game

/** The menu with a navigator that only remembers. */
async function openMenu(given: Params) {
  let params = given
  const navigation = {
    navigate: jest.fn(),
    isFocused: () => true,
    setParams: (changes: Params) => {
      // Changing this variable renders nothing by itself; the hook sees new params at its next
      // render.
      params = { ...params, ...changes }
    },
  }
  const hook = renderHook(() =>
    usePlayMenu({ navigation, route: { params } } as unknown as ScreenProps<'PlayMenu'>),
  )
  // Lets the pending promises and effects of the first render settle; the rerender after it then
  // hands over any params they have changed.
  await act(async () => {})
  hook.rerender()
  return { navigation, menu: () => hook.result.current, params: () => params }
}

beforeAll(async () => {
  const words = ['cat', 'hat', 'bat', 'rat', 'mat', 'flat', 'chat', 'that'].map(word => ({
    word,
    familyId: 1,
  }))
  await LocalWordListStore.upsert({ name: 'Crew', words })
  KeywordManager.registerProvider(new LocalWordListProvider())
  PatternManager.registerProvider(new FirebasePatternProvider())
  await Promise.all([KeywordManager.initialize(), RhymeManager.initialize(), PatternManager.initialize()])
})
beforeEach(() => PreferencesManager.resetToDefaults())

test.each([
  [{ preselectWordListSource: 'local' }, true],
  [{}, false],
])(
  'opens on the word list that another screen asks for, once and with its words: %j',
  async (given, isOwn) => {
    await PreferencesManager.setPreference('game', 'wordListEnabled', false)
    // Both preferences start as the opposite of what is expected, so the test passes only if
    // opening the menu writes them.
    await PreferencesManager.setPreference('game', 'customListsMode', !isOwn)
    const { menu, params } = await openMenu({ gameMode: 'tap', preselectWordListId: 'local-crew', ...given })
    expect(menu().wordList?.name).toBe('Crew')
    expect(settings()).toMatchObject({
      wordListEnabled: true,
      wordList: 'local-crew',
      customListsMode: isOwn,
    })
    // The two preselection keys are still there with the value undefined, which toEqual treats as
    // absent.
    expect(params()).toEqual({ gameMode: 'tap' })
  },
)

describe('a chosen scheme that is unknown here', () => {
  // The cloud answers with just what is already known here, so 'new' is missing from it and counts
  // as gone.
  const published = async () => PatternManager.getPatterns().map(pattern => ({ ...pattern }))
  const offline = () => Promise.reject(new Error('Offline'))
  const withNew = async () => [...(await published()), { id: 'new', beats: [{ group: 1, beat: 4 }] }]
  // The last two columns are the scheme that is played and the one left in the settings. They
  // differ only while the cloud is silent, when 'aabb' is played and 'new' stays stored.
  test.each([
    ['gives way to the first with words once the cloud has it no more', published, 'aabb', 'aabb'],
    ['is only stood in for while the cloud is silent', offline, 'aabb', 'new'],
    ['is taken up when it has just come out', withNew, 'new', 'new'],
  ])('%s', async (_, answer, played, stored) => {
    await PreferencesManager.setPreference('game', 'patternId', 'new')
    jest.spyOn(FirestoreService, 'fetchPatternsWithCache').mockImplementation(answer)
    const { menu } = await openMenu(undefined)
    expect([menu().setup.patternId, settings().patternId]).toEqual([played, stored])
  })
})

test('two presses on play open one game, and one that takes longer says that it loads', async () => {
  jest.spyOn(playbackActions, 'seekMs').mockResolvedValue()
  let arrive = (_isThere: boolean) => {}
  // Held open until arrive is called, so the start of the game hangs for as long as the test
  // needs.
  const arrival = new Promise<boolean>(resolve => {
    arrive = resolve
  })
  jest.spyOn(BeatPlayerOrchestrator, 'loadCurrentTrack').mockReturnValue(arrival)
  QueueManager.setQueue([{ beatId: 'T1', uri: 'beat.mp3', beatBpm: 120 }])
  const { menu, navigation } = await openMenu(undefined)
  // Both presses fall into one act, before any render between them, so a guard kept in React state
  // would let the second one through.
  act(() => {
    menu().play()
    menu().play()
  })
  // The notice comes only after 500 ms, so right after the presses it is still off.
  expect(menu().isLoading).toBe(false)
  await waitFor(() => expect(menu().isLoading).toBe(true), { timeout: 30_000 })
  arrive(true)
  await waitFor(() => expect(navigation.navigate).toHaveBeenCalled(), { timeout: 30_000 })
  expect(navigation.navigate.mock.calls).toEqual([['LyrivoPlay']])
  expect(GameStateManager.getState().currentPattern?.endBar).toBe(16)
  await waitFor(() => expect(menu().isLoading).toBe(false))
})

test('a reset does not wait for the device', async () => {
  const { menu, params } = await openMenu({ gameMode: 'endless' })
  // Saving never finishes here, so a reset that awaited it would never get to change the params.
  jest.spyOn(PreferencesManager, 'setPreference').mockReturnValue(new Promise(() => {}))
  void menu().reset()
  dialogs.getOpen()[0]?.answer('Reset')
  await waitFor(() => expect(params()).toEqual({ gameMode: 'classic' }))
})

// A leading + marks a favored rhyme rather than a keyword, so "Lone" has three words but one
// keyword. It can still be played, as one group found its word; "Letters" and "Russian" find none
// at all, and play is refused.
test.each([
  [
    'Letters',
    [
      ['B', 'C'],
      ['D', 'E'],
    ],
    'filter hides all keywords',
    false,
  ],
  ['Lone', [['moon', '+soon', '+June']], 'only 1 keyword', true],
  ['Russian', [['город'], ['ночь'], ['B']], 'Nothing rhymes with “город” and “ночь”', false],
  [
    'Pair',
    [
      ['moon', 'soon', 'June'],
      ['cat', 'hat', 'bat'],
    ],
    undefined,
    true,
  ],
])('the list "%s" of %j has the gap "%s"', async (name, families, gap, canPlay) => {
  const words = families.flatMap((family, index) =>
    family.map(text => ({
      word: text.replace('+', ''),
      familyId: index + 1,
      rhymeRole: text.startsWith('+') ? ('favored' as const) : ('keyword' as const),
    })),
  )
  const { id } = await LocalWordListStore.upsert({ name, words })
  const opened = { gameMode: 'tap', preselectWordListId: id, preselectWordListSource: 'local' }
  const { menu, navigation } = await openMenu(opened)
  await waitFor(() => expect(menu().preview.pattern?.patternId).toBe('aabb'), { timeout: 30_000 })
  // Without a gap both sides are undefined, so the last row checks that no text is shown.
  expect([menu().preview.gap?.text, menu().canPlay]).toEqual([gap && expect.stringContaining(gap), canPlay])
  // Play is pressed even where canPlay is false, to show that the start itself refuses a game
  // without words.
  await act(async () => menu().play())
  await waitFor(() => expect(menu().isOpening).toBe(false), { timeout: 30_000 })
  expect(navigation.navigate).toHaveBeenCalledTimes(canPlay ? 1 : 0)

  // Removing the list also leaves "Crew" as the only own list for the next row.
  await act(() => LocalWordListStore.remove(id)) // in another tab, say
  expect(menu().wordList?.name).toBe('Crew')
})
