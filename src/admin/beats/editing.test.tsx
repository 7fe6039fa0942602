import { act, render } from '@testing-library/react'
import { AuditContext } from '@/admin/content'
import { ConsoleData } from '@/admin/data'
import { useOpened } from '@/admin/tables'
import { type BeatRecord, CloudRefusal, FirestoreService, getCloud, Logger } from '@/core'
import { type Dialog, dialogs } from '@/platform/dialogs'
import { documents } from '@/platform/documents'
import { useBeatEditing } from './useBeatEditing'
import { type BeatEditorProps, type BeatForm, useBeatForm } from './useBeatForm'

// A maker, a colleague and a line of changing quality, pressed in random order. Titles consist of words that are typed
// once, so that each can be followed.

jest.mock('@react-navigation/native', () => ({
  useIsFocused: () => true,
  useNavigation: () => ({ addListener: () => () => {} }),
  useRoute: () => ({ key: 'console' }),
}))

/** The area of the beats, without anything to see. */
const area = {} as ReturnType<typeof useOpened<Partial<BeatRecord>>> & { form: BeatForm }

function Area() {
  const opened = useOpened<Partial<BeatRecord>>()
  const props = useBeatEditing(opened, true)
  Object.assign(area, opened)
  return opened.opened && <Form key={opened.opening} {...props} />
}
function Form(props: BeatEditorProps) {
  area.form = useBeatForm(props).form
  return null
}

/** The maker's words begin with m, those of the colleague with c. */
const wordsOf = (text = ''): string[] => text.match(/\b[mc]\d+\b/g) ?? []
const draft = () => (area.opened ? area.form.getState().draft : null)
const typedWords = () => wordsOf(draft()?.beatTitle)
const listedWords = () => ConsoleData.getState().beats.flatMap(({ beatTitle }) => wordsOf(beatTitle))
const keptTexts = () => Object.entries({ ...localStorage }).filter(([key]) => key.includes('.typing.'))
const keptWords = () => keptTexts().flatMap(([, text]) => wordsOf(text))

/** What the cloud has at this moment, past the line. */
async function storedBeats(): Promise<(BeatRecord & { beatTitle: string })[]> {
  const texts = [...(await documents.readGroup('beats'))]
  return texts.map(([key, text]) => ({ ...JSON.parse(text), beatId: key.slice('beats/'.length) }))
}
const store = (beat: BeatRecord) =>
  documents.replace(new Map([[`beats/${beat.beatId}`, JSON.stringify(beat)]]))

const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

/** What is on its way arrives, and nobody answers its questions. */
async function settle() {
  do {
    for (const dialog of dialogs.getOpen()) dialog.answer(null)
    await wait(60_000)
  } while (dialogs.getOpen().length > 0)
}

/** The same choices for the same seed. */
function choicesFrom(seed: number) {
  let state = seed * 7919
  return <T,>(list: readonly T[]) => {
    state = (state * 48271) % 2147483647
    return list[state % list.length] as T
  }
}

const FINE = { delayMs: 0, isOffline: false, isRefusing: false, losesAnswers: false }

/** Returns a function that changes the line to the cloud. */
async function connect() {
  const cloud = (await getCloud()) as Awaited<ReturnType<typeof getCloud>> & { weather: typeof FINE }
  const transact = cloud.transact.bind(cloud)
  const setLine = (change: Partial<typeof FINE>) => Object.assign(cloud.weather, FINE, change)
  jest.spyOn(cloud, 'transact').mockImplementation(async work => {
    if (cloud.weather.isRefusing) throw new CloudRefusal('denied', 'No')
    await transact(work)
    if (!cloud.weather.losesAnswers) return
    setLine({ isOffline: true })
    throw new Error('The line broke')
  })
  return setLine
}

const SEED = { beatId: 'NVO900', beatTitle: 'm0', artistId: 'NVO', url: 'https://host/a.mp3' }

async function beginAnew() {
  Logger.disableConsole()
  for (const name of ['warn', 'error'] as const) jest.spyOn(console, name).mockImplementation(() => {})
  jest.useFakeTimers({ doNotFake: ['queueMicrotask', 'setImmediate', 'nextTick'] })
  localStorage.clear()
  await documents.replace(new Map((await storedBeats()).map(({ beatId }) => [`beats/${beatId}`, null])))
  await FirestoreService.clearCache()
  AuditContext.setActor({ uid: 'maker' })
  await store(SEED)
}

const IN_FORM = ['type', 'type', 'type', 'save', 'save', 'leave']
const AT_TABLE = ['open', 'open', 'open', 'new']
const ANYWHERE = ['line', 'line', 'line', 'line', 'refresh', 'colleague', 'crash']
const DELAYS = [0, 400, 7000, 14_000]
const LOST = { losesAnswers: true }
const TROUBLES = [{ isOffline: true }, { isRefusing: true }, LOST, LOST, {}, {}, {}, {}]
const PAUSES = [0, 0, 0, 100, 500, 2000, 5000, 9000, 20_000]
const STEPS = 150

/** `SEEDS=1000 npx jest editing` plays for long, and `FIRST=17 SEEDS=1` plays one of them again. */
const { FIRST = 1, SEEDS } = process.env
const seeds = Array.from({ length: Number(SEEDS ?? 8) }, (_, index) => Number(FIRST) + index)
// The first that notices when a maker's own save is taken for a colleague's after a crash.
if (!SEEDS) seeds.push(25)

