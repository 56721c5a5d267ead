// The tree of the suns: its boughs, floor by floor, and the morning around it.
import { composed, type Drawing, type Pictures } from '../drawing'
import { cloudShape } from '../kit/land/hills'
import { defs, linear, type Random, radial, randomFrom, times } from '../kit/svg'
import { type Bark, type Joint, type Leaves, type Tuft, tuft, wood, youngSun } from '../kit/tree'

const [WIDTH, FLOOR, MIDDLE] = [720, 208, 360] as const
const BARK: Bark = { wood: '#b97a44', lit: '#f4c886', shade: '#7f4a34', edge: '#4a261a' }
const LEAVES: Leaves = ['#9c4f1e', '#c97a2a', '#eda63e', '#ffd063', '#fff3a6']
const LEAF_EDGE = '#5c2c16'

/** half a bend for each floor, so that the trunk continues in the next floor */
const SWING = 20
const STEP = FLOOR / 8
const trunkOf = (side: 1 | -1, from: number, to: number, thick = 104): Joint[] =>
  Array.from({ length: Math.round((from - to) / STEP) + 1 }, (_, i): Joint => {
    const y = from - i * STEP
    return [MIDDLE - side * SWING * Math.sin((y / FLOOR) * Math.PI), y, thick]
  })
/** the grain turns once for each floor */
const turns = (joints: readonly Joint[]): number => ((joints.length - 1) * STEP) / FLOOR

const LIGHTS = radial('sun', ['#fff6c0ee', '#ffd98a88', '#ffc96a00'], 'cx="50%" cy="50%" r="50%"')

const mirrored = (side: 1 | -1, drawn: string): string =>
  side > 0 ? drawn : `<g transform="matrix(-1 0 0 1 ${WIDTH} 0)">${drawn}</g>`

/** a bough to the right, with leaves as a place to stand */
const BOUGH: readonly Joint[] = [
  [366, 150, 60],
  [420, 176, 40],
  [520, 178, 28],
  [620, 168, 18],
  [694, 138, 6],
]
const CUSHIONS: readonly Tuft[] = [
  [470, 168, 60, 17],
  [640, 166, 60, 22],
  [556, 169, 78, 19],
]
const TWIG: readonly Joint[] = [
  [346, 104, 26],
  [300, 74, 16],
  [262, 60, 6],
]

function branch(side: 1 | -1): Drawing {
  const random = randomFrom(`bough ${side}`)
  const trunk = trunkOf(side, FLOOR + 2 * STEP, -2 * STEP)
  return composed(WIDTH, FLOOR, () => [
    defs(LIGHTS),
    mirrored(side, wood([BOUGH, TWIG], BARK)),
    wood([trunk], BARK, turns(trunk)),
    mirrored(
      side,
      [
        tuft(random, [250, 52, 46, 24], LEAVES, 17, LEAF_EDGE),
        youngSun(650, 130, 0.84),
        ...CUSHIONS.map((one) => tuft(random, one, LEAVES, 18, LEAF_EDGE)),
      ].join(''),
    ),
  ])
}

const TOP: readonly Tuft[] = [
  [360, 112, 190, 50],
  [180, 150, 120, 40],
  [540, 150, 120, 40],
  [360, 168, 170, 34],
]
/** Draws the treetop with the last sun. */
function treetop(): Drawing {
  const random = randomFrom('treetop')
  const trunk = trunkOf(1, FLOOR + 2 * STEP, FLOOR / 2)
  return composed(WIDTH, FLOOR, () => [
    defs(LIGHTS),
    youngSun(MIDDLE, 62, 1.1),
    wood([trunk], BARK, turns(trunk)),
    ...TOP.map((one) => tuft(random, one, LEAVES, 20, LEAF_EDGE)),
  ])
}

const roots = (): Drawing =>
  composed(WIDTH, 40, () => [
    wood(
      [-1, 1].flatMap((side): (readonly Joint[])[] => [
        [
          [MIDDLE + side * 20, -20, 70],
          [MIDDLE + side * 70, 12, 36],
          [MIDDLE + side * 150, 24, 18],
          [MIDDLE + side * 230, 34, 4],
        ],
      ]),
      BARK,
    ),
  ])

// ---------------------------------------------------------------- surroundings

const HIGH = 1680
const FAR_BARK: Bark = { wood: '#d8b48c', lit: '#f6dcb0', shade: '#b48c78', edge: '#a87c68' }
const FAR_LEAVES: Leaves = ['#d89a5a', '#e6b068', '#f2c67c', '#fadc98', '#fff2c4']
/** the same tree far away, in its own light */
const FAR_WOOD: readonly (readonly Joint[])[] = [
  [
    [350, 560, 70],
    [250, 420, 54],
    [130, 350, 34],
    [10, 330, 16],
  ],
  [
    [370, 540, 70],
    [480, 400, 54],
    [600, 340, 34],
    [716, 330, 16],
  ],
  [
    [350, 420, 60],
    [300, 280, 40],
    [220, 180, 20],
  ],
  [
    [370, 420, 60],
    [430, 280, 40],
    [500, 170, 20],
  ],
  [
    [360, 600, 20],
    [358, 500, 66],
    [360, 400, 88],
    [362, 280, 64],
    [356, 160, 30],
  ],
]
const FAR_CROWN: readonly Tuft[] = [
  [360, 120, 210, 90],
  [110, 170, 170, 90],
  [620, 160, 170, 90],
  [40, 320, 130, 70],
  [690, 318, 130, 70],
]

