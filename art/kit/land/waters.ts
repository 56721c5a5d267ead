// Sites at the water, in the snow, and above the clouds.
import { type Random, stroke, times } from '../svg'
import { lobes, mixed, rock, taper } from './ink'
import type { Site, Tones } from './sight'
import { pineTree, reeds } from './woods'

/** a waterfall with ledges, which gets wider */
const fall = ({ mist, mid }: Tones): string => {
  const white = mixed(mist, '#ffffff', 0.7)
  // The sheet starts `half` either side of `x` at height `y` and ends `half * wider` either side
  // at `y + long`. With `leap(-6, -590, 20, 170, 1.5)` the top runs from -26 to 14 and the bottom
  // from -36 to 24 at -420.
  const leap = (x: number, y: number, half: number, long: number, wider: number) =>
    [
      `<path d="M${x - half} ${y}Q${x} ${y - 14} ${x + half} ${y}Q${x + half * wider * 0.9} ${y + long * 0.4} ${x + half * wider} ${y + long}H${x - half * wider}Q${x - half * wider * 0.9} ${y + long * 0.4} ${x - half} ${y}Z" fill="${white}"/>`,
      times(5, (i) => {
        // For `i` from 0 to 4 the share runs from about -0.83 to 0.83. It stays inside -1 to 1, so
        // the streaks keep within the sides of the sheet.
        const share = (i - 2) / 2.4
        // The remainder scatters the starts without drawing on `random`: they lie 22, 59, 36, 73
        // and 50 units below the top, the same in each leap.
        const from = y + 22 + ((i * 37) % 60)
        // Streaks end at 0.7 or 0.9 of the height in turn. The middle point must stay above the
        // end point. For the last streak that means 50 + 0.3 * long < 0.7 * long, so a leap
        // shorter than 125 would fold it back.
        return taper(
          [x + share * half, from],
          [x + share * half * wider * 0.9, from + long * 0.3],
          [x + share * half * wider, y + long * (0.7 + (i % 2) * 0.2)],
          [2, 9],
          mid,
        )
      }),
    ].join('')
  // The three leaps form a chain, so their numbers must change together. The first ends at -590 +
  // 170 = -420 and the second starts at -424; the second ends at -234 and the third starts at
  // -240. Each new top is also a little wider than the bottom above it, 34 against 30 and 54
  // against 51. The lobes come last because they have to lie over the two joints.
  return [
    leap(-6, -590, 20, 170, 1.5),
    leap(10, -424, 34, 190, 1.5),
    leap(-4, -240, 54, 250, 1.5),
    lobes(8, -418, 52, 20, 6, white) + lobes(-4, -232, 84, 30, 7, white),
  ].join('')
}

const waterfall: Site = ({ at, tones, random }) => {
  const { near, mid, far, lit, mist } = tones
  // The nine posts stand 32 apart, from -128 to 128. The sine raises their feet from -52 at the
  // ends to -72 in the middle, so that they follow the arch of the deck. The handrail is drawn
  // after them and covers their tops.
  const bridge = `<path d="M-150-40Q0-96 150-40V-28Q0-78-150-28Z" fill="${tones.accent}"/>${times(9, (i) => stroke(`M${-128 + i * 32} ${-52 - 20 * Math.sin((i / 8) * Math.PI)}v-26`, tones.accent, 5))}${stroke('M-132-78Q0-132 132-78', tones.accent, 6)}`
  // SVG paints later shapes over earlier ones, so this order is the depth of the scene. The fall
  // must follow the rock it runs down, the mist must follow the fall to cover its foot, and the
  // bridge comes after both.
  return [
    at(0.3, rock(random, 210, 330, far, mixed(far, lit, 0.4))),
    at(0.86, rock(random, 230, 420, far, mixed(far, lit, 0.4))),
    at(0.56, rock(random, 250, 620, mid, mixed(mid, lit, 0.45))),
    at(0.56, fall(tones)),
    at(0.56, lobes(0, 16, 150, 66, 7, mist)),
    at(0.5, bridge, 1, -6),
    at(
      0.04,
      rock(random, 200, 560, near, mixed(near, lit, 0.3)) +
        `<g transform="translate(90 -250) scale(.62)">${pineTree(tones)}</g>`,
    ),
    at(1, rock(random, 170, 480, near, mixed(near, lit, 0.3))),
    at(0.3, lobes(0, 24, 170, 40, 7, mist)),
    at(0.78, lobes(0, 24, 140, 34, 7, mist)),
  ].join('')
}

