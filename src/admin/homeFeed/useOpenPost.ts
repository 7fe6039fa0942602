import { useState } from 'react'
import { FirestoreService } from '@/admin/content'
import { FEED_TAG } from '@/admin/kit'
import { mayLeaveEditor, type SaveOptions } from '@/components/editor'
import { Logger } from '@/core'
import type { AnnouncementDraft, StoredAnnouncement } from './announcementDraft'
import { saveAnnouncement } from './saveAnnouncement'

interface OpenPost {
  /** Null for a new one. */
  stored: StoredAnnouncement | null
  /** Another one for each post that is opened. */
  opening: number
}

/** The announcement in the editor. */
export function useOpenPost() {
  const [post, setPost] = useState<OpenPost | null>(null)
  const [draft, setDraft] = useState<AnnouncementDraft | null>(null)
  const close = () => setPost(null)

  return {
    post,
    /** As it is being written; null while it has not changed hands yet. */
    draft: post?.stored && draft?.id === post.stored.id ? draft : null,
    /** Asks before it takes the place of changed text. */
    async open(stored: StoredAnnouncement | null) {
      const isOpen = post !== null && post.stored?.id === stored?.id
      if (isOpen || !(await mayLeaveEditor())) return
      setPost(last => ({ stored, opening: (last?.opening ?? 0) + 1 }))
    },
    editor: {
      onSave: (edited: AnnouncementDraft, options: SaveOptions<StoredAnnouncement>) =>
        saveAnnouncement(edited, post?.stored ?? null, options),
      onStored: (stored: StoredAnnouncement) => setPost(last => last && { ...last, stored }),
      async onDelete() {
        const id = post?.stored?.id
        if (!id) return
        await FirestoreService.softDeleteAnnouncement(id)
        Logger.info(FEED_TAG, `Trashed announcement "${id}"`)
        close()
      },
      onCancel: close,
      onDraftChange: setDraft,
    },
  }
}
