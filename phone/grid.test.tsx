/*
 * Renders the game's grid in a paused game and reads which words its controls carry, before and
 * after a jump to a later bar. The position comes from a variable that the beat tracker reads
 * through a callback, so the test moves the time without any sound.
 */
import { act, create, type ReactTestRenderer } from 'react-test-renderer'
import { EventBus } from '@/core'
import { ThemeProvider } from '@/design'
import type { GamePattern } from '@/game'
import { SkiaVisualizer } from '@/game/grid'
import { BPMTracker } from '@/playback'

const WORDS = ['cat', 'hat', 'bat', 'rat', 'mat', 'gnat']
/**
 * One word for each bar, on its first beat. barIndex counts from 0 and absoluteBar from 1, so
 * "bat" has 2 and 3.
 */
const pattern: GamePattern = {
  templateId: 'rows',
  startBar: 1,
  endBar: WORDS.length,
  slots: WORDS.map((word, index) => ({
    barIndex: index,
    absoluteBar: index + 1,
    beatIndex: 0,
    word,
    rhymeGroup: 'A',
  })),
  groupWords: {},
  generatedAt: 0,
}

test('in a paused game the controls lie over their own words after a step into another bar', async () => {
  jest.useFakeTimers()
  let positionMs = 0
  BPMTracker.initialize({ getPositionMs: () => positionMs })
  BPMTracker.setBPM(120)
  let grid: ReactTestRenderer | undefined
  const at = (bar: number) => (
    <ThemeProvider>
      <SkiaVisualizer
        pattern={pattern}
        currentBarInt={bar}
        containerWidth={400}
        containerHeight={600}
        barsToShow={2}
        isPaused
        onWordTap={() => {}}
      />
    </ThemeProvider>
  )
  // The same label can sit on a component and on the elements it renders, so the Set leaves each
  // word once, in the order of the tree.
  const words = () => [
    ...new Set(
      grid?.root
        .findAll(({ props }) => props.accessibilityLabel)
        .map(({ props }) => props.accessibilityLabel),
    ),
  ]
  await act(async () => {
    grid = create(at(1))
  })
  const before = words()
  await act(async () => {
    // At 120 beats a minute a bar of four beats lasts 2 s, so 4000 ms is the start of bar 3. The
    // tracker takes milliseconds and the event seconds. Position, event and bar change inside one
    // act, and two visible bars then show "bat" and "rat".
    positionMs = 4000
    EventBus.emit('AUDIO_SEEKED', { toPosition: 4, engine: 'buffer' })
    grid?.update(at(3))
  })
  expect([before, words()]).toEqual([
    ['cat', 'hat'],
    ['bat', 'rat'],
  ])
  BPMTracker.destroy()
})