/**
 * The default for `sail` reads `accent` from the first parameter, which works because parameters
 * are set from left to right. A caller can so fade the sail without changing the other colours.
 */
const boat = ({ near, accent, lit }: Tones, sail = accent): string =>
  [
    `<path d="M-74-12Q0 14 78-18L60 10Q0 26-56 10Z" fill="${near}"/>`,
    stroke('M-4-8V-176', near, 6),
    `<path d="M4-168Q84-140 70-34L4-24ZM-10-150Q-56-110-50-34L-10-26Z" fill="${sail}"/>`,
    stroke('M4-136L74-118M4-104L78-88M4-70L76-58M-10-118L-40-106M-10-84L-50-76', lit, 3, 0.6),
  ].join('')

const willow = ({ near, mid }: Tones, random: Random): string =>
  [
    taper([0, 20], [-34, -160], [30, -330], [44, 20], near),
    taper([12, -280], [70, -350], [170, -350], [22, 5], near),
    ...Array.from({ length: 22 }, (_, i) => {
      // The strands hang from a shallow arch: `x` goes from -100 to 194 in steps of 14, and `y`
      // rises from -330 at both ends to about -380 in the middle. The lobes after the strands
      // cover the places where they join the crown.
      const [x, y] = [-100 + i * 14, -330 - 50 * Math.sin((i / 21) * Math.PI)]
      const long = 130 + random() * 130
      // Each strand takes two random numbers, one for its length of 130 to 260 and one for its
      // drift of 8 to 30 to the right. Every third strand, starting with the first, gets the `mid`
      // tone.
      return taper([x, y], [x + 20, y + long * 0.4], [x + 8 + random() * 22, y + long], [9, 1.5], i % 3 ? near : mid)
    }),
    lobes(30, -322, 140, 70, 8, near),
  ].join('')

/** ground under the reeds */
const bank = ({ near, mid }: Tones): string =>
  lobes(0, 8, 150, 34, 7, near) + lobes(-20, 14, 104, 24, 5, mixed(near, mid, 0.5))

const lake: Site = ({ at, tones, random }) => {
  const { far, mid, near, lit } = tones
  // Each opening is 72 wide and they repeat every 84, which leaves piers of 12: -120 to -48, -36
  // to 36, and 48 to 120.
  const arches = [0, 1, 2].map((i) => `M${-120 + i * 84} 8V-22Q${-84 + i * 84}-64 ${-48 + i * 84}-22V8Z`).join('')
  // The arches are part of the same path as the deck and run in the same direction round their
  // outlines. Only the `evenodd` rule turns them into holes; under the default rule they would be
  // filled.
  const bridge = `<path fill-rule="evenodd" d="M-190 10Q-90-84 6-88Q110-84 200 10Z${arches}" fill="${mixed(mid, lit, 0.3)}"/>${stroke('M-190-8Q-90-100 6-106Q110-100 200-8', mid, 7)}`
  return [
    at(0.5, lobes(-60, 10, 330, 74, 5, far) + lobes(260, 10, 260, 110, 5, far)),
    at(0.36, bridge, 0.9, 2),
    // the water is painted later and hides the part below its edge
    at(0.76, boat({ ...tones, near: mid }, mixed(tones.accent, tones.mist, 0.35)), 0.6, 9),
    at(0.56, boat(tones), 1, 16),
    at(1.02, willow(tones, random), -1.08),
    at(0.04, reeds(random, near) + bank(tones)),
  ].join('')
}

