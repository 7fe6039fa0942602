import { useEffect, useState } from 'react'
import { EventBus } from '@/core'
import { DesignGate, type NavigationRef } from '@/design'
import { SETTINGS } from '@/platform/build'
import { storeReview } from '@/platform/storeReview'
import { ReviewPopup } from './firstDesign/ReviewPopup'
import { ReviewPopupV2 } from './ReviewPopupV2'
import { usePopupTurn } from './usePopupTurn'

const { contact, community, feedback } = SETTINGS.links

/** Asks for a review when a screen sends "SHOW_REVIEW_POPUP". */
export function ReviewPopupHost({ navigationRef }: { navigationRef: NavigationRef }) {
  const [isOpen, setOpen] = useState(false)
  useEffect(() => EventBus.on('SHOW_REVIEW_POPUP', () => setOpen(true)), [])
  const close = () => setOpen(false)
  const openHelp = () => {
    close()
    navigationRef.navigate('FAQ')
  }
  return (
    <DesignGate
      v1={ReviewPopup}
      v2={ReviewPopupV2}
      visible={usePopupTurn(isOpen)}
      onClose={close}
      onLeaveReview={() => {
        close()
        storeReview.request().catch(() => {}) // the store decides, and nothing depends on it
      }}
      onSendFeedback={contact || community || feedback ? openHelp : undefined}
    />
  )
}
