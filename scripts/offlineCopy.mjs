// Writes the worker that keeps a web build on the device, and the list of its files with the hash of each.
import { createHash } from 'node:crypto'
import { readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join, relative, sep } from 'node:path'
import { TYPES } from './serve.mjs'

const WORKER = 'service-worker.js'
const LIST = 'files.json'

/**
 * Beats are kept by the player's own downloads, word information from its first use on; what only makers,
 * developers and systems without emoji see never. Nor are the artists' pages: some hosts send the app's own in their
 * place, and one wrong file ends the whole copy.
 */
const LEFT_OUT = [
  /^\/beats\//,
  /^\/artists\//,
  /^\/assets\/data\/wordInfo\//,
  /\/(developer|makers|live|ownBucket|storage)-[^/]*\.js$/,
  /\/characters\//,
  /\/twemoji\./,
  /^\/(icon\.png|metadata\.json|files\.json|service-worker\.js)$/,
]

export function writeWorker(folder) {
  const names = readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter(entry => entry.isFile())
    .map(entry => `/${relative(folder, join(entry.parentPath, entry.name)).split(sep).join('/')}`)
  const kept = names.filter(name => !LEFT_OUT.some(pattern => pattern.test(name))).sort()
  let bytes = 0
  const files = kept.map(name => {
    const contents = readFileSync(join(folder, name))
    bytes += contents.length
    return [name, createHash('sha256').update(contents).digest('base64')]
  })
  const source = readFileSync(new URL('../src/platform/offline/worker.js', import.meta.url), 'utf8')
  writeFileSync(join(folder, WORKER), `const TYPES = ${JSON.stringify(TYPES, null, 1)}\n\n${source}`)
  writeFileSync(join(folder, LIST), JSON.stringify(Object.fromEntries(files), null, 1))
  return { count: files.length, bytes }
}
