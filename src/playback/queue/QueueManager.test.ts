/*
 * Drives the one shared QueueManager through short scenes and then through long runs of
 * pseudo-random presses. The scenes compare beats, rows and events with fixed lists. The runs
 * compare each step with a small model, which remembers only the own beat heard last and whether
 * it was cut short. Since the manager outlives each test, rows, repeat mode and shuffle are reset
 * before every one.
 */
import { QueueManager, RepeatMode } from './QueueManager'

/**
 * The queue copies each track it is given, so the tests compare by `beatId` and not by object.
 */
const tracks = (...ids: string[]) => ids.map(beatId => ({ beatId }))
const order = () => QueueManager.getState().queue.map(({ beatId }) => beatId)
const current = () => QueueManager.getCurrentTrack()?.beatId
const next = () => {
  // Peeking first makes each step also check that `peekNext` foretells the very entry `next` turns
  // to.
  const expected = QueueManager.peekNext()
  const track = QueueManager.next()
  expect(track).toBe(expected)
  return track?.beatId
}

beforeEach(() => {
  QueueManager.clear()
  QueueManager.setRepeatMode(RepeatMode.OFF)
  // `clear` leaves shuffle as it was, and there is only a toggle, so the state has to be read
  // first.
  if (QueueManager.getState().shuffleEnabled) QueueManager.toggleShuffle()
})

test('goes through the queue and begins again; back from the first only leads to the last when it repeats', () => {
  QueueManager.setQueue(tracks('a', 'b', 'c'), 1)
  // `next` wraps from c to a even with repeat off, while `previous` on the first row gives null
  // and leaves a sounding.
  expect([current(), next(), next(), QueueManager.previous()]).toEqual(['b', 'c', 'a', null])
  QueueManager.setRepeatMode(RepeatMode.ALL)
  expect(QueueManager.previous()?.beatId).toBe('c')
})

test('what the player has chosen goes first and leaves when it was played', () => {
  QueueManager.setQueue(tracks('a', 'b', 'c'))
  QueueManager.addToPriority({ beatId: 'x' })
  QueueManager.addToPriorityFirst({ beatId: 'w' })
  expect(order()).toEqual(['w', 'x', 'a', 'b', 'c'])
  // The place in the queue stays at a while w and x sound, so b follows them.
  expect([current(), next(), next(), next()]).toEqual(['a', 'w', 'x', 'b'])
  expect(order()).toEqual(['a', 'b', 'c'])
  expect(QueueManager.getPriorityCount()).toBe(0)
})

test('one beat in front of everything leaves the queue in place', () => {
  QueueManager.setQueue(tracks('a', 'b'), 1)
  QueueManager.setTemporaryQueue(tracks('x'))
  // b was interrupted, so it comes again itself instead of the row after it.
  expect([current(), next()]).toEqual(['x', 'b'])
})

test('a guest leaves everything as it was', () => {
  QueueManager.setQueue(tracks('a', 'b', 'c'), 1)
  QueueManager.addToPriority({ beatId: 'x' })
  QueueManager.setTemporaryQueue(tracks('single'))
  QueueManager.setGuest({ beatId: 'guest' })
  expect([current(), QueueManager.next(), QueueManager.previous()]).toEqual(['guest', null, null])
  QueueManager.setGuest(null)
  // The single beat had cut b short. The lined-up x still goes first, then b has its turn again,
  // and only then c.
  expect([current(), next(), next(), next()]).toEqual(['single', 'x', 'b', 'c'])
})

test('shuffling keeps the current beat and gives the old order back', () => {
  const ids = [...'abcdefghij']
  QueueManager.setQueue(tracks(...ids), 4)
  QueueManager.toggleShuffle()
  // Shuffling puts the beat that played last in front, so e moves from row 4 to row 0.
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
  // Without b the place falls back to the row above, c. Nothing stands below c, so the search
  // wraps to the first row, which is c again.
  QueueManager.removeTrack(1)
  expect(current()).toBe('c')
  expect(heard).toEqual(['track_changed', 'queue_changed', 'queue_changed', 'track_changed'])
  stop()
})

test.each([
  ['a', 'bcb'],
  ['b', 'cac'],
  ['c', 'aba'],
])('the beat %s, taken out while it sounds, may end and does not come again', (beatId, followers) => {
  // Taking out c leaves a and b with the place at b, so a follows by wrapping. Taking out a leaves
  // no place at all, and the queue begins at its first row, b.
  QueueManager.setQueue(tracks('a', 'b', 'c'), 'abc'.indexOf(beatId))
  QueueManager.removeBeat(beatId)
  expect([current(), next(), next(), next()]).toEqual([beatId, ...followers])
})

