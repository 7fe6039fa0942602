/**
 * Says what a stored value must be to count: it gives the value back, or undefined. Entries of lists and maps and
 * fields of records that are not as they should be are left out, and `onDamage` hears of it.
 */
export type Shape<T> = (stored: unknown, onDamage: () => void) => T | undefined

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

export const text: Shape<string> = stored => (typeof stored === 'string' ? stored : undefined)
export const number: Shape<number> = stored => (Number.isFinite(stored) ? (stored as number) : undefined)
export const flag: Shape<boolean> = stored => (typeof stored === 'boolean' ? stored : undefined)

export const anything: Shape<unknown> = stored => stored

export const orNull =
  <T>(shape: Shape<T>): Shape<T | null> =>
  (stored, onDamage) =>
    stored === null ? null : shape(stored, onDamage)

export const oneOf =
  <T extends string | number>(...values: readonly T[]): Shape<T> =>
  stored =>
    values.find(value => value === stored)

export function listOf<T>(shape: Shape<T>): Shape<readonly T[]> {
  return (stored, onDamage) => {
    if (!Array.isArray(stored)) return undefined
    const items = stored.map(item => shape(item, onDamage)).filter(item => item !== undefined)
    if (items.length < stored.length) onDamage()
    return items
  }
}

export function mapOf<T>(shape: Shape<T>): Shape<Readonly<Record<string, T>>> {
  return (stored, onDamage) => {
    if (!isRecord(stored)) return undefined
    const entries = Object.entries(stored)
    const read = entries.map(([key, value]) => [key, shape(value, onDamage)] as const)
    const known = read.filter(([, value]) => value !== undefined)
    if (known.length < entries.length) onDamage()
    return Object.fromEntries(known) as Record<string, T>
  }
}

/** A field that is missing or of another kind has its initial value. */
export function fieldsOf<T extends object>(
  initial: T,
  shapes: { readonly [Key in keyof T]-?: Shape<T[Key]> },
  { keepOthers = false } = {},
): Shape<T> {
  return (stored, onDamage) => {
    if (!isRecord(stored)) return undefined
    const read: Record<string, unknown> = keepOthers ? { ...stored } : {}
    for (const key of Object.keys(shapes) as (keyof T & string)[]) {
      const value = shapes[key](stored[key], onDamage)
      if (value === undefined && stored[key] !== undefined) onDamage()
      read[key] = value === undefined ? initial[key] : value
    }
    return read as T
  }
}

/** Fields that are missing or of another kind are left out; those without a shape stay as they are. */
export function knownFieldsOf(
  ...tables: readonly Readonly<Record<string, Shape<unknown>>>[]
): Shape<Record<string, unknown>> {
  const shapes = Object.entries(Object.assign({}, ...tables) as Record<string, Shape<unknown>>)
  return (stored, onDamage) => {
    if (!isRecord(stored)) return undefined
    let read = stored
    for (const [key, shape] of shapes) {
      const found = stored[key]
      const value = found === undefined ? undefined : shape(found, onDamage)
      if (value === found) continue
      if (read === stored) read = { ...stored } // most records are as they should be
      if (value !== undefined) read[key] = value
      else {
        delete read[key]
        if (found !== null) onDamage()
      }
    }
    return read
  }
}

/** Records of another version are not understood. */
export const ofVersion =
  <T>(version: number, shape: Shape<T>): Shape<T> =>
  (stored, onDamage) =>
    isRecord(stored) && stored.version === version ? shape(stored, onDamage) : undefined
