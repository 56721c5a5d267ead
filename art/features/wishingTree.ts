// The tree with all players' wishes: very old, with light from the upper left.
import { composed, type Drawing, type Pictures } from '../drawing'
import { blur, defs, linear, type Random, radial, randomFrom, stroke, times } from '../kit/svg'
import { type Bark, type Joint, type Leaves, type Tuft, tuft, wood } from '../kit/tree'

/** size of the picture; the controls of the page cover the lowest 262 */
const [WIDTH, HEIGHT] = [720, 1222] as const
const BARK: Bark = { wood: '#96653c', lit: '#dba768', shade: '#5f3c2c', edge: '#33221a' }
const FAR_BARK: Bark = { wood: '#6a6048', lit: '#8f8a5c', shade: '#4a5048', edge: '#35544a' }
/** colours of the front leaves, and of those behind */
const NEAR: Leaves = ['#1f5c4c', '#2f7c5a', '#57a862', '#98d070', '#e8f59c']
const FAR: Leaves = ['#2a6660', '#357466', '#4a8e72', '#64a87a', '#8cc486']

const WOOD: readonly (readonly Joint[])[] = [
  [
    [356, 800, 60],
    [336, 730, 84],
    [270, 668, 62],
    [166, 654, 42],
    [70, 590, 24],
    [10, 560, 10],
  ],
  [
    [372, 790, 60],
    [394, 710, 84],
    [464, 654, 62],
    [560, 646, 40],
    [650, 580, 24],
    [716, 560, 10],
  ],
  [
    [360, 760, 60],
    [340, 680, 80],
    [276, 580, 50],
    [200, 500, 34],
    [150, 400, 12],
  ],
  [
    [366, 760, 60],
    [380, 680, 80],
    [452, 560, 48],
    [540, 490, 32],
    [580, 380, 12],
  ],
  [
    [364, 916, 210],
    [360, 866, 180],
    [380, 790, 142],
    [360, 728, 120],
    [362, 690, 96],
  ],
  [
    [300, 850, 70],
    [230, 892, 54],
    [150, 900, 30],
    [70, 930, 8],
  ],
  [
    [430, 850, 70],
    [500, 894, 54],
    [584, 902, 30],
    [662, 930, 8],
  ],
  [
    [330, 880, 84],
    [284, 920, 46],
    [206, 944, 10],
  ],
  [
    [400, 880, 84],
    [452, 922, 44],
    [534, 946, 10],
  ],
]
const BOUGHS: readonly (readonly Joint[])[] = [
  [
    [350, 680, 60],
    [310, 560, 42],
    [336, 440, 30],
    [300, 300, 12],
  ],
  [
    [370, 680, 60],
    [430, 570, 42],
    [420, 440, 28],
    [470, 280, 12],
  ],
]
const BEHIND: readonly Tuft[] = [
  [360, 250, 240, 130],
  [170, 390, 180, 120],
  [560, 380, 180, 120],
  [60, 530, 120, 90],
  [668, 520, 120, 90],
  [360, 420, 170, 90],
]
const BEFORE: readonly Tuft[] = [
  [360, 130, 160, 92],
  [500, 226, 150, 88],
  [212, 232, 150, 90],
  [364, 300, 136, 76],
  [628, 356, 124, 80],
  [104, 366, 128, 82],
  [496, 430, 108, 60],
  [244, 424, 108, 62],
  [672, 508, 116, 70],
  [50, 518, 120, 70],
  [570, 548, 92, 46],
  [172, 554, 96, 48],
]

/** rays of light through the crown, to the right */
const beams = times(5, (i) => {
  const [x, y, wide] = [150 + i * 96, 330 + ((i * 53) % 90), 24 + ((i * 37) % 40)]
  return `<path d="M${x} ${y}h${wide}L${x + 190 + wide * 2} 930h${-wide * 2.6}Z" fill="url(#beam)"/>`
})

