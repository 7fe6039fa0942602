import { useEffect, useState } from 'react'
import {
  ExpandableCard,
  LinkCard,
  loadNotices,
  OPEN_SOURCE_CREDITS,
  SettingsPage,
} from '@/components/settings'
import { Control, ThemedTextV2, useDesignTokens } from '@/design'
import { openAddress } from '@/platform/links'

export function OpenSourceLicensesScreen() {
  const { text } = useDesignTokens()
  const [notices, setNotices] = useState<ReadonlyMap<string, string>>(new Map())
  const [openName, setOpenName] = useState<string | null>(null)
  useEffect(() => {
    loadNotices().then(setNotices, () => {}) // each card still leads to its source
  }, [])

  return (
    <SettingsPage title="Open Source Licenses">
      <ThemedTextV2 variant="secondary">
        The Lyrivo is built with the following open source libraries, fonts, and word-data sources.
      </ThemedTextV2>
      {OPEN_SOURCE_CREDITS.map(({ name, license, url, noticeOf }) =>
        noticeOf ? (
          <ExpandableCard
            key={name}
            title={name}
            subtitle={license}
            isOpen={name === openName}
            onPress={() => setOpenName(name === openName ? null : name)}
          >
            <ThemedTextV2 variant="secondary" selectable>
              {notices.get(noticeOf)}
            </ThemedTextV2>
            <Control role="link" onPress={() => void openAddress(url)}>
              <ThemedTextV2 style={{ color: text.accent, textDecorationLine: 'underline' }}>
                View source
              </ThemedTextV2>
            </Control>
          </ExpandableCard>
        ) : (
          <LinkCard key={name} title={name} subtitle={license} onPress={() => void openAddress(url)} />
        ),
      )}
    </SettingsPage>
  )
}
