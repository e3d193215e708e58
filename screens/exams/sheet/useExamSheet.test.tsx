import { act, renderHook } from '@testing-library/react-native'

import { db } from '../../../database/db'
import { enterExamGrade } from '../../../state/examGrades'
import { Students } from '../../../stores/students'
import { openTestDatabase } from '../../../tests/support/database'
import { InStore } from '../../../tests/support/InStore'
import { useExamSheet } from './useExamSheet'

jest.mock('../../common/useNeeds', () => ({ needsOf: () => [], useNeeds: () => ({}) }))

test('a sheet on view keeps what is typed when a new semester takes its exam away', async () => {
  openTestDatabase()
  db.InsertItem('Class', { ClassID: 1, FK_SchoolID: 3 })
  Students.Insert([{ StudentID: 2, ClassList: [{ ClassID: 1 }] }])
  db.InsertItem('Exam', { ClientExamID: 5, ExamID: 70, Name: 'exam', FK_SemesterID: 6, IsSync: true })
  db.InsertItem('ExamClass', { ClientExamClassID: 1, FK_ClientExamID: 5, FK_ClassID: 1 })
  const { result } = await renderHook(() => useExamSheet(5, 1), { wrapper: InStore })
  const shown = () => [result.current.exam?.Name, result.current.rows.map(({ Grade }) => Grade)]
  await act(() => {
    const { sheet, asRead } = result.current
    if (sheet && asRead[0]) enterExamGrade(sheet, asRead[0], { Grade: '17' })
  })
  expect(shown()).toEqual(['exam', ['17']])

  await act(() => db.write(() => (['Exam', 'ExamClass', 'Student'] as const).forEach((name) => db.DeleteRow(name))))
  expect(shown()).toEqual(['exam', ['17']])
})
