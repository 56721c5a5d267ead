// Pictures of climbs: the storeys of the tower, the branches of the tree.
import { composed, type Drawing, type Pictures, skin, stretched } from '../drawing'
import { defs, linear, radial, times } from '../kit/svg'
import { flag } from '../signs'

const WIDTH = 720
const HEIGHT = 208
const MIDDLE = WIDTH / 2
const EDGE = '#14262e'

// ---------------------------------------------------------------- the tower

interface Walls {
  readonly wall: readonly [string, string]
  readonly pillar: string
  readonly roof: readonly [string, string]
  readonly window: string
}
/** above the hero, and where he has been */
const DARK: Walls = { wall: ['#8f8698', '#6a6178'], pillar: '#5a3a48', roof: ['#4a5a72', '#26304a'], window: '#3f3a56' }
const LIT: Walls = { wall: ['#fbeed2', '#e0c798'], pillar: '#b23a2c', roof: ['#4f9a9c', '#1d4f5c'], window: '#ffd98a' }

const eaves = (y: number, half: number): string =>
  `<path d="M${MIDDLE - half} ${y}Q${MIDDLE - half + 60} ${y - 6} ${MIDDLE - half + 96} ${y - 40}H${MIDDLE + half - 96}Q${MIDDLE + half - 60} ${y - 6} ${MIDDLE + half} ${y}Q${MIDDLE} ${y - 14} ${MIDDLE - half} ${y}Z" fill="url(#roof)" stroke="${EDGE}" stroke-width="4" stroke-linejoin="round"/>`

const tiles = (y: number, half: number): string =>
  times(17, (at) => {
    const x = (at - 8) / 8
    return `<path d="M${MIDDLE + x * (half - 104)} ${y - 38}L${MIDDLE + x * (half - 40)} ${y - 9}" stroke="${EDGE}" stroke-opacity=".28" stroke-width="3"/>`
  })

function storey(isLit: boolean): Drawing {
  const { wall, pillar, roof, window } = isLit ? LIT : DARK
  const [left, width] = [MIDDLE - 262, 524]
  const pillars = [0, 0.25, 0.75, 1].map(
    (at) =>
      `<rect x="${left + at * (width - 22)}" y="40" width="22" height="146" fill="${pillar}" stroke="${EDGE}" stroke-width="3"/>`,
  )
  const windows = [0.155, 0.845].map(
    (at) =>
      `<g transform="translate(${left + at * width} 92)"><rect x="-38" y="-36" width="76" height="72" rx="6" fill="${window}" stroke="${pillar}" stroke-width="5"/><path d="M0 -36V36M-38 0H38M-19 -36V36M19 -36V36" stroke="${pillar}" stroke-width="3"/></g>`,
  )
  const rail = times(13, (at) => `<rect x="${left - 14 + at * 45}" y="172" width="8" height="28" fill="${pillar}"/>`)
  return composed(WIDTH, HEIGHT, () => [
    defs(linear('wall', wall) + linear('roof', roof)),
    `<rect x="${left}" y="36" width="${width}" height="156" fill="url(#wall)" stroke="${EDGE}" stroke-width="4"/>`,
    ...windows,
    ...pillars,
    rail,
    `<path d="M${left - 26} 170H${left + width + 26}" stroke="${pillar}" stroke-width="9" stroke-linecap="round"/>`,
    `<rect x="${left - 34}" y="192" width="${width + 68}" height="15" rx="5" fill="${wall[1]}" stroke="${EDGE}" stroke-width="3"/>`,
    eaves(44, 350),
    tiles(44, 350),
    `<path d="M${MIDDLE - 256} 4H${MIDDLE + 256}" stroke="#e8b550" stroke-width="7" stroke-linecap="round"/>`,
  ])
}

