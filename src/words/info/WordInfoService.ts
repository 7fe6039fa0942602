import { Logger, messageOf } from '@/core'
import { packagedData } from '@/platform/packagedData'
import type { WordInfo } from './types'
import { WordInfoFile } from './WordInfoFile'

const TAG = '[WordInfoService]'

const nothingKnown = (): WordInfo => ({ defs: [], syn: [], ant: [], rel: [], pos: [] })

const nextFrame = () => new Promise(resolve => requestAnimationFrame(resolve))

/** Tells definitions, synonyms and the like, without a network. The data is read when it is first asked for. */
class WordInformation {
  private file?: WordInfoFile
  private loading?: Promise<WordInfoFile>

  isLoaded(): boolean {
    return this.file !== undefined
  }

  async getOfflineInfo(word: string): Promise<WordInfo> {
    if (!word) return nothingKnown()
    try {
      this.loading ??= this.load()
      return (await this.loading).get(word.toLowerCase()) ?? nothingKnown()
    } catch (failure) {
      this.loading = undefined // the next request tries again
      Logger.error(TAG, 'Failed to load WordNet', { error: messageOf(failure) })
      return nothingKnown()
    }
  }

  /** Two frames later, so that the screen that asks is there before the read begins. */
  private async load(): Promise<WordInfoFile> {
    await nextFrame()
    await nextFrame()
    Logger.info(TAG, 'Loading WordNet...')
    this.file = new WordInfoFile(await packagedData.read('wordInfo'))
    Logger.info(TAG, 'WordNet loaded')
    return this.file
  }
}

export const WordInfoService = new WordInformation()
