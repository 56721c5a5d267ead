// All skins: frames that stretch, and small marks that don't. Nine-slice: the inset is the border that keeps its size.
import { QUALITY_COUNT, qualityOf } from '../../src/ui/theme'
import { FRAMES } from './skin-frames'
import { MARKS } from './skin-marks'
import { GOLD, mark, nine, rect, type Skin, WAVE, within } from './skin-parts'
import { defs, linear, radial, stroke, times } from './svg'

export type { Skin } from './skin-parts'

/** light, main, shade, line */
const BUTTON_COLOURS = {
  gold: ['#fff4bc', '#f6bd47', '#cf7a1c', '#6a3208'],
  jade: ['#d2fbe2', '#4dbf93', '#18795f', '#0a3d34'],
  red: ['#ffd2c0', '#e8604a', '#a82a24', '#4f0f10'],
  blue: ['#d4efff', '#5aa5d4', '#22608e', '#0e2f4c'],
  grey: ['#ececE6', '#a9aba6', '#74787a', '#3a4044'],
} as const

/**
 * Follows the table above, so a new row there also gives a new `button-` skin without further
 * changes.
 */
export type ButtonColour = keyof typeof BUTTON_COLOURS

function button(colour: ButtonColour): string {
  const [light, main, shade, line] = BUTTON_COLOURS[colour]
  // With `main` twice, the upper half of the face is flat and only the lower half darkens. Grey
  // gets a silver rim in place of the gold one, under the same id, so the shapes below need no
  // second case.
  const paints =
    linear('face', [main, main, shade]) +
    linear('gold', colour === 'grey' ? ['#ffffff', '#c9ccc8', '#7b7f80'] : GOLD) +
    linear('shine', [light, main])
  // As the inset grows from 1 to 3 to 7, the radius falls from 26 to 24 to 20, which keeps the
  // rims even around the corners.
  return [
    defs(paints),
    rect({ x: 1, y: 5, w: 102, h: 82, r: 26 }, 'fill="#08141a" fill-opacity=".45"'),
    rect({ x: 1, y: 1, w: 102, h: 81, r: 26 }, `fill="${line}"`),
    rect({ x: 3, y: 3, w: 98, h: 77, r: 24 }, 'fill="url(#gold)"'),
    rect({ x: 7, y: 7, w: 90, h: 69, r: 20 }, `fill="${line}"`),
    rect({ x: 8.5, y: 8.5, w: 87, h: 66, r: 19 }, 'fill="url(#face)"'),
    rect({ x: 12, y: 11, w: 80, h: 26, r: 13 }, 'fill="url(#shine)" opacity=".75"'),
    stroke('M26 68H78', light, 2.5, 0.5),
  ].join('')
}

/**
 * Higher levels add to the ornaments of the lower ones: corners from 3, gems from 4, rays from 6.
 * The level is not clamped here, so it must already be valid.
 */
