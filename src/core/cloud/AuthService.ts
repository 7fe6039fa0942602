import { clock, takeTurns, withTimeLimit } from '@/platform/clock'
import { Logger } from '../log/Logger'
import { Store } from '../Store'
import { getCloud } from './getCloud'
import type { Cloud, CloudUser } from './types'

const TAG = '[AuthService]'
const LIMIT_MS = 10_000
/** After a failure the next attempt waits this long, so that offline screens are not held up again and again. */
const PAUSE_AFTER_FAILURE_MS = 30_000

interface AuthState {
  user: CloudUser | null
  /** The backend has said who is signed in, be it nobody. */
  isKnown: boolean
}

/** Who is signed in: the device, anonymously, or one of the app's makers. */
class AuthManager extends Store<AuthState> {
  private connecting: Promise<Cloud> | null = null
  private attempt: Promise<CloudUser> | null = null
  /** Whoever signs in takes the place of the one before, so an answer on a slow line must not come last. */
  private readonly inTurn = takeTurns()

  constructor() {
    super(TAG, { user: null, isKnown: false })
  }

  /** The backend, once it has said who is signed in. */
  connect(): Promise<Cloud> {
    this.connecting ??= getCloud().then(
      cloud =>
        new Promise(resolve => {
          cloud.watchUser(user => {
            this.setState({ user, isKnown: true })
            resolve(cloud)
          })
        }),
      error => {
        this.connecting = null
        throw error
      },
    )
    return this.connecting
  }

  /** Signs the device in, anonymously unless there is a session. */
  async ensureAuthenticated(): Promise<CloudUser> {
    if (this.state.user) return this.state.user
    if (this.attempt !== null) return this.attempt
    const forget = () => {
      if (this.attempt === attempt) this.attempt = null
    }
    let hasFailed = false
    const entering = this.enter().then(
      user => {
        forget() // also when it comes too late for whoever waited
        return user
      },
      error => {
        hasFailed = true
        Logger.error(TAG, 'Anonymous sign-in failed', error)
        throw error
      },
    )
    const attempt = withTimeLimit(entering, LIMIT_MS, 'Auth initialization timed out').catch(error => {
      if (!hasFailed) Logger.error(TAG, 'Auth initialization timed out after 10s')
      clock.after(PAUSE_AFTER_FAILURE_MS, forget)
      throw error
    })
    this.attempt = attempt
    return attempt
  }

  private async enter(): Promise<CloudUser> {
    const cloud = await this.connect()
    if (this.state.user) {
      Logger.info(TAG, `Authenticated: uid=${this.state.user.uid}`)
      return this.state.user
    }
    return this.inTurn(async () => {
      if (this.state.user) return this.state.user
      Logger.info(TAG, 'No existing session, signing in anonymously...')
      const user = await cloud.signInAnonymously()
      this.change({ user })
      Logger.info(TAG, `Signed in anonymously: uid=${user.uid}`)
      return user
    })
  }

  async signIn(email: string, password: string): Promise<void> {
    const cloud = await this.connect()
    await this.inTurn(async () => this.change({ user: await cloud.signIn(email, password) }))
  }

  /** The device goes on anonymously, as before. */
  async signOut(): Promise<void> {
    await (await this.connect()).signOut()
    this.change({ user: null })
    this.ensureAuthenticated().catch(() => {}) // logged; tried again at the next need
  }

  /** Deletes the account if it is anonymous. A maker's is only signed out. */
  async deleteAccount(): Promise<void> {
    const cloud = await withTimeLimit(getCloud(), LIMIT_MS, 'The content cannot be reached')
    if (this.state.isKnown && !this.state.user) throw new Error('No authenticated user to delete')
    await cloud.forgetUser().finally(() => this.change({ user: null }))
    Logger.info(TAG, 'Anonymous account deleted')
  }

  getToken = async (): Promise<string> => (await this.connect()).getToken()
  getCurrentUser = (): CloudUser | null => this.state.user
  isAuthenticated = (): boolean => this.state.user !== null
}

export const AuthService = new AuthManager()
