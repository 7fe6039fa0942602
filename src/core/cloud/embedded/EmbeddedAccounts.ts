/*
 * Keeps the signed-in user in a single device record and answers the cloud's account calls from
 * it. Reading waits for the record to load, signing in or out replaces the whole user, and
 * watchers hear of it through the record's own subscription.
 */
import { uuid } from '@/platform/uuid'
import { DeviceRecord } from '../../storage/DeviceRecord'
import * as shapes from '../../storage/shapes'
import { type CloudAccounts, CloudRefusal, type CloudUser } from '../types'
import { ACCOUNTS } from './accounts'

const { fieldsOf, flag, orNull, text } = shapes
const NOBODY: CloudUser = { uid: '', isAnonymous: true, email: null }
const shape = fieldsOf(NOBODY, { uid: text, isAnonymous: flag, email: orNull(text) })

/** Who uses this device, in all its tabs. */
export class EmbeddedAccounts implements CloudAccounts {
  private readonly record = new DeviceRecord<CloudUser | null>({
    key: 'cloud.user',
    initial: null,
    // A stored user without a uid is not accepted as a user.
    shape: (stored, onDamage) => {
      const user = shape(stored, onDamage)
      return user?.uid ? user : undefined
    },
  })
  private loading: Promise<unknown> | null = null

  async current(): Promise<CloudUser | null> {
    // Callers that come at the same time share one load.
    this.loading ??= this.record.load()
    await this.loading
    return this.record.getState()
  }

  watchUser(listener: (user: CloudUser | null) => void): () => void {
    // Undefined means nothing has been told yet, which differs from null for nobody. So the first
    // answer gets through even when nobody is signed in, and later ones only when the uid changes.
    let told: string | null | undefined
    let stop = () => {}
    let isOver = false
    void this.current().then(() => {
      // Whoever stopped watching during the load must not be subscribed afterwards.
      if (isOver) return
      stop = this.record.subscribe(user => {
        if (told === (user?.uid ?? null)) return
        told = user?.uid ?? null
        listener(user)
      })
    })
    return () => {
      isOver = true
      stop()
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

  /**
   * An anonymous account exists only in this record, so leaving it is deleting it; the next one
   * gets a new uid.
   */
  forgetUser = () => this.signOut()

  getToken = async () => `embedded:${(await this.current())?.uid}`

  private async change<User extends CloudUser | null>(user: User): Promise<User> {
    await this.record.update(() => user)
    return user
  }
}