/** Draws the tree's hill with its plants. */
function hill(random: Random): string {
  const tufts = (count: number, high: number) =>
    times(count, () => {
      const x = random() * WIDTH
      const y = 872 + Math.abs(x - 360) * 0.1 + random() * 90
      return `M${x.toFixed(0)} ${y.toFixed(0)}q-2-${high * 0.6}-8-${high}M${x.toFixed(0)} ${y.toFixed(0)}q1-${high * 0.7} 3-${high * 1.2}M${x.toFixed(0)} ${y.toFixed(0)}q3-${high * 0.5} 11-${high * 0.8}`
    })
  const flowers = times(26, (i) => {
    const x = random() * WIDTH
    const y = 880 + Math.abs(x - 360) * 0.1 + random() * 76
    return `<circle cx="${x.toFixed(0)}" cy="${y.toFixed(0)}" r="${i % 2 ? 4 : 5}" fill="${i % 3 ? '#fff8dc' : '#ffb4b8'}"/>`
  })
  return [
    `<path d="M0 902Q180 838 380 840T${WIDTH} 896V${HEIGHT}H0Z" fill="url(#grass)"/>`,
    '<path d="M0 918Q120 880 250 872Q150 900 60 960H0Z" fill="#d4e89a" opacity=".6"/>',
    '<ellipse cx="430" cy="916" rx="310" ry="50" fill="url(#shadow)"/>',
    stroke(tufts(46, 15), '#4f8a58', 3.5, 0.8),
    flowers,
  ].join('')
}

/** draws a lit stone lamp */
const lamp = (x: number, y: number, size: number): string =>
  [
    `<g transform="translate(${x} ${y}) scale(${size})" stroke="#3a4044" stroke-width="4" stroke-linejoin="round">`,
    '<circle cy="-66" r="74" fill="url(#flame)" stroke="none"/>',
    '<path d="M-24 0L-18-12H18L24 0ZM-9-12L-7-44H7L9-12Z" fill="#a3a89c"/><path d="M-20-44H20L16-54H-16Z" fill="#c4c8b8"/>',
    '<path d="M-16-54V-82H16V-54Z" fill="#b4b8a8"/><path d="M-9-56V-78H9V-56Z" fill="#fff0a0" stroke-width="3"/>',
    '<path d="M-36-80Q-14-88-8-104H8Q14-88 36-80Q0-88-36-80Z" fill="#8f968e"/><circle cy="-108" r="6" fill="#c4c8b8"/></g>',
  ].join('')

function wishingTree(): Drawing {
  const random = randomFrom('wishing tree')
  return composed(WIDTH, HEIGHT, () => [
    defs(
      radial('glow', ['#fffde8', '#fff6bccc', '#ffe9a000'], 'cx="50%" cy="50%" r="50%"'),
      radial('flame', ['#ffe49acc', '#ffc45a55', '#ffc45a00'], 'cx="50%" cy="50%" r="50%"'),
      radial('shadow', ['#1c4436d0', '#1c443680', '#1c443600'], 'cx="50%" cy="50%" r="50%"'),
      linear('beam', ['#fffbd000', '#fffbd07a', '#fffbd000']),
      linear('grass', ['#b4d684', '#7fb578', '#5c9a6c']),
      blur('soft', 5),
    ),
    '<circle cx="290" cy="420" r="440" fill="url(#glow)"/>',
    hill(random),
    ...BEHIND.map((one) => tuft(random, one, FAR, 34)),
    wood(BOUGHS, FAR_BARK),
    wood(WOOD, BARK),
    lamp(96, 922, 0.9),
    lamp(628, 920, 0.9),
    `<g filter="url(#soft)">${beams}</g>`,
    ...BEFORE.map((one) => tuft(random, one, NEAR, 25, '#174636')),
  ])
}

export const pictures: Pictures = [[/^timelimit#img_tree$/, wishingTree]]