const fir = (tall: number, { near }: Tones, snow: string): string =>
  times(4, (i) => {
    // Each tier is placed as a share of `tall`. For a height of 100 the first has its edge at -10
    // and a half width of 30, the fourth its edge at -76 and a half width of 13.5. The half width
    // would drop below zero at `i` = 6, which limits how many tiers can be added.
    const [y, half] = [-tall * 0.1 - i * tall * 0.22, tall * (0.3 - i * 0.055)]
    // A tier is 0.36 of `tall` high but the next begins only 0.22 further up, so neighbours
    // overlap and no gap shows. The tip of the tree reaches 1.12 times `tall`.
    const top = y - tall * 0.36
    // The snow repeats the left outline of the tier and then returns inside it, so it lies on the
    // left slope only. A change to that outline has to be made in both paths.
    return [
      `<path d="M${-half} ${y}Q${-half * 0.3} ${y - tall * 0.1} 0 ${top}Q${half * 0.3} ${y - tall * 0.1} ${half} ${y}Q${half * 0.4} ${y + tall * 0.05} 0 ${y + tall * 0.02}Q${-half * 0.4} ${y + tall * 0.05} ${-half} ${y}Z" fill="${near}"/>`,
      `<path d="M${-half} ${y}Q${-half * 0.3} ${y - tall * 0.1} 0 ${top}Q${half * 0.1} ${y - tall * 0.16} ${-half * 0.1} ${y - tall * 0.1}Q${-half * 0.5} ${y - tall * 0.06} ${-half} ${y}Z" fill="${snow}"/>`,
    ].join('')
  })

/** a sharp peak with snow, and rock between the snow */
const snowPeak = (wide: number, high: number, rockColour: string, snow: string): string =>
  [
    `<path d="M${-wide} 20L${-wide * 0.5} ${-high * 0.48}L${-wide * 0.3} ${-high * 0.56}L0 ${-high}L${wide * 0.22} ${-high * 0.7}L${wide * 0.4} ${-high * 0.62}L${wide} 20Z" fill="${snow}"/>`,
    `<path d="M0 ${-high}L${wide * 0.22} ${-high * 0.7}L${wide * 0.4} ${-high * 0.62}L${wide} 20H${wide * 0.24}L${wide * 0.36} ${-high * 0.2}L${wide * 0.12} ${-high * 0.34}L${wide * 0.2} ${-high * 0.52}L${wide * 0.02} ${-high * 0.66}Z" fill="${rockColour}"/>`,
    `<path d="M${-wide * 0.62} ${-high * 0.3}L${-wide * 0.4} ${-high * 0.14}L${-wide * 0.5} 0H${-wide * 0.8}ZM${-wide * 0.2} ${-high * 0.62}L${-wide * 0.1} ${-high * 0.4}L${-wide * 0.26} ${-high * 0.28}Z" fill="${rockColour}" opacity=".7"/>`,
  ].join('')

const snowPass: Site = ({ at, tones, random }) => {
  const { near, mid, far, accent } = tones
  const snow = '#f6fbff'
  const wall = [
    `<path d="M-120 10V-96H-104V-112H-80V-96H-56V-112H-32V-96H32V-112H56V-96H80V-112H104V-96H120V10Z" fill="${mid}"/>`,
    `<path d="M-28 10V-40Q0-74 28-40V10Z" fill="${near}"/>`,
    `<path d="M-62-110H62V-158H-62Z" fill="${accent}"/><path d="M-92-150Q-56-164-44-192H44Q56-164 92-150Q0-166-92-150Z" fill="${near}"/><path d="M-50-188Q0-204 50-188L66-166Q0-180-66-166Z" fill="${snow}"/>`,
  ].join('')
  const flakes = times(70, () => {
    // Flakes spread over `x` from -360 to 360 and `y` from -700 to 60. They are placed last in the
    // scene, so they also fall in front of the nearest firs.
    const [x, y] = [(random() - 0.5) * 720, -random() * 760 + 60]
    return `<circle cx="${x.toFixed(0)}" cy="${y.toFixed(0)}" r="${(1.5 + random() * 3.5).toFixed(1)}" fill="#fff" opacity=".85"/>`
  })
  return [
    at(0.7, snowPeak(330, 600, mixed(far, mid, 0.3), mixed(snow, far, 0.16))),
    at(0.2, snowPeak(300, 440, mid, snow)),
    at(0.98, snowPeak(250, 350, mid, snow)),
    at(0.56, wall),
    at(
      0.3,
      fir(130, { ...tones, near: mid }, snow) +
        `<g transform="translate(60 0)">${fir(96, { ...tones, near: mid }, snow)}</g>`,
    ),
    at(0.06, `${fir(330, tones, snow)}<g transform="translate(96 10)">${fir(190, tones, snow)}</g>`),
    at(0.95, fir(250, tones, snow)),
    at(0.02, lobes(0, 30, 210, 40, 4, snow)),
    at(0.96, lobes(0, 30, 190, 34, 4, snow)),
    at(0.5, flakes),
  ].join('')
}

