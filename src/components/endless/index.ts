// One game after another over the queue.
export { useEndlessGame } from './useEndlessGame'
