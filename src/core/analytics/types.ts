/**
 * The flat parameters and the calls through which the manager reaches an analytics service.
 */
export type EventParameters = Record<string, string | number | boolean | undefined>

export interface AnalyticsSender {
  setCollectionEnabled(isEnabled: boolean): Promise<void>
  logEvent(name: string, parameters: EventParameters): void
  setUserProperty(name: string, value: string): void
}
