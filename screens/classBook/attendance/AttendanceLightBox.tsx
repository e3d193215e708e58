import { useCallback, useEffect } from 'react'
import { StyleSheet, View } from 'react-native'

import {
  AttendanceButton,
  CardCustomize,
  CustomizeImage,
  CustomizeInput,
  iconsName,
  TextComponent,
} from '../../../components'
import { space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { screensKey } from '../../../config/routes'
import { useParams } from '../../../navigation/navigation'
import { useAppState } from '../../../state/store'
import { draftKeysOf, useDraft } from '../../../state/useDraft'
import { Attendance } from '../../../stores/attendance'
import { tryToStore } from '../../../stores/common/saving'
import { Students } from '../../../stores/students'
import { useRows } from '../../../stores/useRows'
import { attendance_answer, attendance_ParentCommentTitle, global_submit } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { StudentBox } from '../StudentBox'

/** What the parents wrote about an absence, and the teacher's one answer to it. */
export function AttendanceLightBox() {
  const { attendance, studentID, dateText, isAccess } = useParams(screensKey.AttendanceLightBox)
  const { ClientAttendanceID } = attendance
  const data = useAppState((state) => state.userData.data)
  const { record, student } = useRows(
    ['Attendance', 'Student'],
    useCallback(
      () => ({
        record: Attendance.IsExistByClientAttendanceID(ClientAttendanceID) ?? attendance,
        student: Students.GetOfRecord(studentID),
      }),
      [ClientAttendanceID, attendance, studentID],
    ),
  )
  const { ParentComment, TeacherComment } = record
  const draft = useDraft(draftKeysOf('Attendance', record), { answer: '' })
  const { answer } = draft.fields

  const isNewToTeacher = isAccess && !!ParentComment && record.IsTeacherSee === false
  useEffect(() => {
    if (!isNewToTeacher) return
    tryToStore(() => Attendance.InsertStudentAttendance([Attendance.changeOf(record, { IsTeacherSee: true })]))
  }, [isNewToTeacher, record])

  const submit = () => {
    if (!answer) return
    const isStored = tryToStore(() =>
      Attendance.InsertStudentAttendance([Attendance.changeOf(record, { TeacherComment: answer })]),
    )
    if (isStored) draft.drop()
  }

  return (
    <StudentBox
      student={student}
      foot={
        isAccess &&
        !TeacherComment && (
          <View style={styles.input}>
            <CardCustomize type="gray" style={styles.field}>
              <CustomizeInput
                hasLine={false}
                placeholder={attendance_answer}
                value={answer}
                onChangeText={(typed) => draft.change({ answer: typed })}
                textAlign="right"
                returnKeyType="done"
                onSubmitEditing={submit}
              />
            </CardCustomize>
            <AttendanceButton
              type="grayCard"
              icon={iconsName.message}
              isReverse
              name={t(global_submit)}
              onPress={submit}
            />
          </View>
        )
      }
    >
      <View style={styles.bar}>
        <TextComponent type="switchText" isTranslate={false} color={colors.text_White}>
          {dateText}
        </TextComponent>
      </View>
      {!!ParentComment && (
        <>
          <TextComponent type="label" role="heading" style={styles.text}>
            {attendance_ParentCommentTitle}
          </TextComponent>
          <CardCustomize type="gray" style={styles.comment}>
            <TextComponent isTranslate={false} color={colors.text_Black} style={styles.text}>
              {ParentComment}
            </TextComponent>
          </CardCustomize>
        </>
      )}
      {!!TeacherComment && (
        <View style={styles.answer}>
          <View style={styles.teacher}>
            <CustomizeImage
              source={data?.ImageUrl}
              type={data?.ImageUrl ? 'loading' : 'empty'}
              emptyIcon={iconsName.user}
              imageStyle={styles.picture}
              emptyStyle={styles.picture}
            />
            <TextComponent type="date" isTranslate={false} numberOfLines={1}>
              {data?.LastName}
            </TextComponent>
          </View>
          <CardCustomize type="gray" style={[styles.comment, styles.bubble]}>
            <TextComponent isTranslate={false} color={colors.text_Black} style={styles.text}>
              {TeacherComment}
            </TextComponent>
          </CardCustomize>
        </View>
      )}
    </StudentBox>
  )
}

const pictureSize = 44

const styles = StyleSheet.create({
  bar: { padding: space.m, borderRadius: space.m, backgroundColor: colors.card_darkBlue },
  text: { textAlign: 'right' },
  comment: { justifyContent: 'center', padding: space.m },
  answer: { flexDirection: 'row', alignItems: 'flex-start', gap: space.s },
  teacher: { alignItems: 'center', gap: space.xs, width: 64 },
  picture: { width: pictureSize, height: pictureSize, borderRadius: pictureSize / 2 },
  bubble: { flex: 1, backgroundColor: colors.message_backgroundContact },
  input: { flexDirection: 'row-reverse', alignItems: 'center', gap: space.s },
  field: { flex: 1, justifyContent: 'center' },
})