function tile(level: number): string {
  const { light, middle, dark, rim } = qualityOf(level)
  // Drawn around 0 0, so that the translation puts its middle exactly on the middle of each side.
  const gem = `<path d="M0-7L7 0L0 7L-7 0Z" fill="${rim}" stroke="${dark}" stroke-width="1.500"/>`
  const gems =
    level < 4
      ? ''
      : [
          [64, 7],
          [64, 121],
          [7, 64],
          [121, 64],
        ]
          .map(([x, y]) => `<g transform="translate(${x} ${y})">${gem}</g>`)
          .join('')
  const corner = stroke('M12 36V22Q12 12 22 12H36M19 30Q18 19 30 19', rim, 3)
  const four =
    level < 3 ? '' : [0, 90, 180, 270].map((turn) => `<g transform="rotate(${turn} 64 64)">${corner}</g>`).join('')
  const clouds = `<g transform="translate(24 40) scale(.9)">${stroke(WAVE, rim, 4, 0.22)}</g>`
  // The beams reach up to y = -20, beyond the tile, and rely on the clip path to cut them off at
  // the rim.
  const rays =
    level < 6
      ? ''
      : [
          '<g opacity=".3">',
          times(12, (i) => `<path transform="rotate(${i * 30} 64 60)" d="M64 60L56-20H72Z" fill="${rim}"/>`),
          '</g>',
        ].join('')
  // Corners and gems come after the clipped group. The gem at y = 7 spans 0 to 14, and the clip,
  // which begins at 9, would cut off more than half of it.
  return [
    defs(
      radial('ground', [light, middle, dark], 'cx="50%" cy="40%" r="72%"'),
      linear('rim', [rim, middle, dark, middle]),
      '<clipPath id="in">',
      '<rect x="9" y="9" width="110" height="110" rx="12"/>',
      '</clipPath>',
    ),
    rect(within(128, 128, 1, 20), 'fill="#140d10"'),
    rect(within(128, 128, 3.5, 18), 'fill="url(#rim)"'),
    rect(within(128, 128, 8, 13), 'fill="#140d10" fill-opacity=".55"'),
    '<g clip-path="url(#in)">',
    '<rect width="128" height="128" fill="url(#ground)"/>',
    rays,
    clouds,
    '<path d="M0 0H128V34Q64 56 0 34Z" fill="#fff" opacity=".16"/>',
    '</g>',
    four,
    gems,
  ].join('')
}

/** lacquer behind an item's tip, with a sheen of its quality along the upper edge */
function tip(level: number): string {
  const { light, middle, dark } = qualityOf(level)
  const sheen = linear('sheen', [`${middle}d0`, `${dark}70`, `${dark}00`])
  // The sheen follows the lacquer's upper corners, with 6 + 19 = 25 as the start of the curve. It
  // ends at 90, the top inset of the tip's skin, so it lies wholly in the part that is not
  // stretched in height.
  return [
    defs(linear('lacquer', ['#1b414e', '#132f3b', '#10262f']), linear('gold', GOLD), sheen),
    rect(within(160, 200, 1, 24), 'fill="#08141a"'),
    rect(within(160, 200, 3, 22), 'fill="url(#gold)"'),
    rect(within(160, 200, 6, 19), 'fill="url(#lacquer)"'),
    `<path d="M6 90V25Q6 6 25 6H135Q154 6 154 25V90Z" fill="url(#sheen)"/>`,
    rect(within(160, 200, 11, 15), `fill="none" stroke="${light}" stroke-opacity=".35" stroke-width="1.500"`),
  ].join('')
}

/** Draws one curl of a cloud. */
function curl(x: number, y: number, size: number, colour: string, opacity: number): string {
  // The translation stands before the scale, so x and y are not scaled. The line is: at size 1.3
  // it is 4.55 wide.
  return `<g transform="translate(${x} ${y}) scale(${size})">${stroke(WAVE, colour, 3.5, opacity)}</g>`
}

/** Draws the ground of a partner's card at its own size: light behind the figure, clouds at its feet. */
export function cardGround(level: number, width = 160, height = 200): string {
  // Clamped here because this function is exported and can be called without `skinFor`. It returns
  // only the shapes, so the caller has to wrap them in a picture.
  const { light, middle, dark } = qualityOf(clamped(level))
  const edge = 4
  // Place as shares of the width and height, then the size on a card 160 wide. The second curl
  // lies at 105.6 40 on 160 x 200; on a card 320 wide its size doubles to 2.2.
  const clouds = [
    [0.08, 0.28, 0.9],
    [0.66, 0.2, 1.1],
    [0.1, 0.9, 1.3],
    [0.62, 0.86, 1],
  ] as const
  return [
    defs(
      linear('ground', [dark, middle, middle]),
      radial('light', [`${light}e0`, `${light}60`, `${light}00`], 'cx="50%" cy="50%" r="50%"'),
    ),
    rect({ x: edge, y: edge, w: width - 2 * edge, h: height - 2 * edge, r: 16 }, 'fill="url(#ground)"'),
    `<ellipse cx="${width / 2}" cy="${height * 0.5}" rx="${width * 0.48}" ry="${height * 0.4}" fill="url(#light)"/>`,
    ...clouds.map(([x, y, size]) => curl(x * width, y * height, (size * width) / 160, light, 0.22)),
  ].join('')
}

