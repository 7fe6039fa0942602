/*
 * Joins the list of announcements with the editor for the one that is open. `useFeedDocuments`
 * supplies the list, and `useOpenPost` supplies the open post, its draft and the editing
 * functions. The draft is also turned into a feed item for the list, so the list can show edits
 * before they are saved. The edit permission decides which buttons, row menus and views are
 * offered.
 */
import { type ReactNode, useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAdminAuth } from '@/admin/access'
import { useFeedDocuments } from '@/admin/data'
import {
  ConsoleText,
  DmsBackToActiveButton,
  DmsButton,
  DmsToolbar,
  DmsToolbarTitle,
  DmsTrashButton,
  TwoPanes,
  Unread,
  useBackStep,
} from '@/admin/kit'
import { announcementToFeedItem, isTrashed } from '@/components/feed'
import { AnnouncementEditorPanel } from './AnnouncementEditorPanel'
import { AnnouncementsListPanel, type PostsView } from './AnnouncementsListPanel'
import type { StoredAnnouncement } from './announcementDraft'
import { menuOf } from './rowActions'
import { useOpenPost } from './useOpenPost'

/** The announcements, and the one that is being written. */
export function Posts({ toggle }: { toggle: ReactNode }) {
  // Without this right the toolbar has no new or trash button, the rows get no menu, and the
  // editor panel is told so through `canEdit`.
  const canEdit = useAdminAuth().can('homeFeed', 'edit')
  const { value: announcements, error, retry } = useFeedDocuments<StoredAnnouncement>('announcements')
  const [chosenView, setView] = useState<PostsView>('active')
  // Derived rather than reset, so somebody who loses the right while looking at the trash falls
  // back to the active list at once.
  const view = canEdit ? chosenView : 'active'
  const backToActive = () => setView('active')
  // The back step is active only in the trash view, where it leads to the active list.
  useBackStep(view === 'trash', backToActive)

  const { post, draft, open, editor } = useOpenPost()
  // Recomputed only when the draft changes, so other renders hand the list the same object.
  const liveItem = useMemo(() => announcementToFeedItem(draft), [draft])
  const addNew = () => void open(null)

  const toolbar = (
    <DmsToolbar>
      {toggle}
      <DmsToolbarTitle>Home Feed</DmsToolbarTitle>
      {canEdit && view === 'trash' && <DmsBackToActiveButton onPress={backToActive} />}
      {canEdit && view === 'active' && (
        <>
          <DmsButton label="+ New Announcement" disabled={!announcements} onPress={addNew} />
          <DmsTrashButton count={announcements?.filter(isTrashed).length} onPress={() => setView('trash')} />
        </>
      )}
    </DmsToolbar>
  )
  // `post?.stored` has three cases: undefined when nothing is open, null when a new post is being
  // written, and an announcement when a stored one is open. That is why `isWritingNew` compares
  // strictly with null.
  const list = announcements ? (
    <AnnouncementsListPanel
      announcements={announcements}
      view={view}
      selectedId={post?.stored?.id ?? null}
      isWritingNew={post?.stored === null}
      liveItem={liveItem}
      onSelect={item => void open(item)}
      onNew={canEdit ? addNew : undefined}
      menuOf={canEdit ? menuOf : undefined}
    />
  ) : (
    <Unread what="The announcements" error={error?.message ?? null} onRetry={retry} />
  )
  // The key changes with the opening, so React mounts a fresh panel instead of carrying local
  // state over. `initialAnnouncement` is what the post was opened with, while `latest` is looked
  // up in the current list and is undefined for a new post or one that is no longer there.
  const detail = post && (
    <AnnouncementEditorPanel
      {...editor}
      key={post.opening}
      initialAnnouncement={post.stored}
      latest={announcements?.find(({ id }) => id === post.stored?.id)}
      canEdit={canEdit}
    />
  )
  return <TwoPanes toolbar={toolbar} list={list} detail={detail} empty={<EmptyPreview canEdit={canEdit} />} />
}

const EmptyPreview = ({ canEdit }: { canEdit: boolean }) => (
  <View style={styles.centre}>
    <ConsoleText weight="bold" size="lg">
      Select an announcement
    </ConsoleText>
    <ConsoleText tone="soft" style={styles.text}>
      Pick a card on the left to edit it
      {canEdit && ', or tap “+ New Announcement” to create one'}.{'\n'}You’ll see exactly how it looks in the
      app as you edit.
    </ConsoleText>
  </View>
)

const styles = StyleSheet.create({
  centre: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: 24 },
  text: { textAlign: 'center', lineHeight: 22 },
})
