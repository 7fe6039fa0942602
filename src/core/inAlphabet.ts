/** Orders two texts as a dictionary does. One collator for all: a phone takes long to make each. */
export const { compare: inAlphabet } = new Intl.Collator()
