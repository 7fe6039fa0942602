/*
 * Checks a theme against a list of token paths and sends one warning that names all the missing
 * ones. It neither throws nor repairs, so the theme is used as it is. getTheme calls it before
 * scaling, in development only.
 */
import type { Theme } from './baseTheme'

/** What screens read without a fallback of their own. */
const REQUIRED: Record<string, string> = {
  'colors.brand': 'primary cta logo.light logo.dark',
  'colors.background': 'gradientStart gradientEnd surface surfaceElevated overlay',
  'colors.text': 'primary secondary muted link',
  'colors.border': 'primary focus',
  'colors.status': 'error success warning',
  'colors.interactive':
    'buttonCta buttonCtaText buttonPositive link switchTrackOn switchTrackOff switchThumb',
  'colors.game': 'cellBackground cellBorder cellActive beatIndicator',
  'colors.chrome': 'playerBackground navBarBackground statusBarStyle',
  'typography.sizes': 'xs sm md lg xl 2xl 3xl 4xl 5xl hero',
  spacing: 'xs sm md lg xl 2xl 3xl 4xl 5xl',
  borderRadius: 'none xs sm md lg xl 2xl pill',
  shadows: 'none sm md lg xl',
  iconSizes: 'sm md lg xl 2xl',
  opacity: 'disabled muted pressed subtle',
  borderWidth: 'thin medium thick',
  'components.button.heights': 'xs sm md lg',
  'components.button.padding': 'xs sm md lg',
}

/**
 * Built once at load: 'colors.border' with 'primary focus' gives colors.border.primary and
 * colors.border.focus.
 */
const REQUIRED_PATHS = Object.entries(REQUIRED).flatMap(([group, names]) =>
  names.split(' ').map(name => `${group}.${name}`),
)

/**
 * The optional access carries undefined on when a group is absent, so each path below that group
 * is reported instead of throwing.
 */
function readPath(theme: Theme, path: string): unknown {
  return path.split('.').reduce<unknown>((value, key) => (value as Record<string, unknown>)?.[key], theme)
}

/** Warns of tokens that a theme lacks; they would show as nothing. */
export function validateTheme(theme: Theme): void {
  // Null counts as missing just like undefined, while 0 passes, as borderRadius.none needs.
  const missing = REQUIRED_PATHS.filter(path => (readPath(theme, path) ?? null) === null)
  if (missing.length === 0) return
  const lines = missing.map(path => `\n  - ${path}`).join('')
  console.warn(
    `[Theme Validator] Theme "${theme.name}" (${theme.id}) is missing ${missing.length} token(s):${lines}`,
  )
}
