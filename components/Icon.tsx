import { memo } from 'react'

import type { DrawingProps } from './drawings/glyph'
import { icons } from './icons'
import type { IconName } from './iconsName'

export { iconsName, type IconName } from './iconsName'

interface IconProps extends DrawingProps {
  name: IconName
}

/**
 * A pictogram by name. It takes no touches: wrap it in a `Touchable`, or use an `IconButton`. Drawing one costs more than
 * all the rest of a row, so it is kept until it looks different.
 */
export const Icon = memo(function Icon({ name, ...rest }: IconProps) {
  const Drawing = icons[name]
  return <Drawing {...rest} />
})
