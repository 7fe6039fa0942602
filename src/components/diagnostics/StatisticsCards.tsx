/*
 * Turns a snapshot of event and log statistics into two cards, one with plain counts and one that
 * marks each metric green or red. The snapshot comes in as props, while the second card also takes
 * the playback state. Nothing here fetches or refreshes, so the caller decides how current the
 * numbers are.
 */
import type { PlaybackProviderState } from '@/components/playback'
import type { EventBus, Logger } from '@/core'
import { Card, Line, Lines } from './Card'
import { positionOf } from './stateCards'

/**
 * The first two types are derived from the getStats methods, so a change to what those return
 * shows up here as a type error. The time is already formatted text.
 */
export interface Statistics {
  events: ReturnType<typeof EventBus.getStats>
  logs: ReturnType<typeof Logger.getStats>
  time: string
}

export function StatisticsCard({ events, logs, time }: Statistics) {
  // Joined further down into one line: counts of 4 for INFO and 1 for ERROR read "INFO=4 ERROR=1".
  const levels = Object.entries(logs.byLevel).map(([level, count]) => `${level}=${count}`)
  return (
    <Card title="Event & Log Statistics">
      <Lines
        of={{
          'Last Refresh': time,
          'Total Events': events.totalEvents,
          'Events/sec': events.eventsPerSecond,
          'Events/5sec': events.eventsPerFiveSeconds,
          'Unique Event Types': events.uniqueEventTypes,
          'Total Logs': logs.total,
          'Logs by Level': levels.join(' '),
        }}
      />
    </Card>
  )
}

const MANY_EVENTS = 100

/** Each with whether it is as it should be. */
const metricsOf = (
  { events, logs }: Statistics,
  state: PlaybackProviderState,
): readonly [isGood: boolean, text: string][] => {
  const rate = events.eventsPerSecond
  const hasPosition = positionOf(state) !== null
  // Compared with null and not tested for truth, so beat 0 counts as tracked.
  const hasBeat = state.currentBeatInt !== null
  // No errors gives a good "Errors: 0", while 3 gives a bad "Errors: 3 (CHECK LOGS!)".
  const errors = logs.byLevel.ERROR
  return [
    [rate < MANY_EVENTS, `Event Rate: ${rate}/sec ${rate > MANY_EVENTS ? '(HIGH!)' : '(OK)'}`],
    [state.isInitialized, `System Initialized: ${state.isInitialized ? 'Yes' : 'No'}`],
    [hasPosition, `Position Tracking: ${hasPosition ? 'Active' : 'Inactive'}`],
    [hasBeat, `Beat Tracking: ${hasBeat ? 'Active' : 'Inactive'}`],
    [errors === 0, `Errors: ${errors}${errors > 0 ? ' (CHECK LOGS!)' : ''}`],
  ]
}

/**
 * The text can be the key because each metric begins with a different label.
 */
export const PerformanceCard = (props: { statistics: Statistics; state: PlaybackProviderState }) => (
  <Card title="Performance Metrics">
    {metricsOf(props.statistics, props.state).map(([isGood, text]) => (
      <Line key={text}>{`${isGood ? '🟢' : '🔴'} ${text}`}</Line>
    ))}
  </Card>
)
