import { Class } from '../stores/class'
import { School } from '../stores/school'
import { allClasses, class_notExistClass } from '../texts/keys'
import { t } from '../texts/translator'
import { setChoice, setCurrentSchoolList } from './actions'
import { store } from './store'
import type { Choice, CurrentClass, SchoolChoice } from './userData'

// Which school and class the teacher works with, and what the two sheets offer.

const { dispatch, getState } = store
const userData = () => getState().userData

export const isInPublicSchool = () => School.IsPublicSchool(userData().currentSchool)

/**
 * Makes a school current, with all that belongs to it. Classes and bells are of one school and one semester, which therefore
 * never change without them. Class, bell and day alone are chosen for a lesson (`screens/common/lesson.ts`).
 */
export const choose = (choice: Omit<Choice, 'currentClassList'>) =>
  dispatch(setChoice({ ...choice, currentClassList: Class.getCurrentClassList(choice.currentSchool?.SchoolID) }))

/** The teacher has picked a school: all of its classes are in view. */
export const chooseSchool = ({ SchoolID, Name, Type, CurrentSemesterName, FK_CurrentSemesterID }: SchoolChoice) =>
  choose({
    currentSchool: { SchoolID, Name, Type, CurrentSemesterName },
    currentSemesterID: FK_CurrentSemesterID,
    currentClass: { ClassID: 0, Name: t(Class.getClassList(SchoolID) ? allClasses : class_notExistClass) },
    currentBell: undefined,
    currentDate: userData().currentDate,
  })

const isSame = (one?: CurrentClass, other?: CurrentClass) =>
  one?.ClassID === other?.ClassID && one?.Name === other?.Name
const isSameList = (now: readonly CurrentClass[] | undefined, before: readonly CurrentClass[] | undefined) =>
  now?.length === before?.length && !!now?.every((entry, at) => isSame(entry, before?.[at]))
const isSameSchools = (now: readonly SchoolChoice[], before: readonly SchoolChoice[]) =>
  now.length === before.length && now.every(({ SchoolID }) => before.some((school) => school.SchoolID === SchoolID))

/**
 * Brings the current school, semester and class into line with what is stored: a new semester is taken over, and what has
 * gone makes room for what is there. Without a reason, or before anything is stored, nothing changes; neither does it while
 * kept grades are on view, which belong to what was chosen when they were typed.
 */
export function fillValues(isForced = false) {
  const schools = School.Get()
  if (!schools || getState().classGrade.classGradeInsteadOf) return
  const {
    currentSchool,
    currentSemesterID,
    currentSchoolList,
    currentClassList,
    currentClass,
    currentBell,
    currentDate,
  } = userData()
  const kept = schools.find(({ SchoolID }) => SchoolID === currentSchool?.SchoolID)
  const school = kept ?? School.getCurrentSchool(undefined, schools)
  if (!school) return
  const offered = School.GetCurrentSchoolList(schools)
  const isNew = !kept || school.FK_CurrentSemesterID !== currentSemesterID
  const classes = Class.getCurrentClassList(school.SchoolID)
  const isKnown =
    currentSchoolList && isSameSchools(offered, currentSchoolList) && isSameList(classes, currentClassList)
  if (isKnown && !isNew && !isForced) return

  dispatch(setCurrentSchoolList(offered))
  // The class that was current, else all classes; none where the school has none.
  const found = classes?.find(({ ClassID }) => ClassID === currentClass?.ClassID) ?? classes?.[0]
  const { SchoolID, Name, Type, CurrentSemesterName, FK_CurrentSemesterID } = school
  choose({
    currentSchool: { SchoolID, Name, Type, CurrentSemesterName },
    currentSemesterID: FK_CurrentSemesterID,
    currentClass: isSame(found, currentClass) ? currentClass : found,
    currentBell: isNew ? undefined : currentBell,
    currentDate,
  })
}
