// Places where events draw their prizes. The best known games have a place of their own, as high as a tall phone. On a short
// phone buttons cover everything below 850.
import { composed, type Drawing, landscape, part } from './drawing'
import { hall } from './kit/land/halls'
import { cloudShape, mountains, paints } from './kit/land/hills'
import { PALETTES } from './kit/land/light'
import { defs, linear, radial, randomFrom, stroke, times } from './kit/svg'

const [WIDTH, HEIGHT, MIDDLE] = [720, 1400, 360] as const
const GOLD = '#f2c25c'
const round = (value: number): string => value.toFixed(0)
const around = (x: number, y: number, far: number, turn: number, flat = 1): readonly [string, string] => [
  round(x + far * Math.cos(turn)),
  round(y + flat * far * Math.sin(turn)),
]

function stars(name: string, count: number, depth: number): string {
  const random = randomFrom(name)
  return times(count, () => {
    const [x, y, r] = [random() * WIDTH, random() * depth, 0.8 + random() * 2]
    return `<circle cx="${round(x)}" cy="${round(y)}" r="${r.toFixed(1)}" fill="#fff8dc" opacity="${(0.4 + random() * 0.6).toFixed(2)}"/>`
  })
}

// ---------------------------------------------------------------- hall of star readings

/** the eight trigrams, clockwise from the top; 1 is a full line */
const SIGNS = ['111', '011', '010', '001', '000', '100', '101', '110'] as const
const sign = (lines: string): string =>
  [...lines]
    .map((line, at) => stroke(line === '1' ? `M-20 ${at * 11}H20` : `M-20 ${at * 11}H-5M5 ${at * 11}H20`, GOLD, 6))
    .join('')

/** constellations of seven stars each, seen through the round window */
const FIGURES = [
  [-160, -96, -108, -120, -60, -98, -20, -70, -10, -20, 48, -8, 62, -58],
  [60, 92, 96, 60, 140, 78, 168, 40, 150, -10, 190, -44, 160, -90],
  [-190, 40, -150, 74, -104, 56, -70, 100, -30, 124, -64, 168, -120, 160],
] as const

const constellation = (points: readonly number[]): string => {
  const spots = points.flatMap((x, at) => (at % 2 ? [] : [[x + MIDDLE, (points[at + 1] ?? 0) + 420] as const]))
  return [
    stroke(`M${spots.map((spot) => spot.join(' ')).join('L')}`, '#bcd8ff', 2.5, 0.55),
    ...spots.map(([x, y]) => `<circle cx="${x}" cy="${y}" r="5" fill="#fffbe0"/>`),
  ].join('')
}

const curtain = [
  '<path d="M0 0H196Q176 150 96 300Q60 372 84 470Q64 560 76 720H0Z" fill="url(#silk)" stroke="#2a0f2c" stroke-width="5"/>',
  stroke('M40 0Q44 180 30 320T26 700M96 0Q96 140 56 290M150 0Q132 120 78 280', '#e8a0c4', 5, 0.35),
  `<path d="M58 318Q90 300 112 322L104 346Q80 330 52 344Z" fill="${GOLD}" stroke="#6a3a10" stroke-width="4"/><path d="M82 340V420" stroke="${GOLD}" stroke-width="9" stroke-linecap="round"/>`,
].join('')

const candle = (x: number, y: number, high: number): string =>
  [
    `<circle cx="${x}" cy="${y - high - 16}" r="70" fill="url(#flame)"/>`,
    `<ellipse cx="${x}" cy="${y}" rx="26" ry="9" fill="${GOLD}" stroke="#6a3a10" stroke-width="3"/>`,
    `<rect x="${x - 12}" y="${y - high}" width="24" height="${high}" rx="6" fill="#f8e8cc" stroke="#8a5a3a" stroke-width="3"/>`,
    `<path d="M${x} ${y - high - 36}Q${x + 14} ${y - high - 12} ${x} ${y - high - 4}Q${x - 14} ${y - high - 12} ${x} ${y - high - 36}Z" fill="#ffd45a" stroke="#e8742a" stroke-width="3"/>`,
  ].join('')

