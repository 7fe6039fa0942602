// Which sources a beat is made of: its track, what that imports, and what plays and mixes every beat.
import { createHash } from 'node:crypto'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'
import { CATALOGUE } from './compose.mjs'

const MANIFEST = new URL('manifest.json', import.meta.url)
const EDITIONS = new URL('editions.json', import.meta.url)
const ALWAYS = ['compose.mjs', 'mp3.mjs']
const BUILT_IN = 'ZLT007'

/** The built-in beat ships inside the app; the others lie beside it on the web. */
export const fileOf = id => (id === BUILT_IN ? `assets/audio/${id}.mp3` : `public/beats/${id}.mp3`)

const hash = parts => {
  const sum = createHash('sha256')
  for (const part of parts) sum.update(part)
  return sum.digest('hex').slice(0, 16)
}

function withImports(url, seen = new Map()) {
  if (seen.has(url.href)) return seen
  const text = readFileSync(url, 'utf8')
  seen.set(url.href, text)
  for (const [, path] of text.matchAll(/from '(\.{1,2}\/[^']+)'/g)) withImports(new URL(path, url), seen)
  return seen
}

export function sourceHash(id) {
  const seen = new Map()
  for (const path of [...ALWAYS, `tracks/${id}.mjs`]) withImports(new URL(path, import.meta.url), seen)
  const record = JSON.stringify(CATALOGUE.find(beat => beat.id === id))
  return hash([record, ...[...seen.values()].sort()])
}

export const fileHash = id => (existsSync(fileOf(id)) ? hash([readFileSync(fileOf(id))]) : null)

const readJson = url => (existsSync(url) ? JSON.parse(readFileSync(url, 'utf8')) : {})

/** Beats whose file is missing or does not belong to their source. */
export function staleBeats() {
  const manifest = readJson(MANIFEST)
  return CATALOGUE.map(beat => beat.id).filter(
    id => manifest[id]?.source !== sourceHash(id) || manifest[id]?.file !== fileHash(id),
  )
}

/** Devices that have the beat fetch it again when its edition changes, and only then. */
export function recordBeats(ids) {
  const manifest = readJson(MANIFEST)
  const editions = readJson(EDITIONS)
  for (const id of ids) {
    const before = manifest[id]?.file
    manifest[id] = { source: sourceHash(id), file: fileHash(id) }
    if (before && before !== manifest[id].file) editions[id] = (editions[id] ?? 1) + 1
  }
  writeSorted(MANIFEST, manifest)
  writeSorted(EDITIONS, editions)
}

function writeSorted(url, records) {
  const sorted = Object.fromEntries(CATALOGUE.flatMap(({ id }) => (id in records ? [[id, records[id]]] : [])))
  writeFileSync(url, `${JSON.stringify(sorted, null, 2)}\n`)
}
