/*
 * Renders the whole beat editor with the real playback managers on top of a fake engine, and works
 * it through buttons and fields as a user would. The fake keeps a small state and emits the audio
 * events, so the tests can compare what the form says, what the managers report and what the
 * engine does. The engine, its state and the managers are shared by all tests here, and so is the
 * resolver of the slow file. The tests cover the timing studio, previews that are left too early,
 * and the rules for IDs, genres and saving.
 */
import { NavigationContainer } from '@react-navigation/native'
import { act, fireEvent, render, screen } from '@testing-library/react'
import { EditorsShown } from '@/components/editor'
import { startManagers } from '@/components/playback'
import { type ArtistRecord, type BeatRecord, EventBus, Logger } from '@/core'
import { ThemeProvider } from '@/design'
import { createPlainStack } from '@/design/testStack'
import { dialogs } from '@/platform/dialogs'
import { type AudioEngine, BPMTracker, engineSlot, PlaybackManager, QueueManager } from '@/playback'
import { BeatEditor } from './BeatEditor'

jest.mock('react-native-safe-area-context', () => ({
  ...jest.requireActual('react-native-safe-area-context'),
  useSafeAreaInsets: () => ({ top: 0, bottom: 0 }),
}))

// jsdom has no canvas.
jest.mock('../../components/rhyme/LiveGrid', () => ({ LiveGrid: () => null, liveGridHeight: () => 0 }))

/** Lets the slow file arrive. */
let arrive = () => {}

/** Takes every file but the one that is missing. */
const engine = {
  _engineName: 'stream',
  state: { isPlaying: false, duration: 200, position: 0 },
  // The address decides the outcome: "missing" fails, "slow" waits until arrive is called, and
  // others load at once. The position goes back to 0 only when a load succeeds. Each slow load
  // puts its own resolver into arrive, so an earlier one is lost unless the test has kept it.
  async load(uri: string) {
    if (uri.includes('missing')) throw new Error('404')
    if (uri.includes('slow')) await new Promise<void>(resolve => (arrive = resolve))
    engine.state.position = 0
  },
  // Changes the state before it emits, as pause, stop and seekTo do, so a listener that looks at
  // the engine finds it up to date.
  async play() {
    engine.state.isPlaying = true
    EventBus.emit('AUDIO_PLAYING', { position: 0, engine: 'stream' })
  },
  async pause() {
    engine.state.isPlaying = false
    EventBus.emit('AUDIO_PAUSED', { position: 0, engine: 'stream' })
  },
  async stop() {
    engine.state.isPlaying = false
    EventBus.emit('AUDIO_STOPPED', { position: 0, engine: 'stream' })
  },
  async seekTo(seconds: number) {
    engine.state.position = seconds
    EventBus.emit('AUDIO_SEEKED', { toPosition: seconds, engine: 'stream' })
  },
  async setVolume() {},
  async releaseAll() {
    engine.state.isPlaying = false
  },
  // The state counts in seconds, this in milliseconds: 20 becomes 20,000.
  getRawPositionMs: () => engine.state.position * 1000,
}

const artists = [
  { artistId: 'NVO', artistName: 'Nova', r2FolderName: 'nova' },
  { artistId: 'SOL', artistName: 'Sol' },
] as ArtistRecord[]
const beat = {
  beatId: 'NVO001',
  beatTitle: 'Platform',
  artistId: 'NVO',
  url: 'https://host/platform.mp3',
  beatBpm: 120,
  beatDropMs: 10_000,
  beatEndMs: 90_000,
}

const Stack = createPlainStack()

/**
 * Answers with the values it was given, as if they had been stored unchanged.
 */
const onSave = jest.fn(async values => values as Partial<BeatRecord>)

/**
 * A beat without an ID makes it a form for a new one. Rendering again with isShown false hides the
 * same editor without unmounting it, which is how the tests leave it and come back.
 */
const editorOn = (initialBeat: Partial<BeatRecord> | null, isShown = true) => (
  <ThemeProvider>
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="Console">
          {() => (
            <EditorsShown value={isShown}>
              <BeatEditor
                initialBeat={initialBeat}
                isCreate={!initialBeat?.beatId}
                permissions={{ canSave: true, canDelete: true }}
                artists={artists}
                beats={[beat]}
                availableGenres={['Trap', 'Drill', 'Funk', 'Chill']}
                availableMoods={[]}
                onSave={onSave}
                onDelete={async () => {}}
                onCancel={() => {}}
              />
            </EditorsShown>
          )}
        </Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>
  </ThemeProvider>
)

/**
 * The async act lets the promises that a press sets off settle before the test goes on.
 */
const press = (name: string | RegExp) =>
  act(async () => void fireEvent.click(screen.getByRole('button', { name })))
const field = (label: string) => screen.getByLabelText(label) as HTMLInputElement
/**
 * Leaves out the blur on purpose of the tests that follow: the value has to count while the field
 * still has the focus.
 */
function type(label: string, text: string) {
  fireEvent.focus(field(label))
  fireEvent.change(field(label), { target: { value: text } })
}
/**
 * What the tracker goes by at this moment, to be compared with the form's BPM and drop.
 */
const clock = () => {
  const { bpm, beatDropMs } = BPMTracker.getState()
  return [bpm, beatDropMs]
}

beforeAll(async () => {
  Logger.disableConsole()
  // The fake needs a cast because it has only part of the real engine's members.
  engineSlot.current = engine as unknown as AudioEngine
  await startManagers()
})

