/*
 * Checks how DeviceRecord keeps a small tally in step with localStorage when other tabs write,
 * when writes are refused and when the stored data is damaged. Another tab is imitated by writing
 * to localStorage directly and, where the record is to hear of it, sending the storage event by
 * hand. The storage is cleared before each test and each test makes its own records, so they do
 * not build on one another.
 */
import { keyValue } from '@/platform/keyValue'
import { Logger } from '../log/Logger'
import { DeviceRecord } from './DeviceRecord'
import { StorageService } from './StorageService'
import { fieldsOf, listOf, mapOf, number, orNull, text } from './shapes'

const KEY = '@Lyrivo:tally'
/**
 * Without the casts `last` could only be null and `days` would have no usable entries for the
 * compiler.
 */
const INITIAL = { total: 0, last: null as string | null, days: {} as Readonly<Record<string, number>> }
const shape = fieldsOf(INITIAL, { total: number, last: orNull(text), days: mapOf(number) })

const tally = () => new DeviceRecord({ key: 'tally', initial: INITIAL, shape })
const addOne = (before: typeof INITIAL) => ({ ...before, total: before.total + 1 })
const stored = () => JSON.parse(localStorage.getItem(KEY) ?? 'null')
const inOtherTab = (value: object | null) => {
  if (value) localStorage.setItem(KEY, JSON.stringify(value))
  else localStorage.removeItem(KEY)
}
/**
 * Browsers send this event only to the other tabs, so a write made in this window has to be
 * reported by hand. The timeout of 0 lets promise callbacks that are ready run before the test
 * goes on.
 */
const hear = async (key = KEY) => {
  window.dispatchEvent(new StorageEvent('storage', { key }))
  await new Promise(resolve => setTimeout(resolve, 0))
}
const asides = () =>
  Object.keys(localStorage)
    .filter(key => key.startsWith(`${KEY}.aside`))
    .map(key => localStorage.getItem(key))

beforeEach(async () => {
  Logger.disableConsole()
  await StorageService.clear()
})

test('a change is made to what another tab has written meanwhile, heard of or not', async () => {
  const record = tally()
  await Promise.all([record.update(addOne), record.update(addOne)])
  // No event follows, so the record has to find the 10 by itself when it saves. The two changes
  // after it make 12; counting on from its own 2 would give 4.
  inOtherTab({ ...INITIAL, total: 10, last: 'b' })
  record.updateLater(addOne)
  await record.update(addOne)
  expect(stored()).toEqual({ total: 12, last: 'b', days: {} })
  expect(record.getState()).toEqual(stored())
})

test("another tab's change is told, with this tab's unsaved one on top; what was removed is gone", async () => {
  const record = tally()
  const totals: number[] = []
  record.subscribeToSaved(({ total }) => totals.push(total))
  record.updateLater(addOne)
  inOtherTab({ ...INITIAL, total: 5 })
  await hear()
  await record.save()
  inOtherTab(null)
  await hear()
  // 0 comes on subscribing, 6 is the other tab's 5 with the unsaved one on top, the second 6
  // follows the save, and 0 the removal. The unsaved change alone is not told here, so there is no
  // 1.
  expect(totals).toEqual([0, 6, 6, 0])
})

