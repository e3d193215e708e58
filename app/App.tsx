import { useFonts } from 'expo-font'
import { StatusBar } from 'expo-status-bar'
import { I18nManager, LogBox, StyleSheet, View } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'

import { colors } from '../config/colors'
import { fontFamilies } from '../config/fonts'
import { isBrowser } from '../config/platform'
import { widestColumn } from '../config/sizes'
import { startCrashReports } from '../platform/crashReports'
import { keyValueStore } from '../platform/keyValueStore'
import { keepForOfflineStart } from '../platform/offlineStart'
import { translator } from '../texts/translator'
import { Router } from './Router'
import { store } from './state/store'

// Every screen is arranged for right-to-left reading by its own order; nothing is mirrored by the system.
I18nManager.allowRTL(false)
LogBox.ignoreAllLogs()
startCrashReports((report) => report)
keepForOfflineStart()

const storedLanguage = keyValueStore.get('locale')
if (storedLanguage === 'fa' || storedLanguage === 'en' || storedLanguage === 'dari') translator.locale = storedLanguage

const fonts = {
  [fontFamilies.Normal]: require('vazirmatn/misc/Farsi-Digits/fonts/ttf/Vazirmatn-FD-Regular.ttf'),
  [fontFamilies.Light]: require('vazirmatn/misc/Farsi-Digits/fonts/ttf/Vazirmatn-FD-Light.ttf'),
  [fontFamilies.Medium]: require('vazirmatn/misc/Farsi-Digits/fonts/ttf/Vazirmatn-FD-Medium.ttf'),
  [fontFamilies.Bold]: require('vazirmatn/misc/Farsi-Digits/fonts/ttf/Vazirmatn-FD-Bold.ttf'),
}

export function App() {
  const [fontsLoaded, fontsFailed] = useFonts(fonts)
  if (!fontsLoaded && !fontsFailed) return <View style={styles.page} />
  return (
    <GestureHandlerRootView style={styles.page}>
      <SafeAreaProvider style={styles.column}>
        <StatusBar style="dark" />
        <Provider store={store}>
          <Router />
        </Provider>
      </SafeAreaProvider>
    </GestureHandlerRootView>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', backgroundColor: colors.colorBackgroundDark },
  column: { flex: 1, width: '100%', maxWidth: isBrowser ? widestColumn : undefined },
})
