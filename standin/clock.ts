/** The service lives in Tehran, which is 3:30 hours ahead all year round. */
const zoneOffset = 3.5 * 3_600_000
const day = 86_400_000

/** "2026-05-20 08:30:00" */
export const timeText = (moment: Date) =>
  new Date(moment.getTime() + zoneOffset).toISOString().slice(0, 19).replace('T', ' ')

/** The way in which a day stands in the records of a class book: "2026-05-20 00:00:00.000". */
export const dayText = (moment: Date) => `${timeText(moment).slice(0, 10)} 00:00:00.000`

export const daysBefore = (moment: Date, days: number) => new Date(moment.getTime() - days * day)

/** The same day at another time. */
export const at = (moment: Date, time: string) => `${timeText(moment).slice(0, 10)} ${time}`

/** 0 is Saturday, the first day of the week; Thursday (5) and Friday (6) are free. */
export const weekDay = (moment: Date) => (new Date(moment.getTime() + zoneOffset).getUTCDay() + 1) % 7

const persian = new Intl.DateTimeFormat('fa-IR-u-ca-persian-nu-latn', {
  timeZone: 'Asia/Tehran',
  year: 'numeric',
  month: '2-digit',
  day: '2-digit',
})

/** "1405/02/30" */
export const persianDate = (moment: Date) => {
  const part = (type: string) => persian.formatToParts(moment).find((item) => item.type === type)?.value ?? ''
  return `${part('year')}/${part('month')}/${part('day')}`
}

export const persianDigits = (text: string | number) =>
  String(text).replace(/\d/g, (digit) => String.fromCharCode(0x6f0 + Number(digit)))

/** Digits as a Persian or Arabic keyboard sends them, in plain form. */
export const plainDigits = (text: string) =>
  text
    .replace(/[۰-۹]/g, (d) => String(d.charCodeAt(0) - 0x6f0))
    .replace(/[٠-٩]/g, (d) => String(d.charCodeAt(0) - 0x660))

/** A mobile number of Iran or of Afghanistan. */
export const isCellphone = (text: string) => /^(09\d{9}|07\d{8})$/.test(text)
