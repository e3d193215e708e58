import { ownAddress } from '../hosts'
import type { WrittenClass } from './classes'
import type { Pen } from './pen'
import type { SchoolPlan, Setting } from './setting'

/** A text as teachers type it on their phones: by its class others know that it holds plain lines. */
const typed = (text: string) =>
  `<div class="typed-news" style="text-align: right;">${text.replaceAll('\n', '<br>')}</div>`

/** A text from the office's own program, with all that HTML allows. */
const foreign = `<p>کارهای دانش‌آموزان از <b>شنبه</b> در کتابخانه به نمایش گذاشته می‌شود.<br/>
برنامهٔ هر روز: <a href="https://example.com/program">برنامهٔ جشنواره</a></p>
<script>document.body.textContent = 'این متن نباید دیده شود.'</script>
<ul><li>شنبه: زیست‌شناسی</li><li>یکشنبه: فیزیک &amp; شیمی</li></ul>`

const news = [
  [
    'جلسهٔ خانواده‌ها',
    typed(
      'جلسهٔ این ماه روز دوشنبه ساعت ۱۶ در سالن مدرسه برگزار می‌شود.\n\nلطفا کارنامهٔ میان‌ترم را همراه داشته باشید.',
    ),
    0,
  ],
  ['تعطیلی فردا', typed('به علت آلودگی هوا مدرسه فردا تعطیل است و کلاس‌ها برخط برگزار می‌شود.'), 0],
  ['جشنوارهٔ علوم', foreign, 1],
  ['مسابقهٔ کتاب‌خوانی', typed('سه کتاب این ماه را از کتابخانه بگیرید و تا پایان ماه خلاصهٔ آن را بنویسید.'), 1],
  ['چگونه درس بخوانیم؟', typed('زمان مطالعه را به بخش‌های ۲۵ دقیقه‌ای تقسیم کنید و میان آن‌ها کمی استراحت کنید.'), 2],
] as const

const albums = [
  ['اردوی باغ گیاه‌شناسی', 'روزی در میان درختان', 3, 5],
  ['کاردستی‌های بهاری', 'کارهای کلاس هنر', 4, 3],
] as const

const picture = (number: number) => `${ownAddress}/files/landscape-${number}.png`

export function writeNews(
  pen: Pen,
  { schoolID, semesterID }: SchoolPlan,
  { categories }: Setting,
  classes: readonly WrittenClass[],
) {
  const { write } = pen
  const place = { FK_SchoolID: schoolID, FK_SemesterID: semesterID }
  const teacherID = classes[0]?.teacherID
  // In the order of their making: ids tell which is newer.
  for (const [index, [Title, Content, category]] of [...news.entries()].reverse()) {
    const daysAgo = index * 4 + 1
    const image =
      index % 2 === 0
        ? write('Image', { Name: 'news.png', Url: picture(index), ThumbUrl: picture(index) }, daysAgo)
        : undefined
    const { NewsID } = write(
      'News',
      {
        ...place,
        Title,
        Content,
        FK_CategoryID: categories[category]?.CategoryID,
        CategoryName: categories[category]?.Name,
        FK_CreatorUserId: teacherID,
        ImageUrl: image?.Url ?? null,
        FK_ImagesID: image?.ImageID ?? null,
        SourceName: 'دفتر مدرسه',
      },
      daysAgo,
    )
    for (const { row } of index === 3 ? classes.slice(0, 1) : classes) {
      write('NewsClass', { FK_NewsID: NewsID, FK_ClassID: row.ClassID }, daysAgo)
    }
  }
  for (const [index, [Title, Description, category, pictures]] of albums.entries()) {
    const { GalleryID: FK_GalleryID } = write(
      'Gallery',
      {
        ...place,
        Title,
        Description,
        FK_CategoryID: categories[category]?.CategoryID,
        CategoryName: categories[category]?.Name,
        FK_CreatorUserID: teacherID,
        Type: 0,
        Status: 1,
      },
      10,
    )
    for (const { row } of classes) write('GalleryClass', { FK_GalleryID, FK_ClassID: row.ClassID, Status: 1 }, 10)
    for (let count = 0; count < pictures; count++) {
      const Url = picture(20 + index * 10 + count)
      const { ImageID } = write('Image', { Name: `${count + 1}.png`, Url, ThumbUrl: Url }, 10)
      write('GalleryImage', { FK_GalleryID, FK_ImageID: ImageID, ImageUrl: Url }, 10)
    }
  }
}

/** The school that strangers see before anybody has signed in; its categories are known to the application. */
export function writeOpenSchool({ write }: Pen, schoolID: number) {
  const SemesterID = 24
  write('Semester', { SemesterID, FK_SchoolID: schoolID, Name: '2026' })
  write('School', {
    SchoolID: schoolID,
    Name: 'Green Hill School',
    FK_CurrentSemesterID: SemesterID,
    CurrentSemesterName: '2026',
    Type: 0,
  })
  write('Category', { CategoryID: 140, FK_SchoolID: schoolID, Section: 0, Name: 'General', Type: 3, Status: 1 })
  const titles = [
    'Welcome back',
    'Science week',
    'New library hours',
    'School trip to the lake',
    'Parents evening',
    'Reading club',
    'Garden project',
    'Winter concert',
  ]
  for (const [index, Title] of [...titles.entries()].reverse()) {
    const Content = `<p>${Title}: everything you need to know is on the board next to the main door.</p>`
    const news = {
      Title,
      Content,
      FK_CategoryID: 140,
      CategoryName: 'General',
      ImageUrl: picture(index),
      SourceName: 'School office',
    }
    write('News', { ...news, FK_SchoolID: schoolID, FK_SemesterID: SemesterID }, index + 1)
  }
}
