/*
 * Shows the rhyme dictionary above a full-width player, whose padding it passes on to the view.
 */
import { RhymeDictionaryView } from '@/components/dictionary'
import { type ScreenProps, usePlayerBottomPadding, usePlayerSize } from '@/design'

export function RhymeDictionaryScreen({ navigation }: ScreenProps<'RhymeDictionary'>) {
  usePlayerSize('fullWidthBottom')
  return <RhymeDictionaryView onBack={navigation.goBack} bottomPadding={usePlayerBottomPadding()} />
}
