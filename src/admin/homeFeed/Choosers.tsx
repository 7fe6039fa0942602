/*
 * Holds the pickers for an announcement's category, hero and button, of which the one named by
 * `open` is visible. The parent owns `open`, so moving from one picker to another means calling
 * `onOpen` with the next name, and closing means calling it with null. What is picked goes
 * straight into the draft through `editor.edit`, and the draft then supplies the values shown
 * here.
 */
import { R2MediaPicker } from '@/admin/media'
import { CategoryPicker, CTAEditor, HeroActionMenu, HeroGradientEmojiPicker } from '@/admin/pickers'
import { gradientOf } from '@/components/feed'
import type { AnnouncementDraft } from './announcementDraft'
import type { AnnouncementEditor, Chooser } from './useDetailEdits'

/** Where the button under an announcement can lead. */
const SCREENS = ['PlayMenu', 'BeatLibrary']

interface ChoosersProps {
  editor: AnnouncementEditor
  draft: AnnouncementDraft
  /** What the announcement is called. */
  name: string
  /**
   * A single value, so two choosers cannot be visible together; null hides them all.
   */
  open: Chooser | null
  onOpen: (chooser: Chooser | null) => void
}

/** For the parts of an announcement that are chosen rather than typed. */
export function Choosers({ editor, draft, name, open, onOpen }: ChoosersProps) {
  const close = () => onOpen(null)
  return (
    <>
      <CategoryPicker
        visible={open === 'category'}
        value={draft.category}
        onPick={category => editor.edit({ category })}
        onClose={close}
      />
      <HeroActionMenu
        visible={open === 'hero'}
        onClose={close}
        onPickImage={() => {
          editor.edit({ heroStyle: 'image' })
          // Replaces 'hero' as the open chooser, so the menu gives way to the picker.
          onOpen('image')
        }}
        onUseGradient={() => {
          // The function form reads the gradient and category from the editor's draft. A gradient
          // that was chosen before is kept; without one, the category supplies it.
          editor.edit(({ heroGradient, category }) => ({
            heroStyle: 'gradient',
            heroGradient: heroGradient ?? gradientOf(category),
          }))
          onOpen('gradient')
        }}
      />
      <HeroGradientEmojiPicker
        visible={open === 'gradient'}
        gradient={draft.heroGradient}
        emoji={draft.heroEmoji}
        category={draft.category}
        onApply={({ gradient, emoji }) => editor.edit({ heroGradient: gradient, heroEmoji: emoji })}
        onClose={close}
      />
      <R2MediaPicker
        visible={open === 'image'}
        prefix="announcements/"
        fileType="image"
        title={`Pick hero image for ${name}`}
        onPick={({ publicUrl }) => editor.edit({ heroImageUrl: publicUrl, heroStyle: 'image' })}
        onClose={close}
      />
      <CTAEditor
        visible={open === 'cta'}
        value={draft.cta}
        onChange={cta => editor.edit({ cta })}
        onClose={close}
        screenOptions={SCREENS}
      />
    </>
  )
}
