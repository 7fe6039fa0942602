/*
 * Checks through the rendered hook which beats are listed after a change of filters. The managers
 * and PlaybackState outlive a single test, so the first test empties the artist selection again
 * before the second one starts.
 */
import { act, renderHook } from '@testing-library/react'
import { PlaybackState } from '@/components/playback'
import { Logger, PreferencesManager } from '@/core'
import { BeatCatalogue, FiltersManager } from '@/game'
import { keyValue } from '@/platform/keyValue'
import { setShow, useVisibleBeats } from './libraryFilters'

Logger.disableConsole()

const beats = BeatCatalogue.getState().newestFirst
const visible = () => renderHook(() => useVisibleBeats(beats)).result
/**
 * The hook reads the filters from PlaybackState, not from FiltersManager, so they are copied
 * across after the change. The async act lets promises that are ready settle before the list is
 * looked at.
 */
const choose = (change: () => void) =>
  act(async () => {
    change()
    PlaybackState.set({ filters: FiltersManager.getFilters() })
  })

test('a name that no beat has any more hides none of them', async () => {
  const shown = visible()
  await choose(() => FiltersManager.setSelectedArtists(['Renamed since']))
  expect(shown.current).toHaveLength(beats.length)
  // Of the two names only the second still has a beat, so it alone narrows the list.
  await choose(() => FiltersManager.setSelectedArtists(['Renamed since', 'Zaltor Beats']))
  expect(shown.current.map(({ beatArtist }) => beatArtist)).toEqual(['Zaltor Beats'])
  await choose(() => FiltersManager.setSelectedArtists([]))
})

test('on a full device "Favorites Only" can be switched on, and off again', async () => {
  await PreferencesManager.initialize()
  // From here on each write through keyValue.set fails, so the switch has to work without having
  // been stored.
  jest.spyOn(keyValue, 'set').mockRejectedValue(new Error('full'))
  const shown = visible()
  await choose(() => setShow('showFavoritesOnly', true))
  // No beat is marked as a favourite, so an empty list shows that the switch took effect.
  expect(shown.current).toEqual([])
  await choose(() => setShow('showFavoritesOnly', false))
  expect(shown.current).toHaveLength(beats.length)
})
