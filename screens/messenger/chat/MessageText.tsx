/*
 * Draws the words of a message as one text in which the links can be pressed. The text is first
 * put into reading order and then cut into pieces, and a piece with an address becomes a link.
 */
import { useMemo } from 'react'

import { TextComponent, TypedText } from '../../../components'
import { openOutside, piecesOf } from '../../../utils/links'
import { inReadingOrder } from '../../../utils/readingOrder'

interface MessageTextProps {
  children: string
  color: string
  /** A long press means the whole message. */
  onLongPress: () => void
}

/** The words of a message. Links in them open, and keep their characters. */
export function MessageText({ children, color, onLongPress }: MessageTextProps) {
  // The cutting is repeated only when the words change, not when the row is drawn again for its
  // colour or handler.
  const pieces = useMemo(() => piecesOf(inReadingOrder(children)), [children])
  return (
    <TextComponent type="labelMedium" color={color} isTranslate={false} style={words}>
      {pieces.map(({ text, address }, place) =>
        address ? (
          <TypedText
            key={place}
            type="labelMedium"
            color={color}
            href={address}
            onPress={(href) => void openOutside(href)}
            onLongPress={onLongPress}
            style={link}
          >
            {text}
          </TypedText>
        ) : (
          text
        ),
      )}
    </TextComponent>
  )
}

const words = { textAlign: 'right' } as const
const link = { textDecorationLine: 'underline' } as const
