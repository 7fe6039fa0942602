import AsyncStorage from '@react-native-async-storage/async-storage'
import type { KeyValue } from './types'

export const keyValue: KeyValue = {
  get: key => AsyncStorage.getItem(key),
  set: (key, text) => AsyncStorage.setItem(key, text),
  keys: () => AsyncStorage.getAllKeys(),
  removeMany: keys => AsyncStorage.multiRemove([...keys]),
  // The app runs once.
  inTurn: work => work(),
  watch() {},
}
