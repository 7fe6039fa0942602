// The web build from a host that moves on to new versions, and answers wrongly, in part or not at all.
import { cpSync, mkdtempSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { writeWorker } from '../../scripts/offlineCopy.mjs'
import { sendFile, serve } from '../../scripts/serve.mjs'

const SCRIPTS = '_expo/static/js/web'

const ANSWERS = {
  /** As hosts do with files that they do not have, or not yet. */
  lies: response =>
    response
      .writeHead(200, { 'Content-Type': 'text/html', 'Cache-Control': 'max-age=31536000, immutable' })
      .end('<!doctype html><title>Elsewhere</title>'),
  isSilent() {},
  stopsHalfWay(response) {
    response.writeHead(200, { 'Content-Type': 'text/javascript' })
    response.write('// the rest never comes')
  },
  isDown: response => response.writeHead(503).end(),
  /** As file stores do after an upload without types. */
  mislabels: (response, path) => sendFile(response.req, response, path, { 'Content-Type': 'text/plain' }),
}
export const TROUBLES = Object.keys(ANSWERS)

const FAULT = 'throw new Error("A fault")\n'

/** Every script has a new name, as after any build that changes them. */
function moveOn(folder, version, isFaulty) {
  const scripts = join(folder, SCRIPTS)
  const renamed = text => text.replace(/(-[0-9a-f]{32})(\.v\d+)?\.js/g, `$1.v${version}.js`)
  for (const path of [join(folder, 'index.html'), ...readdirSync(scripts).map(name => join(scripts, name))]) {
    const sound = renamed(readFileSync(path, 'utf8')).replace(FAULT, '')
    writeFileSync(path, isFaulty && path.endsWith('.js') ? FAULT + sound : sound)
    renameSync(path, renamed(path))
  }
  writeWorker(folder)
}

export async function serveMoving() {
  const [, first] = /(index-[0-9a-f]{32})/.exec(readFileSync('dist/index.html', 'utf8'))
  const folder = mkdtempSync(join(tmpdir(), 'lyrivo-host-'))
  cpSync('dist', folder, { recursive: true })
  const host = {
    url: '',
    version: 1,
    /**
     * One of `TROUBLES`, with the addresses that have it.
     * @type {{ kind: string; at: RegExp } | null}
     */
    trouble: null,
    firstScript: new RegExp(first),
    laterScripts: new RegExp(`/(?!${first})index-`),
    moveOn: ({ isFaulty = false } = {}) => moveOn(folder, ++host.version, isFaulty),
    beginWorkerWith(code) {
      const worker = join(folder, 'service-worker.js')
      writeFileSync(worker, `${code}\n${readFileSync(worker, 'utf8')}`)
    },
    /** What hangs breaks off. */
    recover() {
      host.trouble = null
      server.closeAllConnections()
    },
    close() {
      server.closeAllConnections()
      server.close()
      rmSync(folder, { recursive: true })
    },
  }
  const server = await serve(folder, 0, (pathname, response) => {
    if (!host.trouble?.at.test(response.req.url)) return false
    ANSWERS[host.trouble.kind](response, join(folder, pathname))
    return true
  })
  host.url = `http://localhost:${server.address().port}/`
  return host
}

/** Which version a page runs: the names of its scripts tell. */
export const versionOf = page =>
  page.evaluate(() =>
    Number(/\.v(\d+)\.js/.exec(Array.from(document.scripts, ({ src }) => src).join())?.[1] ?? 1),
  )
