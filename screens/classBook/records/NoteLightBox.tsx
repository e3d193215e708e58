import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { useAppState } from '../../../app/state/store'
import { AttendanceButton, Button, CardCustomize, CustomizeInput, iconsName, Line, TextComponent, TitleRow, UserInfo } from '../../../components'
import { BaseLightBox } from '../../../components/lightBoxes/BaseLightBox'
import { space } from '../../../components/styles'
import { screensKey } from '../../../config/routes'
import { useClose, useParams } from '../../../navigation/navigation'
import { disciplinary_enterText, global_cancel, global_delete, note_done, note_previousNotes, note_submit } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { useHardwareBack } from '../../../utils/useHardwareBack'
import { useScreenBase } from '../../../utils/useScreenBase'
import { changeRemark } from './remarks'

const samples = ['one', 'two', 'three']

/** Changes what is written about a praise or punishment. No screen opens it yet; its list is only a sketch. */
export function NoteLightBox() {
  const { isSmallSize } = useScreenBase()
  const { student, isAccess, disciplinary, onGoBack } = useParams(screensKey.NoteLightBox)
  const className = useAppState((state) => state.userData.currentClass?.Name)
  const [text, setText] = useState(disciplinary?.Description ?? undefined)
  const close = useClose()
  useHardwareBack(close)

  function save() {
    if (!isAccess || disciplinary?.Score == null) return
    if (!changeRemark(disciplinary, { Description: text })) return
    onGoBack()
    close()
  }

  return (
    <BaseLightBox verticalPercent={0.9} horizontalPercent={isSmallSize ? 0.7 : 0.8}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <UserInfo
          type="header"
          firstText={[student.FirstName, student.LastName].filter(Boolean).join(' ')}
          secondText={className}
          imageUrl={student.ImageUrl}
        />
        <Line />
        <CustomizeInput
          placeholder={disciplinary_enterText}
          value={text}
          onChangeText={setText}
          multiline
          textAlign="right"
        />
        <View style={styles.row}>
          <Button type="transparent_boldText" onPress={save} style={styles.wide}>
            {global_cancel}
          </Button>
          <Button type="submitOrSave" onPress={save} style={styles.wide}>
            {note_submit}
          </Button>
        </View>
        <Line />
        <TitleRow title={note_previousNotes} />
        {samples.map((sample) => (
          <View key={sample} style={styles.row}>
            <AttendanceButton type="grayCard" icon={iconsName.circleCheck} name={t(note_done)} />
            <AttendanceButton type="grayCard" icon={iconsName.removeIcon} name={t(global_delete)} />
            <CardCustomize type="gray" style={styles.sample}>
              <TextComponent isTranslate={false}>{sample}</TextComponent>
            </CardCustomize>
          </View>
        ))}
      </ScrollView>
    </BaseLightBox>
  )
}

const styles = StyleSheet.create({
  content: { gap: space.s, padding: space.m },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  wide: { flex: 1 },
  sample: { flex: 1, alignItems: 'center', justifyContent: 'center' },
})
