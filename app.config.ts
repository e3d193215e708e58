import 'tsx/cjs' // Expo compiles this file alone; what it imports is TypeScript too.

import type { ExpoConfig } from 'expo/config'
import { AndroidConfig, withAndroidManifest, type ConfigPlugin } from 'expo/config-plugins'

import { readBuildSettings } from './config/buildSettings'
import { colors } from './config/colors'
import { appBuildNumber, appVersionName } from './config/version'

const settings = readBuildSettings(process.env)

/** Push messages and analytics on phones need the service's configuration files; without them the build goes without. */
const firebaseFiles = {
  android: process.env.GOOGLE_SERVICES_JSON,
  ios: process.env.GOOGLE_SERVICE_INFO_PLIST,
}
const withFirebase = Boolean(firebaseFiles.android && firebaseFiles.ios)

/**
 * The push packages belong to every build, also to one without the files. On an iPhone their libraries install only beside
 * static frameworks, and they themselves compile only as plain static libraries.
 */
const linking = { useFrameworks: 'static', forceStaticLinking: ['RNFBApp', 'RNFBAnalytics', 'RNFBMessaging'] }

/** What the system shows until the first screen is drawn, which has the same logo on the same ground. */
const startPicture = {
  image: `./assets/images/png/${settings.IS_KELVORA_APP ? 'logo_kelvora' : 'logo_veltor'}.png`,
  imageWidth: 100,
  backgroundColor: colors.colorPrimary,
}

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
    blockedPermissions: ['android.permission.SYSTEM_ALERT_WINDOW'], // Nothing is drawn over other applications.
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
    ['expo-splash-screen', startPicture],
    ['expo-build-properties', { ios: linking }],
    ...(withFirebase ? ['@react-native-firebase/app'] : []),
  ],
  extra: { settings },
}

export default withoutMirroring(config)
