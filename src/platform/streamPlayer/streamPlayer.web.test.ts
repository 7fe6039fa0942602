/*
 * Runs the web player against a fake audio element, which breaks, ends and answers on command.
 * Each test gets a new player that has loaded another server's file, plays, and stands at 40 of
 * 100 seconds. Tests then fire the element's events and compare its state with what the player
 * answers and tells its listener.
 */
import type { StreamPlayer } from './types'

/** An audio element whose connection can break. After that it neither plays nor says a word, as in Chromium. */
class Sound extends EventTarget {
  static hasNetwork = true
  currentTime = 0
  duration = 100
  paused = true
  error: unknown = null
  onloadedmetadata = () => {}
  onerror = () => {}

  get ended() {
    return this.currentTime >= this.duration
  }
  get src() {
    return 'https://beats.example/a.mp3'
  }
  /**
   * Like a real element, a new source wipes the error, the place and the playing state, so the
   * player itself has to bring back the place. The answer comes a microtask later.
   */
  set src(_) {
    Object.assign(this, { error: null, currentTime: 0, paused: true })
    void Promise.resolve().then(() => (Sound.hasNetwork ? this.onloadedmetadata() : this.breakOff()))
  }
  /**
   * The handler answers an opening that is under way; the event reaches the listener that the
   * player added in its constructor.
   */
  breakOff() {
    this.error = { code: 2 }
    this.onerror()
    this.dispatchEvent(new Event('error'))
  }
  async play() {
    this.paused = false
    // Never settles, so a player that merely called play again after an error would leave its
    // caller waiting.
    if (this.error) await new Promise(() => {})
  }
  pause() {
    this.paused = true
  }
  canPlayType = () => ''
  removeAttribute() {}
  load() {}
}

/**
 * Lets chains of promises run out without timers; 20 turns have to outlast the longest one here.
 */
const settle = async () => {
  for (let step = 0; step < 20; step++) await Promise.resolve()
}

let element: Sound
let player: StreamPlayer

beforeEach(async () => {
  window.Audio = class extends Sound {
    constructor() {
      super()
      element = this
    }
  } as never
  Sound.hasNetwork = true
  // The module makes its player on import, so it is loaded afresh, and only after Audio has been
  // replaced.
  jest.isolateModules(() => {
    player = jest.requireActual('./index.web').streamPlayer
  })
  await player.load('https://beats.example/a.mp3', false)
  await player.play()
  element.currentTime = 40
})

test.each([
  ['plays', () => {}],
  ['is paused', () => player.pause()],
])('a sound that breaks off while it %s goes on from there', async (_, prepare) => {
  prepare()
  element.breakOff()
  expect(player.isPlaying()).toBe(false)
  const answers: boolean[] = []
  // The second press comes while the first is still opening the file, and has to share that
  // opening.
  for (let press = 0; press < 2; press++) void player.play().then(answer => answers.push(answer))
  await settle()
  expect([element.error, element.paused, player.position()]).toEqual([null, false, 40])
  expect(answers).toEqual([true, true])
})

test('while it cannot be opened anew it keeps its place, and moves to where the player wants it', async () => {
  element.breakOff()
  Sound.hasNetwork = false
  await expect(player.play()).rejects.toThrow('This sound cannot be played')
  expect(player.position()).toBe(40)
  // Opening fails here too, but after the pause nobody wants the sound, so the failure is not
  // passed on.
  const unwanted = player.play()
  player.pause()
  expect(await unwanted).toBe(true)
  Sound.hasNetwork = true
  const press = player.play()
  // Moves the noted place from 40 to 60 while the file is being opened; the player reads it only
  // afterwards.
  await player.seekTo(60)
  await press
  expect([element.paused, player.position()]).toEqual([false, 60])
})

test('a sound that is over before its time goes on, but not for ever', async () => {
  const changes: string[] = []
  player.onOwnChange(change => changes.push(change))
  const end = async () => {
    element.paused = true
    element.dispatchEvent(new Event('ended'))
    await settle()
  }
  await end()
  expect([element.paused, player.position(), changes]).toEqual([false, 40, []])
  // Ending again within two seconds of the last end counts as the real one, although 40 is far
  // from 100.
  await end()
  expect([element.paused, changes]).toEqual([true, ['ended']])
})

test.each([
  ['plays on', false],
  ['rests', true],
])('a beat that is moved back %s, also when its end is told late', async (_, rests) => {
  const changes: string[] = []
  player.onOwnChange(change => changes.push(change))
  Object.assign(element, { currentTime: element.duration, paused: true })
  if (rests) player.pause()
  await player.seekTo(50)
  // All three events contradict or repeat what already holds, so none may reach the listener.
  for (const event of ['play', 'pause', 'ended']) element.dispatchEvent(new Event(event))
  await settle()
  expect([element.paused, player.position(), changes]).toEqual([rests, 50, []])
})
