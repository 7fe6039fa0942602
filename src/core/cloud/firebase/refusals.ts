/*
 * Turns errors of the Firebase client into a `CloudRefusal` where their code means that the server
 * said no.
 */
import { CloudRefusal } from '../types'

const REASONS: Record<string, CloudRefusal['reason']> = {
  'permission-denied': 'denied',
  'not-found': 'missing',
  'invalid-argument': 'impossible',
  'failed-precondition': 'impossible',
  'already-exists': 'impossible',
  aborted: 'impossible',
  unauthenticated: 'signedOut',
  'auth/user-token-expired': 'signedOut',
  'auth/invalid-user-token': 'signedOut',
  'auth/user-disabled': 'signedOut',
  'resource-exhausted': 'tooMuch',
  'auth/too-many-requests': 'tooMuch',
  'auth/quota-exceeded': 'tooMuch',
}

/** Tells what the server has refused from what got lost on the way. */
export function understood(error: Error & { code?: string }): Error {
  // An error whose code is absent or not in the table, such as 'unavailable', comes back as the
  // same object.
  const reason = REASONS[error.code ?? '']
  return reason ? new CloudRefusal(reason, error.message) : error
}
