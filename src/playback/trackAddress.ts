import type { Track } from './types'

/** Where the sound of a track lies. */
export const trackAddress = (track: Track | null | undefined) => track?.uri || track?.localPath
