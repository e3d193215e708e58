/*
 * Sends one report with the same secrets in many forms through `mask`, and looks for them in the
 * serialized result. A second test covers what must pass uncopied.
 */
import { mask } from './masking'

const secrets = ['s3cret-token', 'pass word&1', '48213', '09121234567', 'مریم']

test('no secret and no name survives, wherever it stands', () => {
  // The password holds a space and an `&`, so a pattern that stops at either would leave its end
  // readable.
  const [token, password, code, phone, name] = secrets
  const report = {
    headers: { key: token, userID: '17', Authorization: `bearer ${token}`, Package: 'app' },
    url: `https://host/Login?email=a%40b&password=${encodeURIComponent(password ?? '')}&semesterID=4`,
    body: JSON.stringify({ Password: password, Cellphone: phone, Type: 3 }),
    device: { fcmToken: token, tokenIsSent: true },
    nested: [{ request: JSON.stringify({ inner: JSON.stringify({ smsCode: code, FirstName: name }) }) }],
    message: `failed: {\\"token\\":\\"${token}\\"} after password='${password}' and "Token": "${token}", id=12`,
    error: new Error(`GET /CheckToken?cellphone=${phone}&smsCode=${code} timed out`),
    settings: [
      { Key: 'Environment.HortelToken', Value: token },
      { Key: 'Environment.HostUrl', Value: 'https://host/' },
    ],
  }
  const masked = mask(report)
  const text = JSON.stringify(masked)
  for (const secret of secrets) {
    expect(text).not.toContain(secret)
    // In the address the password stands as `pass%20word%261`, which the plain search would miss.
    expect(text).not.toContain(encodeURIComponent(secret))
  }
  expect(masked.headers).toMatchObject({ userID: '17', Package: 'app' })
  // Names are compared whole: `tokenIsSent` only begins with "token".
  expect(masked.device.tokenIsSent).toBe(true)
  expect(masked.url).toContain('semesterID=4')
  expect(masked.message).toContain('id=12')
  // In such a row the part of `Key` after the last dot decides: "HostUrl" isn't hidden,
  // "HortelToken" is.
  expect(masked.settings[1]).toEqual(report.settings[1])
  expect(report.headers.key).toBe(token)
})

test('values that refer to themselves and instances of classes pass', () => {
  const scope = new Map([['a', 1]])
  const event: { scope: unknown; self?: unknown; count: number } = { scope, count: 2 }
  // A value already met on the way down is returned as it is; otherwise this loop would never end.
  event.self = event
  expect(mask(event)).toMatchObject({ scope, count: 2 })
})
