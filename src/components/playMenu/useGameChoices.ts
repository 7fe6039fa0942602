import { useEffect, useEffectEvent, useState } from 'react'
import { type Preferences, PreferencesManager } from '@/core'
import { useStore } from '@/design'
import { type FillMode, hasPatternGone, NO_RHYMES, PatternManager } from '@/game'
import { chosenOf, getSchemes, playedList, setupOf } from './gameSetup'
import { neighbour } from './neighbour'
import { useGameWordLists } from './useWordListOptions'

type GameSettings = Preferences['game']

const FIRST_PATTERN = 'aabb'
const ALL_WORDS: FillMode = 'all-rhymes-filled'

const readSettings = () => PreferencesManager.preferences.game

/**
 * Words and scheme of the next game, as the player's settings keep them.
 * Each time it becomes active it looks at what there is to choose from.
 */
export function useGameChoices(isActive: boolean) {
  const settings = useStore(PreferencesManager, readSettings)
  const { customListsMode, rhymePatternEnabled, wordListEnabled } = settings

  const choose = (changes: Partial<GameSettings>) => {
    // Each key is a write of its own and none is awaited, so a change of several keys is not one
    // atomic step.
    for (const [key, value] of Object.entries(changes)) {
      void PreferencesManager.setPreference('game', key as keyof GameSettings, value)
    }
  }

  const patterns = getSchemes(settings.patternId)
  const { options: wordLists } = useGameWordLists(customListsMode, isActive)
  const pattern = chosenOf(patterns, settings.patternId)
  const wordList = chosenOf(wordLists, settings.wordList)
  const patternId = pattern?.id ?? FIRST_PATTERN
  const packId = playedList(wordLists, settings.wordList)?.id ?? settings.wordList

  // A fresh object never equals the last one, so setting it forces a render, in which the schemes
  // are read again.
  const [, drawAnew] = useState({})
  const dropWhatIsGone = useEffectEvent(async () => {
    const chosenId = settings.patternId
    if (patternId === chosenId || !PatternManager.getPattern(patternId)) return
    const isToGo = chosenId === NO_RHYMES || (await hasPatternGone(chosenId))
    // The setting is read again because the player may have chosen another scheme during the wait,
    // which must not be overwritten.
    if (isToGo && readSettings().patternId === chosenId) choose({ patternId })
    else drawAnew({}) // it has just come out
  })
  useEffect(() => {
    if (isActive) void dropWhatIsGone()
  }, [isActive])

  const step = (by: number) => ({
    pattern() {
      const next = neighbour(patterns, patternId, by)
      if (next) choose({ patternId: next.id })
    },
    wordList() {
      const next = neighbour(wordLists, packId, by)
      if (next) choose({ wordList: next.id })
    },
  })

  return {
    settings,
    choose,
    setup: setupOf({ patternId, packId, fillMode: settings.fillMode }, settings),
    patterns,
    patternId,
    patternName: pattern?.name ?? 'AABB',
    wordLists,
    wordList,
    step,
    areWordsOff: !wordListEnabled || !rhymePatternEnabled,
    toggleScheme() {
      const isOn = !rhymePatternEnabled
      // Turning on starts again from 'aabb'; when off, the spread of false adds nothing and the
      // stored scheme stays.
      choose({
        rhymePatternEnabled: isOn,
        wordListEnabled: isOn,
        ...(isOn && { patternId: FIRST_PATTERN }),
      })
    },
    turnWordsOn() {
      choose({
        wordListEnabled: true,
        fillMode: ALL_WORDS,
        ...(!rhymePatternEnabled && { rhymePatternEnabled: true, patternId: FIRST_PATTERN }),
      })
    },
    /** Null shows no words and keeps the mode for later. */
    fillMode: wordListEnabled ? settings.fillMode : null,
    setFillMode(fillMode: FillMode | null) {
      choose(
        fillMode
          ? { wordListEnabled: true, fillMode, rhymePatternEnabled: true }
          : { wordListEnabled: false },
      )
    },
  }
}
