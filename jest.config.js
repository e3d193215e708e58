/** Unit tests run as on an Android phone. */
module.exports = {
  preset: 'jest-expo/android',
  testMatch: ['**/*.test.ts', '**/*.test.tsx'],
  testPathIgnorePatterns: ['/node_modules/', '/tests/scenarios/', '/tests/phone/', '/dist/', '/build/'],
  setupFiles: ['./tests/support/timers.ts', './tests/support/jestSetup.ts'],
  // Long random runs take their time on a machine that is busy with other work.
  testTimeout: 30_000,
  // A worker that has filled more takes longer to go than Jest waits for it.
  workerIdleMemoryLimit: '400MB',
  // The single icons are modules that only bundlers read; their package holds the same ones for Node.
  moduleNameMapper: {
    '^lucide-react-native/icons/(.*)$': '<rootDir>/node_modules/lucide-react-native/dist/cjs/icons/$1.js',
  },
  transformIgnorePatterns: [
    '/node_modules/(?!(react-native|react-redux|redux|@react-native|expo|@expo|@react-navigation|lucide-react-native|@gorhom|@sentry/react-native|vazirmatn))',
  ],
}