/** the terrace above all storeys, with the box */
function roof(isLit: boolean): Drawing {
  const { wall, pillar } = isLit ? LIT : DARK
  const rail = times(13, (at) => `<rect x="${MIDDLE - 276 + at * 45}" y="150" width="8" height="40" fill="${pillar}"/>`)
  return composed(WIDTH, HEIGHT, () => [
    defs(linear('wall', wall) + radial('shine', ['#ffe9a8', '#ffe9a800'])),
    isLit ? `<ellipse cx="${MIDDLE}" cy="110" rx="330" ry="100" fill="url(#shine)" opacity=".8"/>` : '',
    `<path d="M${MIDDLE - 300} 190L${MIDDLE - 262} 158H${MIDDLE + 262}L${MIDDLE + 300} 190Z" fill="url(#wall)" stroke="${EDGE}" stroke-width="4" stroke-linejoin="round"/>`,
    rail,
    `<path d="M${MIDDLE - 284} 150H${MIDDLE + 284}" stroke="${pillar}" stroke-width="9" stroke-linecap="round"/>`,
    `<rect x="${MIDDLE - 306}" y="188" width="612" height="18" rx="6" fill="${wall[1]}" stroke="${EDGE}" stroke-width="3"/>`,
  ])
}

const foot = (): Drawing =>
  composed(WIDTH, 40, () => [
    defs(linear('stone', ['#cbbd9c', '#8f7f62'])),
    `<path d="M40 38L76 4H644L680 38Z" fill="url(#stone)" stroke="${EDGE}" stroke-width="4" stroke-linejoin="round"/>`,
    '<path d="M58 21H662" stroke="#14262e" stroke-opacity=".3" stroke-width="3"/>',
  ])

// ---------------------------------------------------------------- the tree

const BARK = ['#e0a45c', '#8a4a24'] as const
const LEAVES = ['#d6ea86', '#7fb650'] as const
const SHADE = ['#6fa850', '#35703e'] as const

/** bends, and goes on in the next picture as it ends in this one */
function trunk(top: number, bottom: number): string {
  const third = (bottom - top) / 3
  const side = (x: number, go: 'M' | 'L', from: number, to: number) => {
    const step = (to - from) / 3
    return `${go}${x} ${from}C${x + 16} ${from + step} ${x - 16} ${from + 2 * step} ${x} ${to}`
  }
  const bark = `${side(MIDDLE - 46, 'M', top, bottom)}${side(MIDDLE + 46, 'L', bottom, top)}Z`
  const lines = [-24, -4, 20].map((x, at) => {
    const from = top + third * (0.3 + at * 0.5)
    return `<path d="M${MIDDLE + x} ${from}q8 ${third * 0.5} 0 ${third}" fill="none" stroke="#5a2c18" stroke-opacity=".4" stroke-width="4" stroke-linecap="round"/>`
  })
  const edges = side(MIDDLE - 46, 'M', top, bottom) + side(MIDDLE + 46, 'M', top, bottom)
  return `<path d="${bark}" fill="url(#bark)"/>${lines.join('')}<path d="${edges}" fill="none" stroke="#5a2c18" stroke-width="5"/>`
}

/** of the balls of a crown: place in its width, height above its foot, size */
const BALLS = [
  [-0.78, 8, 0.22],
  [-0.5, 20, 0.27],
  [-0.16, 28, 0.3],
  [0.2, 27, 0.29],
  [0.54, 18, 0.26],
  [0.8, 7, 0.21],
] as const

const fruit = (x: number, y: number): string =>
  `<circle cx="${x}" cy="${y}" r="11" fill="#ffb43c" stroke="#8a3a14" stroke-width="3"/><circle cx="${x - 3}" cy="${y - 4}" r="4" fill="#fff0a8"/>`

