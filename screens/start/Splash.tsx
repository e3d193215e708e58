/*
 * Shows the title for 600 milliseconds and then tells the store that the start is over. It doesn't
 * navigate itself; it only sets a process flag and two settings.
 */
import { useEffect } from 'react'
import { StyleSheet, Text, View } from 'react-native'

import { setSettingDisplayPresentation, setSettingSplashLoadFinish } from '../../app/state/actions'
import { useAppDispatch } from '../../app/state/store'
import { colors } from '../../config/colors'
import { fontStyles } from '../../config/fonts'
import { TEXT_SIZE } from '../../config/sizes'
import { splash_title } from '../../texts/keys'
import { t } from '../../texts/translator'
import { processFlags } from '../../utils/processFlags'

/** The first screen of every run. */
export function Splash() {
  const dispatch = useAppDispatch()
  useEffect(() => {
    // Resets the setting first, so a value left as true can't count as finished while the title is
    // still up. Later the flag and the presentation setting are set before the finish is
    // announced, so both are in place by then.
    dispatch(setSettingSplashLoadFinish(false))
    const timer = setTimeout(() => {
      processFlags.splashLoadFinish = true
      dispatch(setSettingDisplayPresentation(true))
      dispatch(setSettingSplashLoadFinish(true))
    }, 600)
    // If the screen goes away early, neither the flag nor the settings are touched.
    return () => clearTimeout(timer)
  }, [dispatch])

  return (
    <View style={styles.page}>
      <Text style={styles.title}>{t(splash_title)}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.colorPrimary },
  title: { ...fontStyles.medium, fontSize: TEXT_SIZE.BIG, color: colors.colorWhite },
})
