/*
 * Lists the raw colours of one palette and the tokens that createTheme makes of it, and lets their
 * values be copied. While the second design is active the palette is the chosen one, otherwise the
 * first design's colours in the second one's form. Both halves of the page get the same palette,
 * so they describe one theme. What came of a copy is told in a line above the scrolling part,
 * where it stays in view.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { BackLink } from '@/components/dev'
import {
  GROUND,
  PaletteBar,
  RampGroup,
  RawGroup,
  ResolvedGroup,
  rampsOf,
  rawGroups,
  resolvedGroups,
} from '@/components/tokenViewer'
import {
  createTheme,
  getColorPaletteName,
  palettes,
  SafeArea,
  ScrollView,
  useDesignTokens,
  usePlayerBottomPadding,
  v1AsV2Palette,
} from '@/design'
import { clipboard } from '@/platform/clipboard'

/** The colours of the second design: its palette, and the tokens that are made of it. */
export function ThemeViewerV2Screen() {
  const version = useDesignTokens().name
  const paddingBottom = usePlayerBottomPadding()
  const [notice, setNotice] = useState('')
  // Any version but 'v2' gives the name 'v1', and that leads to v1AsV2Palette. Under 'v2' the name
  // is a key of palettes, read anew on each render.
  const name = version === 'v2' ? getColorPaletteName() : 'v1'
  const palette = name === 'v1' ? v1AsV2Palette : palettes[name]

  // The notice tells of success and refusal alike, and stays until the next copy replaces it.
  const copy = async (value: string) =>
    setNotice((await clipboard.copy(value)) ? `Copied: ${value}` : `The clipboard did not take ${value}`)

  // The bottom edge is left out, so the list reaches the end of the window. Its padding makes up
  // for that: a player padding of 80 gives 128.
  return (
    <SafeArea edges={['top', 'left', 'right']} style={styles.page}>
      <View style={styles.header}>
        <BackLink />
        <Text role="heading" aria-level={1} style={styles.title}>
          v2 Theme Tokens
        </Text>
      </View>
      <PaletteBar chosen={name} />
      {version !== 'v2' && (
        <Text style={styles.note}>v2 design mode is OFF — showing the v1-as-v2 fallback theme.</Text>
      )}
      <Text role="status" numberOfLines={1} style={[styles.note, styles.notice]}>
        {notice}
      </Text>
      <ScrollView contentContainerStyle={[styles.contents, { paddingBottom: 48 + paddingBottom }]}>
        <Part title={`RAW PALETTE — ${name}`} />
        <RampGroup ramps={rampsOf(palette)} onCopy={copy} />
        {rawGroups(palette).map(group => (
          <RawGroup key={group.group} {...group} onCopy={copy} />
        ))}
        <View style={styles.divider} />
        <Part title="RESOLVED TOKENS (createTheme)" />
        {resolvedGroups(createTheme(palette, version)).map(group => (
          <ResolvedGroup key={group.group} {...group} onCopy={copy} />
        ))}
      </ScrollView>
    </SafeArea>
  )
}

const Part = ({ title }: { title: string }) => (
  <Text role="heading" aria-level={2} style={styles.part}>
    {title}
  </Text>
)

/**
 * Fixed colours keep the page's own text and ground the same whichever palette it displays. The
 * title's right padding offsets the back link on its left.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: GROUND },
  header: { flexDirection: 'row', alignItems: 'center', padding: 12 },
  title: {
    flex: 1,
    color: '#FFFFFF',
    fontFamily: 'Nunito-Bold',
    fontSize: 17,
    textAlign: 'center',
    paddingRight: 56,
  },
  note: { color: '#D4D4D4', fontFamily: 'Nunito-Medium', fontSize: 13, paddingHorizontal: 12 },
  notice: { fontFamily: 'monospace', paddingVertical: 4 },
  contents: { paddingHorizontal: 12, gap: 20 },
  part: { color: '#F5C648', fontFamily: 'Nunito-Bold', fontSize: 14 },
  divider: { height: 1, backgroundColor: '#4A4A4A' },
})
