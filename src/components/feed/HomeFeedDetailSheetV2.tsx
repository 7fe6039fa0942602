import { useRef, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import {
  AppIcon,
  Control,
  radii,
  rgbaOf,
  Sheen,
  SlideUpSheet,
  useDesignTokens,
  useMs,
  useResponsiveLayout,
} from '@/design'
import { openAddress } from '@/platform/links'
import { HomeFeedDetailContentV2 } from './HomeFeedDetailContentV2'
import type { FeedItem } from './types'
import { onItemOpened } from './useHomeFeed'
import { useOpenRoute } from './useOpenRoute'

const MAX_WIDTH = 448

interface Props {
  item: FeedItem | null
  /** The sheet has slid out. */
  onClose: () => void
}

/** An announcement in full. */
export function HomeFeedDetailSheetV2({ item, onClose }: Props) {
  const ms = useMs()
  const { cta, screen, surface } = useDesignTokens()
  const { breakpoint, isLandscape } = useResponsiveLayout()
  const { height } = useWindowDimensions()
  const openRoute = useOpenRoute()
  const [isLeaving, setLeaving] = useState(false)
  const afterwards = useRef(() => {})
  if (!item) return null

  const close = () => setLeaving(true)
  const press = () => {
    const call = item.action.kind === 'sheet' ? item.action.sheetCta : null
    const target = call?.target
    if (target && call.kind === 'navigate') afterwards.current = () => openRoute(target, call.params)
    if (target && call.kind === 'url') afterwards.current = () => void openAddress(target)
    close()
  }
  const finish = () => {
    setLeaving(false)
    void onItemOpened(item)
    onClose()
    afterwards.current()
    afterwards.current = () => {}
  }

  return (
    <SlideUpSheet
      visible={!isLeaving}
      isDraggable
      label={item.detail?.title || 'News'}
      onClose={close}
      onClosed={finish}
      snapHeight={Math.round(height * 0.88)}
      maxWidth={breakpoint === 'phone' ? undefined : MAX_WIDTH}
      backdropColor={rgbaOf(screen.scrim, 1)}
      backdropOpacity={0.6}
      backgroundNode={<Sheen height={ms(140)} />}
      style={[styles.sheet, { borderColor: surface.chipInactiveBorder, backgroundColor: cta.iconOnAccent }]}
    >
      <HomeFeedDetailContentV2
        item={item}
        heroRow={isLandscape}
        heroH={ms(isLandscape ? 100 : 200)}
        onCtaPress={press}
      />
      <CloseButton onPress={close} />
    </SlideUpSheet>
  )
}

function CloseButton({ onPress }: { onPress: () => void }) {
  const ms = useMs()
  const { text } = useDesignTokens()
  return (
    <View style={[styles.close, { right: ms(16) }]}>
      <Control
        label="Close"
        onPress={onPress}
        style={[
          styles.round,
          {
            width: ms(32),
            height: ms(32),
            backgroundColor: rgbaOf(text.primary, 0.1),
            borderColor: rgbaOf(text.primary, 0.18),
          },
        ]}
      >
        <AppIcon name="close" size={ms(14)} color={text.primary} />
      </Control>
    </View>
  )
}

const styles = StyleSheet.create({
  sheet: {
    borderWidth: 1,
    borderBottomWidth: 0,
    borderTopLeftRadius: radii.screen,
    borderTopRightRadius: radii.screen,
  },
  close: { position: 'absolute', top: -4 },
  round: {
    borderRadius: 999,
    borderWidth: StyleSheet.hairlineWidth,
    alignItems: 'center',
    justifyContent: 'center',
  },
})
