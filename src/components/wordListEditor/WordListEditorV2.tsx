/*
 * Wraps the same editor in the second design's theme and supplies its look through LookContext.
 */
import { useMemo } from 'react'
import { SecondDesignTheme, useDesignTokens } from '@/design'
import { LookContext, lookOf } from './look'
import type { WordListEditorProps } from './types'
import { WordListEditor } from './WordListEditor'

/** The editor among the players' screens. */
export function WordListEditorV2(props: WordListEditorProps) {
  const tokens = useDesignTokens()
  // Kept while the tokens stay the same, since a new object would redraw each reader of the
  // context.
  const look = useMemo(() => lookOf(tokens), [tokens])
  return (
    <SecondDesignTheme>
      <LookContext value={look}>
        <WordListEditor {...props} />
      </LookContext>
    </SecondDesignTheme>
  )
}
