// The frames that screens fill.
export { DetailScreen } from './DetailScreen'
export { FormScreen, type ScreenTemplateProps } from './FormScreen'
export { GameplayScreen } from './GameplayScreen'
export { HubScreen } from './HubScreen'
export { LibraryScreen, useLibraryColumns } from './LibraryScreen'
export { PickerScreen } from './PickerScreen'
