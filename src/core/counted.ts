/** "1 beat", "2 beats". Nouns that take more than an "s" bring their plural. */
export const counted = (count: number, one: string, many = `${one}s`) =>
  `${count} ${count === 1 ? one : many}`
