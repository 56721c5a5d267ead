// Great trees: limbs that bend and twist, and crowns of single leaves with light from the upper left.
import { mixed } from './land/ink'
import { type Random, stroke, times } from './svg'

/** a point of a limb, and its thickness there */
export type Joint = readonly [x: number, y: number, thick: number]
/** colours of the wood, its lit side, its dark side and its edge */
export interface Bark {
  readonly wood: string
  readonly lit: string
  readonly shade: string
  readonly edge: string
}

const STEPS = 10
/** a smooth curve from `b` to `c`; `a` and `d` are the points before and after them */
const between = (a: number, b: number, c: number, d: number, way: number): number =>
  b + 0.5 * way * (c - a + way * (2 * a - 5 * b + 4 * c - d + way * (3 * (b - c) + d - a)))

function course(joints: readonly Joint[]): Joint[] {
  const at = (i: number) => joints[Math.max(0, Math.min(joints.length - 1, i))] as Joint
  const spot = (i: number, way: number) =>
    [0, 1, 2].map((part) =>
      between(at(i - 1)[part] ?? 0, at(i)[part] ?? 0, at(i + 1)[part] ?? 0, at(i + 2)[part] ?? 0, way),
    ) as unknown as Joint
  return Array.from({ length: (joints.length - 1) * STEPS + 1 }, (_, i) =>
    spot(Math.floor(i / STEPS), (i % STEPS) / STEPS),
  )
}

type Aside = (way: number) => number

/** Returns points along a limb at a distance from its middle: 1 is its right edge, seen from its beginning. */
function side(spots: readonly Joint[], aside: Aside): string[] {
  return spots.map(([x, y, thick], i) => {
    const [[x0, y0], [x1, y1]] = [spots[i - 1] ?? [x, y], spots[i + 1] ?? [x, y]]
    const long = Math.hypot(x1 - x0, y1 - y0) || 1
    const by = (aside(i / (spots.length - 1)) * thick) / 2
    return `${(x - ((y1 - y0) / long) * by).toFixed(1)} ${(y + ((x1 - x0) / long) * by).toFixed(1)}`
  })
}

const strip = (spots: readonly Joint[], from: Aside, to: Aside): string =>
  `M${[...side(spots, from), ...side(spots, to).reverse()].join('L')}Z`

/** Draws the visible parts of lines that wind around a limb. */
function grain(spots: readonly Joint[], count: number, twist: number): string {
  const turn = (i: number, way: number) => (i / count + way * twist) * 2 * Math.PI
  return times(count, (i) => {
    const line = side(spots, (way) => Math.cos(turn(i, way)) * 0.94)
    const seen = line.map((_, at) => Math.sin(turn(i, at / (spots.length - 1))) > 0.1)
    return line.map((spot, at) => (seen[at] ? `${seen[at - 1] ? 'L' : 'M'}${spot}` : '')).join('')
  })
}

/** Draws limbs that have grown together, the front ones last; the grain turns `twist` times on each limb. */
export function wood(
  limbs: readonly (readonly Joint[])[],
  { wood: fill, lit, shade, edge }: Bark,
  twist = 0.4,
): string {
  const grown = limbs.map(course)
  const turn = (way: number) => way * twist * 6 * Math.PI
  const whole = (spots: readonly Joint[]) =>
    strip(
      spots,
      () => -1,
      () => 1,
    )
  const outline = `<path d="${grown.map(whole).join('')}" fill="${edge}" stroke="${edge}" stroke-width="11" stroke-linejoin="round"/>`
  return [
    outline,
    ...grown.map((spots, i) => {
      const thick = Math.max(...(limbs[i] ?? []).map(([, , one]) => one))
      const [dark, bright] = [
        strip(
          spots,
          (way) => 0.2 + 0.18 * Math.sin(turn(way)),
          () => 1,
        ),
        strip(
          spots,
          () => -1,
          (way) => -0.62 + 0.14 * Math.sin(turn(way) + 1),
        ),
      ]
      return [
        `<path d="${whole(spots)}" fill="${fill}"/><path d="${dark}" fill="${shade}"/><path d="${bright}" fill="${lit}"/>`,
        stroke(grain(spots, Math.round(3 + thick / 16), twist), mixed(fill, edge, 0.45), 2 + thick * 0.012),
      ].join('')
    }),
  ].join('')
}

