// Draws of events: the tree of prayers, cards, the wheel, and the places of the chest and the digging.
import { composed, type Drawing, icon, landscape, type Pictures, part, skin, stretched } from '../drawing'
import { cloudShape } from '../kit/land/hills'
import { defs, linear, radial, randomFrom, times } from '../kit/svg'
import { letters } from '../letters'
import { cardBack, cardFace } from '../rig/effects/draws'
import { TONES } from '../rig/effects/kind'
import { flag } from '../signs'

const GOLD = '#f2c25c'
/**
 * The tree and both cave stages share this size. A row of BOUGHS holds an offset from the middle
 * of the width, a height and a radius, so the row that starts with -206 has its centre at x 344 -
 * 206 = 138.
 */
const [STAGE_WIDTH, STAGE_HEIGHT] = [688, 380] as const

// ---------------------------------------------------------------- the tree of prayers

const BOUGHS = [
  [-150, 150, 92],
  [-70, 92, 104],
  [30, 80, 112],
  [126, 118, 100],
  [190, 176, 74],
  [-206, 206, 62],
  [-20, 158, 96],
  [84, 176, 84],
] as const

/** Draws the tree with blossoms, lanterns, and red ribbons with wishes. */
function prayTree(): Drawing {
  // One generator serves the blossoms first and the ribbons after them, so changing how often a
  // blossom calls random() moves the ribbons too.
  const random = randomFrom('pray tree')
  const middle = STAGE_WIDTH / 2
  // A negative shift pushes the circles left and down while share shrinks them, so darker layers
  // stay visible at the upper right. The bough 30, 80, 112 with shift -14 and share 0.62 gets its
  // centre at 360, 108 and a radius of about 69.
  const crown = (shift: number, colour: string, share: number) =>
    BOUGHS.map(
      ([x, y, r]) => `<circle cx="${middle + x + shift}" cy="${y + 14 - shift}" r="${r * share}" fill="${colour}"/>`,
    ).join('')
  const blossoms = times(90, () => {
    // Boughs are picked with equal chance whatever their radius, so small ones carry denser
    // blossoms.
    const [x = 0, y = 0, r = 0] = BOUGHS[Math.floor(random() * BOUGHS.length)] ?? []
    // The square root spreads blossoms evenly over the circle's area; without it they would crowd
    // at its centre. A draw of 0.25 on a bough of radius 92 gives 0.5 * 92 * 0.92, about 42.
    const [angle, reach] = [random() * 6.283, Math.sqrt(random()) * r * 0.92]
    const size = 3 + random() * 5
    return `<circle cx="${(middle + x + Math.cos(angle) * reach).toFixed(0)}" cy="${(y + 12 + Math.sin(angle) * reach).toFixed(0)}" r="${size.toFixed(1)}" fill="${random() < 0.5 ? '#fff0f4' : '#ffd3de'}"/>`
  })
  const ribbons = times(12, (i) => {
    // The two minus signs make a plus, so outer ribbons hang lower: the first gets 5.5 * 3 = 16.5
    // more, one next to the middle 1.5.
    const [x, y] = [middle - 236 + i * 42 + random() * 16, 186 + random() * 46 - Math.abs(i - 5.5) * -3]
    const long = 40 + random() * 36
    return `<path d="M${x} ${y}q6 ${long / 2} -2 ${long}l9 5q8 ${-long / 2} 1 ${-long - 4}Z" fill="#d8402f" stroke="#7a1c10" stroke-width="2"/>`
  })
  // Later entries cover earlier ones. The shift of 0.1 * middle undoes the sideways pull of the
  // scale, as 0.9 * 344 + 34.4 = 344, and the top of the highest circle moves from -18 to about
  // 12. Ribbons come after the closed group, so they keep their own scale.
  return composed(STAGE_WIDTH, STAGE_HEIGHT, () => [
    defs(radial('shine', ['#fff3c4aa', '#ffe08a44', '#ffe08a00'], 'cx="50%" cy="50%" r="50%"')),
    `<ellipse cx="${middle}" cy="362" rx="190" ry="16" fill="#1a0c10" opacity=".35"/>`,
    `<ellipse cx="${middle}" cy="${STAGE_HEIGHT / 2}" rx="${middle}" ry="${STAGE_HEIGHT / 2}" fill="url(#shine)"/>`,
    `<path d="M${middle - 60} 366Q${middle - 26} 300 ${middle - 30} 220Q${middle - 80} 190 ${middle - 130} 170L${middle - 120} 156Q${middle - 60} 176 ${middle - 20} 180L${middle + 6} 120L${middle + 22} 124L${middle + 18} 190Q${middle + 70} 170 ${middle + 120} 140L${middle + 132} 152Q${middle + 84} 200 ${middle + 34} 226Q${middle + 30} 300 ${middle + 70} 366Z" fill="#6a3f2c" stroke="#3a2016" stroke-width="5" stroke-linejoin="round"/>`,
    // moves the whole tree below the upper edge
    `<g transform="translate(${0.1 * middle} 28) scale(.9)">`,
    crown(0, '#a8456a', 1),
    crown(-6, '#e07c9c', 0.9),
    crown(-14, '#f4a6bc', 0.62),
    blossoms,
    '</g>',
    ribbons,
  ])
}

