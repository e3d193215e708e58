/*
 * Builds an owl in several poses on a canvas of 120 by 120, from a shared body and wings given as
 * path data. A pose is mostly a matter of painting order: a wing drawn before the body is partly
 * hidden by it, one drawn after lies on top. The paint function is passed down to the parts, so a
 * caller's fill reaches all of them; the full figures then melt into one silhouette. OwlSmile
 * avoids that by cutting its eyes and beak out of a single path.
 */
import { Circle, Ellipse, Path, Rect } from 'react-native-svg'

import { colors } from '../../config/colors'
import { art, type Paint } from './art'

// The owl that explains things: one body, and what its wings do.

const wingDown = 'M29 56 C15 64 13 84 25 96 C31 86 32 72 29 56 Z'
/**
 * Its root at 88 to 91 lies inside the body, whose side is at 93, so the body has to be painted
 * after it to hide the joint.
 */
const wingUp = 'M91 62 C104 56 112 42 110 28 C98 32 90 44 88 58 Z'

/**
 * The pupils sit 2 units inward from the centres of the eyes, but both glints are moved the same
 * way, 2.5 right and 3 up, as from one light. Mirroring one eye to get the other would break that.
 */
const Face = ({ paint }: { paint: Paint }) => (
  <>
    <Circle cx={45} cy={48} r={16} fill={paint(colors.colorWhite)} />
    <Circle cx={75} cy={48} r={16} fill={paint(colors.colorWhite)} />
    <Circle cx={47} cy={49} r={7.5} fill={paint(colors.colorBlue_v10)} />
    <Circle cx={73} cy={49} r={7.5} fill={paint(colors.colorBlue_v10)} />
    <Circle cx={49.5} cy={46} r={2.5} fill={paint(colors.colorWhite)} />
    <Circle cx={75.5} cy={46} r={2.5} fill={paint(colors.colorWhite)} />
    <Path d="M54 59 Q60 56 66 59 Q64 68 60 70 Q56 68 54 59 Z" fill={paint(colors.colorYellow)} />
  </>
)

/**
 * The feet come first, so the body covers their upper part; the face comes last, on top of the
 * head.
 */
const Body = ({ paint }: { paint: Paint }) => (
  <>
    <Ellipse cx={49} cy={109} rx={8} ry={4} fill={paint(colors.colorYellow)} />
    <Ellipse cx={71} cy={109} rx={8} ry={4} fill={paint(colors.colorYellow)} />
    <Path
      d="M27 46 C23 30 25 18 30 13 C38 20 47 22 60 22 C73 22 82 20 90 13 C95 18 97 30 93 46 L93 76 C93 96 79 109 60 109 C41 109 27 96 27 76 Z"
      fill={paint(colors.colorBlue_v1)}
    />
    <Ellipse cx={60} cy={86} rx={21} ry={19} fill={paint(colors.colorBlue_v12)} />
    <Path
      d="M50 80 q3 4 6 0 M64 80 q3 4 6 0 M57 89 q3 4 6 0"
      stroke={paint(colors.colorBlue_v8)}
      strokeWidth={2.5}
      strokeLinecap="round"
      fill="none"
    />
    <Face paint={paint} />
  </>
)

const Wing = ({ paint, d }: { paint: Paint; d: string }) => <Path d={d} fill={paint(colors.colorPrimary)} />
/**
 * The lowered wing with each x replaced by 120 - x: 29 becomes 91, 13 becomes 107. A change to
 * wingDown has to be repeated here.
 */
const mirrored = 'M91 56 C105 64 107 84 95 96 C89 86 88 72 91 56 Z'

export const OwlNormal = art(120, 120, (paint) => (
  <>
    <Body paint={paint} />
    <Wing paint={paint} d={wingDown} />
    <Wing paint={paint} d={mirrored} />
  </>
))

/**
 * The two short strokes lie just above the tip of the raised wing at 110, 28, and show it moving.
 */
export const OwlBye = art(120, 120, (paint) => (
  <>
    <Wing paint={paint} d={wingUp} />
    <Body paint={paint} />
    <Wing paint={paint} d={wingDown} />
    <Path
      d="M100 18 q6 2 8 7 M112 16 q4 3 5 8"
      stroke={paint(colors.colorYellow)}
      strokeWidth={3}
      strokeLinecap="round"
      fill="none"
    />
  </>
))

/**
 * Bar and dot share the centre 107, as the bar starts at 104 and is 6 wide.
 */
export const OwlMention = art(120, 120, (paint) => (
  <>
    <Wing paint={paint} d={wingUp} />
    <Body paint={paint} />
    <Wing paint={paint} d={wingDown} />
    <Rect x={104} y={2} width={6} height={15} rx={3} fill={paint(colors.colorOrange)} />
    <Circle cx={107} cy={22} r={3.4} fill={paint(colors.colorOrange)} />
  </>
))

/**
 * The pages meet at 60 and cover the belly. This pose has wings of its own, painted last so that
 * they overlap the outer edges of the pages, at 28 and 92, and seem to hold the book.
 */
export const OwlReading = art(120, 120, (paint) => (
  <>
    <Body paint={paint} />
    <Path d="M60 84 C50 76 38 76 28 79 V104 C38 101 50 101 60 108 Z" fill={paint(colors.colorWhite)} />
    <Path d="M60 84 C70 76 82 76 92 79 V104 C82 101 70 101 60 108 Z" fill={paint(colors.colorGray_v6)} />
    <Path
      d="M35 86 q9 -2 18 3 M35 93 q9 -2 18 3 M85 86 q-9 -2 -18 3 M85 93 q-9 -2 -18 3"
      stroke={paint(colors.colorBlue_v5)}
      strokeWidth={2}
      strokeLinecap="round"
      fill="none"
    />
    <Path d="M25 74 C17 80 18 94 28 98 C33 92 33 82 25 74 Z" fill={paint(colors.colorPrimary)} />
    <Path d="M95 74 C103 80 102 94 92 98 C87 92 87 82 95 74 Z" fill={paint(colors.colorPrimary)} />
  </>
))

/** Only the head, for small places. */
export const OwlSmile = art(84, 84, (paint) => (
  <Path
    d="M8 40 C4 22 7 8 12 3 C21 11 30 13 42 13 C54 13 63 11 72 3 C77 8 80 22 76 40 V46 C76 66 62 79 42 79 C22 79 8 66 8 46 Z M42 64 Q46 60 48 50 Q42 46 36 50 Q38 60 42 64 Z M27 24 A15 15 0 1 0 27 54 A15 15 0 1 0 27 24 Z M57 24 A15 15 0 1 0 57 54 A15 15 0 1 0 57 24 Z M29 33 A7 7 0 1 1 29 47 A7 7 0 1 1 29 33 Z M55 33 A7 7 0 1 1 55 47 A7 7 0 1 1 55 33 Z"
    fillRule="evenodd"
    fill={paint(colors.colorBlue_v1)}
  />
))
