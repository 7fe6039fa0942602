import { DEFAULT_LIST_ID, EventBus, Store } from '@/core'
import { awaitWords, cloudLists } from '@/words'
import { drawWords, type RandomWordRow, type RandomWordSettings } from './drawWords'

const NO_WORDS = 'The words have not arrived yet. Check your connection.'

const hasLists = () => cloudLists()?.isAvailable()

interface State {
  settings: RandomWordSettings
  rows: readonly RandomWordRow[]
  /** The words can be drawn. */
  isReady: boolean
  isDrawing: boolean
  error: string | null
}

/** What one visit to the generator shows. Nothing of it is kept. */
export class RandomWords extends Store<State> {
  private isWantedAgain = false

  /** Words that come late are drawn at once. Returns a function that ends this. */
  follow = (): (() => void) =>
    EventBus.on('PROVIDERS_READY', () => {
      if (this.state.isReady && this.state.rows.length === 0 && hasLists()) void this.draw()
    })

  constructor({ wordCount = 5, rhymesPerWord = 3 }: Partial<RandomWordSettings> = {}) {
    super('[RandomWords]', {
      settings: { wordList: DEFAULT_LIST_ID, wordCount, rhymesPerWord },
      rows: [],
      isReady: false,
      isDrawing: false,
      error: null,
    })
  }

  async open(): Promise<void> {
    try {
      await awaitWords()
    } catch (error) {
      console.error('Engine init error:', error)
      this.change({ error: 'Failed to initialize word engines' })
      return
    }
    this.change({ isReady: true })
    if (this.state.rows.length === 0) await this.draw()
  }

  /** Takes effect with the next draw. */
  choose = (settings: Partial<RandomWordSettings>): void => {
    this.change({ settings: { ...this.state.settings, ...settings } })
  }

  /** Asked for during a draw, another one follows it. */
  draw = async (): Promise<void> => {
    if (!this.state.isReady) return
    this.isWantedAgain = true
    if (this.state.isDrawing) return
    this.change({ isDrawing: true, error: null })
    let drawn: Partial<State> = {}
    while (this.isWantedAgain) {
      this.isWantedAgain = false
      drawn = await this.drawOnce()
    }
    this.change({ ...drawn, isDrawing: false })
  }

  private async drawOnce(): Promise<Partial<State>> {
    try {
      if (!hasLists()) await awaitWords()
      const rows = await drawWords(this.state.settings)
      return rows.length === 0 && !hasLists() ? { error: NO_WORDS } : { rows }
    } catch (error) {
      console.error('Generate error:', error)
      return { error: 'Failed to generate words' }
    }
  }
}
