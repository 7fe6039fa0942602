module.exports = {
  preset: 'jest-expo/web',
  testMatch: ['**/*.test.ts', '**/*.test.tsx'],
  testPathIgnorePatterns: ['/node_modules/', '/dist/', '/android/', '/e2e/'],
  transformIgnorePatterns: [
    'node_modules/(?!(.*react-native.*|@react-native.*|expo.*|@expo.*|@react-navigation.*|@shopify/react-native-skia|idb-keyval)/)',
  ],
}
