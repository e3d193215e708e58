import { StyleSheet, View } from 'react-native'

import { Button, Icon, iconsName, TextComponent, TextComponentWithoutView, type IconName } from '../../components'
import { BaseLightBox } from '../../components/lightBoxes/BaseLightBox'
import { space } from '../../components/styles'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { ICON } from '../../config/sizes'
import { useClose, useParams } from '../../navigation/navigation'
import { WorkbookWarning_Type, type WarningParams } from '../../navigation/params/common'
import type { TextKey } from '../../texts/fa'
import {
  examWorkBookrReplaceGradesDescription,
  examWorkBookrReplaceGradesTitle,
  examWorkBookrSyncGradesDescription,
  examWorkBookrSyncGradesTitle,
  examWorkBookSuccessButton,
  examWorkBookSuccessMoveDescription,
  examWorkBookSuccessMoveTitle,
  global_cancel,
  global_yes,
  sending_data,
} from '../../texts/keys'
import { t } from '../../texts/translator'
import { useHardwareBack } from '../../utils/useHardwareBack'

interface Look {
  icon: IconName
  title: TextKey
  body: { part1: TextKey; part2: TextKey }
  confirm: TextKey
}

const looks: Record<number, Look> = {
  [WorkbookWarning_Type.replace]: {
    icon: iconsName.transfer,
    title: examWorkBookrReplaceGradesTitle,
    body: examWorkBookrReplaceGradesDescription,
    confirm: global_yes,
  },
  [WorkbookWarning_Type.success]: {
    icon: iconsName.successWorkBook,
    title: examWorkBookSuccessMoveTitle,
    body: examWorkBookSuccessMoveDescription,
    confirm: examWorkBookSuccessButton,
  },
  [WorkbookWarning_Type.syncData]: {
    icon: iconsName.synchronization,
    title: examWorkBookrSyncGradesTitle,
    body: examWorkBookrSyncGradesDescription,
    confirm: sending_data,
  },
}

/** Two lines; after moved grades one text whose first words stand out. */
function Body({ pageType, descriptions }: WarningParams) {
  const look = pageType && looks[pageType]
  if (!look) return null
  const standard = [t(look.body.part1), t(look.body.part2)]
  const [first, second] =
    pageType === WorkbookWarning_Type.syncData && descriptions?.length === 2 ? descriptions : standard
  if (pageType !== WorkbookWarning_Type.success) {
    return [first, second].map((line) => (
      <TextComponent key={line} type="description" color={colors.text_Black} isTranslate={false} style={styles.text}>
        {line}
      </TextComponent>
    ))
  }
  return (
    <TextComponent type="description" color={colors.text_Black} isTranslate={false} style={styles.text}>
      <TextComponentWithoutView type="description" color={colors.text_red} isTranslate={false}>
        {first}
      </TextComponentWithoutView>
      {second}
    </TextComponent>
  )
}

/** Asks before grades are replaced or unsent data stand in the way, and reports grades that were moved. */
export function WarningLightBox() {
  const params = useParams(screensKey.WarningLightBox)
  const { pageType = WorkbookWarning_Type.replace, onPressBack } = params
  const close = useClose()
  const look = looks[pageType]

  const confirm = () => {
    params.onPressSubmit?.()
    if (!params.onPressSubmit || !params.isOnPressSubmitWithoutBack) close()
  }
  const closePopUp = () => {
    onPressBack?.()
    if (!onPressBack || params.isOnPressBackWithGoBack) close()
  }
  useHardwareBack(closePopUp)

  return (
    <BaseLightBox verticalPercent={0.85} isShowHeader={false}>
      <View style={styles.content}>
        {look && <Icon name={look.icon} width={ICON.HEIGHT.VERY_BIG2} height={ICON.HEIGHT.VERY_BIG2} />}
        <TextComponent type="label" color={colors.text_Black} style={styles.text}>
          {look?.title}
        </TextComponent>
        <Body {...params} />
      </View>
      <View style={styles.answers}>
        {pageType !== WorkbookWarning_Type.success && (
          <Button type="transparent_boldText" onPress={closePopUp} style={styles.answer}>
            {global_cancel}
          </Button>
        )}
        <Button type="submitOrSave" onPress={confirm} style={styles.answer}>
          {look?.confirm}
        </Button>
      </View>
    </BaseLightBox>
  )
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: space.m, padding: space.xl },
  text: { textAlign: 'center', lineHeight: 26 },
  answers: { flexDirection: 'row', gap: space.s, padding: space.l },
  answer: { flex: 1 },
})
