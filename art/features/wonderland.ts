// The covered boards: bricks, floor, signs, and the caves around them.
import { composed, type Drawing, type Folders, icon, landscape, type Pictures, part } from '../drawing'
import type { IconName } from '../kit/icons'
import { defs, linear, radial, randomFrom, times } from '../kit/svg'
import { letters } from '../letters'
import { iconOn } from '../signs'
import { filled, upTo } from '../values'

const SIDE = 112

const BRICKS = [
  ['#8fb5ae', '#52817f'],
  ['#93b0b8', '#56798a'],
  ['#9dbca2', '#5f8a72'],
  ['#86aab0', '#4a7480'],
  ['#a3b9a8', '#688a80'],
  ['#8aaebd', '#4f7690'],
] as const

function brick(number: number): Drawing {
  const [light, dark] = BRICKS[(number - 1) % BRICKS.length] ?? BRICKS[0]
  const random = randomFrom(`brick ${number}`)
  const cracks = times(3, () => {
    const [x, y] = [20 + random() * 60, 22 + random() * 56]
    return `<path d="M${x} ${y}l${8 + random() * 14} ${6 + random() * 10}l${-4 + random() * 16} ${8 + random() * 8}" fill="none" stroke="#24454a" stroke-opacity=".4" stroke-width="3" stroke-linecap="round"/>`
  })
  return composed(SIDE, SIDE, () => [
    defs(linear('brick', [light, dark])),
    '<rect x="2" y="4" width="108" height="106" rx="14" fill="#1d3a40"/>',
    '<rect x="4" y="3" width="104" height="98" rx="13" fill="url(#brick)"/>',
    '<path d="M16 11H96" stroke="#fff" stroke-opacity=".55" stroke-width="4" stroke-linecap="round"/>',
    cracks,
    `<path transform="rotate(${number * 60} 56 52)" d="M56 36Q68 52 56 68Q44 52 56 36Z" fill="#fff" opacity=".16"/>`,
  ])
}

const floor = (): Drawing =>
  composed(SIDE, SIDE, () => [
    '<rect x="2" y="2" width="108" height="108" rx="13" fill="#e9d9b4" stroke="#a58a58" stroke-width="4"/>',
    '<rect x="10" y="10" width="92" height="92" rx="9" fill="none" stroke="#c9b080" stroke-width="2"/>',
  ])

const frame = (): Drawing =>
  composed(612, 730, () => [
    defs(linear('frame', ['#3a6a68', '#1c3c42'])),
    '<rect x="2" y="2" width="608" height="726" rx="24" fill="url(#frame)" stroke="#e8b550" stroke-width="5"/>',
    '<rect x="9" y="9" width="594" height="712" rx="18" fill="#12282e" fill-opacity=".45"/>',
  ])

const [WIDTH, HEIGHT] = [720, 1680] as const

/** Draws the cave's side from top to bottom: round rock without sharp edges. */
function wall(name: string, deep: number, colour: string): string {
  const random = randomFrom(name)
  const turns: string[] = []
  for (let y = 0; y < HEIGHT; ) {
    const [next, out] = [y + 110 + random() * 190, deep * (0.4 + random() * 0.8)]
    turns.push(`S${out.toFixed(0)} ${(next - 50).toFixed(0)} ${(out * 0.9).toFixed(0)} ${next.toFixed(0)}`)
    y = next
  }
  return `<path d="M-20 -20H${deep}V0C${deep} 20 ${deep} 40 ${deep * 0.8} 60${turns.join('')}V${HEIGHT + 60}H-20Z" fill="${colour}"/>`
}

const walls = (far: string, near: string): string[] =>
  ['left', 'right'].map((side) => {
    const rocks = wall(`far ${side}`, 104, far) + wall(`near ${side}`, 58, near)
    return side === 'left' ? rocks : `<g transform="matrix(-1 0 0 1 ${WIDTH} 0)">${rocks}</g>`
  })

