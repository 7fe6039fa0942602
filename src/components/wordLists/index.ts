// The player's own word lists: both designs' lists of them, and what can be done with one.
export { EditorAhead } from './EditorAhead'
export { WordListsView } from './firstDesign/WordListsView'
export { useMyWordLists } from './useMyWordLists'
export { ViewInTurn } from './ViewInTurn'
export { WordListsViewV2 } from './WordListsViewV2'
