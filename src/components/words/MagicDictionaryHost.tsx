import { useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'
import { EventBus } from '@/core'

/** Answers whoever asks for a word's page. Until the dictionary opens over the screen, it opens in its place. */
export function MagicDictionaryHost() {
  const navigation = useNavigation()
  useEffect(
    () => EventBus.on('SHOW_MAGIC_DICTIONARY', () => navigation.navigate('RhymeDictionary')),
    [navigation],
  )
  return null
}
