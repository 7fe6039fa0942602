import type { Connection } from './types'

export const connection: Connection = { onReturn: () => () => {}, savesData: () => false }
