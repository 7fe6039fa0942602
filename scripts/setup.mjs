// Makes everything that `npm start` and `npm test` need. Runs before both, and is quick when nothing changed.
import { execFileSync, spawnSync } from 'node:child_process'
import { existsSync, statSync } from 'node:fs'
import { findBrowser, findLightBrowser, LIGHT_BROWSER } from './browser.mjs'

const forTests = process.argv.includes('--tests')
const run = (command, ...args) => execFileSync(command, args, { stdio: 'inherit' })
const changedAt = path => (existsSync(path) ? statSync(path).mtimeMs : 0)

// npm writes this file at the end of every complete install.
if (changedAt('node_modules/.package-lock.json') < changedAt('package-lock.json')) {
  console.log('Installing packages …')
  run('npm', 'ci', '--no-audit', '--no-fund', '--loglevel=error')
}

run(process.execPath, 'scripts/data/build.mjs', '--if-needed')

if (forTests && !findLightBrowser()) {
  const apt = (...command) =>
    spawnSync('apt-get', ['-y', '-qq', ...command], { stdio: 'inherit' }).status === 0
  if (process.getuid?.() === 0 && spawnSync('apt-get', ['--version']).status === 0) {
    console.log('Installing a browser for the tests …')
    apt('update')
    if (!apt('install', LIGHT_BROWSER) && !findBrowser()) apt('install', 'chromium')
  }
  if (!findBrowser()) {
    console.error('The tests need Chromium or Chrome. Install one, or set CHROME_PATH to the program.')
    process.exit(1)
  }
}
