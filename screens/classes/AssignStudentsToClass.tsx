import { memo, useCallback, useRef, useState } from 'react'
import { FlatList, StyleSheet } from 'react-native'

import { Button, Card, CheckMark, Header, LoadingView, loadingStatus, Page, Touchable } from '../../components'
import { space } from '../../components/styles'
import { DateOfOrigin } from '../../config/constants'
import { screensKey } from '../../config/routes'
import { useClose, useParams } from '../../navigation/navigation'
import { callAssignStudentToClass } from '../../server/endpoints/classManagement'
import { callGetStudents } from '../../server/endpoints/classes'
import { credentials, useAppState } from '../../state/store'
import { tryToStore } from '../../stores/common/saving'
import { inNameOrder, Students, type StudentRecord } from '../../stores/students'
import { ClassesManagement } from '../../texts/keys'
import { fullName } from '../../utils/fullName'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { useSending } from '../common/useSending'
import { followStudents } from './followStudents'
import { MissingList } from './MissingList'
import { Person } from './Person'
import { showFailure, studentsOfClass } from './requests'
import { changeOnce } from './sendOnce'
import { useWasOnline } from './useWasOnline'
import { useOnlineList } from './useOnlineList'

const texts = ClassesManagement.assignStudentsToClass

/** Everybody of a semester who isn't in the class, as the service has them now. */
async function readOthers(semesterID: number, classID: number) {
  const { result } = await callGetStudents(...credentials(), semesterID, DateOfOrigin)
  if (typeof result === 'string') return { result }
  const isMember = ({ ClassList }: StudentRecord) => ClassList?.some(({ ClassID }) => ClassID === classID)
  return { result: inNameOrder(result.filter((student) => !student.IsDeleted && !isMember(student))) }
}

/** Picks students who are registered already, and puts them into a class. */
export function AssignStudentsToClass() {
  const { schoolClass } = useParams(screensKey.ClassesManagePages.AssignStudentsToClass)
  const semesterID = useAppState((state) => state.userData.currentSemesterID)
  const close = useClose()
  const { rows, failure, read } = useOnlineList(semesterID, (id) => readOthers(id, schoolClass.ClassID))
  const wasOnline = useWasOnline()
  const { isSending, send } = useSending()
  const [chosen, setChosen] = useState<readonly number[]>([]) // In the order of the ticks.

  const flip = useCallback(
    (id: number) => setChosen((ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id])),
    [],
  )

  async function request() {
    const students = chosen.flatMap((id) => rows?.find(({ StudentID }) => StudentID === id) ?? [])
    const { ClassID, Name } = schoolClass
    const answer = await changeOnce(`join ${ClassID}: students ${chosen.join()}`, {
      list: () => studentsOfClass(ClassID),
      find: (members) => chosen.every((id) => members.some(({ StudentID }) => StudentID === id)),
      send: () => callAssignStudentToClass(...credentials(), ClassID, students),
    })
    if (!answer.ok) return showFailure(answer)
    tryToStore(() =>
      Students.Insert(
        students.map((student) => {
          const others = student.ClassList?.filter((known) => known.ClassID !== ClassID) ?? []
          return { ...student, ClassList: [...others, { ClassID, Name }] }
        }),
      ),
    )
    followStudents()
    close()
  }
  function add() {
    if (!wasOnline) SnackBars.show(snackBarTypes.noInternet)
    else if (chosen.length === 0) SnackBars.show(snackBarTypes.warning, texts.pleaseChooseStudents)
    else send(request)
  }

  return (
    <Page>
      <Header type="Header_classManagement" onPressBackIcon={close}>
        {texts.chooseStudents}
      </Header>
      {!rows ? (
        <MissingList failure={failure} onRetry={read} />
      ) : rows.length === 0 ? (
        <LoadingView status={loadingStatus.NO_DATA.normal} />
      ) : (
        <>
          <FlatList
            data={rows}
            extraData={chosen}
            keyExtractor={({ StudentID }) => String(StudentID)}
            windowSize={5}
            getItemLayout={(_, index) => ({ index, length: rowHeight, offset: space.s + rowHeight * index })}
            contentContainerStyle={styles.list}
            renderItem={({ item }) => (
              <StudentItem student={item} isTicked={chosen.includes(item.StudentID ?? 0)} onPress={flip} />
            )}
          />
          <Button type="submitOrSave" isLoading={isSending} onPress={add} style={styles.add}>
            {texts.addStudents}
          </Button>
        </>
      )}
    </Page>
  )
}

/** A finger that bounces means one tap. */
const bounce = 100

interface StudentItemProps {
  student: StudentRecord
  isTicked: boolean
  onPress: (id: number) => void
}

const StudentItem = memo(function StudentItem({ student, isTicked, onPress }: StudentItemProps) {
  const tapped = useRef(-bounce)
  const classes = student.ClassList?.map(({ Name }) => Name).join(' ، ')
  return (
    <Touchable
      role="checkbox"
      aria-checked={isTicked}
      name={[fullName(student), classes].filter(Boolean).join('، ')}
      onPress={() => {
        const now = performance.now()
        if (now - tapped.current < bounce) return
        tapped.current = now
        onPress(student.StudentID ?? 0)
      }}
      style={styles.row}
    >
      <Card style={styles.card}>
        <Person student={student} detail={classes}>
          <CheckMark isTicked={isTicked} />
        </Person>
      </Card>
    </Touchable>
  )
})

/** With the gap below it. */
const rowHeight = 72

const styles = StyleSheet.create({
  list: { paddingHorizontal: space.m, paddingTop: space.s },
  row: { height: rowHeight, paddingBottom: space.s },
  card: { flex: 1, justifyContent: 'center' },
  add: { margin: space.m },
})
