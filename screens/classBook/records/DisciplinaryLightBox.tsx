/*
 * One box serves for adding, changing, deleting and reading a remark, and the route's params
 * decide which. With a record it shows that record's type and date; without one, the type from the
 * params and the day of the lesson. The field values, their checks and the submit and cancel
 * actions come from useDisciplinaryForm, while this component binds them to inputs and picks the
 * texts. The student's totals are read separately for the head of the box.
 */
import { useCallback, useRef } from 'react'
import { StyleSheet, View, type TextInput } from 'react-native'

import { Button, CustomizeInput, TextComponent } from '../../../components'
import { corner, space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { screensKey } from '../../../config/routes'
import { useParams } from '../../../navigation/navigation'
import { useAppState } from '../../../state/store'
import { Disciplinary } from '../../../stores/disciplinary'
import { useRows } from '../../../stores/useRows'
import {
  disciplinary_add_title,
  disciplinary_dash,
  disciplinary_delete_button,
  disciplinary_delete_title,
  disciplinary_edit,
  disciplinary_submit_single,
  disciplinary_title,
  disciplinaryDescription_enterText,
  global_description,
  global_submit,
  global_title,
  score_label,
} from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { useScreenBase } from '../../../utils/useScreenBase'
import { SaveRow } from '../SaveRow'
import { Sentence } from '../Sentence'
import { StudentBox } from '../StudentBox'
import { DisciplinaryTotals } from './DisciplinaryTotals'
import { dateTextOf } from './remarks'
import { useDisciplinaryForm } from './useDisciplinaryForm'

/** Writes down why a student is praised or punished, and with how many points; also corrects and deletes that. */
export function DisciplinaryLightBox() {
  // Only the height of the description depends on this: at least 72 on a small screen, 160
  // otherwise.
  const { isSmallSize } = useScreenBase()
  const params = useParams(screensKey.DisciplinaryLightBox)
  // A missing disciplinary means a new remark, and the score field then takes the cursor at once.
  // isRemove swaps the heading and the words for those of a deletion.
  const { student, isAccess, disciplinary, isRemove } = params
  const semesterID = useAppState((state) => state.userData.currentSemesterID) ?? 0
  // Shown for a new remark only. An existing one keeps its own date, even when another day is
  // chosen in the class book.
  const lessonDay = useAppState((state) => state.userData.currentDate?.date)
  // The totals depend on student and semester, not on what is typed, so typing a score doesn't
  // alter the query. The result is spread into DisciplinaryTotals, so its field names must match
  // that component's props.
  const sums = useRows(
    ['Disciplinary'],
    useCallback(
      () => Disciplinary.GetAllDisciplinaryByStudent(student.StudentID, semesterID),
      [student.StudentID, semesterID],
    ),
  )
  // When the form isn't editable, the three inputs are locked, the save row gives way to a single
  // button, and an empty description isn't drawn at all.
  const form = useDisciplinaryForm()
  // The return key leads from score to title and from title to description through these refs. The
  // two inputs before the last use submitBehavior "submit", which keeps the keyboard up while the
  // cursor moves on.
  const titleField = useRef<TextInput>(null)
  const descriptionField = useRef<TextInput>(null)

  // An existing record's own type wins; disciplinaryType counts only where there is no record yet.
  const type = params.disciplinary ? params.disciplinary.Type : params.disciplinaryType
  const kind = Disciplinary.GetAttributeDisciplinary(type)
  // Adding and editing share a heading and differ in the caption of the button: a new remark gets
  // disciplinary_submit_single, an existing one disciplinary_edit. Without access the heading
  // gives way to the neutral disciplinary_title.
  const heading = isRemove ? disciplinary_delete_title : disciplinary_add_title
  const caption = disciplinary ? disciplinary_edit : disciplinary_submit_single
  return (
    <StudentBox
      student={student}
      collected={<DisciplinaryTotals {...sums} />}
      title={isAccess ? heading : disciplinary_title}
      foot={
        form.isEditable ? (
          <SaveRow saveText={caption} onPressSave={form.submit} onPressCancel={form.cancel} />
        ) : (
          <Button
            type="submitOrSave"
            onPress={form.submit}
            style={{ backgroundColor: isAccess ? colors.colorRed : colors.button_disable }}
          >
            {isRemove ? disciplinary_delete_button : caption}
          </Button>
        )
      }
    >
      <View style={styles.card}>
        {/* So many points, for better or worse, on that day. */}
        <Sentence style={styles.sentence}>
          <TextComponent type="label" color={colors.text_Black}>
            {isRemove ? score_label : global_submit}
          </TextComponent>
          <CustomizeInput
            name={t(disciplinary_dash)}
            placeholder={disciplinary_dash}
            value={form.score}
            onChangeText={form.onChangeScore}
            editable={form.isEditable}
            autoFocus={!disciplinary}
            selectTextOnFocus
            maxLength={4}
            keyboardType="numeric"
            returnKeyType="next"
            submitBehavior="submit"
            onSubmitEditing={() => titleField.current?.focus()}
            style={styles.score}
            textStyle={[styles.scoreText, form.isScoreWrong && styles.wrong]}
          />
          <TextComponent type="label" color={kind.color}>
            {kind.text}
          </TextComponent>
          <TextComponent type="date" isTranslate={false} numberOfLines={1} ellipsizeMode="tail" style={styles.date}>
            {dateTextOf(disciplinary ? disciplinary.Date : lessonDay)}
          </TextComponent>
        </Sentence>
        {!(isRemove && !form.title) && (
          <>
            <CustomizeInput
              setRef={titleField}
              placeholder={global_title}
              value={form.title}
              onChangeText={form.setTitle}
              editable={form.isEditable}
              textAlign="right"
              returnKeyType="next"
              submitBehavior="submit"
              onSubmitEditing={() => descriptionField.current?.focus()}
            />
            {(form.isEditable || !!form.description) && (
              <CustomizeInput
                setRef={descriptionField}
                name={t(global_description)}
                placeholder={disciplinaryDescription_enterText}
                value={form.description}
                onChangeText={form.setDescription}
                editable={form.isEditable}
                multiline
                textAlign="right"
                textStyle={{ minHeight: isSmallSize ? 72 : 160 }}
              />
            )}
          </>
        )}
      </View>
    </StudentBox>
  )
}

/**
 * The score's width goes with its limit of four characters. The date may shrink, so a long one is
 * cut with an ellipsis instead of pushing the sentence wider. The wrong style sets nothing but the
 * colour and comes after scoreText, so size and padding stay the same when a score is refused.
 */
const styles = StyleSheet.create({
  card: { gap: space.s, padding: space.m, borderRadius: corner.m, backgroundColor: colors.colorBackgroundMedium },
  sentence: { columnGap: space.s },
  date: { flexShrink: 1 },
  score: { width: 64, alignSelf: 'center' },
  wrong: { color: colors.colorRed },
  scoreText: { fontSize: 18, paddingHorizontal: space.xs },
})
