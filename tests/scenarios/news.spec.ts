import type { Page } from '@playwright/test'

import type { Standin } from '../../standin/server'
import { fa } from '../../texts/fa'
import { box } from '../pages/box'
import { home } from '../pages/home'
import { newsEditor, newsPage, newsPager } from '../pages/news'
import { onView } from '../pages/onView'
import { loginForm } from '../pages/start'
import { overlap } from '../support/overlap'
import { expect, test } from '../support/scenario'
import { openSecondPhone } from '../support/secondPhone'
import { signInToHome } from '../support/signIn'
import { storesOf } from '../support/stores'

const school = 101
const own = { name: 'کلاس‌های مریم', id: 102 }
const [meeting, dayOff, festival] = ['جلسهٔ خانواده‌ها', 'تعطیلی فردا', 'جشنوارهٔ علوم']
const [reading, lesson] = ['مسابقهٔ کتاب‌خوانی', 'چگونه درس بخوانیم؟']
const category = 'اطلاعیه‌ها'
const classes = ['هفتم الف', 'هفتم ب']
/** A message doesn't stay for long. */
const soon = { timeout: 2000 }
const photo = 'assets/images/png/icon.png'

const alert = (page: Page, words: string) => page.getByRole('alert').getByText(words.trim())
/**
 * One request goes out for each school, so a full fetch by this teacher raises the count by two.
 */
const pulls = (service: Standin) => service.requests('GetSubjectsBySemesterID').length
/**
 * Leaves out deleted links, so the result is the classes that an item reaches now.
 */
const links = (service: Standin, NewsID = 0) => service.rows('NewsClass', { FK_NewsID: NewsID, IsDeleted: false })

/**
 * Waits for the message that the news are updated, so that no fetch is still running when the
 * scenario counts requests or changes rows.
 */
async function openNews(page: Page) {
  await newsPage(page).open()
  await expect(alert(page, fa.news_update)).toBeVisible()
}

test('news are there without a connection or a session, in every school, and are fetched once when it returns', async ({
  page,
  service,
  context,
  picture,
}) => {
  await signInToHome(page)
  const news = newsPage(page)
  // Held so that the notice about loading stays long enough to be seen.
  const answer = service.hold({ path: 'GetSubjectsBySemesterID' })
  await news.open()
  await expect(onView(page).text(fa.getting_data)).toBeVisible()
  await picture('news-onTheirWay')
  answer()
  await expect(alert(page, fa.news_update)).toBeVisible()
  await expect(news.item(meeting)).toBeVisible()
  await picture('news')
  await news.back.click()

  await context.setOffline(true)
  await news.open()
  await expect(news.item(meeting)).toBeVisible()
  await news.category('آموزشی').click()
  await expect(news.item(lesson)).toBeVisible()
  await picture('news-of-category')
  await news.back.click()

  // Counted while offline, just before the connection returns, so that only the fetch caused by
  // its return is added.
  const before = pulls(service)
  await context.setOffline(false)
  const after = before + 2 // One for each school.
  await expect.poll(() => pulls(service)).toBe(after)
  await expect(alert(page, fa.news_update)).toBeVisible()
  // The connection drops and returns once more. The count at the end of this part is still the
  // same, so this must not start another fetch.
  await context.setOffline(true)
  await context.setOffline(false)
  await news.category('آموزشی').click()
  await expect(news.item(lesson)).toBeVisible()
  await news.back.click()
  await context.setOffline(true)
  await news.back.click()
  expect(pulls(service)).toBe(after)

  await home(page)
    .current(/^دبیرستان/)
    .click()
  await box(page).button(own.name).click()
  await expect(home(page).current(own.name)).toBeVisible()
  await context.setOffline(false)
  service.misbehave({ path: '', message: 'دوباره وارد شوید.', code: 3 })
  await news.open()
  // The service refuses the session, yet the stored news stay readable beside its words and the
  // way to sign in.
  await expect(news.item(meeting)).toBeVisible()
  await expect(onView(page).text('دوباره وارد شوید.')).toBeVisible()
  await picture('news-session-ended')
  await onView(page).button(fa.login_label).click()
  await loginForm(page).number.waitFor()
})

