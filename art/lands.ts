// Draws lands seen from above and cuts them into squares. Every square draws only the things that reach into it.
import { UNIT } from '../src/mapwar/map/rules'
import { positions, SIDE } from '../world/tables/mapwar/divinityLand'
import { buildings } from '../world/tables/mapwar/realmsLand'
import type { Drawing } from './drawing'
import { cloudShape } from './kit/land/hills'
import { pineTree } from './kit/land/woods'
import { defs, linear, picture, type Random, radial, randomFrom, stroke } from './kit/svg'
import { hollows, roadSpots, roads, type Spot } from './roads'

/**
 * Counts in units of the land and in pixels alike: squares are drawn at scale 1.
 */
const SQUARE = 256
const VIEW = 768

/** a thing on the land, and its radius */
interface Feature {
  readonly x: number
  readonly y: number
  /**
   * Half the side of a box around x, y that must hold everything `svg` paints. landSquare draws a
   * feature only where this box reaches in, so too small a reach cuts the thing off at the border
   * of a square.
   */
  readonly reach: number
  readonly svg: string
}

interface Land {
  readonly width: number
  readonly height: number
  /**
   * Gradients that the ground and the features use by id. They go into every picture, because each
   * square is an SVG of its own.
   */
  readonly paints: string
  readonly ground: string
  readonly features: readonly Feature[]
}

type Make = (x: number, y: number, random: Random) => Feature

/** Spreads things evenly, but not in rows. */
function strewn(random: Random, width: number, height: number, step: number, make: Make): Feature[] {
  // One cell for each thing. The last column and row may stick out of the land: 3840 / 360 gives
  // 11 columns, which end at 3960.
  const [columns, rows] = [Math.ceil(width / step), Math.ceil(height / step)]
  return Array.from({ length: columns * rows }, (_, at) => {
    // The place stays between 0.15 and 0.85 of the cell, so neighbours in a row are at least 0.3
    // steps apart. Both numbers are taken before `make` takes its own; another order would move
    // everything that follows.
    const x = ((at % columns) + 0.15 + 0.7 * random()) * step
    const y = (Math.floor(at / columns) + 0.15 + 0.7 * random()) * step
    return make(x, y, random)
  })
}

/**
 * `colours` holds ids of gradients. An id given twice is picked twice as often.
 */
const wash =
  (colours: readonly string[], least: number, opacity: number): Make =>
  (x, y, random) => {
    const reach = least * (1 + random())
    const colour = colours[Math.floor(random() * colours.length)]
    const svg = `<ellipse cx="${x.toFixed(0)}" cy="${y.toFixed(0)}" rx="${reach.toFixed(0)}" ry="${(reach * 0.62).toFixed(0)}" fill="url(#${colour})" opacity="${opacity}"/>`
    return { x, y, reach, svg }
  }

/**
 * Appends an alpha of 00 for the rim, so `colour` must have six hex digits.
 */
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

/** a mountain in the style of old scrolls, with mist at its foot */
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
    // The mountain is drawn from the middle of its foot, but the feature is centred half a height
    // above. With w = 60 and h = 100 the reach is 110: from 160 above the foot to 60 below it.
    return { x, y: y - h / 2, reach: w + h / 2, svg }
  }

const tree =
  (near: string, lit: string): Make =>
  (x, y, random) => {
    // Kept as text so that a minus can go before it: scale(-0.25 0.25) mirrors the tree without
    // turning it upside down.
    const size = (0.2 + 0.12 * random()).toFixed(2)
    const way = random() < 0.5 ? '-' : ''
    const svg = `<g transform="translate(${x.toFixed(0)} ${y.toFixed(0)}) scale(${way}${size} ${size})">${pineTree({ near, lit })}</g>`
    return { x, y: y - 50, reach: 90, svg }
  }

// ---------------------------------------------------------------- above the clouds

const MIDDLE = positions[0]?.pos ?? [51, 53]
const SIZES = [1.35, 1.15, 1] as const

