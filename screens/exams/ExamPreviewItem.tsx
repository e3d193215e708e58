/*
 * Draws one exam as a card, with a switch that cancels or restores it and buttons for its grades,
 * its plan and its report card. The card puts the exam, the class and whether grades stand typed
 * into one value, and the pressed button hands that to its opener. An opener either tells why it
 * can't go on or navigates. It stops at the first obstacle, so the order of the checks decides
 * which reason the teacher reads.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'

import {
  Button,
  Card,
  CustomizeSwitch,
  iconsName,
  Line,
  TextComponent,
  TextComponentWithoutView,
  type IconName,
} from '../../components'
import { space } from '../../components/styles'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { menu_types } from '../../database/tables/capability'
import { EXAM } from '../../database/tables/exam'
import { navigate } from '../../navigation/navigation'
import { pageType } from '../../navigation/params/common'
import { entriesOf } from '../../state/examGrades'
import { useAppState } from '../../state/store'
import { tryToStore } from '../../stores/common/saving'
import { Exam } from '../../stores/exam'
import { ExamClass } from '../../stores/examClass'
import type { TextKey } from '../../texts/fa'
import {
  exam_add_alert_examCancel,
  exam_add_alert_futureExam,
  exam_course,
  exam_date,
  exam_edit_process,
  exam_grade,
  exam_location,
  exam_location_notSubmit,
  exam_type,
  exam_work_book,
  examPreview_alert_close,
  examPreview_canceled,
  examPreview_cancelTitle,
  examPreview_closed,
  examPreview_disabled,
  examPreview_enabled,
  examPreview_gradesNotSubmited,
  examPreview_gradesWait,
  examPreview_notCancelTitle,
  grade_noGradeExist,
} from '../../texts/keys'
import { t } from '../../texts/translator'
import { GetShamsDate5 } from '../../utils/dates'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { isAllowedOrTell } from '../common/rights'

/**
 * Derived from the query, so a field added or dropped there shows up here at compile time.
 */
type ListedExam = ReturnType<typeof Exam.GetBySearchAndClassID>[number]

interface Listed {
  exam: ListedExam
  classID: number
  /** Whether grades stand typed and not submitted. */
  isTyped: boolean
}

const { CancellExam, Done } = EXAM.EXAM_STATUS
/**
 * Only the one value counts as cancelled; null or a missing flag means that the exam takes place.
 */
const isCancelled = ({ IsCancel }: ListedExam) => IsCancel === EXAM.EXAM_ISCANCEL.True

/** How an exam stands for the class on view. */
function stateOf(exam: ListedExam) {
  // The flag goes before everything else: a cancelled exam that also has grades reads as disabled,
  // not as closed.
  if (isCancelled(exam)) return examPreview_disabled
  if (exam.isGraded) return examPreview_closed
  // The status is asked last, so it decides the label only for exams that are neither flagged nor
  // graded.
  return exam.Status === CancellExam ? examPreview_canceled : examPreview_enabled
}

const refuse = (reason: TextKey) => SnackBars.show(snackBarTypes.error, reason)

/** It holds for all classes of the exam. */
function onPressCancel(exam: ListedExam) {
  // The function is only picked here and runs on confirmation. For an exam that is cancelled it is
  // the one that takes this back, and the question below is chosen by the same test, so the two
  // must stay in step.
  const change = isCancelled(exam) ? Exam.CancelNotExam : Exam.CancelExam
  const question = t(isCancelled(exam) ? examPreview_notCancelTitle : examPreview_cancelTitle)
  // With several classes their names stand on a line above the question, such as "A، B" for two;
  // with one class or none the question stands alone. The text is finished by then, hence
  // isTranslate is false.
  const classes = ExamClass.GetByClientExamID(exam.ClientExamID)
  navigate(screensKey.Dialog_alert, {
    title: classes.length > 1 ? `${classes.map(({ Name }) => Name).join('، ')}\n${question}` : question,
    isTranslate: false,
    // Nothing is stored until the teacher confirms; closing the dialog leaves the exam as it was.
    onPressSubmit: () => void tryToStore(() => void change(exam.ClientExamID)),
  })
}

/** The service copies the grades that it has. */
function openReportCard({ exam, classID, isTyped }: Listed) {
  if (isCancelled(exam)) return refuse(exam_add_alert_examCancel)
  // Typed grades haven't been submitted, so a report card opened now would lack them.
  if (isTyped) return refuse(examPreview_gradesWait)
  // Asked for this class alone, as the exam may belong to several.
  if (!Exam.hasGrades(exam, classID)) return refuse(grade_noGradeExist)
  navigate(screensKey.ExamWorkBook, { examObject: exam, classID })
}

/** Once the service has a graded exam, its grades are final, and with them what it says. */
function openEditor({ exam }: Listed) {
  // Both conditions are needed: a graded exam without an ExamID can still be edited. A finished
  // exam that is also cancelled gets this reason, since the check comes first.
  if (exam.Status === Done && exam.ExamID) return refuse(examPreview_alert_close)
  if (isCancelled(exam)) return refuse(exam_add_alert_examCancel)
  navigate(screensKey.ExamAddOrEdit, { pageType: pageType.edit, examObject: exam })
}

