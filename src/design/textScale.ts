/** Phones enlarge text no further than its boxes allow (`MOST_ENLARGED`). */
export const useTextScale = () => 1
