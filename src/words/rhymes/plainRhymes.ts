import { countSyllables } from './phonemes'
import type { PronunciationEntry } from './pronunciations'
import { getLooseRhymeKey, getStrictRhymeKey, getTailRhymeKey, promoteStresslessKey } from './rhymeKeys'
import type { RhymeQuery, RhymeType } from './types'

/**
 * The same answers as the dictionary file gives, worked out plainly and slowly: for tests and the benchmark.
 * `unheard` words are no answers.
 */
export function plainRhymes(dictionary: Record<string, PronunciationEntry>, unheard: readonly string[]) {
  const words = new Map(Object.entries(dictionary))
  const strict = new Map<string, string[]>()
  const loose = new Map<string, string[]>()
  const file = (index: Map<string, string[]>, key: string | undefined, word: string) => {
    if (!key) return
    const filed = index.get(key)
    if (filed) filed.push(word)
    else index.set(key, [word])
  }
  const passed = new Set(unheard)
  for (const [word, { p }] of words) {
    if (passed.has(word)) continue
    file(strict, promoteStresslessKey(getStrictRhymeKey(p)), word)
    file(loose, promoteStresslessKey(getLooseRhymeKey(p)), word)
  }

  const filedUnder = (index: Map<string, string[]>, key: string | undefined) =>
    (key === undefined ? undefined : index.get(key)) ?? []
  const zipfOf = (word: string) => words.get(word)?.z ?? -1

  return (seed: readonly string[], query: RhymeQuery) => {
    const { types = ['perfect'], limit = 50, syllableRange, minZipf, maxZipf } = query
    const strictKey = promoteStresslessKey(getStrictRhymeKey(seed))
    const tailKey = getTailRhymeKey(seed)
    const found = new Map<string, { type: RhymeType; strength: number }>()
    const add = (filed: string[], type: RhymeType, strength: number) => {
      for (const word of filed) {
        if (word !== query.word && !found.has(word)) found.set(word, { type, strength })
      }
    }
    if (types.includes('perfect')) {
      add(filedUnder(strict, strictKey), 'perfect', 5)
      if (tailKey !== strictKey) add(filedUnder(strict, tailKey), 'perfect', 4)
    }
    if (types.includes('near') && seed.length >= 3) {
      const perfect = new Set(filedUnder(strict, strictKey))
      const near = filedUnder(loose, promoteStresslessKey(getLooseRhymeKey(seed)))
      add(
        near.filter(word => !perfect.has(word)),
        'near',
        4,
      )
    }
    return [...found]
      .map(([word, match]) => ({ word, ...match }))
      .filter(({ word }) => {
        const { p = [], z } = words.get(word) ?? {}
        const syllables = countSyllables(p)
        if (syllableRange && (syllables < syllableRange.min || syllables > syllableRange.max)) return false
        if (minZipf === undefined && maxZipf === undefined) return true
        return z !== undefined && z >= (minZipf ?? 0) && z < (maxZipf ?? Infinity)
      })
      .sort((a, b) => b.strength - a.strength || zipfOf(b.word) - zipfOf(a.word))
      .slice(0, limit)
  }
}
