// All skins that stretch, and the small marks that do not. Nine-slice: the inset is the border that keeps its size.

import { QUALITY_COUNT, qualityOf } from '../../src/ui/theme'
import { blur, defs, grain, linear, picture, radial, stroke, times } from './svg'

export interface Skin {
  width: number
  height: number
  /** left, top, right, bottom; all 0 for a picture that is only scaled */
  inset: readonly [number, number, number, number]
  draw: () => string
}

const GOLD = ['#fff6cc', '#eebe5a', '#9c6420'] as const
const LACQUER = ['#3a7480', '#1f4a58', '#122d3a'] as const
const PAPER = ['#fefaf0', '#f5ead2'] as const
const PAPER_DEEP = ['#ecdfc0', '#e4d3ac'] as const
const EDGE = '#0c1c24'

const brushed = grain('brushed', '.01 .14', '.02 .08 .12', 0.8)

function nine(
  width: number,
  height: number,
  inset: number | readonly [number, number, number, number],
  body: () => string,
): Skin {
  const border = typeof inset === 'number' ? ([inset, inset, inset, inset] as const) : inset
  return { width, height, inset: border, draw: () => picture(width, height, body()) }
}

function mark(width: number, height: number, body: () => string): Skin {
  return nine(width, height, 0, body)
}

interface Box {
  x: number
  y: number
  w: number
  h: number
  r: number
}

function rect({ x, y, w, h, r }: Box, paint: string): string {
  return `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${r}" ${paint}/>`
}

/** a box inside a w x h picture, this far from its edge */
function within(w: number, h: number, edge: number, r: number): Box {
  return { x: edge, y: edge, w: w - edge * 2, h: h - edge * 2, r }
}

/** golden cloud scroll that holds the corner of a frame */
const CLOUD_CORNER =
  'M4 66V30Q4 4 30 4H66Q62 16 48 16H36Q46 20 44 31Q40 42 30 38Q23 33 29 27M4 66Q16 62 16 48V36Q20 46 31 44'

function corners(size: number): string {
  const corner = stroke(CLOUD_CORNER, '#3b2208', 8) + stroke(CLOUD_CORNER, 'url(#gold)', 5)
  return [0, 90, 180, 270]
    .map((turn) => `<g transform="rotate(${turn} ${size / 2} ${size / 2})">${corner}</g>`)
    .join('')
}

function windowFrame(): string {
  const size = 200
  const paints = linear('lacquer', LACQUER) + linear('paper', PAPER) + linear('gold', GOLD) + brushed
  return [
    defs(paints),
    rect(within(size, size, 1, 30), `fill="${EDGE}"`),
    rect(within(size, size, 4, 27), 'fill="url(#lacquer)" filter="url(#brushed)"'),
    rect(within(size, size, 8, 23), 'fill="none" stroke="url(#gold)" stroke-width="2.500"'),
    rect(within(size, size, 17, 16), `fill="${EDGE}"`),
    rect(within(size, size, 18.5, 15), 'fill="url(#gold)"'),
    rect(within(size, size, 21, 13), 'fill="url(#paper)"'),
    rect(within(size, size, 27, 9), 'fill="none" stroke="#d9bb84" stroke-width="1.500"'),
    corners(size),
  ].join('')
}

function sheet(): string {
  const paints = linear('paper', PAPER) + linear('gold', GOLD)
  return [
    defs(paints),
    rect(within(120, 120, 1, 24), `fill="${EDGE}" fill-opacity=".75"`),
    rect(within(120, 120, 3, 22), 'fill="url(#gold)"'),
    rect(within(120, 120, 6, 19), 'fill="url(#paper)"'),
    rect(within(120, 120, 12, 14), 'fill="none" stroke="#d9bb84" stroke-width="1.500"'),
  ].join('')
}

function panel(colours: readonly string[], line: string): string {
  return [
    defs(linear('fill', colours)),
    rect(within(80, 80, 1.5, 14), `fill="url(#fill)" stroke="${line}" stroke-width="2"`),
    rect(within(80, 80, 5, 11), 'fill="none" stroke="#fff" stroke-opacity=".5" stroke-width="1.500"'),
  ].join('')
}

const ROW_NOTCH = 'M14 2H82L94 14V66L82 78H14L2 66V14Z'

