import { useRef } from 'react'
import { ScrollView, StyleSheet, View, type TextInput } from 'react-native'

import { Button, CardWithImageHeader, CustomizeInput, Header, LoadingView, loadingStatus, Page } from '../../components'
import { space } from '../../components/styles'
import { colors } from '../../config/colors'
import { ClassesManagement, global_edit, global_submit } from '../../texts/keys'
import { onlyCellphone } from '../../utils/digits'
import { useKeyboardShown } from '../../utils/useKeyboardShown'
import { EndedSession } from '../common/FailedView'
import { useStudentProfile } from './useStudentProfile'

const texts = ClassesManagement.StudentProfile

/** Changes a student's name, picture and the numbers of their parents. */
export function StudentProfile() {
  const { form, change, imageUrl, choosePicture, hasNewNumbers, invite, isSending, save, close } = useStudentProfile()
  const isTyping = useKeyboardShown()
  const lastName = useRef<TextInput>(null)
  const mother = useRef<TextInput>(null)
  const father = useRef<TextInput>(null)
  return (
    <Page>
      <Header type="Header_classManagement" onPressBackIcon={close}>
        {global_edit}
      </Header>
      {isSending ? (
        <LoadingView status={loadingStatus.LOADING.normal} />
      ) : (
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
          <EndedSession />
          <CardWithImageHeader imageUrl={imageUrl} onPressChangeImage={choosePicture}>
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
                keyboardType="numeric"
                setRef={mother}
                label={texts.motherCellPhoneLabel}
                value={form.CellphoneMother}
                onChangeText={(text) => change({ CellphoneMother: onlyCellphone(text) })}
                returnKeyType="next"
                submitBehavior="submit"
                onSubmitEditing={() => father.current?.focus()}
              />
              <CustomizeInput
                keyboardType="numeric"
                setRef={father}
                label={texts.fatherCellPhoneLabel}
                value={form.CellphoneFather}
                onChangeText={(text) => change({ CellphoneFather: onlyCellphone(text) })}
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
