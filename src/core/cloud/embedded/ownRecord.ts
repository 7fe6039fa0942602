import type { CloudUser, CloudWrite, Fields } from '../types'

/** An owner who shut themselves out could not be let in again by anybody. */
export const shutsOut = (
  user: CloudUser | null,
  { collection, id }: CloudWrite,
  before: Fields | null,
  after: Fields | null,
) => collection === 'adminUsers' && id === user?.uid && before?.role === 'owner' && after?.role !== 'owner'
