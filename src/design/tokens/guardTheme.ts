/** Shows as grey on screen, where a missing colour would show as nothing. */
const MISSING_TOKEN = 'rgba(128,128,128,0.5)'

/** A view of the tokens in which a missing one reads as a grey colour, at any depth. */
export function guardTheme<T extends object>(group: T): T {
  const entries = Object.entries(group).map(([key, value]) => [
    key,
    typeof value === 'object' && value ? guardTheme(value) : value,
  ])
  return new Proxy(Object.fromEntries(entries) as T, {
    get: (tokens, key) => Reflect.get(tokens, key) ?? (typeof key === 'string' ? MISSING_TOKEN : undefined),
  })
}