test('an item of two lines with signs reaches two classes, and everybody reads it as it was written', async ({
  page,
  service,
  browser,
  picture,
}) => {
  test.slow() // Two phones sign in.
  await signInToHome(page)
  await openNews(page)
  await newsPage(page).add.click()
  const editor = newsEditor(page)
  await picture('news-new')
  // Saving too early names one missing thing at a time: first the category, then the text.
  await editor.save.click()
  await expect(alert(page, fa.snackBar_noCategory)).toBeVisible()
  await editor.chooseCategory(category)
  await editor.title.fill('اردوی پاییز')
  await editor.tickClasses(...classes)
  await editor.save.click()
  await expect(alert(page, fa.snackBar_noDescription)).toBeVisible()
  await picture('news-withoutText')
  // The message must leave the button free within two seconds, as it would otherwise cover the way
  // to the text that it asks for.
  await expect.poll(() => overlap(page.getByRole('alert'), editor.openText), soon).toBe(false)
  await editor.openText.click()
  await editor.endText.click({ trial: true, timeout: 3000 }) // The message has made room for it.
  // Sixty lines, to see that a long text doesn't push either way out of the editor off the screen.
  await editor.words.fill('خط\n'.repeat(60))
  for (const way of [editor.endText, newsPage(page).back]) await expect(way).toBeInViewport({ ratio: 1 })
  await picture('news-text')
  // The signs have a meaning in HTML and the line break is easily lost, so both must come back
  // unchanged on the second phone.
  await editor.words.fill('خط یک: a < b & c\nخط دو')
  await page.keyboard.press('Escape') // As a phone's back button does.
  await picture('news-complete')
  const answer = service.hold({ path: 'PostSubjects' })
  await editor.save.click()
  await expect(page.getByRole('progressbar')).toBeVisible()
  await picture('news-sending')
  answer()
  await expect(alert(page, fa.news_addSuccess)).toBeVisible()
  await expect(newsPage(page).item('اردوی پاییز')).toBeVisible()

  // Whatever follows the first row lands in others, so an empty rest means that the item was
  // stored exactly once.
  const [item, ...others] = service.rows('News', { Title: 'اردوی پاییز' })
  expect(others).toEqual([])
  expect(item).toMatchObject({ FK_SchoolID: school, CategoryName: category, ImageUrl: null })
  expect(links(service, Number(item?.NewsID)).map(({ FK_ClassID }) => FK_ClassID)).toEqual([201, 202])

  const second = await openSecondPhone(browser)
  await openNews(second)
  await newsPage(second).item('اردوی پاییز').click()
  // This compares the text content, where the line break leaves no character and the two lines
  // touch. The next check reads the text as rendered, where the break appears.
  await expect(newsPager(second).text).toHaveText('خط یک: a < b & cخط دو')
  expect(await newsPager(second).text.innerText()).toContain('a < b & c\nخط دو')
})

test.describe('an interrupted save', () => {
  // In both cases the item is already stored when the save fails: once its class links are
  // refused, once the phone never hears that it was stored. Each fault strikes a single time, so
  // the second save can get through.
  const faults = [
    ['refused links', { path: 'PostSubjectSchoolClass', message: 'پذیرفته نشد.', times: 1 }],
    ['a lost answer', { path: 'PostSubjects', loseAnswer: true, times: 1 }],
  ] as const
  for (const [name, fault] of faults) {
    test(`goes on after ${name} where it stopped`, async ({ page, service }) => {
      await signInToHome(page)
      await openNews(page)
      await newsPage(page).add.click()
      const editor = newsEditor(page)
      await editor.choosePicture(photo)
      await editor.chooseCategory(category)
      await editor.title.fill('بازدید')
      await editor.tickClasses(...classes)
      await editor.write('فردا')
      service.misbehave(fault)
      await editor.save.click()
      await expect(alert(page, fa.news_errorNews)).toBeVisible()
      await expect(editor.title).toHaveValue('بازدید')
      // A changed title between the two tries shows that the second updates the stored item.
      // Adding another would leave two rows that begin with the same word, and the filter below
      // would find both.
      await editor.title.fill('بازدید از موزه')
      await editor.save.click()
      await expect(alert(page, fa.news_addSuccess)).toBeVisible()

      const [item, ...others] = service.rows('News').filter(({ Title }) => String(Title).startsWith('بازدید'))
      expect(others).toEqual([])
      expect(item).toMatchObject({ Title: 'بازدید از موزه' })
      expect(String(item?.ImageUrl)).toMatch(/^http/)
      expect(links(service, Number(item?.NewsID))).toHaveLength(2)
      // Both saves together upload the picture only once.
      expect(service.requests('GetFile.aspx')).toHaveLength(1)
    })
  }
})

