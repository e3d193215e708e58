/*
 * Turns one disciplinary record into a row with its date, its points in the colour of its type,
 * and its words. The row, the pen and the bin all go through openRemark with the same student and
 * record; the bin adds true to ask for removal, so nothing is changed or deleted here.
 */
import { AttendanceButton, iconsName } from '../../../components'
import type { DisciplinaryModel } from '../../../database/tables/disciplinary'
import type { StudentInHead } from '../../../navigation/params/classBook'
import { Disciplinary } from '../../../stores/disciplinary'
import { global_delete, global_edit, score_label } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { RecordItem } from './RecordItem'
import { dateTextOf, openRemark } from './remarks'

interface DisciplinaryItemProps {
  disciplinary: DisciplinaryModel
  student: StudentInHead
  /**
   * Governs the pen and the bin alone; the row itself can be tapped either way.
   */
  isAccess: boolean
}

/** One praise or punishment. A tap opens it, to be changed or only to be read. */
export function DisciplinaryItem({ disciplinary, student, isAccess }: DisciplinaryItemProps) {
  const { Type, Score, Title, Description } = disciplinary
  const { color, text } = Disciplinary.GetAttributeDisciplinary(Type)
  const dateText = dateTextOf(disciplinary.Date)
  // A missing score becomes an empty string and trim removes the space it leaves in front, while a
  // score of 0 is still shown as "0". The buttons repeat this text with the date, so that their
  // names differ from row to row.
  const scoreText = `${Score ?? ''} ${t(score_label)} ${t(text)}`.trim()
  return (
    <RecordItem
      dateText={dateText}
      kind={{ text: scoreText, color }}
      text={[Title, Description].filter(Boolean).join(' : ')}
      onPress={() => openRemark(student, disciplinary)}
    >
      {isAccess && (
        <>
          <AttendanceButton
            type="grayCard"
            icon={iconsName.pen}
            name={`${t(global_edit)} ${scoreText} ${dateText}`}
            onPress={() => openRemark(student, disciplinary)}
          />
          <AttendanceButton
            type="grayCard"
            icon={iconsName.trash}
            name={`${t(global_delete)} ${scoreText} ${dateText}`}
            onPress={() => openRemark(student, disciplinary, true)}
          />
        </>
      )}
    </RecordItem>
  )
}
