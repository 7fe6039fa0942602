// The makers' writes on the embedded backend, in a real browser, and the rules of the cloud's on its emulator.
import { spawnSync } from 'node:child_process'
import { readdirSync, readFileSync } from 'node:fs'
import { figure, shares } from './_figures.mjs'
import { withPage } from './_page.mjs'

const BEATS = 3000
const LIST_BYTES = 200_000
const EDITS = 60
const HISTORIES = 1000

/** The number under which the page knows the module that exports this name. */
function moduleWith(file, text) {
  // The bundle is cut at each line that begins with `__d(`, so every piece holds one module. A
  // piece ends with the module's number and the list of those it needs: from `…,412,[5,9]);` the
  // pattern takes 412. If no module holds the text, there is no match and the `[1]` throws, which
  // ends the benchmark here.
  const folder = 'dist/_expo/static/js/web/'
  const name = readdirSync(folder).find(name => name.startsWith(`${file}-`))
  const modules = readFileSync(folder + name, 'utf8').split(/^__d\(/m)
  return Number(/,(\d+),\[[^\]]*\]\);?\s*$/.exec(modules.find(module => module.includes(text)))[1])
}

/** Runs in the page, with the console's own modules. */
async function measure({ writes, log, count, bytes, edits, histories }) {
  // `__r` is the bundler's own require and takes a module's number. Playwright sends this function
  // to the page as text, so it sees only its argument and the page's globals; that is why the
  // constants above are handed in.
  const { FirestoreService } = window.__r(writes)
  const { revertAuditEntry } = window.__r(log)
  const beats = Array.from({ length: count }, (_, index) => ({
    beatId: `B${index}`,
    beatTitle: 'Beat',
    url: 'x',
  }))
  await FirestoreService.importBeats(beats)
  // 200,000 / 40 gives 5000 words. One such as `{"word":"word 1234","familyId":1234}` takes nearly
  // 40 bytes as JSON.
  const words = Array.from({ length: bytes / 40 }, (_, index) => ({ word: `word ${index}`, familyId: index }))
  await FirestoreService.importWordList({ id: 'long', name: 'Long', words })
  const times = []
  for (let edit = 0; edit < edits; edit++) {
    const startedAt = performance.now()
    // Only the description is sent, so the time is that of a small edit to a list whose 5000 words
    // stay as they are.
    await FirestoreService.importWordList({ id: 'long', description: `Edit ${edit}` })
    times.push(performance.now() - startedAt)
  }

  const open = () =>
    new Promise(resolve => {
      // Opened after the imports above, since an open that names no version would itself create an
      // empty database if there were none.
      indexedDB.open('lyrivo-documents').onsuccess = ({ target }) => resolve(target.result)
    })
  const store = (await open()).transaction.bind(await open())
  const ask = request =>
    new Promise(resolve => {
      request.onsuccess = () => resolve(request.result)
    })
  // Each call begins a transaction of its own: IndexedDB ends one as soon as it has no request
  // pending, so none could be kept across the service's writes.
  const documents = () => store('documents').objectStore('documents')
  const stored = async id => (await ask(documents().get(`artists/${id}`))) ?? 'null'
  const latestEntry = async () => {
    const range = IDBKeyRange.bound('adminAuditLog/', 'adminAuditLog/\uffff')
    const cursor = await ask(documents().openCursor(range, 'prev'))
    return { ...JSON.parse(cursor.value), id: cursor.key.slice('adminAuditLog/'.length) }
  }
  let wrong = 0
  for (let history = 0; history < histories; history++) {
    const artistId = `H${history}`
    const steps = []
    for (let step = 0; step < 3; step++) {
      const before = await stored(artistId)
      const fields = { [`field${Math.floor(Math.random() * 3)}`]: Math.random(), releaseDate: '2026-05-01' }
      // Step 0 always imports, so a later delete finds an artist that has existed.
      if (step && Math.random() < 0.3) await FirestoreService.softDeleteArtist(artistId)
      else await FirestoreService.importArtist({ artistId, ...fields })
      steps.push({ before, entry: await latestEntry() })
    }
    // Any of the three steps may be chosen, not just the last. If it is the first, `before` is
    // 'null' and the revert must leave no artist behind.
    const { before, entry } = steps[Math.floor(Math.random() * steps.length)]
    await revertAuditEntry(entry)
    if ((await stored(artistId)) !== before) wrong++
  }
  return { times, wrong }
}

await withPage(async ({ page, url }) => {
  await page.addInitScript(() => {
    localStorage.setItem('@Lyrivo:stats', JSON.stringify({ version: 1, hasCompletedOnboarding: true }))
    localStorage.setItem('@Lyrivo:dev_mode', 'true')
  })
  await page.setViewportSize({ width: 1440, height: 900 })
  await page.goto(url)
  await page.getByRole('button', { name: 'Tap anywhere to continue' }).click()
  await page.getByRole('link', { name: 'DMS' }).click()
  // `__r` can hand out only modules whose bundle has been loaded, so the console has to be on show
  // before `measure` runs.
  await page.getByRole('button', { name: 'Sign In' }).waitFor()
  const { times, wrong } = await page.evaluate(measure, {
    writes: moduleWith('makers', 'bulkDeleteBeats:'),
    log: moduleWith('makers', 'revertBySessionId='),
    count: BEATS,
    bytes: LIST_BYTES,
    edits: EDITS,
    histories: HISTORIES,
  })
  figure(`an edit of a 200 KB list beside ${BEATS} beats`, shares(times, 0.5, 0.95), { digits: 1, most: 25 })
  figure('versions that came back changed', wrong, { unit: `of ${HISTORIES}`, most: 0 })
})

/**
 * With `--json` Jest writes its results to stdout. A run cut off by the timeout leaves no whole
 * JSON, and the parse below throws.
 */
const { stdout } = spawnSync('npx jest firebase/rules --json', {
  shell: true,
  encoding: 'utf8',
  timeout: 5 * 60_000,
})
const [rules] = JSON.parse(stdout).testResults.flatMap(({ assertionResults }) => assertionResults)
if (rules.status === 'passed') {
  figure("every role's rights on the emulator", rules.duration / 1000, { unit: 's', digits: 1, most: 10 })
} else {
  console.log(`    the rules: ${rules.status} (${rules.title})`)
}
