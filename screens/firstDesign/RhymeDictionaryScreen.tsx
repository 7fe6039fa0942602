import { RhymeDictionaryView } from '@/components/dictionary'
import { usePlayerBottomPadding, usePlayerSize } from '@/components/player'
import { type ScreenProps, useEffectsOnFocus } from '@/design'

export function RhymeDictionaryScreen({ navigation }: ScreenProps<'RhymeDictionary'>) {
  usePlayerSize('fullWidthBottom')
  useEffectsOnFocus(false)
  return <RhymeDictionaryView onBack={navigation.goBack} bottomPadding={usePlayerBottomPadding()} />
}
