import { QueueManager, RepeatMode } from './QueueManager'

const tracks = (...ids: string[]) => ids.map(beatId => ({ beatId }))
const order = () => QueueManager.getState().queue.map(({ beatId }) => beatId)
const current = () => QueueManager.getCurrentTrack()?.beatId
const next = () => {
  const expected = QueueManager.peekNext()
  const track = QueueManager.next()
  expect(track).toBe(expected)
  return track?.beatId
}

beforeEach(() => {
  QueueManager.clear()
  QueueManager.setRepeatMode(RepeatMode.OFF)
  if (QueueManager.getState().shuffleEnabled) QueueManager.toggleShuffle()
})

test('goes through the queue and ends, or begins again', () => {
  QueueManager.setQueue(tracks('a', 'b', 'c'), 1)
  expect([current(), next(), next()]).toEqual(['b', 'c', undefined])
  QueueManager.setRepeatMode(RepeatMode.ALL)
  expect([next(), QueueManager.previous()?.beatId]).toEqual(['a', 'c'])
})

test('what the player has chosen goes first and leaves when it was played', () => {
  QueueManager.setQueue(tracks('a', 'b', 'c'))
  QueueManager.addToPriority({ beatId: 'x' })
  QueueManager.addToPriorityFirst({ beatId: 'w' })
  expect(order()).toEqual(['w', 'x', 'a', 'b', 'c'])
  expect([current(), next(), next(), next()]).toEqual(['a', 'w', 'x', 'b'])
  expect(order()).toEqual(['a', 'b', 'c'])
  expect(QueueManager.getPriorityCount()).toBe(0)
})

test('one beat in front of everything leaves the queue in place', () => {
  QueueManager.setQueue(tracks('a', 'b'), 1)
  QueueManager.setTemporaryQueue(tracks('x'))
  expect([current(), next()]).toEqual(['x', 'b'])
})

test('shuffling keeps the current beat and gives the old order back', () => {
  const ids = [...'abcdefghij']
  QueueManager.setQueue(tracks(...ids), 4)
  QueueManager.toggleShuffle()
  expect([current(), QueueManager.getState().currentIndex]).toEqual(['e', 0])
  expect(order().sort()).toEqual(ids)
  QueueManager.toggleShuffle()
  expect([order(), current()]).toEqual([ids, 'e'])
})

test('removing, moving and clearing keep or replace the current beat', () => {
  const heard: string[] = []
  const stop = QueueManager.subscribe(event => heard.push(event))
  QueueManager.setQueue(tracks('a', 'b', 'c'), 1)
  QueueManager.removeTrack(0)
  QueueManager.moveTrack(0, 1)
  expect([order(), current()]).toEqual([['c', 'b'], 'b'])
  QueueManager.removeTrack(1)
  expect(current()).toBe('c')
  expect(heard).toEqual(['track_changed', 'queue_changed', 'queue_changed', 'track_changed'])
  stop()
})
