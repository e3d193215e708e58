import { useSyncExternalStore } from 'react'
import { StyleSheet, View } from 'react-native'

import { Icon, iconsName, TextComponent } from '../components'
import { space } from '../components/styles'
import { colors } from '../config/colors'
import { storageTrouble } from '../database/openDatabase'
import { writtenTables } from '../database/tables'
import { hasUnsent } from '../server/signOut'
import { useRows } from '../stores/useRows'
import { global_sendBeforeClosing } from '../texts/keys'

/** Stands above all screens for as long as entries would be lost with the page. */
export function StorageWarning() {
  const isRefusing = useSyncExternalStore(storageTrouble.subscribe, storageTrouble.isOn, storageTrouble.isOn)
  const isUnsent = useRows(writtenTables, hasUnsent)
  if (!isRefusing || !isUnsent) return null
  return (
    <View role="alert" style={styles.strip}>
      <Icon name={iconsName.warning} width={22} height={22} fill={colors.colorWhite} />
      <TextComponent type="item" color={colors.text_White} style={styles.text}>
        {global_sendBeforeClosing}
      </TextComponent>
    </View>
  )
}

const styles = StyleSheet.create({
  strip: { flexDirection: 'row-reverse', alignItems: 'center', gap: space.m, padding: space.m, backgroundColor: colors.colorRed },
  text: { flex: 1, textAlign: 'right' },
})
