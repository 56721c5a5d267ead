// Draws the land of a climb: bamboo at its foot, waterfalls and peaks on the way, and the gate of heaven at its top.
import { defs, linear, type Random, radial, randomFrom, stroke, times } from '../svg'
import { hall } from './halls'
import { cloudShape } from './hills'
import { lobes, mixed, rock, taper } from './ink'
import type { Tones } from './sight'
import { pineTree, youngBamboo } from './woods'

/**
 * Builds the picture as one string of SVG, in which later parts cover earlier ones. ascent places
 * peaks, sights, steps and stalks from the size and the stops, and tonesAt colours peaks and
 * sights by how far down they stand. Drawings in SIGHTS are made around an origin of their own,
 * with negative y upwards, and put moves them to their place. One random source runs through the
 * peaks and then the sights, so one more draw in an early shape changes those after it.
 */
export type Spot = readonly [x: number, y: number]

/** warm above, cool below */
const AIR = ['#fff6d6', '#ffe6b4', '#d8ead0', '#a8d8c8', '#7cbfb2', '#4f9c92'] as const

/** Returns the colours at a share of the height, from 0 at the top; far things take the colour of the air. */
function tonesAt(share: number, far: number): Tones {
  const step = share * (AIR.length - 1)
  // Stops at the last pair, so that a share of 1 still has a next colour: step is 5, from is 4,
  // and the mix is all of the last colour. A share of 0.5 gives step 2.5, halfway between the
  // third and fourth colours.
  const from = Math.min(AIR.length - 2, Math.floor(step))
  const air = mixed(AIR[from] as string, AIR[from + 1] as string, step - from)
  const seen = (colour: string) => mixed(colour, air, far)
  // Far and mist don't go through seen, as they are made from the air itself.
  return {
    near: seen(mixed('#7a6a52', '#1c5552', Math.min(1, share * 2.2))),
    mid: seen('#5f938c'),
    far: air,
    lit: seen(mixed('#ffeab8', '#c6e0a8', Math.min(1, share * 2))),
    mist: mixed(air, '#ffffff', 0.6),
    accent: seen('#c8472f'),
  }
}

/** a bank of mist that fades downwards, with a curl of ink */
const mist = (x: number, y: number, wide: number): string =>
  lobes(x, y, wide, wide * 0.3, 7, 'url(#bank)') +
  stroke(
    `M${x - wide * 0.4} ${y - wide * 0.06}q${wide * 0.02}-${wide * 0.13} ${wide * 0.14}-${wide * 0.1}q${wide * 0.08} ${wide * 0.06}-${wide * 0.02} ${wide * 0.1}`,
    '#8fb8b0',
    3,
    0.5,
  )

const put = (x: number, y: number, size: number, drawn: string, turned = false): string =>
  `<g transform="translate(${x} ${y}) scale(${turned ? -size : size} ${size})">${drawn}</g>`

/**
 * Falls from y 0 to long and widens from 32 to 80. long counts before put scales it: 170 at a size
 * of 0.8 falls 136.
 */
const fall = (long: number): string =>
  [
    `<path d="M-16 0Q-26 ${long * 0.5} -40 ${long}H40Q26 ${long * 0.5} 16 0Z" fill="#f6fffa"/>`,
    stroke(
      `M-6 8Q-10 ${long * 0.5} -18 ${long - 10}M7 20Q10 ${long * 0.5} 20 ${long - 20}M0 ${long * 0.3}V${long * 0.8}`,
      '#a4d4d0',
      4,
      0.8,
    ),
    lobes(0, long + 16, 84, 34, 6, '#ffffff'),
  ].join('')

/** one sight for each bend of the way, from its top down */
const SIGHTS: readonly ((random: Random, tones: Tones) => string)[] = [
  (_, tones) =>
    [
      '<circle cy="-150" r="230" fill="url(#dawn)"/>',
      put(
        0,
        0,
        1,
        hall(130, 3, { ...tones, near: '#a8452f', mid: '#d8805a', lit: '#ffeab0', accent: '#c8472f' }, '#fff3b0'),
      ),
      mist(0, 34, 190),
    ].join(''),
  (random, tones) =>
    put(
      0,
      -150,
      1,
      [
        put(64, 6, 0.8, fall(170)),
        `<g transform="scale(1 -1)">${rock(random, 104, 130, tones.near, tones.lit)}</g>`,
        lobes(0, 8, 112, 34, 7, mixed(tones.near, '#7fb86a', 0.7)),
        put(44, -14, 0.6, pineTree(tones)),
        put(-34, -18, 0.44, hall(110, 2, tones, '#ffe9a8')),
      ].join(''),
    ),
  (random, tones) =>
    [rock(random, 130, 130, tones.near, tones.lit), put(-4, -124, 0.62, hall(84, 4, tones, '#ffe9a8'))].join(''),
  (random, tones) => [rock(random, 130, 170, tones.near, tones.lit), put(10, -164, 0.62, pineTree(tones))].join(''),
  (random, tones) =>
    [
      rock(random, 170, 350, tones.near, tones.lit),
      put(-14, -344, 1, fall(320)),
      put(-84, -270, 0.5, pineTree(tones)),
    ].join(''),
  (random, tones) =>
    [
      rock(random, 150, 130, tones.near, tones.lit),
      put(-20, -120, 0.7, hall(100, 1, tones, '#ffe9a8')),
      put(70, -110, 0.86, youngBamboo(tones)),
    ].join(''),
  (random, tones) => [rock(random, 170, 110, tones.near, tones.lit), put(-40, -96, 1.15, youngBamboo(tones))].join(''),
]

