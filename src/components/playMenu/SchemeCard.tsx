import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { useWordPopup, WordActionPopupV2 } from '@/components/words'
import {
  fontSizes,
  SpokenNews,
  spacing,
  ThemedTextV2,
  ToggleV2,
  useDesignTokens,
  useMs,
  useResponsiveLayout,
} from '@/design'
import type { FillMode } from '@/game'
import { ChevronButton } from './ChevronButton'
import { ChoiceButtons } from './ChoiceButtons'
import { PatternPreview, previewHeight } from './PatternPreview'
import { StepCard } from './StepCard'
import type { PlayMenu } from './usePlayMenu'
import { PREVIEW_BARS } from './usePreview'

const FILL_BUTTONS: readonly { value: FillMode | null; label: string }[] = [
  { value: null, label: 'No Words' },
  { value: 'off-the-cliff', label: 'First Only' },
  { value: 'setup-punchline', label: 'Last Only' },
  { value: 'all-rhymes-filled', label: 'All Words' },
]

/** An arrow with a word right beside it takes its touches from the other side. */
const OUTWARD = 52

/** Step 2: which beats rhyme, and how many of the words are shown. */
export function SchemeCard({ menu }: { menu: PlayMenu }) {
  const { fillMode, patternName, preview, setFillMode, settings, step, toggleScheme } = menu
  const ms = useMs()
  const { text } = useDesignTokens()
  const { open, popup } = useWordPopup()
  const isOn = settings.rhymePatternEnabled
  const hasWordOn = (beat: number) =>
    preview.pattern?.slots.some(({ beatIndex, word }) => beatIndex === beat && word)
  const shownMode = FILL_BUTTONS.some(({ value }) => value === fillMode) ? fillMode : 'all-rhymes-filled'
  return (
    <StepCard
      step={2}
      title={<SchemeName name={isOn ? patternName : 'No Rhymes'} />}
      trailing={<ToggleV2 label="Rhyme scheme" value={isOn} onValueChange={toggleScheme} scale={0.7} />}
    >
      <View style={[styles.preview, { minHeight: previewHeight(PREVIEW_BARS, ms) }, !isOn && styles.off]}>
        {(preview.pattern || preview.isSlow) && (
          <PatternPreview bare pattern={preview.pattern} onWordPress={isOn ? open : undefined} />
        )}
        {preview.isSlow && <ActivityIndicator color={text.primary} style={styles.spinner} />}
        <ChevronButton
          direction="left"
          label="Previous scheme"
          onPress={step(-1).pattern}
          disabled={!isOn}
          gap={hasWordOn(0) ? { left: OUTWARD, right: 0 } : undefined}
          style={[styles.chevron, styles.left]}
        />
        <ChevronButton
          direction="right"
          label="Next scheme"
          onPress={step(1).pattern}
          disabled={!isOn}
          gap={hasWordOn(3) ? { left: 0, right: OUTWARD } : undefined}
          style={[styles.chevron, styles.right]}
        />
      </View>
      <ChoiceButtons
        label="Words shown"
        options={FILL_BUTTONS}
        value={shownMode as FillMode | null}
        onChange={setFillMode}
      />
      <SpokenNews>{patternName}</SpokenNews>
      <WordActionPopupV2 {...popup} />
    </StepCard>
  )
}

const BRACKETED_END = /^(.*?)\s*(\([^)]*\))\s*$/

/** What stands in brackets at the name's end is a remark and drawn small. */
function SchemeName({ name }: { name: string }) {
  const [, main = name, remark] = BRACKETED_END.exec(name) ?? []
  const { isNarrow } = useResponsiveLayout()
  return (
    <ThemedTextV2
      role="heading"
      aria-level={2}
      font="display"
      weight="semibold"
      size="md"
      numberOfLines={isNarrow ? 3 : 1}
    >
      {`Scheme: ${main}`}
      {remark && <ThemedTextV2 style={styles.remark}>{` ${remark}`}</ThemedTextV2>}
    </ThemedTextV2>
  )
}

const styles = StyleSheet.create({
  preview: { marginHorizontal: -spacing.lg },
  off: { opacity: 0.4 },
  spinner: { position: 'absolute', inset: 0 },
  chevron: { position: 'absolute', top: '50%', marginTop: -11 },
  left: { left: -4 },
  right: { right: -4 },
  remark: { fontSize: fontSizes.caption, opacity: 0.8 },
})
