/*
 * Builds the small web pages that the application opens, from a table of titles and texts keyed by
 * path. page looks the path up and fills one HTML frame; entries marked as sections also get
 * buttons, a line for a recording and a script. That script keeps its step in the address's hash,
 * so that the browser's back button returns to the step before, and tells the surrounding
 * application about it. The server stores nothing for this: an answer depends on the path alone.
 */
import type { Answer } from './http'

interface Page {
  title: string
  text: string
  /** A section of the service: it has pages of its own and may ask the application for a recording. */
  isSection?: true
  /** Leads to an online class, which has to open outside the application. */
  hasClassLink?: true
}

/** One page for each web address that the application opens. The keys are the paths below the pages' address. */
const pages: Readonly<Record<string, Page>> = {
  site: { title: 'همراه معلم', text: 'دفتر کلاس، نمره‌ها و گفت‌وگو با خانواده‌ها، همه در یک برنامه.' },
  offer: { title: 'پیشنهاد ویژه', text: 'تا پایان ماه، ثبت نام مدرسهٔ شما نیم‌بهاست.' },
  video: { title: 'آشنایی با برنامه', text: 'در این ویدیو حضور و غیاب و ثبت نمره را گام به گام می‌بینید.' },
  'register-school': { title: 'ثبت نام مدرسه', text: 'مدرسهٔ خود را معرفی کنید تا همکاران ما با شما تماس بگیرند.' },
  instagram: { title: 'صفحهٔ اینستاگرام', text: 'خبرها و نکته‌های کوتاه آموزشی.' },
  telegram: { title: 'کانال تلگرام', text: 'خبرهای برنامه و پاسخ پرسش‌های پرتکرار.' },
  'telegram-support': {
    title: 'پشتیبانی در تلگرام',
    text: 'پرسش خود را بنویسید؛ همکاران ما هر روز از ۸ تا ۱۶ پاسخ می‌دهند.',
  },
  eitaa: { title: 'پشتیبانی در ایتا', text: 'پرسش خود را بنویسید؛ همکاران ما هر روز از ۸ تا ۱۶ پاسخ می‌دهند.' },
  market: { title: 'بازار برنامه', text: 'تازه‌ترین نسخهٔ همراه معلم را از اینجا بگیرید.' },
  banner: { title: 'نوروز در کلاس', text: 'ده فعالیت ساده برای روزهای پایانی سال.', isSection: true },
  'online-exam': {
    title: 'آزمون آنلاین',
    text: 'آزمون‌های کلاس خود را اینجا بسازید و برگه‌ها را ببینید.',
    isSection: true,
  },
  assignments: { title: 'تکلیف حرفه‌ای', text: 'تکلیف‌های صوتی و تصویری کلاس شما.', isSection: true },
  tamrik: { title: 'تمریک', text: 'تمرین‌های کوتاه روزانه برای هر درس.', isSection: true, hasClassLink: true },
  'management-report': { title: 'گزارش مدیریتی', text: 'نمای کلی حضور و نمره‌های مدرسه.', isSection: true },
  'version-check': { title: 'آزمایش بخش‌های وب', text: 'این صفحه برای آزمودن نشانی‌هاست.', isSection: true },
  'report/MobileStudentReport.aspx': {
    title: 'کارنامهٔ دانش‌آموز',
    text: 'روند نمره‌ها و حضور دانش‌آموز در این نیم‌سال.',
  },
}

/**
 * The way in which a section talks with the application. On a phone the application puts its answers into the page;
 * in a browser's frame both sides send texts, an uploaded recording as {"nativeFileObj": …}.
 */
const sectionScript = `
const tell = (text) => window.ReactNativeWebView ? window.ReactNativeWebView.postMessage(text) : parent.postMessage(text, '*')
const names = ['گام نخست', 'گام دوم', 'گام سوم']
const step = () => Number(location.hash.slice(1)) || 0
const show = () => { document.getElementById('step').textContent = names[step()] }
const tellStep = () => { show(); if (!window.ReactNativeWebView) tell(location.href) }
const go = () => { history.pushState(null, '', '#' + Math.min(step() + 1, names.length - 1)); tellStep() }
addEventListener('popstate', tellStep)
addEventListener('message', ({ source, data }) => {
  if (source !== parent || typeof data !== 'string' || !data.startsWith('{"nativeFileObj"')) return
  window.nativeFileObj = JSON.parse(data).nativeFileObj
  document.getElementById('refreshbutton').click()
})
const heard = () => {
  const file = window.nativeFileObj
  document.getElementById('recording').textContent = file ? 'صدای شما رسید: ' + file.name : 'صدایی نرسید.'
}
show()`

/**
 * The script has to stand last, since its final call fills the element `step`, which must exist by
 * then. The button `refreshbutton` is hidden but needed: when a recording arrives by message, the
 * script clicks it, and `heard` then shows the file's name. From `#1` the first button leads to
 * `#2`, where the step stays, as 2 is the last index of the three names.
 */
const section = `<p id="step"></p><button onclick="go()">ادامه</button>
<button onclick="tell('record')">ضبط صدا</button><button id="refreshbutton" onclick="heard()" hidden>تازه کردن</button>
<p id="recording" role="status"></p><script>${sectionScript}</script>`

/**
 * Calls `tell`, which only the section's script defines, so an entry with `hasClassLink` needs
 * `isSection` as well. The button doesn't navigate; it sends the address as text and leaves the
 * opening to the application.
 */
const classLink = `<button onclick="tell(location.origin + '/site?bbb')">کلاس آنلاین</button>`

/**
 * Put into each page directly, so that a page needs no second request for its looks.
 */
const style = `body{margin:0;min-height:100vh;display:grid;place-items:center;background:#f3f4fb;color:#2b2c4a;font:17px/1.9 Vazirmatn,Tahoma,sans-serif}
main{margin:24px;padding:28px 24px;max-width:420px;background:#fff;border-radius:20px;box-shadow:0 8px 30px #2a2aa014;text-align:center}
h1{margin:0 0 8px;font-size:22px;color:#2a2aa0}p{margin:8px 0}
button{margin:8px 4px;padding:8px 22px;border:0;border-radius:22px;background:#2a2aa0;color:#fff;font:inherit}button[hidden]{display:none}`

/**
 * The query plays no part: `/site?bbb` shows the same page as `/site`. Only the first slash is cut
 * off, which is why a key such as `report/MobileStudentReport.aspx` keeps its inner one.
 */
export function page({ pathname }: URL): Answer {
  const name = pathname.slice(1)
  // Without the check for own keys, a path such as `/constructor` would find what every object
  // inherits and pass for a page.
  const found = Object.hasOwn(pages, name) ? pages[name] : undefined
  const { title, text, isSection, hasClassLink }: Page = found ?? {
    title: 'صفحه پیدا نشد',
    text: 'نشانی را بررسی کنید.',
  }
  // An unknown path still gets a readable page, but with status 404. Titles and texts go into the
  // HTML as they stand, so a `<` or `&` in the table has to be written as an HTML entity.
  return {
    status: found ? 200 : 404,
    type: 'text/html; charset=utf-8',
    body: `<!doctype html><html lang="fa" dir="rtl"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${title}</title><style>${style}</style><main><h1>${title}</h1><p>${text}</p>${isSection ? section : ''}${hasClassLink ? classLink : ''}</main></html>`,
  }
}
