import { schools } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { attendance, studentAttendances } from '../pages/attendance'
import { box } from '../pages/box'
import { classBook } from '../pages/classBook'
import { examSheet } from '../pages/examSheet'
import { examList, reportCard } from '../pages/exams'
import { grades, studentGrades } from '../pages/grades'
import { discipline, notes } from '../pages/records'
import { closeBox, expectOneEffectEach, gaps } from '../support/doubleTap'
import { planExam } from '../support/exams'
import { isIn, nameOf } from '../support/ownClasses'
import { test } from '../support/scenario'
import { first, signInToClass } from '../support/sheets'
import { signInToHome } from '../support/signIn'
import { storesOf } from '../support/stores'

const className = 'هفتم الف'

test.skip(!!process.env.PICTURES, 'Pictures are taken too slowly for a double tap.')

test('a lesson’s boxes store once what is tapped twice', async ({ page, service }) => {
  for (const { GradeID } of service.rows('Grade')) service.remove('Grade', Number(GradeID))
  await signInToHome(page)
  const stores = await storesOf(page)
  const { button, dialog } = box(page)
  const lesson = classBook(page)

  const levels = grades(page)
  await levels.open(className)
  await levels.choose({ type: 'ارزشیابی توصیفی', course: 'ریاضی' })
  await page.getByRole('switch').click()
  const good = levels.level(fa.grade_qualitative_good).first()
  const storedGrades = () => stores.evaluate(({ Grade }) => Grade.GetNotSynced().length)
  await expectOneEffectEach(page, {
    level: {
      open: async () => {
        await good.click()
        return button(fa.grade_submit)
      },
      count: storedGrades,
      leavesAt: good,
    },
  })

  const name = ((await good.getAttribute('aria-label')) ?? '').replace(`${fa.grade_qualitative_good} `, '')
  await levels.student(name).click()
  const list = studentGrades(page)
  await expectOneEffectEach(page, {
    correction: {
      open: async (round) => {
        await list.edit.nth(round).click()
        await dialog.getByRole('radio', { name: fa.grade_qualitative_best }).click()
        return button(fa.grade_submit)
      },
      count: () => stores.evaluate(({ Grade }) => Grade.GetNotSynced().filter(({ Score }) => Score === 18).length),
      leavesAt: list.back.last(),
    },
    'question before a deletion': {
      open: async () => {
        await list.remove.first().click()
        return button(fa.global_yes)
      },
      count: async () => gaps.length - (await list.remove.count()),
      leavesAt: list.back.last(),
    },
  })
  await list.back.last().click()
  await levels.choose({ type: 'پرسش شفاهی' })
  await expectOneEffectEach(page, {
    'typed grade': {
      open: async (round) => {
        await levels.maximum.fill('20')
        await levels.fields.nth(round).fill('15')
        return levels.save
      },
      count: storedGrades,
      leavesAt: levels.maximum,
    },
  })

  const marks = attendance(page)
  const praise = discipline(page)
  const days = new Set<string | null>()
  await lesson.tab(fa.attendance_label).click()
  await expectOneEffectEach(page, {
    'minutes of a delay': {
      open: async (round) => {
        await marks.late.nth(round).click()
        await marks.minutes.fill('12')
        return marks.submit
      },
      count: () => stores.evaluate(({ Attendance }) => Attendance.GetNotSynced().length),
      leavesAt: marks.late.first(),
    },
    day: {
      open: async (round) => {
        await lesson.date.click()
        await button(fa.calendar_last_month).click()
        return page.getByRole('radio', { name: new RegExp(`^${10 + round} `) })
      },
      count: async () => days.add(await lesson.date.textContent()).size,
      leavesAt: marks.late.first(),
    },
  })
  await lesson.tab(fa.disciplinary).click()
  await expectOneEffectEach(page, {
    discipline: {
      open: async () => {
        await praise.praise(name).click()
        await praise.score.fill('3')
        return button(fa.disciplinary_submit_single)
      },
      count: () => stores.evaluate(({ Disciplinary }) => Disciplinary.GetNotSynced().length),
      leavesAt: praise.praise(name),
    },
  })
  await lesson.tab(fa.note_text).click()
  const note = notes(page)
  await note.of(name).click()
  await expectOneEffectEach(page, {
    note: {
      open: async (round) => {
        await note.field.fill(`یادداشت ${round}`)
        return note.save
      },
      count: () => stores.evaluate(({ Note }) => Note.GetNotSynced().length),
      leavesAt: note.field,
    },
  })
})

