// Packs the app's typefaces for browsers, which read half as many bytes then. Run it after changing one.
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { convert } from 'fontverter'
import subsetFont from 'subset-font'

const FONTS = 'assets/fonts'
/** A newcomer's first page waits for these, with the letters of its own English text alone. */
const ON_FIRST_PAGE = ['Fredoka-Bold', 'Nunito-Bold', 'Nunito-Medium']
const ASCII = String.fromCharCode(...Array.from({ length: 95 }, (_, index) => 32 + index))
const LETTERS = `${ASCII}\u00A0–—‘’“”…·•`

const write = (folder, name, bytes) => writeFileSync(`${FONTS}/${folder}/${name}.woff2`, bytes)

for (const folder of ['web', 'firstPage']) mkdirSync(`${FONTS}/${folder}`, { recursive: true })
for (const file of readdirSync(FONTS).filter(file => file.endsWith('.ttf'))) {
  const font = readFileSync(`${FONTS}/${file}`)
  const name = file.replace('.ttf', '')
  write('web', name, await convert(font, 'woff2'))
  if (ON_FIRST_PAGE.includes(name)) {
    // Without the forms of letters that nobody asks for, such as small capitals.
    const options = { targetFormat: 'woff2', keepFeatures: ['kern', 'liga'] }
    write('firstPage', name, await subsetFont(font, LETTERS, options))
  }
}
