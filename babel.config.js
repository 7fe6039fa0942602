// Adds plugins to the Expo preset by caller: dynamic imports are transformed under test, and
// `doors.js` runs for web builds outside development.
module.exports = api => {
  const testing = api.env('test')
  const isWebBuild = api.caller(caller => caller?.platform === 'web' && !caller.isDev)
  return {
    presets: ['babel-preset-expo'],
    plugins: [
      ...(testing ? ['@babel/plugin-transform-dynamic-import'] : []),
      ...(isWebBuild ? ['./scripts/doors.js'] : []),
    ],
  }
}
