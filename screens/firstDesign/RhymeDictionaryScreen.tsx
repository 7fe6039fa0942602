import { RhymeDictionaryView } from '@/components/dictionary'
import { type ScreenProps, useEffectsOnFocus, usePlayerBottomPadding, usePlayerSize } from '@/design'

export function RhymeDictionaryScreen({ navigation }: ScreenProps<'RhymeDictionary'>) {
  usePlayerSize('fullWidthBottom')
  useEffectsOnFocus(false)
  return <RhymeDictionaryView onBack={navigation.goBack} bottomPadding={usePlayerBottomPadding()} />
}
