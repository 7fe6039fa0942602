/*
 * These tests pin down how typed texts, slider touches and a catalogue's tempos become a range of
 * beats per minute. Cases share one domain of 60 to 200, which is also what an empty catalogue
 * yields.
 */
import { boundsOf, bpmDomainOf, bpmEntry, moveEnd, nearestEnd, typedRange } from './bpmRange'

const domain = { min: 60, max: 200 }

test.each([
  ['150', '90', { min: 90, max: 150 }],
  ['', '', domain],
  ['250', '', { min: 200, max: 200 }],
  ['12.7', 'x', domain],
])('"%s" to "%s" is typed', (min, max, expected) => expect(typedRange(min, max, domain)).toEqual(expected))

test.each([
  ['1200', '120'],
  [' 120 ', '120'],
])('a field makes "%s" "%s"', (text, entry) => expect(bpmEntry(text)).toBe(entry))

// An end on the domain's edge becomes null, so the 60 here is open while 140 stays. An end pushed
// past the other stops there: 130 for min is cut to the max of 100.
test('an end at the edge of the domain is open; ends meet and never cross', () => {
  expect(boundsOf({ min: 60, max: 140 }, domain)).toEqual({ min: null, max: 140 })
  expect(moveEnd({ min: 80, max: 100 }, 'min', 130)).toEqual({ min: 100, max: 100 })
  expect(moveEnd({ min: 80, max: 100 }, 'max', 70)).toEqual({ min: 80, max: 80 })
})

// At 90 both ends are 10 away and the tie goes to min. Once the ends have met, the side of the
// touch decides, and a touch right on them gives null.
test.each([
  [90, { min: 80, max: 100 }, 'min'],
  [91, { min: 80, max: 100 }, 'max'],
  [120, { min: 100, max: 100 }, 'max'],
  [90, { min: 100, max: 100 }, 'min'],
  [100, { min: 100, max: 100 }, null],
])('a touch at %i moves an end of %j: %s', (value, range, end) => expect(nearestEnd(value, range)).toBe(end))

test('the domain reaches from the slowest to the fastest beat', () => {
  const beats = [
    { beatId: 'a', beatBpm: 88.5 },
    { beatId: 'b', beatBPM: 120.2 },
    { beatId: 'c', beatBpm: 0 },
  ]
  expect([bpmDomainOf(beats), bpmDomainOf([])]).toEqual([{ min: 88, max: 121 }, domain])
})
