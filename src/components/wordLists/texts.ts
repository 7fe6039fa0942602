/*
 * Holds the wording that both designs of the word list screen share.
 */
import { counted, type WordList } from '@/core'

export const NOTICE =
  'Lists are stored on this device only — uninstalling the app or clearing your browser cache will delete them.'
/**
 * The keys match the props of the message cards, which get this object spread.
 */
export const EMPTY = { title: 'No word lists yet', text: 'Tap to create your first one' }
export const FAILED = { title: 'Your word lists could not be read', text: 'Tap to try again' }

export const nameOf = ({ name }: WordList) => name || '(unnamed)'
export const sizeOf = ({ words }: WordList) => counted(words.length, 'word')
