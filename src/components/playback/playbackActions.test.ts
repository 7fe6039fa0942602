/*
 * Drives the playback actions through the real managers, over an engine that loads every beat but
 * refuses to play it. The managers are started once and shared, so hidden beats and the catalogue
 * carry over, and each test sets its own queue before it acts on it. Tests that need sound, or a
 * damaged file, replace a method of the engine with a spy.
 */
import { Logger } from '@/core'
import { dialogs } from '@/platform/dialogs'
import {
  type AudioEngine,
  engineSlot,
  MetadataService,
  NO_SOUND,
  PlaybackManager,
  QueueManager,
} from '@/playback'
import { PlaybackState } from './PlaybackState'
import { playbackActions } from './playbackActions'
import { startManagers } from './startManagers'

/** Loads every beat and sounds none. */
const muteEngine = {
  _engineName: 'stream',
  state: { isPlaying: false, duration: 200, position: 0 },
  load: async () => {},
  // Loading succeeds and only this rejects, so the failure is the device's and not that of one
  // beat.
  play: (): Promise<void> => Promise.reject(new Error('No output')),
  pause: async () => {},
  stop: async () => {},
  seekTo: async () => {},
  setVolume: async () => {},
  getRawPositionMs: () => 0,
}

const beats = ['a', 'b', 'c'].map(beatId => ({ beatId, uri: `https://host/${beatId}.mp3`, beatBpm: 90 }))
const [, , last] = beats as [object, object, (typeof beats)[number]]

beforeAll(async () => {
  Logger.disableConsole()
  // This has to come before the managers start: their playback step fills the slot with the
  // streaming engine only when it is empty.
  engineSlot.current = muteEngine as unknown as AudioEngine
  await startManagers()
})

test.each<[string, () => Promise<unknown>]>([
  ['Play', () => playbackActions.play()],
  ['the player’s button', () => playbackActions.togglePlayPause()],
  ['Next', () => playbackActions.next()],
  ['Previous', () => playbackActions.previous()],
  ['a row of the queue', () => playbackActions.jumpToQueueIndex(2)],
  ['a beat of the library', () => playbackActions.playNow(last)],
])('%s says once that the device gives no sound', async (_, press) => {
  // Index 1 is the middle one of three beats, so both "Next" and "Previous" have a neighbour to go
  // to.
  await playbackActions.setQueue(beats, { startIndex: 1 })
  await press().catch(() => {})
  // An array must match in length too, so a second dialog would fail the test just as a missing
  // one would.
  expect(dialogs.getOpen()).toMatchObject([NO_SOUND])
  dialogs.getOpen()[0]?.answer(null)
})

test('Next says so when only the beat that plays can be read', async () => {
  await playbackActions.setQueue(beats)
  jest.spyOn(muteEngine, 'play').mockResolvedValue()
  await playbackActions.playNow({ ...last, beatId: 'd', uri: 'https://host/d.mp3' })
  // From here nothing loads any more. "d" already plays, so "Next" can try the queue but finds no
  // beat to go on with.
  jest.spyOn(muteEngine, 'load').mockRejectedValue(new Error('Damaged'))
  await playbackActions.next().catch(() => {})
  expect(dialogs.getOpen()).toMatchObject([{ title: 'No other beat can be played' }])
  dialogs.getOpen()[0]?.answer(null)
})

test('one press on Play is enough after a pause during which the beat’s sound was replaced', async () => {
  const play = jest.spyOn(muteEngine, 'play').mockResolvedValue()
  await playbackActions.setQueue(beats)
  await playbackActions.play()
  await playbackActions.pause()
  jest.spyOn(PlaybackManager, 'holds').mockReturnValue(false)
  await playbackActions.togglePlayPause()
  // One call comes from "Play" and one from the button after the pause; a button that needed two
  // presses would leave it at one.
  expect(play).toHaveBeenCalledTimes(2)
})

test('a hidden beat does not come again, but may end', async () => {
  await playbackActions.setQueue(beats)
  // "c" now waits in the priority list as well as in the queue, and hiding it must clear both.
  playbackActions.addToPriority(last)
  await playbackActions.toggleHidden('c')
  await playbackActions.toggleHidden('a')
  expect(QueueManager.getState().queue.map(({ beatId }) => beatId)).toEqual(['b'])
  expect(QueueManager.getCurrentTrack()?.beatId).toBe('a')
})

test('a corrected beat is shown with the tempo and the drop by which it plays', async () => {
  const publish = (beatBpm: number, beatDropMs: number) =>
    MetadataService.setCatalogue(new Map([['b', { beatId: 'b', beatBpm, beatDropMs, beatEndMs: 90_000 }]]))
  publish(65, 9000)
  await playbackActions.setQueue(beats, { startIndex: 1 })
  await playbackActions.play().catch(() => {})
  // The queue is not set again, and its own tracks say 90, so the 130 expected below can only come
  // from the new catalogue.
  publish(130, 12_000)
  await playbackActions.play().catch(() => {})
  const { currentTrack, bpm } = PlaybackState.getState()
  expect([bpm, currentTrack?.metadata]).toMatchObject([130, { bpm: 130, beatDropMs: 12_000 }])
})