test('a text from elsewhere stays as it is until somebody writes in it, and then keeps its words', async ({
  page,
  service,
  picture,
}) => {
  const [before] = service.rows('News', { Title: festival, FK_SchoolID: school })
  await signInToHome(page)
  await openNews(page)
  await newsPage(page).item(festival).click()
  const [pager, editor] = [newsPager(page), newsEditor(page)]
  await expect(pager.text).toContainText('برنامهٔ جشنواره')
  await picture('news-item')
  await pager.whole.click()
  await expect(pager.text).toContainText('فیزیک & شیمی')
  await picture('news-whole-text')
  await pager.back.click()

  await pager.edit()
  await picture('news-edit')
  // Opening and closing the text without typing must not count as a change, so saving sends
  // nothing.
  await editor.openText.click()
  await editor.endText.click()
  await editor.saveChange.click()
  await expect(alert(page, fa.news_dontEdit)).toBeVisible()
  expect(service.requests('PostSubjects')).toEqual([])

  await editor.openText.click()
  const words = await editor.words.inputValue()
  // The editor shows plain words: no markup and no leftover of the link to the whole text.
  expect(words).not.toMatch(/[<>]|دیده شود/)
  await editor.words.fill(`${words}\nخوش آمدید`)
  await pager.back.click()
  await editor.saveChange.click()
  await expect(alert(page, fa.news_editSuccess)).toBeVisible()
  await expect(pager.text).toContainText('خوش آمدید')
  const [after] = service.rows('News', { NewsID: before?.NewsID ?? 0 })
  // The stored content is markup, so the sign between the two subjects is written as an entity
  // there. The older words must survive next to the added ones.
  for (const word of ['شنبه', 'برنامهٔ جشنواره', 'زیست‌شناسی', 'فیزیک &amp; شیمی', 'خوش آمدید'])
    expect(after?.Content).toContain(word)
})

test('what colleagues do to an item while it is edited stays, and one that they delete comes back', async ({
  page,
  service,
}) => {
  // The defaults give 0 when no such row exists, which lets the lookup pass the type check.
  const [{ NewsID = 0 } = {}] = service.rows('News', { Title: reading, FK_SchoolID: school })
  const id = Number(NewsID)
  const text = () => service.rows('News', { NewsID })[0]?.Content
  await signInToHome(page)
  await openNews(page)
  const [pager, editor] = [newsPager(page), newsEditor(page)]
  await newsPage(page).item(reading).click()
  await pager.edit()
  await editor.tickClasses('هفتم ب')
  await editor.write('سه کتاب')
  // Done while the editor is open. The teacher ticked class 202 and changed the text; the
  // colleague changes the title and sets the links to 202 and 204. The save must keep the
  // colleague's title and the teacher's text, and 202 must appear once although both chose it.
  service.change('News', id, { Title: 'کتاب‌خوانی' })
  for (const link of links(service, id)) service.remove('NewsClass', Number(link.NewsClassID))
  for (const FK_ClassID of [202, 204]) service.insert('NewsClass', { FK_NewsID: id, FK_ClassID })
  await editor.saveChange.click()
  await expect(alert(page, fa.news_editSuccess)).toBeVisible()
  await expect(pager.title('کتاب‌خوانی')).toBeVisible()
  expect(text()).toContain('سه کتاب')
  expect(links(service, id).map(({ FK_ClassID }) => FK_ClassID)).toEqual([202, 204])

  await pager.edit()
  await editor.write('چهار کتاب')
  // The item and its links are deleted under the open editor. Saving must bring back the same item
  // under its old number, with both classes.
  service.remove('News', id)
  for (const link of links(service, id)) service.remove('NewsClass', Number(link.NewsClassID))
  await editor.saveChange.click()
  await expect.poll(() => service.rows('News', { NewsID, IsDeleted: false })).toHaveLength(1)
  await expect.poll(() => links(service, id).map(({ FK_ClassID }) => FK_ClassID)).toEqual([202, 204])
  expect(text()).toContain('چهار کتاب')
  await expect(pager.title('کتاب‌خوانی')).toBeVisible()
})