test('what was only added to a long record is there at the next start, and told to other tabs', async () => {
  localStorage.setItem(KEY, JSON.stringify({ ...INITIAL, total: 100 }))
  // From a total of 100 the record counts as long, and additions are gathered in a short one that
  // starts from INITIAL. Reading adds the two: 100 and 1 make 101.
  const recent = {
    isLong: ({ total }: typeof INITIAL) => total >= 100,
    begin: () => INITIAL,
    sum: (whole: typeof INITIAL, { total }: typeof INITIAL) => ({ ...whole, total: whole.total + total }),
  }
  const begin = async () => {
    const record = new DeviceRecord({ key: 'tally', initial: INITIAL, shape, recent })
    await record.load()
    return record
  }
  const count = async (record: DeviceRecord<typeof INITIAL>) => {
    record.addLater(addOne)
    await record.save()
  }
  const first = await begin()
  await count(first)
  // The long record was not written again; the addition lies beside it.
  expect(stored().total).toBe(100)
  const second = await begin()
  expect(second.getState().total).toBe(101)
  const told = jest.fn()
  second.subscribe(({ total }) => told(total))
  await count(first)
  await hear(`${KEY}.recent`)
  // The second record added nothing itself. It hears of the short record's change and arrives at
  // 100 + 2.
  expect(told).toHaveBeenLastCalledWith(102)
})

test('what could not be written comes with the next save, unless it was not to stay', async () => {
  const record = tally()
  // Every write is refused until mockRestore().
  const set = jest.spyOn(keyValue, 'set').mockRejectedValue(new Error('full'))
  expect(await record.update(addOne)).toBe(false)
  expect(await record.update(before => ({ ...before, last: 'x' }), { stays: false })).toBe(false)
  // The first change stays in memory despite the refusal, while the one with `stays: false` is
  // gone again.
  expect(record.getState()).toMatchObject({ total: 1, last: null })
  set.mockRestore()
  expect(await record.update(addOne)).toBe(true)
  // The 2 is made of the change that was refused earlier and the new one.
  expect(stored()).toMatchObject({ total: 2, last: null })
})

test('a change is told at once; one that was refused and dropped is taken back for everybody', async () => {
  const record = tally()
  const heard: Record<string, number[]> = { all: [], saved: [] }
  record.subscribe(({ total }) => heard.all?.push(total))
  record.subscribeToSaved(({ total }) => heard.saved?.push(total))
  jest.spyOn(keyValue, 'set').mockRejectedValueOnce(new Error('full'))
  // Not awaited yet, so that the update is made while the loading is under way.
  const hearing = record.load() // another tab has written meanwhile
  await Promise.all([hearing, record.update(addOne, { stays: false })])
  // Both lists begin with the 0 given on subscribing and end with the 0 that takes the refused
  // change back.
  expect(heard).toEqual({ all: [0, 1, 1, 0], saved: [0, 1, 0] })
})

// Each row holds what load() reports, what was stored and what is to remain. A field of the wrong
// type falls back to its initial value, so 'abc' becomes 0, while a map loses only the bad entry:
// `tue` goes and `mon` stays. A list in place of the record leaves nothing to use.
test.each([
  ['whole', { total: 3, last: 'a', days: { mon: 1 } }, { total: 3, last: 'a', days: { mon: 1 } }],
  [
    'part',
    { total: 'abc', last: 7, days: { mon: 1, tue: null } },
    { total: 0, last: null, days: { mon: 1 } },
  ],
  ['part', { total: 3, last: 'a', days: { mon: 1, tue: '2' } }, { total: 3, last: 'a', days: { mon: 1 } }],
  ['unusable', ['abc'], INITIAL],
])('of a record that is %s only what has the right type counts; it is kept aside', async (found, was, is) => {
  localStorage.setItem(KEY, JSON.stringify(was))
  const record = tally()
  expect(await record.load()).toBe(found)
  expect(record.getState()).toEqual(is)
  // Even a change that alters nothing writes the mended record over the damaged one, so the old
  // text has to lie aside by then.
  await record.update(before => before)
  expect(stored()).toEqual(is)
  expect(asides()).toEqual(found === 'whole' ? [] : [JSON.stringify(was)])
})

test('lists lose only the entries that cannot be used', () => {
  const onDamage = jest.fn()
  // The 1 is left out without a gap, and the callback learns that something was lost.
  expect(listOf(text)(['a', 1, 'b'], onDamage)).toEqual(['a', 'b'])
  expect(onDamage).toHaveBeenCalled()
})
