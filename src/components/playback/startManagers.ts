/*
 * Starts the managers one after another and remembers which have succeeded, so that a failed start
 * can be taken up again at the step that failed. The event listeners are attached once, before the
 * first step, and callers share one run through its promise. The first failure ends the run, is
 * written to PlaybackState and rejects that promise. Only when all steps are through does
 * PlaybackState say that it is initialized.
 */
import {
  AppLifecycleManager,
  DevMode,
  EventBus,
  Logger,
  MetricKitReporter,
  messageOf,
  PreferencesManager,
  unawaited,
} from '@/core'
import { FiltersManager, GAME_STATES, GameStateManager, StatsManager } from '@/game'
import { appState } from '@/platform/appState'
import { shortSteps } from '@/platform/clock'
import {
  AudioEngineModeConfig,
  BeatPlayerOrchestrator,
  BPMTracker,
  DownloadedBeatsManager,
  engineFor,
  engineSlot,
  FavoritesManager,
  giveSoundBack,
  HiddenBeatsManager,
  LoopbackManager,
  LoopManager,
  PlaybackManager,
  RemovedBeatsManager,
  SoundHolder,
  streamEngine,
} from '@/playback'
import { mirrorManagers } from './mirrorManagers'
import { followPauses } from './newestChoice'
import { PlaybackState, TAG } from './PlaybackState'
import { playbackActions } from './playbackActions'
import { watchLostBars } from './tellLostBars'

/**
 * The name is also the key under which a finished step is remembered, so two steps must not share
 * one: the second would be skipped.
 */
type Step = [name: string, start: () => void | Promise<void>]

const parts = { playbackManager: PlaybackManager, bpmTracker: BPMTracker }

/** In this order: later managers rely on those before them. */
const STEPS: readonly Step[] = [
  ['AudioEngineModeConfig', () => AudioEngineModeConfig.initialize()],
  ['PlaybackManager', startPlayback],
  [
    'BPMTracker',
    () =>
      BPMTracker.initialize({
        // The slot is read at every call, so after a swap the position comes from the new engine.
        // An empty slot gives 0.
        getPositionMs: () => engineSlot.current?.getRawPositionMs() ?? 0,
        isCalibrated: () => engineSlot.current === engineFor(true),
      }),
  ],
  ['LoopManager', () => LoopManager.initialize(parts)],
  ['LoopbackManager', () => LoopbackManager.initialize(parts)],
  ['FavoritesManager', () => FavoritesManager.initialize()],
  ['HiddenBeatsManager', () => HiddenBeatsManager.initialize()],
  ['DownloadedBeatsManager', () => DownloadedBeatsManager.initialize()],
  ['RemovedBeatsManager', () => RemovedBeatsManager.initialize()],
  ['StatsManager', () => StatsManager.initialize()],
  ['PreferencesManager', startPreferences],
  ['FiltersManager', () => FiltersManager.initialize()],
  ['DevMode', async () => void (await DevMode.initialize())],
  ['BeatPlayerOrchestrator', () => BeatPlayerOrchestrator.initialize()],
  ['AppLifecycleManager', () => AppLifecycleManager.initialize()],
  ['MetricKitReporter', () => MetricKitReporter.initialize()],
]

function startPlayback() {
  // An engine that is already in the slot stays, be it from an earlier attempt or put there by a
  // test.
  engineSlot.current ??= streamEngine
  PlaybackManager.initialize(engineSlot)
}

/**
 * The subscription follows the await, so an attempt that fails leaves none behind, and a retry
 * does not subscribe twice.
 */
async function startPreferences() {
  await PreferencesManager.initialize()
  // It also changes in another tab.
  PreferencesManager.subscribe(({ preferences }) =>
    PlaybackManager.setMasterVolume(preferences.playback.masterVolume),
  )
}

function endGame() {
  unawaited(giveSoundBack('game'))
  GameStateManager.returnToMenu()
}

/** The key pauses what sounds, and lets it go on. A game starts its beat by itself. */
function obeyMediaKey() {
  // A game that holds the sound while the state is still MENU has not begun, so the key does
  // nothing then. With "audioSync" as holder the game state does not matter.
  const holder = SoundHolder.getState()
  const hasBegun = GameStateManager.getState().gameState !== GAME_STATES.MENU
  const obeys = holder === 'audioSync' || (holder === 'game' && hasBegun)
  if (obeys && appState.current() === 'active') unawaited(playbackActions.togglePlayPause())
}

/** What has started stays started when the rest is tried again. */
const started = new Set<string>()
/**
 * Set back to null only after a failure. After a success later callers get the same settled
 * promise, and nothing starts again.
 */
let running: Promise<void> | null = null
/**
 * Kept apart from "running", which a failure clears: a retry would otherwise attach the listeners
 * again, and one press of the media key would toggle twice.
 */
let isFollowing = false

async function run() {
  EventBus.startTiming('provider_init')
  EventBus.emit('PROVIDER_INIT_START')
  Logger.info(TAG, 'Initializing managers...')
  const rest = shortSteps()
  for (const [name, start] of STEPS) {
    // If LoopManager fails, the next run passes over the three steps before it and begins with
    // LoopManager.
    if (started.has(name)) continue
    try {
      Logger.info(TAG, `Initializing ${name}...`)
      await start()
      // Added only once the step has resolved. A step that fails halfway runs again from its
      // beginning, so it must bear a second call.
      started.add(name)
      Logger.info(TAG, `${name} initialized`)
      await rest()
    } catch (error) {
      Logger.error(TAG, `${name} could not start`, { error: messageOf(error) })
      PlaybackState.set({ startError: `${name}: ${messageOf(error)}` })
      // Thrown on so that no later step starts without the one it may rely on.
      throw error
    }
  }
  mirrorManagers()
  PlaybackState.set({ isInitialized: true, startError: null })
  const initTimeMs = EventBus.endTiming('provider_init')
  Logger.info(TAG, 'Initialization complete', { initTimeMs })
  EventBus.emit('PROVIDER_INITIALIZED', { initTimeMs })
}

/** Starts everything that plays and remembers. After a failure it can be called again. */
export function startManagers(): Promise<void> {
  if (!isFollowing) {
    isFollowing = true
    followPauses()
    watchLostBars()
    EventBus.on('WINDOW_CLOSED', endGame)
    EventBus.on('MEDIA_KEY_PRESSED', obeyMediaKey)
  }
  running ??= run().catch(error => {
    // Cleared before the error goes on, so whoever catches it can call again at once.
    running = null
    throw error
  })
  return running
}