test('what was taken out by mistake while it sounds has its row again', () => {
  QueueManager.setQueue(tracks('a', 'b', 'c'), 1)
  QueueManager.removeBeat('b')
  // This works only while b still sounds: it goes back in behind a, where the place had moved.
  QueueManager.keepBeat('b')
  expect(QueueManager.isLeaving(QueueManager.getCurrentTrack())).toBe(false)
  expect([order(), current(), next(), next(), next()]).toEqual([['a', 'b', 'c'], 'b', 'c', 'a', 'b'])
})

describe('in every order of presses', () => {
  // In alphabetical order, and no press adds, moves or shuffles own beats, so comparing letters is
  // enough to find the follower.
  const OWN = [...'abcdefgh']
  const isOwn = (beatId = '') => OWN.includes(beatId)
  const isRow = () => QueueManager.getState().currentIndex >= 0
  const waiting = () => order().slice(0, QueueManager.getPriorityCount())

  /** The same numbers each time. */
  function numbersFrom(seed: number) {
    let last = seed
    return (below: number) => {
      // The product stays below 2^53, so it is exact. A seed of 0 would give 0 for ever.
      last = (last * 48_271) % 2_147_483_647
      return last % below
    }
  }

  test.each([1, 2, 3, 4, 5])('lined-up beats have one turn, and the queue finds its place: %i', seed => {
    const random = numbersFrom(seed)
    let added = 0
    /** The own beat that was heard last, and whether a single beat has cut it short. */
    let heard = { beatId: 'a', isCut: false }
    const add = (kind: string) => ({ beatId: `${kind}${++added}` })
    const anyRow = () => random(order().length)
    const presses: Record<string, () => unknown> = {
      next,
      previous: QueueManager.previous,
      row: () => QueueManager.jumpToIndex(anyRow()),
      'add next': () => QueueManager.addToPriorityFirst(add('next')),
      'add last': () => QueueManager.addToPriority(add('last')),
      single: () => QueueManager.setTemporaryQueue([add('single')]),
      // At least two own beats remain, so the queue is not empty and `anyRow` has a row to pick.
      remove: () => order().filter(isOwn).length > 2 && QueueManager.removeTrack(anyRow()),
      hide: () => order().filter(isOwn).length > 2 && QueueManager.removeBeat(order()[anyRow()] as string),
      clear: () => random(4) === 0 && QueueManager.clearPriorityQueue(),
    }
    const names = Object.keys(presses)
    QueueManager.setQueue(tracks(...OWN))

    const log: string[] = []
    for (let step = 0; step < 400; step++) {
      const name = names[random(names.length)] as string
      const before = { beatId: current(), waiting: waiting(), heard }
      presses[name]?.()
      const beatId = current() as string
      log.push(`${name}: ${beatId} of ${order()}`)
      // Stands on both sides of the comparisons below, so that a failure shows the last six
      // presses.
      const story = log.slice(-6).join('\n')
      const own = order().filter(isOwn)

      if (name === 'hide') expect([story, beatId]).toEqual([story, before.beatId])
      if (beatId !== before.beatId) {
        if (before.beatId)
          expect([story, waiting()]).not.toEqual([story, expect.arrayContaining([before.beatId])])
        if (name === 'previous') expect([story, isOwn(beatId)]).toEqual([story, true])
        const goesOn = name === 'next' || name === 'remove' || name === 'clear'
        if (goesOn && isOwn(beatId)) {
          // When c was cut short by a single beat, c comes again; if it was taken out meanwhile,
          // its follower does.
          const isBack = before.heard.isCut && own.includes(before.heard.beatId)
          // With a, b and g left after d, this finds g; after h it wraps to a.
          const follower = own.find((other = '') => other > before.heard.beatId) ?? own[0]
          expect([story, beatId]).toEqual([story, isBack ? before.heard.beatId : follower])
        }
      }
      expect([story, isRow()]).toEqual([story, order().includes(beatId)])
      if (isRow()) expect(order()[QueueManager.getState().currentIndex]).toBe(beatId)
      // Lined-up and single beats leave the remembered own beat alone, as they do not move the
      // place in the queue.
      if (isOwn(beatId)) heard = { beatId, isCut: false }
      else if (name === 'single' && isOwn(before.beatId)) heard = { ...heard, isCut: true }
    }
  })
})
