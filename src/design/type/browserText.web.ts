import { Children, createElement, Fragment, isValidElement, type ReactNode } from 'react'

type Parts = { children?: ReactNode }

const isFragment = (node: ReactNode) => isValidElement<Parts>(node) && node.type === Fragment

/** All in one list, each with the key of its place. */
const piecesOf = (children: ReactNode): ReturnType<typeof Children.toArray> =>
  Children.toArray(
    Children.toArray(children).map(child =>
      isValidElement<Parts>(child) && isFragment(child) ? piecesOf(child.props.children) : child,
    ),
  )

/**
 * A browser that translates the page puts elements in the place of text nodes. React finds its text again only
 * where an element holds nothing else: so neighbouring pieces become one, and one beside an element gets its own.
 */
export function wholeTexts(children: ReactNode): ReactNode {
  if (!Array.isArray(children) && !isFragment(children)) return children
  const whole: ReturnType<typeof Children.toArray> = []
  for (const piece of piecesOf(children)) {
    const last = whole.at(-1)
    const isText = (node: unknown) => typeof node === 'string' || typeof node === 'number'
    if (isText(piece) && isText(last)) whole[whole.length - 1] = `${last}${piece}`
    else whole.push(piece)
  }
  if (whole.length < 2) return whole[0]
  return whole.map((piece, index) =>
    isValidElement(piece) ? piece : createElement('span', { key: index }, piece),
  )
}

/** Turkish pages would make "İCE" of "ice". */
export const untranslated = {
  lang: 'en',
  ref: (node: unknown) => {
    if (node) (node as HTMLElement).translate = false
  },
}
