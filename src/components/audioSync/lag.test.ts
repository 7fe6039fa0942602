/*
 * Checks snapping and wording together: halves, both limits and a negative zero.
 */
import { clampAndSnap, formatLag } from './lag'

test.each([
  [25, '+50ms'],
  [-25, '+0ms'],
  [-75, '-50ms'],
  [81.6, '+100ms'],
  [1999, '+1000ms'],
  [-1020, '-1000ms'],
])('%d ms becomes %s', (value, text) => expect(formatLag(clampAndSnap(value))).toBe(text))
