import { File, Paths } from 'expo-file-system'
import { isAvailableAsync, shareAsync } from 'expo-sharing'
import type { ShareFile } from './types'

export const shareFile: ShareFile = async ({ name, text, type }) => {
  try {
    if (!(await isAvailableAsync())) return 'failed'
    const file = new File(Paths.cache, name.replaceAll('/', '-'))
    file.create({ overwrite: true })
    file.write(text)
    await shareAsync(file.uri, { mimeType: type, dialogTitle: name })
    return 'shared'
  } catch {
    return 'failed' // the caller tells the player
  }
}
