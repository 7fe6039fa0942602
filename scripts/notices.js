// Writes the notices of all packages whose code goes into the app into one file, which goes with it.
const { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } = require('node:fs')
const { dirname, join } = require('node:path')

const ROOT = join(__dirname, '..')
const PLACES = { web: 'dist', android: 'android/app/src/main/assets' }
const NOTICE = /^(licen[cs]e|notice|copying)/i

/** The folder of the package that a module belongs to; null for the app's own. */
const packageOf = path => /^(.*[\\/]node_modules[\\/](?:@[^\\/]+[\\/])?[^\\/]+)[\\/]/.exec(path)?.[1] ?? null

function noticeOf(folder) {
  const { license, author, repository } = JSON.parse(readFileSync(join(folder, 'package.json'), 'utf8'))
  const texts = readdirSync(folder, { withFileTypes: true })
    .filter(entry => entry.isFile() && NOTICE.test(entry.name))
    .map(({ name }) => readFileSync(join(folder, name), 'utf8').trim())
  if (texts.length > 0) return texts.join('\n\n')
  return [license, author?.name ?? author, repository?.url ?? repository].filter(Boolean).join('\n')
}

function noticesOf(modules) {
  const folders = new Set(
    [...modules].map(packageOf).filter(folder => folder && existsSync(join(folder, 'package.json'))),
  )
  const namesOf = new Map()
  for (const folder of [...folders].sort()) {
    const { name, version } = JSON.parse(readFileSync(join(folder, 'package.json'), 'utf8'))
    const notice = noticeOf(folder)
    namesOf.set(notice, [...(namesOf.get(notice) ?? []), `${name} ${version}`])
  }
  return [...namesOf]
    .map(([notice, names]) => `${[...new Set(names)].join('\n')}\n\n${notice}\n`)
    .join(`\n${'-'.repeat(80)}\n\n`)
}

/** Wraps the bundler's own way of writing files. */
exports.withNotices = serialize =>
  Object.assign((entry, first, graph, options) => {
    const { dev, platform } = graph.transformOptions
    const place = !dev && PLACES[platform]
    if (place) {
      const file = join(ROOT, place, 'licences.txt')
      mkdirSync(dirname(file), { recursive: true })
      writeFileSync(file, noticesOf([...graph.dependencies.keys(), ...first.map(({ path }) => path)]))
    }
    return serialize(entry, first, graph, options)
  }, serialize)
