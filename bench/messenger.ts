import { chat, messenger } from '../tests/pages/messenger'
import { fa } from '../texts/fa'
import { onSlowPhone } from './common/slowPhone'

/** The longest conversation of the large school has 10,000 messages; 1,000 of them are on the phone in the end. */
void onSlowPhone(async ({ page, service, timeAnswers, timeTaps, timeLetters }) => {
  const { older, send, field, bubbles } = chat(page)
  await messenger(page).open()
  await messenger(page).tab(fa.message_parent).click()
  await messenger(page).conversation('خانوادهٔ .*').first().click()
  await bubbles.first().waitFor()

  await timeAnswers('from the answer to the older messages', () => older.scrollIntoViewIfNeeded())
  // The message stands there long before the service has confirmed it.
  service.misbehave({ path: 'PostPersonalMessage', wait: 800 })
  await timeTaps('from the tap on "send" to the message', async (round) => {
    await field.fill(`پیام شماره ${round}`)
    await page.waitForTimeout(1000) // The one before is confirmed.
    return send
  })
  await timeLetters('from a letter to its sight in the field', field, 'سلام')
})
