// How the benchmarks print what they have measured.
const RED = '\x1b[31m'
const PLAIN = '\x1b[39m'
const NAME_WIDTH = 46

/** The value below which the given share of the values lies. */
export function quantile(values, share) {
  const sorted = [...values].sort((a, b) => a - b)
  return sorted[Math.min(sorted.length - 1, Math.floor(sorted.length * share))]
}

const SHARE_NAMES = { 0.5: 'half within', 1: 'all within' }

/** For a figure: how small these shares of the values are. */
export const shares = (values, ...wanted) =>
  Object.fromEntries(
    wanted.map(share => [
      SHARE_NAMES[share] ?? `${+(share * 100).toFixed(1)} % within`,
      quantile(values, share),
    ]),
  )

/** Prints a value, or several by their names. Those beyond the limit are marked and counted by `npm run bench`. */
export function figure(name, values, { unit = 'ms', digits = 0, most, least, note } = {}) {
  const named = Object.entries(typeof values === 'object' ? values : { '': values })
  const rounded = named.map(([part, value]) => [part, Number(value).toFixed(digits)])
  // A value that is missing has missed too.
  const isMissed = rounded.some(
    ([, value]) => (most !== undefined && !(value <= most)) || (least !== undefined && !(value >= least)),
  )
  const limit = most !== undefined ? ` (at most ${most})` : least !== undefined ? ` (at least ${least})` : ''
  const shown = rounded.map(([part, value]) => `${part} ${value} ${unit}`.trim()).join(', ')
  const line = `${name.padEnd(NAME_WIDTH)} ${shown}${limit}${note ? `: ${note}` : ''}`
  if (!isMissed) return console.log(`    ${line}`)
  console.log(process.stdout.isTTY ? `  ${RED}✗ ${line}${PLAIN}` : `  ✗ ${line}`)
  process.send?.(line)
}

/** Of the durations that `watch` has noted. */
export const blocksFigure = (name, blocks) =>
  figure(name, blocks.length, {
    unit: 'blocks above 50 ms',
    most: 0,
    note: blocks.map(Math.round).join(', '),
  })
