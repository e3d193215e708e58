import { useRef, useState } from 'react'
import { ScrollView, StyleSheet, View, type TextInput } from 'react-native'

import { Button, CardWithImageHeader, CustomizeInput, Header, LoadingView, loadingStatus, Page } from '../../components'
import { space } from '../../components/styles'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { navigate, useClose, useParams } from '../../navigation/navigation'
import { callEditStudent } from '../../server/endpoints/classManagement'
import { setSettingAddedNewStudent } from '../../state/actions'
import { store } from '../../state/store'
import { ImagePack_Section, type ImagePack } from '../../stores/class'
import { tryToStore } from '../../stores/common/saving'
import { Students } from '../../stores/students'
import { ClassesManagement, global_edit, global_NoInternet, global_submit } from '../../texts/keys'
import { ConvertNumbers2English } from '../../utils/digits'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { useKeyboardShown } from '../../utils/useKeyboardShown'
import { asker, showFailure, studentsOfSemester, useSending } from './requests'
import { changeOnce, isAsSent } from './sendOnce'
import { useOnline } from './useOnline'
import { usePictures } from './usePictures'

const texts = ClassesManagement.StudentProfile

/** Changes a student's name, picture and the numbers of their parents. */
export function StudentProfile() {
  const { student, onGoBack } = useParams(screensKey.ClassesManagePages.StudentProfile)
  const { StudentID } = student
  const close = useClose()
  const isOnline = useOnline()
  const isTyping = useKeyboardShown()
  const { isSending, send } = useSending()
  const [before] = useState({
    FirstName: student.FirstName ?? undefined,
    LastName: student.LastName ?? undefined,
    CellphoneMother: student.CellphoneMother ?? undefined,
    CellphoneFather: student.CellphoneFather ?? undefined,
  })
  const [form, setForm] = useState(before)
  const change = (fields: Partial<typeof form>) => setForm((now) => ({ ...now, ...fields }))
  const [picture, setPicture] = useState<ImagePack>()
  const choosePicture = usePictures(
    { title: texts.chooseImageDialogTitle, imageType: ImagePack_Section.userImage },
    setPicture,
  )
  const lastName = useRef<TextInput>(null)
  const mother = useRef<TextInput>(null)
  const father = useRef<TextInput>(null)

  const { CellphoneMother, CellphoneFather } = form
  const hasNewNumbers = CellphoneMother !== before.CellphoneMother || CellphoneFather !== before.CellphoneFather

  const invite = () =>
    hasNewNumbers
      ? navigate(screensKey.InviteParentLightBox, {
          student: { StudentID, CellphoneMother, CellphoneFather },
          isDisableTextInput: true,
          onGoBack,
        })
      : SnackBars.show(snackBarTypes.warning, texts.snackBar.enterParentsCellPhone)

  async function request() {
    const edited = { StudentID, ...form, FK_ProfileImageID: picture?.FK_ImageID ?? undefined }
    const answer = await changeOnce(`edit: student ${StudentID}`, {
      list: studentsOfSemester,
      find: (students) => students.some((other) => isAsSent(edited, other)),
      send: () => callEditStudent(...asker(), edited),
    })
    if (!answer.ok) return showFailure(answer.message)
    const { FirstName, LastName } = form
    if (Students.GetByStudentID(StudentID)) tryToStore(() => Students.UpdateStudentClassList({ StudentID, FirstName, LastName }))
    store.dispatch(setSettingAddedNewStudent(true))
    onGoBack()
    close()
  }
  function save() {
    const refusal = !isOnline
      ? global_NoInternet
      : !form.FirstName?.trim()
        ? texts.snackBar.noFirstName
        : !form.LastName?.trim() && texts.snackBar.noLastName
    if (refusal) SnackBars.show(snackBarTypes.error, refusal)
    else send(request)
  }

  const cellphone = { keyboardType: 'numeric', maxLength: 11 } as const
  return (
    <Page>
      <Header type="Header_classManagement" onPressBackIcon={close}>
        {global_edit}
      </Header>
      {isSending ? (
        <LoadingView status={loadingStatus.LOADING.normal} />
      ) : (
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
          <CardWithImageHeader imageUrl={picture?.ImageUrl ?? student.ImageUrl} onPressChangeImage={choosePicture}>
            <View style={styles.fields}>
              <CustomizeInput
                label={texts.firstNameLabel}
                value={form.FirstName}
                onChangeText={(FirstName) => change({ FirstName })}
                returnKeyType="next"
                submitBehavior="submit"
                onSubmitEditing={() => lastName.current?.focus()}
              />
              <CustomizeInput
                setRef={lastName}
                label={texts.lastNameLabel}
                value={form.LastName}
                onChangeText={(LastName) => change({ LastName })}
                returnKeyType="next"
                submitBehavior="submit"
                onSubmitEditing={() => mother.current?.focus()}
              />
              <CustomizeInput
                {...cellphone}
                setRef={mother}
                label={texts.motherCellPhoneLabel}
                value={form.CellphoneMother}
                onChangeText={(text) => change({ CellphoneMother: ConvertNumbers2English(text) })}
                returnKeyType="next"
                submitBehavior="submit"
                onSubmitEditing={() => father.current?.focus()}
              />
              <CustomizeInput
                {...cellphone}
                setRef={father}
                label={texts.fatherCellPhoneLabel}
                value={form.CellphoneFather}
                onChangeText={(text) => change({ CellphoneFather: ConvertNumbers2English(text) })}
                returnKeyType="done"
              />
              <Button type="transparent_boldText" onPress={invite} textStyle={!hasNewNumbers && styles.idle}>
                {ClassesManagement.invite.send}
              </Button>
            </View>
          </CardWithImageHeader>
          {!isTyping && (
            <Button type="submitOrSave" onPress={save} style={styles.save}>
              {global_submit}
            </Button>
          )}
        </ScrollView>
      )}
    </Page>
  )
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, gap: space.m, paddingVertical: space.l },
  fields: { gap: space.s },
  idle: { color: colors.text_GrayDark },
  save: { marginTop: 'auto', marginHorizontal: '5%' },
})