/** Draws a floating island with a thing on it. */
function isle(random: Random, wide: number, tones: Tones, above: string): string {
  const { near, mid, lit } = tones
  // The flip turns the rock upside down, so that its mass hangs below `y` = 0. The green lobes
  // then cover the seam, and `above` is painted last, so its shapes should stand on `y` = 0.
  return [
    `<g transform="scale(1 -1)">${rock(random, wide * 0.94, wide * 1.05, near, mixed(mid, lit, 0.2))}</g>`,
    lobes(0, 10, wide, wide * 0.2, 7, mixed(near, '#6fae6a', 0.45)),
    above,
  ].join('')
}

/**
 * It is centred on `x` = 0 with its floor at `y` = 0, so callers can scale and move it without
 * lifting it off the ground. The ball on the roof ends at -115.
 */
const kiosk = ({ near, accent, lit }: Tones): string =>
  `<path d="M-44 0H44V-8H-44ZM-34-8H-27V-58H-34ZM27-8H34V-58H27ZM-8-8H-2V-58H-8Z" fill="${accent}"/><path d="M-66-52Q-30-66-10-104H10Q30-66 66-52Q0-70-66-52Z" fill="${near}"/><circle cy="-108" r="7" fill="${lit}"/>`

const isles: Site = ({ at, tones, random }) => {
  // Each tone moves one step back: `near` takes the old `mid`, and `mid` takes the old `far`. Both
  // read from `tones`, not from the new object, so the steps do not add up.
  const faded: Tones = { ...tones, near: tones.mid, mid: tones.far, accent: mixed(tones.accent, tones.mist, 0.5) }
  // The stream begins at the surface and runs down to about 230, over the edge of the island. It
  // is joined before the kiosk, so the kiosk covers it where they meet.
  const stream = `<path d="M34 0Q58 10 56 60L60 210Q48 236 40 210L42 60Q40 22 20 8Z" fill="#ffffff" opacity=".82"/>`
  return [
    at(0.52, isle(random, 74, faded, kiosk(faded)), 0.62, 330),
    at(0.84, isle(random, 90, faded, `<g transform="translate(-10 0) scale(.34)">${pineTree(faded)}</g>`), 0.8, 230),
    at(0.7, isle(random, 120, tones, stream + kiosk(tones)), 0.8, 116),
    at(
      0.14,
      isle(
        random,
        170,
        tones,
        `<g transform="translate(-50 0) scale(.72)">${pineTree(tones)}</g><g transform="translate(80 0) scale(.8)">${kiosk(tones)}</g>`,
      ),
      1,
      150,
    ),
    at(0.4, lobes(0, 20, 240, 60, 8, tones.mist)),
    at(0.96, lobes(0, 20, 180, 84, 7, tones.mist)),
    at(0, lobes(0, 20, 150, 70, 7, tones.mist)),
  ].join('')
}

