// A media store for the makers' console: sound and pictures in a folder of this machine.
//   node scripts/media-server.mjs media
// PORT is 8095 when left out. With a cloud project it is open to the network, and to that project's makers:
//   EXPO_PUBLIC_FIREBASE_PROJECT_ID=my-project MEDIA_URL=https://media.host node scripts/media-server.mjs media
import { createServer } from 'node:http'
import { pathToFileURL } from 'node:url'
import { folderStore, Refusal } from './media/folderStore.mjs'
import { makersOf, onThisMachine } from './media/makers.mjs'
import { pathOf, sendFile } from './serve.mjs'

const FILES = '/files/'
const CROSS_ORIGIN = {
  'Access-Control-Allow-Origin': '*',
  'Access-Control-Allow-Headers': 'Authorization, Content-Type',
  'Access-Control-Allow-Methods': 'GET, PUT',
  'Access-Control-Max-Age': '3600',
}

function sendJson(response, status, body) {
  response
    .writeHead(status, { ...CROSS_ORIGIN, 'Content-Type': 'application/json' })
    .end(JSON.stringify(body))
}

/** Pages and pictures that run scripts do so without what belongs to the app at this address. */
const FILE_HEADERS = { ...CROSS_ORIGIN, 'Cache-Control': 'no-cache', 'Content-Security-Policy': 'sandbox' }

/** Artists' signed licences lie beside their sound. Makers are told of them, and nobody can fetch them. */
const isLicence = key => /\.pdf(:|$)/i.test(key) // on Windows "a.pdf::$DATA" is a.pdf, too

/** `letIn` throws for whoever may not see the store, or not write the `key` that it is told. */
export async function serveMedia({ folder, port, host, letIn, publicUrl }) {
  const store = await folderStore(folder)
  const server = createServer()
  const addressOf = key => {
    const base = (publicUrl ?? `http://localhost:${server.address().port}`).replace(/\/$/, '')
    return `${base}${FILES}${key.split('/').map(encodeURIComponent).join('/')}`
  }

  const operations = {
    async 'GET /list'(request, query) {
      await letIn(request)
      const { files, folders } = await store.list(query.get('prefix') ?? '', query.get('suffix') ?? '')
      return {
        files: files.map(file => ({ ...file, publicUrl: addressOf(file.key) })),
        folders,
        nextCursor: null,
      }
    },
    async 'PUT /upload'(request, query) {
      const key = query.get('key') ?? ''
      await letIn(request, key)
      await store.save(key, request, query.get('overwrite') === '1')
      return { key, publicUrl: addressOf(key) }
    },
  }

  async function answer(request, response) {
    const pathname = pathOf(request)
    if (pathname === null) throw new Refusal(400, 'This is no address')
    if (request.method === 'OPTIONS') return response.writeHead(204, CROSS_ORIGIN).end()
    if (request.method === 'GET' && pathname.startsWith(FILES) && !isLicence(pathname)) {
      const path = await store.pathOf(pathname.slice(FILES.length))
      return sendFile(request, response, path, FILE_HEADERS)
    }
    const operation = operations[`${request.method} ${pathname}`]
    if (!operation) throw new Refusal(404, 'Not found')
    const { searchParams } = new URL(request.url, 'http://localhost')
    sendJson(response, 200, await operation(request, searchParams))
  }

  server.on('request', (request, response) => {
    answer(request, response).catch(error => {
      if (!(error instanceof Refusal) && error.code !== 'ENOENT') console.error(error)
      const status = error.status ?? (error.code === 'ENOENT' ? 404 : 500)
      request.resume() // whoever still sends would not read the answer
      if (response.headersSent) response.destroy()
      else sendJson(response, status, { error: error.status ? error.message : 'The store could not do this' })
    })
  })
  return new Promise(resolve => server.listen(port, host, () => resolve(server)))
}

if (import.meta.url === pathToFileURL(process.argv[1]).href) {
  const { PORT = '8095', MEDIA_URL: publicUrl, EXPO_PUBLIC_FIREBASE_PROJECT_ID: project } = process.env
  const [folder] = process.argv.slice(2)
  if (!folder) {
    console.error('Name the folder: node scripts/media-server.mjs media')
    process.exit(1)
  }
  if (project && !/^https?:\/\/./.test(publicUrl)) {
    console.error(
      'MEDIA_URL is the address under which players reach this store, such as https://media.host.',
    )
    process.exit(1)
  }
  const access = project ? { letIn: makersOf(project) } : { letIn: onThisMachine, host: '127.0.0.1' }
  const server = await serveMedia({ folder, port: Number(PORT), publicUrl, ...access })
  const { port } = server.address()
  console.log(`Serving ${folder} on port ${port}`)
  console.log(`Build the app with EXPO_PUBLIC_R2_WORKER_URL=${publicUrl ?? `http://localhost:${port}`}`)
}
