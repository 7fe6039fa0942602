import { memo, type ReactNode, useId, useRef, useState } from 'react'
import { Platform, type StyleProp, type ViewStyle } from 'react-native'
import { Control, type ControlProps } from '@/design'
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

interface Props extends Pick<ControlProps, 'gap' | 'onLongPress' | 'onPress'> {
  /** What it does to the beat; nothing where the beat's name says it all. */
  action?: string
  /** The beat's name, and where the row shows it. */
  name: string
  nameId: string
  /** The row of the beat that plays. */
  'aria-current'?: boolean
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

const HOLD_MS = 500

/**
 * A control of a beat's row. In the browser its name points to the text that the row shows, so that it need not
 * draw again when that changes.
 */
export function RowControl({ action, name, nameId, ...control }: Props) {
  return Platform.OS === 'web' ? (
    <Pointing {...control} action={action} nameId={nameId} />
  ) : (
    <Control {...control} delayLongPress={HOLD_MS} label={action ? `${action}: ${name}` : name} />
  )
}

const Pointing = memo(function Pointing({ action, nameId, ...control }: Omit<Props, 'name'>) {
  const id = useId()
  return (
    <Control
      {...control}
      id={id}
      delayLongPress={HOLD_MS}
      label={action}
      aria-labelledby={action ? `${id} ${nameId}` : nameId}
    />
  )
})
