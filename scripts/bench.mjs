// Prints the figures of every file in bench/, or of those named: `npm run bench -- start words`.
import { execFileSync } from 'node:child_process'
import { readdirSync } from 'node:fs'

const wanted = process.argv.slice(2)
const names = readdirSync('bench')
  .filter(file => file.endsWith('.mjs') && !file.startsWith('_'))
  .map(file => file.slice(0, -4))
for (const name of names.filter(name => wanted.length === 0 || wanted.includes(name))) {
  console.log(`\n${name}`)
  execFileSync(process.execPath, [`bench/${name}.mjs`], { stdio: 'inherit' })
}
