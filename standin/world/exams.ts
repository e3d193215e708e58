import { at, daysBefore } from '../clock'
import { ownAddress } from '../hosts'
import type { WrittenClass } from './classes'
import type { Pen } from './pen'
import { sampleFile } from './samples'
import type { SchoolPlan, Setting } from './setting'

/** Days from today, and the state: 4 is graded, 3 past, 2 to come, 1 cancelled. */
const exams = [
  { Name: 'آزمون فصل اول', Description: 'فصل اول، تمرین‌های ۱ تا ۲۰', day: -12, Status: 4 },
  { Name: 'آزمون فصل دوم', Description: 'فصل دوم تا پایان درس سوم', day: -2, Status: 3 },
  { Name: 'آزمون میان‌ترم', Description: 'فصل‌های اول تا سوم', day: 9, Status: 2 },
  { Name: 'پرسش کلاسی', Description: 'درس چهارم', day: -5, Status: 1 },
] as const

export function writeExams(
  pen: Pen,
  { schoolID, semesterID }: SchoolPlan,
  { examTypes }: Setting,
  of: WrittenClass,
  next: () => number,
) {
  const type = examTypes.find(({ IsSingle, ScoreInputType }) => IsSingle === 0 && ScoreInputType === 1)
  const common = {
    FK_SemesterID: semesterID,
    FK_CreatorUserID: of.teacherID,
    FK_CourseID: of.courses[0]?.CourseID,
    FK_ExamType: type?.ExamTypeID,
  }
  for (const { Name, Description, day, Status } of exams) {
    const held = daysBefore(pen.today, -day)
    const exam = pen.write(
      'Exam',
      {
        ...common,
        Name,
        Description,
        MaxScore: 20,
        Weight: 1,
        StartDate: at(held, '09:00:00.000'),
        FinishDate: at(held, '10:00:00.000'),
        Location: 'کلاس',
        IsCancel: Status === 1 ? 1 : 0,
        Type: 1,
        Status,
      },
      20,
    )
    pen.write('ExamClass', { FK_ExamID: exam.ExamID, FK_ClassID: of.row.ClassID, Status: 0 }, 20)
    if (Status !== 4) continue
    for (const [index, { StudentID }] of of.students.entries()) {
      const isAbsent = index === 3
      const grade = {
        ...common,
        FK_SchoolID: schoolID,
        FK_StudentID: StudentID,
        FK_ExamID: exam.ExamID,
        ScoreInputType: 1,
        ScoreOutputType: 1,
        IsExam: true,
        Score: isAbsent ? 0 : 9 + Math.floor(next() * 45) / 4,
        MaxScore: 20,
        Weight: '1',
        IsAbsent: isAbsent ? 1 : 0,
        Status,
        Date: exam.StartDate,
      }
      pen.write('Grade', grade, -day - 1, '16:30:00')
    }
  }
}

const assignments = [
  {
    Title: 'تمرین‌های پایان فصل',
    Content: 'تمرین‌های ۱ تا ۸ را در دفتر حل کنید.',
    files: ['paper-1.pdf', 'landscape-5.png'],
    due: 3,
  },
  { Title: 'تحقیق کوتاه', Content: 'نیم صفحه دربارهٔ آب و هوای شهر خود بنویسید.', files: ['voice-2.wav'], due: 7 },
  { Title: 'مرور درس', Content: 'درس سوم را یک بار بخوانید.', files: [], due: -4 },
] as const

const kinds = { pdf: [3, 'application/pdf'], png: [5, 'image/png'], wav: [4, 'audio/wav'] } as const

/** Gives a class its homework; a busy one gets the same again and again, numbered. */
export function writeAssignments(
  pen: Pen,
  { schoolID, semesterID }: SchoolPlan,
  of: WrittenClass,
  count: number = assignments.length,
) {
  for (let number = 0; number < count; number++) {
    const { Title, Content, files, due } = assignments[number % assignments.length] ?? assignments[0]
    const DueDate = at(daysBefore(pen.today, -due), '00:00:00.000')
    const { AssignmentID: FK_AssignmentID } = pen.write(
      'Assignment',
      {
        FK_SchoolID: schoolID,
        FK_CourseID: of.courses[0]?.CourseID,
        FK_SemesterID: semesterID,
        FK_CreatorUserID: of.teacherID,
        Title: count > assignments.length ? `${Title} ${number + 1}` : Title,
        Content,
        Type: 1,
        DueDate,
        Status: 0,
        IsDone: due < 0,
      },
      6,
    )
    const link = { FK_AssignmentID, DueDate, Status: 0, IsDone: false }
    if (due === 7) {
      for (const { StudentID } of of.students.slice(0, 2)) {
        pen.write('AssignmentStudent', { ...link, FK_StudentID: StudentID }, 6)
      }
    } else pen.write('AssignmentClass', { ...link, FK_ClassID: of.row.ClassID }, 6)

    for (const Name of files) {
      const [ExtensionType, MimeType] = kinds[Name.endsWith('pdf') ? 'pdf' : Name.endsWith('png') ? 'png' : 'wav']
      const { AttachmentID } = pen.write(
        'Attachment',
        {
          FK_SemesterID: semesterID,
          CreatorUserID: of.teacherID,
          Name,
          Url: `${ownAddress}/files/${Name}`,
          Length: sampleFile(Name)?.length,
          ExtensionType,
          MimeType,
          Status: 0,
        },
        6,
      )
      pen.write('AssignmentAttachment', { FK_AssignmentID, FK_AttachmentID: AttachmentID }, 6)
    }
  }
}
