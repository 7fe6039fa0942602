// Lets a benchmark import the app's TypeScript, as the browser runs it: `await source('words')`.
import { existsSync, readdirSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { createJiti } from 'jiti'

// All that the app's rules want of a page.
globalThis.document ??= new EventTarget()
globalThis.addEventListener ??= () => {}
globalThis.navigator ??= { userAgent: '' }
globalThis.window ??= globalThis
globalThis.Audio ??= class extends EventTarget {}

const inProject = path => fileURLToPath(new URL(`../${path}`, import.meta.url))
const webHalves = readdirSync(inProject('src/platform'))
  .map(service => [`@/platform/${service}`, inProject(`src/platform/${service}/index.web.ts`)])
  .filter(([, half]) => existsSync(half))

const jiti = createJiti(import.meta.url, {
  alias: {
    ...Object.fromEntries(webHalves),
    '@/platform/packagedData': inProject('bench/_packagedData.mjs'),
    '@': inProject('src'),
  },
})

export const source = path => jiti.import(inProject(`src/${path}`))
