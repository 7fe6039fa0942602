export type AnyList<Entry> = readonly Entry[] | null | undefined

/** What is no list counts as an empty one. */
export const listOf = <Entry>(value: AnyList<Entry>): readonly Entry[] => (Array.isArray(value) ? value : [])
