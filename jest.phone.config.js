const { moduleNameMapper, transformIgnorePatterns, workerIdleMemoryLimit } = require('./jest.config.js')

/** The whole application on a phone: its `.native` files, the real packages below them, and the native side played. */
const phone = (system) => {
  const { watchPlugins, ...preset } = require(`jest-expo/${system}/jest-preset.js`)
  return {
    ...preset,
    testEnvironment: './tests/phone/environment.cjs',
    testMatch: ['<rootDir>/tests/phone/*.test.ts'],
    resolver: 'react-native-worklets/jest/resolver.js',
    moduleNameMapper: { ...preset.moduleNameMapper, ...moduleNameMapper },
    transformIgnorePatterns,
    setupFiles: [...preset.setupFiles, './tests/support/timers.ts', './tests/phone/nativeSide.ts'],
  }
}

module.exports = { projects: [phone('android'), phone('ios')], testTimeout: 110_000, workerIdleMemoryLimit }
