// A browser with a profile of its own, which outlasts it: what the next one finds is what a player's next visit finds.
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'

export function makeProfile() {
  const folder = mkdtempSync(join(tmpdir(), 'lyrivo-profile-'))
  return { folder, remove: () => rmSync(folder, { recursive: true }) }
}
