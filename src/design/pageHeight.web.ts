let height: number | null = null
globalThis.addEventListener?.('resize', () => {
  height = null
})

/**
 * Browsers take the on-screen keyboard from the window's height, but not from the page's. Asking for it in the middle of
 * a change makes them lay the whole page out.
 */
export const pageHeight = () => {
  height ??= document.documentElement.clientHeight
  return height
}
