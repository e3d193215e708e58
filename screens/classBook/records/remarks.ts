import { screensKey } from '../../../config/routes'
import type { ToStore } from '../../../database/tables'
import { menu_types } from '../../../database/tables/capability'
import type { DisciplinaryModel } from '../../../database/tables/disciplinary'
import { navigate } from '../../../navigation/navigation'
import type { RemarkType, StudentInHead } from '../../../navigation/params/classBook'
import { store } from '../../../state/store'
import { tryToStore } from '../../../stores/common/saving'
import { Disciplinary } from '../../../stores/disciplinary'
import { global_in_date } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { addCurrentTimeToDate, GetShamsDate8 } from '../../../utils/dates'
import { dayOfLesson, goOnToday } from '../../common/lesson'
import { placeOfStudent } from '../../common/place'
import { isAllowed, tellNoAccess } from '../../common/rights'

export const mayRemark = () => isAllowed(menu_types.SUBMIT_DISCIPLINARY)

/** The day as the words that follow what happened on it. */
export function dateTextOf(date?: string | null) {
  const day = GetShamsDate8(date)
  return day && `${t(global_in_date).trim()} ${day}`
}

/** What a teacher writes about a student; the score as it was typed. */
interface Remark {
  score: string
  Title?: string
  Description?: string
}

/** Stores a new remark for the day of the lesson, at the present time. */
export function addRemark(StudentID: number, Type: RemarkType, remark: Remark) {
  const record = Disciplinary.addDisciplinary({
    ...remark,
    FK_StudentID: StudentID,
    FK_CreatorUserID: store.getState().userData.data?.UserID,
    FK_SemesterID: placeOfStudent(StudentID).semesterID,
    Type,
    Date: addCurrentTimeToDate(dayOfLesson()),
  })
  return tryToStore(() => Disciplinary.InsertClientDisciplinary([record]))
}

export const changeRemark = (disciplinary: DisciplinaryModel, change: ToStore<'Disciplinary'>) =>
  tryToStore(() => Disciplinary.InsertClientDisciplinary([Disciplinary.changeOf(disciplinary, change)]))

/** A plus or minus beside a student: one point at once, or the box for all the rest. */
export function pressRemark(student: StudentInHead, disciplinaryType: RemarkType, isFastRecord: boolean) {
  if (!mayRemark()) tellNoAccess()
  else if (goOnToday()) return
  else if (isFastRecord) addRemark(student.StudentID, disciplinaryType, { score: '1' })
  else navigate(screensKey.DisciplinaryLightBox, { student, isAccess: true, disciplinaryType })
}

/** Opens a stored remark to be changed or taken back; without the right, to be read. */
export function openRemark(student: StudentInHead, disciplinary: DisciplinaryModel, isRemove = false) {
  navigate(screensKey.DisciplinaryLightBox, {
    student,
    isAccess: mayRemark(),
    disciplinary,
    isRemove,
  })
}
