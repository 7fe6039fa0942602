/*
 * Swaps the text nodes of a drawn LightText for font elements, as a translated page has them, then
 * draws it again with another title and compares what is shown.
 */
import { render } from '@testing-library/react'
import { LightText } from '../lists/Light'

/** What Chrome's translation does to a page. */
function translate(root: Node) {
  for (const node of [...root.childNodes]) {
    if (node.nodeType !== Node.TEXT_NODE) translate(node)
    else {
      const font = document.createElement('font')
      font.textContent = node.textContent
      node.replaceWith(font)
    }
  }
}

test.each([
  ['two texts', (title: string) => <LightText>Scheme: {title}</LightText>, 'Scheme: '],
  [
    'a mark that only some have',
    (title: string) => (
      <LightText>
        <>{title}</>
        {title === 'Duck Tax' && <b> (NEW!)</b>}
      </LightText>
    ),
    '',
  ],
])('a translated page goes on showing what is true: %s', (_, draw, before) => {
  const { container, rerender } = render(draw('Duck Tax'))
  // Leaving "Duck Tax" removes the mark and returning inserts it, both times on a translated page.
  for (const title of ['Velmora', 'Duck Tax']) {
    translate(container)
    rerender(draw(title))
    expect(container.textContent).toBe(before + title + (before || title === 'Velmora' ? '' : ' (NEW!)'))
  }
})
