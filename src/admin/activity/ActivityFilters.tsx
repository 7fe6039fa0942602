import { StyleSheet, View } from 'react-native'
import type { AuditLogEntry } from '@/admin/content'
import { Chip, FilterRow } from '@/admin/kit'
import { type Filters, RANGES, RESOURCE_LABELS, VERB_COLORS } from './entryTexts'

interface ActivityFiltersProps {
  filters: Filters
  onChange: (filters: Filters) => void
  entries: readonly AuditLogEntry[]
  hasActors: boolean
}

const RESOURCES = [['all', 'All'], ...Object.entries(RESOURCE_LABELS)] as const
const ACTIONS = ['all', ...Object.keys(VERB_COLORS)].map(verb => [verb, verb] as const)
const RANGE_OPTIONS = RANGES.map(({ id, label }) => [id, label] as const)

/** The latest to write comes first. */
function actorsOf(entries: readonly AuditLogEntry[]): [string, string][] {
  const actors = new Map<string, string>()
  for (const { actorUid, actorEmail } of entries) {
    if (actorUid && !actors.has(actorUid)) actors.set(actorUid, actorEmail || actorUid)
  }
  return [...actors]
}

export function ActivityFilters({ filters, onChange, entries, hasActors }: ActivityFiltersProps) {
  const actors = hasActors ? actorsOf(entries) : []
  const choice = (label: string, key: keyof Filters, options: readonly (readonly [string, string])[]) => (
    <FilterRow label={label}>
      {options.map(([value, text]) => (
        <Chip
          key={value}
          label={text}
          active={filters[key] === value}
          onPress={() => onChange({ ...filters, [key]: value })}
        />
      ))}
    </FilterRow>
  )
  return (
    <View style={styles.filters}>
      {choice('Resource', 'resource', RESOURCES)}
      {choice('Action', 'action', ACTIONS)}
      {actors.length > 1 && choice('Actor', 'actor', [['all', 'all'], ...actors])}
      {choice('Range', 'range', RANGE_OPTIONS)}
      <FilterRow label="Show automatic">
        <Chip
          label={filters.showsAutomatic ? 'yes' : 'no'}
          active={filters.showsAutomatic}
          onPress={() => onChange({ ...filters, showsAutomatic: !filters.showsAutomatic })}
        />
      </FilterRow>
    </View>
  )
}

const styles = StyleSheet.create({ filters: { gap: 4, marginBottom: 12 } })