/** Final grades are summed up; those that stand typed can still be submitted. */
function openGrades({ exam, classID, isTyped }: Listed) {
  // The right is checked before the state of the exam, and isAllowedOrTell does the telling
  // itself, so nothing more is shown here.
  if (!isAllowedOrTell(menu_types.SUBMIT_EXAM_GRADE)) return
  const obstacle = Exam.obstacleToGrades(exam)
  // An exam still to come gets a warning; the other obstacles are shown as errors.
  if (obstacle === exam_add_alert_futureExam) return SnackBars.show(snackBarTypes.warning, obstacle)
  if (obstacle) return refuse(obstacle)
  // Despite its name, examID carries the ClientExamID here, not the ExamID that openEditor checks.
  const sheet = { examID: exam.ClientExamID, classID }
  // The summary needs both: closed and nothing typed. A closed exam with one typed grade opens the
  // entry pages, and so does each exam that isn't closed.
  if (exam.isClosed && !isTyped) navigate(screensKey.PreviewExamScore, sheet)
  else navigate(screensKey.ExamScoreViewPager, { ...sheet, isClassGrade: false })
}

/** What is done most often comes first. */
const actions: readonly { caption: TextKey; icon: IconName; open: (listed: Listed) => void }[] = [
  { caption: exam_grade, icon: iconsName.scoreExam, open: openGrades },
  { caption: exam_edit_process, icon: iconsName.editExam, open: openEditor },
  { caption: exam_work_book, icon: iconsName.workbookExam, open: openReportCard },
]

/**
 * The label is a key and is translated here, while the value is shown as it comes. Without a value
 * the label stands alone.
 */
const Fact = ({ label, value }: { label: TextKey; value?: string | null }) => (
  <TextComponent type="description" color={colors.text_GrayDark} isTranslate={false} style={styles.fact}>
    {`${t(label)} `}
    <TextComponentWithoutView type="description" color={colors.text_Black} isTranslate={false}>
      {value}
    </TextComponentWithoutView>
  </TextComponent>
)

/** An exam as a card: what and when, whether it takes place, and what can be done about it. */
export const ExamPreviewItem = memo(function ExamPreviewItem({ item, classID }: { item: ListedExam; classID: number }) {
  // Switch position and colour follow the flag alone, while the label beside them comes from
  // stateOf.
  const isOn = !isCancelled(item)
  // The entries are reduced to a yes or no: from none to one the answer changes, from one to two
  // it stays true. Returning the entries themselves could hand the card a new value with every
  // grade typed.
  const isTyped = useAppState((state) => entriesOf(state, { exam: item, classID }).length > 0)
  // A finished exam loses both the switch and its press handler, so only the label remains and it
  // can't be cancelled from here.
  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <TextComponent type="label" isTranslate={false} numberOfLines={1} ellipsizeMode="tail" style={styles.name}>
          {item.Name}
        </TextComponent>
        <CustomizeSwitch
          isSmall
          isShowSwitch={item.Status !== Done}
          switchOn={isOn}
          label={stateOf(item)}
          color={isOn ? colors.text_green : colors.text_red}
          onPress={item.Status === Done ? undefined : () => onPressCancel(item)}
        />
      </View>
      {isTyped && (
        <TextComponent type="description" color={colors.text_red} style={styles.fact}>
          {examPreview_gradesNotSubmited}
        </TextComponent>
      )}
      <Fact label={exam_date} value={GetShamsDate5(item.StartDate)} />
      <View style={styles.facts}>
        <Fact label={exam_location} value={item.Location || t(exam_location_notSubmit)} />
        <Fact label={exam_type} value={item.ExamType?.Name} />
        <Fact label={exam_course} value={item.CourseName} />
      </View>
      <Line />
      <View style={styles.actions}>
        {actions.map(({ caption, icon, open }) => (
          <Button
            key={caption}
            type="transparent_icon_Text"
            icon={icon}
            name={`${t(caption)}: ${item.Name ?? ''}`}
            onPress={() => open({ exam: item, classID, isTyped })}
            style={styles.action}
          >
            {caption}
          </Button>
        ))}
      </View>
    </Card>
  )
})

/**
 * In `action`, flex 1 with automatic width shares the row evenly among the buttons, and minHeight
 * keeps them easy to hit while a longer caption may still make them taller.
 */
const styles = StyleSheet.create({
  card: { gap: space.xs, paddingHorizontal: space.m, paddingVertical: space.s },
  head: { flexDirection: 'row-reverse', alignItems: 'center', gap: space.m },
  name: { flex: 1, textAlign: 'right' },
  facts: { flexDirection: 'row-reverse', flexWrap: 'wrap', columnGap: space.l },
  fact: { maxWidth: '100%', textAlign: 'right' },
  actions: { flexDirection: 'row-reverse' },
  action: { flex: 1, width: 'auto', height: 'auto', minHeight: 56, paddingVertical: space.xs },
})
