import { createContext } from 'react'
import type { Editor } from './Editor'

/** Stands around the fields of an editor: a text that one of them cannot read holds up the next save. */
// biome-ignore lint/suspicious/noExplicitAny: whatever it edits
export const EditorFields = createContext<Editor<any, any> | null>(null)
