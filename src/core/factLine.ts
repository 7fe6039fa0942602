const RUNS_LEFT = /[\u0590-\u08ff\ufb1d-\ufdff\ufe70-\ufefc]/
const LEFT_TO_RIGHT = '\u200e'
const [ISOLATE, END] = ['\u2068', '\u2069']

/** The facts that are known in one line, which keeps their order when names are Arabic or Hebrew. */
export function factLine(...facts: (string | null | undefined)[]): string {
  const known = facts.filter(fact => fact)
  const line = known.join(' · ')
  if (known.length < 2 || !RUNS_LEFT.test(line)) return line
  return LEFT_TO_RIGHT + known.map(fact => ISOLATE + fact + END).join(' · ')
}
