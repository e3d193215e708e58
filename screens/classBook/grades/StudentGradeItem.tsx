/*
 * Draws one stored grade as a numbered card with its date, its score or level name, and a
 * description if there is one, next to the buttons for editing and deleting. It changes nothing
 * itself: both buttons pass the whole grade to the parent. The input type decides how the score is
 * read, and the comparison with the average is shown for numbers alone. The column widths are
 * exported so that labels above the list can line up with the rows.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'

import { AttendanceButton, CardCustomize, Icon, iconsName, TextComponent } from '../../../components'
import { space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { grade_compare, type GradeModel } from '../../../database/tables/grade'
import { examTypes } from '../../../stores/examType'
import { Grade } from '../../../stores/grade'
import { global_delete, global_edit, spoken_aboveAverage, spoken_belowAverage } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { GetShamsDate10 } from '../../../utils/dates'

interface StudentGradeItemProps {
  grade: GradeModel
  /** Its place among the student's grades; 0 is the newest. */
  index: number
  /** How it stands against the average. */
  compare: (typeof grade_compare)[keyof typeof grade_compare]
  /**
   * Anything but the quantitative type, a missing value included, makes the score be read as a
   * level.
   */
  scoreInputType?: number
  /**
   * Taking the grade as an argument lets the parent give the same function to all rows, which memo
   * needs in order to skip the unchanged ones.
   */
  onPressEdit: (grade: GradeModel) => void
  onPressDelete: (grade: GradeModel) => void
}

/**
 * Used both for the buttons and for the exported column width, so the two cannot drift apart.
 */
const buttonWidth = 48

/** One grade of a student, to be corrected or deleted. */
export const StudentGradeItem = memo(function StudentGradeItem(props: StudentGradeItemProps) {
  const { grade, index, compare, onPressEdit, onPressDelete } = props
  const isNumber = props.scoreInputType === examTypes.QUANTITATIVE
  const isAbove = compare === grade_compare.Bigger
  // Levels are stored as a score too, so their name has to be looked up before it can be shown.
  const score = isNumber ? grade.Score : Grade.GetQualitativeNameByScore(grade.Score)
  // Keeps what stands before the first space, so a value of the form "day time" is converted by
  // its day alone. A grade without a date passes undefined on, and an empty result is drawn as a
  // blank that keeps the cell's line.
  const date = GetShamsDate10(grade.Date?.split(' ')[0])
  // The two buttons look alike in all rows, so score and date are added to their spoken names; a
  // screen reader can then tell which grade would be edited or deleted.
  const which = `${score ?? ''}، ${date}`
  // The place is counted from 0 but shown from 1, so the newest grade carries the number 1.
  return (
    <View style={styles.row}>
      <TextComponent type="date" isTranslate={false} style={styles.place}>
        {index + 1}
      </TextComponent>
      <CardCustomize type="white" style={styles.card}>
        <View style={styles.line}>
          <TextComponent type="date" isTranslate={false} numberOfLines={1} style={styles.cell}>
            {date || ' '}
          </TextComponent>
          <TextComponent
            type="label"
            color={colors.text_Black}
            isTranslate={false}
            numberOfLines={1}
            style={styles.cell}
          >
            {score}
          </TextComponent>
          {isNumber && (
            <View role="img" aria-label={t(isAbove ? spoken_aboveAverage : spoken_belowAverage)} style={styles.cell}>
              <Icon
                name={isAbove ? iconsName.arrowTopTwo : iconsName.arrowDownTwo}
                width={18}
                height={18}
                fill={isAbove ? colors.colorGreen_v4 : colors.colorRed}
              />
            </View>
          )}
        </View>
        {!!grade.Description && (
          <TextComponent type="date" isTranslate={false} style={styles.description}>
            {grade.Description}
          </TextComponent>
        )}
      </CardCustomize>
      <AttendanceButton
        type="grayCard"
        icon={iconsName.pen}
        name={`${t(global_edit)} ${which}`}
        onPress={() => onPressEdit(grade)}
        style={styles.button}
      />
      <AttendanceButton
        type="grayCard"
        icon={iconsName.trash}
        iconColor={colors.colorRed}
        name={`${t(global_delete)} ${which}`}
        onPress={() => onPressDelete(grade)}
        style={styles.button}
      />
    </View>
  )
})

/** The column labels keep to the same widths. */
export const gradeColumns = { buttons: 2 * buttonWidth + space.s, place: 24 }

/**
 * Must come after gradeColumns, whose place width is read as soon as the module loads. The width
 * for the buttons there is 2 × 48 = 96 plus one space.s, the same gap that row puts between its
 * items; a change to that gap has to be made in both.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row-reverse', alignItems: 'center', gap: space.s },
  button: { width: buttonWidth },
  card: { flex: 1, minHeight: 56, justifyContent: 'center', gap: space.xs, padding: space.s },
  line: { flexDirection: 'row-reverse', alignItems: 'center' },
  cell: { flex: 1, alignItems: 'center' },
  description: { textAlign: 'right' },
  place: { width: gradeColumns.place },
})
