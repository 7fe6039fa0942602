/** The same colour with another opacity. Takes six-digit hex, "rgb(" and "rgba(" texts. */
export function rgbaOf(color: string, alpha: number): string {
  if (typeof color !== 'string') return color
  if (color.startsWith('rgba(')) return color.replace(/,[^,]*\)$/, `,${alpha})`)
  if (color.startsWith('rgb(')) return color.replace('rgb(', 'rgba(').replace(')', `,${alpha})`)
  const hex = color.replace('#', '')
  const channels = [0, 2, 4].map(at => Number.parseInt(hex.slice(at, at + 2), 16))
  return `rgba(${channels.join()},${alpha})`
}
