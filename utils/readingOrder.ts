import { translator } from '../texts/translator'

const persian = /[\u0620-\u064a\u066e-\u06d3]/
const beginsLatin = /^[^a-z\u0620-\u064a\u066e-\u06d3]*[a-z]/i

/** Begins a text at the right. */
const rightToLeft = '\u200f'

/**
 * A text as it is drawn: phones and browsers lay it out by its first letter, so that a Persian sentence beginning with a Latin
 * word would be turned round. English sentences with Persian names in them are as they should be.
 */
export const inReadingOrder = (text: string) =>
  translator.locale !== 'en' && beginsLatin.test(text) && persian.test(text) ? rightToLeft + text : text
