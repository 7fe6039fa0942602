// What app.json has no word for in the native project.
const { withAndroidManifest, withMainApplication } = require('expo/config-plugins')

const START = 'super.onCreate()'
const DELEGATE = 'androidx.appcompat.app.AppCompatDelegate'
const DARK = `${DELEGATE}.setDefaultNightMode(${DELEGATE}.MODE_NIGHT_YES)`

/** Before the first window, which otherwise gets a light navigation bar on a phone in light mode. */
const withDarkWindows = config =>
  withMainApplication(config, project => {
    const { contents } = project.modResults
    if (!contents.includes(DARK))
      project.modResults.contents = contents.replace(START, `${START}\n    ${DARK}`)
    return project
  })

/** Google's service for counting how the app is used wants to know whose app it is. */
function withAnalytics(config) {
  if (!process.env.EXPO_PUBLIC_ANDROID_ANALYTICS) return config
  config.android.googleServicesFile = './google-services.json'
  return require('@react-native-firebase/app/app.plugin')(config)
}

module.exports = config => {
  // Stores take an update only with a higher number.
  const [major, minor, patch] = config.version.split('.').map(Number)
  config.android.versionCode = major * 10_000 + minor * 100 + patch
  return withAndroidManifest(withAnalytics(withDarkWindows(config)), project => {
    const [application] = project.modResults.manifest.application
    application.$['android:supportsRtl'] = 'false' // the grid is drawn from left to right
    return project
  })
}