/** list rows have cut corners, so they never look like a button */
function row(colours: readonly string[], line: string): string {
  return [
    defs(linear('fill', colours)),
    `<path d="${ROW_NOTCH}" fill="#3a2410" opacity=".22" transform="translate(0 1.500)"/>`,
    `<path d="${ROW_NOTCH}" fill="url(#fill)" stroke="${line}" stroke-width="2"/>`,
    '<path d="M16 7H80L89 16V64L80 73H16L7 64V16Z" fill="none" stroke="#fff" stroke-opacity=".65" stroke-width="1.500"/>',
  ].join('')
}

const WAVE = 'M0 0q-14-22 10-22q22 2 12 18q-8 8-14 0M26 0q-14-22 10-22q22 2 12 18q-8 8-14 0'

function bar(lineAt: 'top' | 'bottom'): string {
  const y = lineAt === 'top' ? 4 : 108
  const inner = lineAt === 'top' ? 11 : 101
  return [
    defs(linear('lacquer', LACQUER), linear('gold', GOLD), brushed),
    `<rect width="120" height="112" fill="${EDGE}"/>`,
    '<rect y="2" width="120" height="108" fill="url(#lacquer)" filter="url(#brushed)"/>',
    `<path d="M0 ${y}H120" stroke="#eebe5a" stroke-width="5"/>`,
    `<path d="M0 ${y - 1.5}H120" stroke="#fff6cc" stroke-width="1.500"/>`,
    `<path d="M0 ${inner}H120" stroke="#eebe5a" stroke-opacity=".4" stroke-width="1.500"/>`,
  ].join('')
}

/** light, main, shade, line */
const BUTTON_COLOURS = {
  gold: ['#fff4bc', '#f6bd47', '#cf7a1c', '#6a3208'],
  jade: ['#d2fbe2', '#4dbf93', '#18795f', '#0a3d34'],
  red: ['#ffd2c0', '#e8604a', '#a82a24', '#4f0f10'],
  blue: ['#d4efff', '#5aa5d4', '#22608e', '#0e2f4c'],
  grey: ['#ececE6', '#a9aba6', '#74787a', '#3a4044'],
} as const
export type ButtonColour = keyof typeof BUTTON_COLOURS

function button(colour: ButtonColour): string {
  const [light, main, shade, line] = BUTTON_COLOURS[colour]
  const paints =
    linear('face', [main, main, shade]) +
    linear('gold', colour === 'grey' ? ['#ffffff', '#c9ccc8', '#7b7f80'] : GOLD) +
    linear('shine', [light, main])
  return [
    defs(paints),
    rect({ x: 1, y: 5, w: 102, h: 82, r: 26 }, 'fill="#08141a" fill-opacity=".45"'),
    rect({ x: 1, y: 1, w: 102, h: 81, r: 26 }, `fill="${line}"`),
    rect({ x: 3, y: 3, w: 98, h: 77, r: 24 }, 'fill="url(#gold)"'),
    rect({ x: 7, y: 7, w: 90, h: 69, r: 20 }, `fill="${line}"`),
    rect({ x: 8.5, y: 8.5, w: 87, h: 66, r: 19 }, 'fill="url(#face)"'),
    rect({ x: 12, y: 11, w: 80, h: 26, r: 13 }, 'fill="url(#shine)" opacity=".75"'),
    stroke('M26 68H78', light, 2.5, 0.5),
  ].join('')
}

function tab(on: boolean): string {
  const fill = on ? ['#fff0b4', '#f2b748', '#d0801f'] : ['#4a7f88', '#2a5562', '#1b3d4a']
  const line = on ? '#6a3208' : EDGE
  const shape = 'M14 3H82Q92 3 92 14V58Q92 69 82 69H14Q4 69 4 58V14Q4 3 14 3Z'
  return [
    defs(linear('fill', fill), linear('gold', GOLD)),
    `<path d="${shape}" fill="url(#fill)" stroke="${line}" stroke-width="5"/>`,
    `<path d="${shape}" fill="none" stroke="url(#gold)" stroke-width="2.500" opacity="${on ? 1 : 0.6}"/>`,
    `<path d="M16 9H80" stroke="#fff" stroke-opacity="${on ? 0.8 : 0.25}" stroke-width="3" stroke-linecap="round"/>`,
  ].join('')
}

