/**
 * The contract both platforms keep; subscribe returns the function that ends it.
 */
export type AppStateName = 'active' | 'background' | 'inactive'

export interface AppState {
  current(): AppStateName
  subscribe(listener: (state: AppStateName) => void): () => void
}
