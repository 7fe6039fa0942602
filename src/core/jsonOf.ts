/** What JSON leaves out or stumbles over, in a form that it can hold. */
function asData(value: unknown): unknown {
  if (typeof value === 'bigint') return String(value)
  if (!(value instanceof Error)) return value
  const { name, message } = value
  return 'code' in value ? { name, code: value.code, message } : { name, message }
}

/** JSON of anything that was logged. Errors keep their message, and a record within itself is named so. */
export function jsonOf(value: unknown, indent = 2): string {
  const around: object[] = []
  return JSON.stringify(
    value,
    function (this: object, _key, item: unknown) {
      const data = asData(item)
      if (typeof data !== 'object' || data === null) return data
      while (around.length > 0 && around.at(-1) !== this) around.pop()
      if (around.includes(data)) return '[Circular]'
      around.push(data)
      return data
    },
    indent,
  )
}
