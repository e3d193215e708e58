/*
 * Walks one store and one test database through a chain of changes: schools and classes are
 * inserted, renamed or deleted, then `fillValues` or `chooseSchool` has to bring the selection
 * into line. `state()` boils the selection down to school, semester, class, bell and length of the
 * class list. Each step starts from what the last one left, so their order matters.
 */
import { db } from '../database/db'
import { openTestDatabase } from '../tests/support/database'
import { setClassGradeInsteadOf, setCurrentBell, setCurrentClass } from './actions'
import { chooseSchool, fillValues } from './selection'
import { store } from './store'

const userData = () => store.getState().userData
const state = () => {
  const { currentSchool, currentSemesterID, currentClass, currentBell, currentClassList } = userData()
  return [
    currentSchool?.SchoolID,
    currentSemesterID,
    currentClass?.ClassID,
    currentBell?.SchoolBellID,
    currentClassList?.length,
  ]
}

/**
 * Another `semester` for the same id stands for a new term: school 2 begins with 20 and later gets
 * 21.
 */
const school = (SchoolID: number, Type: number, semester = SchoolID * 10) => ({
  SchoolID,
  Type,
  Name: `School ${SchoolID}`,
  FK_CurrentSemesterID: semester,
  CurrentSemesterName: `Semester ${semester}`,
})
const own = school(1, 1)
const ordinary = school(2, 0)
const keepSchools = (...schools: ReturnType<typeof school>[]) =>
  db.write(() => schools.forEach((row) => db.InsertItem('School', row)))

test('the current school and class follow what is stored', () => {
  openTestDatabase()
  fillValues()
  expect(state()).toEqual([undefined, undefined, undefined, undefined, undefined])

  keepSchools(own, ordinary)
  // The list also holds an entry for all classes, with id 0, hence the length of 3 below.
  for (const ClassID of [21, 22]) db.InsertItem('Class', { ClassID, Name: `${ClassID}`, FK_SchoolID: 2 })
  fillValues()
  expect(state()).toEqual([2, 20, 0, undefined, 3]) // rather an ordinary school, with all its classes
  expect(userData().currentSchool?.CurrentSemesterName).toBe('Semester 20')

  store.dispatch(setCurrentClass(22, '22'))
  store.dispatch(setCurrentBell(5, 'first'))
  fillValues(true)
  expect(state()).toEqual([2, 20, 22, 5, 3])

  db.InsertItem('School', { SchoolID: 2, Name: 'renamed' })
  // Forced, because school lists are compared by id alone and a new name would pass for no change.
  fillValues(true)
  expect(userData().currentSchool).toMatchObject({ Name: 'renamed', CurrentSemesterName: 'Semester 20' })

  keepSchools(school(2, 0, 21))
  // Even an empty object is truthy, and stops `fillValues` before it looks at `isForced`.
  store.dispatch(setClassGradeInsteadOf({}))
  fillValues(true)
  expect(state()).toEqual([2, 20, 22, 5, 3]) // kept grades are on view, which belong to the old one
  store.dispatch(setClassGradeInsteadOf())
  fillValues()
  expect(state()).toEqual([2, 21, 22, undefined, 3]) // a new semester has other bells

  db.InsertItem('Class', { ClassID: 22, IsDeleted: true })
  fillValues(true)
  expect(state()).toEqual([2, 21, 0, undefined, 2])

  store.dispatch(setCurrentBell(5, 'first'))
  chooseSchool(own)
  expect(state()).toEqual([1, 10, 0, undefined, undefined])
  expect(userData().currentSchool?.CurrentSemesterName).toBe('Semester 10')

  db.InsertItem('School', { SchoolID: 1, IsDeleted: true })
  fillValues()
  expect(state()).toEqual([2, 21, 0, undefined, 2]) // the school that was chosen has gone

  // With no class left `fillValues` selects none, whereas `chooseSchool` above set one with id 0.
  db.InsertItem('Class', { ClassID: 21, IsDeleted: true })
  fillValues(true)
  expect(state()).toEqual([2, 21, undefined, undefined, undefined])
})
