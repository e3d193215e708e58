import { StyleSheet, View } from 'react-native'

import { Icon, IconButton, iconsName, Spinner, TextComponent, type IconName } from '../../components'
import { space } from '../../components/styles'
import { colors } from '../../config/colors'
import { state, type DataType, type State } from '../../server/sync/progress'
import { global_information } from '../../texts/keys'
import { t } from '../../texts/translator'
import { Alerts } from '../../utils/alerts'

const marks: Partial<Record<State, { icon: IconName; fill: string }>> = {
  success: { icon: iconsName.circleGreenCheck, fill: colors.colorGreen_v4 },
  failed: { icon: iconsName.error, fill: colors.colorRed },
  send: { icon: iconsName.send, fill: colors.text_Blue },
  receive: { icon: iconsName.receive, fill: colors.text_GrayDark },
}

/** One kind of data: what happens to it, and why it failed, in the service's own words. */
export function SyncDataItem({ State, Name, Message }: DataType) {
  const mark = marks[State]
  const reason = State === state.failed ? Message : undefined
  return (
    <View aria-busy={!mark} style={styles.row}>
      {reason && (
        <IconButton
          icon={iconsName.information}
          name={`${t(global_information)}: ${t(Name)}`}
          fill={colors.colorRed}
          onPress={() => Alerts.show(reason, { translate: false })}
        />
      )}
      <View style={styles.texts}>
        <TextComponent type="description" isTranslate={false} color={colors.text_Black} style={styles.text}>
          {t(Name)}
        </TextComponent>
        {reason && (
          <TextComponent type="error" isTranslate={false} numberOfLines={3} style={styles.text}>
            {reason}
          </TextComponent>
        )}
      </View>
      <View style={styles.mark}>
        {mark ? (
          <Icon name={mark.icon} width={22} height={22} fill={mark.fill} />
        ) : (
          <View style={styles.busy}>
            <Spinner size={14} color={colors.colorWhite} name={t(Name)} />
          </View>
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: 40 },
  texts: { flex: 1, paddingVertical: space.xs },
  text: { textAlign: 'right' },
  mark: { width: 24, alignItems: 'center' },
  busy: {
    width: 22,
    height: 22,
    borderRadius: 11,
    backgroundColor: colors.colorBlue_v5,
  },
})
