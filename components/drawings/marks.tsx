/*
 * Draws small signs and background shapes as vector pictures, each made by art from a canvas size
 * and a callback that returns the shapes. The numbers are canvas units and not pixels, so a
 * drawing scales to whatever width and height the caller gives. Colours that go through paint give
 * way to the caller's fill, all to the same one. Shapes that must stand out on a painted one take
 * their colour directly instead, as the star of NewMark does. Later shapes cover earlier ones, so
 * their order matters.
 */
import { Circle, Path, Rect } from 'react-native-svg'

import { colors } from '../../config/colors'
import { art, type Paint } from './art'

// Small signs that the icon set doesn't have, and the shapes behind parts of some screens.

const thin = (paint: Paint, own: string) => ({
  stroke: paint(own),
  strokeWidth: 2,
  strokeLinecap: 'round' as const,
  strokeLinejoin: 'round' as const,
  fill: 'none',
})

/**
 * The frame runs from 3 to 21 and its line is 2 wide, so it reaches from 2 to 22 and isn't clipped
 * at the edge of the canvas.
 */
export const Instagram = art(24, 24, (paint) => (
  <>
    <Rect x={3} y={3} width={18} height={18} rx={5.5} {...thin(paint, '#C13584')} />
    <Circle cx={12} cy={12} r={4} {...thin(paint, '#C13584')} />
    <Circle cx={16.8} cy={7.2} r={1.2} fill={paint('#C13584')} />
  </>
))

/**
 * Disc and plane are one path, and "evenodd" turns the inner outline into a hole whichever way it
 * is drawn. The background shows through the plane, so the sign stays readable in any single
 * colour.
 */
export const Telegram = art(24, 24, (paint) => (
  <Path
    d="M12 2 a10 10 0 1 0 0 20 a10 10 0 1 0 0 -20 Z M17.6 7 L15.7 16.6 Q15.4 17.5 14.6 17 L11.8 14.9 L10.3 16.4 Q9.8 16.8 9.7 16.1 L9.3 13.4 L15.2 8.8 L7.9 12.9 L5.4 12 Q4.5 11.6 5.4 11.1 L16.7 6.5 Q17.7 6.2 17.6 7 Z"
    fillRule="evenodd"
    fill={paint('#2CA5E0')}
  />
))

/**
 * The bubble is only an outline: its long arc of radius 9 runs between two points near the lower
 * left, and the closing line makes the tail there. The receiver inside is filled, so both stay
 * distinct when they share one colour.
 */
export const WhatsApp = art(24, 24, (paint) => (
  <>
    <Path d="M3.5 20.5 L4.8 16.2 A9 9 0 1 1 8 19.3 Z" {...thin(paint, colors.colorWhatsAppGreen)} />
    <Path
      d="M8.6 8 c.8 -.9 1.6 -.2 2 1 c.3 .9 -.5 1.2 -.3 1.7 c.5 1.3 1.6 2.3 2.9 2.8 c.6 .2 .8 -.7 1.7 -.4 c1.2 .5 1.8 1.2 .9 2 c-1.3 1.3 -3.5 .5 -5.3 -1.3 c-1.8 -1.8 -3 -4.4 -1.9 -5.8 Z"
      fill={paint(colors.colorWhatsAppGreen)}
    />
  </>
))

/**
 * The plate follows the caller's colour but the line on it stays white. Painted as well, it would
 * vanish into the plate.
 */
export const Eitaa = art(24, 24, (paint) => (
  <>
    <Rect x={2} y={2} width={20} height={20} rx={6} fill={paint(colors.colorOrange)} />
    <Path
      d="M17.5 8.5 C16 6.5 12 6 9.5 8 C7 10 7 14 9.5 15.5 C12.5 17.3 16.5 15 17 11.5 M9.5 12.5 h4"
      stroke={colors.colorWhite}
      strokeWidth={2}
      strokeLinecap="round"
      fill="none"
    />
  </>
))

