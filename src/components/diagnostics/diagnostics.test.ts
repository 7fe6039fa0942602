/*
 * Tests the diagnostics export and the texts of the state cards. The first test fills the real
 * event and log histories and then reads the export back as JSON; the others check the cards
 * against an idle playback state and the time format against fixed values.
 */
import { PlaybackState } from '@/components/playback'
import { EventBus, Logger } from '@/core'
import { diagnosticsExport } from './diagnosticsExport'
import { formatTimeWithMs, STATE_CARDS } from './stateCards'

test('the export keeps what happened and leaves out who it happened to', () => {
  // Keeps the error that is logged on purpose out of the test output.
  jest.spyOn(console, 'error').mockImplementation()
  const token = 'eyJhbGciOi.eyJzdWIiOi.c2lnbmF0dXJl'
  const loop: Record<string, unknown> = { beatId: 'A001' }
  // An object that contains itself makes a plain JSON.stringify throw, so the export has to
  // replace the inner reference.
  loop.itself = loop
  EventBus.emit('PROVIDER_INITIALIZED', {
    uid: 'k3J9',
    email: 'nova@lyrivo.example',
    idToken: token,
    role: 'owner',
  })
  EventBus.emit('GAME_STARTED', loop)
  // The user id comes back here inside free text and the token inside an error message, so
  // removing payload fields by name is not enough to pass.
  Logger.error(
    '[Cloud]',
    'Saved admin user k3J9 (uid=k3J9)',
    new Error(`Refused ${token} of nova@lyrivo.example`),
  )

  const text = diagnosticsExport(PlaybackState.getState())
  for (const secret of ['k3J9', 'nova@', token]) expect(text).not.toContain(secret)
  const { diagnostics, logs, state } = JSON.parse(text)
  expect(diagnostics.history.map((entry: { payload: unknown }) => entry.payload)).toMatchObject([
    { role: 'owner' },
    { beatId: 'A001', itself: '[Circular]' },
  ])
  // An exact match: an exported stack or any other defined field of the error would fail it.
  expect(logs[0].data).toEqual({ name: 'Error', message: 'Refused [removed] of [removed]' })
  expect(state.playbackState).toBe('STOPPED')
})

test('without a beat nothing claims to be there', () => {
  const idle = PlaybackState.getState()
  const linesOf = (card: string, state = idle) => STATE_CARDS[card]?.(state)
  // A set with a single dash means that every value is a dash. If the card were missing, the set
  // would be empty and the test would fail.
  expect(new Set(Object.values(linesOf('MetadataService') ?? {}))).toEqual(new Set(['—']))
  expect(linesOf('System Status')).toMatchObject({
    'Overall Health': 'Incomplete',
    'Position Updates': 'Inactive',
  })
  // A loop with a start and no end has no duration yet.
  expect(linesOf('LoopManager', { ...idle, loopStartMs: 1000 })).toMatchObject({ 'Loop Duration (ms)': '—' })
})

// Milliseconds are cut off and not rounded: 600.9999 stays at 10:00.999 and does not become
// 10:01.000. Seconds are padded to two digits and milliseconds to three, as in 1:05.042.
test.each([
  [65.0423, '1:05.042'],
  [0, '0:00.000'],
  [600.9999, '10:00.999'],
])('%d s is %s', (seconds, text) => expect(formatTimeWithMs(seconds)).toBe(text))
