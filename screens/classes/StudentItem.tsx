import { StyleSheet } from 'react-native'

import { Card, DropDown, Icon, IconButton, iconsName, Touchable } from '../../components'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { navigate } from '../../navigation/navigation'
import {
  callDeleteAssignStudentToClass,
  callDeleteStudent,
  type OnlineStudent,
} from '../../server/endpoints/classManagement'
import { credentials } from '../../state/store'
import { tryToStore } from '../../stores/common/saving'
import { Students } from '../../stores/students'
import { ClassesManagement, global_NoInternet, Help, spoken_hasParents, spoken_options } from '../../texts/keys'
import { t } from '../../texts/translator'
import { fullName } from '../../utils/fullName'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { useSending } from '../common/useSending'
import { followStudents } from './followStudents'
import { Person } from './Person'
import { showFailure, studentsOfClass } from './requests'
import { changeOnce } from './sendOnce'

interface StudentItemProps {
  student: OnlineStudent
  classID: number
  wasOnline: boolean
  /** The teacher is being led to the parents. */
  isGuide: boolean
}

const texts = ClassesManagement.classStudents

/** The entries of a student's menu, in this order. */
const options = [texts.dropDown.editStudent, texts.dropDown.deleteStudentFromClass, texts.dropDown.deleteStudent]

/** A student of the class on view. The card leads to the parents, the three dots to everything else. */
export function StudentItem({ student, classID, wasOnline, isGuide }: StudentItemProps) {
  const { StudentID, HasParents } = student
  const name = fullName(student)
  const { send } = useSending()

  /** `isOnlyHere`: the student leaves this class, not all of them. The class book hears of it at once. */
  async function remove(isOnlyHere: boolean) {
    const answer = await changeOnce(`${isOnlyHere ? `leave ${classID}` : 'delete'}: student ${StudentID}`, {
      list: () => studentsOfClass(classID),
      find: (students) => !students.some((other) => other.StudentID === StudentID),
      send: async () =>
        isOnlyHere
          ? callDeleteAssignStudentToClass(...credentials(), classID, [student])
          : callDeleteStudent(...credentials(), StudentID),
    })
    if (!answer.ok) return showFailure(answer, name)
    tryToStore(() => (isOnlyHere ? Students.LeaveClass(StudentID, classID) : Students.DeleteByStudentID(StudentID)))
    followStudents()
  }

  const invite = () => navigate(screensKey.InviteParentLightBox, { student })
  const onSelect = (option: number) => {
    if (option === 0) return navigate(screensKey.ClassesManagePages.StudentProfile, { student })
    if (!wasOnline) return SnackBars.show(snackBarTypes.error, global_NoInternet)
    const isOnlyHere = option === 1
    const [first, ...rest] = isOnlyHere ? texts.deleteStudentFromClassTitle : texts.deleteStudentTitle
    navigate(screensKey.Dialog_alert, {
      isMultiText: true,
      isTranslate: false,
      title: [`${name}\n${t(first)}`, ...rest.map((part) => t(part))],
      onPressSubmit: () => send(() => remove(isOnlyHere)),
    })
  }

  return (
    <Card style={styles.row}>
      <Touchable name={name} onPress={invite} style={styles.person}>
        <Person student={student} />
      </Touchable>
      <IconButton
        icon={HasParents ? iconsName.parent : iconsName.parentPlus}
        name={`${t(HasParents ? spoken_hasParents : Help.inviteParent.Description[1])}: ${name}`}
        fill={HasParents ? colors.colorGreen_v4 : colors.text_GrayLight}
        onPress={invite}
        style={isGuide && styles.ringed}
      />
      <DropDown name={`${t(spoken_options)}: ${name}`} options={options.map((option) => t(option))} onSelect={onSelect}>
        <Icon name={iconsName.dotMenu} width={24} height={24} />
      </DropDown>
    </Card>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row-reverse', alignItems: 'center' },
  person: { flex: 1 },
  ringed: { borderWidth: 2, borderColor: colors.button_helpColor },
})
