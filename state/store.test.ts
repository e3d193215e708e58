/*
 * Runs `createStore` against the device's storage: a store is changed, a second one is created
 * over the same storage, and its state shows what has survived. Ordinary fields lie in the
 * key-value store, one record for each slice, and the token lies in the secure store. Several
 * tests write raw records themselves, to play an older version, a damaged value or a moved folder.
 * The storage is emptied before each test, as it would otherwise carry over.
 */
import * as SecureStore from 'expo-secure-store'

import { TOKEN_PUBLIC } from '../config/constants'
import { folders } from '../platform/files'
import { keyValueStore } from '../platform/keyValueStore'
import { secureStore } from '../platform/secureStore'
import { SnackBars } from '../utils/snackBars'
import * as actions from './actions'
import { createStore } from './store'

/**
 * A new store over the same storage stands for the next run. Some tests ignore the result and call
 * this only to let the pending write happen.
 */
const restart = async () => {
  await Promise.resolve() // The state is written at the end of the step that changed it.
  return createStore()
}

const clear = () => {
  for (const slice of ['userData', 'classGrade', 'examGrade', 'drafts', 'settingData'])
    keyValueStore.remove(`primary.${slice}`)
  secureStore.remove('primary.secrets')
}
beforeEach(clear)

test('the state survives a restart; a field that an older version did not store keeps its default', async () => {
  const store = createStore()
  store.dispatch(actions.setToken('secret'))
  store.dispatch(actions.setCurrentClass(0, 'all'))
  store.dispatch(actions.setSettingDisplayPresentation(false))
  const { userData, settingData } = (await restart()).getState()
  expect(userData).toMatchObject({ token: 'secret', currentClass: { ClassID: 0 } })
  expect(settingData.displayPresentation).toBe(false)
  // The token must not appear in the plain record, only in the secure store.
  expect(keyValueStore.get('primary.userData')).not.toContain('secret')

  keyValueStore.set('primary.userData', '{"userUsesAppCount":7}')
  expect(createStore().getState().userData).toMatchObject({
    userUsesAppCount: 7,
    loginStep: 'firstLogin',
    isCompress: true,
  })
})

test('a stored value of another type costs its own field: tokens and what is typed stay', async () => {
  // A mark in the middle of being typed: `'12.'` has to come back as this very text, not as the
  // number 12. The nulls are valid values too and must not cost the entry.
  const typed = {
    StudentID: 5,
    Grade: '12.',
    GradeType: null,
    IsAbsent: 0,
    IsNegatived: null,
    ClientExamID: 1,
    ExamID: null,
    ClassID: 3,
  }
  const store = createStore()
  store.dispatch(actions.setToken('secret'))
  store.dispatch(actions.setDrafts({ note: { text: 'half' } }))
  store.dispatch(actions.setExamGradeStudentList([typed]))
  await restart()
  // Lays bad values over the stored record and leaves its other fields as they were, so that the
  // test can tell a lost field from a lost slice.
  const change = (slice: string, values: object) => {
    const key = `primary.${slice}`
    keyValueStore.set(key, JSON.stringify({ ...JSON.parse(keyValueStore.get(key) ?? '{}'), ...values }))
  }
  // Damage inside a value costs only the damaged part where the rest can stand: the school keeps
  // its id without the name, and of the three list entries the middle one remains.
  change('userData', {
    currentClass: 'x',
    currentSchool: { SchoolID: 7, Name: {} },
    currentClassList: [3, { ClassID: 1 }, null],
  })
  change('userData', {
    data: 5,
    currentDate: [],
    locale: {},
    userUsesAppCount: 'often',
    changeSemester: null,
    loginStep: 'other',
  })
  change('settingData', { displayPresentation: 'no', numberShowGuid: { login: {} } })
  change('drafts', { byKey: { note: { text: 'half' }, other: 'text' } })
  // An entry without a readable `StudentID` is dropped whole, since a mark that belongs to no
  // student is of no use.
  change('examGrade', { examGradeStudentList: [typed, { StudentID: {} }, 'text'] })
  change('classGrade', { classGradeStudentList: {}, classGradeMaxScore: [20], classGradeListOf: { date: 'today' } })

  const { userData, settingData, drafts, examGrade, classGrade } = createStore().getState()
  // The comma expression empties the storage first and then creates a store, which gives the plain
  // defaults to compare with. It has to come after the damaged state has been read.
  const { userData: initial, settingData: settings } = (clear(), createStore()).getState()
  expect(userData).toEqual({
    ...initial,
    token: 'secret',
    currentSchool: { SchoolID: 7 },
    currentClassList: [{ ClassID: 1 }],
  })
  expect(settingData).toEqual(settings)
  expect(drafts.byKey).toEqual({ note: { text: 'half' } })
  expect(examGrade.examGradeStudentList).toEqual([typed])
  expect(classGrade).toEqual({ isChangeFields: true, classGradeListOf: {} })
})

