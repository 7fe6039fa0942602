import { Logger } from '../log/Logger'

/** A source of rhymes, keywords or patterns. Managers ask the provider with the lowest priority number first. */
export class BaseProvider {
  private initialized = false

  constructor(
    readonly name: string,
    readonly priority: number,
    readonly isAsync = false,
  ) {}

  get isInitialized(): boolean {
    return this.initialized
  }

  async initialize(): Promise<void> {
    throw this.missing('initialize')
  }

  isAvailable(): boolean {
    return this.initialized
  }

  destroy(): void {
    Logger.info(`[${this.name}]`, 'Destroying provider')
    this.initialized = false
  }

  _setInitialized(): void {
    this.initialized = true
    Logger.info(`[${this.name}]`, 'Provider initialized')
  }

  protected missing(operation: string): Error {
    return new Error(`${this.name}: ${operation}() must be implemented`)
  }
}
