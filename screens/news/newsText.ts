import { settings } from '../../config/settings'

// News are kept as HTML. What is typed here has one fixed form, which others know by its class; any other text comes from
// elsewhere and may hold whatever HTML allows.

const opening = `<div class="${settings.NEWS_TEXT_CLASS}" style="text-align: right;">`
const closing = '</div>'

const signs = [['&', '&amp;'], ['<', '&lt;'], ['>', '&gt;']] as const

/** The HTML of typed lines. */
export function fragmentOf(text: string) {
  const safe = signs.reduce((written, [sign, name]) => written.replaceAll(sign, name), text)
  return opening + safe.replace(/\r\n|\r|\n/g, '<br>') + closing
}

/** The body of a text in our own form; nothing for any other. */
function ownBody(fragment: string) {
  if (!fragment.startsWith(opening) || !fragment.endsWith(closing)) return undefined
  const body = fragment.slice(opening.length, -closing.length).replaceAll('<br>', '\n')
  return body.includes('<') ? undefined : body
}

const unseen = /<!--[^]*?(?:-->|$)|<(script|style|title)\b[^]*?(?:<\/\1\s*>|$)/gi
const tag = /<\/?([a-z][a-z\d]*)(?:"[^"]*"|'[^']*'|[^"'>])*>/gi
/** Tags within a line; at all others a new one begins. */
const inline = /^(?:a|abbr|b|bdi|bdo|big|cite|code|del|em|font|i|ins|kbd|label|mark|q|s|small|span|strike|strong|sub|sup|time|tt|u|var|wbr)$/i
const border = '\u0000'

const names: Readonly<Record<string, string>> = {
  amp: '&', lt: '<', gt: '>', quot: '"', apos: "'", nbsp: ' ', zwnj: '\u200c', zwj: '\u200d', lrm: '\u200e', rlm: '\u200f',
  laquo: '«', raquo: '»', lsquo: '‘', rsquo: '’', ldquo: '“', rdquo: '”', hellip: '…', ndash: '–', mdash: '—', bull: '•',
  middot: '·', times: '×', deg: '°', copy: '©', reg: '®', shy: '',
}

function characterOf(reference: string, name: string) {
  if (!name.startsWith('#')) return names[name] ?? reference
  const code = /^#x/i.test(name) ? Number.parseInt(name.slice(2), 16) : Number(name.slice(1))
  return code > 0 && code <= 0x10ffff ? String.fromCodePoint(code) : reference
}

/** The words of any HTML, line by line as a browser shows them. */
const wordsOf = (html: string) =>
  html
    .replace(unseen, '')
    .replace(/[ \t\r\n\f]+/g, ' ')
    .replace(tag, (_, name: string) => (/^br$/i.test(name) ? '\n' : inline.test(name) ? '' : border))
    .replace(/[ \u0000]*\n? ?\u0000[ \u0000]*/g, '\n')
    .replace(/ *\n */g, '\n')
    .trim()
    .replace(/&(#\d+|#x[\da-f]+|[a-z]+);/gi, characterOf)

/** The lines that somebody can go on writing. */
export function textOf(fragment?: string | null): string {
  if (!fragment) return ''
  const body = ownBody(fragment)
  if (body === undefined) return wordsOf(fragment)
  return signs.reduceRight((text, [sign, name]) => text.replaceAll(name, sign), body)
}

/** Whether a text says nothing. A picture from elsewhere says something without a word. */
export const isBlank = (fragment?: string | null) => !textOf(fragment) && !/<img\b/i.test(fragment ?? '')
