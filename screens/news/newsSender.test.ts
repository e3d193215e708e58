import { setCurrentSchool, setCurrentSemesterID, setToken, setUserID } from '../../state/actions'
import { store } from '../../state/store'
import { startService } from '../../tests/support/service'
import { createNewsSender } from './newsSender'

const service = startService()

test('an editor that is opened anew goes on with what an earlier one has sent', async () => {
  const { dispatch } = store
  dispatch(setUserID(service.maryam.userID))
  dispatch(setToken(service.maryam.token))
  dispatch(setCurrentSchool(101, ''))
  dispatch(setCurrentSemesterID(1101))
  const [known] = service.rows('News', { FK_SchoolID: 101 })
  const values = {
    Title: 'اردو',
    Content: '',
    FK_CategoryID: Number(known?.FK_CategoryID),
    CategoryName: '',
    FK_ImagesID: null,
    ImageUrl: null,
  }
  const open = () => createNewsSender({ attempt: { begun: '2026-01-05 08:00:00.000' } })
  const item = () => service.rows('News', { FK_SchoolID: 101 }).filter(({ Title }) => String(Title).startsWith('اردو'))

  service.misbehave({ path: 'PostSubjects', loseAnswer: true, times: 1 })
  expect(await open().sendRecord(values, { 201: true })).toBe(false)

  service.misbehave({ path: 'PostSubjectSchoolClass', loseAnswer: true, times: 1 })
  const second = open()
  expect(await second.sendRecord({ ...values, Title: 'اردوی پاییز' }, { 201: true })).toBe(true)
  expect(await second.sendLinks({ 201: true })).toBe(false)

  const third = open()
  expect(await third.sendLinks({ 201: false, 202: true })).toBe(true)
  expect(item()).toMatchObject([{ Title: 'اردوی پاییز' }])
  const links = service.rows('NewsClass', { FK_NewsID: item()[0]?.NewsID ?? 0 })
  expect(links).toMatchObject([
    { FK_ClassID: 201, IsDeleted: true },
    { FK_ClassID: 202, IsDeleted: false },
  ])
})