/** hangs on the right edge of a figure stage */
function sideTab(on: boolean): string {
  const fill = on ? ['#fff0b4', '#f2b748', '#d0801f'] : ['#4a7f88', '#2a5562', '#1b3d4a']
  const shape = 'M88 4H24Q6 4 6 22V74Q6 92 24 92H88Z'
  return [
    defs(linear('fill', fill), linear('gold', GOLD)),
    `<path d="${shape}" fill="url(#fill)" stroke="${EDGE}" stroke-width="6"/>`,
    `<path d="${shape}" fill="none" stroke="url(#gold)" stroke-width="3"/>`,
    `<path d="M26 10H84" stroke="#fff" stroke-opacity="${on ? 0.8 : 0.25}" stroke-width="3" stroke-linecap="round"/>`,
  ].join('')
}

/** silk banner over the upper edge of a pop-up */
function plaque(): string {
  const outer = 'M46 12H354Q358 34 392 42Q378 54 392 66Q358 74 354 96H46Q42 74 8 66Q22 54 8 42Q42 34 46 12Z'
  const inner = 'M55 20H345Q350 40 374 46Q366 54 374 62Q350 68 345 88H55Q50 68 26 62Q34 54 26 46Q50 40 55 20Z'
  const scrolls = [1, -1]
    .map(
      (side) =>
        `<g transform="translate(${side > 0 ? 84 : 316} 60) scale(${side * 0.9} .9)">${stroke(WAVE, '#f6cf74', 3.5, 0.9)}</g>`,
    )
    .join('')
  return [
    defs(linear('silk', ['#d8503c', '#a62822', '#6a1418']), linear('gold', GOLD)),
    `<path d="${outer}" fill="#08141a" opacity=".4" transform="translate(0 6)"/>`,
    `<path d="${outer}" fill="url(#gold)" stroke="#40160a" stroke-width="3"/>`,
    `<path d="${inner}" fill="url(#silk)" stroke="#5a2209" stroke-width="2"/>`,
    stroke('M64 27H336', '#ffc4a4', 3, 0.55),
    scrolls,
  ].join('')
}

/** ribbon under a figure for its name */
function nameRibbon(): string {
  return [
    defs(linear('silk', ['#3a7480', '#1b414f']), linear('gold', GOLD)),
    '<path d="M4 16H40V56H4L16 36Z" fill="#122d3a" stroke="url(#gold)" stroke-width="3"/>',
    '<path d="M316 16H280V56H316L304 36Z" fill="#122d3a" stroke="url(#gold)" stroke-width="3"/>',
    `<rect x="26" y="6" width="268" height="48" rx="10" fill="url(#silk)" stroke="${EDGE}" stroke-width="6"/>`,
    '<rect x="26" y="6" width="268" height="48" rx="10" fill="none" stroke="url(#gold)" stroke-width="3"/>',
  ].join('')
}

function tile(level: number): string {
  const { light, middle, dark, rim } = qualityOf(level)
  const gem = `<path d="M0-7L7 0L0 7L-7 0Z" fill="${rim}" stroke="${dark}" stroke-width="1.500"/>`
  const gems =
    level < 4
      ? ''
      : [
          [64, 7],
          [64, 121],
          [7, 64],
          [121, 64],
        ]
          .map(([x, y]) => `<g transform="translate(${x} ${y})">${gem}</g>`)
          .join('')
  const corner = stroke('M12 36V22Q12 12 22 12H36M19 30Q18 19 30 19', rim, 3)
  const four =
    level < 3 ? '' : [0, 90, 180, 270].map((turn) => `<g transform="rotate(${turn} 64 64)">${corner}</g>`).join('')
  const clouds = `<g transform="translate(24 40) scale(.9)">${stroke(WAVE, rim, 4, 0.22)}</g>`
  const rays =
    level < 6
      ? ''
      : [
          '<g opacity=".3">',
          times(12, (i) => `<path transform="rotate(${i * 30} 64 60)" d="M64 60L56-20H72Z" fill="${rim}"/>`),
          '</g>',
        ].join('')
  return [
    defs(
      radial('ground', [light, middle, dark], 'cx="50%" cy="40%" r="72%"'),
      linear('rim', [rim, middle, dark, middle]),
      '<clipPath id="in">',
      '<rect x="9" y="9" width="110" height="110" rx="12"/>',
      '</clipPath>',
    ),
    rect(within(128, 128, 1, 20), 'fill="#140d10"'),
    rect(within(128, 128, 3.5, 18), 'fill="url(#rim)"'),
    rect(within(128, 128, 8, 13), 'fill="#140d10" fill-opacity=".55"'),
    '<g clip-path="url(#in)">',
    '<rect width="128" height="128" fill="url(#ground)"/>',
    rays,
    clouds,
    '<path d="M0 0H128V34Q64 56 0 34Z" fill="#fff" opacity=".16"/>',
    '</g>',
    four,
    gems,
  ].join('')
}

