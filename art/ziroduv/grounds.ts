// Cells of the land: a hexagon with plants on it, and its side below.
import { defs, linear, randomFrom, shape, stroke, times } from '../kit/svg'
import type { Ground } from './plan'

/**
 * Taken from the plan's type, so a kind added there fails to compile until TONES has its colours;
 * GROWN may leave it out.
 */
type Kind = Ground['kind']

/**
 * A hexagon 178 wide and 128 high, with corners at the left and right and flat edges at the top
 * and bottom. SIDE continues its lower edges downwards by 48 to 49 units, which fills the rest of
 * the picture's height.
 */
const TOP = 'M0 64L44.500 0H133.500L178 64L133.500 128H44.500Z'
const SIDE = 'M0 64L44.500 128H133.500L178 64V112L133.500 177H44.500L0 112Z'

/** light, ground, dark, and the earth below */
const TONES: { readonly [kind in Kind]: readonly [string, string, string, string] } = {
  meadow: ['#b5d676', '#93be5e', '#6d9a48', '#8b6a44'],
  wood: ['#8fc069', '#6fa553', '#487f42', '#7a5c3c'],
  hill: ['#c8c47a', '#a9a660', '#7f7e48', '#87683f'],
  peak: ['#c4c3b4', '#9d9c92', '#6f6e72', '#6b6167'],
  lake: ['#8fdcea', '#55b4d2', '#2c7fa8', '#3f6f86'],
  road: ['#b5d676', '#93be5e', '#6d9a48', '#8b6a44'],
  closed: ['#b7b98a', '#98996c', '#70704e', '#7b6248'],
  site: ['#e9dcb4', '#d2c08f', '#a38c5e', '#8b6a44'],
}

/** middles of the sides, in the order of the plan */
const DOORS = [
  [89, 0],
  [89, 128],
  [22, 32],
  [22, 96],
  [156, 32],
  [156, 96],
] as const

/**
 * Bit number `at` of the form stands for entry `at` of DOORS, so both must keep the order of the
 * plan's neighbours. Form 24 is 8 + 16, bits 3 and 4: the roads lead to the lower left and the
 * upper right.
 */
const doorsOf = (form: number) => DOORS.filter((_, at) => form & (1 << at))

/**
 * Draws a line from the cell's middle to the middle of each open side, where the neighbour's road
 * meets it. All lines share one path, so that the dark border, stroked first and widest, is
 * covered where they join.
 */
function way(form: number): string {
  const lines = doorsOf(form).map(([x, y]) => `M89 64L${x} ${y}`)
  const path = lines.join('')
  return `${stroke(path, '#7d5f38', 42)}${stroke(path, '#dcc28c', 34)}${stroke(path, '#efdcae', 20, 0.7)}`
}

/**
 * The point (x, y) is the tree's foot, and the tip stands 1.5 sizes above it. The shadow comes
 * first, so that the tree covers it.
 */
const tree = (x: number, y: number, size: number): string =>
  `<ellipse cx="${x}" cy="${y}" rx="${size * 0.5}" ry="${size * 0.18}" fill="#1e3a2a" opacity=".35"/>` +
  shape(
    `M${x} ${y - size * 1.5}L${x + size * 0.42} ${y - size * 0.75}H${x + size * 0.22}L${x + size * 0.55} ${y - size * 0.12}H${x - size * 0.55}L${x - size * 0.22} ${y - size * 0.75}H${x - size * 0.42}Z`,
    '#3f8358',
    2.5,
  )

/**
 * The point (x, y) is the middle of the foot. The snow begins at the same point as the higher
 * summit, 0.35 sizes to the right and 1.3 sizes up, so both shapes must change together.
 */
const mountain = (x: number, y: number, size: number, snow: string): string =>
  shape(
    `M${x - size} ${y}L${x - size * 0.3} ${y - size * 1.1}L${x} ${y - size * 0.8}L${x + size * 0.35} ${y - size * 1.3}L${x + size} ${y}Z`,
    '#8d8c96',
    3,
  ) +
  shape(
    `M${x + size * 0.35} ${y - size * 1.3}L${x + size * 0.6} ${y - size * 0.78}L${x + size * 0.34} ${y - size * 0.9}L${x + size * 0.1} ${y - size * 0.94}Z`,
    snow,
    2,
  )

type Grown = (random: () => number) => string

const tufts =
  (colour: string, count: number): Grown =>
  (random) =>
    times(count, () => {
      // The roots stay inside the hexagon: at x = 34 and x = 144 it reaches from about 15 to 113.
      // Blades rise up to 9 units higher, and the clip path cuts what sticks out.
      const [x, y] = [34 + random() * 110, 18 + random() * 92]
      return stroke(`M${x} ${y}l-3 -7M${x} ${y}l0 -9M${x} ${y}l4 -7`, colour, 2.2, 0.75)
    })