/** a cloud of leaves, flat enough to stand on */
function crown(x: number, y: number, half: number): string {
  const balls = (paint: string, more: number, up: number, part = 1) =>
    BALLS.map(
      ([at, height, size]) =>
        `<ellipse cx="${x + at * half}" cy="${y - height * (half / 160) - up}" rx="${half * size * part + more}" ry="${half * size * 0.62 * part + more}" fill="${paint}"/>`,
    ).join('')
  return [
    `<rect x="${x - half * 0.86 - 4}" y="${y - 22}" width="${half * 1.72 + 8}" height="30" rx="15" fill="#1c4a30"/>`,
    balls('#1c4a30', 4, 0),
    `<rect x="${x - half * 0.86}" y="${y - 18}" width="${half * 1.72}" height="22" rx="11" fill="url(#shade)"/>`,
    balls('url(#shade)', 0, 0),
    balls('url(#leaves)', 0, 8, 0.78),
    ...BALLS.slice(1, 5).map(
      ([at, height]) =>
        `<path d="M${x + at * half - 14} ${y - height - 14}q14 -10 28 0" fill="none" stroke="#fbffd0" stroke-opacity=".8" stroke-width="4" stroke-linecap="round"/>`,
    ),
    half > 100 ? fruit(x - half * 0.66, y + 4) + fruit(x + half * 0.6, y + 2) : '',
  ].join('')
}

const paints = defs(linear('bark', BARK) + linear('leaves', LEAVES) + linear('shade', SHADE))

function branch(side: 1 | -1): Drawing {
  const x = MIDDLE + side * 160
  return composed(WIDTH, HEIGHT, () => [
    paints,
    trunk(0, HEIGHT),
    `<path d="M${MIDDLE} 196Q${MIDDLE + side * 90} 190 ${x + side * 60} 172" fill="none" stroke="#8a4a24" stroke-width="26" stroke-linecap="round"/>`,
    crown(x, 176, 158),
    crown(MIDDLE - side * 96, 60, 52),
  ])
}

const treetop = (): Drawing =>
  composed(WIDTH, HEIGHT, () => [
    paints + defs(radial('shine', ['#fff4c0', '#ffd97400'])),
    `<ellipse cx="${MIDDLE}" cy="100" rx="340" ry="104" fill="url(#shine)" opacity=".9"/>`,
    trunk(150, HEIGHT),
    crown(MIDDLE - 150, 168, 170),
    crown(MIDDLE + 150, 168, 170),
    crown(MIDDLE, 176, 220),
  ])

const roots = (): Drawing =>
  composed(WIDTH, 40, () => [
    paints,
    `<path d="M${MIDDLE - 46} 0Q${MIDDLE - 70} 26 ${MIDDLE - 190} 36H${MIDDLE + 190}Q${MIDDLE + 70} 26 ${MIDDLE + 46} 0Z" fill="url(#bark)" stroke="#5a2c18" stroke-width="4" stroke-linejoin="round"/>`,
  ])

// ---------------------------------------------------------------- signs

const arrow = (): Drawing =>
  composed(64, 64, () => [
    '<path d="M32 6L58 34H43V58H21V34H6Z" fill="#ffe08a" stroke="#8a4a14" stroke-width="5" stroke-linejoin="round"/>',
  ])

export const pictures: Pictures = [
  [/^tower1#storey_([01])$/, ([, lit]) => storey(lit === '1')],
  [/^tower1#roof_([01])$/, ([, lit]) => roof(lit === '1')],
  [/^tower1#foot$/, () => foot()],
  [/^fusangtree2_bg#bg_treecenter([12])$/, ([, side]) => branch(side === '1' ? -1 : 1)],
  [/^fusangtree2_bg#bg_treetop$/, () => treetop()],
  [/^fusangtree2_bg#bg_treeroot$/, () => roots()],
  [/^rank1#img_liebiao([123]?)_g9$/, ([, place]) => stretched(skin(place ? 'rowFirst' : 'row'), 528, 124)],
  [/^climb1#img_up$/, () => arrow()],
  [/^climb1#img_passed$/, () => flag('已通关', 110, 44)],
  [/^climb1#img_unsold$/, () => flag('未购', 76, 34)],
  [/^common1#img_first$/, () => flag('首通', 58, 30)],
]
