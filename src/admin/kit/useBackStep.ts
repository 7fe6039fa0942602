import { useIsFocused } from '@react-navigation/native'
import { useContext, useEffect } from 'react'
import { EditorsShown } from '@/components/editor'
import { backRequest } from '@/platform/backRequest'

/** Going back takes this step first, while the area is on show. Null for none. Keep the function's identity. */
export function useBackStep(step: (() => void) | null) {
  const isUncovered = useContext(EditorsShown)
  const isShown = useIsFocused() && isUncovered
  useEffect(() => {
    if (!step || !isShown) return
    return backRequest.subscribe(() => {
      step()
      return true
    })
  }, [step, isShown])
}
