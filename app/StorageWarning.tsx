/*
 * Two live values decide between nothing, a plain strip and a strip that can be pressed: the state
 * of the storage, and whether something is unsent. While entries are unsent, the words ask to send
 * them and no tap is offered, because a restart would replace the page. With nothing unsent, the
 * same words sit in a button that restarts.
 */
import { useSyncExternalStore } from 'react'
import { StyleSheet, View } from 'react-native'

import { Icon, iconsName, TextComponent, Touchable } from '../components'
import { space, touch } from '../components/styles'
import { colors } from '../config/colors'
import { storageTrouble } from '../database/openDatabase'
import { writtenTables } from '../database/tables'
import { restart } from '../platform/restart'
import { hasUnsent } from '../server/signOut'
import { useRows } from '../stores/useRows'
import { global_dataCleared, global_sendBeforeClosing } from '../texts/keys'

/** Stands above all screens for as long as entries would be lost with the page, or couldn't be kept at all. */
export function StorageWarning() {
  const trouble = useSyncExternalStore(storageTrouble.subscribe, storageTrouble.now, storageTrouble.now)
  const isUnsent = useRows(writtenTables, hasUnsent)
  // A full storage with nothing unsent draws nothing, while other trouble stays on view either
  // way. This return must stay below both hooks, since React needs the same hooks on each drawing.
  if (!trouble || (trouble === 'full' && !isUnsent)) return null
  const words = (
    <TextComponent type="item" color={colors.text_White} style={styles.text}>
      {isUnsent ? global_sendBeforeClosing : global_dataCleared}
    </TextComponent>
  )
  return (
    <View role="alert" style={styles.strip}>
      <Icon name={iconsName.warning} width={22} height={22} fill={colors.colorWhite} />
      {isUnsent ? (
        words
      ) : (
        <Touchable onPress={() => void restart()} style={styles.press}>
          {words}
        </Touchable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    gap: space.m,
    padding: space.m,
    backgroundColor: colors.colorRed,
  },
  text: { flex: 1, textAlign: 'right' },
  press: { flex: 1, flexDirection: 'row', alignItems: 'center', minHeight: touch.least },
})
