// What app.json has no word for in the native project.
const { withAndroidManifest } = require('expo/config-plugins')

module.exports = config => {
  // Stores take an update only with a higher number.
  const [major, minor, patch] = config.version.split('.').map(Number)
  config.android.versionCode = major * 10_000 + minor * 100 + patch
  return withAndroidManifest(config, project => {
    const [application] = project.modResults.manifest.application
    application.$['android:supportsRtl'] = 'false' // the grid is drawn from left to right
    return project
  })
}
