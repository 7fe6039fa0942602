/*
 * Checks that empty facts vanish and that direction marks appear only with right-to-left text.
 */
import { factLine } from './factLine'

test('a line keeps the order of its facts beside Arabic names', () => {
  expect(factLine('Nova', null, '90 BPM', '')).toBe('Nova · 90 BPM')
  expect(factLine('فيروز', '90 BPM')).toBe('\u200e\u2068فيروز\u2069 · \u206890 BPM\u2069')
})
