/*
 * Draws one announcement of the admin list: the feed card, and below it a strip with status,
 * audience, priority, dates and a menu. The card can come from the draft being written, whereas
 * the strip reads the stored announcement. So during typing the card changes at once and the strip
 * after a save.
 */
import { StyleSheet, View } from 'react-native'
import { ConsoleText, consoleColors } from '@/admin/kit'
import {
  announcementToFeedItem,
  CARD_SHARE,
  FeedCardV2,
  type FeedItem,
  getAnnouncementStatus,
  normalizePriority,
} from '@/components/feed'
import { isLight, rgbaOf, useDesignTokens } from '@/design'
import type { StoredAnnouncement } from './announcementDraft'
import { publishInfo, STATUS_PILLS, scheduleInfo } from './listTexts'
import { type MenuItem, RowMenu } from './RowMenu'

interface AnnouncementRowProps {
  announcement: StoredAnnouncement
  /** The card as it is being written, in place of the stored one. */
  liveItem?: FeedItem | null
  isSelected: boolean
  /**
   * Width of the whole frame; the strip takes the share of it that cardWidth works out.
   */
  width: number
  onPress: () => void
  /**
   * Without it the strip has no menu button.
   */
  menu?: readonly MenuItem[]
}

/** The very card that players see, and under it what they do not. */
export function AnnouncementRow({
  announcement,
  liveItem,
  isSelected,
  width,
  onPress,
  menu,
}: AnnouncementRowProps) {
  const { accentBright } = useDesignTokens().cta
  // Null and undefined both fall back to the stored announcement. If that gives no item either,
  // the card is left out but the strip with its menu remains, so the row can still be acted on.
  const item = liveItem ?? announcementToFeedItem(announcement)
  // Picks the first pill and also the dates: trashed announcements show publishInfo, the others
  // scheduleInfo.
  const status = getAnnouncementStatus(announcement)
  // Names the row for its menu; an empty title gives way to the id.
  const name = String(announcement.title || announcement.id)
  return (
    <View
      style={[
        styles.frame,
        { width },
        isSelected && {
          borderColor: rgbaOf(accentBright, 0.55),
          backgroundColor: rgbaOf(accentBright, 0.08),
        },
      ]}
    >
      {item && <FeedCardV2 item={item} onPress={onPress} />}
      <View style={[styles.strip, { width: cardWidth(width) }]}>
        <Pill {...STATUS_PILLS[status]} />
        <Pill {...(announcement.audience === 'dev' ? DEV : EVERYBODY)} />
        <Pill label={`Priority=${normalizePriority(announcement.priority)}`} color="#3a4a6a" />
        <ConsoleText size="caption" tone="soft" numberOfLines={1} style={styles.info}>
          {status === 'trashed' ? publishInfo(announcement) : scheduleInfo(announcement, status)}
        </ConsoleText>
        {menu && <RowMenu of={name} items={menu} />}
      </View>
    </View>
  )
}

/** A card of the feed leaves room at the sides of its page. */
export const cardWidth = (frame: number) => Math.round(frame * CARD_SHARE)

const DEV = { label: 'Dev', color: '#8a5a00' }
/**
 * Stands for any audience other than "dev", a missing one included.
 */
const EVERYBODY = { label: 'All', color: '#3a3a3a' }

/**
 * A light background switches the label to the onActive colour; otherwise the text keeps its usual
 * one.
 */
const Pill = ({ label, color }: { label: string; color: string }) => (
  <View style={[styles.pill, { backgroundColor: color }]}>
    <ConsoleText size="caption" weight="bold" style={isLight(color) && { color: consoleColors.onActive }}>
      {label}
    </ConsoleText>
  </View>
)

/**
 * The frame has a transparent border even when not selected, so selecting a row colours it without
 * shifting the layout.
 */
const styles = StyleSheet.create({
  frame: {
    alignSelf: 'center',
    paddingVertical: 8,
    gap: 8,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: 'transparent',
  },
  strip: { flexDirection: 'row', alignItems: 'center', alignSelf: 'center', gap: 6 },
  pill: { borderRadius: 4, paddingHorizontal: 6, paddingVertical: 2 },
  info: { flex: 1 },
})