/** tall frame for a partner card; the picture lies between ground and frame */
function cardGround(level: number): string {
  const { light, middle, dark } = qualityOf(level)
  return [
    defs(linear('ground', [dark, middle, light])),
    rect(within(160, 200, 4, 16), 'fill="url(#ground)"'),
    `<circle cx="80" cy="92" r="62" fill="${light}" opacity=".35"/>`,
    '<g transform="translate(20 60)">',
    stroke(WAVE, light, 4, 0.35),
    '</g>',
    '<g transform="translate(96 44)">',
    stroke(WAVE, light, 4, 0.35),
    '</g>',
  ].join('')
}

function cardFrame(level: number): string {
  const { middle, dark, rim } = qualityOf(level)
  const corner = `<path d="M4 40V20Q4 4 20 4H40Q34 15 24 15Q15 15 15 24Q15 34 4 40Z" fill="url(#rim)" stroke="${dark}" stroke-width="2"/>`
  const flip = (sx: number, sy: number) =>
    `<g transform="translate(${sx < 0 ? 160 : 0} ${sy < 0 ? 200 : 0}) scale(${sx} ${sy})">${corner}</g>`
  return [
    defs(linear('rim', [rim, middle, rim, middle])),
    rect(within(160, 200, 3, 17), 'fill="none" stroke="#140d10" stroke-width="6"'),
    rect(within(160, 200, 5, 15), 'fill="none" stroke="url(#rim)" stroke-width="5"'),
    flip(1, 1),
    flip(-1, 1),
    flip(1, -1),
    flip(-1, -1),
  ].join('')
}

function fill(colours: readonly string[]): string {
  return [
    defs(linear('fill', colours)),
    '<rect x="2" y="2" width="44" height="20" rx="10" fill="url(#fill)"/>',
    '<path d="M12 7H36" stroke="#fff" stroke-opacity=".7" stroke-width="3" stroke-linecap="round"/>',
  ].join('')
}

/** round knob with a white sign */
function knob(colours: readonly string[], sign: string, width = 6): string {
  return [
    defs(linear('fill', colours), linear('gold', GOLD)),
    '<circle cx="32" cy="34" r="29" fill="#08141a" opacity=".4"/>',
    `<circle cx="32" cy="31" r="29" fill="${EDGE}"/>`,
    '<circle cx="32" cy="31" r="27" fill="url(#gold)"/>',
    `<circle cx="32" cy="31" r="22" fill="url(#fill)" stroke="${EDGE}" stroke-width="1.500"/>`,
    stroke(sign, '#fffbea', width),
  ].join('')
}

function checkbox(on: boolean): string {
  const tick = on ? stroke('M13 25L22 34L38 13', '#08402f', 10) + stroke('M13 25L22 34L38 13', '#4fd09c', 6) : ''
  return [
    defs(linear('gold', GOLD)),
    `<rect x="3" y="3" width="42" height="42" rx="10" fill="#fffaf0" stroke="${EDGE}" stroke-width="5"/>`,
    '<rect x="3" y="3" width="42" height="42" rx="10" fill="none" stroke="url(#gold)" stroke-width="2.500"/>',
    tick,
  ].join('')
}

const STAR = 'M20 3L25 14.500L37.500 15.800L28 24L31 36.500L20 29.800L9 36.500L12 24L2.500 15.800L15 14.500Z'

function star(colours: readonly string[], line: string): string {
  return [
    defs(linear('fill', colours)),
    `<path d="${STAR}" fill="url(#fill)" stroke="${line}" stroke-width="3" stroke-linejoin="round"/>`,
  ].join('')
}

/** sun rays behind an award, a figure or a new partner */
function rays(): string {
  const beam = (i: number) =>
    `<path transform="rotate(${i * 22.5} 300 300)" d="M300 300L${i % 2 ? 276 : 262} 0H${i % 2 ? 324 : 338}Z" fill="url(#beam)"/>`
  return [
    defs(
      radial(
        'beam',
        ['#fff6c0ee', '#ffd25a88', '#ffb63a00'],
        'gradientUnits="userSpaceOnUse" cx="300" cy="300" r="290"',
      ),
      radial('core', ['#fffbe0', '#ffe08a99', '#ffc84a00'], 'cx="50%" cy="50%" r="50%"'),
    ),
    times(16, beam),
    '<circle cx="300" cy="300" r="210" fill="url(#core)"/>',
  ].join('')
}

