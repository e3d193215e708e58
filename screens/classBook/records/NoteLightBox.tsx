/*
 * Lets a teacher reword the description of a stored remark. What is typed goes into a draft, from
 * there through changeRemark into the store, and only then is the draft dropped and the box
 * closed. The score and the title are not touched.
 */
import { StyleSheet, View } from 'react-native'

import {
  AttendanceButton,
  CardCustomize,
  CustomizeInput,
  iconsName,
  Line,
  TextComponent,
  TitleRow,
} from '../../../components'
import { space } from '../../../components/styles'
import { screensKey } from '../../../config/routes'
import { useClose, useParams } from '../../../navigation/navigation'
import { useDraft } from '../../../state/useDraft'
import { disciplinary_enterText, global_delete, note_done, note_previousNotes, note_submit } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { SaveRow } from '../SaveRow'
import { StudentBox } from '../StudentBox'
import { changeRemark } from './remarks'

const samples = ['one', 'two', 'three']

/** Changes what is written about a praise or punishment. No screen opens it yet; its list is only a sketch. */
export function NoteLightBox() {
  const { student, isAccess, disciplinary } = useParams(screensKey.NoteLightBox)
  // The client key in the name keeps the drafts of different records apart.
  const draft = useDraft(`NoteLightBox ${disciplinary?.ClientDisciplinaryID}`, {
    Description: disciplinary?.Description ?? undefined,
  })
  const close = useClose()

  // Serves both buttons of the row, so cancelling stores the words too.
  function save() {
    // The loose comparison catches null as well as a missing record, but lets a score of 0 pass.
    // The box then stays open.
    if (!isAccess || disciplinary?.Score == null) return
    // When storing fails, the draft and the box stay, so the words are not lost.
    if (!changeRemark(disciplinary, draft.fields)) return
    draft.drop()
    close()
  }

  return (
    <StudentBox student={student}>
      <CustomizeInput
        placeholder={disciplinary_enterText}
        value={draft.fields.Description}
        onChangeText={(Description) => draft.change({ Description })}
        multiline
        textAlign="right"
      />
      <SaveRow saveText={note_submit} onPressSave={save} onPressCancel={save} />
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
    </StudentBox>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  sample: { flex: 1, alignItems: 'center', justifyContent: 'center' },
})
