/*
 * Draws one student's row with a minus and a plus button and, where there is room, the sums of the
 * day. A button goes to pressRemark, which checks the right and then stores a point or opens the
 * box. A press on the row itself opens the student's remarks of the semester.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'

import { AttendanceButton, iconsName } from '../../../components'
import { space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { screensKey } from '../../../config/routes'
import { DISCIPLINARY } from '../../../database/tables/disciplinary'
import type { StudentModel } from '../../../database/tables/student'
import { navigate } from '../../../navigation/navigation'
import type { RemarkType } from '../../../navigation/params/classBook'
import { Disciplinary } from '../../../stores/disciplinary'
import { t } from '../../../texts/translator'
import { fullName } from '../../../utils/fullName'
import { useIsNarrower } from '../../../utils/useIsNarrower'
import { Figure } from '../Figure'
import { onlyNames, StudentRow } from '../../common/students/StudentRow'
import { pressRemark } from './remarks'

const { ENCOURAGE, PUNISHMENT } = DISCIPLINARY.DISCIPLINARY_TYPE

interface StudentDisciplinaryItemProps {
  /** With the sums of the day. */
  student: StudentModel & { readonly Positive: number; readonly Negative: number }
  /**
   * When true, a press stores a remark with score 1 at once; when false, it opens the box to fill
   * in.
   */
  isFastRecord: boolean
}

/** One student: a plus, a minus, and what the day has brought so far. */
export const StudentDisciplinaryItem = memo(function StudentDisciplinaryItem(props: StudentDisciplinaryItemProps) {
  // The memo compares props by identity, so a changed sum must arrive as a new student object or
  // the row keeps the old figures.
  const { student, isFastRecord } = props
  const name = fullName(student)
  const isNarrow = useIsNarrower(onlyNames)
  // A plain function called while rendering, not a component. The student's name goes into the
  // accessible name, as otherwise the buttons of all rows would sound alike.
  const button = (type: RemarkType) => {
    const { color, text } = Disciplinary.GetAttributeDisciplinary(type)
    return (
      <AttendanceButton
        icon={type === ENCOURAGE ? iconsName.plus : iconsName.minus}
        iconColor={color}
        name={`${t(text)} ${name}`}
        textStyle={styles.caption}
        onPress={() => pressRemark(student, type, isFastRecord)}
      >
        {text}
      </AttendanceButton>
    )
  }
  return (
    <StudentRow
      student={student}
      isTight
      onPress={() => navigate(screensKey.StudentDisciplinary, { student })}
      entry={
        <>
          {button(PUNISHMENT)}
          {button(ENCOURAGE)}
        </>
      }
    >
      {!isNarrow && (
        <View style={styles.sums}>
          <Sum type={PUNISHMENT} sum={student.Negative} />
          <Sum type={ENCOURAGE} sum={student.Positive} />
        </View>
      )}
    </StudentRow>
  )
})

/**
 * With Negative 0 and Positive 2, only the praise figure appears, so a row without remarks stays
 * empty here.
 */
function Sum({ type, sum }: { type: RemarkType; sum: number }) {
  if (sum === 0) return null
  const { color, text } = Disciplinary.GetAttributeDisciplinary(type)
  return <Figure isSmall label={text} value={sum} color={color} />
}

const styles = StyleSheet.create({
  caption: { color: colors.text_Black },
  sums: { flexDirection: 'row-reverse', gap: space.s },
})
