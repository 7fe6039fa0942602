/*
 * Wraps a colour group in a proxy that reports string and array reads to ThemeTracker and wraps
 * nested groups as they are reached.
 */
import { ThemeTracker } from './ThemeTracker'

const views = new WeakMap<object, Map<string, object>>()

/** The same colours; each one read is told to the tracker under its path. */
export function recordReads<T extends object>(group: T, groupPath = ''): T {
  // Cached by group and path, so repeated reads return the same view and identity checks in hooks
  // hold.
  const viewsByPath = views.get(group) ?? new Map<string, object>()
  views.set(group, viewsByPath)
  const known = viewsByPath.get(groupPath)
  if (known) return known as T

  const view = new Proxy(group, {
    get(colors, key) {
      const value: unknown = Reflect.get(colors, key)
      // Symbols and inherited members pass through unrecorded.
      if (typeof key !== 'string' || !Object.hasOwn(colors, key)) return value
      const path = groupPath ? `${groupPath}.${key}` : key
      if (typeof value === 'string' || Array.isArray(value)) ThemeTracker.recordRead(path, value)
      else if (typeof value === 'object' && value) return recordReads(value, path)
      return value
    },
  })
  viewsByPath.set(groupPath, view)
  return view
}
