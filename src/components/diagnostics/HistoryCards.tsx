/*
 * Shows the recent events and the recent log entries as two scrolling cards. Both read their
 * history while rendering and subscribe to neither source, so new entries appear when something
 * above renders them again. Each log entry becomes a row with a badge coloured by its level.
 */
import { Text, View } from 'react-native'
import { EventBus, jsonOf, type LogEntry, Logger } from '@/core'
import { type Theme, ThemedText, useTheme } from '@/design'
import { Line, LongCard } from './Card'

const EVENTS_SHOWN = 50
const LOGS_SHOWN = 30

export function EventTimeline() {
  // Turned round so that the last entry of the history stands at the top.
  const entries = EventBus.getHistory(EVENTS_SHOWN).reverse()
  return (
    <LongCard title={`Event Timeline (Last ${EVENTS_SHOWN})`}>
      {entries.length === 0 && <ThemedText variant="muted">No events logged yet</ThemedText>}
      {entries.map(({ id, timestampFormatted, eventName, payload }) => (
        <View key={id}>
          <Line>{timestampFormatted}</Line>
          <ThemedText font="body" weight="semibold" size="md">
            {eventName}
          </ThemedText>
          {payload !== null && <Line numberOfLines={2}>{jsonOf(payload, 0)}</Line>}
        </View>
      ))}
    </LongCard>
  )
}

export function RecentLogs() {
  // The filter comes before the cut, so entries below INFO do not use up any of the 30 places. Of
  // 45 matching entries the last 30 remain, with the 45th on top. Since slice makes a new array,
  // reverse does not touch the one that filterHistory returned.
  const entries = Logger.filterHistory({ level: Logger.LogLevel.INFO }).slice(-LOGS_SHOWN).reverse()
  return (
    <LongCard title="Recent Logs (INFO+)">
      {entries.length === 0 && <ThemedText variant="muted">No logs yet</ThemedText>}
      {entries.map((entry, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: entries may be alike, and their rows remember nothing
        <LogRow key={index} {...entry} />
      ))}
    </LongCard>
  )
}

/**
 * Each level has its fill and the text colour that goes on it. The keys must match levelName
 * exactly.
 */
const badgeColors = ({ status, brand }: Theme['colors']): Record<string, [fill: string, text: string]> => ({
  INFO: [status.success, '#FFFFFF'],
  WARN: [brand.cta, '#000000'],
  ERROR: [status.error, '#FFFFFF'],
})

function LogRow({ levelName, component, message }: LogEntry) {
  const { colors, spacing, borderRadius } = useTheme()
  // A level without an entry falls back to an empty pair. Both colours are then undefined, and the
  // badge shows its name without a fill and in the default text colour.
  const [backgroundColor, color] = badgeColors(colors)[levelName] ?? []
  return (
    <View style={{ flexDirection: 'row', alignItems: 'flex-start', gap: spacing.md }}>
      <View style={{ backgroundColor, borderRadius: borderRadius.sm, paddingHorizontal: spacing.sm }}>
        <Text style={{ color, fontFamily: 'Nunito-Bold', fontSize: 12 }}>{levelName}</Text>
      </View>
      <ThemedText variant="secondary" font="body" size="md" style={{ flex: 1 }}>
        {`${component} ${message}`}
      </ThemedText>
    </View>
  )
}