/** silk band for the headline over rays */
function awardBand(): string {
  return [
    defs(linear('silk', ['#e2604a', '#a62822', '#74161a']), linear('gold', GOLD)),
    '<path d="M10 62L96 48V132L10 146L40 104Z" fill="#74161a" stroke="url(#gold)" stroke-width="4"/>',
    '<path d="M590 62L504 48V132L590 146L560 104Z" fill="#74161a" stroke="url(#gold)" stroke-width="4"/>',
    '<path d="M70 34Q300 4 530 34V118Q300 88 70 118Z" fill="#08141a" opacity=".35" transform="translate(0 8)"/>',
    '<path d="M70 34Q300 4 530 34V118Q300 88 70 118Z" fill="url(#silk)" stroke="url(#gold)" stroke-width="6"/>',
    stroke('M88 44Q300 16 512 44M88 106Q300 76 512 106', '#ffd676', 2, 0.7),
  ].join('')
}

function softOval(colour: string, opacity: number): string {
  return [
    defs(radial('fill', [colour, colour, `${colour}00`], 'cx="50%" cy="50%" r="50%"')),
    `<ellipse cx="64" cy="24" rx="62" ry="22" fill="url(#fill)" opacity="${opacity}"/>`,
  ].join('')
}

function slash(): string {
  const cut = 'M10 150Q210-60 410 70Q220 6 10 150Z'
  const second = 'M60 190Q230 60 390 120Q230 90 60 190Z'
  const paints = linear('edge', ['#78dcff00', '#58c8ff', '#ffffff'], 'x1="0" y1="0" x2="1" y2="0"') + blur('soft', 9)
  const both = (extra: string) =>
    `<path ${extra} d="${cut}" fill="url(#edge)"/><path ${extra} d="${second}" fill="url(#edge)" opacity=".8"/>`
  return `<defs>${paints}</defs>${both('filter="url(#soft)"')}${both('')}`
}

function burst(): string {
  const point = (i: number) => {
    const angle = (i * Math.PI) / 14
    const reach = i % 2 ? 40 : 84 + ((i * 37) % 42)
    return `${i ? 'L' : 'M'}${(128 + reach * Math.cos(angle)).toFixed(1)} ${(128 + reach * Math.sin(angle)).toFixed(1)}`
  }
  return [
    defs(radial('fire', ['#ffffff', '#ffe27a', '#ff7a20', '#ff3c0a00'], 'cx="50%" cy="50%" r="50%"')),
    `<path d="${times(28, point)}Z" fill="url(#fire)"/>`,
  ].join('')
}

const CLOSE = 'M23 22L41 40M41 22L23 40'
const RED = ['#ff9a80', '#d8402e', '#8e1a1c']
const JADE = ['#b8ffdc', '#3fae80', '#115a48']
const TEAL = ['#6fa8b0', '#2a5a68', '#173946']

/** round plate under the icons that lead somewhere */
function medal(): string {
  return [
    defs(radial('fill', ['#5f9aa2', '#24505e', '#102b37'], 'cx="50%" cy="34%" r="70%"'), linear('gold', GOLD)),
    '<circle cx="48" cy="51" r="44" fill="#08141a" opacity=".4"/>',
    `<circle cx="48" cy="47" r="45" fill="${EDGE}"/>`,
    '<circle cx="48" cy="47" r="43" fill="url(#gold)"/>',
    `<circle cx="48" cy="47" r="38" fill="url(#fill)" stroke="${EDGE}" stroke-width="1.500"/>`,
    '<g transform="translate(22 70) scale(.8)">',
    stroke(WAVE, '#9fd0cc', 4, 0.35),
    '</g>',
  ].join('')
}

function lamp(colours: readonly string[]): string {
  return [
    defs(radial('fill', colours, 'cx="38%" cy="30%" r="75%"')),
    `<circle cx="16" cy="16" r="12" fill="url(#fill)" stroke="${EDGE}" stroke-width="3"/>`,
  ].join('')
}

