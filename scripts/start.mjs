// Opens the app on localhost. Further arguments go to Expo, for example `npm start -- --port 8090`.
import { spawn } from 'node:child_process'

const hasDesktop = process.platform !== 'linux' || process.env.DISPLAY || process.env.WAYLAND_DISPLAY
const env = { ...process.env }
// Without a desktop there is no browser to open, and Expo would end with an error.
if (!hasDesktop) env.BROWSER ??= 'none'

const wishes = process.argv.slice(2)
const HOSTS = ['--host', '--lan', '--tunnel', '--localhost', '-m']
const namesHost = wishes.some(wish => HOSTS.includes(wish.split('=')[0]))
const options = ['start', '--web', ...(namesHost ? [] : ['--localhost']), ...wishes]
const expo = spawn(process.execPath, ['node_modules/expo/bin/cli', ...options], { stdio: 'inherit', env })
expo.on('exit', code => process.exit(code ?? 1))
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => expo.kill(signal))

// npm's shell keeps signals to itself: when it has gone, nobody waits for the server any more.
const { ppid } = process
setInterval(() => process.ppid !== ppid && expo.kill(), 1000).unref()
