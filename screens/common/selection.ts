import {
  setCurrentBell,
  setCurrentClass,
  setCurrentClassList,
  setCurrentSchool,
  setCurrentSchoolList,
  setCurrentSemesterID,
} from '../../state/actions'
import { store } from '../../state/store'
import type { SchoolChoice } from '../../state/userData'
import { Class, type ClassEntry } from '../../stores/class'
import { School, type SchoolEntry } from '../../stores/school'
import { allClasses, class_notExistClass } from '../../texts/keys'
import { t } from '../../texts/translator'

// Which school and class the teacher works with, and what the two sheets offer.

const { dispatch } = store
const userData = () => store.getState().userData

export const isInPublicSchool = () => School.IsPublicSchool(userData().currentSchool)

function takeSchool({ SchoolID, Name, Type, FK_CurrentSemesterID }: SchoolChoice, semesterName?: string) {
  dispatch(setCurrentSchool(SchoolID, Name, Type, semesterName))
  dispatch(setCurrentSemesterID(FK_CurrentSemesterID))
  dispatch(setCurrentBell()) // Bells belong to a school's semester.
}

/** The teacher has picked a school: all of its classes are in view. */
export function chooseSchool(school: SchoolChoice) {
  takeSchool(school)
  const classes = Class.getCurrentClassList(school.SchoolID)
  dispatch(setCurrentClass(0, t(classes ? allClasses : class_notExistClass)))
  dispatch(setCurrentClassList(classes))
}

/** The class that was current, else all classes; none where the school has none. */
const stillCurrent = (classes: readonly ClassEntry[] | undefined, schoolID?: number) =>
  classes && (Class.getCurrentClass(classes, schoolID, userData().currentClass?.ClassID) ?? classes[0])

/** After classes have come: the sheet offers them, and a class that has gone is left. */
export function followClasses() {
  const { currentSchool, currentClass } = userData()
  const classes = Class.getCurrentClassList(currentSchool?.SchoolID)
  dispatch(setCurrentClassList(classes))
  const current = stillCurrent(classes, currentSchool?.SchoolID)
  const isSame = current?.ClassID === currentClass?.ClassID && current?.Name === currentClass?.Name
  if (!isSame) dispatch(setCurrentClass(current?.ClassID, current?.Name))
}

const isSameSchools = (now: readonly SchoolEntry[], before: readonly SchoolChoice[]) =>
  now.length === before.length && now.every(({ SchoolID }) => before.some((school) => school.SchoolID === SchoolID))

/**
 * Brings the current school, semester and class into line with what is stored: a new semester is taken over, and what has
 * gone makes room for what is there. Without a reason, or before anything is stored, nothing changes.
 */
export function fillValues(isForced = false) {
  const schools = School.Get()
  if (!schools) return
  const { currentSchool, currentSemesterID, currentSchoolList, currentClassList, currentClass } = userData()
  const kept = schools.find(({ SchoolID }) => SchoolID === currentSchool?.SchoolID)
  const school = kept ?? School.getCurrentSchool(undefined, schools)
  if (!school) return
  const offered = School.GetCurrentSchoolList(schools)
  const isNew = !kept || school.FK_CurrentSemesterID !== currentSemesterID
  const isKnown = currentSchoolList && currentClassList && isSameSchools(offered, currentSchoolList)
  if (isKnown && !isNew && !isForced) return

  dispatch(setCurrentSchoolList(offered))
  const classes = Class.getCurrentClassList(school.SchoolID)
  dispatch(setCurrentClassList(classes))
  if (isNew) {
    const current = kept ? stillCurrent(classes, school.SchoolID) : classes?.[0]
    takeSchool(school, school.CurrentSemesterName)
    dispatch(setCurrentClass(current?.ClassID, current?.Name))
  } else if (!classes) {
    dispatch(setCurrentClass())
  } else if (!currentClass?.Name) {
    dispatch(setCurrentClass(0, t(allClasses)))
  }
}