// ---------------------------------------------------------------- cards

const [CARD_WIDTH, CARD_HEIGHT] = [310, 440] as const
/** draws a card at the size of the cards that turn, and scales it down */
const card = (width: number, draw: () => string): Drawing => {
  // The origin moves to the middle of the card before scaling, so draw must place its parts around
  // 0 0 in units of the 310 by 440 card. A width of 124 gives a share of 0.4 and a height of 176.
  const share = width / CARD_WIDTH
  const height = Math.round(CARD_HEIGHT * share)
  return composed(width, height, () => [
    `<g transform="translate(${width / 2} ${height / 2}) scale(${share})">${draw()}</g>`,
  ])
}
const plainFace = () => cardFace(CARD_WIDTH, CARD_HEIGHT, GOLD, '#fdf3da')
const proudFace = () => cardFace(CARD_WIDTH, CARD_HEIGHT, '#ffe08a', '#b8302a')

/** `face`: 0 back, 1 prize, 2 big prize */
const drawnCard = (face: number): Drawing =>
  card(124, () => {
    if (face === 0) {
      return cardBack(CARD_WIDTH, CARD_HEIGHT, TONES.gold)
    }
    const words = face === 1 ? '奖' : '大奖'
    const style = face === 1 ? { fill: '#a6302a' } : { fill: '#fff3c4', outline: '#5a1008' }
    // Full-width glyphs are about as wide as their size, so two at 130 take about 260 units and
    // one at 180 about 180, both within the 270 passed last.
    return (
      (face === 1 ? plainFace() : proudFace()) + letters(words, 0, 0, { size: face === 1 ? 180 : 130, ...style }, 270)
    )
  })

// ---------------------------------------------------------------- the wheel

const WHEEL = 500
/**
 * Eight sectors of 45 degrees close the circle, so a new angle needs a new count in wheel. The arc
 * in sector also relies on an angle below 180.
 */
const SECTOR = 45
/**
 * Angles run clockwise from the top, hence the 90 taken off, and the sector begins at from instead
 * of being centred on it. sector(212, 0) runs from 0 -212 to 149.9 -149.9. wheelLight uses the
 * same radius, so its light covers the sector exactly.
 */
const sector = (radius: number, from: number): string => {
  const at = (angle: number) => {
    const turned = ((angle - 90) * Math.PI) / 180
    return `${(radius * Math.cos(turned)).toFixed(1)} ${(radius * Math.sin(turned)).toFixed(1)}`
  }
  return `M0 0L${at(from)}A${radius} ${radius} 0 0 1 ${at(from + SECTOR)}Z`
}

function wheel(): Drawing {
  // The bulbs sit at radius 230, in the band between the circles of 246 and 216. 24 steps of 15
  // degrees close the ring, and the even count keeps the two colours alternating across the seam.
  const bulbs = times(
    24,
    (i) =>
      `<circle transform="rotate(${i * 15})" cy="-230" r="7" fill="${i % 2 ? '#fff6c8' : '#ffb347'}" stroke="#7a3a10" stroke-width="2"/>`,
  )
  return composed(WHEEL, WHEEL, () => [
    defs(linear('rim', ['#ffe08a', '#c9822a'])),
    `<g transform="translate(${WHEEL / 2} ${WHEEL / 2})">`,
    `<circle r="246" fill="url(#rim)" stroke="#6a3208" stroke-width="5"/><circle r="216" fill="#5a1410" stroke="#6a3208" stroke-width="4"/>`,
    times(
      8,
      (i) =>
        `<path d="${sector(212, i * SECTOR)}" fill="${i % 2 ? '#f9e7bf' : '#f0c98c'}" stroke="${GOLD}" stroke-width="4"/>`,
    ),
    bulbs,
    '</g>',
  ])
}

