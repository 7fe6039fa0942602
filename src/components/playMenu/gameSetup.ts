import { type Preferences, PreferencesManager } from '@/core'
import { getEffectiveDesignVersion } from '@/design'
import { type FillMode, type GameMode, GameStateManager, NO_RHYMES } from '@/game'
import { readGameWordLists, readWordListOptions, type WordListOption } from './wordListOptions'

/** What the player has chosen, as a game needs it. */
export interface GameSetup {
  patternId: string
  fillMode: FillMode
  /** Left out where no words are to be shown. */
  packId?: string
}

type GameSettings = Preferences['game']
interface Choice {
  patternId: string
  fillMode: string
  packId: string
}
type Switches = Pick<GameSettings, 'rhymePatternEnabled' | 'wordListEnabled'>

/** Applies the switches of the scheme and of the words to the choice. */
export function setupOf(chosen: Choice, { rhymePatternEnabled, wordListEnabled }: Switches): GameSetup {
  const hasPack = rhymePatternEnabled && wordListEnabled && chosen.patternId !== NO_RHYMES
  return {
    patternId: rhymePatternEnabled ? chosen.patternId : NO_RHYMES,
    fillMode: wordListEnabled ? (chosen.fillMode as FillMode) : 'blank',
    packId: hasPack ? chosen.packId : undefined,
  }
}

/** The schemes to choose from. Doing without one is a switch of its own, but the first design keeps it as a choice. */
export function getSchemes(chosenId: string) {
  const isKept = chosenId === NO_RHYMES && getEffectiveDesignVersion() === 'v1'
  return GameStateManager.getAvailablePatterns().filter(({ id }) => isKept || id !== NO_RHYMES)
}

/** The first option stands in for a choice that has gone. */
export const chosenOf = <Option extends { id: string }>(options: readonly Option[], id: string) =>
  options.find(option => option.id === id) ?? options[0]

/** Whoever wants own lists and has none left plays with the app's. */
export const playedList = (options: readonly WordListOption[], id: string) =>
  chosenOf(options.length > 0 ? options : readWordListOptions(false), id)

function standingList(id: string): string {
  const { customListsMode } = PreferencesManager.preferences.game
  return playedList(readGameWordLists(customListsMode), id)?.id ?? id
}

/** The game that the player's settings make, for whoever starts one without the menu. */
export function readSetup(): GameSetup {
  const { game } = PreferencesManager.preferences
  const patternId = chosenOf(getSchemes(game.patternId), game.patternId)?.id ?? game.patternId
  return setupOf({ patternId, fillMode: game.fillMode, packId: standingList(game.wordList) }, game)
}

/** For a game that follows another without the menu: the player may have deleted the list in another tab. */
export function replaceLostList(): void {
  const { packId } = GameStateManager.getState()
  if (packId) GameStateManager.setPackId(standingList(packId))
}

/** Makes it the game that is about to be played. */
export function holdSetup(gameMode: GameMode, { patternId, fillMode, packId }: GameSetup): void {
  GameStateManager.setGameMode(gameMode)
  GameStateManager.setSelectedPattern(patternId)
  GameStateManager.setFillMode(fillMode)
  GameStateManager.setPackId(packId ?? null)
}

export const gameModeOf = (name: string | undefined): GameMode =>
  name === 'tap' || name === 'endless' ? name : 'classic'
