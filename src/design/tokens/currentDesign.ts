/*
 * Resolves the tokens on screen from developer mode and the appearance preferences, and shares
 * them as one value. The token sets are all built at load, so resolving only picks an object and a
 * change can be told by identity. getShownTokens and subscribeToTokens work as the snapshot and
 * subscribe halves of a store, which follows its sources only while it has listeners.
 */
import { DevMode, EventBus, PreferencesManager } from '@/core'
import { createTheme, type DesignTokens, type DesignVersion } from './createTheme'
import { guardTheme } from './guardTheme'
import { PALETTE_NAMES, type PaletteName, palettes, v1AsV2Palette } from './palettes'

const firstDesign = guardTheme(createTheme(v1AsV2Palette, 'v1'))
const secondDesign = Object.fromEntries(
  PALETTE_NAMES.map(name => [name, guardTheme(createTheme(palettes[name], 'v2'))]),
) as Record<PaletteName, DesignTokens>

const isPaletteName = (name: unknown): name is PaletteName => PALETTE_NAMES.includes(name as PaletteName)

export const isDevModeUnlocked = () => DevMode.isEnabled()

/** Players see the second design; the stored choice counts in developer mode only. */
export function getEffectiveDesignVersion(): DesignVersion {
  if (!isDevModeUnlocked()) return 'v2'
  return (PreferencesManager.preferences.appearance.designVersion as DesignVersion) || 'v2'
}

export function getColorPaletteName(): PaletteName {
  const name = PreferencesManager.preferences.appearance.colorPalette
  return isPaletteName(name) ? name : 'default'
}

function resolveTheme(): DesignTokens {
  return getEffectiveDesignVersion() === 'v2' ? secondDesign[getColorPaletteName()] : firstDesign
}

/** What every component on screen shows: one value for all, so that they change together. */
let shown: DesignTokens | null = null
const listeners = new Set<() => void>()
let unfollow: (() => void) | null = null

export function getShownTokens(): DesignTokens {
  // Held until a refresh replaces it or the last listener leaves, so reads in between return the
  // same object.
  shown ??= resolveTheme()
  return shown
}

export function subscribeToTokens(listener: () => void): () => void {
  listeners.add(listener)
  unfollow ??= followSources()
  return () => {
    listeners.delete(listener)
    // Only the last listener to leave stops the sources. The held value goes too, since later
    // changes would pass unnoticed and the next read has to resolve afresh.
    if (listeners.size > 0) return
    unfollow?.()
    unfollow = null
    shown = null
  }
}

function followSources(): () => void {
  const refresh = () => {
    const next = resolveTheme()
    // Events that leave the outcome as it was, such as a design stored outside developer mode,
    // wake no listener.
    if (next === shown) return
    shown = next
    for (const listener of listeners) listener()
  }
  const stops = [
    DevMode.subscribe(refresh),
    EventBus.on('PREFERENCES_LOADED', refresh),
    EventBus.on('STORAGE_CLEARED', refresh),
    EventBus.on('PREFERENCE_CHANGED', ({ category, key }) => {
      if (category === 'appearance' && (key === 'designVersion' || key === 'colorPalette')) refresh()
    }),
  ]
  return () => {
    for (const stop of stops) stop()
  }
}
