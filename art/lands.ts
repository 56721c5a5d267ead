// Lands seen from above: drawn as one, cut into squares. Every square draws only what reaches into it.
import { positions, SIDE, UNIT } from '../world/tables/mapwar/divinityLand'
import type { Drawing } from './drawing'
import { cloudShape, pine } from './kit/scenery'
import { defs, linear, picture, type Random, radial, randomFrom, stroke } from './kit/svg'

const SQUARE = 256
const VIEW = 768

/** something that lies on the land, and how far it reaches */
interface Feature {
  readonly x: number
  readonly y: number
  readonly reach: number
  readonly svg: string
}

interface Land {
  readonly width: number
  readonly height: number
  readonly paints: string
  readonly ground: string
  readonly features: readonly Feature[]
}

type Make = (x: number, y: number, random: Random) => Feature

/** Spread evenly, but not in rows. */
function strewn(random: Random, width: number, height: number, step: number, make: Make): Feature[] {
  const [columns, rows] = [Math.ceil(width / step), Math.ceil(height / step)]
  return Array.from({ length: columns * rows }, (_, at) => {
    const x = ((at % columns) + 0.15 + 0.7 * random()) * step
    const y = (Math.floor(at / columns) + 0.15 + 0.7 * random()) * step
    return make(x, y, random)
  })
}

const wash =
  (colours: readonly string[], least: number, opacity: number): Make =>
  (x, y, random) => {
    const reach = least * (1 + random())
    const colour = colours[Math.floor(random() * colours.length)]
    const svg = `<ellipse cx="${x.toFixed(0)}" cy="${y.toFixed(0)}" rx="${reach.toFixed(0)}" ry="${(reach * 0.62).toFixed(0)}" fill="url(#${colour})" opacity="${opacity}"/>`
    return { x, y, reach, svg }
  }

const fading = (id: string, colour: string) => radial(id, [colour, `${colour}00`], 'cx="50%" cy="50%" r="50%"')

const cloud =
  (fill: string, line: string, opacity: number): Make =>
  (x, y, random) => {
    const size = 0.5 + 0.7 * random()
    return {
      x,
      y,
      reach: 190 * size,
      svg: cloudShape(Math.round(x), Math.round(y), Number(size.toFixed(2)), fill, line, opacity),
    }
  }

/** a peak of the old scrolls, its foot in mist */
const peak =
  (paint: string, edge: string): Make =>
  (x, y, random) => {
    const [w, h] = [44 + 50 * random(), 70 + 90 * random()]
    const path = `M${-w} 0Q${-w * 0.5} ${-h * 0.5} ${-w * 0.2} ${-h * 0.92}Q0 ${-h * 1.08} ${w * 0.2} ${-h * 0.86}Q${w * 0.5} ${-h * 0.4} ${w} 0Z`
    const svg = [
      `<g transform="translate(${x.toFixed(0)} ${y.toFixed(0)})">`,
      `<path d="${path}" fill="url(#${paint})"/>`,
      stroke(
        `M${-w * 0.16} ${-h * 0.86}Q${-w * 0.06} ${-h * 0.5} ${-w * 0.3} ${-h * 0.2}M${w * 0.12} ${-h * 0.78}Q${w * 0.2} ${-h * 0.46} ${w * 0.46} ${-h * 0.18}`,
        edge,
        3,
        0.4,
      ),
      '</g>',
    ].join('')
    return { x, y: y - h / 2, reach: w + h / 2, svg }
  }

const tree =
  (colour: string): Make =>
  (x, y, random) => {
    const size = 0.16 + 0.12 * random()
    const way = random() < 0.5 ? -1 : 1
    return { x, y: y - 40, reach: 90, svg: pine(Math.round(x), Math.round(y), Number((way * size).toFixed(2)), colour) }
  }

// ---------------------------------------------------------------- above the clouds

const MIDDLE = positions[0]?.pos ?? [51, 53]
const SIZES = [1.35, 1.15, 1] as const

