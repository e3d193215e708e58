/*
 * Draws a card with a student's name, class and picture, and below them one line for each
 * discipline record of the day. The records arrive inside the student, so the card asks the store
 * for nothing but the colour that belongs to a record's type.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'

import { CardCustomize, TextComponent, UserInfo } from '../../components'
import { shadow, space } from '../../components/styles'
import { colors } from '../../config/colors'
import { DISCIPLINARY } from '../../database/tables/disciplinary'
import { Disciplinary } from '../../stores/disciplinary'
import { class_label, disciplinary_score_negative, disciplinary_score_positive } from '../../texts/keys'
import { t } from '../../texts/translator'
import { fullName } from '../../utils/fullName'

/**
 * Taken from the query's own result, so a change to what the store returns shows up here as a type
 * error. NonNullable strips the case without a result before one element is picked.
 */
type DayOfStudent = NonNullable<ReturnType<typeof Disciplinary.GetAllDisciplinaryStudentByDate>>[number]

/** With one record, and the gap below. */
export const leastCardHeight = 108

/** One student, with all that was written about them on the day. */
export const StudentItem = memo(function StudentItem({ student }: { student: DayOfStudent }) {
  // If the class is missing, trim removes the space left after the label.
  return (
    <CardCustomize type="white" style={styles.card}>
      <UserInfo
        type="header"
        firstText={fullName(student)}
        secondText={`${t(class_label)} ${student.Class?.Name ?? ''}`.trim()}
        imageUrl={student.ImageUrl}
        firstTextType="switchText"
        imageCustomStyle={styles.picture}
        style={styles.student}
      />
      {student.DisciplinaryList.map(({ ClientDisciplinaryID, Type, Title, Description, Score }) => {
        // Any type other than ENCOURAGE gets the negative wording.
        const isPraise = Type === DISCIPLINARY.DISCIPLINARY_TYPE.ENCOURAGE
        // The unit follows the score: a score of 2 gives "2 " and the unit, and 0 is still
        // written, since ?? replaces only null and undefined. Without a score, trim leaves the
        // unit alone. Title and description are treated alike: an empty one is dropped together
        // with the colon.
        const points = t(isPraise ? disciplinary_score_positive : disciplinary_score_negative)
        return (
          <View key={ClientDisciplinaryID} style={styles.line}>
            <TextComponent type="description" isTranslate={false} color={colors.text_Black} style={styles.words}>
              {[Title, Description].filter(Boolean).join(' : ')}
            </TextComponent>
            <TextComponent
              type="switchText"
              isTranslate={false}
              color={Disciplinary.GetAttributeDisciplinary(Type).color}
            >
              {`${Score ?? ''} ${points}`.trim()}
            </TextComponent>
          </View>
        )
      })}
    </CardCustomize>
  )
})

/**
 * The card's padding, gap and bottom margin and the picture's height all count towards
 * leastCardHeight, so a change here calls for a new look at that number.
 */
const styles = StyleSheet.create({
  card: { marginBottom: space.s, padding: space.m, gap: space.s, ...shadow.low },
  student: { minHeight: 0, paddingHorizontal: 0 },
  picture: { width: 48, height: 48 },
  line: { flexDirection: 'row-reverse', alignItems: 'flex-start', gap: space.m },
  words: { flex: 1, textAlign: 'right' },
})
