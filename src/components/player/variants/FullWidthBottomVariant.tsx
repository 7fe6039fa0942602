import { View } from 'react-native'
import { useDesignTokens, useMs } from '@/design'
import { HomeMenuVariantV2 } from './CardV2'
import { FullWidthBottomVariantV1 } from './CompactCardRow'

export function FullWidthBottomVariant() {
  const ms = useMs()
  if (useDesignTokens().name !== 'v2') return <FullWidthBottomVariantV1 />
  return (
    <View style={{ flex: 1, justifyContent: 'flex-end', paddingBottom: ms(12), paddingHorizontal: ms(12) }}>
      <HomeMenuVariantV2 />
    </View>
  )
}
