import { View } from 'react-native'
import { ms, useDesignTokens } from '@/design'
import { HomeMenuVariantV2 } from './CardV2'
import { FullWidthBottomVariantV1 } from './CompactCardRow'

export function FullWidthBottomVariant() {
  if (useDesignTokens().name !== 'v2') return <FullWidthBottomVariantV1 />
  return (
    <View style={{ flex: 1, justifyContent: 'flex-end', paddingBottom: ms(12), paddingHorizontal: ms(12) }}>
      <HomeMenuVariantV2 />
    </View>
  )
}
