/*
 * Turns milliseconds into the text of a time field and such text back into milliseconds. What
 * formatMs writes, parseMsInput reads again, to the hundredth: 90250 gives 01:30.25, and that
 * gives 90250.
 */
import { plainDigits } from '@/core'

const twoDigits = (value: number) => String(value).padStart(2, '0')

/** Minutes, seconds and hundredths, such as 01:30.25; empty for no time. */
export function formatMs(ms: number | null | undefined): string {
  if (typeof ms !== 'number' || !Number.isFinite(ms)) return ''
  // Rounds before splitting, so that a carry reaches the minutes: 59996 ms is 6000 hundredths and
  // shows 01:00.00, not 00:60.00.
  const hundredths = Math.round(Math.abs(ms) / 10)
  const seconds = Math.floor(hundredths / 100)
  const minutes = Math.floor(seconds / 60)
  return `${ms < 0 ? '-' : ''}${twoDigits(minutes)}:${twoDigits(seconds % 60)}.${twoDigits(hundredths % 100)}`
}

/** Reads 1:30.25 and 90.25 as seconds, and 90250 as milliseconds. Nothing for any other text. */
export function parseMsInput(text: unknown): number | undefined {
  if (typeof text !== 'string') return undefined
  const typed = plainDigits(text)
  const isNegative = typed.startsWith('-')
  const ms = Math.round(unsignedMs(isNegative ? typed.slice(1) : typed))
  // Text without a number arrives as NaN. A second minus, as in --5, leaves a negative value here
  // and is refused too.
  if (!Number.isFinite(ms) || ms < 0) return undefined
  return isNegative && ms > 0 ? -ms : ms
}

function unsignedMs(text: string): number {
  const parts = text.split(':')
  if (parts.length > 2) return Number.NaN
  if (parts.length === 1) return Number.parseFloat(text) * (text.includes('.') ? 1000 : 1)
  const [minutes, seconds] = [Number.parseInt(parts[0] ?? '', 10), Number.parseFloat(parts[1] ?? '')]
  return minutes < 0 || seconds < 0 ? Number.NaN : minutes * 60_000 + seconds * 1000
}
