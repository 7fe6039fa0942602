/*
 * Draws random words with rhymes and shows them in a grid. The view object from useRandomWords
 * runs through everything: the choices change its settings by choose, the button calls its draw,
 * and its rows and flags decide what the middle of the page shows. Pressing a word opens the
 * popup, whose state comes from useWordPopup. The layout follows the window: in low ones the
 * choices scroll with the words, and in those on their side the button and the player stand next
 * to each other.
 */
import { memo, type ReactNode } from 'react'
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { HomeMenuVariantV2 } from '@/components/player'
import { WordListSelector } from '@/components/playMenu'
import { type RandomWordsView, useRandomWords, WordGrid } from '@/components/randomWords'
import { useWordPopup, WordActionPopupV2 } from '@/components/words'
import {
  AppIcon,
  FadingScroll,
  GemButton,
  GemText,
  InlineDropdownV2,
  LoadingState,
  MaxContentWidth,
  PLAY_FLOW_MAX_WIDTH,
  ScreenHeaderV2,
  type ScreenProps,
  spacing,
  ThemedTextV2,
  textOnPurple,
  useDesignTokens,
  usePlayerBottomPadding,
  usePlayerSize,
  useResponsiveLayout,
} from '@/design'

/**
 * The index runs from 0 to 15, so the options run from 1 to 16, with the label as text and the
 * value as a number.
 */
const WORD_COUNTS = Array.from({ length: 16 }, (_, index) => ({ label: String(index + 1), value: index + 1 }))
/**
 * The position is the value: 'No Rhymes' gives 0 and '3' gives 3. Reordering the labels or putting
 * one in between would change what they select.
 */
const RHYME_COUNTS = ['No Rhymes', '1', '2', '3'].map((label, value) => ({ label, value }))

/** Keywords with a few rhymes each, while the beat plays on. */
export function RandomWordGeneratorV2({ navigation, route }: ScreenProps<'RandomWordGenerator'>) {
  const { breakpoint, hasRoomForPlayer, isLow, isOnItsSide } = useResponsiveLayout()
  const isDesktop = breakpoint === 'desktop'
  // On desktop the shared player lies along the bottom, and the footer is padded by its height.
  // Elsewhere the footer holds its own player, if there is room, and is padded by the system's
  // inset or spacing.sm, whichever is larger.
  usePlayerSize(isDesktop ? 'fullWidthBottom' : 'none')
  const playerPadding = usePlayerBottomPadding()
  const { bottom } = useSafeAreaInsets()
  const words = useRandomWords(route.params)
  const { open, popup } = useWordPopup()
  const { options, settings, choose } = words
  // Built once and placed either above the words or, in low windows, inside their scroll area.
  // Only three members are passed, because handing over the whole view would defeat the memo on
  // Choices whenever rows or isDrawing change.
  const choices = <Choices {...{ options, settings, choose }} />
  return (
    <View style={styles.fill}>
      <ScreenHeaderV2 title="Random Words" onBack={navigation.goBack} />
      <MaxContentWidth maxWidth={PLAY_FLOW_MAX_WIDTH} style={styles.page}>
        {!isLow && choices}
        <Words words={words} onWordPress={open} header={isLow && choices} />
        <View
          style={[
            styles.footer,
            isOnItsSide && styles.sides,
            { paddingBottom: isDesktop ? playerPadding : Math.max(bottom, spacing.sm) },
          ]}
        >
          {words.isReady && <DrawButton words={words} style={isOnItsSide && styles.fill} />}
          {!isDesktop && hasRoomForPlayer && (
            <View style={isOnItsSide && styles.fill}>
              <HomeMenuVariantV2 />
            </View>
          )}
        </View>
      </MaxContentWidth>
      <WordActionPopupV2 {...popup} />
    </View>
  )
}

type ChoicesProps = Pick<RandomWordsView, 'options' | 'settings' | 'choose'>

/**
 * Memo compares the props shallowly, so this skips a render as long as options, settings and
 * choose keep their identity. Each control sends choose an object with just the one setting it
 * changed, for example { wordCount: 8 }, and relies on the others being kept.
 */