function bank(random: Random, top: number, fill: string, line: string): string {
  const clouds = times(9, (i) => {
    const [x, y] = [(i % 3) * 290 + random() * 160, top + Math.floor(i / 3) * 96 + random() * 40]
    return cloudShape(Math.round(x), Math.round(y), Number((1 + random() * 0.6).toFixed(2)), fill, line, 0.9)
  })
  return `<rect y="${top + 40}" width="${WIDTH}" height="${HIGH - top}" fill="${fill}"/>${clouds}`
}

const peak = (x: number, y: number, wide: number, high: number): string =>
  [
    `<path d="M${x - wide} ${y}L${x - wide * 0.5} ${y - high * 0.42}L${x - wide * 0.38} ${y - high * 0.64}L${x - wide * 0.12} ${y - high * 0.9}L${x} ${y - high}L${x + wide * 0.1} ${y - high * 0.82}L${x + wide * 0.32} ${y - high * 0.6}L${x + wide * 0.44} ${y - high * 0.36}L${x + wide} ${y}Z" fill="url(#peak)"/>`,
    `<path d="M${x - wide * 0.38} ${y - high * 0.64}L${x - wide * 0.12} ${y - high * 0.9}L${x} ${y - high}L${x - wide * 0.06} ${y - high * 0.7}L${x - wide * 0.2} ${y - high * 0.5}L${x - wide * 0.3} ${y - high * 0.2}L${x - wide * 0.5} ${y - high * 0.42}Z" fill="#fff0cc" opacity=".45"/>`,
  ].join('')

function morning(): Drawing {
  const random = randomFrom('morning of ten suns')
  return composed(WIDTH, HIGH, () => [
    defs(
      LIGHTS,
      linear('dawn', ['#fff4cc', '#ffe2a8', '#f6c8a0', '#a8c4be', '#5f9aa4', '#3a7488', '#2c5f78']),
      linear('peak', ['#4f8a98', '#8ab4b4', '#a8c8c000']),
      linear('haze', ['#fff4d000', '#fff0c8aa', '#fff0c800']),
    ),
    `<rect width="${WIDTH}" height="${HIGH}" fill="url(#dawn)"/>`,
    '<circle cx="170" cy="560" r="420" fill="url(#sun)"/>',
    '<circle cx="170" cy="560" r="92" fill="#fffbe6"/>',
    peak(190, 1130, 190, 190) + peak(70, 1130, 200, 330) + peak(560, 1130, 180, 200) + peak(664, 1150, 190, 380),
    bank(random, 1010, '#cfe0d8', '#8ab4b4'),
    `<g opacity=".75">${wood(FAR_WOOD, FAR_BARK, 2)}`,
    ...FAR_CROWN.map((one) => tuft(random, one, FAR_LEAVES, 34)),
    '</g>',
    bank(random, 1240, '#a9cac8', '#5f98a0'),
    bank(random, 1460, '#7fb0b4', '#3f7a88'),
    '<rect y="380" width="720" height="420" fill="url(#haze)"/>',
  ])
}

/** sizes of the light; `rise`: distance of its middle below the line where its halves meet, where the list has begun */
const GLOW = { width: 480, above: 190, core: 150, below: 520, rise: 12 } as const
const FALL = radial('fall', ['#fff8dc', '#fff8dcf0', '#fff4cc88', '#ffefc000'], 'cx="50%" cy="50%" r="50%"')
const core = (y: number, high: number) =>
  `<ellipse cx="${GLOW.width / 2}" cy="${y}" rx="${GLOW.width / 2}" ry="${high}" fill="url(#fall)"/>`

/** The light at the end of the list, which covers the end of the trunk. */
const light = (): Drawing =>
  composed(GLOW.width, GLOW.below, () => [
    defs(FALL, radial('soft', ['#fff4cca0', '#fff0c860', '#ffefc000'], 'cx="50%" cy="50%" r="50%"')),
    `<ellipse cx="${GLOW.width / 2}" cy="${GLOW.rise}" rx="84" ry="${GLOW.below - GLOW.rise}" fill="url(#soft)"/>`,
    core(GLOW.rise, GLOW.core),
  ])
/** the upper half of the light, with the far boughs */
const lightAbove = (): Drawing =>
  composed(GLOW.width, GLOW.above - GLOW.rise, () => [defs(FALL), core(GLOW.above, GLOW.above)])

export const pictures: Pictures = [
  [/^fusangtree2_bg#bg_treecenter([12])$/, ([, side]) => branch(side === '1' ? -1 : 1)],
  [/^fusangtree2_bg#bg_treetop$/, () => treetop()],
  [/^fusangtree2_bg#bg_treeroot$/, () => roots()],
  [/^fusangtree2_bg#bg_morning$/, () => morning()],
  [/^fusangtree2_bg#light$/, () => light()],
  [/^fusangtree2_bg#light_above$/, () => lightAbove()],
]
