// The egg of the spirits: jade with a light inside, and the shadow of a sleeping spirit.
import { BRIGHTEST, restingWith } from '../../../src/events/spirits/glow'
import { lobes } from '../../kit/land/ink'
import { defs, linear, radial, stroke, times } from '../../kit/svg'
import { type Act, type Effect, fade, GLOW, type Piece, RAYS, SPARK } from './kind'
import { flyingSparks, RING } from './spirits'

const INK = '#0f3a3a'
const GOLD = '#f4cf7a'

// ---------------------------------------------------------------- the shell

const SEAM = 'L-128 0L-92 34L-52 -10L-8 32L36 -12L82 30L126 -4L168 24'
const SHELL = 'M0 -214C98 -214 170 -68 170 40C170 146 98 208 0 208C-98 208 -170 146 -170 40C-170 -68 -98 -214 0 -214Z'
const UPPER = `M168 24C158 -86 92 -214 0 -214C-92 -214 -158 -86 -168 24${SEAM}Z`
const LOWER = `M-168 24${SEAM}C176 142 98 208 0 208C-98 208 -176 142 -168 24Z`

/** white in the middle, green where the shell is thin, dark at its edges */
const PAINTS = defs(
  radial(
    'jadeLight',
    ['#fffff0', '#f2ffd8', '#c4f6c8', '#7fdcae', '#3aa888', '#1a7470', '#0f5058'],
    'cx="48%" cy="60%" r="66%"',
  ),
  radial('jadeHeart', ['#fffef0', '#fdffd8cc', '#e8ffc800'], 'cx="50%" cy="50%" r="50%"'),
  linear('jadeShine', ['#ffffffee', '#ffffff18']),
  linear('jadeGold', ['#fff0b8', '#d99a3a']),
  '<filter id="jadeMist" x="-20%" y="-20%" width="140%" height="140%"><feGaussianBlur stdDeviation="7"/></filter>',
  '<filter id="jadeSoft" x="-10%" y="-10%" width="120%" height="120%"><feGaussianBlur stdDeviation="1.600"/></filter>',
)

const VEINS = [
  'M-150 -60Q-90 -120 -60 -60T20 -100T96 -150',
  'M-168 70Q-110 20 -80 90T-20 150T80 196',
  'M60 -190Q40 -120 100 -90T160 10',
  'M150 60Q90 40 100 110T40 200',
]
/** clouds of golden lines, as on old lacquer */
const THREAD = [
  'M-132 -72q-4 -30 24 -28q8 -24 32 -12q26 -4 24 20q18 -2 20 14',
  'M70 -126q0 -20 20 -18q8 -16 24 -4q16 0 14 16',
  'M-96 158q-4 -26 22 -24q10 -20 32 -8q24 -4 22 18q16 0 18 12q22 -16 40 -2q4 -22 28 -16q20 2 18 16',
]

/** a spirit that sleeps curled up */
const SLEEPER = [
  '<path d="M-84 22C-78 -46 -18 -84 44 -70C98 -58 122 -10 108 36C98 72 62 92 10 92C-44 92 -84 70 -84 22Z"/>',
  '<path d="M-100 40C-104 14 -92 -4 -88 -12L-112 -84Q-74 -66 -58 -30Q-46 -32 -34 -30L-2 -98Q16 -48 -4 -2C4 22 -4 46 -28 56C-52 66 -84 62 -100 40Z"/>',
  '<path d="M112 14C134 70 84 118 14 118C-40 118 -92 104 -122 66C-92 74 -66 76 -40 70C20 66 70 74 112 14Z"/>',
].join('')
const FOLDS = [
  'M-122 66C-92 74 -66 76 -40 70C20 66 70 74 104 26',
  'M-34 -30L-2 -98M-4 -2C4 22 -4 46 -28 56',
  'M-74 22q10 10 22 4M-36 22q10 6 20 -2',
  'M44 96q-26 12 -60 2M84 74q-10 14 -26 20',
].join('')

const surface = (name: string, path: string, inside: string): string =>
  [
    `<clipPath id="${name}Cut"><path d="${path}"/></clipPath><g clip-path="url(#${name}Cut)">`,
    '<path d="M-180 -220H180V220H-180Z" fill="url(#jadeLight)"/>',
    `<g filter="url(#jadeMist)">${VEINS.map((vein, i) => stroke(vein, i % 2 ? '#0f5c5c' : '#e8fff0', 13, 0.34)).join('')}</g>`,
    inside,
    THREAD.map((path) => stroke(path, '#7a5418', 8, 0.4) + stroke(path, 'url(#jadeGold)', 4.5)).join(''),
    '<path d="M-118 -20C-122 -110 -72 -178 -22 -188C-66 -150 -92 -96 -92 -24Q-104 -6 -118 -20Z" fill="url(#jadeShine)"/>',
    '<circle cx="-104" cy="12" r="9" fill="#fff" opacity=".8"/>',
    stroke('M158 60C150 140 92 194 20 198', '#d8fff0', 7, 0.5),
    '</g>',
    `<path d="${path}" fill="none" stroke="${INK}" stroke-width="7" stroke-linejoin="round"/>`,
  ].join('')

