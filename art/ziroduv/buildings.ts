// Buildings that guilds fight for: a camp, a spring, a mine, a watchtower, a city, and the palace in the middle.
import { TdhwBuildType } from '../../src/mapwar/ziroduv/land'
import { defs, INK, linear, radial, shape, stroke, times } from '../kit/svg'

export interface BuildingLook {
  readonly image: string
  readonly width: number
  readonly height: number
  /** length of the picture below the middle of its cell */
  readonly below: number
  /** area for touches: the other points are relative to the first one */
  readonly outline: string
  readonly draw: () => string
}

/** size of all buildings on one cell: a quarter of the height lies below the cell's middle */
const [WIDTH, HEIGHT] = [178, 176] as const

const PAINTS = defs(
  linear('red', ['#e8735a', '#a32d2c']),
  linear('jade', ['#5fb9a4', '#20675f']),
  linear('blue', ['#6fb0e0', '#2b5a96']),
  linear('gold', ['#ffe58a', '#d68a26']),
  linear('wall', ['#fff3d6', '#d9b98a']),
  linear('stone', ['#d3cfc2', '#8b8b86']),
  linear('rock', ['#a9a49c', '#5d5a62']),
  radial('water', ['#eaffff', '#7fe0ee', '#2b93b8'], 'cx="50%" cy="45%" r="60%"'),
  radial('shade', ['#10202888', '#10202800'], 'cx="50%" cy="50%" r="50%"'),
)

const shadow = (x: number, y: number, rx: number, ry: number): string =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="url(#shade)"/>`

/** Draws a roof with upturned eaves. */
function roof(x: number, y: number, width: number, height: number, paint: string): string {
  const [half, top] = [width / 2, width * 0.24]
  const edge = `M${x - half - 8} ${y - 8}Q${x - half * 0.72} ${y - height * 0.35} ${x - top} ${y - height}L${x + top} ${y - height}Q${x + half * 0.72} ${y - height * 0.35} ${x + half + 8} ${y - 8}Q${x + half * 0.7} ${y + 3} ${x} ${y + 3}Q${x - half * 0.7} ${y + 3} ${x - half - 8} ${y - 8}Z`
  const tiles = [-0.5, 0, 0.5].map((at) => `M${x + at * top * 1.6} ${y - height + 5}L${x + at * half * 1.3} ${y - 3}`)
  return (
    shape(edge, `url(#${paint})`, 3.5) +
    stroke(tiles.join(''), INK, 2, 0.35) +
    shape(`M${x - top - 6} ${y - height - 5}H${x + top + 6}V${y - height + 3}H${x - top - 6}Z`, 'url(#gold)', 3)
  )
}

function hall(x: number, y: number, width: number, height: number, paint: string): string {
  const [left, wall] = [x - width / 2, height * 0.45]
  const pillars = [0.04, 0.3, 0.7, 0.96].map((at) => `M${left + width * at} ${y}V${y - wall}`).join('')
  return (
    shape(`M${left} ${y}V${y - wall}H${left + width}V${y}Z`, 'url(#wall)', 3.5) +
    shape(`M${x - width * 0.12} ${y}V${y - wall * 0.72}H${x + width * 0.12}V${y}Z`, '#6a2c22', 2.5) +
    stroke(pillars, '#a8372f', 5) +
    roof(x, y - wall + 2, width + 12, height - wall, paint)
  )
}

const terrace = (x: number, y: number, width: number, height: number): string =>
  shape(
    `M${x - width / 2} ${y}L${x - width / 2 + 8} ${y - height}H${x + width / 2 - 8}L${x + width / 2} ${y}Z`,
    'url(#stone)',
    3.5,
  )

function banner(x: number, y: number, paint: string): string {
  return (
    stroke(`M${x} ${y}V${y - 62}`, '#5b3a22', 4.5) +
    shape(
      `M${x} ${y - 61}Q${x + 14} ${y - 66} ${x + 28} ${y - 58}L${x + 22} ${y - 47}L${x + 28} ${y - 35}Q${x + 14} ${y - 42} ${x} ${y - 37}Z`,
      `url(#${paint})`,
      3,
    )
  )
}

const camp = (): string =>
  shadow(89, 146, 84, 24) +
  banner(30, 110, 'red') +
  banner(122, 110, 'red') +
  hall(89, 116, 84, 78, 'red') +
  shape('M14 150V108H30V116H44V108H62V150ZM116 150V108H134V116H148V108H164V150Z', 'url(#stone)', 3.5) +
  shape('M58 152V104H120V152Z', 'url(#stone)', 3.5) +
  shape('M74 152V132Q89 112 104 132V152Z', '#54281f', 3) +
  roof(89, 108, 76, 24, 'red')

