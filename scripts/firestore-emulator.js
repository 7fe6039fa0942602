// Starts the Firestore emulator for the tests, where the machine has it.
const { execFileSync, spawn } = require('node:child_process')
const { existsSync, readFileSync, realpathSync } = require('node:fs')
const { createServer } = require('node:net')
const { dirname, join } = require('node:path')

/** It comes with the Google Cloud CLI, beside its own program. */
function findEmulator() {
  try {
    const gcloud = realpathSync(execFileSync('which', ['gcloud'], { encoding: 'utf8' }).trim())
    const program = join(dirname(gcloud), '../platform/cloud-firestore-emulator/cloud_firestore_emulator')
    return existsSync(program) ? program : null
  } catch {
    return null
  }
}

const freePort = () =>
  new Promise(resolve => {
    const server = createServer().listen(0, '127.0.0.1', () => {
      const { port } = server.address()
      server.close(() => resolve(port))
    })
  })

async function startEmulator(program) {
  const port = await freePort()
  const emulator = spawn(program, ['start', '--host=127.0.0.1', `--port=${port}`], { detached: true })
  await new Promise((resolve, reject) => {
    const read = data => String(data).includes('Dev App Server is now running') && resolve()
    emulator.stdout.on('data', read)
    emulator.stderr.on('data', read)
    emulator.on('exit', () => reject(new Error('The Firestore emulator did not start')))
  })
  const stop = () => {
    emulator.stdout.destroy()
    emulator.stderr.destroy()
    emulator.removeAllListeners()
    process.kill(-emulator.pid)
  }
  return { port, stop }
}

/** Fills it with the starter content and an owner. */
const seedEmulator = port =>
  execFileSync(process.execPath, [join(__dirname, 'seed-cloud.mjs')], {
    env: {
      ...process.env,
      FIRESTORE_PROJECT: 'demo-lyrivo',
      FIRESTORE_EMULATOR_HOST: `127.0.0.1:${port}`,
      BEATS_URL: 'https://beats.example',
      OWNER_UID: 'first',
      OWNER_EMAIL: 'first@host.example',
    },
    encoding: 'utf8',
  })

/** Until then everything is allowed. */
async function useRules(port) {
  const content = readFileSync(join(__dirname, '../firestore.rules'), 'utf8')
  const response = await fetch(`http://127.0.0.1:${port}/emulator/v1/projects/demo-lyrivo:securityRules`, {
    method: 'PUT',
    body: JSON.stringify({ rules: { files: [{ content }] } }),
  })
  if (!response.ok) throw new Error(`The rules were refused: ${await response.text()}`)
}

module.exports = { findEmulator, startEmulator, seedEmulator, useRules }
