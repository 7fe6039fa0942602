// A running game and its end. Every kind of game is made of the same parts.
export { BeatGameView } from './BeatGameView'
export { GameReviewPane } from './GameReviewPane'
export { readRound } from './readRound'
export { useBeatGame } from './useBeatGame'
export { useClassicGame } from './useClassicGame'
export { lengthOfGame, useGameEnd } from './useGameEnd'
