/*
 * Translates between a stored exam and what the form holds, and checks the form in between. formOf
 * fills the form from an exam or with the defaults of a new one, refusalOf names the first
 * obstacle, and fieldsOf builds the row to store. They share the "HH:mm" and "2023-07-25" forms,
 * which sort as plain text. Call fieldsOf only for a form that refusalOf has let pass.
 */
import type { Refusal } from '../../components/useFormFields'
import type { ToStore } from '../../database/tables'
import { EXAM, type ExamModel } from '../../database/tables/exam'
import type { ExamClassModel } from '../../database/tables/examClass'
import { Class } from '../../stores/class'
import { chosenClassIDs, type ClassChoices } from '../../stores/common/classLinks'
import { Course } from '../../stores/course'
import { Exam } from '../../stores/exam'
import { ExamType } from '../../stores/examType'
import {
  exam_add_alert_class,
  exam_add_alert_course,
  exam_add_alert_duration,
  exam_add_alert_duration_isBigger,
  exam_add_alert_examType,
  exam_add_alert_hour,
  exam_add_alert_maxScore,
  exam_add_alert_title,
  exam_add_alert_maxScoreTooLow,
} from '../../texts/keys'
import { GetCurrentDate } from '../../utils/dates'
import { readNumber } from '../../utils/digits'

/** What is entered about an exam. Times are "HH:mm", the day stands alone: "2023-07-25". */
export interface ExamForm {
  readonly title: string
  readonly location: string
  readonly courseID?: number
  readonly examTypeID?: number
  /**
   * Kept as typed and read by readNumber only when checked or stored, so half-typed input isn't
   * lost.
   */
  readonly maxScore: string
  /** Missing until one is chosen: the exam is of the day on which it is saved. */
  readonly day?: string
  readonly start?: string
  readonly end?: string
  readonly topic: string
  readonly classes: ClassChoices
  /** All classes at once. */
  readonly isGlobal: boolean
  /** From then on the classes of the course are offered; before, an exam can be given to the whole school. */
  readonly isCourseChosen: boolean
}

/**
 * Cuts "08:30" out of "2023-07-25 08:30:00.000". A date without a time gives an empty text, which
 * becomes undefined so that the time counts as not chosen.
 */
const timeOf = (date?: string | null) => date?.slice(11, 16) || undefined

export const dayOf = ({ day }: ExamForm) => day ?? GetCurrentDate(2)

/**
 * A course or type that its store no longer finds becomes undefined, and refusalOf then asks for a
 * new one instead of keeping a dead ID.
 */
export function formOf(exam: ExamModel | undefined, links: readonly ExamClassModel[], schoolID: number): ExamForm {
  const nothing = { title: '', location: '', topic: '', classes: {}, isGlobal: false, isCourseChosen: false }
  if (!exam) return { ...nothing, maxScore: '20' }
  // No choices are passed, so this gives the classes by their stored links alone. The exam counts
  // as global if they cover all classes of the school, which also holds for a school without
  // classes.
  const linked = chosenClassIDs(links, {})
  return {
    ...nothing,
    title: exam.Name ?? '',
    location: exam.Location ?? '',
    courseID: Course.GetByCourseID(exam.FK_CourseID)?.CourseID,
    examTypeID: ExamType.GetByExamTypeID(exam.FK_ExamType)?.ExamTypeID,
    maxScore: String(exam.MaxScore ?? ''),
    day: exam.StartDate?.slice(0, 10) || undefined,
    start: timeOf(exam.StartDate),
    end: timeOf(exam.FinishDate),
    topic: exam.Description ?? '',
    isGlobal: (Class.GetBySchoolID(schoolID) ?? []).every(({ ClassID }) => linked.includes(ClassID)),
  }
}

export type FieldName = 'title' | 'course' | 'examType' | 'maxScore' | 'start' | 'end' | 'classes'

/** The first thing that keeps an exam from being stored. */
export function refusalOf(
  form: ExamForm,
  classIDs: readonly number[],
  exam: ExamModel | undefined,
): Refusal<FieldName> | undefined {
  const { title, courseID, examTypeID, maxScore, start, end } = form
  if (!title) return { field: 'title', reason: exam_add_alert_title }
  if (!courseID) return { field: 'course', reason: exam_add_alert_course }
  if (!examTypeID) return { field: 'examType', reason: exam_add_alert_examType }
  // Compares with undefined, so a maximum that is read as 0 isn't taken for a missing one.
  if (readNumber(maxScore) === undefined) return { field: 'maxScore', reason: exam_add_alert_maxScore }
  // Only an exam that exists can have grades already. They are checked against the new type and
  // maximum, as when 20 is lowered to 10.
  if (exam && Exam.hasHigherGrades({ ...exam, FK_ExamType: examTypeID, MaxScore: readNumber(maxScore) }))
    return { field: 'maxScore', reason: exam_add_alert_maxScoreTooLow }
  if (!start) return { field: 'start', reason: exam_add_alert_hour }
  if (!end) return { field: 'end', reason: exam_add_alert_duration }
  // Comparing as text works because both have two digits for the hour: "08:30" comes before
  // "10:00", while "9:30" would come after it. Equal times pass.
  if (start > end) return { field: 'end', reason: exam_add_alert_duration_isBigger }
  if (classIDs.length === 0) return { field: 'classes', reason: exam_add_alert_class }
  return undefined
}

/**
 * Start and end fall on the same day, e.g. "2023-07-25 08:30:00.000". An exam of today already
 * gets PastExam; only a later day gives FutureExam. The classes aren't part of this row.
 */
export const fieldsOf = (form: ExamForm): ToStore<'Exam'> => ({
  Name: form.title,
  Location: form.location,
  Description: form.topic,
  MaxScore: readNumber(form.maxScore),
  StartDate: `${dayOf(form)} ${form.start ?? ''}:00.000`,
  FinishDate: `${dayOf(form)} ${form.end ?? ''}:00.000`,
  FK_CourseID: form.courseID,
  FK_ExamType: form.examTypeID,
  Type: EXAM.EXAM_TYPE.ScoreMustEnter,
  Status: dayOf(form) > GetCurrentDate(2) ? EXAM.EXAM_STATUS.FutureExam : EXAM.EXAM_STATUS.PastExam,
})
