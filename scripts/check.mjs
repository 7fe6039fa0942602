// Runs every check, those that do not need each other side by side, and prints the time of each.
import { spawn } from 'node:child_process'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { readSettings } from './readSettings.mjs'

// Bundles of other projects, or of other settings, must not come back from a shared cache.
const temporary = mkdtempSync(join(tmpdir(), 'lyrivo-'))
// The tests play with the app's own content, and leave a cloud project alone that is named in a file of settings.
const env = { ...process.env, EXPO_NO_DOTENV: '1', ...(process.env.CI ? { TMPDIR: temporary } : {}) }
const results = []

function step(name, command) {
  const startedAt = Date.now()
  return new Promise(resolve => {
    let output = ''
    const child = spawn(command, { shell: true, env, stdio: ['ignore', 'pipe', 'pipe'] })
    for (const stream of [child.stdout, child.stderr]) stream.on('data', data => (output += data))
    child.on('exit', code => {
      const seconds = ((Date.now() - startedAt) / 1000).toFixed(1)
      console.log(`${code === 0 ? '✓' : '✗'} ${name} (${seconds} s)`)
      const [unsteady] = /^ +\d+ flaky\n(?: {4}.*\n)+/m.exec(output) ?? []
      if (code !== 0) console.log(output)
      else if (unsteady) console.log(unsteady)
      results.push(code === 0)
      resolve(code === 0)
    })
  })
}

const webBuild = step('web build', 'node scripts/build-web.mjs')
await Promise.all([
  step('types', 'npx tsc --noEmit'),
  step('lint and format', 'npx biome check --diagnostic-level=warn .'),
  step('order of imports', 'node scripts/imports.mjs'),
  step('unit tests', 'npx jest --maxWorkers=50%'),
  webBuild.then(built => built && step('end-to-end tests', 'npx playwright test')),
  webBuild.then(() => step('Android project', 'node scripts/check-android.mjs')),
  webBuild.then(() => step('Android bundle', 'npx expo export --platform android --output-dir dist-android')),
])

rmSync(temporary, { recursive: true, force: true })
const failed = results.filter(passed => !passed).length
console.log(`${results.length - failed} passed, ${failed} failed`)

readSettings()
if (Object.keys(process.env).some(name => name.startsWith('EXPO_PUBLIC_') && !(name in env))) {
  console.log('dist/ now holds the app without your settings. Before you publish it: npm run build:web')
}
process.exit(failed ? 1 : 0)
