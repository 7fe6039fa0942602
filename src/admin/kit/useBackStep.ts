import { useContext } from 'react'
import { EditorsShown } from '@/components/editor'
import { useCloseOnBack } from '@/design'

/** While it is due, going back takes this step first. An area that another one covers takes none. */
export function useBackStep(isDue: boolean, step: () => void): void {
  const isUncovered = useContext(EditorsShown)
  useCloseOnBack(isDue && isUncovered, step)
}
