/*
 * Shows a card for each sheet of typed exam grades that leftSheets reports, with buttons to open
 * the sheet or to discard what was typed. The grades live in the app state and the names come from
 * stored rows, so a change in either can alter the list. With nothing left the component draws
 * nothing and takes no room.
 */
import { useCallback } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { Button, CardCustomize, TextComponent } from '../../components'
import { space } from '../../components/styles'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { navigate } from '../../navigation/navigation'
import { forgetEntries, leftSheets, nameOfSheet } from '../../state/examGrades'
import { useAppState } from '../../state/store'
import { useRows } from '../../stores/useRows'
import type { TextKey } from '../../texts/fa'
import {
  exam_grade,
  examPreview_askDiscardGrades,
  examPreview_discardGrades,
  examPreview_gradesNotSubmited,
} from '../../texts/keys'
import { t } from '../../texts/translator'

/** Typed grades whose sheets can't be opened from the list, and those that nobody waits for, only to discard them. */
export function LeftSheets() {
  const examGrade = useAppState((state) => state.examGrade)
  // The reader is kept by useCallback and renewed only when examGrade changes; a plain arrow would
  // be a new function at each render. The tables named here are the ones whose rows the result is
  // built from.
  const sheets = useRows(
    ['Exam', 'ExamClass', 'Class', 'Grade', 'Student'],
    useCallback(() => leftSheets({ examGrade }), [examGrade]),
  )
  if (sheets.length === 0) return null
  // An exam can have a sheet per class, so the key needs both IDs. The space keeps 1 and 23 apart
  // from 12 and 3.
  return (
    <ScrollView style={styles.sheets}>
      {sheets.map((sheet) => (
        <LeftSheet key={`${sheet.exam.ClientExamID} ${sheet.classID}`} {...sheet} />
      ))}
    </ScrollView>
  )
}

const Remark = ({ children }: { children: TextKey }) => (
  <TextComponent type="description" color={colors.text_red} style={styles.text}>
    {children}
  </TextComponent>
)

/**
 * The props are the fields of the sheet itself, spread by the list, so they can be handed on whole
 * to nameOfSheet and forgetEntries.
 */
function LeftSheet(sheet: ReturnType<typeof leftSheets>[number]) {
  const { exam, classID, obstacle } = sheet
  const open = () =>
    navigate(screensKey.ExamScoreViewPager, { examID: exam.ClientExamID, classID, isClassGrade: false })
  // Only asks. The grades are forgotten when the alert is submitted, so leaving the alert in
  // another way keeps them.
  const discard = () =>
    navigate(screensKey.Dialog_alert, {
      title: examPreview_askDiscardGrades,
      onPressSubmit: () => forgetEntries(sheet),
    })
  // Several cards can carry the same caption, so the name adds the exam to tell their buttons
  // apart.
  const button = (caption: TextKey, onPress: () => void) => (
    <Button
      type="transparent_boldText"
      name={`${t(caption)}: ${exam.Name ?? ''}`}
      onPress={onPress}
      style={styles.button}
    >
      {caption}
    </Button>
  )
  // An obstacle is the text key of the reason why the sheet can't be opened. It is shown as a
  // second remark and takes the open button away, while discarding stays possible.
  return (
    <CardCustomize style={styles.card}>
      <TextComponent type="label" isTranslate={false} style={styles.text}>
        {nameOfSheet(sheet)}
      </TextComponent>
      <Remark>{examPreview_gradesNotSubmited}</Remark>
      {obstacle && <Remark>{obstacle}</Remark>}
      <View style={styles.buttons}>
        {!obstacle && button(exam_grade, open)}
        {button(examPreview_discardGrades, discard)}
      </View>
    </CardCustomize>
  )
}

const styles = StyleSheet.create({
  /** The exams below stay in reach. */
  sheets: { flexGrow: 0, flexShrink: 0, maxHeight: '40%' },
  card: { margin: space.m, marginBottom: 0, padding: space.m, gap: space.xs },
  text: { textAlign: 'right' },
  buttons: { flexDirection: 'row-reverse' },
  button: { flex: 1 },
})
