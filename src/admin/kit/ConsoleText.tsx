/*
 * Draws the console's texts in its own colours, chosen by tone.
 */
import { ThemedTextV2, type ThemedTextV2Props } from '@/design'
import { consoleColors } from './colors'

interface ConsoleTextProps extends Omit<ThemedTextV2Props, 'variant'> {
  tone?: 'text' | 'soft' | 'faint' | 'danger'
}

/**
 * `size` stands before the spread props and the colour before `style`, so a caller can override
 * both; the tone is then only the default colour.
 */
export function ConsoleText({ tone = 'text', style, ...text }: ConsoleTextProps) {
  return <ThemedTextV2 size="md" {...text} style={[{ color: consoleColors[tone] }, style]} />
}

/** A small heading in capitals. */
export function Caption({ children }: { children: string }) {
  return (
    <ConsoleText tone="faint" size="caption" weight="bold" style={{ letterSpacing: 1 }}>
      {children.toUpperCase()}
    </ConsoleText>
  )
}
