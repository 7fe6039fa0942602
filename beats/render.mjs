// `npm run beats` renders the beats that changed; `-- ID...` those named; `-- --stale` only lists what changed;
// `-- --to FOLDER ID...` renders drafts elsewhere and leaves the app's files alone.
import { mkdirSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import { parseArgs } from 'node:util'
import { isMainThread, parentPort, Worker, workerData } from 'node:worker_threads'
import { CATALOGUE, composeBeat } from './compose.mjs'
import { encodeMp3 } from './mp3.mjs'
import { fileOf, recordBeats, staleBeats } from './source.mjs'

const KBPS = 160
/** Each needs up to 700 MB. */
const WORKERS = 4

async function renderBeat(id, file) {
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(file, await encodeMp3(await composeBeat(id), KBPS))
}

function renderInWorker(job) {
  return new Promise((resolve, reject) => {
    const worker = new Worker(new URL(import.meta.url), { workerData: job })
    worker.once('message', resolve)
    worker.once('error', reject)
  })
}

async function renderAll(ids, fileFor) {
  const lengthOf = id => CATALOGUE.find(beat => beat.id === id).lengthMs
  // The longest first: nobody then waits for one late starter.
  const waiting = ids.toSorted((a, b) => lengthOf(b) - lengthOf(a))
  const work = async () => {
    for (let id = waiting.shift(); id; id = waiting.shift()) {
      await renderInWorker({ id, file: fileFor(id) })
      console.log(fileFor(id))
    }
  }
  await Promise.all(Array.from({ length: WORKERS }, work))
}

async function main() {
  const { values, positionals } = parseArgs({
    options: { stale: { type: 'boolean' }, to: { type: 'string' } },
    allowPositionals: true,
  })
  const unknown = positionals.filter(id => !CATALOGUE.some(beat => beat.id === id))
  if (unknown.length) throw new Error(`Not in catalogue.json: ${unknown.join(', ')}`)
  const ids = positionals.length ? positionals : values.to ? CATALOGUE.map(beat => beat.id) : staleBeats()
  if (values.stale) {
    if (ids.length) console.log(ids.join('\n'))
  } else if (values.to) {
    await renderAll(ids, id => `${values.to}/${id}.mp3`)
  } else {
    await renderAll(ids, fileOf)
    recordBeats(ids)
  }
}

if (isMainThread) await main()
else {
  await renderBeat(workerData.id, workerData.file)
  parentPort.postMessage('done')
}