/** A home with the people in it: the parents' application. */
export const ParentApp = art(24, 24, (paint) => (
  <>
    <Path d="M3 11 L12 3.5 L21 11 V19 a2 2 0 0 1 -2 2 H5 a2 2 0 0 1 -2 -2 Z" {...thin(paint, colors.colorBlue_v1)} />
    <Circle cx={9.3} cy={12.3} r={2} fill={paint(colors.colorOrange)} />
    <Circle cx={15} cy={13.5} r={1.5} fill={paint(colors.colorGreen)} />
    <Path d="M6 20 a3.3 3.3 0 0 1 6.6 0 Z" fill={paint(colors.colorOrange)} />
    <Path d="M12.8 20 a2.4 2.4 0 0 1 4.8 0 Z" fill={paint(colors.colorGreen)} />
  </>
))

/** Marks what is new since the last visit. */
export const NewMark = art(24, 24, (paint) => (
  <>
    <Circle cx={12} cy={12} r={11} fill={paint(colors.colorWhite)} />
    <Circle cx={12} cy={12} r={9} fill={paint(colors.colorRed)} />
    <Path
      d="M12 6.5 L13.4 10.6 L17.5 12 L13.4 13.4 L12 17.5 L10.6 13.4 L6.5 12 L10.6 10.6 Z"
      fill={colors.colorWhite}
    />
  </>
))

/**
 * The control points at -12 lie above the canvas, but the curve doesn't reach them. At its middle
 * it is at (2 * 40 - 6 * 12) / 8 = 1, just inside the top edge.
 */
export const HalfOval = art(360, 72, (paint) => (
  <Path d="M0 72 V40 C90 -12 270 -12 360 40 V72 Z" fill={paint(colors.colorGray_v6)} />
))

/**
 * The top edge lies at 16 and dips to 44 around the middle, between 132 and 228. The two halves
 * mirror each other about 180 (152 and 208, 150 and 210), so a change to one needs the same in the
 * other.
 */
export const FooterCurve = art(360, 64, (paint) => (
  <Path d="M0 16 H132 C152 16 150 44 180 44 C210 44 208 16 228 16 H360 V64 H0 Z" fill={paint(colors.colorWhite)} />
))

/** An exam paper whose grades go over into the report card. */
export const WorkbookBanner = art(360, 162, (paint) => (
  <>
    <Rect width={360} height={162} fill={paint(colors.colorBlue_v1)} />
    <Path
      d="M0 88 A74 74 0 0 1 96 162 H0 Z M270 0 H360 V70 A78 78 0 0 1 270 0 Z"
      fill={paint(colors.button_BlueLight)}
    />
    <Rect x={212} y={34} width={72} height={94} rx={10} fill={paint(colors.colorWhite)} />
    <Rect x={76} y={34} width={72} height={94} rx={10} fill={paint(colors.colorWhite)} />
    {[54, 72, 90].map((y) => (
      <Rect key={y} x={244} y={y} width={28} height={6} rx={3} fill={paint(colors.colorBlue_v5)} />
    ))}
    {[54, 72, 90].map((y) => (
      <Circle key={y} cx={230} cy={y + 3} r={5} fill={paint(colors.colorGreen)} />
    ))}
    <Rect x={90} y={50} width={44} height={8} rx={4} fill={paint(colors.colorBlue_v2)} />
    <Rect x={90} y={96} width={10} height={18} rx={3} fill={paint(colors.colorBlue_v8)} />
    <Rect x={107} y={82} width={10} height={32} rx={3} fill={paint(colors.colorYellow)} />
    <Rect x={124} y={70} width={10} height={44} rx={3} fill={paint(colors.colorGreen)} />
    <Path
      d="M198 81 H164 M174 71 L164 81 L174 91"
      stroke={paint(colors.colorYellow)}
      strokeWidth={6}
      strokeLinecap="round"
      strokeLinejoin="round"
      fill="none"
    />
  </>
))
