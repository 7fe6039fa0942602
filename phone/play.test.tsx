import { playbackActions } from '@/components/playback'
import { transition } from '@/platform/transition'
import { BeatPlayerOrchestrator, QueueManager } from '@/playback'
import { happens, isReachable, openApp, openNewWindow, pass, press, shows, until } from './app'
import { giveSoundBack, output, pullOutHeadphones, soundsHeld, takeSound } from './device/audioApi'
import { players, swipeAway } from './device/expoAudio'
import { keepBeat, removeFiles } from './device/files'
import { screen } from './device/keepAwake'
import { typefaces } from './device/skia'
import { system } from './device/system'

/** The one player that the app may have. */
function player() {
  // Throws for none as well as for several, so each use of it also checks that the app has not
  // made a second player.
  const [first, ...others] = players
  if (!first || others.length > 0) throw new Error(`${players.length} players`)
  return first
}

beforeAll(async () => {
  // Downloads fail on this phone, so a beat has to lie in the folder before the app opens. The
  // typefaces stay unreadable until the test of the page that could not be loaded turns them on.
  keepBeat('A001')
  typefaces.canBeRead = false
  await openApp()
  await until('the home menu', () => shows('Join the freestyle revolution!'))
})
afterAll(removeFiles)

test('with the app away one beat follows another at its chosen length, and the lock screen names it', async () => {
  await happens(() => void playbackActions.cycleBeatDuration())
  await until('the beat', () => player().playing)
  await happens(() => system.switchApp('background'))
  const titles = new Set<string | null>()
  for (let beats = 0; beats < 2; beats++) {
    // Source and title are taken before the wait. The next beat counts only when the source
    // differs and the player is playing, so a mere stop does not pass.
    const { source, lockScreenTitle } = player()
    titles.add(lockScreenTitle)
    // The limit is a minute, because the beat has to play for its chosen length first.
    await until('the next beat', () => player().source !== source && player().playing, 60_000)
  }
  // Two beats give two titles only if the lock screen was told of the change while the app was
  // away.
  expect(titles.size).toBe(2)
  expect(system.hasPlaybackService).toBe(true)

  await happens(takeSound)
  expect(player().playing).toBe(false)
  await happens(giveSoundBack)
  expect(player().playing).toBe(true)
  await happens(pullOutHeadphones)
  expect(player().playing).toBe(false)
  await happens(() => system.switchApp('active'))
})

test('a new window shows the queue as it was, and the notification does not outlive one without music', async () => {
  await until('the beat', () => QueueManager.getCurrentTrack())
  // Kept before two windows are opened in turn, and compared after both.
  const { queue } = QueueManager.getState()
  await happens(() => void playbackActions.play())
  await openNewWindow(async () => {
    expect(system.hasPlaybackService).toBe(true)
    await happens(swipeAway)
    expect(system.hasPlaybackService).toBe(false)
  })
  expect(player().lockScreenTitle).toBeTruthy()
  // Nothing was started in the window before this one, so its title has to go; the first new
  // window came while music played and keeps it.
  await openNewWindow(() => expect(player().lockScreenTitle).toBe(null))
  await pass(3000)
  expect(QueueManager.getState().queue).toEqual(queue)
  expect(player().playing).toBe(false)
})

test('a screen reader does not reach what lies behind the tools', async () => {
  expect(isReachable('Settings')).toBe(true)
  await press('Tools')
  // Both are asked for at once: the page behind must be out of reach while the tools themselves
  // are within it.
  expect([isReachable('Settings'), isReachable('Rhyme Dictionary')]).toEqual([false, true])
  await press('Tools')
})

test('a page that could not be loaded is loaded again', async () => {
  await press('Play')
  await until('the notice', () => shows('This page could not be loaded'))
  typefaces.canBeRead = true
  await press('Try again')
  await press('Back')
})

test('a page that was left while it came in holds up nobody', async () => {
  await press('Play')
  await press('Back')
  const rested = jest.fn()
  void transition.finished().then(rested)
  await pass(500)
  expect(rested).toHaveBeenCalled()
})

test('a game starts, rests without wasting memory or power, gives way to a call, and ends', async () => {
  await press('Play')
  await press('Advanced, expand')
  await press('8 bars')
  await press('Play')
  // Asks anew each time, as a later context may have taken the place of the one seen before.
  const game = () => output.contexts.at(-1)
  await until('the game', () => game()?.sounding)
  expect(output.hasFocus).toBe(true)
  expect(screen.staysOn).toBe(true)

  // Twenty rounds, so that a sound left behind by each pause would show in the count below. During
  // a pause the output itself must be suspended, not just silent.
  for (let pauses = 0; pauses < 20; pauses++) {
    await press('Pause')
    await pass(100)
    expect(game()).toMatchObject({ sounding: null, state: 'suspended' })
    await press('Resume')
    await until('the beat', () => game()?.sounding)
  }
  expect(await soundsHeld()).toBe(1)

  // A headset reaches the app's only media session, which is the menu's player, and says "pause" to what plays.
  for (const [key, sounds] of [
    ['pause', false],
    ['pause', false],
    ['play', true],
    ['stop', false],
    ['play', true],
  ] as const) {
    await happens(() => player().press(key))
    expect([key, player().playing, game()?.sounding != null]).toEqual([key, sounds, sounds])
  }
  // The menu's queue may move on during a game: its player stays mute but the lock screen takes
  // the new title. An error of that player must not stop the game either.
  await happens(() => void playbackActions.next())
  expect(player()).toMatchObject({ volume: 0, lockScreenTitle: QueueManager.getCurrentTrack()?.beatTitle })
  await happens(() => player().fail())
  expect(game()?.sounding).not.toBe(null)

  await happens(takeSound)
  expect(game()?.sounding).toBe(null)
  // The sound has not been given back at this point; the press alone brings the game on again and
  // to its end.
  await press('Play')
  await until('the end of the game', () => shows('Good job!'), 60_000)
  expect(screen.staysOn).toBe(false)
})

test('a game whose window has gone ends', async () => {
  await press('Replaysame words')
  await until('the game', () => output.contexts.at(-1)?.sounding)
  // The window is replaced without a press on any exit, so the app itself has to leave game mode
  // and close the context.
  await openNewWindow()
  expect(BeatPlayerOrchestrator.isGameMode()).toBe(false)
  expect(output.contexts.at(-1)?.state).toBe('closed')
  expect(player().playing).toBe(false)
})
