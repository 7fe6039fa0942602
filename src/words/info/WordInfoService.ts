import { Logger, messageOf } from '@/core'
import { packagedData } from '@/platform/packagedData'
import { plainWord } from '../plainWord'
import type { WordInfo } from './types'
import { WordInfoFile } from './WordInfoFile'

const TAG = '[WordInfoService]'

const nothingKnown = (): WordInfo => ({ defs: [], syn: [], ant: [], rel: [], pos: [] })

/**
 * Tells definitions, synonyms and the like. Each word is read from its file when it is asked for; after the first
 * one the whole file is brought onto the device, for use without a network.
 */
class WordInformation {
  private loading?: Promise<WordInfoFile>
  private loaded = false
  private keeping = false

  isLoaded(): boolean {
    return this.loaded
  }

  /** An unknown word gives empty lists; null says that the data cannot be read now, and the next request tries again. */
  async getOfflineInfo(word: string): Promise<WordInfo | null> {
    if (!word) return nothingKnown()
    try {
      this.loading ??= this.load()
      const info = await (await this.loading).get(plainWord(word))
      void this.keep()
      return info ?? nothingKnown()
    } catch (failure) {
      if (!this.loaded) this.loading = undefined
      Logger.error(TAG, 'Failed to load WordNet', { error: messageOf(failure) })
      return null
    }
  }

  private async load(): Promise<WordInfoFile> {
    Logger.info(TAG, 'Loading WordNet...')
    const file = await WordInfoFile.open((start, end) => packagedData.readPart('wordInfo', start, end))
    Logger.info(TAG, 'WordNet loaded')
    this.loaded = true
    return file
  }

  private async keep(): Promise<void> {
    if (this.keeping) return
    this.keeping = true
    try {
      await packagedData.keep('wordInfo')
    } catch (failure) {
      this.keeping = false // the next word tries again
      Logger.warn(TAG, 'Word information is not kept on the device', { error: messageOf(failure) })
    }
  }
}

export const WordInfoService = new WordInformation()
