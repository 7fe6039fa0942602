import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAdminAuth } from '@/admin/access'
import { ConsoleText, DmsButton, DmsToolbar, DmsToolbarTitle, Unread } from '@/admin/kit'
import { useIsOnShow } from '@/components/editor'
import { EventBus, WORD_LISTS_COLLECTION_V2 } from '@/core'
import { italicFace, LongList, Message, useStore } from '@/design'
import { Explanation } from './Explanation'
import { exportFiles } from './exportFiles'
import { type Item, type Kind, keyOf, ShippedContent } from './ShippedContent'
import { ToggleRow } from './ToggleRow'

interface Section {
  kind: Kind
  title: string
  empty: string
  sizeOf: (item: Item) => string
}

const lengthOf = (list: unknown) => (Array.isArray(list) ? list.length : 0)

const SECTIONS: readonly Section[] = [
  {
    kind: 'wordList',
    title: 'Word Lists',
    empty: 'No word lists found.',
    sizeOf: ({ words }) => `${lengthOf(words)} words`,
  },
  {
    kind: 'pattern',
    title: 'Rhyme Patterns',
    empty: 'No patterns found.',
    sizeOf: ({ beats }) => `${lengthOf(beats)} beats`,
  },
]

/** Marks the word lists and patterns that come with the app, and exports them for its next build. */
export function PreShippedContentTab() {
  const canEdit = useAdminAuth().can('preShipped', 'edit')
  const [content] = useState(() => new ShippedContent())
  const { items, error, pending } = useStore(content)
  const [isExporting, setExporting] = useState(false)
  const isShown = useIsOnShow()
  useEffect(() => {
    if (!isShown) return
    void content.load()
    return EventBus.on('CONTENT_ARRIVED', ({ collection }) => {
      if (collection === WORD_LISTS_COLLECTION_V2 || collection === 'patterns') void content.load()
    })
  }, [content, isShown])

  if (!items) {
    return <Unread what="The word lists and patterns" error={error} onRetry={() => void content.load()} />
  }
  const rows = SECTIONS.flatMap(section => [
    { section, item: null },
    ...items[section.kind].map(item => ({ section, item })),
  ])
  return (
    <View style={styles.area}>
      <DmsToolbar>
        <DmsToolbarTitle>Pre-shipped Content</DmsToolbarTitle>
        <DmsButton
          label="⬇ Export pre-shipped files"
          disabled={isExporting}
          onPress={async () => {
            setExporting(true)
            await exportFiles(content)
            setExporting(false)
          }}
        />
      </DmsToolbar>
      <LongList
        data={rows}
        extraData={pending}
        keyOf={({ section, item }) => (item ? keyOf(section.kind, item) : section.title)}
        contentContainerStyle={styles.list}
        ListHeaderComponent={
          <>
            <Explanation />
            {error && <NotCurrent onRetry={() => void content.load()} />}
          </>
        }
        renderItem={({ item: { section, item } }) =>
          item ? (
            <ToggleRow
              name={item.name || item.id}
              size={section.sizeOf(item)}
              isMarked={content.isMarked(section.kind, item)}
              isBusy={pending.has(keyOf(section.kind, item))}
              canEdit={canEdit}
              onToggle={() => void content.toggle(section.kind, item)}
            />
          ) : (
            <SectionHeader
              {...section}
              flagged={content.marked(section.kind).length}
              total={items[section.kind].length}
            />
          )
        }
      />
    </View>
  )
}

/** The marks on show are those from before. */
const NotCurrent = ({ onRetry }: { onRetry: () => void }) => (
  <Message role="alert" style={styles.old}>
    <ConsoleText tone="soft" style={styles.oldText}>
      These marks may be out of date: they could not be read again.
    </ConsoleText>
    <DmsButton label="Try again" onPress={onRetry} />
  </Message>
)

function SectionHeader({ title, empty, flagged, total }: Section & { flagged: number; total: number }) {
  return (
    <>
      <View style={styles.heading}>
        <ConsoleText role="heading" aria-level={3} weight="bold" size="lg">
          {title}
        </ConsoleText>
        <ConsoleText role="status" tone="soft" size="body">
          {flagged} of {total} pre-shipped
        </ConsoleText>
      </View>
      {total === 0 && (
        <ConsoleText tone="soft" style={styles.empty}>
          {empty}
        </ConsoleText>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  list: { width: '100%', maxWidth: 900, alignSelf: 'center', padding: 16, gap: 8 },
  heading: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    columnGap: 12,
    paddingTop: 16,
  },
  empty: { fontFamily: italicFace },
  old: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingTop: 16 },
  oldText: { flexShrink: 1 },
})
