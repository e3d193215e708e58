import { useState, type ReactNode } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'

import { Button, Icon, iconsName, Line, TextComponent, Touchable } from '../../components'
import { BaseLightBox } from '../../components/lightBoxes/BaseLightBox'
import { space } from '../../components/styles'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { useClose, useParams } from '../../navigation/navigation'
import type { OwnStudent } from '../../navigation/params/classes'
import { callAssignStudentToClass, callPostStudent } from '../../server/endpoints/classManagement'
import { credentials } from '../../state/store'
import { ClassesManagement, global_attention, global_cancel, global_confirm, global_NoInternet } from '../../texts/keys'
import { t } from '../../texts/translator'
import { fullName } from '../../utils/fullName'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { useSending } from '../common/useSending'
import { followStudents } from './followStudents'
import { Person } from './Person'
import { showFailure, studentsOfClass } from './requests'
import { changeOnce, isAsSent } from './sendOnce'
import { useWasOnline } from './useWasOnline'

const texts = ClassesManagement.isExist

/** A new student has the name of others: one of them is meant, or it is somebody new all the same. */
export function IsExistStudentLightBox() {
  const { newStudent, studentList = [], schoolClass, onGoBack } = useParams(screensKey.IsExistStudentLightBox)
  const close = useClose()
  const wasOnline = useWasOnline()
  const { isSending, send } = useSending()
  const [chosen, setChosen] = useState<OwnStudent>() // Nobody: the student is new.

  const end = () => {
    onGoBack()
    close()
  }
  async function request() {
    const { ClassID } = schoolClass
    const { FirstName, LastName } = newStudent
    const isMeant = (student: OwnStudent) =>
      chosen
        ? student.StudentID === chosen.StudentID
        : isAsSent({ FirstName, LastName }, student) &&
          !studentList.some(({ StudentID }) => StudentID === student.StudentID)
    const answer = await changeOnce(`join ${ClassID}: student ${chosen?.StudentID ?? fullName(newStudent)}`, {
      list: () => studentsOfClass(ClassID),
      find: (students) => students.some(isMeant),
      send: async () =>
        chosen
          ? callAssignStudentToClass(...credentials(), ClassID, [chosen])
          : callPostStudent(...credentials(), ClassID, newStudent, true),
    })
    if (!answer.ok) return showFailure(answer)
    followStudents()
    end()
  }
  const confirm = () => (wasOnline ? send(request) : SnackBars.show(snackBarTypes.error, global_NoInternet))

  return (
    <BaseLightBox title={global_attention} isShowBackButton={false} verticalPercent={0.9}>
      <FlatList
        role="radiogroup"
        data={studentList}
        extraData={chosen}
        keyExtractor={({ StudentID }) => String(StudentID)}
        contentContainerStyle={styles.list}
        ListHeaderComponent={
          <>
            <TextComponent type="description_large" color={colors.text_Black} style={styles.title}>
              {texts.title}
            </TextComponent>
            <Choice name={t(texts.newStudent)} isChosen={!chosen} onPress={() => setChosen(undefined)}>
              <View style={styles.add}>
                <Icon name={iconsName.add} width={24} height={24} fill={colors.colorWhite} />
              </View>
              <TextComponent type="button" style={styles.new}>
                {texts.newStudent}
              </TextComponent>
            </Choice>
            <Line />
          </>
        }
        ItemSeparatorComponent={Line}
        renderItem={({ item }) => {
          const classes = item.ClassList?.map(({ Name }) => Name).join('، ')
          return (
            <Choice
              name={[fullName(item), classes].filter(Boolean).join('، ')}
              isChosen={item === chosen}
              onPress={() => setChosen(item)}
            >
              <View style={styles.person}>
                <Person student={item} detail={classes} />
              </View>
            </Choice>
          )
        }}
      />
      <View style={styles.buttons}>
        <Button type="submitOrSave" isLoading={isSending} onPress={confirm} style={styles.button}>
          {global_confirm}
        </Button>
        <Button type="transparent_boldText" isLoading={isSending} onPress={end} style={styles.button}>
          {global_cancel}
        </Button>
      </View>
    </BaseLightBox>
  )
}

interface ChoiceProps {
  name: string
  isChosen: boolean
  onPress: () => void
  children: ReactNode
}

const Choice = ({ name, isChosen, onPress, children }: ChoiceProps) => (
  <Touchable role="radio" aria-checked={isChosen} name={name} onPress={onPress} style={styles.choice}>
    {children}
    <Icon
      name={isChosen ? iconsName.circleCheck : iconsName.circle}
      width={24}
      height={24}
      fill={isChosen ? colors.colorPrimary : colors.text_GrayLight}
    />
  </Touchable>
)

const styles = StyleSheet.create({
  list: { padding: space.l, paddingBottom: 0 },
  title: { textAlign: 'right', lineHeight: 28, paddingBottom: space.s },
  choice: { flexDirection: 'row-reverse', alignItems: 'center', gap: space.m, minHeight: 64, paddingLeft: space.s },
  add: {
    width: 48,
    height: 48,
    marginRight: space.s,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 24,
    backgroundColor: colors.text_Blue,
  },
  new: { flex: 1, textAlign: 'right' },
  person: { flex: 1 },
  buttons: { flexDirection: 'row-reverse', gap: space.s, padding: space.l },
  button: { flex: 1 },
})
