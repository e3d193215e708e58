// Whoever has played a phone ends at once: giving its memory back piece by piece takes longer than Jest waits.
process.once('beforeExit', () => process.exit())

module.exports = require('@react-native/jest-preset/jest/react-native-env.js')
