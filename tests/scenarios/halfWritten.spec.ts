import { fa } from '../../texts/fa'
import { assignmentEditor, assignmentList } from '../pages/assignments'
import { examEditor, examList } from '../pages/exams'
import { newsEditor, newsPage } from '../pages/news'
import { onView } from '../pages/onView'
import { syncBox } from '../pages/sync'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'
import { storesOf } from '../support/stores'

const className = 'هفتم الف'

test('a half-written exam, homework and news item ask anew for what has gone with the semester, and are of the day of the save', async ({
  page,
  service,
  picture,
}) => {
  await page.clock.install()
  await page.reload()
  await signInToHome(page)
  const [exam, homework, item] = [examEditor(page), assignmentEditor(page), newsEditor(page)]
  const { button } = onView(page)
  const leave = async () => {
    while (await button(fa.global_back).count()) await button(fa.global_back).last().click()
  }
  await examList(page).open(className)
  await examList(page).add.click()
  await exam.title.fill('نیمه')
  await exam.chooseCourse('ریاضی')
  await exam.chooseType('میان‌ترم')
  await exam.chooseTime('start', 8, 0)
  await exam.chooseTime('end', 9, 30)
  await exam.tickClasses(className)
  await leave()
  await assignmentList(page).open()
  await assignmentList(page).add.click()
  await homework.title.fill('نیمه')
  await homework.description.fill('تمرین')
  await homework.chooseCourse('ریاضی')
  await homework.tickClasses(className)
  await leave()
  await newsPage(page).open()
  await newsPage(page).add.click()
  await item.chooseCategory('اطلاعیه‌ها')
  await item.tickClasses(className)
  await leave()

  const [category] = service.rows('Category', { Name: 'اطلاعیه‌ها' })
  service.remove('Category', Number(category?.CategoryID))
  service.startSemester(101)
  await page.reload()
  await page.getByRole('alertdialog').getByRole('button').click()
  await syncBox(page).done.click()

  await newsPage(page).open()
  await newsPage(page).add.click()
  await item.save.click()
  await expect(page.getByRole('alert').getByText(fa.snackBar_noCategory)).toBeVisible()
  await leave()
  const isRefused = (reason: string) => expect(page.getByRole('alert').getByText(reason)).toBeVisible()
  const nextDay = async () => page.clock.setSystemTime((await page.evaluate(() => Date.now())) + 86_400_000)
  await examList(page).open(className)
  await examList(page).add.click()
  await exam.save.click()
  await isRefused(fa.exam_add_alert_class)
  await picture('exam-withoutItsClass')
  await exam.tickClasses(className)
  await nextDay()
  await exam.save.click()
  await expect(examList(page).grades('نیمه')).toBeVisible()
  await leave()
  await assignmentList(page).open()
  await assignmentList(page).add.click()
  await homework.save.click()
  await isRefused(fa.assignment_add_alert_classorstudent)
  await homework.tickClasses(className)
  await nextDay()
  await homework.save.click()
  await expect(homework.save).toBeHidden()

  const saved = await (
    await storesOf(page)
  ).evaluate(({ Assignment, Class, Exam, ExamClass }) => ({
    days: [...Exam.GetNotSynced(), ...Assignment.GetNotSynced()].map((row) => [
      ('StartDate' in row ? row.StartDate : 'DueDate' in row ? row.DueDate : '')?.slice(0, 10),
      row.CreateDate?.slice(0, 10),
    ]),
    schools: ExamClass.GetNotSynced().map(({ FK_ClassID }) => Class.GetByClassID(FK_ClassID)?.FK_SchoolID),
  }))
  expect(saved.days).toHaveLength(2)
  for (const [day, created] of saved.days) expect(day).toBe(created)
  expect(saved.schools).toEqual([101])
})
