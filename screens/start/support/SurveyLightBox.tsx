import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { Button, CustomizeInput, TextComponent } from '../../../components'
import { BaseLightBox } from '../../../components/lightBoxes/BaseLightBox'
import { space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { teacherMarketLink } from '../../../config/constants'
import { screensKey } from '../../../config/routes'
import { useParams } from '../../../navigation/navigation'
import { callPostTickets } from '../../../server/endpoints/support'
import { useAppState } from '../../../state/store'
import {
  global_Error_Fa,
  global_fillFields_Fa,
  global_insertSuccessfully,
  global_no,
  global_sendTicket,
  global_yes,
  SurveyLightBox_Description,
  SurveyLightBox_DialogTitle,
} from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { openLink } from '../../../utils/links'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { useConnected } from '../../../utils/useConnected'
import { useHardwareBack } from '../../../utils/useHardwareBack'

/** Asks once whether the teacher is content: a yes leads to the market's page, a no to the support desk. */
export function SurveyLightBox() {
  const { onPressBack } = useParams(screensKey.SurveyLightBox)
  const [isQuestionMode, setIsQuestionMode] = useState(true)
  const [surveyText, setSurveyText] = useState('')
  const [messageError, setMessageError] = useState('')
  const back = isQuestionMode ? onPressBack : () => setIsQuestionMode(true)
  useHardwareBack(back)

  return (
    <BaseLightBox verticalPercent={0.8} onPressBack={back}>
      {isQuestionMode ? (
        <Question
          onPressNo={() => setIsQuestionMode(false)}
          onPressYes={() => {
            void openLink(teacherMarketLink)
            onPressBack()
          }}
        />
      ) : (
        <Answer {...{ surveyText, setSurveyText, messageError, setMessageError }} onSent={onPressBack} />
      )}
    </BaseLightBox>
  )
}

const Question = ({ onPressNo, onPressYes }: { onPressNo: () => void; onPressYes: () => void }) => (
  <View style={styles.question}>
    <TextComponent type="label" color={colors.text_Black} role="heading">
      {SurveyLightBox_DialogTitle}
    </TextComponent>
    <View style={styles.answers}>
      <Button type="transparent_boldText_withBorder" onPress={onPressNo} style={styles.share}>
        {global_no}
      </Button>
      <Button type="transparent_boldText_withBorder" onPress={onPressYes} style={styles.share}>
        {global_yes}
      </Button>
    </View>
  </View>
)

interface AnswerProps {
  surveyText: string
  setSurveyText: (typed: string) => void
  messageError: string
  setMessageError: (text: string) => void
  onSent: () => void
}

function Answer({ surveyText, setSurveyText, messageError, setMessageError, onSent }: AnswerProps) {
  const { userID, token, currentSchool } = useAppState((state) => state.userData)
  const isConnected = useConnected(true)
  const [isLoading, setIsLoading] = useState(false)

  async function send() {
    if (!isConnected) return SnackBars.show(snackBarTypes.noInternet)
    if (!surveyText) return setMessageError(global_fillFields_Fa)
    setMessageError('')
    setIsLoading(true)
    const { ok } = await callPostTickets(userID, token, {
      FK_SchoolID: currentSchool?.SchoolID,
      // The support desk finds these tickets by exactly these words.
      PageName: 'Parent.Survey',
      Title: 'survey_teacher_app_bug',
      Description: surveyText,
    })
    setIsLoading(false)
    if (!ok) return setMessageError(global_Error_Fa)
    SnackBars.show(snackBarTypes.success, global_insertSuccessfully)
    onSent()
  }

  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.form}>
      <TextComponent type="description" style={styles.description}>
        {SurveyLightBox_Description}
      </TextComponent>
      <CustomizeInput
        name={t(SurveyLightBox_Description)}
        value={surveyText}
        onChangeText={setSurveyText}
        multiline
        autoFocus
        textAlign="right"
      />
      {!!messageError && (
        <TextComponent type="error" role="alert" isTranslate={false} style={styles.description}>
          {messageError}
        </TextComponent>
      )}
      <Button type="transparent_boldText_withBorder" isLoading={isLoading} onPress={() => void send()}>
        {global_sendTicket}
      </Button>
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  question: { gap: space.xl, padding: space.xl },
  answers: { flexDirection: 'row', gap: space.m },
  share: { flex: 1 },
  form: { gap: space.s, paddingHorizontal: space.l, paddingVertical: space.m },
  description: { textAlign: 'right', lineHeight: 24 },
})
