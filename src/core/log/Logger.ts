/*
 * Filters log calls by level and component tag, keeps what passes in a bounded history in memory
 * and prints it to the console. The settings and the history are module variables, so all
 * importers share them. A call that a filter rejects leaves no trace, while switching the console
 * off only stops the printing and the history goes on filling. The history can be read back as
 * entries, JSON, text or counts.
 */
import { jsonOf } from '../jsonOf'
import { plainText } from '../plainText'
import { timeOfDay } from '../timeOfDay'

/**
 * The order of the numbers matters: filters compare them with < and >=.
 */
export const LogLevel = { DEBUG: 0, INFO: 1, WARN: 2, ERROR: 3 } as const
type LevelName = keyof typeof LogLevel

export interface LogEntry {
  timestamp: number
  timestampFormatted: string
  level: number
  levelName: LevelName
  component: string
  message: string
  data?: unknown
}

interface LogFilter {
  /** This level and those above it. */
  level?: number
  component?: string
  since?: number
  search?: string
}

const MAX_HISTORY = 500

let minLevel: number = LogLevel.WARN
let allowed: ReadonlySet<string> | null = null
const muted = new Set<string>()
let history: LogEntry[] = []
let consoleEnabled = true
let timestampsEnabled = true

/**
 * Muting wins over the list: a tag in both stays silent. A list of null lets every tag pass, an
 * empty list none.
 */
const isEnabled = (component: string) => !muted.has(component) && (!allowed || allowed.has(component))

function print({ timestampFormatted, levelName, component, message, data }: LogEntry) {
  const time = timestampsEnabled ? `[${timestampFormatted}] ` : ''
  const line = `${time}[${levelName}] ${component} ${message}`
  const channel = levelName === 'ERROR' ? 'error' : levelName === 'WARN' ? 'warn' : 'log'
  if (data === undefined || data === null) console[channel](line)
  else console[channel](line, data)
}

/**
 * Fixes the level name and returns the logging function. The filters are looked up at each call,
 * so a changed setting also holds for functions that were handed out before.
 */
const logAt =
  (levelName: LevelName) =>
  (component: string, message: string, data?: unknown): void => {
    const level = LogLevel[levelName]
    if (level < minLevel || !isEnabled(component)) return
    const timestamp = Date.now()
    const entry: LogEntry = {
      timestamp,
      timestampFormatted: timeOfDay(timestamp),
      level,
      levelName,
      component,
      message,
      ...(data === undefined ? {} : { data }),
    }
    history.push(entry)
    // A call adds one entry, so dropping one is enough: the 501st pushes out the first.
    if (history.length > MAX_HISTORY) history.shift()
    if (consoleEnabled) print(entry)
  }

function filterHistory({ level, component, since, search }: LogFilter = {}): LogEntry[] {
  // An empty search, or one of spaces only, comes out as '' and filters nothing.
  const wanted = search && plainText(search)
  // Conditions that are left out let everything pass. Message and tag are searched as one text in
  // which the line break becomes a space: "kept" from "[A]" is found by "kept [a]".
  return history.filter(
    entry =>
      (level === undefined || entry.level >= level) &&
      (!component || entry.component === component) &&
      (since === undefined || entry.timestamp >= since) &&
      (!wanted || plainText(`${entry.message}\n${entry.component}`).includes(wanted)),
  )
}

/** The one place to log. Each call takes the component's tag in brackets, a message and optional data. */
export const Logger = {
  LogLevel,
  debug: logAt('DEBUG'),
  info: logAt('INFO'),
  warn: logAt('WARN'),
  error: logAt('ERROR'),

  setMinLevel(level: number) {
    minLevel = level
  },
  /** None allows every tag again. */
  setEnabledComponents(tags: string | readonly string[] | null) {
    // A single tag is wrapped first, because a Set made from the string '[A]' would hold its three
    // characters.
    allowed = tags === null ? null : new Set(typeof tags === 'string' ? [tags] : tags)
  },
  disableComponent: (tag: string) => void muted.add(tag),
  enableComponent: (tag: string) => void muted.delete(tag),
  enableConsole() {
    consoleEnabled = true
  },
  disableConsole() {
    consoleEnabled = false
  },
  enableTimestamps() {
    timestampsEnabled = true
  },
  disableTimestamps() {
    timestampsEnabled = false
  },

  // The list is a copy, but its entries are the ones the history holds.
  getHistory: () => [...history],
  clearHistory() {
    history = []
  },
  filterHistory,
  exportHistory: () => jsonOf(history),
  exportHistoryAsText: () =>
    history
      .map(({ timestampFormatted, levelName, component, message, data }) => {
        const details = data === undefined || data === null ? '' : ` | ${jsonOf(data, 0)}`
        return `[${timestampFormatted}] [${levelName}] ${component} ${message}${details}`
      })
      .join('\n'),
  getStats() {
    const byLevel: Record<LevelName, number> = { DEBUG: 0, INFO: 0, WARN: 0, ERROR: 0 }
    const byComponent: Record<string, number> = {}
    for (const { levelName, component } of history) {
      byLevel[levelName]++
      byComponent[component] = (byComponent[component] ?? 0) + 1
    }
    return { total: history.length, byLevel, byComponent }
  },
}
