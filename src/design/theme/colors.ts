// The colours of the first design.
export const colors = {
  brand: {
    primary: '#6A25D9',
    cta: '#FBBF24',
    purpleAccent: '#A78BFA',
    logo: {
      light: '#FAF0E2',
      dark: '#35107A',
    },
  },
  background: {
    gradientStart: '#6A25D9',
    gradientEnd: '#2D1B6E',
    gradientStops: ['#6A25D9', '#5418bf', '#2D1B6E'],
    surface: 'rgba(255, 255, 255, 0.08)',
    surfaceElevated: 'rgba(0, 0, 0, 0.30)',
    overlay: 'rgba(0, 0, 0, 0.5)',
  },
  text: {
    primary: '#FFFFFF',
    secondary: 'rgba(255, 255, 255, 0.85)',
    muted: 'rgba(255, 255, 255, 0.50)',
    link: '#FBBF24',
  },
  border: {
    primary: 'rgba(255, 255, 255, 0.12)',
    focus: '#6A25D9',
  },
  status: {
    error: '#DC2626',
    success: '#10b981',
    warning: '#f97316',
  },
  interactive: {
    buttonCta: '#FBBF24',
    buttonCtaText: '#000000',
    buttonCtaGradient: ['#FBBF24', '#F59E0B', '#D97706'],
    buttonSecondary: 'rgba(255, 255, 255, 0.08)',
    buttonPositive: '#10b981',
    buttonDestructive: '#DC2626',
    link: '#6A25D9',
    switchTrackOn: '#FBBF24',
    switchTrackOff: 'rgba(255, 255, 255, 0.12)',
    switchThumb: '#FFFFFF',
  },
  game: {
    rhymeSequence: ['#FF8C00', '#3B82F6', '#FBBF24', '#22C55E'],
    cellBackground: 'rgba(255, 255, 255, 0.08)',
    cellBorder: 'rgba(255, 255, 255, 0.12)',
    cellActive: '#FFFFFF',
    preDropCell: '#3A3A3A',
    preDropBorder: '#2A2A2A',
    beatIndicator: '#6A25D9',
    emptyDot: 'rgba(255, 255, 255, 0.15)',
    preDropSquare: '#555555',
    ballColor: '#FBBF24',
    cellBackgroundPositive: '#7A7A7A',
    cellBorderPositive: '#5A5A5A',
    cellInteriorBase: '#A2A2A2',
    cellInteriorAlpha: 0.35,
    cellOutlineWidth: 4,
    rowOpacityStops: [0.4, 0.55, 0.7, 0.85, 1],
  },
  chrome: {
    playerBackground: '#1A0E4E',
    navBarBackground: '#2D1B6E',
    navBarBackgroundLight: '#5418bf',
    statusBarStyle: 'light',
  },
}

/** The brand's purple and the red of errors, light enough for texts on the purple ground. */
export const textOnPurple = { accent: '#DCD2FF', error: '#FFB4B4' }
