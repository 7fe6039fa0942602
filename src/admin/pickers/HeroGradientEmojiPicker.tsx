/*
 * A modal form for the upper part of a card: two colours and an optional emoji, with a preview
 * that follows every change. The colour fields hold the text as typed, and typedColor turns it
 * into a usable colour or null on each render. That one result drives the preview, the error
 * messages and the Apply button, so they cannot disagree. Nothing reaches the caller before Apply.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import {
  Caption,
  ConsoleField,
  ConsoleText,
  consoleColors,
  DmsButton,
  PickerModalShell,
  PrimaryButton,
} from '@/admin/kit'
import { gradientOf, type HeroGradient } from '@/components/feed'
import { asColored, Control, RadioGroup } from '@/design'
import { typedColor } from './gradientColors'

/**
 * Split at single spaces, so a doubled space would add an empty preset to the grid.
 */
const EMOJIS = '🎉 🔥 ⭐ 🎁 🏆 🎵 🎤 💎 🚀 📣 ❤️ ✨ 👑 🎯 🥁 🎶 💰 🆕 ⚡ 🎊 🙌 💯 📅 🔔'.split(' ')
/**
 * The limit counts characters of the string and not visible symbols: '🎉' alone takes two, and
 * joined emojis take more.
 */
const LONGEST_EMOJI = 8

interface HeroGradientEmojiPickerProps extends FormProps {
  visible: boolean
}

interface FormProps {
  /**
   * Null means the card has no gradient yet, and all the colours then come from its category.
   */
  gradient: HeroGradient | null
  emoji: string | null
  /** Its colours are where a card without any starts. */
  category: string
  onApply: (hero: { gradient: HeroGradient; emoji: string | null }) => void
  onClose: () => void
}

export const HeroGradientEmojiPicker = ({ visible, ...form }: HeroGradientEmojiPickerProps) => (
  <PickerModalShell visible={visible} onClose={form.onClose} title="Emoji with Gradient Background">
    <Form {...form} />
  </PickerModalShell>
)

function Form({ gradient, emoji, category, onApply, onClose }: FormProps) {
  // Worked out once, when the form mounts, so a later change of category or gradient does not
  // overwrite what is being typed. Each colour falls back separately: a stored gradient with only
  // from '#112233' keeps it and takes "to" and "accent" from the category.
  const [initial] = useState(() => {
    const usual = gradientOf(category)
    const { from, to, accent } = gradient ?? usual // a stored one may lack a colour
    return { from: from ?? usual.from, to: to ?? usual.to, accent: accent ?? usual.accent }
  })
  const [from, setFrom] = useState(initial.from)
  const [to, setTo] = useState(initial.to)
  const [text, setText] = useState(emoji ?? '')
  // 'ff0000' gives '#ff0000' and 'red' gives null. An emptied field gives black, which is valid,
  // so it neither shows an error nor blocks Apply.
  const [fromColor, toColor] = [typedColor(from), typedColor(to)]

  const apply = () => {
    // The button is already disabled in this case; the check also tells TypeScript that both
    // colours are strings below.
    if (!fromColor || !toColor) return
    // The accent has no field of its own and passes through as it was at the start. An emoji of
    // blanks only is handed over as null, meaning none.
    onApply({
      gradient: { from: fromColor, to: toColor, accent: initial.accent },
      emoji: text.trim() || null,
    })
    onClose()
  }

  return (
    <>
      <View style={styles.preview} aria-hidden>
        <View {...asColored} style={[styles.half, { backgroundColor: fromColor ?? undefined }]} />
        <View {...asColored} style={[styles.half, { backgroundColor: toColor ?? undefined }]} />
        <View style={styles.centre}>
          <ConsoleText style={styles.largeEmoji}>{text}</ConsoleText>
        </View>
      </View>
      <Caption>Gradient colors</Caption>
      <ColorRow label="From" value={from} onChange={setFrom} />
      <ColorRow label="To" value={to} onChange={setTo} />
      <Caption>Centered emoji</Caption>
      <RadioGroup label="Emoji" closes style={styles.emojis}>
        {EMOJIS.map(preset => (
          <Control
            key={preset}
            role="radio"
            aria-checked={preset === text}
            gap={{ x: 6, y: 6 }}
            onPress={() => setText(preset)}
            style={[styles.emoji, preset === text && styles.chosen]}
          >
            <ConsoleText style={styles.smallEmoji}>{preset}</ConsoleText>
          </Control>
        ))}
      </RadioGroup>
      <View style={styles.row}>
        <View style={styles.field}>
          <ConsoleField
            label="Paste an emoji…"
            value={text}
            onChangeText={setText}
            maxLength={LONGEST_EMOJI}
          />
        </View>
        <DmsButton label="None" color={consoleColors.line} onPress={() => setText('')} />
      </View>
      <PrimaryButton label="Apply" disabled={!fromColor || !toColor} onPress={apply} />
    </>
  )
}

interface ColorRowProps {
  label: string
  value: string
  onChange: (text: string) => void
}

/**
 * Checks its own text with the same function as the form, so the message appears under the row
 * that is wrong. While the text is no colour, the swatch has no background and shows just its
 * border.
 */
function ColorRow({ label, value, onChange }: ColorRowProps) {
  const color = typedColor(value)
  return (
    <View>
      <View style={styles.row}>
        <ConsoleText style={styles.colorLabel}>{label}</ConsoleText>
        <View {...asColored} style={[styles.swatch, { backgroundColor: color ?? undefined }]} />
        <View style={styles.field}>
          <ConsoleField
            label={`${label}, such as #3B82F6`}
            fixedWidth
            value={value}
            onChangeText={onChange}
          />
        </View>
      </View>
      {!color && (
        <ConsoleText role="alert" tone="danger" size="body" style={styles.error}>
          A colour has six digits, such as #3B82F6.
        </ConsoleText>
      )}
    </View>
  )
}

/**
 * Every emoji button has a border, transparent until chosen, so that choosing one changes the
 * colour without shifting the grid.
 */
const styles = StyleSheet.create({
  preview: { height: 96, flexDirection: 'row', borderRadius: 10, overflow: 'hidden' },
  half: { flex: 1 },
  centre: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  largeEmoji: { fontSize: 44 },
  emojis: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  emoji: {
    width: 42,
    height: 42,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    borderWidth: 1,
    borderColor: 'transparent',
  },
  smallEmoji: { fontSize: 22 },
  chosen: { borderColor: consoleColors.active, backgroundColor: consoleColors.raised },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  field: { flex: 1 },
  colorLabel: { width: 44 },
  swatch: {
    width: 32,
    height: 32,
    borderRadius: 6,
    borderWidth: 1,
    borderColor: consoleColors.line,
  },
  error: { marginTop: 6 },
})
