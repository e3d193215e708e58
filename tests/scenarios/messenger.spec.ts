import { fa } from '../../texts/fa'
import { chat, familyOf, messenger, openChat } from '../pages/messenger'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'

test('a message without a connection waits for its second attempt, and arrives once', async ({ page, service, picture }) => {
  const { name, MessengerID } = familyOf(service)
  const { bubble, retry, back } = chat(page)
  const sent = (Content: string) => service.rows('Message', { MessengerID, Content })
  await signInToHome(page)
  await openChat(page, name)
  await expect(bubble('صفحهٔ').first()).toBeVisible()
  await picture('chat')

  await page.context().setOffline(true)
  await chat(page).write('فردا امتحان داریم.')
  await expect(page.getByRole('alert')).toContainText(fa.global_NoInternet)
  await expect(retry).toBeVisible()
  await picture('chat-unsent')
  await back.click()
  await page.context().setOffline(false)
  await messenger(page).tab(fa.message_parent).click()
  await messenger(page).conversation(name).click()
  await retry.click()
  await expect(retry).toBeHidden()
  await expect(bubble('فردا امتحان داریم.')).toHaveCount(1)
  await expect.poll(() => sent('فردا امتحان داریم.')).toHaveLength(1)

  // Lost before its first byte, the browser itself would post the message again.
  service.misbehave({ path: 'PostPersonalMessage', cut: true, times: 1 })
  await chat(page).write('کتاب را بیاورید.')
  await retry.click()
  await expect(retry).toBeHidden()
  await expect(bubble('کتاب را بیاورید.')).toHaveCount(1)
  expect(sent('کتاب را بیاورید.')).toHaveLength(1)
})