test('a half-written page finds its files again where an update has moved them', () => {
  // Only a field named exactly `uri` with a local address is moved. `title` looks like a path but
  // has another name, and `imageUri` doesn't match the whole name either, so both stay as they
  // are.
  const draftOf = (folder: string) => ({
    title: '/a/b.png',
    picture: { res: { uri: `file://${folder}/photo.png` } },
    imageUri: 'https://a/b.png',
  })
  keyValueStore.set('primary.drafts', JSON.stringify({ byKey: { news: draftOf('/before/Documents') } }))
  expect(createStore().getState().drafts.byKey).toEqual({ news: draftOf(folders.documents) })
})

test('secrets of a deleted installation and a record that is no JSON are passed over', () => {
  // The key-value store is empty here while the secure store still holds a token, as when secrets
  // outlive the app's other data.
  secureStore.set('primary.secrets', '{"token":"of somebody else"}')
  expect(createStore().getState().userData.token).not.toBe('of somebody else')
  // Cut off in the middle, so parsing fails. The store must still report `rehydrated` and begin
  // with the defaults.
  keyValueStore.set('primary.userData', '{"token":')
  expect(createStore().getState()).toMatchObject({ rehydrated: true, userData: { loginStep: 'firstLogin' } })
})

test('a phone that has lost the key to its secrets starts all the same', async () => {
  createStore().dispatch(actions.setCurrentClass(7))
  await restart()
  // Mocked only after the first store has written, so the class is there to be restored while the
  // token falls back to the public one.
  const read = jest.spyOn(SecureStore, 'getItem').mockImplementation(() => {
    throw new Error('The key store has no such key.')
  })
  expect(createStore().getState().userData).toMatchObject({ currentClass: { ClassID: 7 }, token: TOKEN_PUBLIC })
  read.mockRestore()
})

test('a device that is full says so, and what it has refused is stored with the next change', async () => {
  const store = createStore()
  const refuse = jest.spyOn(keyValueStore, 'set').mockImplementation(() => {
    throw new Error('The disk is full.')
  })
  store.dispatch(actions.setClassGradeMaxScore('20'))
  await restart()
  expect(SnackBars.current()).toMatchObject({ text: 'global_notStored' })
  refuse.mockRestore()
  // Changes another slice than the refused one. The score is stored too because a failed write
  // doesn't move `written` forward, and the next one compares with the older state.
  store.dispatch(actions.setCurrentClass(7))
  expect((await restart()).getState()).toMatchObject({
    classGrade: { classGradeMaxScore: '20' },
    userData: { currentClass: { ClassID: 7 } },
  })
})

test('the type and the course of the grades ask for a new reading, everything else does not', () => {
  const store = createStore()
  const isChanged = () => store.getState().classGrade.isChangeFields
  store.dispatch(actions.setClassGradeMaxScore('20'))
  // The flag starts as true, so the write of the score has itself turned it off.
  expect(isChanged()).toBe(false)
  store.dispatch(actions.setClassGradeCourse(1, 'a'))
  expect(isChanged()).toBe(true)
  store.dispatch(actions.setClassGradeStudentList([]))
  expect(isChanged()).toBe(false)
  const before = store.getState()
  // Each object inherits a `constructor`. Without the `Object.hasOwn` check in `sliceReducer` this
  // type would find that function and be taken for a field; instead the very same state object
  // comes back.
  store.dispatch({ type: 'constructor' })
  expect(store.getState()).toBe(before)
})
