import 'tsx/cjs' // Expo compiles this file alone; what it imports is TypeScript too.

import { cpSync } from 'node:fs'
import { join } from 'node:path'

import type { ExpoConfig } from 'expo/config'
import { AndroidConfig, withAndroidManifest, withDangerousMod, type ConfigPlugin } from 'expo/config-plugins'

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
const savingPermission = 'عکس هایی که ذخیره می کنید، به عکس های این دستگاه اضافه می شوند.'
const microphonePermission = 'صدایی که ضبط می کنید، در برنامه پیوست می شود.'

const pushes = 'com.google.firebase.messaging.default_notification_'

const withOwnManifest: ConfigPlugin = (given) =>
  withAndroidManifest(given, (changed) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(changed.modResults)
    // Screens are arranged for right-to-left reading by themselves. A phone in Persian would turn them round again.
    application.$['android:supportsRtl'] = 'false'
    // Tablets would lay the application on its side, whatever it says of its orientation.
    const upright = {
      'android:name': 'android.window.PROPERTY_COMPAT_ALLOW_RESTRICTED_RESIZABILITY',
      'android:value': 'true',
    }
    Object.assign(application, { property: [{ $: upright }] })
    // The push package brings a colour of its own: white.
    const colour = {
      'android:name': `${pushes}color`,
      'android:resource': '@color/iconBackground',
      'tools:replace': 'android:resource',
    }
    const icon = { 'android:name': `${pushes}icon`, 'android:resource': '@drawable/push' }
    application['meta-data'] = [...(application['meta-data'] ?? []), { $: icon }, { $: colour }]
    return changed
  })

/** Of the icon beside a push message Android takes only the shape. */
const withPushIcon: ConfigPlugin = (given) =>
  withDangerousMod(given, [
    'android',
    (changed) => {
      const { projectRoot, platformProjectRoot } = changed.modRequest
      const drawn = join(platformProjectRoot, 'app/src/main/res/drawable-xxxhdpi/push.png')
      cpSync(join(projectRoot, 'assets/images/png/icon_push.png'), drawn)
      return changed
    },
  ])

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
    adaptiveIcon: { foregroundImage: './assets/images/png/icon_adaptive.png', backgroundColor: colors.colorPrimary },
    googleServicesFile: firebaseFiles.android,
    permissions: ['RECORD_AUDIO', 'CAMERA', 'POST_NOTIFICATIONS'],
    blockedPermissions: [
      'android.permission.SYSTEM_ALERT_WINDOW', // Nothing is drawn over other applications.
      'android.permission.READ_MEDIA_VISUAL_USER_SELECTED', // The gallery gets photos, and none is read there.
      'com.google.android.gms.permission.AD_ID', // Analytics do without it, and the store without a declaration.
    ],
  },
  ios: {
    bundleIdentifier: settings.PACKAGE_NAME,
    buildNumber: String(appBuildNumber),
    googleServicesFile: firebaseFiles.ios,
    // Asked for when a picture is saved from the system's own list or menu; without these words that ends the application.
    infoPlist: { NSPhotoLibraryAddUsageDescription: savingPermission },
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
    ['expo-media-library', { granularPermissions: [] }],
    ['expo-audio', { microphonePermission, enableBackgroundPlayback: false }],
    'expo-video',
    ['expo-splash-screen', startPicture],
    // From iOS 27 on the system ends an application that starts without scenes.
    ['expo-build-properties', { ios: { ...linking, enableSceneSupport: true } }],
    ['@react-native-firebase/analytics', { ios: { withoutAdIdSupport: true } }],
    ...(withFirebase ? ['@react-native-firebase/app'] : []),
  ],
  extra: { settings },
}

export default withPushIcon(withOwnManifest(config))
