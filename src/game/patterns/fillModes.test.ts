/*
 * Checks that stepping wraps round at both ends of the list, and where it lands from an id that is
 * unknown.
 */
import { getNextFillMode, getPreviousFillMode } from './fillModes'

test.each([
  ['all-rhymes-filled', 'off-the-cliff', 'blank'],
  ['off-the-cliff', 'setup-punchline', 'all-rhymes-filled'],
  ['blank', 'all-rhymes-filled', 'setup-punchline'],
  ['unheard-of', 'all-rhymes-filled', 'setup-punchline'],
])('after %s comes %s, before it %s', (id, next, previous) => {
  expect(getNextFillMode(id)).toBe(next)
  expect(getPreviousFillMode(id)).toBe(previous)
})
