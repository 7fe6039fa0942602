/*
 * Checks that the favourites entry depends on marks, hidden beats and the list of beats, but not
 * on a filter of the library.
 */
import { act, renderHook } from '@testing-library/react'
import { PlaybackState } from '@/components/playback'
import { Logger, PreferencesManager } from '@/core'
import { useVibes } from './useVibes'

test('"Your Favorites" is there while a marked beat can be seen, whatever the library\'s filters say', async () => {
  Logger.disableConsole()
  const { result } = renderHook(useVibes)
  const isThere = () => result.current.vibes.some(({ favoritesOnly }) => favoritesOnly)
  const mark = (favoriteBeats: string[], hiddenBeats: string[] = []) =>
    act(() => PlaybackState.set({ favoriteBeats, hiddenBeats }))

  // A mark alone is not enough: this id belongs to no listed beat.
  mark(['GONE01'])
  expect(isThere()).toBe(false)
  mark(['GONE01', 'ZLT007'])
  expect(isThere()).toBe(true)
  await act(() => PreferencesManager.setPreference('filters', 'showDownloadable', false))
  expect(isThere()).toBe(true)
  // Hiding the only marked beat that is listed takes the entry away, though its mark remains.
  mark(['GONE01', 'ZLT007'], ['ZLT007'])
  expect(isThere()).toBe(false)
})
