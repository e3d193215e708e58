/*
 * Composes larger pictures, nearly all on a canvas of 320 by 256, from shared parts: a soft
 * ground, a phone and a round tick. A scene paints its ground first and then works towards the
 * front, since whatever comes later covers what is there. Each part gets paint from the scene, so
 * a caller's fill reaches every shape. The parts have fixed places on the large canvas, except the
 * tick, which is put where the scene says; moving a part means moving what a scene lays on it.
 */
import { Circle, Ellipse, G, Path, Rect } from 'react-native-svg'

import { colors } from '../../config/colors'
import { art, type Paint } from './art'

// Pictures of the presentation pages and of the large empty places: a soft ground, one thing, one accent.

interface Part {
  /**
   * Comes from the callback of art. A part that used a colour without it would ignore the fill a
   * caller asks for.
   */
  paint: Paint
}

/**
 * Both shapes are partly transparent. Even when a caller's fill gives everything one colour, the
 * ground stays paler than the thing on it, so the picture can still be made out.
 */
const Ground = ({ paint, own = colors.colorBlue_v12 }: Part & { own?: string }) => (
  <>
    <Path
      d="M40 130 C30 70 84 24 150 28 C214 14 296 54 292 122 C300 188 238 226 168 222 C98 232 46 196 40 130 Z"
      fill={paint(own)}
      opacity={0.6}
    />
    <Ellipse cx={160} cy={240} rx={84} ry={7} fill={paint(colors.colorGray_v9)} opacity={0.6} />
  </>
)

/**
 * The display is inset by 7 on each side: 104 + 7 = 111, and 112 - 14 = 98 wide. Whatever a scene
 * shows on it has to stay within 111 to 209 across and 35 to 229 down.
 */
const Phone = ({ paint, own = colors.colorPrimary }: Part & { own?: string }) => (
  <>
    <Rect x={104} y={28} width={112} height={208} rx={18} fill={paint(own)} />
    <Rect x={111} y={35} width={98} height={194} rx={12} fill={paint(colors.colorWhite)} />
    <Rect x={146} y={40} width={28} height={5} rx={2.5} fill={paint(colors.colorGray_v9)} />
  </>
)

/**
 * The sign is drawn relative to the centre of its disc. At 130, 92 the tick goes from 126, 92 down
 * to 129, 95 and up to 134, 89; the cross spans 3 units each way. Leaving out "missing" gives the
 * tick.
 */
const Tick = ({ paint, x, y, own, missing }: Part & { x: number; y: number; own: string; missing?: boolean }) => (
  <>
    <Circle cx={x} cy={y} r={9} fill={paint(own)} />
    <Path
      d={missing ? `M${x - 3} ${y - 3} l6 6 m0 -6 l-6 6` : `M${x - 4} ${y} l3 3 l5 -6`}
      stroke={paint(colors.colorWhite)}
      strokeWidth={2.4}
      strokeLinecap="round"
      strokeLinejoin="round"
      fill="none"
    />
  </>
)

/** A class on the phone: who is here, and who isn't. */
const attendance = (frame: string, ground: string, bar: string) => (paint: Paint) => (
  <>
    <Ground paint={paint} own={ground} />
    <Phone paint={paint} own={frame} />
    <Rect x={119} y={54} width={82} height={18} rx={9} fill={paint(bar)} />
    {[92, 122, 152, 182].map((y, row) => (
      <G key={y}>
        <Circle cx={190} cy={y} r={9} fill={paint(row % 2 ? colors.colorBlue_v8 : colors.colorYellow)} />
        <Rect x={148} y={y - 6} width={32 - (row % 3) * 4} height={5} rx={2.5} fill={paint(colors.colorBlue_v2)} />
        <Rect x={156} y={y + 3} width={24} height={4} rx={2} fill={paint(colors.colorGray_v9)} />
        <Tick paint={paint} x={130} y={y} own={row === 2 ? colors.colorRed : colors.colorGreen} missing={row === 2} />
      </G>
    ))}
    <Rect x={134} y={204} width={52} height={14} rx={7} fill={paint(colors.colorGreen)} />
  </>
)

