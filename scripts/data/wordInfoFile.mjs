const PAGE_BYTES = 16 * 1024
const FORMAT = 'word information 1'

/**
 * Cuts ASCII lines (a word, a tab, and what is known of it) into pages of one length, so that a word is found
 * by reading two of them: the first names the format and then the first word of every other page, one per line.
 * A page holds whole lines and ends in empty ones.
 */
export function inPages(lines) {
  const pages = []
  let page = ''
  for (const line of lines) {
    if (page.length + line.length >= PAGE_BYTES) {
      pages.push(page)
      page = ''
    }
    page += `${line}\n`
  }
  pages.push(page)
  const index = [FORMAT, ...pages.map(text => text.slice(0, text.indexOf('\t')))].join('\n')
  return [index, ...pages].map(filled).join('')
}

function filled(page) {
  if (page.length > PAGE_BYTES) throw new Error(`A page of word information has ${page.length} bytes`)
  return page.padEnd(PAGE_BYTES, '\n')
}