/** large leaves with flowers between them */
const lotus: Site = ({ at, tones }) => {
  const { near, mid, far, lit } = tones
  const [deep, pale] = [mixed('#d85c86', near, 0.1), '#ffe3ea']
  // The blade is drawn round the origin, then turned, then moved to the top of the stalk. It
  // therefore pivots where it is attached and stays on its stalk at any `turn`. The five veins
  // start at one point and end lower the further out they reach.
  const leaf = (x: number, tall: number, wide: number, colour: string, turn = 0) =>
    `${taper([x, 30], [x - 16, -tall * 0.5], [x, -tall], [11, 7], colour)}<g transform="translate(${x} ${-tall}) rotate(${turn})"><path d="M${-wide} 0Q${-wide * 0.7} ${-wide * 0.42} 0 ${-wide * 0.36}Q${wide * 0.8} ${-wide * 0.4} ${wide} 2Q${wide * 0.5} ${wide * 0.34} 0 ${wide * 0.2}Q${-wide * 0.6} ${wide * 0.34} ${-wide} 0Z" fill="${colour}"/>${[-0.7, -0.35, 0, 0.4, 0.74].map((share) => stroke(`M0 ${wide * 0.04}Q${share * wide * 0.5} ${-wide * 0.12} ${share * wide} ${-wide * 0.12 * (1.4 - Math.abs(share))}`, mixed(colour, lit, 0.5), 3, 0.6)).join('')}</g>`
  // Petals go in pairs from the outside in, at 64, 38 and 14 degrees, so that the inner ones
  // overlap the outer. The first pair is plain `deep`; for the rest the share grows from 0.54 to
  // 0.9, and the palest petal closes the front. `size` scales the bloom but not the stem.
  const flower = (x: number, tall: number, size: number) =>
    `${taper([x, 30], [x + 14, -tall * 0.5], [x, -tall], [9, 6], near)}<g transform="translate(${x} ${-tall}) scale(${size})">${[-64, 64, -38, 38, -14, 14].map((turn, i) => `<path transform="rotate(${turn})" d="M0 12Q-27-30 0-84Q27-30 0 12Z" fill="${i < 2 ? deep : mixed(deep, pale, 0.3 + i * 0.12)}"/>`).join('')}<path d="M0 14Q-22-22 0-66Q22-22 0 14Z" fill="${pale}"/></g>`
  const pale2: Tones = { ...tones, near: mid, accent: mixed(tones.accent, tones.mist, 0.4) }
  return [
    at(0.3, lobes(0, 10, 260, 64, 5, far)),
    at(
      0.68,
      `${kiosk(pale2)}<path d="M-260-4H-40V6H-260Z" fill="${mid}"/>${times(6, (i) => stroke(`M${-240 + i * 38} 0V20`, mid, 6))}`,
      1.2,
    ),
    at(0.46, leaf(-40, 40, 50, mid) + leaf(50, 26, 44, mid)),
    at(
      0.05,
      leaf(96, 120, 100, mixed(near, '#5fa070', 0.3), 8) +
        flower(40, 268, 1.15) +
        leaf(-6, 196, 130, near, -12) +
        flower(166, 168, 0.8),
    ),
    at(
      0.95,
      leaf(-70, 92, 94, mixed(near, '#5fa070', 0.3), -8) + flower(-20, 226, 0.95) + leaf(24, 150, 110, near, 10),
    ),
  ].join('')
}

/** terraces of water on a hill, which reflect the sky */
const fields: Site = ({ at, across, tones }) => {
  const { near, mid, lit, accent } = tones
  const green = mixed(near, '#8cc06a', 0.62)
  // Each terrace is filled from its edge down to 60, and the next one covers most of it, so only a
  // band between two edges stays visible. They must therefore be drawn from the top of the hill
  // downwards.
  const step = (i: number) => {
    const y = -250 + i * 44
    // The sines give each edge its own slope without random numbers. For `i` = 0, `y` is -250, the
    // ends are at -250 and -320, and a `sag` of 34 puts the control points at -216 and -284, which
    // makes an S curve.
    const [left, right, sag] = [y + 60 * Math.sin(i * 1.3), y - 70 * Math.cos(i * 0.9), 34 + 26 * Math.sin(i * 2.1)]
    const edge = `M-400 ${left.toFixed(0)}C-190 ${(y + sag).toFixed(0)} 120 ${(y - sag).toFixed(0)} 400 ${right.toFixed(0)}`
    // Odd terraces are water and even ones are green. The share falls from 0.3 at the top to 0.06
    // at `i` = 6 and would be negative at `i` = 8, so more terraces need a smaller step.
    return `<path d="${edge}V60H-400Z" fill="${i % 2 ? mixed(lit, mid, 0.18) : mixed(green, lit, 0.3 - i * 0.04)}"/>${stroke(edge, mixed(green, near, 0.5), 6 + i)}`
  }
  const farmer = `<path d="M-16 0L-10-46H12L18 0Z" fill="${accent}"/><path d="M-32-46Q0-84 34-46Q0-38-32-46Z" fill="#e8c87a"/>`
  const ox = `<path d="M-56 0V-30Q-60-62-20-60H24Q40-76 60-66Q74-60 70-42L50-32L44 0H32V-22H-36V0Z" fill="${near}"/>${stroke('M56-66Q66-88 82-82M50-66Q46-88 34-88', near, 6)}`
  return [
    across(Array.from({ length: 7 }, (_, i) => step(i)).join('')),
    at(0.7, farmer, 0.8, 40) + at(0.58, ox, 0.8, 34),
    at(0.1, `<g transform="scale(.7)">${pineTree({ ...tones, near: mixed(near, green, 0.2) })}</g>`, 1, 6),
  ].join('')
}

export const waters = { waterfall, lake, snowPass, isles, lotus, fields }
