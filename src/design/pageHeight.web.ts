/** Browsers take the on-screen keyboard from the window's height, but not from the page's. */
export const pageHeight = () => document.documentElement.clientHeight
