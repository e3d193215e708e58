import 'tsx/cjs' // Expo compiles this file alone; what it imports is TypeScript too.

import type { ExpoConfig } from 'expo/config'
import { AndroidConfig, withAndroidManifest, type ConfigPlugin } from 'expo/config-plugins'

import { readBuildSettings } from './config/buildSettings'
import { appBuildNumber, appVersionName } from './config/version'

const settings = readBuildSettings(process.env)

/** Push messages and analytics on phones need the service's configuration files; without them the build goes without. */
const firebaseFiles = {
  android: process.env.GOOGLE_SERVICES_JSON,
  ios: process.env.GOOGLE_SERVICE_INFO_PLIST,
}
const withFirebase = Boolean(firebaseFiles.android && firebaseFiles.ios)

/** What an iPhone says when it asks whether the application may. */
const photosPermission = 'عکس ها و ویدیوهایی که انتخاب می کنید، در برنامه پیوست می شوند.'
const cameraPermission = 'عکسی که می گیرید، در برنامه پیوست می شود.'
const microphonePermission = 'صدایی که ضبط می کنید، در برنامه پیوست می شود.'

/** Screens are arranged for right-to-left reading by themselves. A phone in Persian would turn them round again. */
const withoutMirroring: ConfigPlugin = (given) =>
  withAndroidManifest(given, (changed) => {
    AndroidConfig.Manifest.getMainApplicationOrThrow(changed.modResults).$['android:supportsRtl'] = 'false'
    return changed
  })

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
    ['expo-secure-store', { faceIDPermission: false }],
    'expo-sqlite',
    'expo-font',
    ['expo-image-picker', { photosPermission, cameraPermission, microphonePermission }],
    'expo-document-picker',
    ['expo-audio', { microphonePermission, enableBackgroundPlayback: false }],
    'expo-video',
    ...(withFirebase
      ? ['@react-native-firebase/app', ['expo-build-properties', { ios: { useFrameworks: 'static' } }] as [string, object]]
      : []),
  ],
  extra: { settings },
}

export default withoutMirroring(config)
