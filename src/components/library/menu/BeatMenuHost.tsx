import { StackActions } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { EventBus, type NamedBeat } from '@/core'
import { DesignGate, type NavigationRef, useRouteName } from '@/design'
import type { BeatAction } from '../beatActions'
import { BeatMenu } from '../firstDesign/BeatMenu'
import { BeatMenuV2 } from './BeatMenuV2'

export interface BeatMenuProps {
  visible: boolean
  beat: NamedBeat
  onClose: () => void
  /** Closes the menu first. */
  onAction: (action: BeatAction) => void
  onArtist: () => void
}

/** The one menu of a beat, above whatever screen asks for it. */
export function BeatMenuHost({ navigationRef }: { navigationRef: NavigationRef }) {
  const [beat, setBeat] = useState<NamedBeat | null>(null)
  const [isOpen, setOpen] = useState(false)
  const route = useRouteName(navigationRef)
  const close = () => setOpen(false)

  useEffect(
    () =>
      EventBus.on('SHOW_BEAT_MENU', payload => {
        setBeat(payload.beat)
        setOpen(true)
      }),
    [],
  )
  // biome-ignore lint/correctness/useExhaustiveDependencies: whatever the new route is, the menu belonged to the old one
  useEffect(() => setOpen(false), [route])

  /** Back to the library that is open below, or on to a new one. */
  function showLibrary() {
    if (route === 'BeatLibrary') return
    const below = navigationRef.getRootState()?.routes.find(({ name }) => name === 'BeatLibrary')
    if (below) navigationRef.dispatch(StackActions.popTo('BeatLibrary', below.params))
    else navigationRef.navigate('BeatLibrary')
  }

  function showArtist({ beatId, beatArtist: artistName }: NamedBeat) {
    const shown = navigationRef.getCurrentRoute()
    const isThere = shown?.name === 'ArtistBio' && shown.params?.artistName === artistName
    if (!isThere) navigationRef.navigate('ArtistBio', { beatId, artistName })
  }
  if (!beat) return null
  return (
    <DesignGate<BeatMenuProps>
      v1={BeatMenu}
      v2={BeatMenuV2}
      visible={isOpen}
      beat={beat}
      onClose={close}
      onAction={action => {
        close()
        action.run()
        if (action.opensLibrary) showLibrary()
      }}
      onArtist={() => {
        close()
        showArtist(beat)
      }}
    />
  )
}
