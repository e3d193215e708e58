import type { Page } from '@playwright/test'

import { storesOf } from './stores'

interface Plan {
  name: string
  classes: readonly string[]
  /** Marked in words instead of numbers. */
  isInWords?: boolean
}

/** Plans an exam of today as the editor does: in the first course of the first school, out of 20. */
export async function planExam(page: Page, plan: Plan) {
  const stores = await storesOf(page)
  const isStored = await stores.evaluate(
    ({ Class, ClassCourse, Exam, ExamType, School }, { name, classes, isInWords }) => {
      const { SchoolID = 0, FK_CurrentSemesterID } = School.Get()?.[0] ?? {}
      const types = ExamType.GetTypeScore(SchoolID, 0) ?? []
      const fields = {
        Name: name,
        FK_SemesterID: FK_CurrentSemesterID,
        FK_CourseID: ClassCourse.getCourseOfClassBySchoolID(SchoolID)[0]?.CourseID,
        FK_ExamType: types.find(({ ScoreInputType }) => ScoreInputType === (isInWords ? 0 : 1))?.ExamTypeID,
        MaxScore: 20,
        Status: 2,
        StartDate: `${new Date().toISOString().slice(0, 10)} 08:00:00.000`,
      }
      const chosen = (Class.GetBySchoolID(SchoolID) ?? []).filter(({ Name }) => classes.includes(Name ?? ''))
      return Exam.saveExam(fields, Object.fromEntries(chosen.map(({ ClassID }) => [ClassID, true])))
    },
    plan,
  )
  if (!isStored) throw new Error('The exam was not stored.')
}
