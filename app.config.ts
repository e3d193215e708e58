import 'tsx/cjs' // Expo compiles this file alone; what it imports is TypeScript too.

import type { ExpoConfig } from 'expo/config'

import { readBuildSettings } from './config/buildSettings'
import { appBuildNumber, appVersionName } from './config/version'

const settings = readBuildSettings(process.env)

/** Push messages and analytics on phones need the service's configuration files; without them the build goes without. */
const firebaseFiles = {
  android: process.env.GOOGLE_SERVICES_JSON,
  ios: process.env.GOOGLE_SERVICE_INFO_PLIST,
}
const withFirebase = Boolean(firebaseFiles.android && firebaseFiles.ios)

const config: ExpoConfig = {
  name: settings.APP_NAME,
  slug: 'teachers-app',
  version: appVersionName,
  orientation: 'portrait',
  icon: './assets/images/png/icon.png',
  scheme: settings.PACKAGE_NAME,
  android: {
    package: settings.PACKAGE_NAME,
    versionCode: appBuildNumber,
    googleServicesFile: firebaseFiles.android,
    permissions: ['RECORD_AUDIO', 'CAMERA', 'POST_NOTIFICATIONS'],
  },
  ios: {
    bundleIdentifier: settings.PACKAGE_NAME,
    buildNumber: String(appBuildNumber),
    googleServicesFile: firebaseFiles.ios,
    // Lets the system deliver push messages; an archive for the store gets the store's value from its profile.
    entitlements: withFirebase ? { 'aps-environment': 'development' } : undefined,
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/images/png/icon.png' },
  plugins: [
    'expo-secure-store',
    'expo-sqlite',
    'expo-font',
    'expo-image-picker',
    'expo-document-picker',
    'expo-audio',
    'expo-video',
    ...(withFirebase
      ? ['@react-native-firebase/app', ['expo-build-properties', { ios: { useFrameworks: 'static' } }] as [string, object]]
      : []),
  ],
  extra: { settings },
}

export default config