/** two red posts on a cloud */
const stand = (): Drawing =>
  composed(420, 300, () => [
    defs(linear('post', ['#d85a3c', '#8a2418'], 'x1="0" y1="0" x2="1" y2="0"')),
    cloudShape(210, 268, 1.3, '#fffdf6', '#d8a87a'),
    ...[-1, 1].map((side) => {
      // Mirrors a distance from the middle line: 40 becomes 170 on the left and 250 on the right.
      // The path must keep to absolute commands for this to work.
      const x = (far: number) => 210 + side * far
      return `<path d="M${x(40)} 0H${x(78)}L${x(138)} 262H${x(94)}Z" fill="url(#post)" stroke="#4a120c" stroke-width="5" stroke-linejoin="round"/><path d="M${x(84)} 226H${x(140)}L${x(146)} 254H${x(88)}Z" fill="${GOLD}" stroke="#6a3208" stroke-width="4" stroke-linejoin="round"/>`
    }),
  ])

/** draws the light over the sector of a prize, as large as the wheel */
const wheelLight = (number: number): Drawing =>
  composed(WHEEL, WHEEL, () => [
    defs(radial('win', ['#ffffff', '#fff0a0', '#ffc445'], 'cx="0" cy="0" r="212" gradientUnits="userSpaceOnUse"')),
    `<g transform="translate(${WHEEL / 2} ${WHEEL / 2})"><path d="${sector(212, (number - 1) * SECTOR)}" fill="url(#win)" opacity=".72" stroke="#fffbe0" stroke-width="9" stroke-linejoin="round"/></g>`,
  ])

/** points upwards */
const pointer = (): Drawing =>
  composed(150, 210, () => [
    defs(linear('needle', ['#ff8a5c', '#b8241c'])),
    '<path d="M75 6L104 104H46Z" fill="url(#needle)" stroke="#5a1008" stroke-width="5" stroke-linejoin="round"/>',
    `<circle cx="75" cy="135" r="66" fill="#b8302a" stroke="${GOLD}" stroke-width="9"/><circle cx="75" cy="135" r="48" fill="none" stroke="${GOLD}" stroke-width="3"/>`,
    part(icon('lotus', 64), { x: 43, y: 103 }),
  ])

// ---------------------------------------------------------------- pictures

/** a cloud under the chest of the ninth heaven */
const seat = (): Drawing => composed(440, 130, () => [cloudShape(220, 92, 1.36, '#fff6fa', '#a8709c')])

const cave = (name: string, mood: 'dusk' | 'demon' | 'night'): Drawing =>
  landscape(name, STAGE_WIDTH, STAGE_HEIGHT, { mood, ground: 'terrace', horizon: 0.72 })

/**
 * A handler receives the match of its pattern and reads the captured group, which is a string
 * until Number turns it. Patterns without $ also accept longer names with the same start, so a new
 * name must not begin like one of them by accident.
 */
export const pictures: Pictures = [
  [/^yunying10_1#img_tree/, prayTree],
  [/^yunying10_1#card_([12])/, ([, face]) => card(CARD_WIDTH / 2, face === '1' ? plainFace : proudFace)],
  [/^yunying47_1#img_card_([012])$/, ([, face]) => drawnCard(Number(face))],
  [/^yunying47_1#img_stage/, () => cave('prize cards', 'dusk')],
  [/^yunying23_1#img_stand/, stand],
  [/^yunying23_1#img_wheel/, wheel],
  [/^yunying23_1#img_light(\d)/, ([, number]) => wheelLight(Number(number))],
  [/^yunying23_1#img_pointer/, pointer],
  [/^yunying23_1#img_dj([12])/, ([, kind]) => flag(kind === '2' ? '头奖' : '大奖', 62, 30)],
  [/^yunying29_1#img_cloud/, seat],
  [/^yunying29_1#img_stage/, () => cave('treasure grab', 'night')],
  [/^(?:yunying14_1#img_tistips_yidabiao|yunying34_1#img_jindi)$/, () => stretched(skin('toast'), 574, 96)],
  [/^(?:yunying14_1#img_tistips_weidabiao|yunying34_1#img_lvdi)$/, () => stretched(skin('toast'), 574, 96)],
]
