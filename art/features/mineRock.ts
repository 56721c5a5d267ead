// The rock that isn't dug yet. It is one picture that repeats every seven rows, with seams and a stone dragon.
import { composed, type Drawing, type Pictures } from '../drawing'
import { mixed, taper } from '../kit/land/ink'
import { defs, radial, randomFrom, stroke, times } from '../kit/svg'

const SIDE = 106
const [ROWS, COLUMNS] = [7, 6] as const
const [WIDTH, HEIGHT] = [COLUMNS * SIDE, ROWS * SIDE] as const
/** overlap of neighbouring cells, so that no gap shows between them */
const LAP = 1
const BONE = '#e6dcc0'

/** repeats a drawing at the other edge, where the picture continues */
const around = (drawn: string): string =>
  [-HEIGHT, 0, HEIGHT].map((y) => `<g transform="translate(0 ${y})">${drawn}</g>`).join('')

const SEAMS = ['#30365a', '#2b3152', '#35355a', '#2d385a', '#343c62', '#2d2e50', '#30406a'] as const

const edgeOf = (at: number): string => {
  const y = at * SIDE
  const bend = 26 + 14 * Math.sin(at * 2.1)
  return `${y}C120 ${y - bend} 210 ${y + bend} 330 ${y + 8}S540 ${y - bend} ${WIDTH + 10} ${y + bend * 0.6}`
}
const seams = (): string =>
  SEAMS.map((colour, at) => {
    const edge = edgeOf(at)
    return [
      `<path d="M-10 ${edge}V${(at + 2) * SIDE}H-10Z" fill="${colour}"/>`,
      stroke(`M-10 ${edge}`, mixed(colour, '#9fb4dc', 0.34), 4, 0.8),
    ].join('')
  }).join('')

const stones = (): string => {
  const random = randomFrom('stones of the mine')
  return times(56, () => {
    const [x, y, size] = [random() * WIDTH, random() * HEIGHT, 10 + random() * 26]
    return `<path d="M${x.toFixed(0)} ${y.toFixed(0)}l${size.toFixed(0)} ${(-size * 0.5).toFixed(0)}l${(size * 0.9).toFixed(0)} ${(size * 0.5).toFixed(0)}l${(-size * 0.5).toFixed(0)} ${(size * 0.6).toFixed(0)}Z" fill="${random() > 0.5 ? '#8ea2d0' : '#10132a'}" opacity="${(0.1 + random() * 0.1).toFixed(2)}"/>`
  })
}

/** returns a point of the dragon's back, from the neck to the tail */
const backAt = (way: number): readonly [x: number, y: number] => [
  318 + 232 * Math.cos(way * 7.9 + 0.2) * (1 - way * 0.1),
  186 + way * 480 + 34 * Math.sin(way * 15.8 + 0.4),
]

interface Joint {
  readonly x: number
  readonly y: number
  readonly turn: number
  readonly way: number
}

/** Returns the dragon's joints: the distance between two depends on their thickness. */
function jointsOf(): Joint[] {
  const joints: Joint[] = []
  let gone = 0
  for (let at = 0; at < 1000; at++) {
    const [[x, y], [nextX, nextY]] = [backAt(at / 1000), backAt((at + 1) / 1000)]
    gone += Math.hypot(nextX - x, nextY - y)
    if (gone >= 20 - at * 0.011) {
      gone = 0
      joints.push({ x, y, turn: Math.atan2(nextY - y, nextX - x), way: at / 1000 })
    }
  }
  return joints
}

function ribs({ x, y, turn, way }: Joint): string {
  const long = 74 * Math.sin(Math.min(0.94, way * 1.15 + 0.16) * Math.PI) ** 0.8
  return [1, -1]
    .map((side) => {
      const out = turn + (side * Math.PI) / 2
      const [dx, dy] = [Math.cos(out) * long, Math.sin(out) * long]
      const [back, down] = [Math.cos(turn) * long, Math.sin(turn) * long]
      const to = (far: number, on: number) => [x + dx * far + back * on, y + dy * far + down * on] as const
      return taper([x, y], to(0.9, -0.1), to(0.86, 0.52), [9, 3], BONE)
    })
    .join('')
}

