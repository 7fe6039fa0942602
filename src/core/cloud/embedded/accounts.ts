import type { Fields } from '../types'

interface Account {
  uid: string
  email: string
  password: string
  /** The record that opens the makers' console. */
  admin: Fields
}

const VIEWED = ['artists', 'genres', 'patterns', 'contentFilters']
const EDITED = ['beats', 'wordLists', 'homeFeed']
const EMPTY = ['phrases', 'writtens', 'learningTracks', 'dailyChallenges']
const levels = (keys: readonly string[], level: string) => keys.map(key => [key, level])

/** For trying the makers' console on a device of one's own. A copy with a cloud project has none of this. */
export const ACCOUNTS: readonly Account[] = [
  {
    uid: 'owner',
    email: 'owner@lyrivo.example',
    password: 'owner',
    admin: {
      role: 'owner',
      permissions: Object.fromEntries(levels([...VIEWED, ...EDITED, ...EMPTY], 'edit')),
    },
  },
  {
    uid: 'partner',
    email: 'partner@lyrivo.example',
    password: 'partner',
    admin: {
      role: 'partner',
      permissions: Object.fromEntries([...levels(VIEWED, 'view'), ...levels(EDITED, 'edit')]),
    },
  },
]