const Choices = memo(function Choices({ options, settings, choose }: ChoicesProps) {
  return (
    <View style={styles.choices}>
      <ThemedTextV2
        variant="secondary"
        font="display"
        weight="semibold"
        size="caption"
        style={styles.caption}
      >
        Wordpack
      </ThemedTextV2>
      <WordListSelector
        compact
        hideDescription
        centerLabel
        value={settings.wordList}
        options={options}
        onChange={wordList => choose({ wordList })}
      />
      <View style={styles.chips}>
        <InlineDropdownV2
          label="# Words"
          options={WORD_COUNTS}
          value={settings.wordCount}
          onChange={wordCount => choose({ wordCount })}
          style={styles.fill}
        />
        <InlineDropdownV2
          label="# Rhymes"
          options={RHYME_COUNTS}
          value={settings.rhymesPerWord}
          onChange={rhymesPerWord => choose({ rhymesPerWord })}
          align="right"
          style={styles.fill}
        />
      </View>
    </View>
  )
})

interface WordsProps {
  words: RandomWordsView
  /**
   * Taken from WordGrid, so the handler's type always matches what the grid calls it with.
   */
  onWordPress: React.ComponentProps<typeof WordGrid>['onWordPress']
  /** Scrolls with the words. */
  header: ReactNode
}

/**
 * The error stands above the rest and does not replace it, so words already drawn stay readable.
 * Once ready, existing rows come before the drawing state: a new draw leaves the old words in
 * place, and the spinner appears only when there are none. With no rows and no draw under way, the
 * hint is shown.
 */
function Words({ words: { error, isReady, isDrawing, rows }, onWordPress, header }: WordsProps) {
  const { text } = useDesignTokens()
  return (
    <View style={styles.fill}>
      {error && (
        <ThemedTextV2 role="alert" size="caption" style={[styles.centred, { color: textOnPurple.error }]}>
          {error}
        </ThemedTextV2>
      )}
      {isReady ? (
        <FadingScroll contentContainerStyle={styles.words}>
          {header}
          {rows.length > 0 ? (
            <WordGrid rows={rows} onWordPress={onWordPress} />
          ) : isDrawing ? (
            <ActivityIndicator size="large" color={text.primary} aria-label="Loading" />
          ) : (
            <ThemedTextV2 variant="secondary" style={styles.centred}>
              Tap Generate to get words
            </ThemedTextV2>
          )}
        </FadingScroll>
      ) : (
        <LoadingState message="Loading word engines…" />
      )}
    </View>
  )
}

/**
 * The style may be false, which the footer passes when its parts are stacked; StyleProp allows
 * that.
 */
interface DrawButtonProps {
  words: RandomWordsView
  style: StyleProp<ViewStyle>
}

/**
 * During a draw the press handler is taken away, so a second press starts nothing, though the
 * button is not marked as disabled. Only the icon changes; the text and label stay the same.
 */
function DrawButton({ words: { isDrawing, draw }, style }: DrawButtonProps) {
  const { cta } = useDesignTokens()
  return (
    <GemButton
      glow={false}
      label="Generate new words"
      style={style}
      onPress={isDrawing ? undefined : draw}
      gemStyle={styles.gem}
      contentStyle={styles.gemContent}
    >
      {isDrawing ? (
        <ActivityIndicator size="small" color={cta.textOnAccent} />
      ) : (
        <AppIcon name="shuffle" size={20} color={cta.textOnAccent} />
      )}
      <GemText size="lg">Generate new words</GemText>
    </GemButton>
  )
}

/**
 * In words, flexGrow lets a short list or the hint fill the scroll area and sit in its middle,
 * while a long list grows past it and scrolls.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  page: { flex: 1, paddingHorizontal: spacing.xxl, paddingTop: spacing.xl, gap: spacing.lg },
  choices: { gap: spacing.md },
  caption: { textTransform: 'uppercase', letterSpacing: 0.8 },
  chips: { flexDirection: 'row', gap: spacing.md },
  words: { flexGrow: 1, justifyContent: 'center', gap: spacing.xl, paddingVertical: spacing.xl },
  footer: { gap: spacing.xl },
  sides: { flexDirection: 'row', alignItems: 'center' },
  centred: { textAlign: 'center' },
  gem: { paddingVertical: 14, paddingHorizontal: 16 },
  gemContent: { flexDirection: 'row', justifyContent: 'center', gap: spacing.md },
})