/** colours from the shadow to the light */
export type Leaves = readonly [deep: string, dark: string, middle: string, light: string, bright: string]
/** a part of a crown: its middle, and half of its size */
export type Tuft = readonly [x: number, y: number, wide: number, high: number]

const leaf = (x: number, y: number, long: number, turn: number): string => {
  const [dx, dy] = [Math.cos(turn) * long, Math.sin(turn) * long]
  const to = (along: number, aside: number) =>
    `${(dx * along - dy * aside).toFixed(0)} ${(dy * along + dx * aside).toFixed(0)}`
  return `M${x.toFixed(0)} ${y.toFixed(0)}q${to(0.45, 0.42)} ${to(1, 0)}q${to(-0.55, -0.42)} ${to(-1, 0)}`
}

/** Draws leaves that hang outwards and down; the ones towards the upper left are bright. */
export function tuft(random: Random, [x, y, wide, high]: Tuft, leaves: Leaves, long: number, edge?: string): string {
  const count = Math.round((wide * high) / (long * long * 0.3)) + 16
  const tones: string[][] = leaves.map(() => [])
  for (let i = 0; i < count; i++) {
    const far = Math.sqrt((i + 0.5) / count)
    const round = i * 2.39996 + random() * 0.5
    const [across, down] = [Math.cos(round) * far, Math.sin(round) * far * (Math.sin(round) > 0 ? 0.72 : 1)]
    const light = 0.5 - across * 0.34 - down * 0.46 + (random() - 0.5) * 0.42
    const tone = Math.max(0, Math.min(leaves.length - 1, Math.floor(light * leaves.length)))
    const turn = Math.atan2(down + 0.5, across * 1.2) + (random() - 0.5) * 0.9
    const size = long * (0.8 + random() * 0.5)
    tones[tone]?.push(leaf(x + across * wide, y + down * high, size, turn))
  }
  const all = tones.flat().join('')
  const mass = `<ellipse cx="${x}" cy="${y - high * 0.08}" rx="${(wide * 0.94).toFixed(0)}" ry="${(high * 0.8).toFixed(0)}"`
  return [
    edge ? `<path d="${all}" fill="${edge}" stroke="${edge}" stroke-width="7" stroke-linejoin="round"/>` : '',
    `${mass} fill="${leaves[1]}"/>`,
    `<ellipse cx="${(x - wide * 0.2).toFixed(0)}" cy="${(y - high * 0.32).toFixed(0)}" rx="${(wide * 0.64).toFixed(0)}" ry="${(high * 0.5).toFixed(0)}" fill="${leaves[2]}"/>`,
    ...tones.map((paths, i) => `<path d="${paths.join('')}" fill="${leaves[i]}"/>`),
  ].join('')
}

/** A sun that rests on a bough; its light is the gradient "sun". */
export const youngSun = (x: number, y: number, size: number): string =>
  [
    `<g transform="translate(${x} ${y}) scale(${size})"><circle r="76" fill="url(#sun)"/>`,
    times(12, (i) => `<path transform="rotate(${i * 30})" d="M-7-36Q2-46 0-56Q9-46 7-36Z" fill="#ff9a3c"/>`),
    '<circle r="34" fill="#ffad3c" stroke="#b8401a" stroke-width="4"/><circle cx="-5" cy="-5" r="24" fill="#ffd766"/>',
    '<path d="M-22-10Q-14-24 2-26" fill="none" stroke="#fffbe0" stroke-width="5" stroke-linecap="round"/></g>',
  ].join('')
