// Draws nothing: what the grid paints is tested with Skia itself.
import { createElement, type ReactNode } from 'react'
import { View } from 'react-native'
import { system } from './system'

/**
 * Can be called or read to any depth and gives itself back, so drawing code runs through without
 * effect. In sums it counts as 0. It must have no "then": await would take it for a promise that
 * never settles, and loadData would hang.
 */
const nothing: never = new Proxy(() => nothing, {
  get: (_, name) => (name === 'then' ? undefined : name === Symbol.toPrimitive ? () => 0 : nothing),
}) as never

export const Skia = nothing
export const ClipOp = nothing
export const PaintStyle = nothing
export const TileMode = nothing
export const Picture = () => null
export const Group = ({ children }: { children: ReactNode }) => children
export const Canvas = ({ children }: { children: ReactNode }) => createElement(View, null, children)

export const typefaces = { canBeRead: true }

export async function loadData() {
  await new Promise(resolve => system.setTimeout(resolve, 20))
  // Looked at after the wait, so a change of the flag during those 20 ms still counts.
  if (!typefaces.canBeRead) throw new Error('The file could not be read')
  return nothing
}
export const createPicture = () => nothing
