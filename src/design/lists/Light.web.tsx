import type { CSSProperties } from 'react'
import { untranslated, wholeTexts } from '../type/browserText'
import type { LightProps, LightTextProps, LightViewStyle } from './lightTypes'

const VIEW: CSSProperties = {
  position: 'relative',
  display: 'flex',
  flexDirection: 'column',
  flexShrink: 0,
  minWidth: 0,
  boxSizing: 'border-box',
  // Side by side with their sum, a side that is taken back would be as wide as browsers draw it by themselves.
  borderTopWidth: 0,
  borderRightWidth: 0,
  borderBottomWidth: 0,
  borderLeftWidth: 0,
  borderStyle: 'solid',
}
const LINE: CSSProperties = { overflow: 'hidden', textOverflow: 'ellipsis', whiteSpace: 'nowrap' }

/** For the rows of long lists: the browser's own element costs a fraction of React Native's. */
export const LightView = ({ style, ...view }: LightProps<LightViewStyle>) => (
  <div {...view} style={{ ...VIEW, ...style }} />
)

/** One line of text, for the rows of long lists. */
export const LightText = ({ style, verbatim, children, ...text }: LightTextProps) => (
  <div dir="auto" {...text} {...(verbatim && untranslated)} style={{ ...LINE, ...style }}>
    {wholeTexts(children)}
  </div>
)
