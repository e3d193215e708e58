import { db } from '../database/db'
import { startService } from '../tests/support/service'
import { clearBaseData } from './baseData'
import { currentSession } from './session'
import { getBaseData } from './sync/download'

jest.mock('../platform/files', () => ({ folders: {}, files: {} }))

const service = startService()

test('what hasn’t been sent survives fetching everything anew, and still belongs to the same exam', async () => {
  const { userID, token } = service.maryam
  await getBaseData(userID, token)
  const [exam] = db.query('Exam')
  const [grade] = db.query('Grade').filter(({ FK_ExamID }) => FK_ExamID === exam?.ExamID)
  if (!exam || !grade) throw new Error('The world has no graded exam.')
  db.InsertItem('Grade', { ClientGradeID: grade.ClientGradeID, Score: 13, IsSync: false })
  const count = db.query('Grade').length
  const run = currentSession()

  clearBaseData()
  expect(run.isEnded).toBe(true)
  expect([db.query('Exam'), db.query('Grade').length]).toEqual([[], 1])

  await getBaseData(userID, token)
  expect(db.query('Grade')).toHaveLength(count)
  const kept = db.get('Grade', grade.ClientGradeID)
  expect(kept).toMatchObject({ GradeID: grade.GradeID, Score: 13, IsSync: false })
  expect(db.get('Exam', kept?.FK_ClientExamID)?.ExamID).toBe(exam.ExamID)
})
