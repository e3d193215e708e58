import type { StudentClassGrade } from '../../../stores/studentClassGrade'
import { ConvertNumbers2English, decimalSeparator } from '../../../utils/digits'

/** A score as a page shows it: the digits before and after the point, and the sign that its button says. */
export interface ScoreBoxes {
  whole: string
  fraction: string
  isNegative: boolean
}

const digitsOf = (text: string) => ConvertNumbers2English(text).replace(/\D/g, '')

/** The digits of a typed text; a second part only where a decimal separator stands in it. */
export const partsOf = (text: string) => text.split(decimalSeparator).map(digitsOf)

export function boxesOf({ Grade, IsNegatived }: StudentClassGrade): ScoreBoxes {
  const text = String(Grade ?? '')
  const [whole = '', fraction = ''] = partsOf(text)
  return { whole, fraction, isNegative: !!IsNegatived || text.startsWith('-') }
}

/** What the boxes say about a student; who has a score isn't absent. */
export const rowOfBoxes = ({ whole, fraction, isNegative }: ScoreBoxes) => ({
  Grade: whole || fraction ? `${isNegative ? '-' : ''}${whole}${fraction && `.${fraction}`}` : undefined,
  IsNegatived: isNegative,
  IsAbsent: 0,
})
