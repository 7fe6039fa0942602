// Prints the figures of every file in bench/, or of those named: `npm run bench -- start words`.
import { fork } from 'node:child_process'
import { once } from 'node:events'
import { readdirSync } from 'node:fs'

/** Several times what the longest one takes. */
const LIMIT_MS = 20 * 60_000

const wanted = process.argv.slice(2)
const names = readdirSync('bench')
  .filter(file => file.endsWith('.mjs') && !file.startsWith('_'))
  .map(file => file.slice(0, -4))
const missed = []
const failed = wanted.filter(name => !names.includes(name))

for (const name of names) {
  if (wanted.length > 0 && !wanted.includes(name)) continue
  console.log(`\n${name}`)
  const group = fork(`bench/${name}.mjs`, { timeout: LIMIT_MS })
  group.on('message', figure => missed.push(`${name.padEnd(12)} ${figure}`))
  const [[status]] = await Promise.all([once(group, 'exit'), once(group, 'disconnect')])
  if (status === 0) continue
  console.log(`  ✗ ${name} has failed`)
  failed.push(name)
}

if (missed.length > 0) console.log(`\n✗ Beyond their limits: ${missed.length}\n  ${missed.join('\n  ')}`)
if (failed.length > 0) console.log(`\n✗ Failed: ${failed.join(', ')}`)
if (missed.length + failed.length > 0) process.exitCode = 1
else console.log('\n✓ Every figure is within its limit')
