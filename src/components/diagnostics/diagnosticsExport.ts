import { EventBus, jsonOf, Logger } from '@/core'
import { withoutPersonalData } from './withoutPersonalData'

/** What happened in this run, what was logged and how playback stands, as one JSON document. */
export function diagnosticsExport(state: unknown): string {
  const whole = {
    diagnostics: JSON.parse(EventBus.exportDiagnostics()),
    logs: JSON.parse(Logger.exportHistory()),
    state: JSON.parse(jsonOf(state)),
  }
  return jsonOf(withoutPersonalData(whole))
}
