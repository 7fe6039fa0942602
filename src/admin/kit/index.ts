// What the console's areas are made of: colours, texts, toolbars, chips.
export { BackControl } from './BackControl'
export { Card } from './Card'
export { Chooser } from './Chooser'
export { ChooserRow, chooserRowStyle, RowTexts } from './ChooserRow'
export { ConsoleField } from './ConsoleField'
export { Caption, ConsoleText } from './ConsoleText'
export { Chip, FilterRow } from './chips'
export { consoleColors, DMS_TOOLBAR_COLORS, stateColors } from './colors'
export { foundBy } from './foundBy'
export { openExternalLink } from './openExternalLink'
export { Pane } from './Pane'
export { PickerModalShell, PrimaryButton } from './PickerModalShell'
export { TwoPanes } from './TwoPanes'
export { CONSOLE_TAG, FEED_TAG } from './tags'
export {
  DmsBackToActiveButton,
  DmsButton,
  DmsToolbar,
  DmsToolbarSpacer,
  DmsToolbarTitle,
  DmsTrashButton,
} from './toolbar'
export { Unread } from './Unread'
export { useBackStep } from './useBackStep'
