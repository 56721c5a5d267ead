// The covered boards: bricks, floor, signs, and the caves around them.
import { composed, type Drawing, icon, landscape, type Pictures, part } from '../drawing'
import type { IconName } from '../kit/icons'
import { defs, linear, radial, randomFrom, times } from '../kit/svg'
import { letters } from '../letters'
import { iconOn } from '../signs'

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

/** the way in lies between rocks, the boards deep below */
const cave = (isInside: boolean): Drawing => {
  const land = landscape(isInside ? 'deep in the cave' : 'before the cave', 720, 1680, {
    mood: isInside ? 'night' : 'jade',
    ground: isInside ? 'clouds' : 'terrace',
    horizon: 0.52,
  })
  const random = randomFrom(`cave ${isInside}`)
  const rocks = times(isInside ? 22 : 12, (at) => {
    const isLeft = at % 2 === 0
    const [y, size] = [(at * 1680) / (isInside ? 22 : 12), 60 + random() * 90]
    const x = isLeft ? -20 : 740
    const way = isLeft ? 1 : -1
    return `<path d="M${x} ${y}L${x + way * size} ${y + 40}L${x + way * size * 0.7} ${y + 130}L${x} ${y + 190}Z" fill="#152a34" opacity=".85"/>`
  })
  return composed(720, 1680, () => [part(land, { x: 0, y: 0 }), rocks])
}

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

// ---------------------------------------------------------------- how it is played

const LESSONS: readonly (readonly [words: string, ...cells: (readonly [string, number, number])[]])[] = [
  ['轻触石砖，翻开一格', ['brick_1', 1, 0], ['floor', 2, 0], ['brick_2', 3, 0]],
  ['数字是四周尚未找到的天雷', ['floor', 1, 0], ['brick_3', 2, 0], ['icon_boom', 2, 0]],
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

/** "devas1_1" and so on: a strip of the board, and what it teaches */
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

function pictureOf(name: string): Drawing {
  const [, number] = /^brick_(\d)$/.exec(name) ?? []
  if (number) {
    return brick(Number(number))
  }
  const sign = SIGNS[name.replace('icon_', '')]
  return sign ? icon(sign, 80) : name === 'img_revive' ? revive() : floor()
}

export const pictures: Pictures = [
  [/^wonderland#(brick_\d|floor|icon_\w+|img_revive)$/, ([, name = '']) => pictureOf(name)],
  [/^wonderland#frame$/, () => frame()],
  [/^wonderland#img_end$/, () => end()],
  [/^wonderland_bg#bg([23])$|wonderland_bg\/bg([23])/, ([, a, b]) => cave((a ?? b) === '2')],
]