const starHall = (): string[] => {
  const [y, r, table] = [420, 262, 640] as const
  const dial = 1010
  return [
    defs(
      linear('wall', ['#2a1c4e', '#4a2f6e', '#6a4478']),
      radial('night', ['#3f62a8', '#1c2a62', '#101640'], 'cx="50%" cy="60%" r="60%"'),
      linear('silk', ['#a8386a', '#5c1f4c']),
      linear('cloth', ['#7a2c4c', '#3c1634']),
      radial('flame', ['#ffe9a8cc', '#ffc45a44', '#ffc45a00'], 'cx="50%" cy="50%" r="50%"'),
    ),
    `<rect width="${WIDTH}" height="${HEIGHT}" fill="url(#wall)"/>`,
    times(9, (at) => stroke(`M${at * 90} 0V${table}`, '#1c1238', 3, 0.35)),
    `<circle cx="${MIDDLE}" cy="${y}" r="${r + 26}" fill="#5a3418" stroke="#2a1408" stroke-width="6"/>`,
    `<circle cx="${MIDDLE}" cy="${y}" r="${r + 14}" fill="none" stroke="${GOLD}" stroke-width="5"/>`,
    `<clipPath id="pane"><circle cx="${MIDDLE}" cy="${y}" r="${r}"/></clipPath>`,
    `<g clip-path="url(#pane)"><rect width="${WIDTH}" height="${HEIGHT}" fill="url(#night)"/>${stars('stars of the hall', 150, 700)}${FIGURES.map(constellation).join('')}</g>`,
    `<circle cx="${MIDDLE}" cy="${y}" r="${r}" fill="none" stroke="${GOLD}" stroke-width="5"/>`,
    curtain,
    `<g transform="matrix(-1 0 0 1 ${WIDTH} 0)">${curtain}</g>`,
    // the table with a cloth and the dial
    `<path d="M70 ${table}H650L760 ${HEIGHT}H-40Z" fill="url(#cloth)" stroke="#240c20" stroke-width="6"/>`,
    stroke(`M84 ${table + 14}H636M84 ${table + 14}L-14 ${HEIGHT}M636 ${table + 14}L734 ${HEIGHT}`, GOLD, 5, 0.9),
    ...[290, 274, 190, 96].map(
      (far, at) =>
        `<ellipse cx="${MIDDLE}" cy="${dial}" rx="${far}" ry="${far * 0.46}" fill="${at === 2 ? '#2a1038' : 'none'}" stroke="${GOLD}" stroke-width="${at % 2 ? 3 : 6}"/>`,
    ),
    times(8, (at) => {
      const [x, down] = around(MIDDLE, dial - 8, 232, (at * Math.PI) / 4 - Math.PI / 2, 0.46)
      return `<g transform="translate(${x} ${down}) scale(1 .7)">${sign(SIGNS[at] ?? '')}</g>`
    }),
    `<g transform="translate(${MIDDLE} ${dial}) scale(1 .46)">${taiji(92)}</g>`,
    candle(112, 742, 60) + candle(608, 742, 60) + candle(62, 1130, 96) + candle(658, 1130, 96),
  ]
}

/** day and night in one circle */
const taiji = (r: number): string =>
  [
    `<circle r="${r}" fill="#f8efd8"/>`,
    `<path d="M0 ${-r}A${r} ${r} 0 0 1 0 ${r}A${r / 2} ${r / 2} 0 0 1 0 0A${r / 2} ${r / 2} 0 0 0 0 ${-r}Z" fill="#23303e"/>`,
    `<circle cy="${-r / 2}" r="${r * 0.15}" fill="#23303e"/><circle cy="${r / 2}" r="${r * 0.15}" fill="#f8efd8"/>`,
  ].join('')

// ---------------------------------------------------------------- lake of wishes

/** a paper lotus with a light, and its reflection on the water */
const lamp = (x: number, y: number, size: number): string =>
  [
    `<g transform="translate(${round(x)} ${round(y)}) scale(${size.toFixed(2)})">`,
    '<circle r="92" fill="url(#glow)"/><path d="M-30 22Q0 78 30 22Z" fill="#ffc46a" opacity=".35"/>',
    '<path d="M-54 4Q-34-2-26-26Q-8-16 0-42Q8-16 26-26Q34-2 54 4Q30 26 0 26Q-30 26-54 4Z" fill="#ff9cb4" stroke="#a83a5c" stroke-width="4" stroke-linejoin="round"/>',
    '<path d="M-26 12Q-20-10 0-20Q20-10 26 12Q0 24-26 12Z" fill="#fff0b0"/>',
    '</g>',
  ].join('')

