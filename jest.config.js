const { execFileSync } = require('node:child_process')

// The tests read the word data that set-up makes.
execFileSync(process.execPath, ['scripts/data/build.mjs', '--if-needed'], { cwd: __dirname, stdio: 'ignore' })

module.exports = {
  preset: 'jest-expo/web',
  setupFiles: ['./jest.setup.js'],
  restoreMocks: true,
  moduleNameMapper: {
    '^@/platform/files$': '<rootDir>/src/platform/files/inMemory.ts',
    // The phone's half, which needs files alone.
    '^@/platform/documents$': '<rootDir>/src/platform/documents/index.ts',
  },
  testMatch: ['**/*.test.ts', '**/*.test.tsx'],
  testPathIgnorePatterns: ['/node_modules/', '/dist/', '/android/', '/e2e/'],
  transformIgnorePatterns: [
    'node_modules/(?!(.*react-native.*|@react-native.*|expo.*|@expo.*|@react-navigation.*|@shopify/react-native-skia|idb-keyval)/)',
  ],
}
