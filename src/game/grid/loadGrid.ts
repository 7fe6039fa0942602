import { drawing } from './drawing'

let loading: Promise<void> | null = null

/** Await this before the grid is shown. Rejects when it could not be drawn; the next call tries again. */
export function loadGrid(): Promise<void> {
  loading ??= drawing.loadFaces().catch(error => {
    loading = null
    throw error
  })
  return loading
}
