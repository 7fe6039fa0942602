#!/usr/bin/env node
// Makes the word data from open data. `--if-needed`: only when it is missing or older than what makes it.
import { existsSync, readdirSync, statSync } from 'node:fs'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'

const root = fileURLToPath(new URL('../../', import.meta.url))
const SOURCES = ['scripts/data', 'data/wordChoices', 'data/keywords'].map(folder => join(root, folder))
const LAST_MADE = join(root, 'data/rhymes/dictionary.bin')

function isUpToDate() {
  if (!existsSync(LAST_MADE)) return false
  const made = statSync(LAST_MADE).mtimeMs
  const files = SOURCES.flatMap(folder => readdirSync(folder).map(name => join(folder, name)))
  return files.every(file => statSync(file).mtimeMs < made)
}

if (!process.argv.includes('--if-needed') || !isUpToDate()) {
  console.log('Making the word data …')
  const { makeWordData } = await import('./makeWordData.mjs')
  makeWordData()
}
