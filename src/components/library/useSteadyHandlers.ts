import { useRef, useState } from 'react'
import type { BeatRowProps } from './BeatRowV2'

/** Functions that stay the same while the row is handed one beat after another. */
export function useSteadyHandlers(props: BeatRowProps) {
  const latest = useRef(props)
  latest.current = props
  const [handlers] = useState(() => ({
    select: () => latest.current.onSelect(latest.current.item),
    menu: () => latest.current.onMenu(latest.current.item),
    toggleFavorite: () => latest.current.onFavoriteToggle(latest.current.item.beatId),
    playOrPause: () => latest.current.onPlayPauseToggle(),
  }))
  return handlers
}
