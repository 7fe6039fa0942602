import { createContext, type ReactNode, startTransition, useContext, useMemo, useRef, useState } from 'react'
import { createMotion, type Motion } from '../motion'

interface BackgroundEffects {
  /** Of the whole layer of flourishes. */
  effectsOpacity: Motion
  /** Whether the flourishes are mounted. */
  active: boolean
  showEffects(toValue?: number): void
  hideEffects(): void
}

const FADE_MS = 400

const Context = createContext<BackgroundEffects>({
  effectsOpacity: createMotion({ opacity: 0 }),
  active: false,
  showEffects() {},
  hideEffects() {},
})

export const useBackgroundEffects = () => useContext(Context)

export function BackgroundEffectsProvider({ children }: { children: ReactNode }) {
  const [effectsOpacity] = useState(() => createMotion({ opacity: 0 }))
  const [active, setActive] = useState(false)
  const target = useRef(0)

  const operations = useMemo(() => {
    const fadeTo = async (opacity: number) => {
      if (target.current === opacity) return
      target.current = opacity
      if (opacity > 0) startTransition(() => setActive(true))
      const arrived = await effectsOpacity.to({ opacity }, FADE_MS)
      if (arrived && target.current === 0) setActive(false)
    }
    return {
      showEffects: (toValue = 1) => void fadeTo(toValue),
      hideEffects: () => void fadeTo(0),
    }
  }, [effectsOpacity])

  const effects = useMemo(
    () => ({ effectsOpacity, active, ...operations }),
    [effectsOpacity, active, operations],
  )
  return <Context value={effects}>{children}</Context>
}
