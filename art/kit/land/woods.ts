// Sites with special plants.
import { stroke, times } from '../svg'
import { type Bark, type Joint, type Leaves, type Tuft, tuft, wood, youngSun } from '../tree'
import { crown, lobes, mixed, roof, taper } from './ink'
import type { Sight, Site, Tones } from './sight'

/** flat crowns in layers on a bent trunk */
export function pineTree({ near, lit }: Pick<Tones, 'near' | 'lit'>): string {
  // The lighter layer is smaller and moved up and to the left. For a width of 100 it is 66 wide
  // and shifted by 10 and 13, which leaves the dark layer visible as a lower edge.
  const bough = (x: number, y: number, wide: number) =>
    [
      lobes(x, y, wide, wide * 0.3, 7, near),
      lobes(x - wide * 0.1, y - wide * 0.13, wide * 0.66, wide * 0.14, 5, mixed(near, lit, 0.3)),
    ].join('')
  // The crowns are painted after the wood to hide the bare ends of the branches, so each pair has
  // to move together. The branch that ends at (156, -252), for example, is covered by the crown at
  // (158, -246). The last crown covers the fork near the top of the trunk.
  return [
    taper([-6, 8], [-54, -110], [22, -190], [34, 20], near),
    taper([18, -184], [70, -232], [58, -330], [20, 7], near),
    taper([30, -204], [90, -214], [156, -252], [14, 5], near),
    taper([-22, -128], [-70, -150], [-104, -196], [13, 5], near),
    taper([58, -280], [24, -300], [-10, -318], [9, 3], near),
    bough(-104, -192, 66),
    bough(158, -246, 74),
    bough(-2, -310, 58),
    bough(66, -334, 72),
    bough(40, -208, 44),
  ].join('')
}

const pines: Site = (sight) => {
  const { at, tones } = sight
  // The distant trees use `mid` and `far` in place of `near` and `lit`. `pineTree` reads only
  // those two tones, so nothing else has to fade.
  const faded: Tones = { ...tones, near: tones.mid, lit: tones.far }
  return [
    at(0.66, pineTree(faded), -0.42, 12),
    at(0.42, pineTree(faded), 0.3, 20),
    at(0.1, lobes(0, 20, 190, 74, 8, tones.near) + pineTree(tones), 1),
    at(1, lobes(0, 26, 120, 44, 6, tones.near), 1),
  ].join('')
}

/** a bamboo stalk with its knots, as tall as the picture may be */
function stalk(x: number, wide: number, lean: number, colour: string, light: string): string {
  // Here `at` is the number of the segment, not the placing function that sites receive.
  return times(11, (at) => {
    // Segments repeat every 84 but are 79 long, and the gap of 5 reads as a knot. The eleven of
    // them reach from 20 up to -899.
    const [y, end] = [20 - at * 84, 20 - at * 84 - 79]
    // The square keeps the foot upright and bends the stalk more and more towards the top. With a
    // `lean` of 15 the shift is about 34 at `y` = -430 and about 141 at the tip. Both ends of each
    // segment use this function, so the curve runs on across the knots.
    const bend = (far: number) => x + lean * ((20 - far) / 900) ** 2 * 9
    return [
      taper([bend(y), y], [bend((y + end) / 2), (y + end) / 2], [bend(end), end], [wide, wide * 0.95], colour),
      stroke(`M${bend(y) - wide * 0.24} ${y - 6}L${bend(end) - wide * 0.24} ${end + 8}`, light, wide * 0.16, 0.7),
    ].join('')
  })
}

/**
 * Each blade hangs straight down at a turn of 0, and all five turn about the same point, so they
 * spread like a fan from one joint.
 */
const leaves = (x: number, y: number, size: number, colour: string): string =>
  `<g transform="translate(${x} ${y}) scale(${size})">${[-66, -24, 14, 58, 98]
    .map((turn) => `<path transform="rotate(${turn})" d="M0 0Q15 22 2 78Q-13 24 0 0Z" fill="${colour}"/>`)
    .join('')}</g>`

/** stalks that end at their leaves */
export const youngBamboo = ({ near, lit }: Tones): string =>
  [-70, -24, 18, 66]
    .map((x, i) => {
      // The heights are fixed at 230, 283, 246 and 299, so the plant has the same shape on every
      // call. The highest knot mark is at -188, which still lies on the shortest stalk.
      const tall = 230 + ((i * 53) % 90)
      const colour = i % 2 ? near : mixed(near, lit, 0.16)
      return [
        taper([x, 20], [x - 6, -tall * 0.5], [x + 12, -tall], [15, 5], colour),
        stroke(
          times(4, (n) => `M${x - 7} ${-20 - n * 56}h15`),
          lit,
          3,
          0.6,
        ),
        leaves(x + 10, -tall + 10, 0.72, colour),
        leaves(x - 4, -tall * 0.62, 0.6, colour),
      ].join('')
    })
    .join('')

