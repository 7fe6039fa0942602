// Puts the stand-ins for the phone's own parts in place of the packages that reach them.
require('react-native-gesture-handler/jestSetup')

// Set before any test imports the app, so code that reads it while loading finds it.
process.env.EXPO_PUBLIC_BEATS_URL = 'https://beats.example'

jest.mock('react-native/Libraries/AppState/AppState', () => ({
  default: require('./device/system').appState,
}))
jest.mock('expo-audio', () => require('./device/expoAudio').expoAudio)
jest.mock('expo-keep-awake', () => require('./device/keepAwake').keepAwake)
jest.mock('react-native-audio-api', () => require('./device/audioApi').audioApi)
// One module serves both this package and expo-asset, each of which finds its own names in it.
jest.mock('expo-file-system', () => require('./device/files'))
jest.mock('expo-file-system/legacy', () => require('./device/files').fileSystem)
jest.mock('expo-asset', () => require('./device/files'))
jest.mock('@react-native-community/datetimepicker', () => ({ DateTimePickerAndroid: { open: jest.fn() } }))
jest.mock('expo-font', () => ({
  // The device's timer, looked up at each call, so fonts also arrive while the app is away.
  loadAsync: () => new Promise(resolve => require('./device/system').system.setTimeout(resolve, 20)),
}))
jest.mock('react-native-screens', () => require('./device/screens').screens)
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default)
jest.mock('react-native-worklets', () => require('react-native-worklets/lib/module/mock'))
jest.mock('react-native-reanimated', () => require('./device/reanimated').reanimated)
jest.mock('@shopify/react-native-skia', () => require('./device/skia'))
