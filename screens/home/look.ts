import { space } from '../../components/styles'
import { SCREEN } from '../../config/sizes'

/** On tall phones everything gets more air, which also brings the tiles down to the thumb. */
export const isTall = SCREEN.HEIGHT >= 760

/** The cards, tiles and strips of the home screen share one column. */
export const side = Math.round(SCREEN.WIDTH * 0.04)

export const rowGap = isTall ? space.l : space.m

export const footerHeight = isTall ? 76 : 64

export const tileGap = space.s
const tileWidth = (SCREEN.WIDTH - 2 * side - 3 * tileGap) / 4

/** As high as the phone allows. */
export const tile = {
  height: Math.min(Math.max(SCREEN.HEIGHT * 0.14, tileWidth * 1.08), tileWidth * 1.45),
  icon: isTall ? 34 : 26,
  line: 18,
}
