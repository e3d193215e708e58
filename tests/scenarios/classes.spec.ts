import type { Page } from '@playwright/test'

import { freeCellphone } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { box } from '../pages/box'
import { classEditor, classList, classPage } from '../pages/classes'
import { home } from '../pages/home'
import { onView } from '../pages/onView'
import { loginConfirm, loginForm, presentation, register } from '../pages/start'
import { syncBox } from '../pages/sync'
import { own } from '../support/ownClasses'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'

/**
 * The words are trimmed so that a space at either end of a text plays no part in the search. A
 * string given to getByText matches any part of an element's text, so an alert may say more than
 * these words.
 */
const alert = (page: Page, words: string) => page.getByRole('alert').getByText(words.trim())

test('a new teacher makes the first class, which is offered at home', async ({ page, service, picture }) => {
  await presentation(page).enter()
  await home(page).signIn.click()
  await loginForm(page).send(freeCellphone)
  await loginConfirm(page).send()
  await register(page).send('زهرا', 'رضایی')
  await syncBox(page).done.click()

  const [list, editor] = [classList(page), classEditor(page)]
  await expect(onView(page).text(fa.newClass_Title2)).toBeVisible()
  // The way to the office is hidden as long as there is no class; near the end, with one class
  // made, the same locator is clicked.
  await expect(list.office).toBeHidden()
  await picture('classes-none')
  await list.new.click()
  // The form reports one gap at a time, in a fixed order: first the name, then the base, then the
  // courses. Each attempt fills just the gap reported before, so a change of that order in the
  // form breaks these steps.
  await editor.add.click()
  await expect(alert(page, fa.snackBar_class_noName)).toBeVisible()
  await editor.name.fill('ریاضی عصر')
  await editor.add.click()
  await expect(alert(page, fa.snackBar_class_noClassBase)).toBeVisible()

  // Only the first request for courses is held (times: 1). The seventh base asks first and waits,
  // the ninth asks second and is answered, and then the first answer is let go. The late answer
  // for the seventh must not replace the courses of the ninth.
  const answerFirst = service.hold({ path: 'v2/Courses', times: 1 })
  await editor.chooseBase('پایهٔ هفتم')
  await editor.chooseBase('پایهٔ نهم')
  answerFirst()
  // An answer that is rightly ignored leaves no trace on the page to wait for, so a fixed pause
  // gives it time to arrive before the courses are looked at.
  await page.waitForTimeout(500)
  await editor.add.click()
  await expect(alert(page, fa.snackBar_class_noCourses)).toBeVisible()
  await editor.courses.click()
  // Given an array, toHaveText checks the number and the order of the checkboxes too, so one
  // course left over from the seventh base would fail here.
  await expect(box(page).dialog.getByRole('checkbox')).toHaveText(['ریاضی نهم', 'علوم نهم', 'ادبیات نهم'])
  await picture('class-courses')
  await page.keyboard.press('Escape')
  // The next step works with the courses again, so the dialog has to be gone before it starts.
  await box(page).dialog.waitFor({ state: 'hidden' })
  await editor.tickCourses('ریاضی نهم', 'علوم نهم')
  await picture('class-complete')
  await editor.add.click()
  await expect(onView(page).text(fa.newStudent_newStudent2)).toBeVisible()
  await picture('class-new')

  await classPage(page).back.click()
  await expect(list.class('ریاضی عصر')).toContainText('ریاضی نهم، علوم نهم')
  // The first row goes to made and the rest to others; an empty others shows that the class wasn't
  // stored twice.
  const [made, ...others] = service.rows('Class', { Name: 'ریاضی عصر' })
  expect(others).toEqual([])
  // Two courses were ticked, so two linking rows are due. With no class stored, others would still
  // be empty and the search would go on with ID 0 instead of throwing.
  expect(service.rows('ClassCourse', { FK_ClassID: made?.ClassID ?? 0 })).toHaveLength(2)
  await picture('classes-first')
  await list.office.click()
  await home(page).current(fa.allClasses).click()
  await box(page).button('ریاضی عصر').click()
  await expect(home(page).current('ریاضی عصر')).toBeVisible()
})

test('a class that the service doesn’t take stays in its form until it does; the deleted one is current no more', async ({
  page,
  service,
  context,
  picture,
}) => {
  await signInToHome(page)
  await classList(page).open(own.school)
  await classList(page).new.click()
  const editor = classEditor(page)
  await editor.name.fill('المپیاد')
  // The eighth base has no courses here, so opening the course field gives an alert. The form
  // stays usable, and choosing the seventh base puts it right.
  await editor.chooseBase('پایهٔ هشتم')
  await editor.courses.click()
  await expect(alert(page, fa.snackBar_class_noExistCourses)).toBeVisible()
  await editor.chooseBase('پایهٔ هفتم')
  await editor.tickCourses('ریاضی')
  await editor.changePicture.click()
  // Seeing picture 9 shows that the gallery has been filled before picture 2 is taken from it.
  await expect(box(page).button(`${fa.gallery_photo} 9`)).toBeVisible()
  await picture('class-pictures')
  await box(page).button(`${fa.gallery_photo} 2`).click()
  // Three attempts follow with the form untouched between them: the first gets status 500, the
  // second finds no network, and the third gets through. The third can succeed only if the form
  // has kept the name, course and picture.
  service.misbehave({ path: 'v2/SchoolClasses', method: 'POST', status: 500, times: 1 })
  await editor.add.click()
  await expect(alert(page, fa.global_Error_Fa)).toBeVisible()
  await context.setOffline(true)
  await editor.add.click()
  await expect(alert(page, fa.global_NoInternet)).toBeVisible()
  await context.setOffline(false)
  await editor.add.click()
  const students = classPage(page)
  await expect(students.newStudent).toBeVisible()
  const [made, ...others] = service.rows('Class', { Name: 'المپیاد' })
  // Three taps on the add button have to leave one row, so neither failed attempt may have stored
  // anything.
  expect(others).toEqual([])
  expect(made?.ImageUrl).toMatch(/^http/)

  await students.choose(fa.ClassesManagement_ClassStudents_dropDown_editClass)
  // Saving without a change is refused with an alert, and the form stays open for the new name.
  await editor.save.click()
  await expect(alert(page, fa.class_management_no_item_to_edit)).toBeVisible()
  await editor.name.fill('المپیاد ریاضی')
  await editor.save.click()
  await expect(page.getByRole('heading', { name: 'المپیاد ریاضی' })).toBeVisible()
  await students.back.click()
  await expect(classList(page).class('المپیاد ریاضی')).toBeVisible()
  await onView(page).button(fa.global_back).click()

  // The class is made the current one first; otherwise its deletion would have no choice at home
  // to undo, and the last check would prove nothing.
  await home(page).current(fa.allClasses).click()
  await box(page).button('المپیاد ریاضی').click()
  await expect(home(page).current('المپیاد ریاضی')).toBeVisible()
  await classList(page).open()
  await classList(page).class('المپیاد ریاضی').click()
  await students.choose(fa.ClassesManagement_ClassStudents_dropDown_deleteClass)
  await box(page).button(fa.global_yes).click()
  await expect(classList(page).new).toBeVisible()
  await onView(page).button(fa.global_back).click()
  await expect(home(page).current(fa.allClasses)).toBeVisible()
})
