import { bufferEngine, streamEngine } from '@/playback'
import {
  changeHeadphones,
  changeToldHeadphones,
  giveSoundBack,
  output,
  pullOutHeadphones,
  soundsHeld,
  takeSound,
} from './device/audioApi'
import { keepBeat, removeFiles } from './device/files'
import { stopTimersWhileAway, system } from './device/system'

const beats = Array.from({ length: 50 }, (_, index) => keepBeat(`A${index}`))

/**
 * The work has already begun when it is handed in. The clock moves before the result is awaited,
 * because the work may wait for timers that nobody else would set off. Work that needs more than
 * this second of fake time would hang here.
 */
async function during(work: Promise<unknown> | undefined) {
  const done = Promise.resolve(work)
  await jest.advanceTimersByTimeAsync(1000)
  await done
}

beforeAll(() => {
  // These three stay real, so what is queued with them runs without the clock being moved. The
  // fake clock has to come before stopTimersWhileAway, which wraps whichever timers it finds.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] })
  stopTimersWhileAway()
})
afterEach(() => during(Promise.resolve(bufferEngine.closeContext?.())))
afterAll(removeFiles)

test('fifty games hold no more sound than one', async () => {
  for (const beat of beats) {
    // Each round starts with the context of the last one closed, as when one game follows another.
    bufferEngine.closeContext?.()
    await during(bufferEngine.load(beat))
    await during(bufferEngine.play())
    expect(output.contexts.at(-1)?.sounding).toBeTruthy()
  }
  expect(await soundsHeld()).toBe(1)
})

test('of fifty beats chosen in the library two are held, and no more after a game with each', async () => {
  // Nothing is closed between the beats here, so whatever the engine does not let go of itself
  // would add up to fifty.
  for (const beat of beats) await during(bufferEngine.preloadNext?.(beat))
  expect(await soundsHeld()).toBe(2)
  for (const beat of beats.slice(0, 5)) {
    await during(bufferEngine.load(beat))
    await during(bufferEngine.play())
  }
  expect(await soundsHeld()).toBe(2)
})

test('a beat of half an hour, which would take all the memory, is not decoded ahead', async () => {
  // The file is stretched to 40,000,000 bytes, which over half an hour is about 22 kB a second, a
  // usual rate for an MP3. The sound in it is still the short one.
  await during(bufferEngine.preloadNext?.(keepBeat('LONG', 40_000_000)))
  expect(await soundsHeld()).toBe(0)
})

test('a game that is left while it starts leaves nothing behind', async () => {
  // The game is left at three moments of its start: before the clock has moved at all, and 3 and 8
  // ms into it. The start must still settle, or the wait for it would hang.
  for (const waitMs of [0, 3, 8]) {
    await during(bufferEngine.load(beats[0] ?? ''))
    const start = bufferEngine.play()
    await jest.advanceTimersByTimeAsync(waitMs)
    bufferEngine.closeContext?.()
    await during(start)
  }
  expect(await soundsHeld()).toBe(0)
})

test('after a short rest the time is still that of the sound', async () => {
  // The gap between the engine's time and the place in the sound itself. It need not be zero, it
  // only must not grow: an error of 0.01 s for each rest would make 0.03 s after three, and fail.
  const aheadOfSound = () => {
    const { sounding } = output.contexts.at(-1) ?? {}
    return bufferEngine.state.position - (sounding && 'place' in sounding ? sounding.place : 0)
  }
  await during(bufferEngine.load(beats[0] ?? ''))
  await during(bufferEngine.play())
  const before = aheadOfSound()
  for (let rests = 0; rests < 3; rests++) {
    // Not awaited, so that Play comes 60 ms after the press on Pause, whether or not the pause is
    // complete.
    void bufferEngine.pause()
    await jest.advanceTimersByTimeAsync(60)
    await during(bufferEngine.play())
  }
  expect(Math.abs(aheadOfSound() - before)).toBeLessThan(0.03)
})

test("a game that is starting waits when a call comes, and so does the menu's beat, which then goes on", async () => {
  const [beat = '', other = ''] = beats
  await during(bufferEngine.load(beat))
  const start = bufferEngine.play()
  takeSound()
  await during(start)
  expect(bufferEngine.state.isPlaying).toBe(false)
  await during(bufferEngine.play())
  expect(bufferEngine.state.isPlaying).toBe(true)
  await during(bufferEngine.pause())
  // In the background the app's timers are held, so the start cannot run to its end before the
  // call comes. It goes on only with the switch back, and must then find that it may not sound.
  system.switchApp('background')
  void bufferEngine.play()
  takeSound()
  system.switchApp('active')
  await during(Promise.resolve())
  expect(bufferEngine.state.isPlaying).toBe(false)
  // The same once more, but with a pause after the call. The next Play must then be obeyed at the
  // first press, with nothing left over from the start that was broken off.
  system.switchApp('background')
  void bufferEngine.play()
  takeSound()
  void bufferEngine.pause()
  system.switchApp('active')
  await during(Promise.resolve())
  await during(bufferEngine.play())
  expect(bufferEngine.state.isPlaying).toBe(true)

  await during(streamEngine.load(beat))
  await during(streamEngine.play())
  // The call arrives while the next beat loads. Play is pressed during the call and stays without
  // effect until the sound is given back; then the beat starts without another press.
  const next = streamEngine.load(other)
  takeSound()
  await during(next)
  await during(streamEngine.play())
  expect(streamEngine.state.isPlaying).toBe(false)
  giveSoundBack()
  await during(Promise.resolve())
  expect(streamEngine.state.isPlaying).toBe(true)
})

