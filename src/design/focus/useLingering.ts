/** Browsers keep a pressed button in the page, unseen, until the field that comes in its place has been told of. */
export const useLingering = (isThere: boolean): boolean => isThere
