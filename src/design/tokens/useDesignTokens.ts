import { useSyncExternalStore } from 'react'
import { getShownTokens, subscribeToTokens } from './currentDesign'

/** The colours of the design and palette in use. */
export const useDesignTokens = () => useSyncExternalStore(subscribeToTokens, getShownTokens)