const skyLamp = (x: number, y: number, size: number): string =>
  `<g transform="translate(${round(x)} ${round(y)}) scale(${size.toFixed(2)})"><circle r="70" fill="url(#glow)"/><path d="M-22 28L-28-16Q-24-38 0-38Q24-38 28-16L22 28Z" fill="#ffb25a" stroke="#b0501c" stroke-width="4" stroke-linejoin="round"/><path d="M-14 24H14L10-6H-10Z" fill="#fff3b8" opacity=".8"/></g>`

type Walls = Parameters<typeof hall>[2]

const temple = (x: number, y: number, size: number, walls: Walls): string =>
  `<g transform="translate(${x} ${y}) scale(${size})">${hall(120, 3, walls, '#ffe9a8')}</g>`

const wishingLake = (): string[] => {
  const random = randomFrom('lake of wishes')
  const palette = PALETTES.night
  const far: Walls = { near: palette.near, mid: palette.far, lit: palette.mist, accent: palette.accent }
  const shore = 400
  const waves = times(70, () => {
    const y = shore + 20 + random() ** 1.4 * (HEIGHT - shore)
    const [x, long] = [random() * WIDTH, 20 + ((y - shore) / 900) * 90]
    return stroke(`M${round(x - long)} ${round(y)}q${round(long)} 7 ${round(2 * long)} 0`, '#b8dcf0', 3, 0.28)
  })
  const lamps = Array.from({ length: 15 }, (_, at) => {
    const near = at / 14
    const side = at % 2 ? 1 : -1
    const x = MIDDLE + side * (120 + 210 * random()) * (0.6 + near * 0.4)
    return lamp(x, shore + 44 + near ** 1.25 * 860, 0.28 + near * 0.75)
  }).join('')
  return [
    defs(
      paints(palette, WIDTH, HEIGHT),
      linear('deep', ['#4f86a8', '#23507e', '#142c54', '#0e1c3c']),
      linear('heaven', ['#141a4a', '#33407c', '#8a86b8', '#e0b8c0']),
      radial('glow', ['#ffe49acc', '#ffb45a44', '#ffb45a00'], 'cx="50%" cy="50%" r="50%"'),
      linear('tail', ['#fffbe000', '#fffbe0'], 'x1="1" y1="0" x2="0" y2="1"'),
    ),
    `<rect width="${WIDTH}" height="${shore + 30}" fill="url(#heaven)"/>`,
    stars('wishes', 160, 330),
    '<path d="M640 150L424 296L430 302Z" fill="url(#tail)"/><circle cx="427" cy="299" r="8" fill="#fffbe0"/>',
    mountains(random, 0, WIDTH, shore, 120),
    mountains(random, 1, WIDTH, shore + 8, 74),
    temple(120, shore + 4, 0.34, far) + temple(610, shore + 4, 0.26, far),
    `<rect y="${shore}" width="${WIDTH}" height="${HEIGHT - shore}" fill="url(#deep)"/>`,
    waves,
    skyLamp(70, 230, 0.7) + skyLamp(648, 268, 0.9) + skyLamp(196, 318, 0.5) + skyLamp(530, 206, 0.5),
    lamps,
  ]
}

// ---------------------------------------------------------------- above the clouds

const RED_HALL: Walls = { near: '#8c2f2a', mid: '#c8604a', lit: '#ffe2a8', accent: '#b8432f' }

/** a temple on a floating rock */
const isle = (x: number, y: number, size: number): string =>
  `<g transform="translate(${x} ${y}) scale(${size})"><path d="M-92 0Q-70 46-34 50Q-20 96 4 104Q22 92 30 56Q72 44 92 0Z" fill="#a08a9c" stroke="#5c4a66" stroke-width="4" stroke-linejoin="round"/><ellipse rx="94" ry="22" fill="#b8d68c" stroke="#5c7a54" stroke-width="4"/>${temple(0, 6, 0.4, RED_HALL)}</g>`

