import { useMemo, useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { useAdminAuth } from '@/admin/access'
import { AUDIT_LOG_COLLECTION, type AuditLogEntry } from '@/admin/content'
import { ConsoleText, consoleColors, DmsButton, DmsToolbar, DmsToolbarTitle } from '@/admin/kit'
import { useLiveList } from '@/admin/live'
import { italicFace, LongList, Message, SpokenNews } from '@/design'
import { ActivityFilters } from './ActivityFilters'
import { EntryCard } from './EntryCard'
import { type Filters, filterEntries } from './entryTexts'
import { restoreEntry, revertBatch } from './takeBack'

const NONE: readonly AuditLogEntry[] = []
const ALL: Filters = { resource: 'all', action: 'all', actor: 'all', range: '30d', showsAutomatic: false }

const sessionSizes = (entries: readonly AuditLogEntry[]) => {
  const sizes = new Map<string, number>()
  for (const { sessionId } of entries) sizes.set(sessionId, (sizes.get(sessionId) ?? 0) + 1)
  return sizes
}

/** Whoever has no entry any more cannot be chosen, nor be given up. */
const withListedActor = (filters: Filters, entries: readonly AuditLogEntry[]): Filters =>
  entries.some(({ actorUid }) => actorUid === filters.actor) ? filters : { ...filters, actor: 'all' }

/** Who changed what. Owners see everybody's changes and can take them back; others see their own. */
export function ActivityTab() {
  const { isOwner, user } = useAdminAuth()
  const [chosen, setFilters] = useState(ALL)
  const query = {
    // Left out by the cloud: a run over all lists would push everything else out of the newest 200.
    where: { ...(!isOwner && { actorUid: user.uid }), ...(!chosen.showsAutomatic && { automatic: false }) },
    latestBy: 'timestamp',
    limit: 200,
  }
  const log = useLiveList<AuditLogEntry>(AUDIT_LOG_COLLECTION, query, error =>
    console.warn('[ActivityTab] subscription error:', error),
  )
  const { value: entries = NONE } = log
  const sizes = useMemo(() => sessionSizes(entries), [entries])
  const filters = useMemo(() => withListedActor(chosen, entries), [chosen, entries])
  const shown = useMemo(() => filterEntries(entries, filters), [entries, filters])
  const [openId, setOpenId] = useState<string | null>(null)
  /** What is being done; empty while that says nothing. */
  const [progress, setProgress] = useState<string | null>(null)
  const isBusy = progress !== null
  const [outcome, setOutcome] = useState('')

  async function whileBusy(work: (tell: (progress: string) => void) => Promise<string | undefined>) {
    setProgress('')
    setOutcome('')
    setOutcome((await work(setProgress)) ?? '')
    setProgress(null)
  }

  const count = shown.length === entries.length ? shown.length : `${shown.length} of ${entries.length}`
  return (
    <View style={styles.area}>
      <DmsToolbar>
        <DmsToolbarTitle>Activity {!log.isLoading && `(${count})`}</DmsToolbarTitle>
        {isBusy && <ActivityIndicator aria-label="Working" color={consoleColors.active} />}
      </DmsToolbar>
      <SpokenNews>{outcome}</SpokenNews>
      <LongList
        data={shown}
        extraData={[openId, progress, sizes]}
        keyOf={entry => entry.id}
        contentContainerStyle={styles.list}
        ListHeaderComponent={
          <ActivityFilters filters={filters} onChange={setFilters} entries={entries} hasActors={isOwner} />
        }
        ListEmptyComponent={<Nothing {...log} />}
        renderItem={({ item: entry }) => (
          <EntryCard
            entry={entry}
            isOpen={entry.id === openId}
            onToggle={() => setOpenId(entry.id === openId ? null : entry.id)}
            isBusy={isBusy}
            progress={progress}
            sessionSize={sizes.get(entry.sessionId) ?? 1}
            onRestore={isOwner ? () => void restoreEntry(entry, whileBusy) : undefined}
            onRevertBatch={() => void revertBatch(entry, whileBusy)}
          />
        )}
      />
    </View>
  )
}

function Nothing({ isLoading, error, retry }: { isLoading: boolean; error?: Error; retry: () => void }) {
  if (isLoading) return <ActivityIndicator aria-label="Loading" size="large" color={consoleColors.active} />
  if (!error) {
    return (
      <ConsoleText tone="soft" style={{ fontFamily: italicFace }}>
        No activity in the selected range.
      </ConsoleText>
    )
  }
  return (
    <Message role="alert" style={styles.error}>
      <ConsoleText weight="bold">Activity log error</ConsoleText>
      <ConsoleText tone="soft">{error.message}</ConsoleText>
      <DmsButton label="Try again" onPress={retry} />
    </Message>
  )
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  list: { width: '100%', maxWidth: 1100, alignSelf: 'center', padding: 16, gap: 8 },
  error: { alignItems: 'flex-start', gap: 8 },
})
