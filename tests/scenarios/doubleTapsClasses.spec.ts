import { fa } from '../../texts/fa'
import { box } from '../pages/box'
import { classEditor, classList, classPage } from '../pages/classes'
import { onView } from '../pages/onView'
import { expectOneEffectEach, gaps } from '../support/doubleTap'
import { isIn, nameOf, ninthID, openClass, own, seventhID } from '../support/ownClasses'
import { test } from '../support/scenario'
import { signInToHome } from '../support/signIn'

test.skip(!!process.env.PICTURES, 'Pictures are taken too slowly for a double tap.')

test('an own class is made and deleted once, with the picture that was chosen', async ({ page, service }) => {
  await signInToHome(page)
  const [list, editor, view] = [classList(page), classEditor(page), classPage(page)]
  const { button } = box(page)
  await list.open(own.school)
  await list.new.click()
  // The pattern takes in the whole name, so only the three ninth-base courses on show in the form
  // are matched, and not other buttons that mention one.
  const courses = page.getByRole('button', { name: /^(ریاضی|علوم|ادبیات) نهم$/ })
  const pictures = new Set<string | null>()
  const nameOfRound = (round: number) => `المپیاد ${round}`
  await expectOneEffectEach(page, {
    picture: {
      open: async (round) => {
        await editor.changePicture.click()
        // Another picture is chosen in each round, 5 in round 0 and 6 in round 1, so that every
        // choice can be told from the last.
        return button(`${fa.gallery_photo} ${round + 5}`)
      },
      // The set remembers each picture address seen so far, and its size is the count: a new
      // picture raises it by one, the same one leaves it alone. Without an image the short timeout
      // ends in null, which is also remembered as one value.
      count: async () =>
        pictures.add(
          await editor.changePicture
            .locator('img')
            .getAttribute('src', { timeout: 500 })
            .catch(() => null),
        ).size,
      leavesAt: editor.name,
    },
  })
  await editor.chooseBase('پایهٔ نهم')
  await editor.tickCourses('ریاضی نهم', 'علوم نهم', 'ادبیات نهم')
  await expectOneEffectEach(page, {
    'course that is taken away': {
      // When a course goes, the next one becomes the first. A second tap that took effect could
      // therefore remove another course, and the count would rise by two.
      open: async () => courses.first(),
      // With three gaps and the three ticked courses this starts at 0 and reaches 1 after the
      // first removal.
      count: async () => gaps.length - (await courses.count()),
      leavesAt: editor.name,
    },
    class: {
      open: async (round) => {
        // Round 0 uses the editor that is already open and holds the chosen picture. Later rounds
        // start on the page of the class just made, and have to go back to the list for a new
        // form.
        if (round > 0) {
          await view.back.click()
          await list.new.click()
        }
        await editor.name.fill(nameOfRound(round))
        await editor.chooseBase('پایهٔ هفتم')
        await editor.tickCourses('ریاضی')
        return editor.add
      },
      count: () => service.rows('Class').length,
      leavesAt: view.newStudent,
    },
  })
  await view.back.click()
  await expectOneEffectEach(page, {
    deletion: {
      open: async (round) => {
        // Finds the classes by the names given in the case above, so this case can't run more
        // rounds than that one did.
        await list.class(nameOfRound(round)).click()
        await view.choose(fa.ClassesManagement_ClassStudents_dropDown_deleteClass)
        return button(fa.global_yes)
      },
      // Counts the requests and not the missing rows, so a second DELETE for a class already gone
      // would show as well.
      count: () => service.requests('v2/SchoolClasses').filter(({ method }) => method === 'DELETE').length,
      leavesAt: list.new,
    },
  })
})

test('a student joins a class, gets another name and leaves it once, and parents are invited once', async ({
  page,
  service,
}) => {
  // Both lists are taken once, before anything changes. The cases below pick students by their
  // place in them, which stays the same while students come and go.
  const [known, members] = [
    service.rows('Student').filter(isIn(ninthID)),
    service.rows('Student').filter(isIn(seventhID)),
  ]
  // The first three members lose their parents' details before the class is opened, so that there
  // is someone to invite in rounds 0 to 2.
  for (const { StudentID } of members.slice(0, 3))
    service.change('Student', Number(StudentID), { CellphoneMother: null, HasParents: false })
  const view = await openClass(page, own.seventh)
  const { button, field, dialog } = box(page)
  const inClass = () => service.rows('Student').filter(isIn(seventhID)).length
  const member = (round: number) => nameOf(members[round] ?? {})
  await expectOneEffectEach(page, {
    invitation: {
      open: async (round) => {
        await view.invite(member(round)).click()
        await field(`${fa.mobileNumberString}: ${fa.invite_parent_mother}`).fill('09123456789')
        return button(fa.ClassesManagement_invite_send)
      },
      count: () => service.rows('Invitation').length,
      leavesAt: view.newStudent,
    },
    'known name': {
      open: async (round) => {
        const student = known[round] ?? {}
        await view.type(String(student.FirstName), String(student.LastName))
        // The name typed belongs to a student of the ninth class. Choosing the radio button with
        // that class in its label takes the known student instead of a new one of the same name.
        await dialog.getByRole('radio', { name: `${nameOf(student)}، ${own.ninth}` }).click()
        return button(fa.global_confirm)
      },
      count: inClass,
      leavesAt: view.newStudent,
    },
    'new name': {
      open: async (round) => {
        // The form may still be open from before; the button is needed only when it isn't.
        if (!(await view.firstName.isVisible())) await view.newStudent.click()
        await view.firstName.fill(`نگار ${round}`)
        await view.lastName.fill('نورسیده')
        return onView(page).button(fa.global_submit)
      },
      count: inClass,
      leavesAt: view.newStudent,
    },
    'other name': {
      open: async (round) => {
        await view.chooseFor(member(round), fa.ClassesManagement_ClassStudents_dropDown_editStudent)
        await onView(page).field(fa.ClassesManagement_StudentProfile_firstNameLabel).fill(`نازنین ${round}`)
        return onView(page).button(fa.global_submit)
      },
      count: () => service.rows('Student').filter(({ FirstName }) => String(FirstName).startsWith('نازنین ')).length,
      leavesAt: view.newStudent,
    },
    'leaving the class': {
      open: async (round) => {
        // The case above has renamed members from place 0 on, so their old names no longer find
        // them. This one starts at place 3: round 0 takes out member 3, round 1 member 4.
        await view.chooseFor(member(round + 3), fa.ClassesManagement_ClassStudents_dropDown_deleteStudentFromClass)
        return button(fa.global_yes)
      },
      // Negated because leaving makes the class smaller: from 20 students to 19 the count goes
      // from -20 to -19, up by one.
      count: () => -inClass(),
      leavesAt: view.newStudent,
    },
    'registered student': {
      open: async (round) => {
        await view.choose(fa.ClassesManagement_ClassStudents_dropDown_chooseStudent)
        // Puts back the same students that the case above took out, which is why it also adds 3 to
        // the round. The name is matched only at the start of the label, as more text may follow
        // it.
        await page.getByRole('checkbox', { name: new RegExp(`^${member(round + 3)}`) }).click()
        return onView(page).button(fa.ClassesManagement_assignStudentsToClass_addStudents)
      },
      count: inClass,
      leavesAt: view.newStudent,
    },
  })
})
