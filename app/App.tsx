/*
 * Starts the application and draws its root. Loading the module already does work, in order: crash
 * reports, the offline copy, the language, then the opening of the database. App waits for that
 * database and for the fonts, and then shows either an obstacle that fills the page or the router
 * inside its providers. The promise of the database is shared by the module, so drawing App anew
 * doesn't open it a second time.
 */
import { useFonts } from 'expo-font'
import { StatusBar } from 'expo-status-bar'
import { useEffect, useState } from 'react'
import { I18nManager, LogBox, StyleSheet, View } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'

import { ErrorBoundary } from '../components/ErrorBoundary'
import { KitHosts } from '../components/KitHosts'
import { Obstacle } from '../components/Obstacle'
import { colors } from '../config/colors'
import { fontFamilies } from '../config/fonts'
import { isBrowser } from '../config/platform'
import { settings } from '../config/settings'
import { widestColumn } from '../config/sizes'
import { openDatabase } from '../database/openDatabase'
import { startCrashReports } from '../platform/crashReports'
import { keyValueStore } from '../platform/keyValueStore'
import { keepForOfflineStart } from '../platform/offlineStart'
import { tellPageLanguage } from '../platform/pageLanguage'
import { restart } from '../platform/restart'
import { store } from '../state/store'
import { global_notStored, global_openElsewhere } from '../texts/keys'
import { translator } from '../texts/translator'
import { debugLog, mask } from '../utils/masking'
import { offerStores } from './offerStores'
import { Router } from './Router'
import { StorageWarning } from './StorageWarning'

// Every screen is arranged for right-to-left reading by its own order; nothing is mirrored by the system.
I18nManager.allowRTL(false)
LogBox.ignoreAllLogs()
// Comes before the other start-up calls, so that a failure in them can already be reported. A
// false result only means that nothing is reported; the start goes on.
if (!startCrashReports(mask)) debugLog('This build has no project for crash reports: see .env.example')
keepForOfflineStart()
offerStores()

// The listener is in place before the first locale is set below.
translator.onChange = tellPageLanguage
// The splash screen decides on the language; what shows before it, or in its place, speaks the teacher's already.
const storedLanguage = keyValueStore.get('locale')
/**
 * Only these three values are taken from the device. A missing or other value, such as "de", falls
 * back to the default locale of the build.
 */
const isKnown = storedLanguage === 'fa' || storedLanguage === 'en' || storedLanguage === 'dari'
translator.locale = isKnown ? storedLanguage : settings.DEFAULT_LOCALE

const fonts = {
  [fontFamilies.Normal]: require('vazirmatn/misc/Farsi-Digits/fonts/ttf/Vazirmatn-FD-Regular.ttf'),
  [fontFamilies.Light]: require('vazirmatn/misc/Farsi-Digits/fonts/ttf/Vazirmatn-FD-Light.ttf'),
  [fontFamilies.Medium]: require('vazirmatn/misc/Farsi-Digits/fonts/ttf/Vazirmatn-FD-Medium.ttf'),
  [fontFamilies.Bold]: require('vazirmatn/misc/Farsi-Digits/fonts/ttf/Vazirmatn-FD-Bold.ttf'),
}

const opening = openDatabase()

/** The records are there before the first screen. Another tab may hold them; then this one waits for its turn. */
function useRecords() {
  const [records, setRecords] = useState<'opening' | 'open' | 'elsewhere' | 'refused'>('opening')
  useEffect(() => {
    const follow = async () => {
      // When another tab holds the records, the state stays "elsewhere" and never turns to "open"
      // here: once they are free, the whole application restarts and opens them from the
      // beginning.
      const database = await opening
      setRecords(database.isOpen ? 'open' : 'elsewhere')
      if (!database.isOpen) void database.whenFree.then(restart)
    }
    // The error is thrown again inside the catch, so the promise still ends rejected and is
    // noticed as unhandled, while the teacher already sees the reason.
    void follow().catch((error: unknown) => {
      setRecords('refused')
      throw error // For the crash reports.
    })
  }, [])
  return records
}

export function App() {
  const [fontsLoaded, fontsFailed] = useFonts(fonts)
  const records = useRecords()
  // Failed fonts count as an answer too: the application then shows in the system's letters
  // instead of staying blank. The records have no such way round, so the router and its screens
  // are never drawn before the database is open.
  if (records === 'opening' || (!fontsLoaded && !fontsFailed)) return <View style={styles.page} />
  if (records === 'elsewhere') return <Obstacle reason={global_openElsewhere} />
  if (records === 'refused') return <Obstacle reason={global_notStored} />
  return (
    <GestureHandlerRootView style={styles.page}>
      <SafeAreaProvider style={styles.column}>
        <StatusBar style="dark" />
        <ErrorBoundary>
          <Provider store={store}>
            <KitHosts>
              <StorageWarning />
              <Router />
            </KitHosts>
          </Provider>
        </ErrorBoundary>
      </SafeAreaProvider>
    </GestureHandlerRootView>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', backgroundColor: colors.colorBackgroundDark },
  column: { flex: 1, width: '100%', maxWidth: isBrowser ? widestColumn : undefined, overflow: 'hidden' },
})
