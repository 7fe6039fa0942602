export interface Tab<Key> {
  key: Key
  label: string
}

/** The tab in view (the first for an unknown key) and its neighbours, in a circle; null without tabs. */
export function tabsAround<Key>(tabs: readonly Tab<Key>[], activeTab: Key) {
  const index = Math.max(
    0,
    tabs.findIndex(({ key }) => key === activeTab),
  )
  const [shown, previous, next] = [0, -1, 1].map(step => tabs[(index + step + tabs.length) % tabs.length])
  return shown && previous && next ? { index, shown, previous, next } : null
}