afterEach(settle)

test.each(seeds)(
  'no letter is lost unless somebody chose so, and no question lacks a cause: %i',
  async seed => {
    await beginAnew()
    const setLine = await connect()
    const oneOf = choicesFrom(seed)
    const log: string[] = []
    const check = (what: unknown, expected: unknown) => {
      const story = log.slice(-40).join('\n')
      expect([story, what]).toEqual([story, expected])
    }

    const alive = new Set(wordsOf(SEED.beatTitle))
    let count = 0
    const newWord = (who: 'm' | 'c') => {
      const word = `${who}${++count}`
      alive.add(word)
      return word
    }
    const giveUp = (words: readonly string[], except: readonly string[] = []) => {
      for (const word of words) if (!except.includes(word)) alive.delete(word)
    }

    /** What the colleague has made of each beat. */
    const theirs = new Map<string, string>()
    let crashes = 0
    /** An older text was taken up again. The colleague may have changed the beat several versions ago. */
    let isOlder = false

    /** Whether each question has a cause, and what its answer gives up. */
    const questions: Record<string, (answer: string | null) => unknown> = {
      'Save changes?': () => {},
      'Refresh Failed': () => {},
      'Exit without saving?': answer => {
        if (answer === 'Exit without saving') giveUp(typedWords(), listedWords())
      },
      'Replace the newer version?': async answer => {
        const beat = (await storedBeats()).find(({ beatId }) => beatId === draft()?.beatId) ?? SEED
        if (isOlder) check(theirs.has(beat.beatId), true)
        else check(beat.beatTitle, theirs.get(beat.beatId))
        if (answer === 'Replace') giveUp(wordsOf(beat.beatTitle), typedWords())
      },
      'Go on where you stopped?': answer => {
        check(crashes > 0, true)
        if (answer === 'Drop it') giveUp(keptWords(), listedWords())
        if (answer !== 'Go on typing') return
        isOlder = true
        giveUp(typedWords().filter(word => word.startsWith('m')))
      },
    }
    async function answer({ title, buttons = [] }: Dialog) {
      const text = title === 'Save changes?' ? 'Save' : (oneOf([...buttons, null])?.text ?? null)
      log.push(`"${title}" ${text}`)
      check(Object.keys(questions), expect.arrayContaining([title]))
      await questions[title]?.(text)
      return text
    }

    const open = (begin: () => void) => {
      isOlder = false
      return act(async () => begin())
    }
    const presses: Record<string, () => unknown> = {
      type: () => {
        const { artistId, url } = SEED
        const word = newWord('m')
        act(() => area.form.edit(({ beatTitle }) => ({ artistId, url, beatTitle: `${beatTitle} ${word}` })))
      },
      save: () => !area.form.getState().isBusy && act(async () => void area.form.save()),
      leave: () => act(async () => void area.form.leave()),
      open: () => {
        const beats = ConsoleData.getState().beats.filter(({ beatTitle }) => wordsOf(beatTitle).length > 0)
        if (beats.length > 0) return open(() => area.open(oneOf(beats)))
      },
      new: () => open(() => area.create()),
      refresh: () => act(async () => void ConsoleData.refresh('beats')),
      line: () => log.push(JSON.stringify(setLine({ delayMs: oneOf(DELAYS), ...oneOf(TROUBLES) }))),
      colleague: async () => {
        const beat = oneOf(await storedBeats())
        const beatTitle = `${beat.beatTitle} ${newWord('c')}`
        theirs.set(beat.beatId, beatTitle)
        await store({ ...beat, beatTitle })
      },
      crash: async () => {
        await wait(1200) // what was typed in the last second is lost
        const kept = keptTexts()
        page.unmount()
        await settle()
        // Unlike this app, one that has crashed tidies nothing up.
        for (const [key] of keptTexts()) localStorage.removeItem(key)
        for (const [key, text] of kept) localStorage.setItem(`${key.replace(/~.*/, '')}~${++crashes}`, text)
        page = render(<Area />)
      },
    }

    const close = ConsoleData.open()
    let page = render(<Area />)
    await wait(1000)
    for (let step = 0; step < STEPS; step++) {
      const isAsked = dialogs.getOpen().length > 0
      const name = oneOf(
        isAsked || oneOf([true, false, false, false]) ? ANYWHERE : draft() ? IN_FORM : AT_TABLE,
      )
      log.push(name)
      await presses[name]?.()
      await wait(oneOf(PAUSES))
      for (const dialog of dialogs.getOpen()) {
        if (oneOf([true, false, false])) continue
        const text = await answer(dialog)
        await act(async () => dialog.answer(text))
      }
      const stored = (await storedBeats()).map(({ beatTitle }) => wordsOf(beatTitle))
      log.push(
        `  ${draft()?.beatId}: ${typedWords().slice(-4)} of ${stored.map(words => words.slice(-4)).join(' | ')}`,
      )
      const present = [...stored.flat(), ...typedWords(), ...keptWords()]
      const lost = [...alive].filter(word => !present.includes(word))
      const doubled = [...alive].filter(word => stored.filter(words => words.includes(word)).length > 1)
      // Without an id it was refused one of somebody else, and gets another.
      const error = draft()?.beatId && area.form.getState().error
      check({ lost, doubled, error }, { lost: [], doubled: [], error: expect.not.stringContaining('taken') })
    }
    page.unmount()
    close()
  },
)
