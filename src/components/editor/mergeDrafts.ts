// What stands in the fields once a save has been answered.

/**
 * The stored draft with its texts and rows as they stand in the fields. The store trims them and leaves empty rows out:
 * whoever types on would find the letters changed, or be in another row.
 */
export function withOwnTexts<Draft extends object>(stored: Draft, sent: Draft): Draft {
  const own = Object.entries(sent).filter(([key, value]) => {
    const now: unknown = stored[key as keyof Draft]
    return Array.isArray(value) || (typeof value === 'string' && value.trim() === String(now ?? '').trim())
  })
  return { ...stored, ...Object.fromEntries(own) }
}

/** The stored draft, and on top of it what was typed after it had been sent. */
export function withTyped<Draft extends object>(stored: Draft, sent: Draft, current: Draft): Draft {
  if (current === sent) return stored
  const typed = Object.entries(current).filter(([key, value]) => value !== sent[key as keyof Draft])
  return { ...stored, ...Object.fromEntries(typed) }
}
