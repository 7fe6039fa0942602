// What the console's areas are made of: colours, texts, toolbars, chips.
export { BackControl } from './BackControl'
export { ConsoleField } from './ConsoleField'
export { Caption, ConsoleText } from './ConsoleText'
export { Chip, FilterRow } from './chips'
export { consoleColors, DMS_TOOLBAR_COLORS } from './colors'
export {
  DmsBackToActiveButton,
  DmsButton,
  DmsToolbar,
  DmsToolbarSpacer,
  DmsToolbarTitle,
  DmsTrashButton,
} from './toolbar'
export { useBackStep } from './useBackStep'
