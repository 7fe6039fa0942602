// Lists the colours that our sources write by hand instead of taking them from the theme, and which of those
// sources each screen draws. The developer's colour audit reads it.
const { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, writeFileSync } = require('node:fs')
const { dirname, join, relative, sep } = require('node:path')
const { sourcesOf } = require('./doors')

const ROOT = join(__dirname, '..')
const SCREENS = join(ROOT, 'screens')
const TABLE = join(ROOT, 'data/colors/handWritten.json')

/** Here the theme's own colours stand. */
const PALETTES = /^src\/design\/(theme|tokens)\//
const HEX = /#(?:[\da-f]{6}|[\da-f]{3})(?!\w)/gi
const COMMENT = /^\s*(\/\/|\/?\*)/

/** From the project's root, without its ending. */
const nameOf = file =>
  relative(ROOT, file)
    .split(sep)
    .join('/')
    .replace(/\.tsx?$/, '')

function colorsIn(text) {
  return text.split('\n').flatMap((line, index) => {
    if (COMMENT.test(line)) return []
    return (line.match(HEX) ?? []).map(hex => ({ hex: hex.toLowerCase(), line: index + 1 }))
  })
}

const isSource = name => /\.tsx?$/.test(name) && !name.includes('.test.')

exports.listColors = () => {
  const texts = new Map()
  for (const folder of ['screens', 'src']) {
    for (const name of readdirSync(join(ROOT, folder), { recursive: true }).filter(isSource)) {
      const file = join(ROOT, folder, name)
      texts.set(file, readFileSync(file, 'utf8'))
    }
  }
  const colors = new Map()
  for (const [file, text] of texts) {
    const found = PALETTES.test(nameOf(file)) ? [] : colorsIn(text)
    if (found.length > 0) colors.set(file, found)
  }

  const sources = new Map()
  const drawnBy = screen => {
    const drawn = new Set([screen])
    for (const file of drawn) {
      if (!sources.has(file)) sources.set(file, sourcesOf(file, texts.get(file)))
      for (const source of sources.get(file)) drawn.add(source)
    }
    return [...drawn].filter(file => colors.has(file)).map(nameOf)
  }
  const screens = [...texts.keys()].filter(file => file.startsWith(SCREENS) && file.endsWith('.tsx'))
  const drawn = Object.fromEntries(screens.map(screen => [nameOf(screen), drawnBy(screen)]))
  const byName = [...colors].map(([file, found]) => [nameOf(file), found])
  const order = ([a], [b]) => a.toLowerCase().localeCompare(b.toLowerCase())
  return { colors: Object.fromEntries(byName.sort(order)), drawn }
}

/** Runs whenever the bundler or the unit tests start, which may be at the same time. */
exports.writeColors = () => {
  const text = JSON.stringify(exports.listColors())
  if (existsSync(TABLE) && readFileSync(TABLE, 'utf8') === text) return
  mkdirSync(dirname(TABLE), { recursive: true })
  const unfinished = `${TABLE}.${process.pid}`
  writeFileSync(unfinished, text)
  renameSync(unfinished, TABLE)
}