/** red seal print, for two or four letters */
function stamp(): string {
  return [
    '<path d="M10 8Q40 3 82 8Q96 10 94 24Q98 58 93 84Q90 95 74 93Q44 98 18 93Q6 91 7 76Q3 44 7 20Q7 10 10 8Z" fill="#c02a20" stroke="#7a1410" stroke-width="3"/>',
    '<path d="M16 15Q46 11 80 15Q88 17 86 28Q90 56 86 78Q84 87 72 86Q44 90 22 86Q14 84 15 72Q11 44 14 24Q14 16 16 15Z" fill="none" stroke="#ffe9d0" stroke-width="3"/>',
  ].join('')
}

/** seal for the first three of a ranking */
function rankMedal(colours: readonly string[]): string {
  const petals = times(
    8,
    (i) =>
      `<circle transform="rotate(${i * 45} 32 32)" cx="32" cy="10" r="9" fill="url(#fill)" stroke="${EDGE}" stroke-width="2.500"/>`,
  )
  return [
    defs(linear('fill', colours)),
    petals,
    `<circle cx="32" cy="32" r="22" fill="url(#fill)" stroke="${EDGE}" stroke-width="2.500"/>`,
    '<circle cx="32" cy="32" r="17" fill="none" stroke="#fff" stroke-opacity=".7" stroke-width="2"/>',
  ].join('')
}

/** place on the ground where a figure can stand */
function slot(on: boolean): string {
  const colour = on ? '#ffd76a' : '#a9e4dc'
  return [
    defs(radial('fill', [`${colour}cc`, `${colour}44`, `${colour}11`], 'cx="50%" cy="50%" r="50%"')),
    `<g fill="none" stroke="${colour}">`,
    '<ellipse cx="100" cy="42" rx="94" ry="36" fill="url(#fill)" stroke-width="5"/>',
    '<ellipse cx="100" cy="42" rx="76" ry="28" stroke-width="8" stroke-dasharray="26 10 8 10" opacity=".8"/>',
    '</g>',
    '<ellipse cx="100" cy="42" rx="94" ry="36" fill="none" stroke="#fffbe6" stroke-width="1.500"/>',
  ].join('')
}