/**
 * attendance takes the colours of frame, ground and bar, in that order, and returns the callback
 * that art runs with paint. All three are strings, so the type checker won't notice a swap. Of its
 * four rows the one with index 2, at height 152, gets the red cross; the others get a green tick.
 */
export const PresentationAttendance = art(
  320,
  256,
  attendance(colors.colorPrimary, colors.colorBlue_v12, colors.colorBlue_v1),
)
/**
 * Differs from the picture above in those three colours alone; a change to the layout in
 * attendance shows in both.
 */
export const PresentationAttendanceVeltor = art(
  320,
  256,
  attendance(colors.colorBlue_v10, colors.message_backgroundContact, colors.colorGreen),
)

/**
 * The bars stand on a common line at 212. As y grows downwards, each starts at 212 minus its
 * height: 52 starts at 160, 104 at 108. The border is a second rectangle over the white one, and
 * its line of 6 lies half outside the edge. The badge is painted late because it covers the upper
 * left corner of the sheet.
 */
export const PresentationGrades = art(320, 256, (paint) => (
  <>
    <Ground paint={paint} />
    <Rect x={76} y={54} width={168} height={180} rx={18} fill={paint(colors.colorWhite)} />
    <Rect
      x={76}
      y={54}
      width={168}
      height={180}
      rx={18}
      stroke={paint(colors.colorPrimary)}
      strokeWidth={6}
      fill="none"
    />
    {[
      { x: 100, high: 52, own: colors.colorBlue_v8 },
      { x: 130, high: 74, own: colors.colorBlue_v11 },
      { x: 160, high: 62, own: colors.colorYellow },
      { x: 190, high: 104, own: colors.colorGreen },
    ].map(({ x, high, own }) => (
      <Rect key={x} x={x} y={212 - high} width={22} height={high} rx={6} fill={paint(own)} />
    ))}
    <Rect x={148} y={76} width={70} height={7} rx={3.5} fill={paint(colors.colorBlue_v2)} />
    <Rect x={170} y={90} width={48} height={6} rx={3} fill={paint(colors.colorGray_v9)} />
    <Circle cx={92} cy={66} r={28} fill={paint(colors.colorOrange)} />
    <Path
      d="M92 50 l4.9 10 l11 1.6 l-8 7.7 l1.9 11 l-9.8 -5.2 l-9.8 5.2 l1.9 -11 l-8 -7.7 l11 -1.6 Z"
      fill={paint(colors.colorWhite)}
    />
  </>
))

/**
 * The bubbles keep 8 units apart, the first ending at 132 and the second starting at 140, apart
 * from the tail of the first, which passes to the left of the second. The bars stand for lines of
 * text and are aligned on the right, as Persian is: 112 + 84 and 132 + 64 both end at 196, 160 +
 * 80 and 186 + 54 at 240. A line that changes its width needs a new x as well.
 */
export const PresentationMessages = art(320, 256, (paint) => (
  <>
    <Ground paint={paint} />
    <Path
      d="M78 52 H196 a18 18 0 0 1 18 18 V114 a18 18 0 0 1 -18 18 H108 L84 152 V132 H78 a18 18 0 0 1 -18 -18 V70 a18 18 0 0 1 18 -18 Z"
      fill={paint(colors.colorPrimary)}
    />
    <Rect x={112} y={74} width={84} height={8} rx={4} fill={paint(colors.colorWhite)} />
    <Rect x={132} y={92} width={64} height={8} rx={4} fill={paint(colors.colorBlue_v8)} />
    <Path
      d="M130 140 H242 a18 18 0 0 1 18 18 V194 a18 18 0 0 1 -18 18 H238 V232 L214 212 H130 a18 18 0 0 1 -18 -18 V158 a18 18 0 0 1 18 -18 Z"
      fill={paint(colors.colorGray_v6)}
    />
    <Rect x={160} y={160} width={80} height={8} rx={4} fill={paint(colors.colorBlue_v5)} />
    <Rect x={186} y={178} width={54} height={8} rx={4} fill={paint(colors.colorWhite)} />
    <Path
      d="M142 190 C126 180 128 164 137 164 C141 164 142 168 142 168 C142 168 143 164 147 164 C156 164 158 180 142 190 Z"
      fill={paint(colors.colorRed)}
    />
  </>
))

