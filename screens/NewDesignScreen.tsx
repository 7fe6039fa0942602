/*
 * Stacks a way back, the design version switch and the palette switch on a dark scrolling page. A
 * card for the design overview follows when the build settings hold an address for it.
 */
import { View } from 'react-native'
import { BackLink, ColorPaletteToggle, DesignVersionToggle, HostedDocument } from '@/components/dev'
import { SafeArea, ScrollView, usePlayerBottomPadding, usePlayerSize, useResponsiveLayout } from '@/design'
import { SETTINGS } from '@/platform/build'

/** The developer's switchboard for the second design. */
export function NewDesignScreen() {
  const { breakpoint } = useResponsiveLayout()
  // The player's places are the other way round from the home page: none on desktop, along the
  // bottom elsewhere.
  usePlayerSize(breakpoint === 'desktop' ? 'none' : 'fullWidthBottom')
  const paddingBottom = usePlayerBottomPadding()
  // Read from the build settings; without an address the card is left out and the switches still
  // work.
  const url = SETTINGS.newDesignUrl
  return (
    <SafeArea style={{ flex: 1, backgroundColor: '#0D0D0D' }}>
      <ScrollView contentContainerStyle={{ flexGrow: 1, paddingBottom }}>
        <View style={{ padding: 16 }}>
          <BackLink />
        </View>
        <DesignVersionToggle />
        <ColorPaletteToggle />
        {url ? (
          <HostedDocument
            url={url}
            name="New Design overview"
            buttonLabel="Open New Design"
            description="The New Design overview is a long, multi-section HTML document built for a full-size browser. It's not embedded inside the native app — opening it here would be hard to read and miss the side navigation."
          />
        ) : null}
      </ScrollView>
    </SafeArea>
  )
}