test.each([
  ['is over', giveSoundBack],
  ['lasts', () => jest.advanceTimersByTimeAsync(5000)],
])(
  'Play obeys at the first press when a call has come while a resting beat loaded, and %s',
  async (_, then) => {
    // The beat rests before the load, so the call interrupts nothing that sounds. In the second
    // case the sound is not given back before the press, and Play must work all the same.
    for (const engine of [streamEngine, bufferEngine]) {
      await during(engine.load(beats[0] ?? ''))
      await during(engine.play())
      await during(engine.pause())
      const next = engine.load(beats[1] ?? '')
      takeSound()
      await during(next)
      await during(Promise.resolve(then()))
      await during(engine.play())
      expect(engine.state.isPlaying).toBe(true)
      await during(engine.pause())
    }
  },
)

test.each([
  ['a call comes', takeSound],
  ['the player leaves', () => system.switchApp('background')],
])('the output does not run on in silence when %s while the next beat of a game loads', async (_, happen) => {
  await during(bufferEngine.load(beats[0] ?? ''))
  await during(bufferEngine.play())
  // Left pending on purpose: with the player away its timers are held, and waiting for it before
  // the switch back would hang. That is why the clock is moved directly below, and the promise is
  // awaited only at the end.
  const next = bufferEngine.load(beats[1] ?? '').then(() => bufferEngine.play())
  happen()
  await jest.advanceTimersByTimeAsync(1000)
  expect(output.contexts.at(-1)?.state).toBe('suspended')
  system.switchApp('active')
  await during(next)
})

test('headphones that are put on before a game do not make it wait for its beat', async () => {
  await during(bufferEngine.load(beats[0] ?? ''))
  changeHeadphones()
  void bufferEngine.play()
  // Just 100 ms instead of the full second of during, since the delay itself is what is tested.
  await jest.advanceTimersByTimeAsync(100)
  expect(output.contexts.at(-1)?.sounding).toBeTruthy()
})

test('a game goes on after its headphones have changed during a pause', async () => {
  await during(bufferEngine.load(beats[0] ?? ''))
  await during(bufferEngine.play())
  await during(bufferEngine.pause())
  const { position } = bufferEngine.state
  changeHeadphones()
  await during(bufferEngine.play())
  expect(bufferEngine.state.isPlaying).toBe(true)
  expect(bufferEngine.state.position).toBeGreaterThan(position)

  // And again, while its sound is still decoded for the new output.
  for (const waitMs of [100, 1000]) {
    void bufferEngine.pause()
    await jest.advanceTimersByTimeAsync(100)
    changeHeadphones()
    void bufferEngine.play()
    await jest.advanceTimersByTimeAsync(waitMs)
  }
  await during(Promise.resolve())
  expect(output.contexts.at(-1)?.sounding).toBeTruthy()
})

test('an output that other headphones set going during a pause rests again when the player leaves', async () => {
  await during(bufferEngine.load(beats[0] ?? ''))
  await during(bufferEngine.play())
  await during(bufferEngine.pause())
  changeToldHeadphones()
  await during(Promise.resolve())
  // The engine was paused already, so leaving the app has no playing beat to stop. The output has
  // to be put to rest all the same.
  system.switchApp('background')
  await during(Promise.resolve())
  expect(output.contexts.at(-1)?.runs).toBe(false)
  system.switchApp('active')
  await during(bufferEngine.play())
  expect(output.contexts.at(-1)?.sounding).toBeTruthy()
})

test.each([
  ['before', [pullOutHeadphones, takeSound, giveSoundBack]],
  ['during', [takeSound, pullOutHeadphones, giveSoundBack]],
])('a beat whose headphones go %s a call does not sound aloud after it', async (_, events) => {
  output.devices = ['Other (2)', 'Wired Headphones']
  await during(streamEngine.load(beats[0] ?? ''))
  await during(streamEngine.play())
  // Checked after each event and not just at the end: giving the sound back is the step that would
  // start the beat again, now through the loudspeaker.
  for (const happen of events) {
    happen()
    await during(Promise.resolve())
    expect(streamEngine.state.isPlaying).toBe(false)
  }
})
