import { space } from '../../components/styles'
import { SCREEN } from '../../config/sizes'

/** On tall phones everything gets more air, which also brings the tiles down to the thumb. */
export const isTall = SCREEN.HEIGHT >= 760

/** The cards, tiles and strips of the home screen share one column. */
export const side = SCREEN.WIDTH * 0.04
export const column = SCREEN.WIDTH - 2 * side

export const rowGap = isTall ? space.l : space.m
