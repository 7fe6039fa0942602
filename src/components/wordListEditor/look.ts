import { createContext } from 'react'
import type { TextStyle, ViewStyle } from 'react-native'
import { type DesignTokens, radii, rgbaOf, spacing } from '@/design'

/** What the second design lays over the plain shapes that the console shows. The theme has the colours and the type. */
export interface Look {
  /** Around a group of fields. */
  panel?: ViewStyle
  fields?: ViewStyle
  /** The words stand on one panel: its upper part, each family and its end. */
  panelTop?: ViewStyle
  panelRow?: ViewStyle
  panelEnd?: ViewStyle
  choice?: ViewStyle
  /** Behind a keyword, and while it is being typed. */
  tile?: ViewStyle
  typing?: ViewStyle
  /** A keyword's letters, and what stands beside them. */
  ink?: TextStyle
  faintInk?: TextStyle
  warning?: TextStyle
  /** A rhyme that the player has hidden. */
  hidden?: ViewStyle
}

export const LookContext = createContext<Look>({})

const PADDING = spacing.xxl

export function lookOf({ cta, grid, surface, text }: DesignTokens): Look {
  const panel = { backgroundColor: surface.chipInactive, paddingHorizontal: PADDING }
  const { surface: corner } = radii
  const whole = { ...panel, borderRadius: corner, marginBottom: spacing.lg }
  return {
    panel: { ...whole, borderWidth: 0, paddingHorizontal: 0 }, // its header answers up to the edges
    fields: { ...whole, paddingTop: PADDING, paddingBottom: spacing.xs },
    panelTop: {
      ...panel,
      paddingTop: PADDING,
      paddingBottom: spacing.md,
      marginBottom: 0,
      borderTopLeftRadius: corner,
      borderTopRightRadius: corner,
    },
    panelRow: { ...panel, paddingRight: 0 }, // its words scroll on to the edge
    panelEnd: {
      ...panel,
      paddingBottom: PADDING,
      borderBottomLeftRadius: corner,
      borderBottomRightRadius: corner,
    },
    choice: { borderRadius: radii.cell, paddingHorizontal: spacing.md },
    tile: {
      backgroundColor: grid.cellCreamBackground,
      borderWidth: 0,
      borderRadius: radii.cell,
      boxShadow: `0 3px 0 ${grid.cellCreamShadow}`,
    },
    typing: { boxShadow: `0 0 0 2px ${cta.iconOnAccent}, 0 0 0 4px ${cta.accentBright}` },
    ink: { color: text.onLight },
    faintInk: { color: rgbaOf(text.onLight, 0.75) },
    warning: { color: '#FFB4B4' },
    hidden: { opacity: 0.8 },
  }
}
