import { spacing } from '@/design'
import { NoticeButton } from './NoticeButton'
import type { PlayMenu } from './usePlayMenu'

/** Says why words would be missing, and leads to what mends it. */
export function WordGapNotice({ menu: { mendGap, preview } }: { menu: PlayMenu }) {
  const { gap } = preview
  if (!gap) return null
  return (
    <NoticeButton
      text={gap.text}
      role="status"
      onPress={mendGap}
      disabled={!gap.way}
      style={{ padding: spacing.lg }}
    />
  )
}
