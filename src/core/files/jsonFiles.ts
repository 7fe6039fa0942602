import { files } from '@/platform/files'

// JSON files in the app's own folder, by a path such as "contentCache/patterns.json".

const addressOf = (path: string) => files.documentDirectory + path

/** Resolves to the length of the written text. */
export async function writeJson(path: string, value: unknown): Promise<number> {
  const text = JSON.stringify(value)
  await files.writeText(addressOf(path), text)
  return text.length
}

/** Null where there is no file, or an empty one. Rejects when it cannot be read. */
export async function readJson<T>(path: string): Promise<T | null> {
  const text = await files.readText(addressOf(path))
  return text ? (JSON.parse(text) as T) : null
}

/** What stands at its very beginning; null where there is no file. */
export async function startOfJson(path: string, bytes: number): Promise<string | null> {
  const { exists } = await jsonInfo(path)
  return exists ? String.fromCharCode(...new Uint8Array(await files.bytes(addressOf(path), 0, bytes))) : null
}

export const jsonInfo = (path: string) => files.info(addressOf(path))
export const deleteJson = (path: string) => files.remove(addressOf(path))