test('a school between two semesters keeps its news, those of the others are fetched, and without others a teacher reads why', async ({
  page,
  service,
}) => {
  await signInToHome(page)
  await openNews(page)
  await newsPage(page).back.click()
  // Changes the school in the device's own store, not at the service.
  const endSemester = async (SchoolID: number) =>
    (await storesOf(page)).evaluate(
      ({ School }, ended) => School.Insert([{ SchoolID: ended, FK_CurrentSemesterID: null }]),
      SchoolID,
    )
  await endSemester(school)
  const before = pulls(service)
  await openNews(page)
  await expect(newsPage(page).item(meeting)).toBeVisible()
  // Only the school that still has a semester is asked, so one request instead of two.
  expect(pulls(service)).toBe(before + 1)
  await newsPage(page).back.click()

  await endSemester(own.id)
  await newsPage(page).open()
  // With no semester left in either school there is nothing to fetch; the teacher reads the reason
  // and the stored news remain.
  await expect(alert(page, fa.global_semesterEmptyError)).toBeVisible()
  await expect(newsPage(page).item(meeting)).toBeVisible()
})

test('a new category whose answer is lost exists once', async ({ page, service }) => {
  await signInToHome(page)
  await openNews(page)
  await newsPage(page).addCategory.click()
  await box(page).field(fa.category_name).fill('ورزش')
  service.misbehave({ path: 'PostCategory', loseAnswer: true, times: 1 })
  await box(page).button(fa.category_createButton).click()
  await expect(box(page).text(fa.global_Error_Fa)).toBeVisible()
  // The service already has the category from the first press, so the second must end well without
  // adding another.
  await box(page).button(fa.category_createButton).click()
  await expect(newsPage(page).category('ورزش')).toBeVisible()
  expect(service.rows('Category', { Name: 'ورزش' })).toHaveLength(1)
})

test('after the deletion of the last item the pager shows the one before, and closes when nothing is left', async ({
  page,
  service,
  picture,
}) => {
  await signInToHome(page)
  await openNews(page)
  const [news, pager] = [newsPage(page), newsPager(page)]
  await news.category(category).click()
  await news.item(dayOff).click()
  await expect(pager.title(dayOff)).toBeVisible()

  // The refused deletion must leave the item in the pager; only the second try removes it.
  service.misbehave({ path: 'PostSubjects', message: 'پذیرفته نشد.', times: 1 })
  await pager.remove()
  await expect(alert(page, fa.news_errorNews)).toBeVisible()
  await expect(pager.title(dayOff)).toBeVisible()

  await pager.remove()
  await expect(alert(page, fa.news_deleteSuccess)).toBeVisible()
  // The category holds two items, and the deleted one was the last, so the pager falls back to the
  // one before.
  await expect(pager.title(meeting)).toBeVisible()
  await expect.poll(() => overlap(page.getByRole('alert'), pager.whole), soon).toBe(false)
  // This deletes the remaining item, after which the pager has nothing to show and the empty list
  // appears.
  await pager.remove()
  await expect(page.getByText(fa.news_emptyLastNews)).toBeVisible()
  await picture('news-none')
  expect(service.rows('News', { FK_SchoolID: school, CategoryName: category, IsDeleted: false })).toEqual([])
})
