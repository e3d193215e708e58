import { act, renderHook } from '@testing-library/react-native'

import { db } from '../../database/db'
import type { RouteParams } from '../../navigation/routes'
import { setCurrentSchool } from '../../state/actions'
import { store } from '../../state/store'
import { choiceOf } from '../../stores/common/classLinks'
import { Exam } from '../../stores/exam'
import { openTestDatabase } from '../../tests/support/database'
import { InStore } from '../../tests/support/InStore'
import { useExamEditor } from './useExamEditor'

let mockParams: RouteParams['ExamAddOrEdit']
jest.mock('../../navigation/navigation', () => ({
  useParams: () => mockParams,
  useClose: () => () => {},
  useBeforeLeaving: () => {},
}))

const [own, other, colleagues] = [1, 2, 9]
const sitting = () => db.query('ExamClass').flatMap(({ FK_ClassID, IsDeleted }) => (IsDeleted ? [] : FK_ClassID))

beforeEach(() => {
  openTestDatabase()
  store.dispatch(setCurrentSchool(5, 'school', 0))
  db.InsertItems(
    'Class',
    [own, other].map((ClassID) => ({ ClassID, FK_SchoolID: 5, Name: `class ${ClassID}` })),
  )
  db.InsertItems('Course', [
    { CourseID: 3, Name: 'course' },
    { CourseID: 8, Name: 'another' },
  ])
  db.InsertItems('ExamType', [{ ExamTypeID: 4, Name: 'type' }])
  db.InsertItems(
    'ClassCourse',
    [own, other].map((FK_ClassID) => ({ ClassCourseID: FK_ClassID, FK_ClassID, FK_CourseID: 3 })),
  )
  const day = '2023-07-25'
  const times = { StartDate: `${day} 09:00:00.000`, FinishDate: `${day} 10:00:00.000` }
  Exam.saveExam({ Name: 'exam', MaxScore: 20, FK_CourseID: 3, FK_ExamType: 4, ...times }, choiceOf([own, colleagues]))
  mockParams = { pageType: 1, examObject: db.get('Exam', 1)! }
})

type Editor = ReturnType<typeof useExamEditor>

const choose =
  (CourseID: number) =>
  ({ chooseCourse }: Editor) =>
    chooseCourse({ CourseID })

test.each<[string, ((editor: Editor) => void)[], number[]]>([
  ['a new name changes no class', [({ change }) => change({ title: 'new' })], [own, colleagues]],
  [
    'all classes at once are one’s own, and the colleague’s stays',
    [({ flipGlobal }) => flipGlobal()],
    [own, colleagues, other],
  ],
  ['the same course changes no class', [choose(3)], [own, colleagues]],
  ['another course begins without a class', [choose(8)], []],
  ['another course by mistake costs no class', [choose(8), choose(3)], [own, colleagues]],
])('in an exam that a colleague’s class sits too, %s', async (_, steps, expected) => {
  const refused = jest.fn()
  const { result } = await renderHook(() => useExamEditor(refused), { wrapper: InStore })
  for (const step of steps) await act(() => step(result.current))
  await act(() => result.current.save())
  if (expected.length === 0) expect(refused).toHaveBeenCalledWith(expect.objectContaining({ field: 'classes' }))
  else expect(sitting()).toEqual(expected)
})
