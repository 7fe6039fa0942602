#!/usr/bin/env node
// Makes the word data from open data, and the content that a new app starts with.
// `--if-needed`: only when it is missing or older than what makes it.
import { existsSync, mkdirSync, readdirSync, statSync } from 'node:fs'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { EXPORTED_FILES, layExportedContent } from './exportedContent.mjs'

process.chdir(fileURLToPath(new URL('../../', import.meta.url)))
const SOURCES = [
  'scripts/data',
  'data/wordChoices',
  'data/keywords',
  'data/content',
  'assets/artists',
  'assets/announcements',
  'beats/catalogue.json',
  'package-lock.json', // the words' packages
  'beats/editions.json',
]
const LAST_MADE = 'data/patterns/rhyme-patterns.json'

function isUpToDate() {
  if (!existsSync(LAST_MADE)) return false
  const made = statSync(LAST_MADE).mtimeMs
  const exported = EXPORTED_FILES.map(name => join('data', name)).filter(existsSync)
  return [...SOURCES.flatMap(filesIn), 'data', ...exported].every(path => statSync(path).mtimeMs <= made)
}

const filesIn = path =>
  statSync(path).isDirectory() ? readdirSync(path).map(name => join(path, name)) : [path]

if (!process.argv.includes('--if-needed') || !isUpToDate()) {
  console.log('Making words and content …')
  const { makeStarterContent } = await import('./starterContent.mjs')
  const { makeOwnMedia } = await import('./ownMedia.mjs')
  const { makeWordData } = await import('./makeWordData.mjs')
  mkdirSync('data/colors', { recursive: true }) // made later, by the bundler, it would date `data` anew
  makeStarterContent()
  makeOwnMedia()
  makeWordData()
  layExportedContent('data')
}