/** draws a cluster of shining crystals */
const crystals = (x: number, y: number, turn: number): string =>
  `<g transform="translate(${x} ${y}) rotate(${turn})"><circle cy="-34" r="110" fill="url(#gleam)"/><path d="M-24 0L-34 -40L-20 -62L-6 -38V0ZM-4 0L-12 -60L4 -92L20 -58L14 0ZM14 0L22 -34L36 -50L44 -28L30 0Z" fill="url(#crystal)" stroke="#1c4a58" stroke-width="3" stroke-linejoin="round"/></g>`
const CRYSTALS = defs(
  radial('gleam', ['#b8fff488', '#b8fff400'], 'cx="50%" cy="50%" r="50%"'),
  linear('crystal', ['#f0fffb', '#6fd0d0']),
)

/** draws stones that hang from the roof */
const dripstones = (name: string, longest: number, colour: string): string => {
  const random = randomFrom(name)
  return times(11, (at) => {
    const [x, half, long] = [at * 72 + random() * 30 - 15, 30 + random() * 26, longest * (0.35 + random() * 0.65)]
    return `<path d="M${x - half} -10Q${x - half * 0.3} ${long * 0.4} ${x} ${long}Q${x + half * 0.3} ${long * 0.4} ${x + half} -10Z" fill="${colour}"/>`
  })
}

/** the entrance between rocks */
const entrance = (): Drawing => {
  const land = landscape('before the cave', WIDTH, HEIGHT, { mood: 'jade', ground: 'terrace', horizon: 0.52 })
  return composed(WIDTH, HEIGHT, () => [
    CRYSTALS,
    part(land, { x: 0, y: 0 }),
    ...walls('#4f7f78', '#2a5454'),
    crystals(40, 1330, 30) + crystals(676, 1420, -24),
  ])
}

/** the ground of the boards, deep below, lit only by crystals */
const depths = (): Drawing =>
  composed(WIDTH, HEIGHT, () => [
    CRYSTALS,
    defs(radial('deep', ['#4f8a92', '#2a5766', '#16303f'], 'cx="50%" cy="50%" r="62%"')),
    `<rect width="${WIDTH}" height="${HEIGHT}" fill="url(#deep)"/>`,
    dripstones('behind', 470, '#2c5a68') + dripstones('in front', 330, '#10242f'),
    ...walls('#23495a', '#142c39'),
    crystals(34, 470, 64) + crystals(688, 700, -70) + crystals(30, 1150, 74) + crystals(682, 1390, -56),
  ])

/** the part of the depths that a card shows */
export const grotto = (): Drawing =>
  composed(WIDTH, 400, () => [
    CRYSTALS,
    defs(radial('deep', ['#5fa4a8', '#2a5766', '#16303f'], 'cx="60%" cy="60%" r="62%"')),
    `<rect width="${WIDTH}" height="400" fill="url(#deep)"/>`,
    dripstones('behind', 380, '#2c5a68') + dripstones('in front', 290, '#10242f'),
    crystals(330, 330, -12) + crystals(560, 322, 10),
    `<path d="M0 330Q120 290 250 322Q420 296 520 318Q640 290 ${WIDTH} 322V400H0Z" fill="#1c3f4d"/>`,
    `<g transform="translate(446 352) scale(1.5)">${crystals(0, 0, 0)}</g>`,
    `<path d="M0 356Q200 330 400 350Q560 330 ${WIDTH} 352V400H0Z" fill="#10242f"/>`,
  ])

const SIGNS: { readonly [name: string]: IconName | undefined } = {
  box: 'chestGold',
  boom: 'bomb',
  boss: 'skull',
  flag: 'lineUp',
  open: 'pickaxe',
}

const revive = (): Drawing => iconOn('medal', 'lotus', 56)

const end = (): Drawing =>
  composed(612, 730, () => [
    defs(radial('shine', ['#fff8d8', '#ffd97400'])),
    '<ellipse cx="306" cy="320" rx="300" ry="300" fill="url(#shine)" opacity=".85"/>',
    part(icon('lotusJade', 320), { x: 146, y: 130 }),
  ])

// ---------------------------------------------------------------- help pages

