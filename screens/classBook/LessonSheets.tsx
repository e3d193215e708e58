/*
 * Fills the sheets for course and kind of grade from the stored tables and writes a press into the
 * store, from where the choice comes back to mark the current row. Class and bell are left to
 * ClassAndBellSheets. The owner gets four opening functions through `setRef`; closing after a
 * choice of course or grade happens here. keepGradeChoice runs again whenever a list, a choice or
 * `isHeld` changes.
 */
import { memo, type Ref, useCallback, useImperativeHandle, useLayoutEffect, useRef } from 'react'

import { CourseListModal, type SheetHandle } from '../../components/modals'
import { EXAMTYPE } from '../../database/tables/examType'
import { setClassGradeCourse, setClassGradeExamType } from '../../state/actions'
import { isChoiceHeld } from '../../state/gradeList'
import { useAppDispatch, useAppState } from '../../state/store'
import { Course } from '../../stores/course'
import { ExamType } from '../../stores/examType'
import { useRows } from '../../stores/useRows'
import { ClassAndBellSheets, type ClassAndBellChoices } from '../common/ClassAndBellSheets'
import { ExamTypeListModal } from '../common/ExamTypeListModal'
import { keepGradeChoice } from '../common/lesson'
import type { LessonChoices } from './session'

/** The sheets from which the teacher chooses class, bell, course and kind of grade. */
export const LessonSheets = memo(function LessonSheets({ setRef }: { setRef: Ref<LessonChoices> }) {
  const dispatch = useAppDispatch()
  const { currentSchool, currentClass } = useAppState((state) => state.userData)
  const course = useAppState((state) => state.classGrade.classGradeCourse)
  const examType = useAppState((state) => state.classGrade.classGradeExamType)
  const isHeld = useAppState(isChoiceHeld)
  const classAndBell = useRef<ClassAndBellChoices>(null)
  const courses = useRef<SheetHandle>(null)
  const types = useRef<SheetHandle>(null)

  const schoolID = currentSchool?.SchoolID ?? 0
  const classID = currentClass?.ClassID ?? 0
  // The callback changes only with school or class, so other renders hand useRows the same
  // function. A missing list becomes an empty one, because the opening functions below read
  // `length`.
  const { courseList, examTypeList } = useRows(
    ['ClassCourse', 'Course', 'ExamType'],
    useCallback(
      () => ({
        courseList: Course.GetCourseList(classID) ?? [],
        examTypeList: ExamType.GetTypeScore(schoolID, EXAMTYPE.ISSINGLE_TYPE.CLASS) ?? [],
      }),
      [schoolID, classID],
    ),
  )

  // Before the tabs read their lists: none of them shows what the school doesn't offer.
  useLayoutEffect(keepGradeChoice, [courseList, examTypeList, course, examType, isHeld])

  // Without a dependency list the functions are renewed after each render. With fixed ones,
  // `courseList` and `examTypeList` would stay those of the first render.
  useImperativeHandle(setRef, () => ({
    openClassList: () => classAndBell.current?.openClassList(),
    openBellList: () => classAndBell.current?.openBellList(),
    // With nothing to choose from, the sheet stays closed: for an empty list the condition is
    // false and `open` isn't reached.
    openCourseList: () => courseList.length > 0 && courses.current?.open(),
    openGradeTypeList: () => examTypeList.length > 0 && types.current?.open(),
  }))

  return (
    <>
      <ClassAndBellSheets setRef={classAndBell} />
      <CourseListModal
        setRef={courses}
        courseList={courseList}
        isCurrent={({ CourseID }) => CourseID === course?.CourseID}
        onPress={({ CourseID, Name }) => {
          // The sheet doesn't close by a press alone; without the `close` that follows, it would
          // stay open over the new choice.
          dispatch(setClassGradeCourse(CourseID, Name))
          courses.current?.close()
        }}
      />
      <ExamTypeListModal
        setRef={types}
        examTypeList={examTypeList}
        isCurrent={({ ExamTypeID }) => ExamTypeID === examType?.ExamTypeID}
        onPress={({ ExamTypeID, Name, ScoreInputType }) => {
          dispatch(setClassGradeExamType(ExamTypeID, Name, ScoreInputType))
          types.current?.close()
        }}
      />
    </>
  )
})