test('each reason that parents give for an absence is answered once', async ({ page, service }) => {
  const [student = {}] = service.rows('Student').filter(isIn(201))
  for (const { AttendanceID } of service.rows('Attendance', { FK_StudentID: student.StudentID }))
    service.remove('Attendance', Number(AttendanceID))
  const absence = {
    FK_StudentID: student.StudentID,
    FK_SemesterID: schools.ordinary.semesterID,
    Type: 0,
    Status: 0,
    IsTeacherSee: false,
  }
  for (const at of gaps.keys())
    service.insert('Attendance', { ...absence, ParentComment: `دلیل ${at}`, Date: `2026-12-0${at + 1} 08:00:00.000` })
  await signInToHome(page)
  const stores = await storesOf(page)
  const [tab, list] = [attendance(page), studentAttendances(page)]
  await tab.open(className)
  await classBook(page).search(String(student.LastName))
  await tab.student(nameOf(student)).click()
  await expectOneEffectEach(page, {
    answer: {
      open: async (round) => {
        await closeBox(page)
        await list.messages.nth(round).click()
        await list.answer.fill('بلا دور باشد')
        return list.send
      },
      count: () =>
        stores.evaluate(
          ({ Attendance }) => Attendance.GetNotSynced().filter(({ TeacherComment }) => TeacherComment).length,
        ),
      leavesAt: page.getByText('بلا دور باشد'),
      boxes: 1,
    },
  })
})

test('an exam’s grades become final by a tap of their own', async ({ page, service }) => {
  for (const { StudentID } of service.rows('Student').filter(isIn(201)).slice(1))
    service.change('Student', Number(StudentID), { ClassIDs: [] })
  await signInToClass(page, service)
  const stores = await storesOf(page)
  const [list, sheet] = [examList(page), examSheet(page)]
  const nameOfRound = (round: number) => `آزمون روز ${round}`
  for (const round of gaps.keys()) await planExam(page, { name: nameOfRound(round), classes: [first] })
  const leaveSheet = async () => {
    for (const _ of ['summary', 'sheet']) await sheet.back.last().click()
  }
  await list.open()
  await expectOneEffectEach(page, {
    summary: {
      open: async (round) => {
        if (round > 0) await leaveSheet()
        await list.grades(nameOfRound(round)).click()
        await sheet.whole.fill('15')
        return sheet.submit
      },
      leavesAt: sheet.finish,
    },
  })
  await leaveSheet()
  await expectOneEffectEach(page, {
    'final registration': {
      open: async (round) => {
        await list.grades(nameOfRound(round)).click()
        await sheet.submit.click()
        return sheet.finish
      },
      count: () => stores.evaluate(({ Grade }) => Grade.GetNotSynced().length),
      leavesAt: list.add,
    },
  })
})

test('grades that stand in the report card already are replaced by a tap of their own', async ({ page, service }) => {
  const Parts = [{ WorkPartID: 9, Title: 'بخش', Coulmns: [{ WorkPartCoulmnID: 91, Title: 'ستون' }] }]
  service.insert('WorkBook', { FK_SchoolID: schools.ordinary.schoolID, Name: 'کارنامهٔ تازه', Parts })
  await signInToHome(page)
  const card = reportCard(page)
  await examList(page).open(className)
  await examList(page).reportCard('آزمون فصل اول').click()
  await card.choose({ workBook: 'کارنامهٔ تازه' })
  await card.choose({ part: 'بخش', column: 'ستون' })
  await expectOneEffectEach(page, {
    move: {
      open: async () => {
        await closeBox(page)
        return card.move
      },
      count: () => service.requests('ExportScoreToWorkbookScore').length,
      leavesAt: box(page).dialog,
      boxes: 1,
    },
  })
})
