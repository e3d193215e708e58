import { StyleSheet, View } from 'react-native'

import { Button, TextComponent } from '../../components'
import { space } from '../../components/styles'
import { screensKey } from '../../config/routes'
import { navigate } from '../../navigation/navigation'
import { tryToStore } from '../../stores/common/saving'
import { discardRefused, type RefusedRecord } from '../../stores/refused'
import { sync_askDiscardNew, sync_askDiscardRefused, sync_discardRefused } from '../../texts/keys'
import { t } from '../../texts/translator'
import { GetShamsDate8 } from '../../utils/dates'

/** A record that the service doesn't take, below the reason of its kind. */
export function RefusedRow({ record, onDiscard }: { record: RefusedRecord; onDiscard: () => void }) {
  const words = [record.subject, GetShamsDate8(record.date)].filter(Boolean).join('، ')
  const discard = () =>
    navigate(screensKey.Dialog_alert, {
      title: `${words}\n${t(record.isKnown ? sync_askDiscardRefused : sync_askDiscardNew)}`,
      isTranslate: false,
      onPressSubmit: () => void (tryToStore(() => discardRefused(record)) && onDiscard()),
    })
  return (
    <View style={styles.row}>
      <TextComponent type="description" isTranslate={false} style={styles.text}>
        {words}
      </TextComponent>
      <Button type="transparent_boldText" name={`${t(sync_discardRefused)}: ${words}`} onPress={discard}>
        {sync_discardRefused}
      </Button>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row-reverse', alignItems: 'center', gap: space.s, paddingRight: 24 + space.s }, // Below the reason.
  text: { flex: 1, textAlign: 'right' },
})
