/** The option `by` places on, going round at both ends. Nothing where there is no other. */
export function neighbour<Option extends { id: string }>(options: readonly Option[], id: string, by: number) {
  if (options.length < 2) return undefined
  const place = options.findIndex(option => option.id === id)
  return options[(place + by + options.length) % options.length]
}