const FRAMES = {
  /** pop-up window */
  window: nine(200, 200, 72, windowFrame),
  /** paper of a full page, under its head bar */
  sheet: nine(120, 120, 30, sheet),
  /** area inside a window or sheet */
  panel: nine(80, 80, 20, () => panel(PAPER_DEEP, '#c6a56a')),
  panelLight: nine(80, 80, 20, () => panel(['#fffdf6', '#fbf3e0'], '#d9bb84')),
  row: nine(96, 80, 20, () => row(['#fffdf4', '#f6e9cc'], '#c9a566')),
  rowOwn: nine(96, 80, 20, () => row(['#eefbe6', '#c4e6c4'], '#3f9a74')),
  rowFirst: nine(96, 80, 20, () => row(['#fff6c6', '#f6cf74'], '#b8761e')),
  /** on scenery: dark glass */
  glass: nine(64, 64, 20, () =>
    rect(
      within(64, 64, 1.5, 14),
      'fill="#0c2029" fill-opacity=".72" stroke="#e8b550" stroke-opacity=".55" stroke-width="2"',
    ),
  ),
  pill: nine(64, 44, 21, () =>
    rect(within(64, 44, 2, 20), 'fill="#0a1a22" fill-opacity=".78" stroke="#e0ad50" stroke-width="2.500"'),
  ),
  /** a hollow for numbers and input */
  hollow: nine(48, 48, 16, () => rect(within(48, 48, 1.5, 11), 'fill="#fffaf0" stroke="#b08a52" stroke-width="2.500"')),
  headBar: nine(120, 112, [10, 20, 10, 24], () => bar('bottom')),
  footBar: nine(120, 112, [10, 24, 10, 20], () => bar('top')),
  plaque: nine(400, 110, [130, 54, 130, 54], plaque),
  nameRibbon: nine(320, 64, [60, 30, 60, 30], nameRibbon),
  toast: nine(240, 72, [90, 34, 90, 34], () =>
    [
      defs(
        linear('fade', ['#0a1a2200', '#0a1a22ee', '#0a1a22ee', '#0a1a2200'], 'x1="0" y1="0" x2="1" y2="0"'),
        linear('line', ['#eebe5a00', '#ffe9a8', '#eebe5a00'], 'x1="0" y1="0" x2="1" y2="0"'),
      ),
      '<rect width="240" height="72" fill="url(#fade)"/>',
      '<rect y="2" width="240" height="2" fill="url(#line)"/>',
      '<rect y="68" width="240" height="2" fill="url(#line)"/>',
    ].join(''),
  ),
  bubble: nine(
    96,
    72,
    [34, 26, 34, 26],
    () =>
      `<path d="M20 3H80Q93 3 93 16V56Q93 69 80 69H20Q14 69 14 60V30L3 18L14 16Q14 3 20 3Z" fill="#fffdf6" stroke="#c9a566" stroke-width="2.500"/>`,
  ),
  bubbleOwn: nine(
    96,
    72,
    [34, 26, 34, 26],
    () =>
      `<path d="M76 3H16Q3 3 3 16V56Q3 69 16 69H76Q82 69 82 60V30L93 18L82 16Q82 3 76 3Z" fill="#cdeccb" stroke="#4f9f78" stroke-width="2.500"/>`,
  ),
  select: nine(
    140,
    140,
    30,
    () =>
      rect(within(140, 140, 6, 22), 'fill="none" stroke="#fffbe0" stroke-opacity=".65" stroke-width="10"') +
      rect(within(140, 140, 6, 22), 'fill="none" stroke="#ffc233" stroke-width="5"'),
  ),
  tabOn: nine(96, 72, 26, () => tab(true)),
  tabOff: nine(96, 72, 26, () => tab(false)),
  sideTabOn: nine(90, 96, 30, () => sideTab(true)),
  sideTabOff: nine(90, 96, 30, () => sideTab(false)),
  track: nine(
    48,
    24,
    11,
    () =>
      '<rect width="48" height="24" rx="12" fill="#10222b"/><rect x="1.500" y="1.500" width="45" height="21" rx="10.500" fill="none" stroke="#e8b550" stroke-opacity=".6" stroke-width="1.500"/>',
  ),
  fillGold: nine(48, 24, 11, () => fill(['#fff3a8', '#f4b437', '#c26f16'])),
  fillGreen: nine(48, 24, 11, () => fill(['#dcffa4', '#5cc848', '#2a7f34'])),
  fillRed: nine(48, 24, 11, () => fill(['#ffc3a4', '#e84b34', '#931c1c'])),
  fillBlue: nine(48, 24, 11, () => fill(['#d0f5ff', '#42aeea', '#1c5ea8'])),
  /** corner flag with two letters: 新, 限, 满 */
  flag: nine(72, 36, [18, 16, 18, 16], () =>
    [
      defs(linear('silk', ['#ff7c5c', '#c42a22'])),
      '<path d="M2 8Q2 2 8 2H64Q70 2 70 8V22Q70 34 58 34H2Z" fill="url(#silk)" stroke="#ffe6b0" stroke-width="2.500"/>',
    ].join(''),
  ),
} as const satisfies Record<string, Skin>

