/** @jest-environment node */
import { execFileSync } from 'node:child_process'

test('every beat was rendered from its present source; if not, run `npm run beats`', () => {
  const changed = execFileSync('node', ['beats/render.mjs', '--stale'], { encoding: 'utf8' })
  expect(changed.split('\n').filter(Boolean)).toEqual([])
})