const bamboo: Site = ({ at, tones, random }) => {
  const { far, mid, near, lit } = tones
  const grove = (count: number, from: number, to: number, wide: number, colour: string) =>
    times(count, (i) => {
      // The range is split into `count` slots, and a stalk stands in the middle 60 percent of its
      // own. Feet therefore never meet: nine stalks from -380 to 380 have slots of about 84 and
      // stay at least 33 apart.
      const x = from + ((i + 0.2 + random() * 0.6) / count) * (to - from)
      const lean = (random() - 0.5) * 30
      // Thickness varies by a fifth either way. The four leaf clusters sit in separate bands, from
      // -110 to -190 for the first and from -500 to -580 for the last, and grow with `wide`, so
      // thick stalks in front get larger leaves.
      return (
        stalk(x, wide * (0.8 + random() * 0.4), lean, colour, mixed(colour, lit, 0.5)) +
        times(4, (n) => leaves(x + (random() - 0.5) * 50, -110 - n * 130 - random() * 80, wide / 17, colour))
      )
    })
  // These paths have no fill of their own. They take it from the group that wraps them, and the
  // coloured window is painted over them afterwards.
  const lantern = [
    '<path d="M-30 0H30L22-16H-22ZM-11-16H11V-66H-11ZM-30-66H30L24-76H-24Z"/>',
    `<path d="M-18-76H18V-108H-18Z"/><path d="M-40-106Q-18-112-8-134H8Q18-112 40-106Z"/><circle cy="-138" r="7"/>`,
  ].join('')
  return [
    at(0.5, grove(9, -380, 380, 9, mixed(far, lit, 0.15))),
    at(0.5, grove(4, -370, -130, 15, mid) + grove(4, 150, 370, 15, mid)),
    at(0.72, `<g fill="${near}">${lantern}</g><path d="M-11-80H11V-103H-11Z" fill="${tones.accent}"/>`, 1, 6),
    at(0.06, grove(2, -50, 70, 27, near) + lobes(0, 24, 130, 46, 7, near)),
    at(0.97, grove(2, -60, 30, 25, near) + lobes(0, 24, 90, 38, 6, near)),
  ].join('')
}

/** crooked boughs under a cloud of flowers or leaves */
export const flowering = ({ near }: Tones, dark: string, lit: string): string =>
  [
    taper([0, 10], [-30, -70], [8, -130], [30, 17], near),
    taper([2, -120], [40, -160], [92, -186], [15, 5], near),
    taper([4, -118], [-40, -150], [-86, -178], [15, 5], near),
    taper([6, -128], [10, -180], [-6, -236], [14, 5], near),
    crown(-84, -176, 72, 62, dark, lit),
    crown(88, -186, 76, 66, dark, lit),
    crown(0, -216, 94, 84, dark, lit),
  ].join('')

/** a branch that hangs into a tall picture */
const overhead = ({ near }: Tones, dark: string, lit: string): string =>
  [
    taper([-60, -40], [70, 30], [260, 10], [26, 3], near),
    taper([60, 0], [110, 60], [170, 84], [12, 2], near),
    crown(20, 16, 84, 62, dark, lit),
    crown(150, 96, 66, 46, dark, lit),
    crown(150, 14, 90, 60, dark, lit),
    crown(262, 18, 56, 36, dark, lit),
  ].join('')

const fallen = (random: () => number, count: number, colour: string): string =>
  times(count, () => {
    const [x, y] = [(random() - 0.5) * 720, -random() * 380 + 40]
    // The rotation names the centre of the petal; without it the petal would swing round the
    // origin and land elsewhere. Half a turn is enough, since an ellipse looks the same after 180
    // degrees.
    return `<ellipse cx="${x.toFixed(0)}" cy="${y.toFixed(0)}" rx="6" ry="3.200" transform="rotate(${(random() * 180).toFixed(0)} ${x.toFixed(0)} ${y.toFixed(0)})" fill="${colour}" opacity=".9"/>`
  })