/** Draws an island for a place of the gods. */
function isle(x: number, y: number, level: number): Feature {
  // Level 10 and above takes 1.35, 7 to 9 takes 1.15, lower ones 1. At the largest, the lawn
  // extends 134 * 1.35 = 181 to each side, still within the reach of 200.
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
  // All layers take their numbers from this one generator, in the order in which they are built. A
  // new layer, or one more call inside a drawing function, shifts whatever comes after it.
  const random = randomFrom('the land of the gods')
  const [cx, cy] = [MIDDLE[0] * UNIT, MIDDLE[1] * UNIT]
  const rings = [14, 26, 38]
    .map(
      (far) =>
        `<circle cx="${cx}" cy="${cy}" r="${far * UNIT}" fill="none" stroke="#e9c46a" stroke-width="5" stroke-opacity=".38"/><circle cx="${cx}" cy="${cy}" r="${far * UNIT + 16}" fill="none" stroke="#fff2c4" stroke-width="18" stroke-opacity=".3" stroke-dasharray="4 46" stroke-linecap="round"/>`,
    )
    .join('')
  const around = (make: Make, step: number) => strewn(random, SIDE, SIDE, step, make)
  // From back to front: tints, far mountains, clouds, islands, and a sparser layer of fainter
  // clouds that may cover parts of the islands. A place without `war_lv_1` counts as level 1 and
  // gets the smallest island.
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
/** pixels of one unit of the towns' coordinates */
const PLACE = 30

/** colours and widths of a river's banks, its water, and the light on it */
const WATERS = [
  ['#8fb07c', 96],
  ['#efe4b8', 82],
  ['#5aa3ba', 64],
  ['#7fc0cc', 40],
  ['#a9dbe0', 14],
] as const

/**
 * Has no drawing yet, because `flowing` strokes the same path once for each entry of WATERS.
 * `course` holds points on the curve for measuring distances.
 */
type Stretch = Omit<Feature, 'svg'> & { readonly path: string; readonly course: readonly Spot[] }

/**
 * Twelve steps from 0 to 11/12; 1 is left out because the next stretch begins there.
 */
const COURSE = Array.from({ length: 12 }, (_, at) => at / 12)
/** position along a bend, from 0 to 1; `pull`: length of the curve's handles */
const bent = (way: number, pull: number): number =>
  3 * (1 - way) ** 2 * way * pull + 3 * (1 - way) * way ** 2 * (1 - pull) + way ** 3

/** Draws a river from one edge to the other. */
function river(random: Random, from: number, across: boolean): Stretch[] {
  const step = 240
  const length = across ? WIDE : HIGH
  // Two points more than the steps that fill the land, so the river runs past the edge: 3840 / 240
  // gives 18 points and 17 stretches, ending at 4080. The bends swing from 230 before `from` to
  // 300 after it.
  const points = Array.from(
    { length: Math.ceil(length / step) + 2 },
    (_, at) => from + 230 * Math.sin(at * 0.8 + from) + 70 * random(),
  )
  return points.slice(1).map((to, at) => {
    const [a, b] = [points[at] ?? to, to]
    const [x1, y1, x2, y2] = across ? [at * step, a, (at + 1) * step, b] : [a, at * step, b, (at + 1) * step]
    // The handles point straight along the river at both ends, so neighbouring stretches join
    // without a corner.
    const bend = across
      ? `C${x1 + 90} ${y1} ${x2 - 90} ${y2} ${x2} ${y2}`
      : `C${x1} ${y1 + 90} ${x2} ${y2 - 90} ${x2} ${y2}`
    const course = COURSE.map((way) => {
      // Repeats the curve of `bend` as fractions: handles of 90 in 240 along the river, none
      // sideways. At `way` 0.25 that gives 0.26 along and 0.16 aside. The 90 must change in both
      // places, or these points leave the drawn water.
      const [along, aside] = [bent(way, 90 / step), way * way * (3 - 2 * way)]
      const [right, down] = across ? [along, aside] : [aside, along]
      return { x: x1 + right * (x2 - x1), y: y1 + down * (y2 - y1) }
    })
    return { x: (x1 + x2) / 2, y: (y1 + y2) / 2, reach: 330, path: `M${x1} ${y1.toFixed(0)}${bend}`, course }
  })
}

/** rivers that cross few paths and stay away from towns */
const RIVERS = [
  [460, true],
  [2820, true],
  [580, false],
] as const

/** Draws all banks below all water, so that rivers flow into each other. */
const flowing = (parts: readonly Stretch[]): Feature[] =>
  WATERS.flatMap(([colour, width]) => parts.map(({ path, ...part }) => ({ ...part, svg: stroke(path, colour, width) })))

/** draws a thing that stands on the land, with its shadow */
const standing =
  (reach: number, draw: (random: Random) => string): Make =>
  (x, y, random) => ({
    x,
    y,
    reach,
    svg: `<g transform="translate(${x.toFixed(0)} ${y.toFixed(0)})">${draw(random)}</g>`,
  })

/** Draws a mountain with light from the left and grass at its foot. */
function mountain(paint: string, x: number, y: number, w: number, h: number): string {
  const top = y - h
  // `rise` breaks off after the control point of its last curve and `fall` begins with the end
  // point, so the two are valid only when joined in this order.
  const rise = `M${x - w} ${y}Q${x - w * 0.42} ${y - h * 0.42} ${x - w * 0.18} ${top + h * 0.08}Q${x} ${top - h * 0.06}`
  const fall = `${x + w * 0.16} ${top + h * 0.12}Q${x + w * 0.46} ${y - h * 0.4} ${x + w} ${y}`
  // Only the filled shapes are closed with Z; the ridge line stays open, so no stroke runs along
  // the foot.
  return [
    `<path d="${rise} ${fall}Z" fill="url(#${paint})"/>`,
    `<path d="M${x} ${top + h * 0.03}Q${x + w * 0.12} ${y - h * 0.5} ${x - w * 0.1} ${y}H${x + w}Q${x + w * 0.46} ${y - h * 0.4} ${x + w * 0.16} ${top + h * 0.12}Z" fill="url(#shade)"/>`,
    stroke(`${rise} ${fall}`, 'url(#ridge)', 4),
  ].join('')
}

/** three peaks behind each other */
const range = (paint: string) =>
  standing(230, (random) => {
    const tall = 130 + 60 * random()
    const way = random() < 0.5 ? -1 : 1
    return [
      '<ellipse cx="20" cy="6" rx="170" ry="26" fill="url(#shadow)" opacity=".5"/>',
      mountain(paint, way * 70, -14, 74, Math.round(tall * 0.72)),
      mountain(paint, way * -10, -4, 92, Math.round(tall)),
      mountain(paint, way * -92, 4, 66, Math.round(tall * 0.5)),
    ].join('')
  })

/** light, middle and dark colour of a wood; most are green, a few are in flower or in autumn colours */
export const WOODS = [
  ['#a9d48c', '#63a574', '#3f8460'],
  ['#9ccb86', '#4f9468', '#2f7056'],
  ['#b9dc8e', '#74ac6a', '#4c8658'],
  ['#ffc98a', '#e0804a', '#a84a30'],
  ['#ffe9ee', '#f0a8bc', '#c0708e'],
] as const
/**
 * Chance of a green wood. From 0.78 up, one of the last two entries of WOODS is taken, about 11%
 * for each.
 */
const RARE = 0.78
export const EVERGREEN = WOODS[1]

/** Draws a crown with a lit side, or a fir in three steps. */
export function woodTree(
  x: number,
  y: number,
  size: number,
  [lit, middle, dark]: readonly string[],
  isFir: boolean,
): string {
  const at = (dx: number, dy: number) => `${(x + dx * size).toFixed(0)} ${(y + dy * size).toFixed(0)}`
  const trunk = `<path d="M${at(0, -0.5)}L${at(0, 0.25)}" stroke="#5d4630" stroke-width="5"/>`
  if (isFir) {
    const step = (low: number, half: number) =>
      `M${at(-half, low)}Q${at(0, low + 0.3)} ${at(half, low)}L${at(0, low - 1.3)}Z`
    return [
      trunk,
      `<path d="${step(0, 0.9)}${step(-0.7, 0.72)}${step(-1.35, 0.52)}" fill="${dark}" stroke="#1f4a3c" stroke-width="2.500" stroke-linejoin="round"/>`,
      `<path d="M${at(-0.5, -0.1)}L${at(-0.06, -1)}M${at(-0.38, -0.84)}L${at(-0.05, -1.6)}M${at(-0.24, -1.5)}L${at(-0.04, -2.3)}" stroke="${middle}" stroke-width="4" stroke-linecap="round"/>`,
    ].join('')
  }
  // The casts hold only if the caller passes three colours; with fewer, "undefined" would be
  // written as a colour.
  const crown = (dx: number, dy: number, share: number, colour: string, more = '') =>
    `<circle cx="${(x + dx * size).toFixed(0)}" cy="${(y + dy * size).toFixed(0)}" r="${(share * size).toFixed(0)}" fill="${colour}" ${more}/>`
  return [
    trunk,
    crown(0, -1.1, 1, middle as string, `stroke="${dark}" stroke-width="3"`),
    crown(-0.28, -1.36, 0.5, lit as string, 'opacity=".75"'),
  ].join('')
}

/** trees close together, the ones in front drawn last */
const grove = standing(120, (random) => {
  const tones = WOODS[random() < RARE ? Math.floor(random() * 3) : 3 + Math.floor(random() * 2)] ?? WOODS[0]
  const isMixed = random() < 0.55
  const spots = Array.from({ length: 6 + Math.floor(random() * 5) }, (_, at) => {
    // Turns of about 2.4 radians, close to the golden angle, and a square root as the distance
    // spread the trees evenly over an ellipse. The tenth tree has `far` = sqrt(0.94) = 0.97, so
    // none stands outside 74 by 34.
    const [turn, far] = [at * 2.4 + random(), Math.sqrt((at + 0.4) / 10)]
    return {
      x: 74 * far * Math.cos(turn),
      y: 34 * far * Math.sin(turn),
      size: 17 + 9 * random(),
      isFir: isMixed && random() < 0.5,
    }
  })
  return [
    '<ellipse cx="8" cy="14" rx="98" ry="40" fill="url(#shadow)" opacity=".8"/>',
    ...spots
      .sort((a, b) => a.y - b.y)
      .map(({ x, y, size, isFir }) => woodTree(x, y + 14, size, isFir ? EVERGREEN : tones, isFir)),
  ].join('')
})

const CROPS = ['#d8c069', '#a8c667', '#8fbf86', '#c9d27e'] as const
/** fields with furrows, seen at an angle */
const fields = standing(150, (random) => {
  const first = Math.floor(random() * CROPS.length)
  return [0, 1, 2, 3]
    .map((at) => {
      // The lower row begins 24 further left (-120 instead of -96), which carries on the slant of
      // the upper fields. Fields of 86 by 44 in cells of 92 by 50 leave gaps of 6.
      const [x, y] = [(at % 2) * 92 - (at > 1 ? 120 : 96), Math.floor(at / 2) * 50 - 50]
      // 6 to the left for 11 down is the slant of the field's side, 24 for 44.
      const furrows = [1, 2, 3].map((row) => `M${x - row * 6} ${y + row * 11}h84`).join('')
      return `<path d="M${x} ${y}h86l-24 44h-86Z" fill="${CROPS[(first + at) % 4]}" stroke="#8d9a58" stroke-width="3" stroke-linejoin="round"/>${stroke(furrows, '#7c8a4a', 2.5, 0.45)}`
    })
    .join('')
})

const tufts = standing(40, () =>
  stroke('M-14 0q-2-12-9-16M-14 0q1-12 5-18M12 8q-2-12-8-15M12 8q2-11 9-15', '#6f9a5c', 3.5, 0.6),
)

/** the land is seen at an angle: vertical distances count more than they look */
const clearOf = (spots: readonly Spot[], room: number) => (one: Spot) =>
  spots.every(({ x, y }) => Math.hypot(one.x - x, (one.y - y) * 1.3) > room)

/** things on the land, the distance between two of a kind, and the free room that each needs */
const GROWN: readonly (readonly [make: Make, step: number, room: number])[] = [
  [range('hill'), 430, 170],
  [range('crag'), 640, 170],
  [fields, 480, 150],
  [grove, 300, 110],
  [tree('#2f6a52', '#a8cc7c'), 330, 80],
]

function realms(): Land {
  const random = randomFrom('the realms of men')
  const around = (make: Make, step: number) => strewn(random, WIDE, HIGH, step, make)
  // Every river gets a generator of its own, so its points take no numbers from `random`, which
  // the other layers share.
  const rivers = RIVERS.flatMap(([from, across]) => river(randomFrom('the realms of men'), from, across))
  const waters = rivers.flatMap(({ course }) => course)
  const towns = buildings.map(({ position: [x, y] }) => ({ x: x * PLACE, y: y * PLACE }))
  const woods = hollows.filter(clearOf(waters, 120))
  const grown: Feature[] = []
  // Kinds with a larger reach come first and claim their place; each later kind must keep clear of
  // all that grew before.
  for (const [make, step, room] of GROWN) {
    // Knows only the kinds of earlier rounds: things of one kind are kept apart just by their
    // `step`. With room 170, a mountain stands more than 230 from towns, 153 from road spots and
    // 240 from what has grown.
    const isFree = [
      clearOf(waters, room),
      clearOf(towns, room + 60),
      clearOf(roadSpots, room * 0.9),
      clearOf(woods, room),
      clearOf([...grown], room + 70),
    ]
    // All candidates are made before the filter runs, so the numbers that a kind takes don't
    // depend on what is rejected.
    grown.push(...around(make, step).filter((one) => isFree.every((check) => check(one))))
  }
  // Roads come after the rivers and so lie over the water; the clouds cover everything.
  return {
    width: WIDE,
    height: HIGH,
    paints: defs(
      fading('meadow', '#b4d684'),
      fading('earth', '#ead9a2'),
      fading('moss', '#7fb083'),
      fading('shadow', '#2c5a4c'),
      linear('hill', ['#3f7f70', '#5f9a7c', '#86b78a', '#a9cb92', '#a9cb9200']),
      linear('crag', ['#6c8488', '#8a9f9c', '#a6b9a6', '#bccda2', '#bccda200']),
      linear('ridge', ['#1f4a48', '#1f4a4800']),
      linear('shade', ['#163f4866', '#163f4800']),
    ),
    ground: `<rect width="${WIDE}" height="${HIGH}" fill="#c0d496"/>`,
    features: [
      ...around(wash(['meadow', 'earth', 'moss', 'meadow'], 280, 0.8), 360),
      ...around(tufts, 170),
      ...flowing(rivers),
      ...roads(waters),
      // things further down stand in front, so they are drawn last
      ...[...grown, ...woods.map(({ x, y }) => grove(x, y, random))].sort((a, b) => a.y - b.y),
      ...around(cloud('#ffffff', '#a8c0a8', 0.5), 900),
    ],
  }
}

// ---------------------------------------------------------------- cut into squares

const LANDS: { readonly [name: string]: (() => Land) | undefined } = { divinity_map: heaven, realms_map: realms }
/**
 * Keeps each land after its first use, so all its squares are cut from the same features without
 * building them again. An unknown name is not stored.
 */
const drawn = new Map<string, Land>()

function landOf(name: string): Land | undefined {
  const land = drawn.get(name) ?? LANDS[name]?.()
  if (land) {
    drawn.set(name, land)
  }
  return land
}

/** `square`: "t" is the whole land, "3_4" the square in the fourth row and fifth column. */
export function landSquare(name: string, square: string): Drawing | undefined {
  const land = landOf(name)
  if (!land) {
    return undefined
  }
  const { width, height, paints, ground, features } = land
  // "3_4" becomes row 3, column 4, whose corner is x = 1024, y = 768. For "t" the row is NaN, but
  // it goes unused, because `isWhole` puts zeros in its place.
  const [row = 0, column = 0] = square.split('_').map(Number)
  const isWhole = square === 't'
  const [x, y, size] = isWhole ? [0, 0, 0] : [column * SQUARE, row * SQUARE, SQUARE]
  // Keeps the order of `features`, and with it what covers what. A feature at x = 900 with reach
  // 200 extends from 700 to 1100 and so appears in columns 2, 3 and 4.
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

/** Returns the names of all pictures of a land; an empty list for a name that is no land. */
export function squaresOf(name: string): string[] {
  // An unknown name gives 0 by 0 and so an empty list. The realms give 13 rows of 15 squares, 195
  // names. The whole picture, "t", is not among them.
  const { width = 0, height = 0 } = landOf(name) ?? {}
  const [rows, columns] = [Math.ceil(height / SQUARE), Math.ceil(width / SQUARE)]
  return Array.from({ length: rows * columns }, (_, at) => `${Math.floor(at / columns)}_${at % columns}`)
}
