// Draws nothing: what the grid paints is tested with Skia itself.
import { createElement, type ReactNode } from 'react'
import { View } from 'react-native'

const nothing: never = new Proxy(() => nothing, {
  get: (_, name) => (name === 'then' ? undefined : name === Symbol.toPrimitive ? () => 0 : nothing),
}) as never

export const Skia = nothing
export const ClipOp = nothing
export const PaintStyle = nothing
export const TileMode = nothing
export const Picture = () => null
export const Canvas = ({ children }: { children: ReactNode }) => createElement(View, null, children)
export const loadData = async () => nothing
export const createPicture = () => nothing
