/*
 * Runs the scripts for a phone's web view in a jsdom window and checks what they leave there:
 * storage, cookies, posted addresses and the value a click finds.
 */
import { JSDOM } from 'jsdom'

import { emptySite, followScript, recordingScript, turnOf } from './pageScripts'

/**
 * The address gives the page an origin, without which jsdom refuses `localStorage`; 'outside-only'
 * lets `page.eval` work.
 */
const openPage = () =>
  new JSDOM('<button id="refreshbutton">', { url: 'https://exams.example/', runScripts: 'outside-only' }).window

test('what a page keeps is there again for the same teacher, and gone for the next one', () => {
  const page = openPage()
  const visit = (teacher: number) => {
    page.eval(emptySite(turnOf(teacher).turn))
    const found = [page.localStorage.getItem('draft'), page.document.cookie]
    page.localStorage.setItem('draft', `of ${teacher}`)
    page.document.cookie = `signedIn=${teacher}`
    return found
  }
  // The second visit of 7 stays in the same turn and finds its draft. 8 begins another turn, and
  // so does 7 on coming back, so both find nothing.
  expect([7, 7, 8, 7].map(visit)).toEqual([
    [null, ''],
    ['of 7', 'signedIn=7'],
    [null, ''],
    [null, ''],
  ])
})

test('a page tells each of its steps once, and hears of a recording without a value too', () => {
  const page = openPage()
  const told: string[] = []
  Object.assign(page, { ReactNativeWebView: { postMessage: (text: string) => told.push(text) } })
  page.eval(followScript)
  page.eval(followScript) // A page that goes on loads again.
  page.history.pushState(null, '', '#2')
  page.history.replaceState(null, '', '#3')
  expect(told).toEqual(['https://exams.example/#2', 'https://exams.example/#3'])

  const heard: unknown[] = []
  page.document
    .getElementById('refreshbutton')
    ?.addEventListener('click', () => heard.push(Reflect.get(page, 'nativeFileObj')))
  page.eval(recordingScript({ name: 'a.mp3' }))
  page.eval(recordingScript(undefined))
  expect(heard).toEqual([{ name: 'a.mp3' }, null])
})
