// The game: its words laid out by pattern, its state, its statistics. No screens.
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
export type { PatternTemplateConfig, TemplateSlot } from './patterns/templates'
