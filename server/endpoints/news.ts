/*
 * Downloads and posts categories, news items and the links between news and classes. The tables
 * are called `News` and `NewsClass`, while the paths and the response types say subject, so both
 * words have to be kept apart when a call is changed. News and links come by semester or across
 * the teacher's schools; categories need neither.
 */
import { ApiLabel } from '../../config/constants'
import type { ToStore } from '../../database/tables'
import { Category } from '../../stores/category'
import { News } from '../../stores/news'
import { NewsClass } from '../../stores/newsClass'
import { pagedDownload, postRecords } from '../records'
import { recordsPost, semesterDownload, schoolsDownload } from './common'

/** The service calls news "subjects". */

export const category_response = { categorySuccess: 'categorySuccess', categoryError: 'categoryError' } as const
export const subject_response = { subjectSuccess: 'subjectSuccess', subjectError: 'subjectError' } as const
export const subjectClass_response = {
  subjectClassSuccess: 'subjectClassSuccess',
  subjectClassError: 'subjectClassError',
} as const

const v1 = ApiLabel()

export const callGetCategories = (userID: number, token: string) =>
  pagedDownload(category_response, {
    table: 'Category',
    call: { userID, token, path: `${v1}Category/GetCategories` },
    store: Category.Insert,
  })

/** One category; `result` holds it as the service has stored it. */
export const callPostCategory = (userID: number, token: string, body: ToStore<'Category'>) =>
  postRecords(
    category_response,
    'Category',
    { userID, token, path: `${v1}Category/PostCategory`, body },
    Category.Insert,
  )

export const callGetSubjectsBySemesterID = semesterDownload(
  subject_response,
  'News',
  `${v1}Subjects/GetSubjectsBySemesterID`,
  News.Insert,
)
/**
 * A school without a current semester is passed over: with the semesters null, 1101 and null, one
 * request is sent. If no school has one, the answer is `subjectError` and nothing is sent.
 */
export const callSubjectsOfSchools = schoolsDownload(subject_response, callGetSubjectsBySemesterID)
/**
 * Expects a list, where `callPostCategory` takes one bare record.
 */
export const callPostSubjects = recordsPost(subject_response, 'News', `${v1}Subjects/PostSubjects`, News.Insert)

export const callGetSubjectClassBySemesterID = semesterDownload(
  subjectClass_response,
  'NewsClass',
  `${v1}SubjectSchoolClass/GetSubjectSchoolClassBySemesterID`,
  NewsClass.Insert,
)
export const callSubjectClassOfSchools = schoolsDownload(subjectClass_response, callGetSubjectClassBySemesterID)
export const callPostSubjectClass = recordsPost(
  subjectClass_response,
  'NewsClass',
  `${v1}SubjectSchoolClass/PostSubjectSchoolClass`,
  NewsClass.Insert,
)
