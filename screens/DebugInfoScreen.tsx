/*
 * Gathers the app's live figures and some developer actions on one page. A timer reads the event
 * and log statistics anew, while the playback state comes from its own hook; both are handed down
 * to the cards as props. A set of local switches decides which of the larger cards are shown, and
 * one of them also changes the logger.
 */
import { useEffect, useState } from 'react'
import { View } from 'react-native'
import {
  Buttons,
  Card,
  clearDownloads,
  clearHistory,
  clearStats,
  EventTimeline,
  handleExportDiagnostics,
  Lines,
  PerformanceCard,
  RecentLogs,
  STATE_CARDS,
  type Statistics,
  StatisticsCard,
} from '@/components/diagnostics'
import { usePlaybackState } from '@/components/playback'
import { FormScreen } from '@/components/templates'
import { EventBus, Logger } from '@/core'
import {
  ScreenBackground,
  type ScreenProps,
  SettingsRow,
  usePlayerBottomPadding,
  usePlayerSize,
} from '@/design'
import { clock } from '@/platform/clock'

const REFRESH_MS = 1000

/**
 * Reads both statistics and the time together, so that the figures on show belong to the same
 * moment.
 */
const readStatistics = (): Statistics => ({
  events: EventBus.getStats(),
  logs: Logger.getStats(),
  time: new Date().toLocaleTimeString(),
})

/**
 * The keys name the fields of isOn and the order here is the order of the rows. A new switch also
 * needs a starting value in isOn.
 */
const SWITCHES = {
  verbose: 'Verbose Logging (DEBUG level)',
  timeline: 'Show Event Timeline',
  performance: 'Show Performance Metrics',
  logs: 'Show Recent Logs',
}
type Switch = keyof typeof SWITCHES

/** What the app does right now, for its developers. */
export function DebugInfoScreen({ navigation }: ScreenProps<'DebugInfo'>) {
  usePlayerSize('mini')
  const paddingBottom = usePlayerBottomPadding()
  const { state } = usePlaybackState()
  // The function itself is passed, not its result, so React calls it for the first render only.
  const [statistics, setStatistics] = useState(readStatistics)
  const [isOn, setOn] = useState({ verbose: false, timeline: true, performance: true, logs: false })
  // The first figures are there already, so the timer only has to replace them each second. What
  // clock.every returns serves as the effect's cleanup when the screen goes.
  useEffect(() => clock.every(REFRESH_MS, () => setStatistics(readStatistics())), [])

  // Copies the other switches and replaces one. Turning on `logs` only shows a card, while
  // `verbose` has an effect outside this screen.
  const turn = (name: Switch, value: boolean) => {
    setOn({ ...isOn, [name]: value })
    // DEBUG lets the most detailed entries through; off goes back to INFO, whatever the level was
    // before.
    if (name === 'verbose') Logger.setMinLevel(value ? Logger.LogLevel.DEBUG : Logger.LogLevel.INFO)
  }

  return (
    <ScreenBackground>
      <FormScreen title="Debug Info" onBack={navigation.goBack}>
        <Card title="Dev Screens">
          <Buttons
            actions={{
              'Data Management': () => navigation.navigate('DataSystems'),
              'Operating Plan': () => navigation.navigate('OperatingPlan'),
              'Theme Viewer': () => navigation.navigate('ThemeViewer'),
            }}
          />
        </Card>
        <Card title="Deprecated Screens">
          <Buttons
            actions={{
              // Here the caption is also the route's name; the entry below opens BeatSettings
              // under the title that page shows.
              About: () => navigation.navigate('About'),
              'Player Settings': () => navigation.navigate('BeatSettings'),
            }}
          />
        </Card>
        <Card title="Quick Actions">
          <Buttons
            isDestructive
            actions={{ 'Clear Beat Downloads': clearDownloads, 'Clear Stats & Achievements': clearStats }}
          />
        </Card>
        <Card title="Dev Mode Controls">
          {(Object.keys(SWITCHES) as Switch[]).map(name => (
            <SettingsRow
              key={name}
              label={SWITCHES[name]}
              trailing={{ kind: 'toggle', value: isOn[name], onValueChange: value => turn(name, value) }}
            />
          ))}
          <Buttons actions={{ 'Export Diagnostics': handleExportDiagnostics }} />
          <Buttons isDestructive actions={{ 'Clear History': clearHistory }} />
        </Card>
        <StatisticsCard {...statistics} />
        {isOn.timeline && <EventTimeline />}
        {isOn.performance && <PerformanceCard statistics={statistics} state={state} />}
        {isOn.logs && <RecentLogs />}
        {Object.entries(STATE_CARDS).map(([title, linesOf]) => (
          <Card key={title} title={title}>
            <Lines of={linesOf(state)} />
          </Card>
        ))}
        <View style={{ height: paddingBottom }} />
      </FormScreen>
    </ScreenBackground>
  )
}
