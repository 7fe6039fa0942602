/*
 * Frames the dictionary with a header and, below desktop size, a player at the foot. The
 * dictionary opens on its rhymes tab and fills the height between them.
 */
import { StyleSheet, View } from 'react-native'
import { DictionaryCoreV2 } from '@/components/dictionary'
import { FootPlayer } from '@/components/player'
import {
  ScreenHeaderV2,
  type ScreenProps,
  spacing,
  usePlayerBottomPadding,
  usePlayerSize,
  useResponsiveLayout,
} from '@/design'

/** Any word, what rhymes with it and what it means. */
export function RhymeDictionaryScreenV2({ navigation }: ScreenProps<'RhymeDictionary'>) {
  const isDesktop = useResponsiveLayout().breakpoint === 'desktop'
  usePlayerSize(isDesktop ? 'fullWidthBottom' : 'none')
  // Needed only on desktop, where the shared player lies along the bottom. Elsewhere FootPlayer
  // takes its own place below the dictionary, so the content gets 0.
  const playerPadding = usePlayerBottomPadding()
  return (
    <View style={styles.fill}>
      <ScreenHeaderV2 title="Magic Dictionary" centerTitle onBack={navigation.goBack} />
      <View style={styles.dictionary}>
        <DictionaryCoreV2
          isDesktop={isDesktop}
          contentBottomPadding={isDesktop ? playerPadding : 0}
          initialTab="rhymes"
        />
      </View>
      {!isDesktop && <FootPlayer />}
    </View>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  dictionary: { flex: 1, paddingHorizontal: spacing.screenEdge },
})
