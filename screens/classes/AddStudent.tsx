import { useEffect, useEffectEvent, useRef } from 'react'
import { StyleSheet, View, type TextInput } from 'react-native'

import { Button, CustomizeInput, TextComponent, UserInfo } from '../../components'
import { space } from '../../components/styles'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { navigate, routeOnView } from '../../navigation/navigation'
import type { OwnClass } from '../../navigation/params/classes'
import { callPostStudent, code_post, type OnlineStudent } from '../../server/endpoints/classManagement'
import { useDraft } from '../../state/useDraft'
import { credentials } from '../../state/store'
import { getStudentTmpObject } from '../../stores/students'
import {
  ClassesManagement,
  global_fillFields,
  global_NoInternet,
  global_submit,
  login_enter_firstName,
  login_enter_lastName,
} from '../../texts/keys'
import { t } from '../../texts/translator'
import { fullName } from '../../utils/fullName'
import { ids } from '../../utils/reading'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { useSending } from '../common/useSending'
import { followStudents } from './followStudents'
import { showFailure, studentsOfClass } from './requests'
import { isAsSent, sendOnce } from './sendOnce'

interface AddStudentProps {
  schoolClass: OwnClass
  students: readonly OnlineStudent[]
  wasOnline: boolean
  isOpen: boolean
  setOpen: (isOpen: boolean) => void
}

interface NewStudent {
  firstName: string
  lastName: string
  /** Who was in the class before these names first went out. */
  others?: readonly number[]
}

const isMissing = (name: string) => name === '' || name === ' '

/**
 * Heads the list of a class: a row that opens into two fields, for one student after the other. Nobody has to wait for the
 * answer about one before the next is typed and sent.
 */
export function AddStudent({ schoolClass, students, wasOnline, isOpen, setOpen }: AddStudentProps) {
  const { ClassID } = schoolClass
  const { fields, latest, change, drop } = useDraft<NewStudent>(
    `new student of ${ClassID}`,
    { firstName: '', lastName: '', others: undefined },
    { others: ids },
  )
  const newStudent = getStudentTmpObject(fields.firstName, fields.lastName, schoolClass)
  const newName = fullName(newStudent)
  const { isSending, send } = useSending(newName)
  const lastName = useRef<TextInput>(null)

  const find = (rows: readonly OnlineStudent[], others = fields.others) => {
    const { FirstName, LastName } = newStudent
    return others && rows.find((row) => !others.includes(row.StudentID) && isAsSent({ FirstName, LastName }, row))
  }
  const end = () => {
    drop()
    setOpen(false)
  }
  const follow = useEffectEvent(() => void (find(students) && end()))
  useEffect(() => follow(), [students])

  async function request() {
    const others = fields.others ?? students.map(({ StudentID }) => StudentID)
    change({ others })
    const answer = await sendOnce(`new student of ${ClassID}: ${newName}`, fields.others !== undefined, {
      list: () => studentsOfClass(ClassID),
      find: (rows) => find(rows, others),
      send: () => callPostStudent(...credentials(), ClassID, newStudent),
    })
    // Somebody else may be typed by now.
    const isTyped = () => {
      const { firstName, lastName } = latest()
      return firstName === fields.firstName && lastName === fields.lastName
    }
    const endThis = () => void (isTyped() && end())
    if (answer.ok) {
      endThis()
      return followStudents(answer.result && { classID: ClassID, student: answer.result })
    }
    const isAsking = routeOnView() === screensKey.IsExistStudentLightBox // About another student.
    if (answer.code !== code_post.isList || isAsking) return showFailure(answer, newName, !isTyped())
    navigate(screensKey.IsExistStudentLightBox, {
      newStudent,
      studentList: answer.result,
      schoolClass,
      onGoBack: endThis,
    })
  }
  function submit() {
    if (!wasOnline) SnackBars.show(snackBarTypes.error, global_NoInternet)
    else if (isMissing(fields.firstName) || isMissing(fields.lastName))
      SnackBars.show(snackBarTypes.error, global_fillFields)
    else send(request)
  }

  const title = (
    <TextComponent type="button" style={styles.title}>
      {ClassesManagement.classStudents.newStudent}
    </TextComponent>
  )
  if (!isOpen) {
    return (
      <UserInfo type="addStudent" name={t(ClassesManagement.classStudents.newStudent)} onPress={() => setOpen(true)}>
        {title}
      </UserInfo>
    )
  }
  return (
    <View style={styles.form}>
      <UserInfo type="addStudent" isOpen titleView={title} onPress={() => setOpen(false)}>
        <CustomizeInput
          autoFocus
          placeholder={login_enter_firstName}
          value={fields.firstName}
          onChangeText={(firstName) => change({ firstName, others: undefined })}
          returnKeyType="next"
          submitBehavior="submit"
          onSubmitEditing={() => lastName.current?.focus()}
          textAlign="right"
        />
        <CustomizeInput
          setRef={lastName}
          placeholder={login_enter_lastName}
          value={fields.lastName}
          onChangeText={(name) => change({ lastName: name, others: undefined })}
          returnKeyType="done"
          submitBehavior="submit"
          onSubmitEditing={submit}
          textAlign="right"
        />
      </UserInfo>
      <Button type="submitOrSave" isLoading={isSending} onPress={submit}>
        {global_submit}
      </Button>
    </View>
  )
}

const styles = StyleSheet.create({
  title: { textAlign: 'right', color: colors.text_Blue },
  form: { gap: space.m, paddingBottom: space.s },
})