/** an island for each place of the gods */
function isle(x: number, y: number, level: number): Feature {
  const size = SIZES[level >= 10 ? 0 : level >= 7 ? 1 : 2]
  const svg = [
    `<g transform="translate(${x} ${y - 14}) scale(${size})">`,
    '<ellipse cy="96" rx="96" ry="20" fill="#5a7fa0" opacity=".18"/>',
    '<path d="M-132 4Q-118 44-74 50Q-58 92-18 84Q4 108 34 82Q78 84 86 46Q124 40 132 4Z" fill="url(#rock)"/>',
    stroke('M-70 46Q-58 66-40 62M20 60Q34 78 44 56M70 40Q82 52 92 36', '#6a5a70', 4, 0.45),
    '<ellipse rx="134" ry="46" fill="url(#lawn)" stroke="#fff8dc" stroke-width="5"/>',
    '<ellipse cx="-14" cy="-6" rx="92" ry="27" fill="#eef7c8" opacity=".4"/>',
    '</g>',
  ].join('')
  return { x, y: y + 20, reach: 200, svg }
}

function heaven(): Land {
  const random = randomFrom('the land of the gods')
  const [cx, cy] = [MIDDLE[0] * UNIT, MIDDLE[1] * UNIT]
  const rings = [14, 26, 38]
    .map(
      (far) =>
        `<circle cx="${cx}" cy="${cy}" r="${far * UNIT}" fill="none" stroke="#e9c46a" stroke-width="5" stroke-opacity=".38"/><circle cx="${cx}" cy="${cy}" r="${far * UNIT + 16}" fill="none" stroke="#fff2c4" stroke-width="18" stroke-opacity=".3" stroke-dasharray="4 46" stroke-linecap="round"/>`,
    )
    .join('')
  const around = (make: Make, step: number) => strewn(random, SIDE, SIDE, step, make)
  return {
    width: SIDE,
    height: SIDE,
    paints: defs(
      radial(
        'sky',
        ['#fff1cc', '#d6ebe6', '#9cc7d8', '#7aa6c8'],
        `cx="${cx}" cy="${cy}" r="${SIDE * 0.62}" gradientUnits="userSpaceOnUse"`,
      ),
      fading('warm', '#ffe2ae'),
      fading('cool', '#e4f4f4'),
      fading('violet', '#c9c2e8'),
      linear('rock', ['#b7a9b8', '#7c7290']),
      linear('lawn', ['#d9ecb0', '#9cc79a']),
      linear('far', ['#8fb2c4', '#d8ebe600']),
    ),
    ground: `<rect width="${SIDE}" height="${SIDE}" fill="url(#sky)"/>${rings}`,
    features: [
      ...around(wash(['warm', 'cool', 'cool', 'violet'], 260, 0.6), 420),
      ...around(peak('far', '#5f8aa4'), 520),
      ...around(cloud('#ffffff', '#9fc0cc', 0.72), 330),
      ...positions.map(({ pos: [x, y], war_lv_1 = 1 }) => isle(x * UNIT, y * UNIT, war_lv_1)),
      ...around(cloud('#fffaf0', '#c9b98a', 0.55), 640),
    ],
  }
}

// ---------------------------------------------------------------- the realms of men

const [WIDE, HIGH] = [3840, 3328]

/** a river's banks, its water, and the light on it */
const WATERS = [
  ['#e6ddb0', 84],
  ['#6fb4c4', 62],
  ['#98d1d8', 20],
] as const

type Stretch = Omit<Feature, 'svg'> & { readonly path: string }

