// The second design's fixed measures, used as they are at every window size.

export const radii = { cell: 10, surface: 18, button: 14, gem: 32, screen: 48 }

export const spacing = {
  xs: 4,
  sm: 6,
  md: 8,
  lg: 10,
  xl: 12,
  xxl: 16,
  surfaceGap: 8,
  gridGapH: 8,
  gridGapV: 10,
  surfacePaddingY: 16,
  surfacePaddingX: 18,
  screenEdge: 24,
  shelfPaddingTop: 18,
  shelfPaddingBottom: 32,
  shelfPaddingX: 20,
}
