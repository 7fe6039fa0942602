/*
 * Ties each demo's name to its component, so a caller that holds a name can render the screen
 * without knowing which one it is. The demos share one prop, `onExit`, which leaves it to the
 * caller how a demo is closed.
 */
import type { ComponentType } from 'react'
import { DemoDetailScreen } from './DemoDetailScreen'
import { DemoFormScreen } from './DemoFormScreen'
import { DemoGameplayScreen } from './DemoGameplayScreen'
import { DemoHubScreen } from './DemoHubScreen'
import { DemoLibraryScreen } from './DemoLibraryScreen'
import { DemoPickerScreen } from './DemoPickerScreen'
import { DemoScreenHeader } from './DemoScreenHeader'

/**
 * The `Record` below needs an entry for each of these names: one added here without a component
 * does not compile.
 */
export type DemoName =
  | 'HubScreen'
  | 'FormScreen'
  | 'LibraryScreen'
  | 'DetailScreen'
  | 'PickerScreen'
  | 'GameplayScreen'
  | 'ScreenHeader'

/** Whole screens with placeholder content. */
export const DEMOS: Record<DemoName, ComponentType<{ onExit: () => void }>> = {
  HubScreen: DemoHubScreen,
  FormScreen: DemoFormScreen,
  LibraryScreen: DemoLibraryScreen,
  DetailScreen: DemoDetailScreen,
  PickerScreen: DemoPickerScreen,
  GameplayScreen: DemoGameplayScreen,
  ScreenHeader: DemoScreenHeader,
}
