interface ColorEntry {
  label: string
  value: string
}

/** Every text in a tree of colours, under the path that leads to it. */
export function flattenColors(node: object, prefix = ''): ColorEntry[] {
  return Object.entries(node).flatMap(([key, value]: [string, unknown]) => {
    const label = prefix ? `${prefix}.${key}` : key
    if (typeof value === 'string') return [{ label, value }]
    if (Array.isArray(value)) {
      const isTexts = value.every(item => typeof item === 'string')
      return isTexts ? value.map((item, index) => ({ label: `${label}[${index}]`, value: item })) : []
    }
    return typeof value === 'object' && value ? flattenColors(value, label) : []
  })
}
