import { useRef, useState } from 'react'
import { ScrollView, StyleSheet, View, type TextInput } from 'react-native'

import { ContactRow, CustomizeInput, TextComponent } from '../../../../components'
import { addressFor, contactType, type Contact } from '../../../../components/contacts'
import { space } from '../../../../components/styles'
import { colors } from '../../../../config/colors'
import type { GuideLightBoxParams } from '../../../../navigation/params/start'
import { copyText } from '../../../../platform/clipboard'
import { showToast } from '../../../../platform/toast'
import { useAppState } from '../../../../state/store'
import {
  ClassesManagement,
  global_description,
  global_enterTickets,
  global_fillFields,
  global_sendTicket,
  global_ticketsNote,
  global_title,
  guide_sendCopied,
} from '../../../../texts/keys'
import { t } from '../../../../texts/translator'
import { Alerts } from '../../../../utils/alerts'
import { openOutside } from '../../../../utils/links'
import { SnackBars, snackBarTypes } from '../../../../utils/snackBars'
import { supportText } from './supportText'

const classTexts = ClassesManagement.AddEditClass
const texts = {
  general: {
    title: global_enterTickets,
    label: undefined,
    placeholder: global_description,
  },
  course: {
    title: classTexts.courseSuggestionTitle,
    label: classTexts.courseTitle,
    placeholder: classTexts.courseListPlaceholder,
  },
} as const

/** A request to the support desk: the teacher writes it here and sends it in a messenger. */
export function Request({ PageName, isCourseSuggestion, classBaseName = '' }: GuideLightBoxParams) {
  const teacher = useAppState((state) => state.userData)
  const { title, label, placeholder } = texts[isCourseSuggestion ? 'course' : 'general']
  const [classBase, setClassBase] = useState(classBaseName)
  const [description, setDescription] = useState('')
  const descriptionField = useRef<TextInput>(null)

  async function onPressUrl(contact: Contact) {
    const request = { ticketTitle: title, PageName, description, classBase: isCourseSuggestion ? classBase : undefined }
    const text = supportText(request, teacher)
    if (!text) return Alerts.show(global_fillFields)
    const isCopied = await copyText(text)
    if (isCopied && !showToast(t(guide_sendCopied))) SnackBars.show(snackBarTypes.success, guide_sendCopied)
    await openOutside(addressFor(contact, text))
  }

  return (
    <>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.column}>
        <TextComponent type="label" role="heading">
          {title}
        </TextComponent>
        {isCourseSuggestion ? (
          <CustomizeInput
            label={classTexts.classBaseTitle}
            placeholder={global_title}
            value={classBase}
            onChangeText={setClassBase}
            returnKeyType="next"
            submitBehavior="submit"
            onSubmitEditing={() => descriptionField.current?.focus()}
          />
        ) : (
          <TextComponent type="description" color={colors.text_red} style={styles.note}>
            {global_ticketsNote}
          </TextComponent>
        )}
        <CustomizeInput
          setRef={descriptionField}
          label={label}
          placeholder={placeholder}
          value={description}
          onChangeText={setDescription}
          multiline
          textAlign="right"
          textStyle={styles.description}
        />
      </ScrollView>
      <View style={styles.ways}>
        <TextComponent type="description">{global_sendTicket}</TextComponent>
        <ContactRow type={contactType.suppurt} onPress={(contact) => void onPressUrl(contact)} />
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  column: { gap: space.l, padding: space.l },
  description: { minHeight: 96 },
  note: { textAlign: 'right', lineHeight: 24 },
  // They stay in reach while the keyboard is up.
  ways: { gap: space.s, paddingHorizontal: space.l, paddingVertical: space.m },
})
