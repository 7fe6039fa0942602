/*
 * Turns a palette or a theme's tokens into lists that the viewer can draw. A tree is flattened
 * into paths with values, the values are filtered by how their text looks, and groups left with
 * nothing are dropped. The rest are sorted into a fixed order. Ramps go their own way, because
 * they are shown by name and step and not by path.
 */
import type { DesignTokens, Palette } from '@/design'

export interface Token {
  path: string
  value: string
}

/** The colours at one top-level name of a palette or of the tokens. */
export interface TokenGroup {
  group: string
  /**
   * The unflattened tree, for a display that needs its nesting.
   */
  node: unknown
  /**
   * Each path begins with the group's name, as in cta.accentBright.
   */
  colors: readonly Token[]
}

/**
 * Looks only at how the text begins. A gradient such as linear-gradient(#fff, #000) contains
 * colours but does not start with one, so it is not counted here.
 */
export const isColor = (value: unknown): value is string =>
  typeof value === 'string' && /^(#|rgb)/.test(value)
const isGradient = (value: unknown) => typeof value === 'string' && value.includes('gradient(')

/** Every value in a tree, under the path that leads to it. */
export function flatten(node: unknown, prefix = ''): { path: string; value: unknown }[] {
  // The test for null is needed because typeof null is 'object', and Object.entries would throw on
  // it.
  if (typeof node !== 'object' || node === null) return []
  // Descends with the path so far: with the prefix cta, { a: { b: '#fff' } } yields cta.a.b.
  // Arrays count as objects too, so their indexes become keys, and an empty object yields nothing.
  return Object.entries(node).flatMap(([key, value]) => {
    const path = prefix ? `${prefix}.${key}` : key
    return typeof value === 'object' && value ? flatten(value, path) : [{ path, value }]
  })
}

/** What each group is for, in the order in which they stand. */
export const CAPTIONS: Record<string, string> = {
  hueRamps: 'Tonal scales from light to dark, from which the palette was picked. No screen reads them.',
  background: 'The gradient behind the whole page.',
  screen: 'Backgrounds and chrome: pages, menus, the bottom shelf, sheets, and what dims the rest.',
  surface: 'Fills and borders of cards and chips.',
  logo: "The logo's two pills, a cream one and a dark one.",
  text: 'Texts by weight, the accent, and dark ink for light surfaces.',
  cta: 'The gold buttons: accents, gradients, and what is written on gold.',
  rhyme: 'The blocks of rhyming words: their fill, the edge below it and the word on it.',
  grid: "The game board's cells. Some controls rest in the same colours.",
  flare: 'The gradient that lights cells up during a game.',
  podium: 'Gold, silver and bronze of the top three, and the texts on them.',
  ball: 'The ball that bounces from beat to beat.',
  brand: 'Cover art, the same in every palette.',
  status: 'Success, failure and warning.',
  light: 'Sheen and highlights on glossy things.',
  shadow: 'Shadows that things throw.',
}

const ORDER = 'hueRamps background screen surface logo text cta rhyme grid flare podium ball'.split(' ')
/**
 * A group that is not listed ranks behind all listed ones. Its indexOf would be -1 and put it
 * first.
 */
const rankOf = (group: string) => (ORDER.includes(group) ? ORDER.indexOf(group) : ORDER.length)

/**
 * Sorts the given array in place, so callers must pass one of their own; here both pass the fresh
 * result of a filter. The sort is stable, so unlisted groups, which share one rank, keep the order
 * they came in.
 */
const inOrder = <Group extends { group: string }>(groups: Group[]) =>
  groups.sort((a, b) => rankOf(a.group) - rankOf(b.group))

/**
 * The filter claims that the values are strings, which holds only as long as isWanted accepts
 * nothing but strings, as isColor and isGradient do.
 */
const tokensOf = (group: string, node: unknown, isWanted: (value: unknown) => boolean) =>
  flatten(node, group).filter((entry): entry is Token => isWanted(entry.value))

/** Each ramp's steps from light to dark. */
export const rampsOf = ({ hueRamps }: Palette) =>
  Object.entries(hueRamps).map(([name, steps]) => ({
    name,
    steps: Object.entries(steps)
      .filter(([, value]) => isColor(value))
      .sort(([a], [b]) => Number(a) - Number(b)),
  }))

/**
 * The ramps are taken out first, since rampsOf lists them separately and they would otherwise
 * appear twice.
 */
export const rawGroups = ({ hueRamps, ...groups }: Palette): TokenGroup[] =>
  inOrder(
    Object.entries(groups)
      .map(([group, node]) => ({ group, node, colors: tokensOf(group, node, isColor) }))
      .filter(({ colors }) => colors.length > 0),
  )

/**
 * One gradient is enough to keep a group, even if it has no plain colour.
 */
export const resolvedGroups = (tokens: DesignTokens): (TokenGroup & { gradients: readonly Token[] })[] =>
  inOrder(
    Object.entries(tokens)
      .map(([group, node]) => ({
        group,
        node,
        colors: tokensOf(group, node, isColor),
        gradients: tokensOf(group, node, isGradient),
      }))
      .filter(({ colors, gradients }) => colors.length + gradients.length > 0),
  )
