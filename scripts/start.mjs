// Opens the app on localhost. Further arguments go to Expo, for example `npm start -- --port 8090`.
import { spawn } from 'node:child_process'

const hasDesktop = process.platform !== 'linux' || process.env.DISPLAY || process.env.WAYLAND_DISPLAY
const env = { ...process.env }
// Without a desktop there is no browser to open, and Expo would end with an error.
if (!hasDesktop) env.BROWSER ??= 'none'

const expo = spawn('npx', ['expo', 'start', '--web', ...process.argv.slice(2)], {
  stdio: 'inherit',
  env,
  shell: process.platform === 'win32',
})
expo.on('exit', code => process.exit(code ?? 1))
