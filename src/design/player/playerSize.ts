import { getFrameDimensions, LOW_WINDOW, LOWEST_WITH_PLAYER } from '../window'

/** Each size's share of the window's height. */
export const PLAYER_SIZES = {
  default: 0.12,
  large: 0.25,
  mini: 0.12,
  micro: 0.1,
  classicModeMini: 0.12,
  classicModePaused: 0.3,
  tapModeMini: 0.15,
  fullWidthBottom: 0.132,
  none: 0,
} as const

export type PlayerSize = keyof typeof PLAYER_SIZES

export const DEFAULT_PLAYER_SIZE: PlayerSize = 'default'

/** The sizes of a running game stand free above the bottom. */
export const FLOATING_PLAYER_SIZES: ReadonlySet<PlayerSize> = new Set([
  'classicModeMini',
  'classicModePaused',
])
/** These reach from side to side at the bottom. */
export const ANCHORED_PLAYER_SIZES: ReadonlySet<PlayerSize> = new Set(['large', 'fullWidthBottom'])

const LANDSCAPE_SHARES: Partial<Record<PlayerSize, number>> = { large: 0.15 }

const HIGHEST: Partial<Record<PlayerSize, number>> = {
  large: 230,
  default: 90,
  mini: 90,
  micro: 70,
  fullWidthBottom: 100,
}
const HIGHEST_LARGE_V2 = 218

/** In low windows these players are one row, so that words and beats stay in sight. */
const LOW_ROW_HEIGHT = 68

/** The second design's card has its buttons below the beat in narrower windows. */
const CARD_IN_ONE_ROW = 300
const CARD_HEIGHTS = { one: 84, two: 130 }

/** The strip behind the system's navigation bar is never lower than this. */
const LEAST_INSET = 20
const FLOATING_LIFT = 15
/** Room for the second design's buttons below a floating player. */
const FLOATING_LIFT_V2 = 48

export interface Surroundings {
  isV2: boolean
  bottomInset: number
  /** The first design's `lg` spacing. */
  gap: number
  extraBottomOffset: number
  isTight: boolean
}

function baseShare(size: PlayerSize, width: number, height: number): number {
  const landscape = width > height ? LANDSCAPE_SHARES[size] : undefined
  return landscape ?? PLAYER_SIZES[size] ?? PLAYER_SIZES[DEFAULT_PLAYER_SIZE]
}

/** The size's share of the window's height, with its limit in pixels applied. */
export function getEffectivePercentage(size: PlayerSize, isV2: boolean): number {
  const { width, height } = getFrameDimensions()
  const share = baseShare(size, width, height)
  const highest = size === 'large' && isV2 ? HIGHEST_LARGE_V2 : HIGHEST[size]
  return highest === undefined || height <= 0 ? share : Math.min(share, highest / height)
}

export const isLowWindow = () => getFrameDimensions().height < LOW_WINDOW

/** Beside a game, the lowest windows have no room for a player. */
export const hasRoomFor = (size: PlayerSize) =>
  FLOATING_PLAYER_SIZES.has(size) || getFrameDimensions().height >= LOWEST_WITH_PLAYER

export function playerHeight(size: PlayerSize, isV2: boolean): number {
  if (!hasRoomFor(size)) return 0
  const isRow = FLOATING_PLAYER_SIZES.has(size) || (size === 'large' && isV2)
  if (isRow && isLowWindow()) return LOW_ROW_HEIGHT
  const { width, height } = getFrameDimensions()
  const share = Math.round(height * getEffectivePercentage(size, isV2))
  if (size !== 'fullWidthBottom' || !isV2) return share
  return Math.max(share, width < CARD_IN_ONE_ROW ? CARD_HEIGHTS.two : CARD_HEIGHTS.one)
}

/** How far the player's lower edge stands above the window's. */
export function playerBottom(size: PlayerSize, around: Surroundings): number {
  const safe = Math.max(around.bottomInset, LEAST_INSET)
  if (ANCHORED_PLAYER_SIZES.has(size)) return safe
  if (!FLOATING_PLAYER_SIZES.has(size))
    return Math.max(safe + around.extraBottomOffset + 3 * around.gap, safe)
  // In low windows the words reach further down than that.
  const lift = isLowWindow() ? 0 : FLOATING_LIFT
  const lifted = Math.max(safe + around.extraBottomOffset + lift, safe)
  return lifted + (around.isV2 && !around.isTight && !isLowWindow() ? FLOATING_LIFT_V2 : 0)
}

/** What a screen leaves free at its lower end. */
export function playerPadding(size: PlayerSize, around: Surroundings): number {
  const height = playerHeight(size, around.isV2)
  if (FLOATING_PLAYER_SIZES.has(size)) return height + playerBottom(size, around)
  const gap = size === 'none' || size === 'large' ? 0 : 3 * around.gap
  return height + Math.max(around.bottomInset, LEAST_INSET) + gap
}
