/*
 * Shows the draft through the same detail component as the feed, in a phone or web layout. The
 * draft is turned into a feed item on each render, so typing appears at once. Edits made inside
 * the preview reach the editor through the DetailEditing context, not through props of the
 * content.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import {
  announcementToFeedItem,
  DetailEditing,
  type DetailEdits,
  EDITING_PARTS,
  HomeFeedDetailContentV2,
} from '@/components/feed'
import { Control, RadioGroup, radii, rgbaOf, Sheen, ThemedTextV2, useDesignTokens, useMs } from '@/design'
import type { AnnouncementDraft } from './announcementDraft'

/**
 * The modes differ in the hero alone: a row with height 100 for web, no row with 200 for phone.
 * The frame around them keeps its size.
 */
const MODES = {
  phone: { label: '📱 Phone', heroRow: false, heroH: 200 },
  web: { label: '🖥 Web', heroRow: true, heroH: 100 },
}
/**
 * Derived from the keys, so a mode added to MODES gets its radio button without further changes.
 */
type Mode = keyof typeof MODES

interface AnnouncementPreviewV2Props {
  draft: AnnouncementDraft
  edits: DetailEdits
  /**
   * When false, the content gets no editing parts.
   */
  editable: boolean
}

/** The announcement as players will see it, to be written right there. */
export function AnnouncementPreviewV2({ draft, edits, editable }: AnnouncementPreviewV2Props) {
  // Scales design sizes; the heights in MODES are unscaled and must pass through it.
  const ms = useMs()
  const { cta, surface, text } = useDesignTokens()
  // Kept here and not in the draft, so switching the layout does not count as an edit.
  const [mode, setMode] = useState<Mode>('phone')
  const { heroRow, heroH } = MODES[mode]
  // The id comes after the spread so that it wins: a new draft with an empty id is shown as
  // "preview". If no item can be made, the frame stays and just its content is left out.
  const item = announcementToFeedItem({ ...draft, id: draft.id || 'preview' })
  return (
    <View style={styles.preview}>
      <RadioGroup label="Preview" style={styles.modes}>
        {(Object.keys(MODES) as Mode[]).map(key => {
          const isChosen = key === mode
          // One colour serves border and fill at different strengths: 0.6 for the chosen border,
          // 0.18 for its fill and for the border of the other button.
          const color = isChosen ? cta.accentBright : text.primary
          return (
            <Control
              key={key}
              role="radio"
              aria-checked={isChosen}
              gap={{ x: 8 }}
              onPress={() => setMode(key)}
              style={[
                styles.mode,
                { borderColor: rgbaOf(color, isChosen ? 0.6 : 0.18) },
                isChosen && { backgroundColor: rgbaOf(color, 0.18) },
              ]}
            >
              <ThemedTextV2 weight="semibold" style={!isChosen && styles.faded}>
                {MODES[key].label}
              </ThemedTextV2>
            </Control>
          )
        })}
      </RadioGroup>
      <View
        style={[
          styles.frame,
          { height: ms(640), borderColor: surface.chipInactiveBorder, backgroundColor: cta.iconOnAccent },
        ]}
      >
        <Sheen height={ms(140)} />
        {item && (
          <DetailEditing value={edits}>
            <HomeFeedDetailContentV2
              item={item}
              heroRow={heroRow}
              heroH={ms(heroH)}
              onCtaPress={() => edits.onEditField('cta')}
              parts={editable ? EDITING_PARTS : undefined}
            />
          </DetailEditing>
        )}
      </View>
    </View>
  )
}

/**
 * The frame hides what overflows, so the content is cut at the rounded corners.
 */
const styles = StyleSheet.create({
  preview: { gap: 12 },
  modes: { flexDirection: 'row', justifyContent: 'center', gap: 8 },
  mode: { borderWidth: 1, borderRadius: 10, paddingHorizontal: 16, paddingVertical: 10 },
  faded: { opacity: 0.6 },
  frame: {
    width: '100%',
    maxWidth: 448,
    alignSelf: 'center',
    borderRadius: radii.screen,
    borderWidth: 1,
    overflow: 'hidden',
  },
})