const vertebra = ({ x, y, turn, way }: Joint): string => {
  const size = 17 * (1 - way * 0.72)
  return `<g transform="translate(${x.toFixed(1)} ${y.toFixed(1)}) rotate(${((turn * 180) / Math.PI).toFixed(0)}) scale(${(size / 17).toFixed(2)})"><path d="M-9-7Q-5-20 3-19Q1-10 9-7Q6 0 9 7Q1 10 3 19Q-5 20-9 7Q-6 0-9-7Z" fill="${BONE}"/></g>`
}

function skeleton(): string {
  const joints = jointsOf()
  const ribbed = joints.filter(({ way }, at) => at % 2 === 1 && way > 0.04 && way < 0.72)
  return ribbed.map(ribs).join('') + joints.map(vertebra).join('')
}

/** a skull from the side, with open jaws */
const skull = (x: number, y: number, size: number): string =>
  [
    `<g transform="translate(${x} ${y}) scale(${size})">`,
    taper([20, -46], [70, -96], [132, -92], [18, 2], BONE) + taper([34, -30], [86, -56], [146, -36], [14, 2], BONE),
    `<path d="M44-34Q60 6 22 34Q-4 40-22 26L-60 20Q-112 16-146-6Q-152-24-130-30Q-100-30-84-42Q-60-64-22-62Q26-62 44-34Z" fill="${BONE}"/>`,
    `<path d="M14 34Q-20 54-60 50L-120 40Q-134 50-122 62Q-70 82-16 74Q26 66 34 30Z" fill="${BONE}"/>`,
    '<path d="M-34-34Q-12-46 4-28Q0-8-20-8Q-38-14-34-34Z" fill="#1a1d36"/><path d="M-128-18q12-6 18 2q-8 8-18-2Z" fill="#1a1d36"/>',
    `<path d="M-138-6L-132 18L-122 0L-112 16L-104 8L-94 26L-84 14L-74 28L-66 18Z" fill="${BONE}"/><path d="M-112 44L-106 26L-98 44L-88 30L-80 48Z" fill="${BONE}"/>`,
    '</g>',
  ].join('')

/** thin lines of gold, with lights where they meet */
const veins = (): string => {
  const random = randomFrom('gold of the mine')
  const glint = (x: number, y: number, size: number, colour: string) =>
    `<path d="M${x} ${y - size}Q${x + 1.5} ${y - 1.5} ${x + size} ${y}Q${x + 1.5} ${y + 1.5} ${x} ${y + size}Q${x - 1.5} ${y + 1.5} ${x - size} ${y}Q${x - 1.5} ${y - 1.5} ${x} ${y - size}Z" fill="${colour}"/>`
  return times(9, (at) => {
    const [x, y] = [Math.round(random() * WIDTH), Math.round(random() * HEIGHT)]
    const [colour, light] = at % 3 ? ['#d8a448', '#fff0b0'] : ['#4fb4c4', '#d0fbff']
    return [
      stroke(`M${x - 34} ${y + 12}l18-8l8 4l16-12l14 4l18-12`, colour, 3, 0.5),
      glint(x + 8, y - 2, 6 + random() * 5, light),
    ].join('')
  })
}

const rock = (): string =>
  [
    defs(radial('ember', ['#ffcf6a', '#ff9a3a66', '#ff8a2a00'], 'cx="50%" cy="50%" r="50%"')),
    around(seams() + stones()),
    around(veins()),
    `<g opacity=".66">${skeleton()}${skull(478, 122, 1.04)}</g>`,
    '<circle cx="460" cy="96" r="54" fill="url(#ember)"/><circle cx="460" cy="96" r="8" fill="#fff0b0"/>',
  ].join('')

/** draws one cell of the rock; both numbers count from 0 */
export const rockAt = (row: number, column: number): Drawing =>
  composed(SIDE + LAP, SIDE + LAP, () => [
    `<svg width="${SIDE + LAP}" height="${SIDE + LAP}" viewBox="${column * SIDE} ${row * SIDE} ${SIDE + LAP} ${SIDE + LAP}">${rock()}</svg>`,
  ])

export const wholeRock = (): Drawing => composed(WIDTH, HEIGHT, () => [rock()])

export const pictures: Pictures = [
  [/^mining#seam_([0-6])_([0-5])$/, ([, row, column]) => rockAt(Number(row), Number(column))],
]