const MARKS = {
  close: mark(64, 64, () => knob(RED, CLOSE, 7)),
  back: mark(64, 64, () => knob(TEAL, 'M38 18L24 31L38 44', 7)),
  plus: mark(64, 64, () => knob(JADE, 'M32 19V43M20 31H44', 7)),
  minus: mark(64, 64, () => knob(TEAL, 'M20 31H44', 7)),
  help: mark(64, 64, () => knob(TEAL, 'M25 25Q25 17 32 17Q40 17 40 25Q40 30 32 33V36M32 44V44.500', 5.5)),
  /** server lamps: smooth, busy, full */
  lampGreen: mark(32, 32, () => lamp(['#e2ffd0', '#5fd06a', '#1f7a3a'])),
  lampGold: mark(32, 32, () => lamp(['#fff6c0', '#f2b233', '#b8641a'])),
  lampRed: mark(32, 32, () => lamp(['#ffd0bc', '#e8452f', '#8f1717'])),
  redDot: mark(32, 32, () =>
    [
      defs(radial('fill', ['#ffa48a', '#e8281e', '#a40c10'], 'cx="38%" cy="30%" r="75%"')),
      '<circle cx="16" cy="16" r="13" fill="url(#fill)" stroke="#fff6dc" stroke-width="3"/>',
    ].join(''),
  ),
  checkOn: mark(48, 48, () => checkbox(true)),
  checkOff: mark(48, 48, () => checkbox(false)),
  star: mark(40, 40, () => star(['#fffbd0', '#ffc533', '#d87a10'], '#5c2606')),
  starRed: mark(40, 40, () => star(['#ffe4c0', '#ff6a4a', '#b81e2a'], '#4d0a12')),
  starEmpty: mark(40, 40, () => star(['#47606a', '#2c444e'], '#14262e')),
  arrowUp: mark(
    36,
    36,
    () => stroke('M18 30V8M8 17L18 7L28 17', '#0d4a30', 10) + stroke('M18 30V8M8 17L18 7L28 17', '#4fd08c', 6),
  ),
  arrowNext: mark(48, 32, () => stroke('M6 16H36M28 6L40 16L28 26', '#c9a566', 6)),
  tick: mark(64, 64, () => stroke('M12 34L26 48L52 16', '#0a4a34', 15) + stroke('M12 34L26 48L52 16', '#5fe0a4', 9)),
  lock: mark(48, 48, () =>
    [
      stroke('M14 24V16Q14 6 24 6Q34 6 34 16V24', '#14262e', 9),
      stroke('M14 24V16Q14 6 24 6Q34 6 34 16V24', '#dfe6e8', 5),
      '<rect x="8" y="22" width="32" height="22" rx="6" fill="#f0bb54" stroke="#14262e" stroke-width="3"/>',
      '<circle cx="24" cy="32" r="4" fill="#14262e"/>',
    ].join(''),
  ),
  medal: mark(96, 96, medal),
  stamp: mark(100, 100, stamp),
  goldMedal: mark(64, 64, () => rankMedal(['#fff6c0', '#f2b233', '#b8641a'])),
  silverMedal: mark(64, 64, () => rankMedal(['#ffffff', '#c2d2e0', '#70889c'])),
  bronzeMedal: mark(64, 64, () => rankMedal(['#ffe0c0', '#d98f5c', '#8a4826'])),
  slot: mark(200, 84, () => slot(false)),
  slotOn: mark(200, 84, () => slot(true)),
  petal: mark(28, 28, () =>
    [
      defs(radial('fill', ['#ffffff', '#ffb9cc', '#e06a90'], 'cx="40%" cy="30%" r="80%"')),
      '<path d="M14 2Q26 10 20 22Q14 28 8 22Q2 10 14 2Z" fill="url(#fill)"/>',
    ].join(''),
  ),
  shadow: mark(128, 48, () => softOval('#0a141a', 0.5)),
  glow: mark(160, 160, () =>
    [
      defs(radial('fill', ['#fff2b4ee', '#ffce5a77', '#ffb23a00'], 'cx="50%" cy="50%" r="50%"')),
      '<circle cx="80" cy="80" r="80" fill="url(#fill)"/>',
    ].join(''),
  ),
  rays: mark(600, 600, rays),
  awardBand: mark(600, 160, awardBand),
  slash: mark(420, 200, slash),
  burst: mark(256, 256, burst),
} as const satisfies Record<string, Skin>

const BUTTONS = Object.fromEntries(
  (Object.keys(BUTTON_COLOURS) as ButtonColour[]).map((colour) => [
    `button-${colour}`,
    nine(104, 88, 36, () => button(colour)),
  ]),
) as Record<`button-${ButtonColour}`, Skin>

type Level = 1 | 2 | 3 | 4 | 5 | 6 | 7
type QualitySkin = `tile-${Level}` | `cardGround-${Level}` | `cardFrame-${Level}`

function qualitySkins(): Record<QualitySkin, Skin> {
  const skins: Record<string, Skin> = {}
  for (let level = 1; level <= QUALITY_COUNT; level++) {
    skins[`tile-${level}`] = mark(128, 128, () => tile(level))
    skins[`cardGround-${level}`] = nine(160, 200, 40, () => cardGround(level))
    skins[`cardFrame-${level}`] = nine(160, 200, 44, () => cardFrame(level))
  }
  return skins as Record<QualitySkin, Skin>
}

export const SKINS = { ...FRAMES, ...MARKS, ...BUTTONS, ...qualitySkins() }
export type SkinName = keyof typeof SKINS

export function skinFor(kind: 'tile' | 'cardGround' | 'cardFrame', level: number): SkinName {
  const clamped = Math.min(Math.max(Math.round(level), 1), QUALITY_COUNT) as Level
  return `${kind}-${clamped}`
}
