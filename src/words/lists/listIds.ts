/** "Rock & Roll!" becomes "rock-n-roll". Nothing is left of a name without latin letters and digits. */
export const slugifyName = (name: string): string =>
  name
    .toLowerCase()
    .replaceAll('&', 'n')
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '')

/** "Hip & Hop!" becomes "local-hip-n-hop", and "local-hip-n-hop-2" where that is taken. */
export function newListId(name: string, isTaken: (id: string) => boolean): string {
  const base = `local-${slugifyName(name) || 'list'}`
  let id = base
  for (let number = 2; isTaken(id); number++) id = `${base}-${number}`
  return id
}
