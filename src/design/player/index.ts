// How large the persistent player is, and the room that screens leave for it.
export * from './PlayerStage'
export * from './playerSize'