const beams = (x: number, y: number, colour: string): string =>
  times(14, (at) => {
    const turn = (at * Math.PI) / 7
    const [[x1, y1], [x2, y2]] = [around(x, y, 1100, turn - 0.09), around(x, y, 1100, turn + 0.09)]
    return `<path d="M${x} ${y}L${x1} ${y1}L${x2} ${y2}Z" fill="${colour}" opacity=".32"/>`
  })

function clouds(name: string, top: number, fill: string, line: string): string {
  const random = randomFrom(name)
  return times(24, (at) => {
    const row = Math.floor(at / 3)
    const [x, y] = [((at % 3) + 0.1 + random() * 0.8) * 250, top + row * 108 + random() * 30]
    return cloudShape(Math.round(x), Math.round(y), Number((0.85 + row * 0.13).toFixed(2)), fill, line, 0.96)
  })
}

const sunriseGate = (): string[] => [
  defs(
    linear('morning', ['#4fa8d8', '#a8dcec', '#fff0c4', '#ffe0a8']),
    radial('sunlight', ['#fffdf0', '#fff0b0aa', '#fff0b000'], 'cx="50%" cy="50%" r="50%"'),
  ),
  `<rect width="${WIDTH}" height="${HEIGHT}" fill="url(#morning)"/>`,
  beams(MIDDLE, 480, '#fffbe0'),
  `<circle cx="${MIDDLE}" cy="480" r="460" fill="url(#sunlight)"/>`,
  cloudShape(90, 250, 0.7, '#ffffff', '#8ab8cc', 0.9) + cloudShape(660, 330, 0.8, '#ffffff', '#8ab8cc', 0.9),
  isle(76, 470, 0.8) + isle(654, 560, 0.9),
  clouds('sea below the gate', 680, '#fffaf0', '#e0b88a'),
]

/** the ninth heaven, with lightning */
const ninthHeaven = (): string[] => {
  const bolt = (x: number, y: number, size: number) =>
    `<path transform="translate(${x} ${y}) scale(${size})" d="M0 0L-34 92L-8 84L-44 190L-20 178L-58 300" fill="none" stroke="#fff6c0" stroke-width="7" stroke-linejoin="round"/>`
  return [
    defs(
      linear('storm', ['#2c2a72', '#6a4aa8', '#e08ab0', '#ffd6a8']),
      radial('eye', ['#fff6d8', '#ffd08acc', '#ffb08a00'], 'cx="50%" cy="50%" r="50%"'),
    ),
    `<rect width="${WIDTH}" height="${HEIGHT}" fill="url(#storm)"/>`,
    stars('ninth heaven', 60, 240),
    `<ellipse cx="${MIDDLE}" cy="430" rx="430" ry="330" fill="url(#eye)"/>`,
    bolt(150, 220, 0.9) + bolt(640, 240, 0.8),
    cloudShape(120, 236, 1.1, '#8a6ac0', '#3c2a72', 0.95) + cloudShape(610, 262, 1.15, '#8a6ac0', '#3c2a72', 0.95),
    isle(96, 520, 0.85) + isle(640, 500, 0.7),
    clouds('sea of thunder', 650, '#f8dcec', '#a8709c'),
  ]
}

// ---------------------------------------------------------------- treasure vault

const crystal = (x: number, y: number, size: number, lean: number): string =>
  `<g transform="translate(${x} ${y}) rotate(${lean}) scale(${size})"><path d="M-22 0L-28-90L0-130L26-84L20 0Z" fill="#5ce0c8" stroke="#0f4a54" stroke-width="5" stroke-linejoin="round"/><path d="M-28-90L-4-76L0-130ZM-4-76L-2 0H-22L-28-90Z" fill="#c8fff0" opacity=".55"/></g>`

