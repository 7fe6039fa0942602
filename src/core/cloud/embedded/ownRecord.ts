import type { CloudUser, CloudWrite, Fields } from '../types'

export const ADMINS = 'adminUsers'

/** An owner who shut themselves out could not be let in again by anybody. */
export const shutsOut = (
  user: CloudUser | null,
  { collection, id }: CloudWrite,
  before: Fields | null,
  after: Fields | null,
) => collection === ADMINS && id === user?.uid && before?.role === 'owner' && after?.role !== 'owner'
