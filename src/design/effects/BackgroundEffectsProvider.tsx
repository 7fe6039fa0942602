import {
  createContext,
  type ReactNode,
  startTransition,
  useCallback,
  useContext,
  useMemo,
  useRef,
  useState,
} from 'react'
import { createMotion, type Motion } from '../motion'

interface BackgroundEffects {
  /** Of the whole layer of flourishes. */
  effectsOpacity: Motion
  /** Whether the flourishes are mounted. */
  active: boolean
  /** Until what it answers is called. */
  showEffects(): () => void
}

const FADE_MS = 400

const Context = createContext<BackgroundEffects>({
  effectsOpacity: createMotion({ opacity: 0 }),
  active: false,
  showEffects: () => () => {},
})

export const useBackgroundEffects = () => useContext(Context)

export function BackgroundEffectsProvider({ children }: { children: ReactNode }) {
  const [effectsOpacity] = useState(() => createMotion({ opacity: 0 }))
  const [active, setActive] = useState(false)
  /** Those that show them: two for a moment, when one follows the other. */
  const screens = useRef(0)

  const showEffects = useCallback(() => {
    if (screens.current++ === 0) {
      startTransition(() => setActive(true))
      void effectsOpacity.to({ opacity: 1 }, FADE_MS)
    }
    return async () => {
      if (--screens.current > 0) return
      const hasArrived = await effectsOpacity.to({ opacity: 0 }, FADE_MS)
      if (hasArrived && screens.current === 0) setActive(false)
    }
  }, [effectsOpacity])

  const effects = useMemo(
    () => ({ effectsOpacity, active, showEffects }),
    [effectsOpacity, active, showEffects],
  )
  return <Context value={effects}>{children}</Context>
}