const hut = ({ near, lit }: Tones, straw: string): string =>
  [
    `<path d="M-58 0V-52H58V0Z" fill="${mixed(lit, near, 0.16)}"/><path d="M-12 0V-40H14V0ZM26-40H46V-22H26Z" fill="${near}"/>`,
    `<path d="M-84-42Q-46-66-30-104Q0-112 30-104Q46-66 84-42Q0-58-84-42Z" fill="${straw}"/>`,
    stroke(
      'M-60-56Q-36-74-24-100M-28-56Q-14-76-10-104M4-55V-104M34-56Q20-80 14-104M62-54Q40-74 28-100',
      near,
      2.5,
      0.4,
    ),
  ].join('')

const orchard: Site = ({ at, tones, random }) => {
  const [dark, lit] = [mixed('#d8648c', tones.near, 0.12), '#ffdfe6']
  const pale = mixed(dark, tones.mist, 0.5)
  const faded: Tones = { ...tones, near: tones.mid }
  // The three far trees use the faded tones and grow from 0.4 to 0.52 of full size. The petals
  // come last so that they drift in front of everything.
  return [
    ...[0.28, 0.45, 0.82].map((share, i) =>
      at(share, flowering(faded, pale, mixed(lit, tones.mist, 0.5)), 0.4 + i * 0.06),
    ),
    at(0.63, hut(tones, '#c99c5a'), 1, 4),
    at(0.08, flowering(tones, dark, lit), 1.35),
    at(0.97, flowering(tones, dark, lit), -0.95),
    at(1, overhead(tones, dark, lit), -1.1, 640),
    at(0.5, fallen(random, 40, '#ffd0dc')),
  ].join('')
}

/** the gateway of a temple: a board between two beams, and a tiled roof for each of its three ways */
const gateway = ({ near, lit, accent }: Tones): string => {
  const gold = '#f2c25c'
  const stone = mixed(lit, near, 0.3)
  // `y` is the lower edge, and the beam grows upwards by `high`. The gold line runs at half height
  // and stops 3 short of each end.
  const beam = (half: number, y: number, high: number) =>
    `<path d="M${-half} ${y}H${half}V${y - high}H${-half}Z" fill="${accent}"/>${stroke(`M${-half + 3} ${y - high / 2}H${half - 3}`, gold, 2.5, 0.8)}`
  const post = (x: number, tall: number) =>
    `<path d="M${x - 5} 0V${-tall}H${x + 5}V0Z" fill="${accent}"/><path d="M${x - 10} 0L${x - 8}-20H${x + 8}L${x + 10} 0Z" fill="${stone}"/>`
  const side = (x: number) => roof(x, -88, 40, 22, near, gold)
  // The posts set the heights for the rest: the outer ones are 88 tall and carry the side roofs at
  // -88, the inner ones 128 tall with the main roof at -126. The board follows the beams because
  // it overlaps the middle one, and the main roof comes last, over the top of the board.
  return [
    [-92, 92].map((x) => post(x, 88)).join(''),
    [-42, 42].map((x) => post(x, 128)).join(''),
    beam(94, -66, 12) + beam(44, -90, 10) + beam(46, -118, 11),
    side(-72) + side(72),
    `<path d="M-25-92H25V-118H-25Z" fill="${near}" stroke="${gold}" stroke-width="3"/>`,
    roof(0, -126, 70, 32, near, gold),
  ].join('')
}

const steps = (tones: Tones): string => {
  const { near, lit } = tones
  return [
    lobes(0, 24, 190, 62, 6, mixed(tones.mid, lit, 0.25)),
    `<path d="M-114 10H114V-34H-114Z" fill="${mixed(lit, near, 0.4)}"/><path d="M-118-26H118V-36H-118Z" fill="${mixed(lit, near, 0.16)}"/>`,
    ...Array.from({ length: 4 }, (_, i) => {
      // Each step is 12 high and the next starts 12 further up, so they meet without gaps. The
      // half widths shrink from 62 to 44, and the top of the fourth step, -34, meets the top of
      // the stone base.
      const [half, y] = [62 - i * 6, 14 - i * 12]
      return `<path d="M${-half} ${y}H${half}V${y - 12}H${-half}Z" fill="${mixed(lit, near, 0.18 + 0.16 * (i % 2))}"/>`
    }),
    `<g transform="translate(0 -32)">${gateway(tones)}</g>`,
  ].join('')
}

