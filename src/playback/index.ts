// Plays beats: engines, clocks, queue, files of beats. No React except thin hooks.
export * from './types'
