// Pictures of climbs: the storeys of the tower, and pictures for both climbs.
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
/** storeys above the hero, and those below him */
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

/** Draws the terrace at the top of the tower, with the box. */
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

// ---------------------------------------------------------------- signs

const arrow = (): Drawing =>
  composed(64, 64, () => [
    '<path d="M32 6L58 34H43V58H21V34H6Z" fill="#ffe08a" stroke="#8a4a14" stroke-width="5" stroke-linejoin="round"/>',
  ])

export const pictures: Pictures = [
  [/^tower1#storey_([01])$/, ([, lit]) => storey(lit === '1')],
  [/^tower1#roof_([01])$/, ([, lit]) => roof(lit === '1')],
  [/^tower1#foot$/, () => foot()],
  [/^rank1#img_liebiao([123]?)_g9$/, ([, place]) => stretched(skin(place ? 'rowFirst' : 'row'), 528, 124)],
  [/^climb1#img_up$/, () => arrow()],
  [/^climb1#img_passed$/, () => flag('已通关', 110, 44)],
  [/^climb1#img_unsold$/, () => flag('未购', 76, 34)],
  [/^common1#img_first$/, () => flag('首通', 58, 30)],
]