const WHOLE: Piece = {
  name: 'whole',
  size: [352, 436],
  draw: () => {
    const sleeper = `<g transform="translate(2 36) scale(.94)" filter="url(#jadeSoft)"><g fill="#0d4f55" opacity=".7">${SLEEPER}</g>${stroke(FOLDS, '#b8f4cc', 4, 0.85)}</g>`
    return PAINTS + surface('whole', SHELL, `<circle cy="36" r="165" fill="url(#jadeHeart)"/>${sleeper}`)
  },
}
/** half of the egg, drawn around its own middle */
const half = (name: string, path: string, size: Piece['size'], middle: number): Piece => ({
  name,
  size,
  draw: () => `${PAINTS}<g transform="translate(0 ${-middle})">${surface(name, path, '')}</g>`,
})
const HALVES = { upper: -90, lower: 92 } as const

/** light that breaks through */
const shining = (path: string): string =>
  stroke(path, '#ffe9a0', 16, 0.22) + stroke(path, '#ffe9a0', 9, 0.4) + stroke(path, '#ffffff', 3.2)
const CRACKS = [
  'M74 -158L50 -124L72 -92L34 -62L58 -26L26 4L46 40',
  'M72 -92L108 -74L122 -40M34 -62L-4 -74L-22 -104M58 -26L96 -8L104 30L138 52',
  'M26 4L-14 -6L-40 22L-80 14M-40 22L-34 58L-62 86',
  'M46 40L22 74L48 108L28 142M22 74L-14 92',
].join('')
const LIT: Piece = { name: 'cracks', size: [310, 360], draw: () => shining(CRACKS), light: true }
const OPENING: Piece = { name: 'crack', size: [356, 84], draw: () => shining(`M-168 24${SEAM}`) }

// ---------------------------------------------------------------- the nest

type Spot = readonly [x: number, y: number]
const BARK = ['#24181a', '#6f4c3a', '#c09468'] as const
const SHADED = ['#1c1618', '#4a3432', '#7a5a48'] as const

/** Draws a twig: pointed at both ends, thickest at its bend, with light from above. */
function twig(
  [x0, y0]: Spot,
  [x, y]: Spot,
  [x1, y1]: Spot,
  wide: number,
  [edge, bark, light]: typeof BARK | typeof SHADED,
) {
  const bent = (up: number, down: number) => `M${x0} ${y0}Q${x} ${y - up} ${x1} ${y1}Q${x} ${y + down} ${x0} ${y0}Z`
  return [
    `<path d="${bent(wide, wide)}" fill="${bark}" stroke="${edge}" stroke-width="5" stroke-linejoin="round"/>`,
    `<path d="${bent(wide * 0.75, -wide * 0.25)}" fill="${light}"/>`,
  ].join('')
}

const leaf = (x: number, y: number, turn: number, size = 1): string =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size})"><path d="M0 0Q-15 -24 0 -52Q15 -24 0 0Z" fill="#58b486" stroke="${INK}" stroke-width="3.500"/><path d="M0 -4V-40" stroke="#c4f2c0" stroke-width="2.500"/></g>`

/** small white flowers that open at night */
const flower = (x: number, y: number, size: number): string =>
  `<g transform="translate(${x} ${y}) scale(${size})">${times(5, (i) => `<ellipse transform="rotate(${i * 72})" cy="-11" rx="7.500" ry="11" fill="#fffdf0" stroke="${INK}" stroke-width="2.500"/>`)}<circle r="6" fill="${GOLD}" stroke="${INK}" stroke-width="2"/></g>`

const BEHIND: Piece = {
  name: 'behind',
  size: [520, 150],
  draw: () =>
    [
      twig([-246, 34], [-20, -130], [232, 52], 22, SHADED),
      twig([-228, 60], [40, -100], [250, 26], 20, SHADED),
      twig([-238, 48], [-150, -60], [-40, -66], 15, SHADED),
      twig([240, 44], [170, -70], [60, -60], 15, SHADED),
    ].join(''),
}
const NEST: Piece = {
  name: 'nest',
  size: [580, 236],
  draw: () =>
    [
      `<path d="M-240 -30Q0 40 240 -30Q20 214 -240 -30Z" fill="#2a1d1e"/>`,
      twig([-214, 0], [0, 196], [216, -4], 22, SHADED),
      twig([-236, -40], [-20, 116], [226, -36], 20, SHADED),
      twig([-230, -20], [60, 148], [236, -44], 20, SHADED),
      twig([-262, -50], [-70, 190], [214, 20], 25, BARK),
      twig([266, -42], [90, 186], [-210, 26], 24, BARK),
      twig([-276, -14], [-30, 140], [262, -66], 23, BARK),
      twig([278, -18], [10, 128], [-250, -74], 21, BARK),
      twig([-232, 4], [-196, 92], [40, 88], 17, BARK),
      twig([240, 0], [190, 96], [-20, 92], 17, BARK),
      twig([-262, -84], [-238, 10], [-120, 40], 13, BARK),
      twig([256, -86], [238, 4], [110, 44], 13, BARK),
      ...[-214, -74, 96, 220].map((x, i) => {
        const y = [14, 66, 64, 8][i] ?? 0
        return lobes(x, y, 40, 22, 5, '#3f8c6c') + lobes(x - 6, y - 7, 25, 11, 4, '#93d494')
      }),
      leaf(-234, -36, -38) + leaf(-208, -32, 6, 0.8) + leaf(222, -34, 34) + leaf(250, -16, 72, 0.8),
      flower(-164, 24, 1) + flower(-138, 42, 0.72) + flower(164, 28, 0.9) + flower(20, 74, 0.8),
    ].join(''),
}

