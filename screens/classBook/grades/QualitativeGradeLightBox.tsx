/*
 * Asks for a few words about a level that was already pressed in the list, then stores both for
 * one student. The student and the level arrive as navigation parameters, while course, type and
 * date come from the shared store. The comment is held in a draft, which is dropped on the way
 * out, whether the teacher saves or cancels.
 */
import { StyleSheet } from 'react-native'

import { TextComponent } from '../../../components'
import { corner, space, tint } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { screensKey } from '../../../config/routes'
import { useClose, useParams } from '../../../navigation/navigation'
import { useAppState } from '../../../state/store'
import { useDraft } from '../../../state/useDraft'
import { Grade } from '../../../stores/grade'
import { global_in_date, global_submit, grade_insertDescription, grade_submit } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { SaveRow } from '../SaveRow'
import { Sentence } from '../Sentence'
import { StudentBox } from '../StudentBox'
import { GradeComment } from './GradeComment'
import { saveLevel } from '../../common/typedGrades'

/** Stores one student's level at once, with a few words about it. */
export function QualitativeGradeLightBox() {
  // The level is fixed by the press that led here; to give another one, the teacher cancels and
  // presses again in the list.
  const { student, gradeType } = useParams(screensKey.QualitativeGradeLightBox)
  const { classGradeCourse, classGradeExamType } = useAppState((state) => state.classGrade)
  const dateName = useAppState((state) => state.userData.currentDate?.dateName ?? '')
  // The key ties the text to one student, course and type, for example "Grade of student 7, course
  // 12, type 3". The level is not part of it, so the words belong to the grade whichever level was
  // pressed.
  const draft = useDraft(
    `Grade of student ${student.StudentID}, course ${classGradeCourse?.CourseID}, type ${classGradeExamType?.ExamTypeID}`,
    { comment: '' },
  )
  const { comment } = draft.fields
  const close = useClose()
  // Shared by saving and cancelling. The draft has to go in both cases, or the old words would be
  // there for the next grade under the same key.
  const end = () => {
    draft.drop()
    close()
  }
  // The box closes only if saveLevel returns something truthy; otherwise it stays open with the
  // comment intact, ready for another try. The return key in the comment takes this same path.
  const submit = () => void (saveLevel(student, gradeType, comment) && end())

  return (
    <StudentBox student={student} foot={<SaveRow saveText={grade_submit} onPressSave={submit} onPressCancel={end} />}>
      <Sentence style={styles.what}>
        <TextComponent>{global_submit}</TextComponent>
        <TextComponent type="label" color={Grade.GetQualitativeColorByType(gradeType)}>
          {Grade.GetQualitativeNameByType(gradeType)}
        </TextComponent>
        <TextComponent isTranslate={false} numberOfLines={1} ellipsizeMode="tail">
          {t(global_in_date) + dateName}
        </TextComponent>
      </Sentence>
      <TextComponent type="label" color={colors.text_Black} style={styles.prompt}>
        {grade_insertDescription}
      </TextComponent>
      <GradeComment
        label={grade_insertDescription}
        value={comment}
        onChangeText={(typed) => draft.change({ comment: typed })}
        onSubmitEditing={submit}
      />
    </StudentBox>
  )
}

const styles = StyleSheet.create({
  what: {
    padding: space.m,
    borderRadius: corner.m,
    backgroundColor: tint(colors.text_BlueDark, 0.08),
  },
  prompt: { textAlign: 'right' },
})
