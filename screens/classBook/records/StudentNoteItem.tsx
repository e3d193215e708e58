import { memo } from 'react'
import { StyleSheet, View } from 'react-native'

import { store } from '../../../app/state/store'
import { AttendanceButton, iconsName, UserInfo } from '../../../components'
import { space } from '../../../components/styles'
import { screensKey } from '../../../config/routes'
import { menu_types } from '../../../database/tables/capability'
import { NOTE } from '../../../database/tables/note'
import type { StudentModel } from '../../../database/tables/student'
import { navigate } from '../../../navigation/navigation'
import { note_text } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { isAllowed } from '../rights'
import { fullName } from '../StudentHead'

const openNotes = (student: StudentModel) =>
  navigate(screensKey.StudentOrClassNotes, {
    pageType: NOTE.NOTE_TYPE.STUDENT,
    student,
    isAccess: isAllowed(menu_types.SUBMIT_NOTE),
    date: store.getState().userData.currentDate?.date,
  })

/** One student of the class, on the way to the notes about them. */
export const StudentNoteItem = memo(function StudentNoteItem({ student }: { student: StudentModel }) {
  const { FirstName, LastName, ImageUrl } = student
  const open = () => openNotes(student)
  return (
    <View style={styles.row}>
      <AttendanceButton
        icon={iconsName.addNote}
        name={`${t(note_text)} ${fullName(student)}`}
        onPress={open}
      >
        {note_text}
      </AttendanceButton>
      <UserInfo
        type="item"
        firstText={FirstName}
        secondText={LastName}
        imageUrl={ImageUrl}
        onPress={open}
        style={styles.card}
      />
    </View>
  )
})

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s, paddingBottom: space.s },
  card: { flex: 1 },
})
