/*
 * Maps a look, named by its purpose, to the text props of either design, so that a page need not
 * know which one is shown. Each design reads its own table and spreads the caller's props after
 * the entry, so a caller can replace a single value.
 */
import type { TextProps } from 'react-native'
import {
  DesignGate,
  ThemedText,
  type ThemedTextProps,
  ThemedTextV2,
  type ThemedTextV2Props,
  useTheme,
} from '@/design'

/**
 * The keys of this table define Look. Because satisfies checks the values without widening the
 * keys to string, the second table fails to compile when it lacks one of them.
 */
const FIRST = {
  heading: { font: 'heading', size: '2xl' },
  title: { font: 'body', weight: 'medium', size: 'lg' },
  text: { font: 'body', size: 'md' },
  quiet: { variant: 'muted', font: 'body', size: 'sm' },
  value: { variant: 'muted', font: 'body', size: 'md' },
  accent: { font: 'body', weight: 'bold', size: 'md' },
  link: { font: 'body', size: 'sm' },
  signature: { font: 'heading', size: 'lg' },
} satisfies Record<string, ThemedTextProps>

type Look = keyof typeof FIRST

const SECOND: Record<Look, ThemedTextV2Props> = {
  heading: { font: 'display', weight: 'bold', size: 'xl' },
  title: { weight: 'semibold', size: 'md' },
  text: { size: 'md' },
  quiet: { variant: 'secondary' },
  value: { variant: 'secondary' },
  accent: { variant: 'accent', weight: 'bold', size: 'md' },
  link: { variant: 'accent' },
  signature: { font: 'display', weight: 'bold', size: 'lg' },
}

interface InfoTextProps extends TextProps {
  look: Look
}

/** What stands on pages of information, in either design. */
export const InfoText = (props: InfoTextProps) => <DesignGate v1={First} v2={Second} {...props} />

function First({ look, style, ...text }: InfoTextProps) {
  const { colors } = useTheme()
  // The table is fixed when the module loads, but the link colour depends on the theme, so it is
  // added here. The caller's style follows it and wins.
  const isLink = look === 'link' || look === 'accent'
  return <ThemedText {...FIRST[look]} {...text} style={[isLink && { color: colors.text.link }, style]} />
}

const Second = ({ look, ...text }: InfoTextProps) => <ThemedTextV2 {...SECOND[look]} {...text} />
