/** Phones report the window's full height. */
export const pageHeight = () => 0
