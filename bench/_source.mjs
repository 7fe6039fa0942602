// Lets a benchmark import the app's TypeScript: `await source('words/rhymes/searchRhymes')`.
import { fileURLToPath } from 'node:url'
import { createJiti } from 'jiti'

const src = fileURLToPath(new URL('../src/', import.meta.url))
const jiti = createJiti(import.meta.url, { alias: { '@': src } })

export const source = path => jiti.import(src + path)
