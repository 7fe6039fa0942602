/** The same for equal contents: a cloud answers with the fields of a map in another order. */
export const contentText = (content: unknown): string | undefined =>
  JSON.stringify(content, (_, value) =>
    typeof value === 'object' && value !== null && !Array.isArray(value)
      ? Object.fromEntries(Object.entries(value).sort(([a], [b]) => (a < b ? -1 : 1)))
      : value,
  )
