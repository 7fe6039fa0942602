import { listWord } from '@/words'

/** Adds words that the player has seen. The longest unseen stand first. */
export function noteShown(shown: Set<string>, words: readonly string[]): void {
  for (const word of words.map(listWord)) {
    shown.delete(word)
    shown.add(word)
  }
}
