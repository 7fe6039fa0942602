// The game: its words laid out by pattern, its state and grid, its statistics, and the beats to choose from. No screens.
export { BeatCatalogue, useBeatCatalogue } from './beats/BeatCatalogue'
export {
  beatMatchesAnyGenre,
  beatMatchesAnyMood,
  formatBeatGenres,
  formatBeatMoods,
  getBeatGenres,
  getBeatMoods,
  MAX_GENRES_PER_BEAT,
  MAX_MOODS_PER_BEAT,
} from './beats/beatGenres'
export {
  applyFilters,
  applySorting,
  getBpmRange,
  getUniqueArtists,
  getUniqueGenres,
  getUniqueMoods,
} from './beats/beatLists'
export { consumeBeatLibraryEntryRoute } from './beats/consumeBeatLibraryEntryRoute'
export { FiltersManager, type SessionFilters } from './beats/FiltersManager'
export {
  type BeatPublishStatus,
  filterPublishableBeats,
  filterValidBeats,
  isBeatPublishable,
  isBeatValid,
  parseBeatDate,
  resolveBeatArtistId,
} from './beats/publication'
export { prepareSearch, visibleBeats } from './beats/visibleBeats'
export * from './layout/outro'
export { useVisualizerLayout } from './layout/useVisualizerLayout'
export { rowMeasures, type VisualizerLayout } from './layout/visualizerLayout'
export {
  OnboardingManager,
  type OnboardingState,
  type OnboardingStepId,
} from './onboarding/OnboardingManager'
export { showsRhymes } from './patterns/applyFillMode'
export {
  type DynamicPatternConfig,
  DynamicPatternService,
  type PatternWindow,
} from './patterns/DynamicPatternService'
export { FirebasePatternProvider } from './patterns/FirebasePatternProvider'
export {
  FILL_MODE_OPTIONS,
  FILL_MODES,
  type FillMode,
  type FillModeOption,
  getFillModeDifficulty,
  getFillModeOption,
  getNextFillMode,
  getPreviousFillMode,
} from './patterns/fillModes'
export {
  type DifficultyRating,
  GamePatternService,
  NO_RHYMES,
} from './patterns/GamePatternService'
export { findsRhymes } from './patterns/listRhymes'
export { PatternBuilder } from './patterns/PatternBuilder'
export { BasePatternProvider, PatternManager } from './patterns/PatternManager'
export { hasPatternGone, preparePatterns } from './patterns/preparePatterns'
export type { PatternTemplateConfig, TemplateSlot } from './patterns/templates'
export type { GamePattern, PatternSlot, RhymePattern, RhymePatternBeat } from './patterns/types'
export {
  GAME_MODES,
  GAME_STATES,
  type GameMode,
  GameStateManager,
  type GameStateSnapshot,
  type RoundTiming,
} from './state/GameStateManager'
export { planRound } from './state/planRound'
export { prepareGameplay } from './state/prepareGameplay'
export { whySilent } from './state/whySilent'
export { mostPlayedFirst } from './stats/counting'
export {
  type DailyStatsEntry,
  StatsManager,
  type StatsSnapshot,
  type TopBeatEntry,
} from './stats/StatsManager'
export { dayBefore, dayKey, STREAK_BAR_THRESHOLD } from './stats/streaks'
export { VisualizerManager, type VisualizerState } from './visualizer/VisualizerManager'
