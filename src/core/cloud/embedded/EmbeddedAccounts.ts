import { uuid } from '@/platform/uuid'
import { callSafely } from '../../callSafely'
import { Logger } from '../../log/Logger'
import { StorageService } from '../../storage/StorageService'
import { type CloudAccounts, CloudRefusal, type CloudUser } from '../types'
import { ACCOUNTS } from './accounts'

const KEY = 'cloud.user'

/** Who uses this device. */
export class EmbeddedAccounts implements CloudAccounts {
  private readonly listeners = new Set<(user: CloudUser | null) => void>()
  private user: Promise<CloudUser | null> | null = null

  current(): Promise<CloudUser | null> {
    this.user ??= StorageService.get<CloudUser>(KEY)
    return this.user
  }

  watchUser(listener: (user: CloudUser | null) => void): () => void {
    this.listeners.add(listener)
    void this.current().then(user => this.listeners.has(listener) && listener(user))
    return () => {
      this.listeners.delete(listener)
    }
  }

  signInAnonymously = () => this.change({ uid: uuid(), isAnonymous: true, email: null })

  async signIn(email: string, password: string) {
    const account = ACCOUNTS.find(known => known.email === email && known.password === password)
    if (!account) throw new CloudRefusal('denied', 'Unknown e-mail or password')
    return this.change({ uid: account.uid, isAnonymous: false, email })
  }

  async signOut() {
    await this.change(null)
  }

  forgetUser = () => this.signOut()

  getToken = async () => `embedded:${(await this.current())?.uid}`

  private async change<User extends CloudUser | null>(user: User): Promise<User> {
    await (user ? StorageService.set(KEY, user) : StorageService.remove(KEY))
    this.user = Promise.resolve(user)
    for (const listener of this.listeners) {
      callSafely(listener, error => Logger.error('[EmbeddedAccounts]', 'A listener failed', error), user)
    }
    return user
  }
}