/**
 * Only wild land is listed; `inside` handles roads, closed roads and sites before it looks here.
 */
const GROWN: { readonly [kind in Kind]?: Grown } = {
  meadow: tufts('#5d8f3f', 7),
  // The feet go from top to bottom, so that nearer trees cover those behind. Trees alternate
  // between right and left, beginning at the right.
  wood: (random) =>
    [46, 74, 100, 118]
      .map((y, at) => tree(at % 2 ? 54 + random() * 24 : 100 + random() * 26, y, 24 + random() * 8))
      .join(''),
  hill: (random) => {
    const [x, y] = [60 + random() * 14, 74 + random() * 10]
    // The point (left, top) is the left end of the hump's base. The curve rises to half the height
    // of its control point: a width of 58 gives about 20.
    const hump = (left: number, top: number, width: number) =>
      `<path d="M${left} ${top}q${width / 2} ${-width * 0.7} ${width} 0Z" fill="#d2d188" stroke="#77783f" stroke-width="3" stroke-linejoin="round"/>`
    return hump(x + 18, y - 14, 58) + hump(x - 18, y + 12, 66) + tufts('#7c8140', 3)(random)
  },
  // The mountain behind comes first, so that the front one covers its foot.
  peak: (random) => mountain(100 + random() * 10, 74, 38, '#fff') + mountain(74 + random() * 10, 106, 42, '#f4f6ff'),
  lake: (random) =>
    times(4, (row) => {
      // Waves lie in rows at 26, 51, 76 and 101. Each is 32 wide, so even the rightmost ends near
      // 142.
      const [x, y] = [34 + random() * 76, 26 + row * 25]
      return stroke(`M${x} ${y}q8 -6 16 0t16 0`, '#eafcff', 2.6, 0.7)
    }),
}

const slide =
  shape('M56 84L66 54L88 44L104 58L122 60L130 88Q92 104 56 84Z', '#8f8a86', 3) +
  shape('M70 96L78 80L96 82L100 98Q84 106 70 96Z', '#b0aaa2', 2.5)

/**
 * Random numbers are seeded with the kind and form, so a tile looks the same each time it is
 * drawn. Tufts lie below the road, and the landslide above it.
 */
function inside(kind: Kind, form: number): string {
  if (kind === 'road') {
    return tufts('#5d8f3f', 4)(randomFrom(`road${form}`)) + way(form)
  }
  if (kind === 'closed') {
    return way(form) + slide
  }
  if (kind === 'site') {
    // The paving covers the middle, where the roads join, so only their outer ends can be seen.
    const paved = 'M38 64L64 27H114L140 64L114 101H64Z'
    return way(form) + shape(paved, '#d9c798', 2) + stroke('M64 27L114 101M114 27L64 101M38 64H140', '#a8905f', 2, 0.5)
  }
  return GROWN[kind]?.(randomFrom(`${kind}${form}`)) ?? ''
}

/** "road24", "meadow2" */
export function groundDrawing(name: string): string {
  // "road24" gives the kind "road" and the form "24". A name of another shape is drawn as a
  // meadow.
  const [, kind = 'meadow', form] = /^([a-z]+)(\d+)$/.exec(name) ?? []
  const [light, ground, dark, earth] = TONES[kind as Kind]
  // The order matters: the top covers the upper half of the dark line along the lower edges, which
  // leaves a rim 7 wide, and the outline comes last, over the plants.
  return [
    defs(
      linear('top', [light, ground]),
      linear('side', [earth, '#4a3526']),
      `<clipPath id="cell"><path d="${TOP}"/></clipPath>`,
    ),
    `<path d="${SIDE}" fill="url(#side)"/>`,
    `<path d="M0 64L44.500 128H133.500L178 64" fill="none" stroke="${dark}" stroke-width="14"/>`,
    `<path d="${TOP}" fill="url(#top)"/>`,
    `<g clip-path="url(#cell)">${inside(kind as Kind, Number(form))}</g>`,
    `<path d="${TOP}" fill="none" stroke="${dark}" stroke-width="1.600" opacity=".55"/>`,
  ].join('')
}

/** clouds below the land, the same everywhere */
export const mistDrawing = (): string =>
  `<rect width="178" height="178" fill="#cfe3e2"/>${stroke('M-10 60q30 -18 60 0t60 0t80 0M-10 130q30 -18 60 0t60 0t80 0', '#f2fbf7', 16, 0.8)}`
