/** How often each file was replaced by another sound since the start, in this tab or another. */
const replacements = new Map<string, number>()

export function countReplacement(address: string): void {
  replacements.set(address, (replacements.get(address) ?? 0) + 1)
}

/** Names what lies at an address: another name once the file there was replaced. */
export const soundAt = (address: string): string => `${address} ${replacements.get(address) ?? 0}`