test('the studio plays the form’s beat with what is being typed, each time, until its editor is hidden', async () => {
  const { rerender } = render(editorOn(beat))
  await press(/Tune Beat Timing/)
  await press('From Intro')
  // The drop is at 10,000 ms, so this start lies 4,000 ms before it, as long as 8 beats at 120
  // BPM.
  expect(PlaybackManager.getPositionMs()).toBe(6000)
  expect(clock()).toEqual([120, 10_000])

  type('Beat Drop (mm:ss.dd)', '0:20') // and the press comes while the field has the focus
  await press('From Beat Drop')
  expect(PlaybackManager.getPositionMs()).toBe(20_000)
  expect(clock()).toEqual([120, 20_000])
  await press('-0.1s')
  // The step counts from where the sound is: 20,000 less 100 ms.
  expect(PlaybackManager.getPositionMs()).toBe(19_900)

  // Hiding the editor must both silence the engine and take the track out of the queue. Showing it
  // again lets a preview start afresh.
  await act(async () => rerender(editorOn(beat, false)))
  expect(engine.state.isPlaying).toBe(false)
  expect(QueueManager.getCurrentTrack()).toBeNull()
  await act(async () => rerender(editorOn(beat)))
  await press('Preview')
  expect(engine.state.isPlaying).toBe(true)

  const ask = jest.spyOn(dialogs, 'ask')
  // Only the next play fails. That is the one after the pause, since the preview is already
  // running here.
  jest.spyOn(engine, 'play').mockRejectedValueOnce(new Error('The connection has broken off'))
  const failure = () => screen.queryByRole('alert')?.textContent
  await press('+1s')
  await press('Pause preview')
  await press('Play preview')
  // The failure is told in the form as an alert, and no dialog opens.
  expect([failure(), ask.mock.calls]).toEqual([expect.stringContaining('your connection'), []])
  await press('Play preview')
  // The second try clears the alert and goes on from the 1,000 ms that +1s had reached.
  expect([failure(), PlaybackManager.getPositionMs()]).toEqual([undefined, 1000])

  // Here the load fails and not the play, and the alert points to the address instead of the
  // connection.
  type('MP3 URL', 'https://host/missing.mp3')
  await press('Preview')
  expect(failure()).toMatch('Check the MP3 URL')
})

test('a preview that was left while its sound was on the way has not failed, and begins anew', async () => {
  const slow = { ...beat, url: 'https://host/slow.mp3' }
  const { rerender } = render(editorOn(slow))
  const show = (isShown: boolean) => act(async () => rerender(editorOn(slow, isShown)))
  const outcome = () => [engine.state.isPlaying, screen.queryByRole('alert')?.textContent]
  await press(/Tune Beat Timing/)
  await press('Preview')
  // Keeps the first load's resolver, because the second preview's load replaces arrive.
  const arriveLate = arrive
  await show(false)
  await show(true)
  await press('Preview')
  await act(async () => arriveLate())
  // The first sound arrives after its preview was left. It must neither play nor show an error,
  // although a second preview is waiting.
  expect(outcome()).toEqual([false, undefined])
  await show(false)
  // The second sound arrives while the editor is hidden, and must stay just as silent.
  await act(async () => arrive())
  await show(true)
  expect(outcome()).toEqual([false, undefined])
  await press('Preview')
  await act(async () => arrive())
  // Only the third preview, which nobody left, gets to play.
  expect(outcome()).toEqual([true, undefined])
})

test('a new beat’s id follows its artist until one is typed; another artist’s sound does not stay', async () => {
  render(editorOn({ artistId: 'NVO', url: 'https://host/new.mp3' }))
  const id = field('Beat ID (auto from artist)')
  // NVO001 exists already, so the next free number is 002. Sol has no beats and starts with 001.
  expect(id.value).toBe('NVO002')
  await press(/^Artist: /)
  await press(/^Sol/)
  expect([id.value, field('MP3 URL').value]).toEqual(['SOL001', ''])
  type('Beat ID (auto from artist)', 'SOL-X')
  // Emptying the field gives the ID back to the artist's numbering.
  type('Beat ID (auto from artist)', '')
  expect(id.value).toBe('SOL001')

  // Three genres fill the selection, so Chill is locked. Taking Drill out again leaves Trap and
  // Funk, which the save has to carry.
  for (const name of ['Trap', 'Drill', 'Funk']) fireEvent.click(screen.getByRole('checkbox', { name }))
  expect(screen.getByRole('checkbox', { name: 'Chill' }).getAttribute('aria-disabled')).toBe('true')
  fireEvent.click(screen.getByRole('checkbox', { name: 'Drill' }))
  type('MP3 URL', 'host/new.mp3')
  // The two differ only in case, and the first spelling is the one that is kept.
  type('Type Beat (comma-separated)', 'Lo-fi, lo-fi')
  await press('Save')
  expect(screen.getByRole('alert').textContent).toBe('Beat title is required')
  type('Title', 'New')
  type('BPM', '90')
  // Answers whatever question the save may raise, so that it goes through.
  jest.spyOn(dialogs, 'ask').mockResolvedValue('Save')
  await press('Save')
  expect(onSave).toHaveBeenCalledWith(
    expect.objectContaining({
      beatId: 'SOL001',
      beatBpm: 90,
      beatGenres: ['Trap', 'Funk'],
      beatTypes: ['Lo-fi'],
    }),
    expect.anything(),
  )
})
