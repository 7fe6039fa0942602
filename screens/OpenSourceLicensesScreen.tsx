/*
 * Lists the open source credits as cards and loads the licence notices once after mounting. A
 * credit with a notice becomes a card that unfolds to the text and, where there is an address, a
 * source link; the others open their source directly.
 */
import { useEffect, useState } from 'react'
import {
  ExpandableCard,
  InfoText,
  LinkCard,
  loadNotices,
  OPEN_SOURCE_CREDITS,
  SettingsPage,
} from '@/components/settings'
import { Control } from '@/design'
import { openAddress } from '@/platform/links'

export function OpenSourceLicensesScreen() {
  const [notices, setNotices] = useState<ReadonlyMap<string, string>>(new Map())
  // Holding one name keeps at most one card open: pressing another moves it, pressing the open one
  // sets null. The names also serve as keys, so they must be unique.
  const [openName, setOpenName] = useState<string | null>(null)
  useEffect(() => {
    // The second handler swallows a failed load: the map stays empty and an unfolded card shows no
    // notice text.
    loadNotices().then(setNotices, () => {}) // each card still leads to its source
  }, [])

  return (
    <SettingsPage title="Open Source Licenses">
      <InfoText look="quiet">
        The Lyrivo is built with the following open source libraries, fonts, and word-data sources.
      </InfoText>
      {OPEN_SOURCE_CREDITS.map(({ name, license, url, noticeOf }) =>
        noticeOf ? (
          <ExpandableCard
            key={name}
            title={name}
            subtitle={license}
            isOpen={name === openName}
            onPress={() => setOpenName(name === openName ? null : name)}
          >
            <InfoText look="quiet">{notices.get(noticeOf)}</InfoText>
            {url !== '' && (
              <Control role="link" onPress={() => void openAddress(url)}>
                <InfoText look="link" style={{ textDecorationLine: 'underline' }}>
                  View source
                </InfoText>
              </Control>
            )}
          </ExpandableCard>
        ) : (
          <LinkCard key={name} title={name} subtitle={license} onPress={() => void openAddress(url)} />
        ),
      )}
    </SettingsPage>
  )
}
