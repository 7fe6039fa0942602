/*
 * Defines the set of parts from which an announcement's detail is put together, and the set for
 * reading it. The parts take the same props whether one reads or edits, so whoever lays them out
 * need not know which set it holds.
 */
import type { ComponentType, ReactNode } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { ThemedTextV2, type ThemedTextV2Props } from '@/design'
import { DataRows } from './DataRows'
import type { DataRow } from './types'

export interface LineProps extends Omit<ThemedTextV2Props, 'children'> {
  field: 'title' | 'subtitle'
  value: string
}

export interface TargetProps {
  field: 'hero' | 'category'
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** What differs between an announcement that is read and one that is written in the same place. */
export interface DetailParts {
  /** Around whatever a maker chooses instead of typing it. */
  Target: ComponentType<TargetProps>
  Line: ComponentType<LineProps>
  Body: ComponentType<{ value: string }>
  Rows: ComponentType<{ rows: readonly DataRow[] | null | undefined }>
}

/**
 * Splits at blank lines, also those holding spaces: 'a\n \nb' gives two paragraphs, while 'a\nb'
 * stays one with its line break.
 */
const paragraphsOf = (body: string) =>
  body
    .split(/\n\s*\n/)
    .map(paragraph => paragraph.trim())
    .filter(Boolean)

/**
 * Shared with the editing parts, so that the body looks the same while it is typed.
 */
export const bodyText = { fontSize: 17, lineHeight: 24 }

export const READING_PARTS: DetailParts = {
  Target: ({ style, children }) => <View style={style}>{children}</View>,
  // An empty line draws nothing, so an optional subtitle leaves no empty text element behind. The
  // field is kept out of the props for the text.
  Line: ({ field: _, value, ...look }) => (value ? <ThemedTextV2 {...look}>{value}</ThemedTextV2> : null),
  Body: ({ value }) =>
    paragraphsOf(value).map(paragraph => (
      <ThemedTextV2 key={paragraph} style={bodyText}>
        {paragraph}
      </ThemedTextV2>
    )),
  Rows: DataRows,
}
