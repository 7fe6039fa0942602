// Prints the figures of every file in bench/, or of those named: `npm run bench -- start words`.
import { spawnSync } from 'node:child_process'
import { readdirSync } from 'node:fs'

/** Several times what the longest one takes. */
const LIMIT_MS = 20 * 60_000

const wanted = process.argv.slice(2)
const names = readdirSync('bench')
  .filter(file => file.endsWith('.mjs') && !file.startsWith('_'))
  .map(file => file.slice(0, -4))
const failed = names
  .filter(name => wanted.length === 0 || wanted.includes(name))
  .filter(name => {
    console.log(`\n${name}`)
    const { status } = spawnSync(process.execPath, [`bench/${name}.mjs`], {
      stdio: 'inherit',
      timeout: LIMIT_MS,
    })
    if (status !== 0) console.log(`  ✗ ${name} has failed`)
    return status !== 0
  })
if (failed.length > 0) {
  console.log(`\n✗ ${failed.length} failed: ${failed.join(', ')}`)
  process.exitCode = 1
}
