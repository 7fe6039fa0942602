/*
 * Checks the rhyme search hook against a mocked engine with fake timers: the typing pause,
 * outdated answers, filters, sorting, failures and blocked words. By default each word is answered
 * with itself and an exclamation mark, so a result shows which question it belongs to.
 */
import { act, renderHook } from '@testing-library/react'
import { Logger } from '@/core'
import { ContentFilterManager, RhymeManager, type RhymeMatch, type RhymeResult } from '@/words'
import { useRhymeSearch } from './useRhymeSearch'

Logger.disableConsole()

const match = (word: string, syllableCount = 1): RhymeMatch => ({
  word,
  type: 'perfect',
  strength: 5,
  syllableCount,
  sourceProvider: 'CMU',
})
const answer = (...matches: RhymeMatch[]) => ({ matches }) as unknown as RhymeResult
const state = RhymeManager.getState()
/**
 * Readiness depends on `activeProviders` alone; calling this without names plays an engine that
 * has no data.
 */
const withProviders = (...activeProviders: string[]) =>
  jest.spyOn(RhymeManager, 'getState').mockReturnValue({ ...state, activeProviders })
let asked: jest.SpiedFunction<typeof RhymeManager.findRhymes>

beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(RhymeManager, 'ensure').mockResolvedValue()
  withProviders('CMU')
  asked = jest
    .spyOn(RhymeManager, 'findRhymes')
    .mockImplementation(async ({ word }) => answer(match(`${word}!`)))
})

const open = (word?: string) => renderHook(() => useRhymeSearch(word)).result
/**
 * Even with 0 ms this runs due timers and lets pending promises resolve inside `act`, so the
 * hook's state is up to date afterwards.
 */
const settle = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms))
const wordsOf = ({ current }: ReturnType<typeof open>) => current.results.map(({ word }) => word)

test('typing asks once it pauses, and only the newest question is answered', async () => {
  const search = open()
  let answerLate = (_: RhymeResult) => {}
  // Holds back the answer to the first question, so that the test can deliver it after the second
  // one.
  asked.mockReturnValueOnce(new Promise(resolve => (answerLate = resolve)))
  // Every change restarts the 300 ms pause, so steps of 200 ms never reach it. The further 100 ms
  // below complete it for the last text, which is asked for trimmed and in lower case.
  for (const text of ['b', 'be', ' Bee ']) {
    act(() => search.current.setSearchText(text))
    await settle(200)
  }
  expect(asked).not.toHaveBeenCalled()
  await settle(100)
  expect(asked).toHaveBeenCalledWith(expect.objectContaining({ word: 'bee', limit: 200 }))
  expect(search.current.isLoading).toBe(true)

  act(() => search.current.setSearchText('sea'))
  await settle(300)
  // By now "sea" has been asked for, and the cleanup of the earlier effect has marked this answer
  // as outdated.
  answerLate(answer(match('late')))
  await settle()
  expect(wordsOf(search)).toEqual(['sea!'])
})

test('a filter asks again at once; sorting leaves the shared answer as it is', async () => {
  const shared = answer(match('b', 3), match('c', 1), match('a', 2))
  asked.mockResolvedValue(shared)
  const search = open('word')
  await settle()
  // No typing pause has to pass, because filters reach the query without the debounce.
  act(() => search.current.setFilters(filters => ({ ...filters, sortBy: 'alpha', syllableCount: 4 })))
  await settle()
  expect(wordsOf(search)).toEqual(['a', 'b', 'c'])
  expect(asked.mock.lastCall?.[0]).toMatchObject({ syllableRange: { min: 4 } })
  act(() => search.current.setFilters(filters => ({ ...filters, sortBy: 'syllables' })))
  await settle()
  expect(wordsOf(search)).toEqual(['c', 'a', 'b'])
  // The engine may hand the same array to others, so sorting has to work on a copy.
  expect(shared.matches.map(({ word }) => word)).toEqual(['b', 'c', 'a'])
})

test('a failed lookup keeps the last rhymes and can be repeated', async () => {
  const search = open('one')
  await settle()
  asked.mockRejectedValueOnce(new Error('broken'))
  act(() => search.current.setSearchText('two'))
  await settle(300)
  // The results still belong to "one" while the error concerns "two".
  expect([wordsOf(search), search.current.error]).toEqual([['one!'], 'Search failed'])
  act(() => search.current.retry())
  await settle()
  expect([wordsOf(search), search.current.error]).toEqual([['two!'], null])
})

test('a dictionary that could not be loaded is no word without rhymes, and is asked for again', async () => {
  // The engine hook writes to the console directly, not through `Logger`.
  jest.spyOn(console, 'error').mockImplementation()
  withProviders()
  const search = open('word')
  await settle()
  expect(search.current.error).toBe('Failed to initialize rhyme dictionary')
  expect(asked).not.toHaveBeenCalled()
  withProviders('CMU')
  // After an engine failure `retry` loads the data again, and the search follows by itself once
  // the engine is ready.
  act(() => search.current.retry())
  await settle()
  expect([wordsOf(search), search.current.error]).toEqual([['word!'], null])
})

test('a word that is never looked up is not asked for', async () => {
  jest.spyOn(ContentFilterManager, 'isHardBlocked').mockReturnValue(true)
  const search = open('word')
  await settle()
  expect(asked).not.toHaveBeenCalled()
  expect(search.current).toMatchObject({ results: [], isLoading: false, error: null })
})
