import { useRef, useState } from 'react'
import { ScrollView, StyleSheet, type TextInput } from 'react-native'

import { Button, CheckMark, CustomizeInput, TextComponent, TextComponentWithoutView, Touchable } from '../../components'
import { BaseLightBox } from '../../components/lightBoxes/BaseLightBox'
import { space, touch } from '../../components/styles'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { useClose, useIsOpen, useParams } from '../../navigation/navigation'
import { callPostInviteUser } from '../../server/endpoints/classManagement'
import { credentials } from '../../state/store'
import { getStudentTmpObjectByNumbers } from '../../stores/students'
import {
  ClassesManagement,
  global_NoInternet,
  invite_parent_father,
  invite_parent_mother,
  mobileNumberFatherError,
  mobileNumberMotherError,
  mobileNumberString,
  sync_sent_successfully,
  warning_chooseClassAndCourse,
} from '../../texts/keys'
import { t } from '../../texts/translator'
import { isWholeCellphone, onlyCellphone } from '../../utils/digits'
import { fullName } from '../../utils/fullName'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { useKeyboardShown } from '../../utils/useKeyboardShown'
import { useSending } from '../common/useSending'
import { followStudents } from './followStudents'
import { failureOf, showFailure, studentsOfSemester } from './requests'
import { changeOnce, isAsSent } from './sendOnce'
import { useWasOnline } from './useWasOnline'

const texts = ClassesManagement.invite

const parentOf = (stored?: string | null) => ({ number: stored ?? '', isInvited: !!stored })
type Parent = ReturnType<typeof parentOf>

/** Asks the service to invite a student's parents by their mobile numbers. */
export function InviteParentLightBox() {
  const { student, isDisableTextInput, onGoBack } = useParams(screensKey.InviteParentLightBox)
  const close = useClose()
  const isOpen = useIsOpen()
  const wasOnline = useWasOnline()
  const isTyping = useKeyboardShown()
  const { isSending, send } = useSending()
  const [mother, setMother] = useState(() => parentOf(student.CellphoneMother))
  const [father, setFather] = useState(() => parentOf(student.CellphoneFather))
  const [failure, setFailure] = useState('')
  const fatherField = useRef<TextInput>(null)

  const refusal = () => {
    const isWrong = ({ isInvited, number }: Parent) => isInvited && !isWholeCellphone(number)
    if (!wasOnline) return global_NoInternet
    if (!mother.isInvited && !father.isInvited) return warning_chooseClassAndCourse
    if (isWrong(mother)) return mobileNumberMotherError
    return isWrong(father) ? mobileNumberFatherError : undefined
  }
  async function request() {
    // Who isn't invited keeps the stored number, whatever stands in the field.
    const invitation = getStudentTmpObjectByNumbers(
      student.StudentID,
      father.isInvited ? father.number : student.CellphoneFather,
      mother.isInvited ? mother.number : student.CellphoneMother,
    )
    const answer = await changeOnce(`invite: parents of ${student.StudentID}`, {
      list: studentsOfSemester,
      // Numbers that were there before tell nothing.
      find: (students) =>
        (isDisableTextInput || !isAsSent(invitation, student)) && students.some((other) => isAsSent(invitation, other)),
      send: () => callPostInviteUser(...credentials(), invitation),
    })
    if (!answer.ok && !isOpen()) return showFailure(answer, fullName(student), true)
    if (!answer.ok) return setFailure((await failureOf(answer.message)).reason)
    followStudents()
    onGoBack?.()
    SnackBars.show(snackBarTypes.success, sync_sent_successfully)
    close()
  }
  const submit = () => {
    const refused = refusal()
    setFailure(refused ? t(refused) : '')
    if (!refused) send(request)
  }

  const fields = { editable: !isDisableTextInput }
  return (
    <BaseLightBox verticalPercent={0.9}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <TextComponent type="description_large" isTranslate={false} style={styles.text}>
          {t(texts.description)}
          <TextComponentWithoutView type="title" isTranslate={false}>
            {fullName(student)}
          </TextComponentWithoutView>
        </TextComponent>
        {!isTyping && (
          <TextComponent type="description" style={styles.text}>
            {texts.noteDescription}
          </TextComponent>
        )}
        {!!failure && (
          <TextComponent type="error" aria-live="polite" isTranslate={false} style={styles.text}>
            {failure}
          </TextComponent>
        )}
        <ParentFields
          {...fields}
          label={t(invite_parent_mother)}
          parent={mother}
          onChange={setMother}
          returnKeyType="next"
          submitBehavior="submit"
          onSubmitEditing={() => fatherField.current?.focus()}
        />
        <ParentFields
          {...fields}
          setRef={fatherField}
          label={t(invite_parent_father)}
          parent={father}
          onChange={setFather}
          returnKeyType="done"
          onSubmitEditing={submit}
        />
      </ScrollView>
      <Button type="submitOrSave" isLoading={isSending} onPress={submit} style={styles.send}>
        {texts.send}
      </Button>
    </BaseLightBox>
  )
}

type ParentFieldsProps = Pick<
  Parameters<typeof CustomizeInput>[0],
  'setRef' | 'editable' | 'returnKeyType' | 'submitBehavior' | 'onSubmitEditing'
> & { label: string; parent: Parent; onChange: (parent: Parent) => void }

/** Whether a parent is invited, and to which number. */
const ParentFields = ({ label, parent, onChange, ...field }: ParentFieldsProps) => (
  <>
    <Touchable
      role="checkbox"
      aria-checked={parent.isInvited}
      name={label}
      onPress={() => onChange({ ...parent, isInvited: !parent.isInvited })}
      style={styles.parent}
    >
      <CheckMark isTicked={parent.isInvited} />
      <TextComponent type="label" color={colors.text_Black} isTranslate={false}>
        {label}
      </TextComponent>
    </Touchable>
    <CustomizeInput
      {...field}
      name={`${t(mobileNumberString)}: ${label}`}
      placeholder={mobileNumberString}
      value={parent.number}
      onChangeText={(text) => onChange({ number: onlyCellphone(text), isInvited: text !== '' })}
      keyboardType="numeric"
    />
  </>
)

const styles = StyleSheet.create({
  content: { gap: space.s, padding: space.l },
  text: { textAlign: 'right', lineHeight: 26 },
  parent: { flexDirection: 'row-reverse', alignItems: 'center', gap: space.m, minHeight: touch.least },
  send: { margin: space.l, marginTop: space.s },
})
