import { colors } from '../config/colors'

/** How bright the eye sees one of the three parts of a colour, from 0 to 1. */
const light = (part: string) => {
  const share = parseInt(part, 16) / 255
  return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4
}

const brightness = (color: string) =>
  0.2126 * light(color.slice(1, 3)) + 0.7152 * light(color.slice(3, 5)) + 0.0722 * light(color.slice(5, 7))

/** How far two colours stand out from each other: 1 (not at all) to 21. Takes "#rrggbb". */
export function contrast(one: string, other: string) {
  const [darker = 0, brighter = 0] = [brightness(one), brightness(other)].sort((a, b) => a - b)
  return (brighter + 0.05) / (darker + 0.05)
}

/** Words need this much to be read in a bright class room. */
const leastContrast = 4.5

/** The colour of words and icons on a filled surface: white wherever that can be read. */
export const inkOn = (fill: string) =>
  contrast(colors.colorWhite, fill) >= leastContrast ? colors.colorWhite : colors.text_Black
