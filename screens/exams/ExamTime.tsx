/*
 * Draws the card where the day, start and end of an exam are picked. The card keeps no values of
 * its own: it reads them from the editor's form, and a time chosen in the dialog goes back through
 * change, which brings the new form down again. The day is chosen by whoever passes openDate.
 */
import type { ReactNode } from 'react'
import { Keyboard, StyleSheet } from 'react-native'

import { Card, DropDownWithLabelRow } from '../../components'
import { space } from '../../components/styles'
import { screensKey } from '../../config/routes'
import { navigate } from '../../navigation/navigation'
import type { TextKey } from '../../texts/fa'
import { exam_add_date, exam_add_dateHour, exam_add_duration, exam_add_hint_dropDown } from '../../texts/keys'
import { t } from '../../texts/translator'
import { GetCurrentDate, GetShamsDate8 } from '../../utils/dates'
import { useDay } from '../../utils/useDay'
import { dayOf, type FieldName } from './examForm'
import type { useExamEditor } from './useExamEditor'

interface PickerProps {
  label: TextKey
  /** The choice in finished words. */
  value?: string | null
  onPress: () => void
}

/** A field whose value is chosen elsewhere. */
export const Picker = ({ label, value, onPress }: PickerProps) => (
  <DropDownWithLabelRow
    label={label}
    isTranslateValue={false}
    hint={value || t(exam_add_hint_dropDown)}
    onPress={() => {
      // Goes first so that a keyboard left open by a text field doesn't cover the dialog or sheet
      // that onPress opens.
      Keyboard.dismiss()
      onPress()
    }}
    style={styles.picker}
  />
)

interface ExamTimeProps {
  editor: Pick<ReturnType<typeof useExamEditor>, 'form' | 'change'>
  /**
   * Wraps a picker under the name by which refusalOf reports it, here 'start' or 'end'. The day
   * has no such name, because dayOf can fill it in.
   */
  field: (name: FieldName, children: ReactNode) => ReactNode
  openDate: () => void
}

/** The day of the exam, and from when to when it lasts. */
export function ExamTime({ editor: { form, change }, field, openDate }: ExamTimeProps) {
  useDay() // A day that nobody has chosen is the present one, also past midnight.
  // With no time given, the dialog starts at the present full hour: at 14:37 it gets "14:00". The
  // end falls back to the chosen start before that, so it opens near the likely answer.
  const openTime = (title: TextKey, time: string | undefined, onGoBack: (time: string) => void) =>
    navigate(screensKey.Dialog_time, { title, time: time ?? `${GetCurrentDate().slice(11, 13)}:00`, onGoBack })
  return (
    <Card style={styles.card}>
      <Picker label={exam_add_date} value={GetShamsDate8(dayOf(form))} onPress={openDate} />
      {field(
        'start',
        <Picker
          label={exam_add_dateHour}
          value={form.start}
          onPress={() => openTime(exam_add_dateHour, form.start, (start) => change({ start }))}
        />,
      )}
      {field(
        'end',
        <Picker
          label={exam_add_duration}
          value={form.end}
          onPress={() => openTime(exam_add_duration, form.end ?? form.start, (end) => change({ end }))}
        />,
      )}
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { gap: space.m, padding: space.m },
  picker: { paddingTop: 0 },
})
