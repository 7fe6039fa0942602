/** "Hip & Hop!" becomes "local-hip-n-hop", and "local-hip-n-hop-2" where that is taken. */
export function newListId(name: string, isTaken: (id: string) => boolean): string {
  const slug = name
    .toLowerCase()
    .replaceAll('&', 'n')
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '')
  const base = `local-${slug || 'list'}`
  let id = base
  for (let number = 2; isTaken(id); number++) id = `${base}-${number}`
  return id
}
