import type { CSSProperties } from 'react'
import type { LightProps, LightTextStyle, LightViewStyle } from './lightTypes'

const VIEW: CSSProperties = {
  position: 'relative',
  display: 'flex',
  flexDirection: 'column',
  flexShrink: 0,
  minWidth: 0,
  boxSizing: 'border-box',
  borderWidth: 0,
  borderStyle: 'solid',
}
const LINE: CSSProperties = { overflow: 'hidden', textOverflow: 'ellipsis', whiteSpace: 'nowrap' }

/** For the rows of long lists: the browser's own element costs a fraction of React Native's. */
export const LightView = ({ style, ...view }: LightProps<LightViewStyle>) => (
  <div {...view} style={{ ...VIEW, ...style }} />
)

/** One line of text, for the rows of long lists. */
export const LightText = ({ style, ...text }: LightProps<LightTextStyle>) => (
  <div dir="auto" {...text} style={{ ...LINE, ...style }} />
)
