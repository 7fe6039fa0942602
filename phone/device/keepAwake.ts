// expo-keep-awake as its Kotlin sources have it: a window made anew gets its flag only when no wish is left over.
const tags = new Set<string>()

export const screen = { staysOn: false }

export const keepAwake = {
  async activateKeepAwakeAsync(tag: string) {
    if (tags.size === 0) screen.staysOn = true
    tags.add(tag)
  },
  async deactivateKeepAwake(tag: string) {
    if (tags.size === 1 && tags.has(tag)) screen.staysOn = false
    tags.delete(tag)
  },
}