/**
 * Both outlines have no fill, so whatever lies behind the card stays visible. The corner ornaments
 * end at about 41, inside the inset of 44, and so keep their shape when the frame is stretched.
 */
function cardFrame(level: number): string {
  const { middle, dark, rim } = qualityOf(level)
  const corner = `<path d="M4 40V20Q4 4 20 4H40Q34 15 24 15Q15 15 15 24Q15 34 4 40Z" fill="url(#rim)" stroke="${dark}" stroke-width="2"/>`
  // A scale of -1 mirrors around 0 and would move the corner out of the picture; the translation
  // brings it back, so x = 4 ends up at 160 - 4 = 156.
  const flip = (sx: number, sy: number) =>
    `<g transform="translate(${sx < 0 ? 160 : 0} ${sy < 0 ? 200 : 0}) scale(${sx} ${sy})">${corner}</g>`
  return [
    defs(linear('rim', [rim, middle, rim, middle])),
    rect(within(160, 200, 3, 17), 'fill="none" stroke="#140d10" stroke-width="6"'),
    rect(within(160, 200, 5, 15), 'fill="none" stroke="url(#rim)" stroke-width="5"'),
    flip(1, 1),
    flip(-1, 1),
    flip(1, -1),
    flip(-1, -1),
  ].join('')
}

/**
 * `Object.fromEntries` loses the exact names, so the cast restores them. The inset of 36 is more
 * than the 1 + 26 = 27 that the round corners need.
 */
const BUTTONS = Object.fromEntries(
  (Object.keys(BUTTON_COLOURS) as ButtonColour[]).map((colour) => [
    `button-${colour}`,
    nine(104, 88, 36, () => button(colour)),
  ]),
) as Record<`button-${ButtonColour}`, Skin>

/**
 * Must list the same levels as the loop up to `QUALITY_COUNT`. The casts below hide any difference
 * from the compiler.
 */
type Level = 1 | 2 | 3 | 4 | 5 | 6 | 7
type QualitySkin = `tile-${Level}` | `tip-${Level}` | `cardGround-${Level}` | `cardFrame-${Level}`

function qualitySkins(): Record<QualitySkin, Skin> {
  const skins: Record<string, Skin> = {}
  // `let` gives each pass its own `level`, which the functions keep until they draw.
  for (let level = 1; level <= QUALITY_COUNT; level++) {
    skins[`tile-${level}`] = mark(128, 128, () => tile(level))
    skins[`tip-${level}`] = nine(160, 200, [40, 90, 40, 40], () => tip(level))
    skins[`cardGround-${level}`] = mark(160, 200, () => cardGround(level))
    skins[`cardFrame-${level}`] = nine(160, 200, 44, () => cardFrame(level))
  }
  return skins as Record<QualitySkin, Skin>
}

/**
 * On equal names the later group wins. This builds the table of sizes and functions, while the
 * quality pictures wait for `draw`.
 */
export const SKINS = { ...FRAMES, ...MARKS, ...BUTTONS, ...qualitySkins() }
export type SkinName = keyof typeof SKINS

/**
 * Rounds first and then limits: 0 becomes 1, 2.5 becomes 3, and a level above the highest becomes
 * the highest.
 */
function clamped(level: number): Level {
  return Math.min(Math.max(Math.round(level), 1), QUALITY_COUNT) as Level
}

/**
 * The way from a level to a name in `SKINS`: a tip of level 0 gives `tip-1`, not a missing entry.
 */
export function skinFor(kind: 'tile' | 'tip' | 'cardGround' | 'cardFrame', level: number): SkinName {
  return `${kind}-${clamped(level)}`
}