/** a step of white stone and its shadow */
const step = (x: number, y: number, half: number): string =>
  `<path d="M${x - half} ${y}H${x + half}L${x + half - 7} ${y + 13}H${x - half + 7}Z" fill="#6f9a98"/><rect x="${x - half - 3}" y="${y - 8}" width="${2 * half + 6}" height="10" rx="4" fill="#fffdf0" stroke="#5f8a88" stroke-width="1.500"/>`

/** Draws steps between two stops, the lower ones in front. */
function stairs(stops: readonly Spot[]): string {
  // slice(1) shifts the places by one, so stops[at] is the stop before [x, y]. A single stop gives
  // no run.
  const runs = stops.slice(1).map(([x, y], at) => {
    const [x0, y0] = stops[at] as Spot
    const count = 9
    return times(count, (i) => {
      // Starts at the upper end, 0.94, and ends at 0.06, so lower steps cover upper ones. The half
      // keeps steps off the stops, where two runs meet.
      const way = 1 - (i + 0.5) / count
      // Eases x while y stays even: 0.94 becomes 0.99, so the way is almost upright near a stop
      // and crosses over between stops.
      const bent = way * way * (3 - 2 * way)
      return step(Math.round(x0 + (x - x0) * bent), Math.round(y0 + (y - y0) * way), 34)
    })
  })
  return runs.reverse().join('')
}

/** near bamboo with leaves at its top */
const bamboo = (x: number, top: number, foot: number, wide: number, colour: string): string => {
  const joints = Math.ceil((foot - top) / 92)
  // Whole joints are counted from the foot, so the tip can pass top by less than one joint: from
  // 1000 to 560 takes 5 joints and ends at 540.
  const tip = foot - joints * 92
  const leaf = (dx: number, dy: number) =>
    taper([x, tip], [x + dx * 0.6, tip + dy * 0.3], [x + dx, tip + dy], [wide * 0.7, 1], colour)
  return [
    times(joints, (i) => {
      const [y, thick] = [foot - i * 92, wide * (1 - (0.5 * i) / joints)]
      // A joint is 89 long in a step of 92, and the gap of 3 shows as a knot.
      return `${taper([x, y], [x, y - 44], [x, y - 89], [thick, thick * 0.94], colour)}${stroke(`M${x - thick * 0.24} ${y - 8}v-70`, mixed(colour, '#d8f0c0', 0.4), thick * 0.14, 0.7)}`
    }),
    ...[
      [-70, 40],
      [-52, -40],
      [-6, -84],
      [56, -46],
      [74, 34],
    ].map(([dx = 0, dy = 0]) => leaf(dx, dy)),
  ].join('')
}

/** `stops`: resting places of the way, from its foot up */
export function ascent(width: number, height: number, stops: readonly Spot[]): string {
  const random = randomFrom('the way up')
  const peaks = times(11, (i) => {
    const y = Math.round(((i + 2.6) / 12) * height)
    const tones = tonesAt(y / height, 0.62)
    const x = Math.round(width * ((i * 0.37 + 0.1) % 1))
    return (
      put(x, y, 1, rock(random, 110 + random() * 70, 230 + random() * 170, tones.near, tones.lit)) +
      mist(x, y + 34, 230 + random() * 60)
    )
  })
  // Top first, to match SIGHTS: of seven stops, those at 5, 3 and 1 get the first three sights.
  // filter makes a new list, so reverse leaves the caller's stops as they are.
  const bends = stops.filter((_, at) => at % 2 === 1).reverse()
  const sights = bends.map(([x, y], at) => {
    const draw = SIGHTS[at] ?? SIGHTS[0]
    const aside = x < width / 2 ? width - 116 : 116
    const foot = y + (at === 0 ? 70 : 130)
    return put(aside, foot, 1, draw?.(random, tonesAt(foot / height, 0.1)) ?? '') + mist(aside, foot + 30, 190)
  })
  const dark = '#164a48'
  const stalks = [
    bamboo(14, height * 0.62, height + 20, 26, dark),
    bamboo(52, height * 0.74, height + 20, 17, mixed(dark, AIR[5], 0.3)),
    bamboo(width - 12, height * 0.56, height + 20, 28, dark),
    bamboo(width - 54, height * 0.78, height + 20, 16, mixed(dark, AIR[5], 0.3)),
  ]
  // mist and the sights use bank and dawn by id, so both must be defined here. The sights are
  // turned round so that a higher one covers the one below, and the added stop under the lower
  // edge lets the steps come in from outside.
  return [
    defs(
      linear('air', AIR),
      linear('bank', ['#fffef4', '#fbfcf0', '#f4faeee0', '#f4faee00']),
      radial('dawn', ['#fffdf0', '#fff0b8cc', '#ffe9a000'], 'cx="50%" cy="50%" r="50%"'),
    ),
    `<rect width="${width}" height="${height}" fill="url(#air)"/>`,
    `<circle cx="${width * 0.3}" cy="120" r="420" fill="url(#dawn)" opacity=".8"/>`,
    peaks,
    ...sights.reverse(),
    cloudShape(610, 90, 0.6, '#fffdf4', '#d8b890') + cloudShape(440, 60, 0.4, '#fffdf4', '#d8b890'),
    stairs([[stops[0]?.[0] ?? 0, height + 30], ...stops]),
    ...stalks,
  ].join('')
}
