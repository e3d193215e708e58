require('tsx/cjs') // The names of the settings stand in TypeScript.

const { getDefaultConfig } = require('expo/metro-config')

const { settingKinds } = require('./config/buildSettings')

const config = getDefaultConfig(__dirname)

// The settings are written into the bundle: files that were prepared for other settings must not be taken again.
const settings = Object.keys(settingKinds).map((name) => process.env[name])
config.cacheVersion = JSON.stringify([config.cacheVersion, settings])

// The application names the face's cut in which every digit is a Persian one. English texts need the plain one, and no
// build carries both.
if (process.env.DEFAULT_LOCALE === 'en') {
  const plainDigits = (path) => path.replace('/misc/Farsi-Digits/fonts/ttf/Vazirmatn-FD-', '/fonts/ttf/Vazirmatn-')
  config.resolver.resolveRequest = (context, path, platform) =>
    context.resolveRequest(context, plainDigits(path), platform)
}

module.exports = config