/**
 * One arrow points up and the other down, side by side on the display under the cloud. The badge
 * reaches from 201 to 251, across the edge of the phone at 216, so it has to come after the phone.
 */
export const PresentationOffline = art(320, 256, (paint) => (
  <>
    <Ground paint={paint} />
    <Phone paint={paint} />
    <Path d="M132 128 a17 17 0 0 1 3 -34 a25 25 0 0 1 47 -3 a19 19 0 0 1 5 37 Z" fill={paint(colors.colorBlue_v8)} />
    <Path
      d="M148 176 V148 M140 156 l8 -8 l8 8 M174 148 V176 M166 168 l8 8 l8 -8"
      stroke={paint(colors.colorPrimary)}
      strokeWidth={6}
      strokeLinecap="round"
      strokeLinejoin="round"
      fill="none"
    />
    <Rect x={128} y={196} width={64} height={14} rx={7} fill={paint(colors.colorGreen)} />
    <Circle cx={226} cy={70} r={25} fill={paint(colors.colorGreen)} />
    <Path
      d="M215 70 l8 8 l14 -16"
      stroke={paint(colors.colorWhite)}
      strokeWidth={6}
      strokeLinecap="round"
      strokeLinejoin="round"
      fill="none"
    />
  </>
))

/**
 * The ground's colour gets two more hex digits for its opacity, which needs colorYellow to be a
 * six-digit hex colour. 55 is a third, and with the 0.6 of Ground about a fifth remains. The three
 * bars of the socket narrow towards the bottom around the same centre: 136 + 24, 140 + 20 and 148
 * + 12 are all 160. The rays need no "none" for their fill, because single straight lines enclose
 * no area.
 */
export const NewIdeas = art(320, 256, (paint) => (
  <>
    <Ground paint={paint} own={colors.colorYellow + '55'} />
    <Path
      d="M160 52 a58 58 0 0 1 34 105 c-8 6 -10 14 -10 21 h-48 c0 -7 -2 -15 -10 -21 a58 58 0 0 1 34 -105 Z"
      fill={paint(colors.colorYellow)}
    />
    <Path
      d="M148 178 V136 l-14 -14 M172 178 V136 l14 -14 M148 136 h24"
      stroke={paint(colors.colorWhite)}
      strokeWidth={5}
      strokeLinecap="round"
      strokeLinejoin="round"
      fill="none"
    />
    <Rect x={136} y={184} width={48} height={12} rx={6} fill={paint(colors.colorPrimary)} />
    <Rect x={140} y={201} width={40} height={12} rx={6} fill={paint(colors.colorPrimary)} />
    <Rect x={148} y={218} width={24} height={10} rx={5} fill={paint(colors.colorPrimary)} />
    <Path
      d="M160 38 V22 M82 110 H66 M254 110 H238 M105 55 l-11 -11 M215 55 l11 -11"
      stroke={paint(colors.colorOrange)}
      strokeWidth={7}
      strokeLinecap="round"
    />
  </>
))

/** Greets whoever signs in. */
export const Greeting = art(120, 120, (paint) => (
  <>
    <Circle cx={60} cy={60} r={52} fill={paint(colors.colorYellow)} />
    <Circle cx={42} cy={50} r={6} fill={paint(colors.colorBlue_v10)} />
    <Circle cx={78} cy={50} r={6} fill={paint(colors.colorBlue_v10)} />
    <Path
      d="M36 70 Q60 98 84 70"
      stroke={paint(colors.colorBlue_v10)}
      strokeWidth={6}
      strokeLinecap="round"
      fill="none"
    />
  </>
))
