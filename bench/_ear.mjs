// Records what a browser plays, with the time at which each sample is heard. Needs PulseAudio.
import { spawn } from 'node:child_process'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'

const SAMPLES_PER_MS = 48
/** The output plays in blocks of this length and hands each over when the one before it begins. */
const BLOCK_MS = 5
/** The recording's clock strays a little: each click is placed by the blocks around it. */
const NEIGHBOURS = 100

const now = () => performance.timeOrigin + performance.now()
const pause = ms => new Promise(resolve => setTimeout(resolve, ms))

const started = child => new Promise((resolve, reject) => child.once('spawn', resolve).once('error', reject))

/** Answers null where PulseAudio is missing. Start the browser with `env`. */
export async function listen() {
  const home = mkdtempSync(join(tmpdir(), 'ear-'))
  const socket = join(home, 'socket')
  const env = { ...process.env, HOME: home, XDG_RUNTIME_DIR: home, PULSE_SERVER: `unix:${socket}` }
  const load = ['-L', 'module-null-sink sink_name=ear rate=48000 channels=1 channel_map=mono']
  const connect = ['-L', `module-native-protocol-unix auth-anonymous=1 socket=${socket}`]
  const options = ['-n', '--daemonize=no', '--exit-idle-time=-1', '--use-pid-file=no', ...load, ...connect]
  const daemon = spawn('pulseaudio', options, { env, stdio: 'ignore' })
  process.once('exit', () => daemon.kill('SIGKILL')) // also when the benchmark fails
  try {
    await started(daemon)
  } catch {
    return null
  }
  await pause(1000)

  const format = ['--rate=48000', '--channels=1', '--format=s16le', '--raw', `--latency-msec=${BLOCK_MS}`]
  const recorder = spawn('parec', ['--device=ear.monitor', ...format], {
    env,
    stdio: ['ignore', 'pipe', 'ignore'],
  })
  const blocks = []
  let length = 0
  recorder.stdout.on('data', bytes => {
    length += bytes.length / 2
    blocks.push({ bytes, end: length, startOfAll: now() - length / SAMPLES_PER_MS })
  })
  await pause(500)

  return {
    env,
    /** When each click was heard, in epoch milliseconds. */
    stop() {
      recorder.kill()
      daemon.kill('SIGKILL')
      rmSync(home, { recursive: true, force: true })
      return clicksIn(Buffer.concat(blocks.map(({ bytes }) => bytes))).map(sample => {
        const block = blocks.findIndex(({ end }) => end > sample)
        const around = blocks.slice(Math.max(0, block - NEIGHBOURS), block + NEIGHBOURS)
        // A busy machine delivers late, never early.
        const startOfAll = Math.min(...around.map(block => block.startOfAll))
        return startOfAll + BLOCK_MS + sample / SAMPLES_PER_MS
      })
    },
  }
}

const LONGEST_CLICK_MS = 300

function clicksIn(bytes) {
  const samples = new Int16Array(bytes.buffer, bytes.byteOffset, Math.floor(bytes.length / 2))
  const loudest = samples.reduce((peak, sample) => Math.max(peak, Math.abs(sample)), 0)
  const clicks = []
  for (let index = 0; index < samples.length; index++) {
    if (Math.abs(samples[index]) < loudest * 0.3) continue
    clicks.push(index)
    index += LONGEST_CLICK_MS * SAMPLES_PER_MS
  }
  return clicks
}
