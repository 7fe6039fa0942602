/*
 * Keeps providers sorted by priority, starts them one after another and goes on trying those that
 * failed. initialize() makes the first start, ensure() adds what is missing later, and keepAsking
 * repeats the failed starts in the background. A provider that fails holds up neither the others
 * nor the manager, which counts as initialized all the same. After each round the listeners are
 * told and PROVIDERS_READY is sent, so that they can look again at what is available.
 */
import { EventBus } from '../events/EventBus'
import { keepAsking } from '../keepAsking'
import { Logger } from '../log/Logger'
import { messageOf } from '../messageOf'
import { type FailureTexts, Store } from '../Store'
import type { BaseProvider } from './BaseProvider'

export interface ProviderInfo {
  name: string
  priority: number
  isAsync: boolean
  /**
   * As it was when getProviders() was called; it does not follow later changes.
   */
  isAvailable: boolean
}

/**
 * 'RHYME' leads to RHYME_PROVIDER_REGISTERED and RHYME_MANAGER_INITIALIZED.
 */
type Served = 'RHYME' | 'KEYWORD' | 'PATTERN'

interface Settings<P> {
  /** What the providers serve: it begins the names of the manager's events. */
  serves: Served
  /** What every provider must be able to do. */
  operation: keyof P & string
}

/** Keeps providers in the order in which they are asked, starts them and tells listeners of changes. */
export abstract class ProviderManager<P extends BaseProvider, State> extends Store<State> {
  protected providers: readonly P[] = []
  protected isInitialized = false
  /**
   * Those whose latest start failed. A provider that is neither here nor available has not been
   * tried yet.
   */
  private failed: readonly P[] = []
  /**
   * The first start while it is under way; callers in the meantime share it.
   */
  private starting?: Promise<void>
  /**
   * The round of retries under way, shared by ensure() and the background attempts.
   */
  private retrying?: Promise<unknown>

  constructor(
    tag: string,
    private readonly settings: Settings<P>,
    failureTexts?: FailureTexts,
  ) {
    // The base class gets no state, because getState() works it out at each call.
    super(tag, undefined as State, failureTexts)
  }

  /** What listeners are to know now. */
  protected abstract describe(): State

  /** A new record each time: the providers change without telling. */
  override getState = (): State => this.describe()

  /**
   * Does not start the provider: initialize() or ensure() does that. An invalid provider or a name
   * already taken is logged and ignored, so the first one of a name stays.
   */
  registerProvider(provider: P): void {
    const { tag, settings } = this
    const { operation, serves } = settings
    if (!provider?.name || typeof provider[operation] !== 'function') {
      Logger.error(tag, `Invalid provider - must have name and ${operation} method`)
      return
    }
    const { name, priority } = provider
    if (this.getProviderByName(name)) {
      Logger.warn(tag, 'Provider already registered', { name })
      return
    }
    // Equal priorities keep the order of registration: with 10, 20 and 30 in the list, a new 20
    // goes between 20 and 30. Cutting the list by the length of `before` works only because it is
    // sorted already.
    const before = this.providers.filter(other => other.priority <= priority)
    this.providers = [...before, provider, ...this.providers.slice(before.length)]
    Logger.info(tag, 'Provider registered', { name, priority, totalProviders: this.providers.length })
    EventBus.emit(`${serves}_PROVIDER_REGISTERED`, { name, priority })
  }

  unregisterProvider(name: string): void {
    const provider = this.getProviderByName(name)
    if (!provider) return
    provider.destroy()
    this.providers = this.providers.filter(other => other !== provider)
    // Otherwise a later retry would start it again.
    this.failed = this.failed.filter(other => other !== provider)
    Logger.info(this.tag, 'Provider unregistered', { name })
  }

  /**
   * Resolves once every provider has been tried, even if some of them failed.
   */
  initialize(): Promise<void> {
    if (this.isInitialized) {
      Logger.warn(this.tag, 'Already initialized')
      return Promise.resolve()
    }
    if (this.isInitializing) Logger.warn(this.tag, 'Already initializing...')
    this.starting ??= this.start()
    return this.starting
  }

