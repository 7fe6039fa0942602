/** A list's items in random order, drawn one by one, so that a caller who needs few pays for few. */
export function* randomOrder<T>(list: readonly T[]): Generator<T> {
  const left = [...list]
  while (left.length > 0) {
    const place = Math.floor(Math.random() * left.length)
    const last = left.pop() as T
    if (place === left.length) yield last
    else {
      yield left[place] as T
      left[place] = last
    }
  }
}
