import { useCallback, useEffect, useLayoutEffect, useRef } from 'react'
import { Keyboard, type FlatList, type TextInput } from 'react-native'

import { searchRows } from '../../../state/gradeList'
import { store, useAppState } from '../../../state/store'
import { Grade } from '../../../stores/grade'
import type { StudentClassGrade } from '../../../stores/studentClassGrade'
import { grade_fillMaxScore } from '../../../texts/keys'
import { useKeyboardShown } from '../../../utils/useKeyboardShown'
import { saveGrades } from '../../common/typedGrades'

/** Where a field stands that is being typed in: the student before stays in view, and those after. */
const typingPosition = 0.3

/** Leads the cursor through the fields of a list: from student to student, and to what is wrong. */
export function useGradeEntry(setStateMenuIsShow: (isShown: boolean) => void) {
  const list = useRef<FlatList<StudentClassGrade>>(null)
  const maximum = useRef<TextInput>(null)
  const fields = useRef(new Map<number, TextInput>())
  const focused = useRef<number>(undefined)
  /** The student whose field is to get the cursor once it is drawn. */
  const awaited = useRef<number>(undefined)
  const isKeyboardShown = useKeyboardShown()

  const classID = useAppState((state) => state.userData.currentClass?.ClassID)
  const lastClass = useRef(classID)
  useLayoutEffect(() => {
    if (lastClass.current === classID) return
    lastClass.current = classID
    list.current?.scrollToOffset({ offset: 0, animated: false }) // Another class begins with its first students.
  }, [classID])

  const bring = useCallback(
    (index: number) => list.current?.scrollToIndex({ index, animated: true, viewPosition: typingPosition }),
    [],
  )

  // A keyboard covers half of a small phone: the bar of tabs gives its room away, and the field comes clear.
  useEffect(() => {
    setStateMenuIsShow(!isKeyboardShown)
    if (isKeyboardShown && focused.current !== undefined) bring(focused.current)
    return () => setStateMenuIsShow(true)
  }, [isKeyboardShown, setStateMenuIsShow, bring])

  const setField = useCallback((studentID: number, field: TextInput | null) => {
    if (!field) return void fields.current.delete(studentID)
    fields.current.set(studentID, field)
    if (awaited.current !== studentID) return
    awaited.current = undefined
    field.focus()
  }, [])

  /** After the last student nothing happens. */
  const focusField = useCallback(
    (place: number) => {
      const student = store.getState().classGrade.classGradeStudentSearchList?.[place]
      if (!student) return
      const field = fields.current.get(student.StudentID)
      if (field) return field.focus()
      awaited.current = student.StudentID // The list draws only what is near.
      bring(place)
    },
    [bring],
  )

  const onFocus = useCallback(
    (place: number) => {
      focused.current = place
      awaited.current = undefined
      if (isKeyboardShown) bring(place)
    },
    [isKeyboardShown, bring],
  )

  /** Stores all grades, or leads to the first one that can't be stored. */
  const submit = useCallback(() => {
    if (saveGrades()) return Keyboard.dismiss()
    const {
      classGradeStudentList = [],
      classGradeStudentSearchList = [],
      classGradeMaxScore,
    } = store.getState().classGrade
    const wrong = classGradeStudentList.find((row) => Grade.GetTypedGradeProblem(row, classGradeMaxScore))
    if (!wrong) return
    if (Grade.GetTypedGradeProblem(wrong, classGradeMaxScore) === grade_fillMaxScore) {
      list.current?.scrollToOffset({ offset: 0, animated: true })
      maximum.current?.focus()
      return
    }
    const isSame = ({ StudentID }: StudentClassGrade) => StudentID === wrong.StudentID
    if (!classGradeStudentSearchList.some(isSame)) searchRows()
    focusField(store.getState().classGrade.classGradeStudentSearchList?.findIndex(isSame) ?? 0)
  }, [focusField])

  const onPressArrowTop = useCallback(() => {
    Keyboard.dismiss()
    list.current?.scrollToOffset({ offset: 0, animated: true })
  }, [])

  return { list, maximum, setField, focusField, onFocus, submit, onPressArrowTop }
}
