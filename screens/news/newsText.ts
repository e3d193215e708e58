import { Tokenizer } from 'htmlparser2'

import { settings } from '../../config/settings'

// News are kept as HTML. What is typed here has one fixed form, which others know by its class; any other text comes from
// elsewhere and may hold whatever HTML allows.

const opening = `<div class="${settings.NEWS_TEXT_CLASS}" style="text-align: right;">`
const closing = '</div>'

const signs = [
  ['&', '&amp;'],
  ['<', '&lt;'],
  ['>', '&gt;'],
] as const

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

/** Tags within a line; at all others a new one begins. */
const inline = new Set(
  'a abbr b bdi bdo big cite code del em font i img ins kbd label mark q s small span strike strong sub sup time tt u var wbr'.split(
    ' ',
  ),
)
const unseen = new Set(['script', 'style', 'title'])
/** A tag that never ends is none: who writes "a <b" means it. */
const endless = /<(?=[a-z][^<>]*$)/i
const border = '\u0000'
const softHyphens = /\u00ad/g

const nothing = () => undefined

/** The lines between two borders. A break at their end begins no further one. */
function linesOf(block: string) {
  const lines = block.split('\n').map((line) => line.replace(/ +/g, ' ').replace(/^ | $/g, ''))
  return lines.at(-1) === '' ? lines.slice(0, -1) : lines
}

/** The words of any HTML, line by line as a browser shows them. */
function wordsOf(fragment: string) {
  const html = fragment.replace(endless, '&lt;')
  const pieces: string[] = []
  let isUnseen = false
  const say = (text: string) => void (isUnseen || pieces.push(text.replace(/[\0 \t\r\n\f]/g, ' ')))
  const pass = (name: string) =>
    void (inline.has(name) || unseen.has(name) || pieces.push(name === 'br' ? '\n' : border))
  const nameAt = (start: number, end: number) => html.slice(start, end).toLowerCase()

  // Not the package's whole parser: that one keeps a list of open tags, which takes it long where thousands stay open.
  const tokenizer = new Tokenizer(
    { decodeEntities: true },
    {
      ontext: (start, end) => say(html.slice(start, end)),
      ontextentity: (code) => say(String.fromCodePoint(code)),
      onopentagname(start, end) {
        isUnseen = unseen.has(nameAt(start, end))
        pass(nameAt(start, end))
      },
      onclosetag(start, end) {
        isUnseen = false
        pass(nameAt(start, end))
      },
      onselfclosingtag: () => void (isUnseen = false),
      onattribdata: nothing,
      onattribentity: nothing,
      onattribend: nothing,
      onattribname: nothing,
      oncdata: nothing,
      oncomment: nothing,
      ondeclaration: nothing,
      onend: nothing,
      onopentagend: nothing,
      onprocessinginstruction: nothing,
    },
  )
  tokenizer.write(html)
  tokenizer.end()

  const lines = pieces.join('').split(border).flatMap(linesOf)
  return lines.join('\n').replace(softHyphens, '').replaceAll('\u00a0', ' ').trim()
}

/** The lines that somebody can go on writing. */
export function textOf(fragment?: string | null): string {
  if (!fragment) return ''
  const body = ownBody(fragment)
  if (body === undefined) return wordsOf(fragment)
  return signs.reduceRight((text, [sign, name]) => text.replaceAll(name, sign), body)
}

/** Whether a text says nothing. A picture from elsewhere says something without a word. */
export const isBlank = (fragment?: string | null) => !textOf(fragment) && !/<img\b/i.test(fragment ?? '')