  /** Registers the providers that are missing, by name, and resolves once all have started, or failed again. */
  async ensure(providers: Readonly<Record<string, () => P>>): Promise<void> {
    for (const [name, make] of Object.entries(providers)) {
      if (!this.getProviderByName(name)) this.registerProvider(make())
    }
    // Joins a running start directly, which avoids the warning that initialize() would log.
    if (!this.isInitialized) await (this.starting ?? this.initialize())
    else await this.retryFailed()
    // registerProvider() puts a new array in place, so a start already under way does not reach
    // providers registered since. They are neither available nor failed, and are started here.
    const late = this.providers.filter(provider => !provider.isAvailable() && !this.failed.includes(provider))
    if (late.length === 0) return
    await this.startProviders(late)
    this.tellReady()
  }

  destroy(): void {
    for (const provider of this.providers) {
      // One provider that throws must not keep the others from being destroyed.
      try {
        provider.destroy()
      } catch (failure) {
        const error = messageOf(failure)
        Logger.error(this.tag, `Error destroying ${provider.name}`, { error })
      }
    }
    this.providers = []
    // With nothing failed, startFailed resolves at its next attempt, and that ends the repeated
    // asking.
    this.failed = []
    this.dropListeners()
    this.isInitialized = false
  }

  getProviders(): ProviderInfo[] {
    return this.providers.map(provider => ({
      name: provider.name,
      priority: provider.priority,
      isAsync: provider.isAsync,
      isAvailable: provider.isAvailable(),
    }))
  }

  getProviderByName(name: string): P | undefined {
    return this.providers.find(provider => provider.name === name)
  }

  protected get availableProviders(): P[] {
    return this.providers.filter(provider => provider.isAvailable())
  }

  protected get isInitializing(): boolean {
    return this.starting !== undefined
  }

  /** Gives the providers that could not start another chance. */
  private async retryFailed(): Promise<void> {
    if (this.failed.length === 0) return
    // ensure() and a background attempt may come at the same time. Sharing one promise keeps a
    // provider from being initialized twice at once.
    this.retrying ??= this.startProviders(this.failed).finally(() => {
      this.retrying = undefined
      this.tellReady()
    })
    await this.retrying
  }

  /**
   * keepAsking recognises a question by the function itself, so this has to be one lasting
   * function; a new closure each time would begin another series of attempts. Throwing is how it
   * says that the answer is not there yet.
   */
  private startFailed = async () => {
    await this.retryFailed()
    if (this.failed.length > 0) throw new Error('Some providers are still missing')
  }

  private tellReady() {
    this.tell()
    EventBus.emit('PROVIDERS_READY')
  }

  private async start(): Promise<void> {
    const providers = await this.startProviders(this.providers)
    // Both fields change before anyone is told, so listeners see a manager that has finished
    // starting.
    this.isInitialized = true
    this.starting = undefined
    this.tellReady()
    EventBus.emit(`${this.settings.serves}_MANAGER_INITIALIZED`, { providers })
  }

  /**
   * Works through the list in order and waits for each provider. A failure becomes an entry in the
   * result and does not throw.
   */
  private async startProviders(providers: readonly P[]) {
    const starts: { name: string; success: boolean; error?: string }[] = []
    // Begins with the earlier failures, because `providers` may be only a part of the list: if A
    // has failed and B alone is started with success, A must stay noted.
    const failed = new Set(this.failed)
    for (const provider of providers) {
      const { name } = provider
      try {
        await provider.initialize()
        failed.delete(provider)
        starts.push({ name, success: true })
      } catch (failure) {
        const error = messageOf(failure)
        Logger.error(this.tag, `Failed to initialize ${name}`, { error })
        failed.add(provider)
        starts.push({ name, success: false, error })
      }
    }
    this.failed = [...failed]
    // The attempt has just failed, so the asking begins with a pause. If this question is being
    // asked already, the call changes nothing and the pauses go on growing.
    if (failed.size > 0) keepAsking(this.startFailed, { hasFailed: true })
    return starts
  }
}
