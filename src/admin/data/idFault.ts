/** Why `id` cannot name a document; null when it can. */
export const idFault = (id: string, label = 'ID'): string | null =>
  /^[\w-]+$/.test(id) ? null : `${label} must contain only letters, numbers, hyphens, and underscores`
