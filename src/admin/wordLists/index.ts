// The console's area "Word Lists".
export { RescoringTools } from './RescoringTools'
export { WordListsArea } from './WordListsArea'
