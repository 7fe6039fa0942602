/*
 * Draws random words with their rhymes and lists them behind a button that draws again.
 * useRandomWords starts from the route's params and owns the settings, the rows, the error and the
 * progress flags, and the screen hands this one object to its parts. The screen itself keeps only
 * whether the settings sheet is open, which both the header's icon and the summary line can set.
 * The list and its button wait for isReady, but an error shows either way.
 */
import { useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { type RandomWordsView, SettingsSheet, useRandomWords } from '@/components/randomWords'
import {
  AppIcon,
  Control,
  LoadingState,
  MaxContentWidth,
  rgbaOf,
  ScreenHeader,
  type ScreenProps,
  ScrollView,
  ThemedButton,
  ThemedSurface,
  ThemedText,
  textOnPurple,
  usePlayerBottomPadding,
  usePlayerSize,
  useTheme,
} from '@/design'

/**
 * The gap between button and player. With a player padding of 80, the button's bottom is at 100
 * and the list ends with 180 of padding, so the last row can scroll out from behind the button.
 */
const ABOVE_PLAYER = 20
/** What the button covers of the list. */
const BUTTON_ROOM = 100

/** The first design's random words. */
export function RandomWordPlayScreen({ navigation, route }: ScreenProps<'RandomWordGenerator'>) {
  usePlayerSize('fullWidthBottom')
  const { colors, spacing } = useTheme()
  const playerPadding = usePlayerBottomPadding()
  const words = useRandomWords(route.params)
  const [isOpen, setOpen] = useState(false)
  const openSettings = () => setOpen(true)
  return (
    <View style={styles.fill}>
      <ScreenHeader
        title="Random Words"
        onBack={navigation.goBack}
        trailing={
          <Control label="Settings" onPress={openSettings}>
            <AppIcon name="settings" size={24} color={colors.text.primary} />
          </Control>
        }
      />
      <MaxContentWidth style={[styles.fill, { padding: spacing.xl, gap: spacing.lg }]}>
        <Summary words={words} onPress={openSettings} />
        {words.error && <ErrorBanner>{words.error}</ErrorBanner>}
        {words.isReady ? (
          <>
            <WordRows words={words} paddingBottom={playerPadding + BUTTON_ROOM} />
            <View style={[styles.button, { bottom: playerPadding + ABOVE_PLAYER }]}>
              <DrawButton words={words} />
            </View>
          </>
        ) : (
          <LoadingState message="Loading word engines..." />
        )}
      </MaxContentWidth>
      <SettingsSheet words={words} visible={isOpen} onClose={() => setOpen(false)} />
    </View>
  )
}

/**
 * Tells the current settings in one line that also opens the sheet, for example `Word List • 10
 * words • 3 rhymes each`.
 */
function Summary({ words, onPress }: { words: RandomWordsView; onPress: () => void }) {
  const { borderRadius, colors, spacing } = useTheme()
  const { wordCount, wordList, rhymesPerWord } = words.settings
  // The settings hold only the list's id, so its name is looked up. An id that is not among the
  // options gets the general name, and so does an empty name, because of || instead of ??.
  const list = words.options.find(({ id }) => id === wordList)?.name || 'Word List'
  return (
    <Control
      onPress={onPress}
      style={[
        styles.summary,
        {
          padding: spacing.lg,
          borderRadius: borderRadius.pill,
          borderColor: colors.border.primary,
          backgroundColor: colors.background.surface,
        },
      ]}
    >
      <ThemedText font="body" variant="secondary" size="sm">
        {`${list} • ${wordCount} words • ${rhymesPerWord} rhymes each`}
      </ThemedText>
    </Control>
  )
}

/**
 * The background is the theme's error colour at 15% opacity, which needs a text colour of its own
 * to be readable. The alert role makes screen readers speak the message when it appears.
 */
function ErrorBanner({ children }: { children: string }) {
  const { borderRadius, colors, spacing } = useTheme()
  return (
    <View
      style={{
        padding: spacing.lg,
        borderRadius: borderRadius.lg,
        backgroundColor: rgbaOf(colors.status.error, 0.15),
      }}
    >
      <ThemedText role="alert" font="body" style={[styles.centred, { color: textOnPurple.error }]}>
        {children}
      </ThemedText>
    </View>
  )
}

/**
 * The word itself is the key, so a word may occur only once in the rows. A word without rhymes
 * gets no second line. The hint needs an empty list and no draw under way, so it does not show
 * while the first words are on their way.
 */
function WordRows({ words, paddingBottom }: { words: RandomWordsView; paddingBottom: number }) {
  const { colors, spacing } = useTheme()
  const { rows, isDrawing } = words
  return (
    <ScrollView style={styles.fill} contentContainerStyle={{ gap: spacing.md, paddingBottom }}>
      {rows.map(({ word, rhymes }) => (
        <ThemedSurface key={word} style={{ padding: spacing.lg }}>
          <ThemedText verbatim font="heading" size="2xl" style={{ color: colors.brand.cta }}>
            {word}
          </ThemedText>
          {rhymes.length > 0 && (
            <ThemedText font="heading" weight="regular" size="2xl">
              {rhymes.join(', ')}
            </ThemedText>
          )}
        </ThemedSurface>
      ))}
      {rows.length === 0 && !isDrawing && (
        <ThemedText font="body" variant="muted" style={styles.centred}>
          Tap Generate to get words
        </ThemedText>
      )}
    </ScrollView>
  )
}

/**
 * Disabled during a draw, so that a second press cannot start another. Only the icon gives way to
 * a spinner, while the text stays.
 */
function DrawButton({ words: { isDrawing, draw } }: { words: RandomWordsView }) {
  const { colors } = useTheme()
  const color = colors.interactive.buttonCtaText
  return (
    <ThemedButton
      variant="cta"
      size="lg"
      shape="pill"
      label="Generate New Words"
      disabled={isDrawing}
      onPress={draw}
    >
      <View style={styles.buttonContent}>
        {isDrawing ? (
          <ActivityIndicator size="small" color={color} />
        ) : (
          <AppIcon name="shuffle" size={20} color={color} />
        )}
        <ThemedText font="heading" weight="semibold" size="lg" style={{ color }}>
          Generate New Words
        </ThemedText>
      </View>
    </ThemedButton>
  )
}

/**
 * The button's wrapper spans the whole width to centre it. With box-none the wrapper takes no
 * touches itself, so the list can still be scrolled to the left and right of the button.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  summary: { alignSelf: 'center', borderWidth: 1 },
  centred: { textAlign: 'center' },
  button: { position: 'absolute', left: 0, right: 0, alignItems: 'center', pointerEvents: 'box-none' },
  buttonContent: { flexDirection: 'row', alignItems: 'center', gap: 8 },
})