/** a river from one edge to the other */
function river(random: Random, from: number, across: boolean): Stretch[] {
  const step = 240
  const length = across ? WIDE : HIGH
  const points = Array.from(
    { length: Math.ceil(length / step) + 2 },
    (_, at) => from + 230 * Math.sin(at * 0.8 + from) + 70 * random(),
  )
  return points.slice(1).map((to, at) => {
    const [a, b] = [points[at] ?? to, to]
    const [x1, y1, x2, y2] = across ? [at * step, a, (at + 1) * step, b] : [a, at * step, b, (at + 1) * step]
    const bend = across
      ? `C${x1 + 90} ${y1} ${x2 - 90} ${y2} ${x2} ${y2}`
      : `C${x1} ${y1 + 90} ${x2} ${y2 - 90} ${x2} ${y2}`
    return { x: (x1 + x2) / 2, y: (y1 + y2) / 2, reach: 330, path: `M${x1} ${y1.toFixed(0)}${bend}` }
  })
}

/** All banks lie below all water, so that rivers flow into each other. */
const flowing = (parts: readonly Stretch[]): Feature[] =>
  WATERS.flatMap(([colour, width]) => parts.map(({ path, ...part }) => ({ ...part, svg: stroke(path, colour, width) })))

function realms(): Land {
  const random = randomFrom('the realms of men')
  const around = (make: Make, step: number) => strewn(random, WIDE, HIGH, step, make)
  return {
    width: WIDE,
    height: HIGH,
    paints: defs(
      fading('meadow', '#b9d48c'),
      fading('earth', '#e6d3a0'),
      fading('moss', '#86b088'),
      linear('hill', ['#4f8a78', '#a9c99a']),
      linear('crag', ['#7a8f8e', '#c2cdb0']),
    ),
    ground: `<rect width="${WIDE}" height="${HIGH}" fill="#c6d6a0"/>`,
    features: [
      ...around(wash(['meadow', 'earth', 'moss', 'meadow'], 280, 0.75), 360),
      ...flowing([...river(random, 980, true), ...river(random, 2500, true), ...river(random, 2080, false)]),
      ...around(peak('hill', '#2f5f56'), 400),
      ...around(peak('crag', '#4d6468'), 620),
      ...around(tree('#2f6a52'), 300),
      ...around(cloud('#ffffff', '#a8c0a8', 0.6), 760),
    ],
  }
}

// ---------------------------------------------------------------- cut into squares

const LANDS: { readonly [name: string]: (() => Land) | undefined } = { divinity_map: heaven, realms_map: realms }
const drawn = new Map<string, Land>()

function landOf(name: string): Land | undefined {
  const land = drawn.get(name) ?? LANDS[name]?.()
  if (land) {
    drawn.set(name, land)
  }
  return land
}

/** "t" is the whole land, "3_4" the square in its fourth row and fifth column. */
export function landSquare(name: string, square: string): Drawing | undefined {
  const land = landOf(name)
  if (!land) {
    return undefined
  }
  const { width, height, paints, ground, features } = land
  const [row = 0, column = 0] = square.split('_').map(Number)
  const isWhole = square === 't'
  const [x, y, size] = isWhole ? [0, 0, 0] : [column * SQUARE, row * SQUARE, SQUARE]
  const seen = features.filter(
    (one) =>
      isWhole ||
      (one.x + one.reach > x && one.x - one.reach < x + size && one.y + one.reach > y && one.y - one.reach < y + size),
  )
  const body = [paints, ground, ...seen.map(({ svg }) => svg)].join('')
  const [w, h] = isWhole ? [VIEW, Math.round((VIEW * height) / width)] : [SQUARE, SQUARE]
  return {
    svg: picture(w, h, body, isWhole ? `0 0 ${width} ${height}` : `${x} ${y} ${SQUARE} ${SQUARE}`),
    width: w,
    height: h,
  }
}

/** Names of all pictures of a land; nothing for what is no land. */
export function squaresOf(name: string): string[] {
  const { width = 0, height = 0 } = landOf(name) ?? {}
  const [rows, columns] = [Math.ceil(height / SQUARE), Math.ceil(width / SQUARE)]
  return Array.from({ length: rows * columns }, (_, at) => `${Math.floor(at / columns)}_${at % columns}`)
}
