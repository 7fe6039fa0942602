/** Small enough for the first page to wait for: only with the letters of its own text. */
export const FIRST_PAGE_FILES = {
  'Fredoka-Bold': require('../../../assets/fonts/firstPage/Fredoka-Bold.woff2'),
  'Nunito-Bold': require('../../../assets/fonts/firstPage/Nunito-Bold.woff2'),
  'Nunito-Medium': require('../../../assets/fonts/firstPage/Nunito-Medium.woff2'),
}

export const FIRST_PAGE_NAMES = Object.keys(FIRST_PAGE_FILES) as (keyof typeof FIRST_PAGE_FILES)[]
