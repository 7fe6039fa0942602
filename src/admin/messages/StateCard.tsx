/*
 * Shows one reminder state as a card: its explanation, a live preview of the feed item, and fields
 * for title, button label and thumbnail. The values come from the draft, and an edit goes up
 * through onChange as a partial template that the parent has to merge into the right state. The
 * parent's next draft then feeds both the fields and the preview. Without onChange the same card
 * is read-only.
 */
import { StyleSheet, View } from 'react-native'
import { Card, ConsoleText, consoleColors, DmsButton } from '@/admin/kit'
import { buildStreakFeedItem, FeedCardV2, type StreakCardTemplate } from '@/components/feed'
import { FieldText } from '@/components/fields'
import type { ReminderDraft, ReminderState } from './reminderDraft'

/**
 * The days are the streak count handed to the preview: 5 stands for a streak still alive, 0 for
 * one that has ended. Only atRisk has a hint, so the line about {days} is not drawn for lost.
 */
const TEXTS: Record<ReminderState, { heading: string; explanation: string; days: number; hint?: string }> = {
  atRisk: {
    heading: 'At-risk reminder',
    explanation:
      "Shows when a player has a live streak but hasn't played enough today to keep it. Play today to save it.",
    days: 5,
    hint: "Use {days} for the current streak count (e.g. “Don't lose your {days}-day streak!”).",
  },
  lost: {
    heading: 'Streak-lost reminder',
    explanation:
      'Shows to lapsed players whose streak has hit zero (they had one before). Brand-new players are not shown this.',
    days: 0,
  },
}

interface StateCardProps {
  state: ReminderState
  /**
   * The whole draft is needed, not just the template of this state, because the preview is built
   * from it.
   */
  draft: ReminderDraft
  /** Left out for accounts that may only look. */
  onChange?: (changes: Partial<StreakCardTemplate>) => void
  /**
   * Required even for a read-only card, though the button that calls it is drawn only when
   * onChange is present.
   */
  onPickHero: () => void
}

/** One of the reminder's cards as players see it, and what is written on it. */
export function StateCard({ state, draft, onChange, onPickHero }: StateCardProps) {
  const { heading, explanation, days, hint } = TEXTS[state]
  const template = draft.states[state]
  // The preview gets enabled: true whatever the draft says, so a reminder that is switched off can
  // still be looked at while its texts are edited. If no item comes back, the preview is left out
  // and the fields remain.
  const item = buildStreakFeedItem({ state, days }, { ...draft, enabled: true })
  return (
    <Card role="group" aria-label={heading}>
      <ConsoleText role="heading" aria-level={3} weight="bold" size="lg">
        {heading}
      </ConsoleText>
      <ConsoleText size="body" tone="soft">
        {explanation}
      </ConsoleText>
      {item && (
        <View style={styles.preview}>
          <FeedCardV2 item={item} />
        </View>
      )}
      <ConsoleText size="body" tone="faint" style={styles.caption}>
        Tapping this card opens the Play Menu.
      </ConsoleText>
      <FieldText
        label="Card title"
        value={template.cardTitle}
        editable={onChange !== undefined}
        onChange={cardTitle => onChange?.({ cardTitle })}
      />
      {hint && (
        <ConsoleText size="body" tone="faint" style={styles.hint}>
          {hint}
        </ConsoleText>
      )}
      <FieldText
        label="Button label"
        value={template.cardCta}
        editable={onChange !== undefined}
        onChange={cardCta => onChange?.({ cardCta })}
      />
      <View style={styles.hero}>
        <ConsoleText size="body" tone="soft">
          Thumbnail
        </ConsoleText>
        <HeroSwatch {...template} />
        {onChange && <DmsButton label="Edit thumbnail" color={consoleColors.line} onPress={onPickHero} />}
      </View>
    </Card>
  )
}

/**
 * Two flat halves stand for the gradient, with the emoji laid over both. Each colour falls back by
 * itself, so a template that has only "from" keeps it and takes the fixed violet for the right
 * half. It is hidden from screen readers because it is only decoration.
 */
const HeroSwatch = ({ heroGradient, heroEmoji }: StreakCardTemplate) => (
  <View style={styles.swatch} aria-hidden>
    <View style={[styles.half, { backgroundColor: heroGradient?.from ?? '#4c1d95' }]} />
    <View style={[styles.half, { backgroundColor: heroGradient?.to ?? '#7c3aed' }]} />
    <View style={styles.emoji}>
      <ConsoleText style={{ fontSize: 20 }}>{heroEmoji}</ConsoleText>
    </View>
  </View>
)

const styles = StyleSheet.create({
  // A card of the feed leaves room at the sides of its page.
  preview: { width: '100%', maxWidth: 400, alignSelf: 'center', paddingVertical: 8 },
  caption: { textAlign: 'center', marginBottom: 8 },
  hint: { marginTop: -12, marginBottom: 8 },
  hero: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  swatch: { width: 40, height: 40, flexDirection: 'row', borderRadius: 8, overflow: 'hidden' },
  half: { flex: 1 },
  emoji: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
})
