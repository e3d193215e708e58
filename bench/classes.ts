/*
 * Fills one of the teacher's own schools up to 1,500 students through the service, then times
 * ticks in the list from which a class chooses its students.
 */
import { schools } from '../standin/world/accounts'
import { classList, classPage } from '../tests/pages/classes'
import { fa } from '../texts/fa'
import { onSlowPhone } from './common/slowPhone'

void onSlowPhone(async ({ page, service, timeTaps }) => {
  const place = { FK_SchoolID: schools.maryamsOwn.schoolID, FK_CurrentSemesterID: schools.maryamsOwn.semesterID }
  // Counts from what is there: with 1,200 students it adds 300, named 1200 to 1499.
  for (let number = service.rows('Student', place).length; number < 1500; number++) {
    service.insert('Student', { ...place, FirstName: 'دانش‌آموز', LastName: String(number), ClassIDs: [] })
  }
  await classList(page).open('کلاس‌های مریم')
  await classList(page).class('تقویتی هفتم').click()
  await classPage(page).choose(fa.ClassesManagement_ClassStudents_dropDown_chooseStudent)
  const rows = page.getByRole('checkbox')
  await rows.first().waitFor()
  await timeTaps('from the tap on one of 1,500 students to the tick', (round) => rows.nth(round % 5))
})
