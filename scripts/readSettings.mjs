import { existsSync } from 'node:fs'

/** Of a build. Expo reads them in this order, and keeps them to itself. */
const FILES = ['.env.production.local', '.env.local', '.env.production', '.env']

/** Settings may also stand in files, unless Expo is told to leave them alone. */
export function readSettings() {
  if (process.env.EXPO_NO_DOTENV) return
  for (const file of FILES) if (existsSync(file)) process.loadEnvFile(file)
}
