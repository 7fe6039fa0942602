/*
 * Drives AuthService against the embedded cloud, with spies where an answer has to be slow or
 * fail. The service is one shared object, so a session outlives the test that made it, and tests
 * that need an empty device delete the account first.
 */
import { Logger } from '../log/Logger'
import { AuthService } from './AuthService'
import { embeddedCloud } from './embedded'

Logger.disableConsole()

const user = () => AuthService.getCurrentUser()

test('a device is anonymous, a maker signs in over it, and afterwards it is anonymous again', async () => {
  const [first, second] = await Promise.all([
    AuthService.ensureAuthenticated(),
    AuthService.ensureAuthenticated(),
  ])
  // The second call joins the attempt that is already running, so both get the very same user and
  // not two accounts.
  expect(second).toBe(first)
  await expect(AuthService.signIn('owner@lyrivo.example', 'no')).rejects.toThrow()
  expect(user()).toEqual(first)

  await AuthService.signIn('owner@lyrivo.example', 'owner')
  expect(user()).toMatchObject({ uid: 'owner', isAnonymous: false })
  await AuthService.signOut()
  // Signing out has already begun a new anonymous sign-in; this waits for it or takes its user.
  const next = await AuthService.ensureAuthenticated()
  expect(next.isAnonymous).toBe(true)
  expect(next.uid).not.toBe(first.uid)
})

test('a late anonymous sign-in does not take the place of a maker', async () => {
  await AuthService.ensureAuthenticated()
  await AuthService.deleteAccount()
  const { signInAnonymously } = embeddedCloud
  let arrive = () => {}
  jest.spyOn(embeddedCloud, 'signInAnonymously').mockImplementationOnce(async () => {
    await new Promise<void>(resolve => (arrive = resolve))
    return signInAnonymously()
  })
  const device = AuthService.ensureAuthenticated()
  const maker = AuthService.signIn('owner@lyrivo.example', 'owner')
  // Gives both calls time to get as far as they can, so that the anonymous sign-in hangs and the
  // maker's waits its turn behind it.
  await new Promise(resolve => setTimeout(resolve))
  arrive()
  await Promise.all([device, maker])
  expect(user()?.uid).toBe('owner')
})

test('a sign-in that came too late refuses nobody afterwards', async () => {
  if (user()) await AuthService.deleteAccount()
  jest.useFakeTimers()
  const { signInAnonymously } = embeddedCloud
  jest.spyOn(embeddedCloud, 'signInAnonymously').mockImplementationOnce(async () => {
    // One second longer than the service's limit of 10 seconds: the caller is refused first, and
    // the sign-in succeeds afterwards.
    await new Promise(resolve => setTimeout(resolve, 11_000))
    return signInAnonymously()
  })
  // The expectation is attached before the clock moves, so the rejection finds someone waiting for
  // it.
  const late = expect(AuthService.ensureAuthenticated()).rejects.toThrow('timed out')
  await jest.advanceTimersByTimeAsync(12_000)
  await late
  jest.useRealTimers()
  await AuthService.deleteAccount()
  // The late success has cleared the failed attempt. Otherwise this call would get the old
  // rejection again until the pause of 30 seconds was over.
  expect(await AuthService.ensureAuthenticated()).toMatchObject({ isAnonymous: true })
})

test('deleting what the device holds ends the session of whoever is signed in now', async () => {
  await AuthService.ensureAuthenticated()
  // Goes past AuthService, which has to learn of the new user from the cloud's watcher.
  await embeddedCloud.signIn('partner@lyrivo.example', 'partner') // in another part of the app
  expect(user()?.uid).toBe('partner')
  await AuthService.deleteAccount()
  expect(user()).toBeNull()
  await expect(AuthService.deleteAccount()).rejects.toThrow('No authenticated user')
})

test('an account that cannot be deleted now is left all the same', async () => {
  await AuthService.ensureAuthenticated()
  jest.spyOn(embeddedCloud, 'forgetUser').mockRejectedValueOnce(new Error('No connection'))
  await expect(AuthService.deleteAccount()).rejects.toThrow('No connection')
  // The user is cleared whether or not the deletion works, and the error still reaches the caller.
  expect(user()).toBeNull()
})
