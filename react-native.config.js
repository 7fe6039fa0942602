// Only a build that counts how the app is used carries Google's code for it.
const packages = ['@react-native-firebase/app', '@react-native-firebase/analytics']
const left = process.env.EXPO_PUBLIC_ANDROID_ANALYTICS ? [] : packages

module.exports = {
  dependencies: Object.fromEntries(left.map(name => [name, { platforms: { android: null } }])),
}
