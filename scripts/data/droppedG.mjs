/** In Zipf steps: ten times and a hundred times as common. */
const [MORE_COMMON, FAR_MORE_COMMON] = [1, 2]

/**
 * Entries that only stand in the way of an -ing form: "runnin'" is "running", "goin" is no surname to a rapper, and
 * "savin" no juniper. "Basin", "kin" and "Martin" are words and names of their own.
 */
export function findDroppedG(dictionary, names) {
  return Object.keys(dictionary).filter(word => {
    const [, stem, apostrophe] = /^(.*[aeiouy].*)in('?)$/.exec(word) ?? []
    const full = `${stem}ing`
    if (!dictionary[full]?.z || names.has(full)) return false
    const { z = 0 } = dictionary[word]
    const needed = z === 0 || names.has(word) ? MORE_COMMON : FAR_MORE_COMMON
    return Boolean(apostrophe) || dictionary[full].z - z >= needed
  })
}
