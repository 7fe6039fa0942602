import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { fileURLToPath } from 'node:url'

const root = fileURLToPath(new URL('../../', import.meta.url))

/** Paths start at the project's root. */
export const inProject = path => join(root, path)
export const readText = path => readFileSync(inProject(path), 'utf8')
export const readJson = path => JSON.parse(readText(path))

export function write(path, content) {
  mkdirSync(dirname(inProject(path)), { recursive: true })
  writeFileSync(inProject(path), content)
}
export const writeJson = (path, value) => write(path, JSON.stringify(value))
