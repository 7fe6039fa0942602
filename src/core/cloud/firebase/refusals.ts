import { CloudRefusal } from '../types'

const REASONS: Record<string, CloudRefusal['reason']> = {
  'permission-denied': 'denied',
  'not-found': 'missing',
  'invalid-argument': 'impossible',
  'failed-precondition': 'impossible',
  'already-exists': 'impossible',
  aborted: 'impossible',
}

/** Tells what the server has refused from what got lost on the way. */
export function understood(error: Error & { code?: string }): Error {
  const reason = REASONS[error.code ?? '']
  return reason ? new CloudRefusal(reason, error.message) : error
}