// ---------------------------------------------------------------- animations

const LEAPS = '0 0, 80 5, 170 -6, 260 7, 350 -8, 440 9, 530 -9, 620 7, 700 0'
const BREATH = '0 1 1, 1500 1.012 1.02, 3000 1 1'
const WAKES = '0 0, 2200 0, 2300 2.4, 2440 -2.4, 2560 1.6, 2660 0, 3000 0'
const gone = { size: '0 0 0' }

/** more than half bright at the last step, where it also pulses */
const lightOf = (glow: number): string => {
  const strong = glow === 0 ? 0 : 60 + (195 * glow) / BRIGHTEST
  const [high, low] = [strong, strong * (1 - 0.04 * glow)].map((one) => Math.round(one).toString(16).padStart(2, '0'))
  return `0 ffffff${high}, 1500 ffffff${low}, 3000 ffffff${high}`
}

const resting = (glow: number): Act => ({
  loop: true,
  length: 3000,
  bones: {
    light: { size: '0 3.6 3.6, 1500 4.1 4.1, 3000 3.6 3.6', colour: '0 ffffffcc' },
    rays: gone,
    lower: gone,
    inside: gone,
    upper: gone,
    crack: gone,
    ring: gone,
    egg: { size: BREATH, turn: WAKES },
    cracks: { size: BREATH, turn: WAKES, colour: lightOf(glow) },
    behind: {},
    nest: {},
    ...Object.fromEntries([0, 1, 2, 3, 4, 5].map((i) => [`spark${i}`, gone])),
  },
})

/** "effect": it shakes, cracks, and light breaks out; "idle", "idle1" …: it rests in its nest */
export const spiritEgg: Effect = {
  unit: 1,
  length: 1400,
  pieces: [
    RAYS,
    GLOW,
    RING,
    BEHIND,
    WHOLE,
    half('upper', UPPER, [352, 256], HALVES.upper),
    half('lower', LOWER, [352, 244], HALVES.lower),
    LIT,
    OPENING,
    NEST,
    SPARK,
  ],
  bones: {
    light: { piece: 'glow', size: '0 3 3, 600 3 3 out, 860 6 6, 1400 5 5', colour: fade(1150, 1400) },
    rays: {
      piece: 'rays',
      size: '0 0 0 hold, 700 0.2 0.2 out, 960 1.2 1.2, 1400 1.35 1.35',
      turn: '0 0 line, 1400 70 line',
      colour: fade(1150, 1400),
    },
    behind: { piece: 'behind', at: [0, 130] },
    lower: { piece: 'lower', at: [0, HALVES.lower], size: '0 0 0 hold, 700 1 1, 780 1.05 0.95, 860 1 1' },
    inside: { piece: 'glow', size: '0 0 0 hold, 700 0.6 0.3 out, 900 2.4 2.4, 1400 2.8 2.8', colour: fade(1150, 1400) },
    upper: {
      piece: 'upper',
      at: [0, HALVES.upper],
      size: '0 0 0 hold, 700 1 1',
      move: '0 0 0 hold, 700 0 0 out, 1000 70 190 in, 1400 150 90',
      turn: '0 0 hold, 700 0 out, 1400 -80',
      colour: fade(1050, 1350),
    },
    egg: { piece: 'whole', turn: LEAPS, size: '0 1 1, 640 1.03 0.97, 690 1 1 hold, 700 0 0' },
    cracks: {
      piece: 'cracks',
      turn: LEAPS,
      size: '0 1 1, 640 1.03 0.97, 690 1 1 hold, 700 0 0',
      colour: '0 ffffff66 line, 600 ffffffff',
    },
    crack: { piece: 'crack', turn: LEAPS, size: '0 0 0 hold, 330 0.2 1 out, 520 0.6 1, 640 1 1 hold, 700 0 0' },
    ring: { piece: 'ring', size: '0 0 0 hold, 720 0.4 0.4 out, 1150 2.2 2.2', colour: fade(820, 1150) },
    nest: { piece: 'nest', at: [0, 176] },
    ...flyingSparks(720, 1300, [0, 0]),
  },
  events: '700 attack',
  more: Object.fromEntries(Array.from({ length: BRIGHTEST + 1 }, (_, glow) => [restingWith(glow), resting(glow)])),
}
