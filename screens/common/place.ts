import { store } from '../../state/store'
import { Class } from '../../stores/class'
import { School } from '../../stores/school'
import { Students } from '../../stores/students'

type Id = number | null | undefined

/**
 * Where a new record goes: into the school and semester of its class, the first that says so. What the teacher has chosen
 * counts only where none does.
 */
export function placeOf(...classIDs: readonly Id[]) {
  const { currentSchool, currentSemesterID } = store.getState().userData
  const found = classIDs.map(Class.GetByClassID).find((schoolClass) => schoolClass?.FK_SchoolID)
  const schoolID = found?.FK_SchoolID ?? currentSchool?.SchoolID
  const ofSchool =
    schoolID === currentSchool?.SchoolID ? currentSemesterID : School.GetBySchoolID(schoolID)?.FK_CurrentSemesterID
  return { schoolID, semesterID: found?.FK_SemesterID ?? ofSchool ?? undefined }
}

/** The same for what is written about a student: the class of the lesson comes first. */
export const placeOfStudent = (studentID: Id) =>
  placeOf(store.getState().userData.currentClass?.ClassID, ...(Students.GetOfRecord(studentID)?.ClassIDs ?? []))