const LESSONS: readonly (readonly [words: string, ...cells: (readonly [string, number, number])[]])[] = [
  ['轻触石砖，翻开一格', ['brick_1', 1, 0], ['floor', 2, 0], ['brick_2', 3, 0]],
  [
    '数字是四周尚未找到的天雷',
    ['brick_3', 1, 0],
    ['icon_boom', 1, 0],
    ['number_2', 2, 0],
    ['brick_1', 3, 0],
    ['icon_boom', 3, 0],
  ],
  ['翻到天雷，一只异兽会受伤', ['floor', 2, 0], ['icon_boom', 2, 0]],
  ['疑有天雷之处，可插旗标记', ['brick_4', 2, 0], ['icon_flag', 2, 0]],
  ['宝匣翻开后，再点一次收取', ['floor', 2, 0], ['icon_box', 2, 0]],
  ['宝匣收尽，方可离开本层', ['floor', 1, 0], ['floor', 3, 0], ['icon_box', 1, 0]],
  ['找到洞主，将其击败', ['floor', 2, 0], ['icon_boss', 2, 0]],
  ['洞主倒下，全层尽现', ['floor', 1, 0], ['floor', 2, 0], ['floor', 3, 0]],
  ['气血一路不复，量力而行', ['img_revive', 2, 0]],
  ['倒下的异兽，可用丹药唤回', ['img_revive', 2, 0]],
  ['踏入出口，前往下一层', ['floor', 2, 0]],
  ['抵达越深，排名越高', ['icon_flag', 2, 0]],
]

/** "devas1_1" and so on: a part of the board, and its explanation */
export function boardLesson(name: string): Drawing | undefined {
  const [, page = '', half = ''] = /^devas(\d)_([12])$/.exec(name) ?? []
  const [words, ...cells] = LESSONS[(Number(page) - 1) * 2 + Number(half) - 1] ?? []
  if (!words) {
    return undefined
  }
  const drawn = cells.map(([cell, x]) => [pictureOf(cell), x] as const)
  return composed(560, 420, () => [
    defs(linear('ground', ['#2f5c60', '#173038'])),
    '<rect x="3" y="3" width="554" height="414" rx="22" fill="url(#ground)" stroke="#e8b550" stroke-width="5"/>',
    ...drawn.map(([cell, x]) => part(cell, { x: 280 - cell.width / 2 + (x - 2) * 128, y: 160 - cell.height / 2 })),
    letters(words, 280, 336, { size: 38, fill: '#fff6dc', outline: '#14262e' }, 510),
  ])
}

/** Draws a number as the board writes it. */
function counted(number: string): Drawing {
  const cell = floor()
  const { width, height } = cell
  return composed(width, height, () => [
    part(cell, { x: 0, y: 0 }),
    letters(number, width / 2, height / 2, { size: 52, fill: '#ffdc7a', outline: '#3a1c0c' }),
  ])
}

function pictureOf(name: string): Drawing {
  const [, number] = /^number_(\d)$/.exec(name) ?? []
  return number === undefined ? cellOf(name) : counted(number)
}

function cellOf(name: string): Drawing {
  const [, number] = /^brick_(\d)$/.exec(name) ?? []
  if (number) {
    return brick(Number(number))
  }
  const sign = SIGNS[name.replace('icon_', '')]
  return sign ? icon(sign, 80) : name === 'img_revive' ? revive() : floor()
}

export const pictures: Pictures = [
  [
    /^wonderland#(brick_[1-6]|floor|icon_box|icon_boom|icon_boss|icon_flag|icon_open|img_revive)$/,
    ([, name = '']) => pictureOf(name),
  ],
  [/^wonderland#frame$/, () => frame()],
  [/^wonderland#img_end$/, () => end()],
  [/^wonderland_bg#bg([23])$/, ([, floor]) => (floor === '2' ? depths() : entrance())],
]

export const folders: Folders = {
  explainImage: boardLesson,
}

export const names = filled('picture@explainImage/devas*_*', upTo(6), upTo(2))
