// A running game and its end.
export { GameReviewPane } from './GameReviewPane'
export { GameTopBar } from './GameTopBar'
export { StartupOverlay } from './StartupOverlay'
export { SwipeToSeek } from './SwipeToSeek'
export { useClassicGame } from './useClassicGame'
export { lengthOfGame, useGameEnd } from './useGameEnd'
