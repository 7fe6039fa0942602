/** @jest-environment node */

interface ChildProcess {
  execFileSync(command: string, args: string[], options: { encoding: 'utf8' }): string
}
const { execFileSync } = jest.requireActual<ChildProcess>('node:child_process')

test('every beat was rendered from its present source; if not, run `npm run beats`', () => {
  const changed = execFileSync('node', ['beats/render.mjs', '--stale'], { encoding: 'utf8' })
  // Splitting empty output gives one empty string, which the filter drops, so silence from the
  // script compares equal to an empty list.
  expect(changed.split('\n').filter(Boolean)).toEqual([])
})
