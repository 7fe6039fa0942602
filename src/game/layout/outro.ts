/** Near the end of a game its branding fades from the grid to the middle of the screen. */
export const GAME_OUTRO_FADE_OUT = 'GAME_OUTRO_FADE_OUT'
export const GAME_OUTRO_FADE_IN = 'GAME_OUTRO_FADE_IN'

/** Beats before the end of the game, and beats that the fade lasts. */
export const OUTRO_INPLACE_LEAD_BEATS = 3
export const OUTRO_INPLACE_FADE_BEATS = 2
export const OUTRO_CENTER_LEAD_BEATS = 1
export const OUTRO_CENTER_FADE_BEATS = 1.5
