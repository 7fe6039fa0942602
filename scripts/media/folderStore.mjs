import { randomUUID } from 'node:crypto'
import { createWriteStream } from 'node:fs'
import { link, mkdir, readdir, realpath, rename, rm, stat } from 'node:fs/promises'
import { dirname, join, relative, sep } from 'node:path'
import { pipeline } from 'node:stream/promises'

/** Half-written uploads lie here. Names that begin with a dot are never listed or served. */
const UPLOADS = '.uploads'

const isKey = key =>
  key.length <= 1024 &&
  // biome-ignore lint/suspicious/noControlCharactersInRegex: no file name may hold them
  key.split('/').every(name => /^[^.\\\x00-\x1f][^\\\x00-\x1f]*$/.test(name))

/** What the server answers with in place of a result. */
export class Refusal extends Error {
  constructor(status, message) {
    super(message)
    this.status = status
  }
}

const nothingThere = error => {
  if (error.code === 'ENOENT' || error.code === 'ENOTDIR') return []
  throw error
}

const TAKEN = new Set(['EEXIST', 'EISDIR', 'ENOTDIR', 'ENOTEMPTY'])

/** Files by key, in a folder and nowhere else. */
export async function folderStore(folder) {
  await mkdir(folder, { recursive: true })
  const root = await realpath(folder)
  const isInside = path => path === root || path.startsWith(root + sep)

  /** Where a key lies, also if nothing is there yet. */
  async function pathOf(key) {
    if (!isKey(key)) throw new Refusal(400, `"${key}" is no key`)
    const path = join(root, key)
    let parent = path
    let real = null
    while (real === null) {
      real = await realpath(parent).catch(() => null)
      parent = dirname(parent)
    }
    if (!isInside(real)) throw new Refusal(400, `"${key}" leads out of the store`)
    return path
  }

  async function describe(path) {
    const { size, mtime } = await stat(path)
    return { key: relative(root, path).split(sep).join('/'), size, lastModified: mtime.toISOString() }
  }

  return {
    pathOf,

    /**
     * Everything below a folder, and the names of its folders. Of the whole store only what lies at the top: it may
     * be large.
     */
    async list(prefix, suffix) {
      const top = prefix ? await pathOf(prefix.replace(/\/$/, '')) : root
      const found = await readdir(top, { recursive: prefix !== '', withFileTypes: true }).catch(nothingThere)
      const entries = found.filter(
        entry => !/(^|[\\/])\./.test(relative(root, join(entry.parentPath, entry.name))),
      )
      const paths = entries.filter(entry => entry.isFile()).map(entry => join(entry.parentPath, entry.name))
      const wanted = paths.filter(path => path.toLowerCase().endsWith(suffix.toLowerCase())).sort()
      return {
        files: await Promise.all(wanted.map(describe)),
        folders: entries
          .filter(entry => entry.isDirectory() && entry.parentPath === top)
          .map(({ name }) => name)
          .sort(),
      }
    },

    /** The file appears whole or not at all, and takes the place of another one only if it may. */
    async save(key, contents, mayReplace) {
      const path = await pathOf(key)
      const upload = join(root, UPLOADS, randomUUID())
      try {
        await mkdir(dirname(upload), { recursive: true })
        await pipeline(contents, createWriteStream(upload))
        await mkdir(dirname(path), { recursive: true })
        await (mayReplace ? rename(upload, path) : link(upload, path))
      } catch (error) {
        if (TAKEN.has(error.code)) throw new Refusal(409, `"${key}" is taken`)
        throw error
      } finally {
        await rm(upload, { force: true })
      }
    },
  }
}
