// The console's area "Word Lists".
export { WordListsArea } from './WordListsArea'