const maples: Site = ({ at, tones, random }) => {
  const [red, gold] = [mixed('#b8361f', tones.near, 0.1), '#ffb14a']
  const faded: Tones = { ...tones, near: tones.mid }
  const [paleRed, paleGold] = [mixed(red, tones.mist, 0.45), mixed(gold, tones.mist, 0.4)]
  return [
    at(0.22, lobes(0, 30, 260, 120, 5, tones.far)),
    at(0.8, lobes(0, 30, 300, 170, 5, mixed(tones.far, tones.mid, 0.5))),
    ...[0.3, 0.42, 0.84].map((share, i) => at(share, flowering(faded, paleRed, paleGold), 0.42, 36 + i * 14)),
    at(0.62, steps(tones), 1, 4),
    at(0.02, flowering(tones, red, gold), 1.5),
    at(0.94, flowering(tones, mixed(red, gold, 0.35), '#ffd877'), -1.05),
    at(0, overhead(tones, red, gold), 1.2, 630),
    at(0.5, fallen(random, 36, red)),
  ].join('')
}

/**
 * Each list follows one limb from its thick end to its tip, and the third number falls along the
 * way. The upper boughs start at (0, -200), inside the trunk, which hides their blunt ends. The
 * two roots are mirror images, made by the sign of `side`.
 */
const WORLD_WOOD: readonly (readonly Joint[])[] = [
  [
    [-10, -150, 70],
    [-80, -250, 56],
    [-190, -270, 34],
    [-300, -330, 10],
  ],
  [
    [10, -170, 70],
    [90, -270, 56],
    [200, -280, 34],
    [310, -340, 10],
  ],
  [
    [0, -200, 80],
    [-50, -340, 44],
    [-110, -450, 12],
  ],
  [
    [0, -200, 80],
    [60, -350, 44],
    [120, -460, 12],
  ],
  [
    [0, 20, 190],
    [-14, -60, 130],
    [16, -150, 112],
    [0, -250, 84],
  ],
  ...[-1, 1].map((side): readonly Joint[] => [
    [side * 40, -50, 60],
    [side * 120, -8, 40],
    [side * 250, 22, 8],
  ]),
]
/**
 * The tufts sit over the tips of the boughs: the one at (-280, -340) covers the bough that ends at
 * (-300, -330). Move a bough and its tuft together.
 */
const WORLD_CROWN: readonly Tuft[] = [
  [0, -500, 170, 76],
  [-150, -430, 130, 62],
  [150, -440, 130, 62],
  [0, -400, 110, 46],
  [-280, -340, 116, 52],
  [290, -346, 116, 52],
]

/** the tree of the suns */
const worldTree: Site = ({ at, tones, random }) => {
  const { near, mist } = tones
  const bark: Bark = {
    wood: mixed('#a8703e', near, 0.12),
    lit: mixed('#f0c482', mist, 0.1),
    shade: mixed('#704230', near, 0.2),
    edge: mixed('#4a261a', near, 0.3),
  }
  // `map` returns a plain array of strings, so the cast is needed to get `Leaves`. It also
  // switches off the check on the number of colours, so the list has to keep its five entries and
  // their order from dark to light.
  const tinted = (by: string, share: number) =>
    ['#9c4f1e', '#c97a2a', '#eda63e', '#ffd063', '#fff3a6'].map((one) => mixed(one, by, share)) as unknown as Leaves
  // The pale tufts go behind the wood and the main crown in front of it, which gives the tree
  // depth. Only the front tufts receive the edge colour of the bark.
  return at(
    0.5,
    [
      ...[-190, 0, 190].map((x) => tuft(random, [x, -400, 170, 110], tinted(mist, 0.4), 34)),
      wood(WORLD_WOOD, bark, 0.6),
      ...WORLD_CROWN.map((one) => tuft(random, one, tinted(near, 0.06), 26, bark.edge)),
      youngSun(-128, -300, 0.9) + youngSun(158, -318, 0.9),
    ].join(''),
  )
}

/** reeds at the water */
export const reeds = (random: Sight['random'], colour: string, count = 16): string =>
  times(count, (i) => {
    // Subtracting half of `count` keeps the clump centred near 0 for any number of reeds. With 16
    // they stand between -96 and 92, and are 90 to 220 tall.
    const [x, tall] = [(i - count / 2) * 12 + random() * 8, 90 + random() * 130]
    const lean = (random() - 0.4) * 60
    // Every third reed also gets a thick head. It starts at 0.86 of the height and ends at 1.12,
    // beyond the tip, and its share of `lean` grows from 0.8 to 1.3 so that it follows the line of
    // the stem.
    return (
      taper([x, 20], [x, -tall * 0.6], [x + lean, -tall], [6, 1.5], colour) +
      (i % 3
        ? ''
        : taper([x + lean * 0.8, -tall * 0.86], [x + lean, -tall], [x + lean * 1.3, -tall * 1.12], [11, 3], colour))
    )
  })

export const woods = { pines, bamboo, orchard, maples, worldTree }
