// Makes the production web build in dist/, with a worker that keeps the app on the device.
import { execFileSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { writeWorker } from './offlineCopy.mjs'

execFileSync('npx', ['expo', 'export', '--platform', 'web'], { stdio: 'inherit' })

// The first page waits for these faces, so the browser asks for them before it has read the scripts.
const fonts = readdirSync('dist/assets/assets/fonts').filter(name =>
  /^(Fredoka-Bold|Nunito-Bold|Nunito-Medium)\./.test(name),
)
const preloads = fonts.map(
  name => `<link rel="preload" as="font" crossorigin href="/assets/assets/fonts/${name}" />`,
)
const page = readFileSync('dist/index.html', 'utf8')

// No scripts but the app's own run in it, and the analytics tag where the build asks for one.
const inline = [...page.matchAll(/<script>(.*?)<\/script>/gs)].map(
  ([, text]) => `'sha256-${createHash('sha256').update(text).digest('base64')}'`,
)
const tag = process.env.EXPO_PUBLIC_FIREBASE_MEASUREMENT_ID ? ['https://www.googletagmanager.com'] : []
const scripts = ["'self'", ...inline, ...tag].join(' ')
const policy = `script-src ${scripts}; object-src 'none'; base-uri 'none'`

writeFileSync(
  'dist/index.html',
  page
    .replace('<head>', `<head>\n<meta http-equiv="Content-Security-Policy" content="${policy}" />`)
    .replace('</head>', `${preloads.join('\n')}</head>`),
)

const { count, bytes } = writeWorker('dist')
console.log(`Kept on the device: ${count} files, ${(bytes / 1e6).toFixed(1)} MB`)
