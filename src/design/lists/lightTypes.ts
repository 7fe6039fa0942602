import type { ReactNode } from 'react'
import type { TextStyle, ViewStyle } from 'react-native'

/** Only what means the same to React Native and to the browser. */
type Plain<Style, Key extends keyof Style> = { [key in Key]?: Extract<Style[key], string | number> }

export type LightViewStyle = { pointerEvents?: 'none' } & Plain<
  ViewStyle,
  | 'alignItems'
  | 'backgroundColor'
  | 'borderBottomWidth'
  | 'borderColor'
  | 'borderLeftColor'
  | 'borderLeftWidth'
  | 'borderRadius'
  | 'bottom'
  | 'flex'
  | 'flexBasis'
  | 'flexDirection'
  | 'flexGrow'
  | 'flexShrink'
  | 'gap'
  | 'height'
  | 'justifyContent'
  | 'left'
  | 'minWidth'
  | 'opacity'
  | 'overflow'
  | 'paddingLeft'
  | 'paddingRight'
  | 'position'
  | 'right'
  | 'top'
  | 'width'
>

type LightTextStyle = Plain<TextStyle, 'color' | 'flex' | 'fontFamily' | 'fontSize' | 'marginTop' | 'width'>

export interface LightProps<Style> {
  id?: string
  /** One object: these views merge no lists of styles. */
  style?: Style
  'aria-hidden'?: boolean
  role?: 'cell' | 'row'
  children?: ReactNode
}

export interface LightTextProps extends LightProps<LightTextStyle> {
  /** A word to rhyme, or the name of a beat or an artist: no browser translates it. */
  verbatim?: boolean
}
