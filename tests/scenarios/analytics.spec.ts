import { home } from '../pages/home'
import { presentation } from '../pages/start'
import { expect, test } from '../support/scenario'

test('every screen but the first is counted, with the one before it', async ({ page, service }) => {
  await presentation(page).enter()
  await home(page).signIn.click()

  const opened = (from: string, route: string) => [
    { kind: 'screenView', screen_name: `teacher_${route}`, screen_class: route },
    {
      kind: 'event',
      name: `teacherEvent_${route}`,
      parameters: { id: 100, item: 'app.kelvora.teacher', description: [from, route] },
    },
  ]
  await expect
    .poll(() => service.analytics())
    .toEqual([
      ...opened('splash', 'Presentation'),
      ...opened('Presentation', 'dashboard'),
      ...opened('dashboard', 'loginForm'),
    ])
})

test('what breaks before the reporter is there is reported too, without secrets', async ({ context, service }) => {
  const page = await context.newPage()
  await page.goto('/')
  await page.evaluate(() => {
    setTimeout(() => {
      throw new Error('no answer to Login?password=Gol123')
    })
  })

  const reports = () => JSON.stringify(service.crashes())
  await expect.poll(reports).toContain('no answer to Login')
  expect(reports()).not.toContain('Gol123')
})