/** a heap of coins */
function hoard(x: number, y: number, wide: number, high: number, name: string): string {
  const random = randomFrom(name)
  const coins = times(46, () => {
    const [far, up] = [random() * 2 - 1, random()]
    const [cx, cy] = [x + far * wide * (1 - up * 0.8), y - up * high * (1 - far * far * 0.5)]
    return `<ellipse cx="${round(cx)}" cy="${round(cy)}" rx="15" ry="8" transform="rotate(${round(random() * 50 - 25)} ${round(cx)} ${round(cy)})" fill="#ffd86a" stroke="#a8641c" stroke-width="3"/>`
  })
  return `<path d="M${x - wide - 20} ${y + 14}Q${x - wide * 0.4} ${y - high * 0.7} ${x} ${y - high}Q${x + wide * 0.4} ${y - high * 0.7} ${x + wide + 20} ${y + 14}Z" fill="#d8922e" stroke="#6a3a10" stroke-width="5"/>${coins}`
}

const vault = (): string[] => {
  const floor = 560
  const rock = (path: string, fill: string) =>
    `<path d="${path}" fill="${fill}" stroke="#08242c" stroke-width="5" stroke-linejoin="round"/>`
  return [
    defs(
      radial('cave', ['#8ae0c8', '#2f8a8c', '#124a58', '#0a2834'], 'cx="50%" cy="32%" r="62%"'),
      linear('slabs', ['#3f7a7c', '#1c4450', '#12303c']),
    ),
    `<rect width="${WIDTH}" height="${HEIGHT}" fill="url(#cave)"/>`,
    rock(
      'M0 0H720V150L670 250L640 170L590 216L560 120L480 150L440 90L360 126L290 84L236 160L180 110L140 232L92 160L48 270L0 170Z',
      '#123c48',
    ),
    rock('M0 170L64 300L40 420L96 520L70 600H0ZM720 150L650 320L684 430L620 530L652 600H720Z', '#174a56'),
    `<rect y="${floor}" width="${WIDTH}" height="${HEIGHT - floor}" fill="url(#slabs)"/>`,
    times(9, (at) =>
      stroke(`M${MIDDLE + (at - 4) * 90} ${floor}L${MIDDLE + (at - 4) * 250} ${HEIGHT}`, '#0c2a34', 4, 0.5),
    ),
    ...[620, 700, 810, 960, 1160].map((y) => stroke(`M0 ${y}H${WIDTH}`, '#0c2a34', 4, 0.5)),
    crystal(96, 566, 1, -16) + crystal(140, 580, 0.7, 10) + crystal(626, 572, 1.1, 14) + crystal(574, 584, 0.7, -12),
    hoard(70, 668, 130, 110, 'left hoard') + hoard(664, 676, 130, 120, 'right hoard'),
    // pale, so that words in front of it can be read
    `<g transform="translate(${MIDDLE} 900) scale(1 .42)" opacity=".4"><circle r="268" fill="#12303c" stroke="${GOLD}" stroke-width="9"/>${taiji(236)}</g>`,
  ]
}

// ---------------------------------------------------------------- snow

const snowfield = (): string[] => {
  const random = randomFrom('snowfield')
  const drift = (y: number, fill: string) =>
    `<path d="M0 ${y + 26}Q140 ${y - 34} 320 ${y + 14}T720 ${y}V${HEIGHT}H0Z" fill="${fill}"/>`
  const land = landscape('snowfield', WIDTH, HEIGHT, { mood: 'night', ground: 'meadow', horizon: 0.2 })
  return [
    part(land, { x: 0, y: 0 }),
    defs(linear('snow', ['#f4fbff', '#bcd8ec', '#86aed0'])),
    [276, 430, 640, 860, 1100].map((y) => drift(y, 'url(#snow)')).join(''),
    times(110, () => {
      const [x, y, r] = [random() * WIDTH, random() * HEIGHT, 2 + random() * 5]
      return `<circle cx="${round(x)}" cy="${round(y)}" r="${r.toFixed(1)}" fill="#ffffff" opacity=".8"/>`
    }),
  ]
}

const PLACES: { readonly [event: string]: (() => readonly string[]) | undefined } = {
  天机翻牌: starHall,
  神机许愿: wishingLake,
  乾坤天轮: sunriseGate,
  九霄夺宝: ninthHeaven,
  乾坤夺宝: vault,
  雪域探宝: snowfield,
}

/** undefined for events that draw on a terrace among mountains */
export function drawPlace(event: string): Drawing | undefined {
  const draw = PLACES[event]
  return draw && composed(WIDTH, HEIGHT, draw)
}