const spring = (): string =>
  shadow(89, 142, 82, 26) +
  hall(122, 100, 54, 62, 'jade') +
  '<ellipse cx="86" cy="126" rx="70" ry="31" fill="url(#rock)" stroke="#2a1a26" stroke-width="3.500"/>' +
  '<ellipse cx="86" cy="121" rx="57" ry="22" fill="url(#water)" stroke="#1c5f7d" stroke-width="3"/>' +
  stroke('M52 121Q66 113 80 121M88 130Q102 122 118 129', '#fff', 3, 0.8) +
  shape('M76 120Q64 98 78 84Q80 70 74 60Q96 74 95 92Q104 108 94 121Z', '#c9f7ff', 3) +
  shape('M26 116Q30 96 48 104L52 122Q36 128 26 116ZM128 142Q136 124 152 132L156 146Q140 152 128 142Z', 'url(#rock)', 3)

const crystal = (x: number, y: number, size: number, paint: string): string =>
  shape(
    `M${x} ${y}L${x - size * 0.3} ${y - size * 0.7}L${x} ${y - size}L${x + size * 0.3} ${y - size * 0.7}Z`,
    paint,
    2.5,
  )

const mine = (): string =>
  shadow(89, 146, 84, 24) +
  shape('M12 148L34 92L56 74L80 30L104 58L126 66L146 104L168 148Z', 'url(#rock)', 4) +
  shape('M80 30L104 58L94 76L84 62L70 80L64 60Z', '#d8d5cf', 2.5) +
  shape('M62 150V122Q86 92 110 122V150Z', '#2b1f2c', 3.5) +
  stroke('M60 150V120H112V150', '#9a6234', 7) +
  crystal(42, 146, 42, '#8fd6ff') +
  crystal(26, 150, 28, '#c79bff') +
  crystal(134, 148, 46, '#c79bff') +
  crystal(150, 151, 28, '#8fd6ff')

const tower = (): string =>
  shadow(89, 148, 66, 22) +
  terrace(89, 152, 96, 22) +
  hall(89, 132, 62, 52, 'blue') +
  hall(89, 90, 48, 42, 'blue') +
  hall(89, 56, 34, 38, 'blue') +
  shape('M89 8L95 18H83Z', 'url(#gold)', 2.5)

const city = (): string =>
  shadow(89, 146, 88, 24) +
  hall(44, 108, 50, 54, 'jade') +
  hall(134, 108, 50, 54, 'jade') +
  hall(89, 104, 66, 82, 'gold') +
  shape('M6 152V112H22V120H38V112H54V120H70V112H108V120H124V112H140V120H156V112H172V152Z', 'url(#wall)', 3.5) +
  shape('M72 153V132Q89 112 106 132V153Z', '#6a2c22', 3) +
  stroke('M14 134H60M118 134H164', '#b08d5c', 3, 0.7)

const cloud = (x: number, y: number, size: number): string =>
  `<path d="M${x - 60 * size} ${y}q${4 * size} ${-26 * size} ${30 * size} ${-22 * size}q${14 * size} ${-26 * size} ${40 * size} ${-10 * size}q${36 * size} ${-6 * size} ${38 * size} ${20 * size}q${-4 * size} ${14 * size} ${-54 * size} ${14 * size}q${-50 * size} ${2 * size} ${-54 * size} ${-2 * size}Z" fill="#fffdf4" stroke="#c9b47f" stroke-width="3"/>`

const palace = (): string =>
  shadow(223, 340, 210, 62) +
  terrace(223, 380, 400, 46) +
  terrace(223, 338, 330, 40) +
  shape('M190 382L200 298H246L256 382Z', '#e9e2cd', 3) +
  stroke(
    times(6, (at) => `M${193 + at} ${368 - at * 12}H${253 - at}`),
    '#a59a80',
    3,
  ) +
  hall(92, 316, 92, 108, 'red') +
  hall(354, 316, 92, 108, 'red') +
  hall(223, 304, 200, 140, 'gold') +
  hall(223, 196, 132, 100, 'gold') +
  hall(223, 118, 78, 76, 'gold') +
  shape('M223 22L234 42H212Z', 'url(#gold)', 3) +
  cloud(70, 372, 1) +
  cloud(378, 374, 1) +
  cloud(40, 250, 0.6) +
  cloud(404, 236, 0.6)

const SMALL = {
  width: WIDTH,
  height: HEIGHT,
  below: HEIGHT / 4,
  outline: '0,0 34,44 144,44 166,120 166,154 12,154 12,120',
}

export const BUILDINGS: { readonly [type: number]: BuildingLook | undefined } = {
  [TdhwBuildType.Guild]: { ...SMALL, image: 'guild', draw: camp },
  [TdhwBuildType.Spring]: { ...SMALL, image: 'spring', draw: spring },
  [TdhwBuildType.Mine]: { ...SMALL, image: 'mine', draw: mine },
  [TdhwBuildType.Tower]: { ...SMALL, image: 'tower', draw: tower },
  [TdhwBuildType.City]: { ...SMALL, image: 'city', draw: city },
  [TdhwBuildType.Palace]: {
    image: 'palace',
    width: 446,
    height: 400,
    below: 178,
    outline: '0,0 190,20 256,20 330,180 420,210 430,380 16,380 26,210 116,180',
    draw: palace,
  },
}

export const buildingPaints = PAINTS
