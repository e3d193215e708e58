require('tsx/cjs') // The names of the settings stand in TypeScript.

const { getDefaultConfig } = require('expo/metro-config')

const { settingKinds } = require('./config/buildSettings')

const config = getDefaultConfig(__dirname)

// The settings are written into the bundle: files that were prepared for other settings must not be taken again.
const settings = Object.keys(settingKinds).map((name) => process.env[name])
config.cacheVersion = JSON.stringify([config.cacheVersion, settings])

module.exports = config
