import { drawing } from './drawing'

/** Await this before the grid is shown. Rejects when it could not be drawn. */
export const loadGrid = (): Promise<void> => drawing.loadFaces()
