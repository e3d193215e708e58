import { useEffect, useEffectEvent, useState } from 'react'
import { FlatList, StyleSheet } from 'react-native'

import { Header, Page } from '../../components'
import { Guide } from '../../components/guides'
import { space } from '../../components/styles'
import { CARD } from '../../config/sizes'
import { screensKey } from '../../config/routes'
import { navigate, useIsOpen, useParams } from '../../navigation/navigation'
import { pageType } from '../../navigation/params/common'
import { callDeleteSchoolClass, type OnlineStudent } from '../../server/endpoints/classManagement'
import { credentials } from '../../state/store'
import { hasInviteParent, inNameOrder } from '../../stores/students'
import { ClassesManagement, global_NoInternet } from '../../texts/keys'
import { t } from '../../texts/translator'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { useLeave } from '../common/useLeave'
import { useSending } from '../common/useSending'
import { AddStudent } from './AddStudent'
import { followClass } from './followClass'
import { studentChanges, type ChangedStudent } from './followStudents'
import { MissingList } from './MissingList'
import { classesOfSemester, showFailure, studentsOfClass } from './requests'
import { changeOnce } from './sendOnce'
import { StudentItem } from './StudentItem'
import { useWasOnline } from './useWasOnline'
import { useOnlineList } from './useOnlineList'

const texts = ClassesManagement.classStudents
const { ClassesManagePages } = screensKey

/** The entries of the page's menu, in this order. */
const options = [texts.dropDown.chooseStudent, texts.dropDown.editClass, texts.dropDown.deleteClass]

/** The students of one of the teacher's own classes. */
export function ClassStudents() {
  const params = useParams(ClassesManagePages.ClassStudents)
  const isOpen = useIsOpen()
  const wasOnline = useWasOnline()
  const { send } = useSending()
  const [schoolClass, setSchoolClass] = useState(params.schoolClass)
  const { ClassID } = schoolClass
  const { rows, failure, read, change, refuse } = useOnlineList(ClassID, studentsOfClass)
  const [isAdding, setIsAdding] = useState(false)
  const [typed, setTyped] = useState<readonly number[]>([]) // They stay below the form, the last one first.
  const [closedGuide, setClosedGuide] = useState<typeof rows>() // It stays closed until the list is another one.
  const isGuide = rows !== closedGuide && hasInviteParent(rows)

  const back = useLeave(params.onGoBack)

  const follow = useEffectEvent((changed?: ChangedStudent) => {
    if (!changed) return read()
    const { classID, student } = changed
    const isThis = ({ StudentID }: OnlineStudent) => StudentID === student.StudentID
    if (classID !== ClassID)
      return change((rows) => rows.map((row) => (isThis(row) ? { ...row, ...student } : row)), false)
    setTyped((others) => [...others, student.StudentID])
    change((rows) => [student, ...rows.filter((row) => !isThis(row))], true)
  })
  useEffect(() => studentChanges.listen((changed) => follow(changed)), [])

  async function deleteClass() {
    const answer = await changeOnce(`delete: class ${ClassID}`, {
      list: () => classesOfSemester(schoolClass.FK_SemesterID),
      find: (classes) => !classes.some((other) => other.ClassID === ClassID),
      send: () => callDeleteSchoolClass(...credentials(), ClassID),
    })
    if (!answer.ok) return isOpen() ? refuse(answer.message) : showFailure(answer, schoolClass.Name ?? '', true)
    followClass({ ClassID, IsDeleted: true })
    back()
  }
  const onSelect = (option: number) => {
    if (option === 0) return navigate(ClassesManagePages.AssignStudentsToClass, { schoolClass })
    if (option === 1)
      return navigate(ClassesManagePages.AddEditClass, {
        pageType: pageType.edit,
        schoolClass,
        onGoBack: (edited) => edited && setSchoolClass(edited.schoolClass),
      })
    if (!wasOnline) return SnackBars.show(snackBarTypes.error, global_NoInternet)
    navigate(screensKey.Dialog_alert, { title: texts.deleteTitle, onPressSubmit: () => send(deleteClass) })
  }

  const students = rows && inNameOrder(rows).sort((a, b) => typed.indexOf(b.StudentID) - typed.indexOf(a.StudentID))
  const first = students?.[0]
  return (
    <Page>
      <Header
        type="Header_classManagement_withDrop"
        isTranslate={false}
        onPressBackIcon={back}
        dropdownProps={{ options: options.map((option) => t(option)), onSelect }}
      >
        {schoolClass.Name ?? ''}
      </Header>
      {rows ? (
        <FlatList
          data={students}
          keyExtractor={({ StudentID }) => String(StudentID)}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.list}
          ListHeaderComponent={
            <AddStudent
              schoolClass={schoolClass}
              students={rows}
              wasOnline={wasOnline}
              isOpen={isAdding}
              setOpen={setIsAdding}
            />
          }
          renderItem={({ item }) => (
            <StudentItem student={item} classID={ClassID} wasOnline={wasOnline} isGuide={isGuide} />
          )}
        />
      ) : (
        <MissingList failure={failure} onRetry={read} />
      )}
      {rows && isGuide && !isAdding && (
        <Guide
          type={first ? 'addParent' : 'addStudent'}
          onPress={() => (first ? navigate(screensKey.InviteParentLightBox, { student: first }) : setIsAdding(true))}
          onPressClose={() => setClosedGuide(rows)}
        />
      )}
    </Page>
  )
}

const styles = StyleSheet.create({
  /** The last student can be scrolled clear of the balloon. */
  list: { gap: space.s, padding: space.m, paddingBottom: CARD.height.helpMinHeight + space.xxl },
})
