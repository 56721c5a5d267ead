// Draws the ground between the houses of a mansion: paths, a pond, trees, a field.
import { type Mood, PALETTES } from './kit/land/light'
import { stroke, times } from './kit/svg'

type Point = readonly [x: number, y: number]

/** paths to the doors, in a picture 720 wide with the middle of the page */
const ROADS: readonly string[] = [
  'M404 1700C404 1560 380 1480 400 1330C418 1200 400 1120 428 1040C452 960 470 900 466 820C462 740 440 640 360 590',
  'M464 770C380 770 220 790 136 724',
  'M458 716C500 760 560 760 574 728',
  'M440 1010C330 1060 190 1060 130 1008',
  'M446 990C500 1030 560 1030 580 992',
  'M404 1280C340 1290 290 1280 264 1240',
  'M408 1290C460 1310 520 1300 540 1262',
]

const BLOSSOM = ['#f6b9c2', '#e58fa2'] as const
const LEAVES = ['#86b58a', '#4f8a6c'] as const
const GINKGO = ['#f4d27a', '#d9a23f'] as const

/** trees: place of the foot, colours and size */
const TREES: readonly (readonly [...Point, readonly [string, string], number])[] = [
  [250, 560, LEAVES, 0.8],
  [476, 556, BLOSSOM, 0.9],
  [30, 800, BLOSSOM, 1.1],
  [700, 830, LEAVES, 1],
  [256, 860, LEAVES, 0.7],
  [22, 1130, LEAVES, 1.2],
  [690, 1090, BLOSSOM, 1],
  [124, 1190, GINKGO, 1],
  [676, 1330, LEAVES, 1.1],
  [60, 1390, BLOSSOM, 1.3],
  [250, 1370, LEAVES, 0.9],
  [180, 1530, GINKGO, 1.2],
  [610, 1540, BLOSSOM, 1.3],
]
const LANTERNS: readonly Point[] = [
  [326, 650],
  [498, 876],
  [474, 1090],
  [450, 1200],
  [352, 1440],
  [446, 1440],
]
const ROCKS: readonly (readonly [...Point, number])[] = [
  [196, 986, 1],
  [404, 936, 0.8],
  [640, 760, 0.9],
  [86, 560, 0.8],
  [330, 1330, 0.7],
]

const tree = (x: number, y: number, [light, dark]: readonly [string, string], size: number, ink: string) => {
  const crown = 'M-46-58Q-64-84-38-98Q-40-132-4-130Q28-142 42-112Q70-100 52-70Q44-48 18-54Q-6-42-46-58Z'
  const lights = 'M-30-88Q-22-112 0-110M14-96Q30-104 38-88M-20-68Q-8-78 4-70'
  return [
    `<g transform="translate(${x} ${y}) scale(${size})">`,
    '<ellipse rx="42" ry="9" fill="#0a141a" opacity=".2"/>',
    stroke('M0 2Q6-30-2-64M2-34Q14-50 24-62', ink, 9),
    `<path d="${crown}" fill="${dark}" stroke="${ink}" stroke-width="3.500" stroke-linejoin="round"/>`,
    `<path d="${crown}" fill="${light}" transform="translate(-3 -14) scale(.8)"/>`,
    stroke(lights, '#ffffff', 4, 0.5),
    '</g>',
  ].join('')
}

const lantern = ([x, y]: Point, ink: string) =>
  [
    `<g transform="translate(${x} ${y})">`,
    '<ellipse rx="14" ry="4" fill="#0a141a" opacity=".25"/>',
    stroke('M0 0V-40', ink, 5),
    '<circle cy="-50" r="20" fill="#ffd98a" opacity=".4"/>',
    `<rect x="-9" y="-62" width="18" height="22" rx="6" fill="#ffe9b0" stroke="${ink}" stroke-width="3"/>`,
    `<path d="M-14-60Q0-74 14-60Z" fill="#b23a2c" stroke="${ink}" stroke-width="3" stroke-linejoin="round"/>`,
    '</g>',
  ].join('')

const rock = (x: number, y: number, size: number, ink: string) =>
  `<path transform="translate(${x} ${y}) scale(${size})" d="M-26 0Q-30-18-14-24Q-4-38 10-28Q28-24 26 0Q0 8-26 0Z" fill="#c9cfc4" stroke="${ink}" stroke-width="3.500" stroke-linejoin="round"/>`

/** pond with a stream from the spring house */
const pond = (ink: string) =>
  [
    stroke('M330 846C318 880 300 890 300 920', ink, 26, 0.5),
    `<path d="M206 954Q204 914 262 912Q330 898 374 926Q404 952 364 984Q300 1008 240 992Q208 982 206 954Z" fill="#e6e2cc" stroke="${ink}" stroke-width="4"/>`,
    '<path d="M218 954Q218 924 266 922Q328 910 364 932Q388 952 356 974Q300 996 246 982Q220 974 218 954Z" fill="#6fbcc4"/>',
    stroke('M330 842C318 880 300 890 300 930', '#8fd2d4', 18),
    stroke('M240 950h34M296 968h46M320 936h26', '#ffffff', 4, 0.6),
    '<g fill="#5fa873" stroke="#2f6a52" stroke-width="2"><ellipse cx="252" cy="970" rx="15" ry="7"/><ellipse cx="346" cy="952" rx="17" ry="8"/><ellipse cx="286" cy="944" rx="12" ry="6"/></g>',
    '<path d="M340 950Q332 936 344 930Q356 936 350 950Q362 944 364 936M340 950Q328 944 328 936" fill="#f6b9c2" stroke="#c8677c" stroke-width="2.500" stroke-linejoin="round"/>',
  ].join('')

/** beds in front of the spirit field's house */
const field = (ink: string) =>
  times(3, (row) => {
    const y = 1296 + row * 30
    const half = 84 + row * 8
    const sprouts = times(6, (i) => {
      const x = 560 - half + 24 + (i * (2 * half - 48)) / 5
      return stroke(`M${x} ${y + 6}q-2-12-10-14M${x} ${y + 6}q2-13 10-15`, '#4f9a5c', 4)
    })
    return `<rect x="${560 - half}" y="${y}" width="${2 * half}" height="20" rx="9" fill="#a98258" stroke="${ink}" stroke-width="3"/>${sprouts}`
  })

/** `isMirrored`: mirrors the ground like the houses */
export function yard(mood: Mood, isMirrored: boolean): string {
  const { near: ink, mist, ground } = PALETTES[mood]
  const roads = [
    ...ROADS.map((road) => stroke(road, ground[2], 52, 0.45)),
    ...ROADS.map((road) => stroke(road, mist, 44)),
    ...ROADS.map((road) => stroke(road, ground[1], 30, 0.22).replace('<path', '<path stroke-dasharray="1 38"')),
  ]
  const things: (readonly [y: number, svg: string])[] = [
    ...TREES.map(([x, y, colours, size]) => [y, tree(x, y, colours, size, ink)] as const),
    ...LANTERNS.map((at) => [at[1], lantern(at, ink)] as const),
    ...ROCKS.map(([x, y, size]) => [y, rock(x, y, size, ink)] as const),
  ]
  // near things cover those further away
  const standing = things.sort(([a], [b]) => a - b).map(([, svg]) => svg)
  const turned = isMirrored ? ' transform="translate(720 0) scale(-1 1)"' : ''
  return `<g${turned}>${[...roads, pond(ink), field(ink), ...standing].join('')}</g>`
}
