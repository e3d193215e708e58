/*
 * Answers the calls for guides, report cards and messages to the support. A report card is reached
 * through a school: the list is asked for by class, the parts by the id of the book, and both are
 * given only if the school is one of the caller's. `exportScores` then fills one column of a book
 * for one class, replacing what an earlier export left there.
 */
import { accept, notYourSchool, refuse, type Call, type Context } from '../call'
import { isObject, numberOf, textOf, type Row } from '../json'
import { classIDsOf } from '../records'

const workBook = 'Api/Teacher/v1/WorkBook/'

/** The columns already hold grades. */
const hasGrades = 6

function guides({ data, request }: Context) {
  const { query } = request
  const since = (query.get('updateDate') ?? '').slice(0, 19)
  const offset = numberOf(query.get('PageOffset'))
  const rows = data.byUpdateDate('Guide').filter((row) => textOf(row.UpdateDate) >= since)
  // As in the other downloads, the offset counts rows and a page size of 0 gives all that remain.
  return accept(rows.slice(offset, offset + (numberOf(query.get('PageSize')) || rows.length)))
}

function reportCards({ data, caller, request }: Context) {
  const found = data.get('Class', request.query.get('classid'))
  if (!found || !caller.schools.has(numberOf(found.FK_SchoolID))) return notYourSchool
  return accept(
    data.present('WorkBook', { FK_SchoolID: found.FK_SchoolID }).map(({ WorkBookID, Name }) => ({
      Disabled: false,
      Group: null,
      Selected: false,
      Text: Name,
      Value: String(numberOf(WorkBookID)),
    })),
  )
}

/** Copies a class's grades of an exam into a column of the report card; asks before it replaces others. */
function exportScores({ data, caller, request }: Context) {
  const ask = (key: string) => numberOf(request.query.get(key))
  const exam = data.get('Exam', ask('examid'))
  const place = data.placeOf('Exam', exam)
  const book = data.get('WorkBook', ask('workbookid'))
  // The exam and the report card must belong to the same school, and that school to the caller; a
  // missing exam or book fails here too.
  if (!place || !caller.schools.has(place.school) || book?.FK_SchoolID !== place.school) return notYourSchool
  // The same object serves as search and as part of each stored row, so a later export finds
  // exactly the rows of this one. The column id stays the text of the query, and both uses need it
  // in that one form.
  const column = { WorkPartCoulmnID: request.query.get('columnid'), FK_ClassID: ask('classid') }
  const known = data.present('WorkBookScore', column)
  // Asking is the default: only the exact text "false" skips it, so a request without the key
  // can't overwrite grades unnoticed.
  if (known.length > 0 && request.query.get('ischeck') !== 'false') {
    return refuse('این ستون نمره دارد. نمره‌های تازه جایگزین شوند؟', hasGrades)
  }
  // The old rows go first, otherwise a student could have two grades in one column. Nothing is
  // merged: with 3 old rows and 2 grades of this class in the exam, 3 are removed, 2 are written
  // and the answer is 2.
  for (const score of known) data.remove('WorkBookScore', score.WorkBookScoreID)
  const isInClass = ({ FK_StudentID }: Row) => {
    const student = data.get('Student', FK_StudentID)
    // What counts is the classes the student is in now; a student who has left the class is not
    // exported.
    return !!student && classIDsOf(student).includes(column.FK_ClassID)
  }
  const grades = data.present('Grade', { FK_ExamID: exam?.ExamID ?? null }).filter(isInClass)
  for (const { FK_StudentID, Score } of grades) data.insert('WorkBookScore', { ...column, FK_StudentID, Score })
  return accept(grades.length, 'نمره‌ها به کارنامه رفت.')
}

export const otherCalls: readonly Call[] = [
  { host: 'api', method: 'GET', path: 'Api/Common/v1/Guides', for: 'reader', answer: guides },
  { host: 'api', method: 'GET', path: `${workBook}GetForUser`, answer: reportCards },
  {
    host: 'api',
    method: 'GET',
    path: `${workBook}GetPartAndCoulmns`,
    answer({ data, caller, request }) {
      const book = data.get('WorkBook', request.query.get('workbookid'))
      return book && caller.schools.has(numberOf(book.FK_SchoolID)) ? accept(book.Parts) : notYourSchool
    },
  },
  { host: 'api', method: 'POST', path: `${workBook}ExportScoreToWorkbookScore`, answer: exportScores },
  {
    host: 'api',
    method: 'POST',
    path: 'Api/Common/v1/Tickets',
    for: 'reader',
    answer({ data, caller, request }) {
      const ticket = isObject(request.body) ? request.body : {}
      if (!textOf(ticket.Description).trim()) return refuse('متن پیام را بنویسید.')
      // The user id comes after the spread, so it replaces one sent in the body.
      data.insert('Ticket', { ...ticket, UserID: caller.userID })
      return accept(null, 'پیام شما رسید.')
    },
  },
]
