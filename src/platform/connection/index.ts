import type { Connection } from './types'

export const connection: Connection = {
  onReturn: () => () => {},
  isOff: () => false,
  savesData: () => false,
}
