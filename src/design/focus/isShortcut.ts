/** With such a key the browser or the system is meant: Alt and an arrow lead back a page. */
export const isShortcut = ({ altKey, ctrlKey, metaKey }: KeyboardEvent) => altKey || ctrlKey || metaKey
