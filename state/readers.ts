import { isLocalFile } from '../platform/storedFile'
import { qualitativeGradeTypes } from '../stores/qualitativeScale'
import { presentAddress } from '../utils/files'
import {
  flag,
  ids,
  isRecord,
  listOf,
  number,
  oneOf,
  orNull,
  record,
  textOrNumber,
  text,
  type Reader,
} from '../utils/reading'

// What another version or a failed write has left on the device may have any form. These read it as what the state expects;
// what they can't read costs its own field.

// What the teacher works with

export const school = record({
  SchoolID: number,
  Name: text,
  FK_CurrentSemesterID: number,
  CurrentSemesterName: text,
  Type: number,
})
export const schoolClass = record({ ClassID: number, Name: text })
export const bell = record({ SchoolBellID: number, Name: text })
export const day = record({ date: text, dateName: text, selectedDate: text, chosenIn: text })
export const course = record({ CourseID: number, Name: text })
export const examType = record({ ExamTypeID: number, Name: text, ScoreInputType: number })
export const listOwner = record({ school, semesterID: number, schoolClass, bell, course, examType, date: day })

// The teacher

const [someText, someNumber, someFlag, someValue] = [orNull(text), orNull(number), orNull(flag), orNull(textOrNumber)]

export const teacher = record({
  UserID: someNumber,
  FK_ProfileImageID: someNumber,
  FirstName: someText,
  LastName: someText,
  Username: someText,
  Email: someText,
  ImageUrl: someText,
  Cellphone: someText,
  IsDeleted: someFlag,
  UpdateDate: someText,
  CreateDate: someText,
  SchoolIDs: orNull(ids),
  Token: text,
  Type: number,
  DefaultLocale: text,
  CurrentHostUrl: text,
})
export const tokens = record({ accessToken: text, refreshToken: text, endpointId: textOrNumber, callBackUrl: text })

// What is typed

const gradeType = orNull(oneOf(Object.values(qualitativeGradeTypes)))
const entered = {
  StudentID: number,
  Grade: someValue,
  GradeType: gradeType,
  IsAbsent: someNumber,
  IsNegatived: someFlag,
}

export const examEntries = listOf(
  record(
    { ...entered, ClientExamID: number, ExamID: someNumber, ClassID: number },
    'StudentID',
    'ClientExamID',
    'ClassID',
  ),
)

export const gradeRows = listOf(
  record(
    {
      ...entered,
      GradeID: someNumber,
      ClientGradeID: someNumber,
      FirstName: someText,
      LastName: someText,
      ImageUrl: someText,
      Avg: someNumber,
      LastGrade: someNumber,
      OldGrade: someNumber,
      NewGrade: someValue,
      OldGradeType: gradeType,
      NewGradeType: gradeType,
      OldIsAbsent: someNumber,
      IsDeleted: someFlag,
      MaxScore: someNumber,
      ScoreInputType: someNumber,
      ScoreOutputType: someNumber,
      FK_SchoolID: someNumber,
      IsSync: someFlag,
      Status: someNumber,
      FirstNameNumberOrder: someText,
      LastNameNumberOrder: someText,
      isDescriptionRecord: flag,
      isFastRecord: flag,
    },
    'StudentID',
  ),
)

/** An update may have moved the folder of the chosen files. */
const withPresentFiles = (value: object): unknown =>
  JSON.parse(JSON.stringify(value), (name, field: unknown) =>
    /^uri$/i.test(name) && typeof field === 'string' && isLocalFile(field) ? presentAddress(field) : field,
  )

/** What is half written is nobody's to judge but its editor's, as long as it has fields at all. */
export const drafts: Reader<Readonly<Record<string, object>>> = (value) =>
  isRecord(value)
    ? Object.fromEntries(
        Object.entries(withPresentFiles(value) ?? {}).filter((entry): entry is [string, object] => isRecord(entry[1])),
      )
    : undefined
