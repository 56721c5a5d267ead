// Sites with buildings.
import { stroke, times } from '../svg'
import { lobes, mixed, roof, taper } from './ink'
import type { Site, Tones } from './sight'

/** Draws a hall on steps, with as many roofs as floors. */
export function hall(
  half: number,
  floors: number,
  { near, mid, lit, accent }: Omit<Tones, 'far' | 'mist'>,
  glow = lit,
): string {
  const storeys = Array.from({ length: floors }, (_, at) => {
    // Each floor is a fifth of half narrower and 92 higher: with a half of 100, the fourth has 40
    // and stands at -294. A sixth floor would have no width, so floors should stay at 5 or fewer.
    const [wide, y] = [half * (1 - at * 0.2), -18 - at * 92]
    const windows = times(5, (i) => {
      const x = (i - 2) * wide * 0.32
      return `<path d="M${x - wide * 0.1} ${y - 8}h${wide * 0.2}v-32h${-wide * 0.2}Z" fill="${glow}"/>`
    })
    // Six pillars at the half steps stand between and outside the five windows, which use the same
    // step of 0.32.
    const pillars = times(6, (i) => `<path d="M${(i - 2.5) * wide * 0.32 - 4} ${y}h8v-48h-8Z" fill="${accent}"/>`)
    // The roof comes last because it starts 10 below the top of the wall and has to cover that
    // edge.
    return [
      `<path d="M${-wide * 0.86} ${y}H${wide * 0.86}V${y - 50}H${-wide * 0.86}Z" fill="${mixed(near, mid, 0.35)}"/>`,
      windows,
      pillars,
      roof(0, y - 40, wide * 1.12, 46, near, mixed(near, lit, 0.5)),
    ].join('')
  })
  // The base reaches from 14 below the origin up to -18, where the lowest storey stands.
  return [
    `<path d="M${-half * 1.1} 14L${-half} -18H${half}L${half * 1.1} 14Z" fill="${mixed(lit, mid, 0.35)}"/>`,
    ...storeys,
  ].join('')
}

const palace: Site = ({ at, tones }) => {
  const { far, mid, lit, accent, mist } = tones
  // Moves each tone one step towards the distance for the halls at the back. They get no glow of
  // their own, so their windows take the faded lit.
  const faded: Tones = { ...tones, near: mid, mid: far, accent: mixed(accent, mist, 0.5), lit: mixed(lit, mist, 0.4) }
  // Each step is 7 lower and 9 wider on both sides than the one above, from 92 to 182 wide, in two
  // shades by turns.
  const stairs = times(
    6,
    (i) =>
      `<path d="M${-46 - i * 9} ${-14 + i * 7}H${46 + i * 9}v7H${-46 - i * 9}Z" fill="${mixed(lit, mid, 0.2 + 0.2 * (i % 2))}"/>`,
  )
  // The mist is painted after the faded halls and before the main one, which sets them apart. The
  // stairs are joined to the main hall so that both are scaled together.
  return [
    at(0.2, hall(110, 3, faded), 0.62, 70),
    at(0.8, hall(110, 3, faded), 0.62, 70),
    `<g opacity=".5">${at(0.5, lobes(0, 0, 380, 60, 9, mist), 1, 40)}</g>`,
    at(0.5, hall(210, 3, tones, '#ffe9a8') + stairs, 0.94),
    at(0.02, hall(130, 2, tones, '#ffe9a8'), 0.8),
    at(0.98, hall(130, 2, tones, '#ffe9a8'), 0.8),
  ].join('')
}

/** a tower higher than the mountains */
const tower: Site = ({ at, tones }) => {
  const { near, mid, lit, accent, mist } = tones
  // In here, at is the number of the floor and hides the placing function of the same name. Half
  // shrinks from 104 to 40 over nine floors, each 74 above the last.
  const floors = Array.from({ length: 9 }, (_, at) => {
    const [half, y] = [104 - at * 8, -10 - at * 74]
    return [
      `<path d="M${-half * 0.72} ${y}H${half * 0.72}V${y - 48}H${-half * 0.72}Z" fill="${mixed(near, mid, 0.4)}"/>`,
      times(3, (i) => `<path d="M${(i - 1) * half * 0.42 - 9} ${y - 2}v-26q9-14 18 0v26Z" fill="#ffd98a"/>`),
      stroke(`M${-half * 0.74} ${y - 3}H${half * 0.74}`, accent, 6),
      roof(0, y - 38, half * 1.16, 36, near, mixed(near, lit, 0.45)),
    ].join('')
  })
  // The clouds use the tower's share and are painted after it, so they cross it at fixed heights;
  // the dark lobes that follow hide its foot.
  return [
    at(0.16, lobes(0, 20, 210, 130, 6, tones.far)),
    at(0.62, [...floors, `<path d="M-6-700H6V-780H-6Z" fill="${accent}"/>`].join('')),
    at(
      0.62,
      lobes(-150, -300, 110, 34, 6, mist) + lobes(130, -400, 90, 28, 6, mist) + lobes(110, -130, 120, 40, 7, mist),
    ),
    at(0.62, lobes(0, 26, 250, 46, 6, near)),
    at(0.06, lobes(0, 26, 170, 70, 6, near)),
  ].join('')
}

/** roofs on both sides of a lane, lamps on strings between them */
const street: Site = ({ at, tones }) => {
  const { near, mid, lit, far } = tones
  // size doesn't scale the house: it only dims the lower windows to 0.75 when it is 0.9 or less.
  // The scale is given to at.
  const house = (size: number, colour: string, back: string) =>
    [
      `<path d="M-150 20V-150H120V20Z" fill="${colour}"/>`,
      times(
        3,
        (i) =>
          `<path d="M${-120 + i * 78} 0V-76H${-66 + i * 78}V0Z" fill="#ffce7a" opacity="${size > 0.9 ? 1 : 0.75}"/>${stroke(`M${-93 + i * 78} 0V-76M${-120 + i * 78}-40H${-66 + i * 78}`, colour, 4)}`,
      ),
      roof(-15, -92, 178, 38, back, lit),
      `<path d="M-110-128H80V-190H-110Z" fill="${colour}"/><path d="M-80-138H-30V-178H-80ZM0-138H50V-178H0Z" fill="#ffce7a"/>`,
      roof(-15, -182, 150, 58, back, lit),
    ].join('')
  const lamps = (from: number, to: number, y: number, size: number) => {
    const sag = 46
    const bulbs = times(6, (i) => {
      const way = (i + 0.5) / 6
      // This is the same curve as the string below, whose control point hangs 2 * sag down: in the
      // middle both are 46 below the ends. Change one and the lamps leave their string.
      const [x, down] = [from + (to - from) * way, y + 4 * sag * way * (1 - way)]
      return `<circle cx="${x}" cy="${down + 20 * size}" r="${50 * size}" fill="url(#lamp)"/><ellipse cx="${x}" cy="${down + 20 * size}" rx="${17 * size}" ry="${15 * size}" fill="#e8442c"/><path d="M${x - 7 * size} ${down + 6 * size}h${14 * size}M${x - 7 * size} ${down + 34 * size}h${14 * size}" stroke="#ffd98a" stroke-width="${4 * size}"/><path d="M${x} ${down + 36 * size}v${16 * size}" stroke="#ffd98a" stroke-width="${3 * size}"/>`
    })
    return stroke(`M${from} ${y}Q${(from + to) / 2} ${y + 2 * sag} ${to} ${y}`, near, 3) + bulbs
  }
  const pale = { near: mid, back: mixed(mid, far, 0.4) }
  // Goes from far to near: pale houses, small lamps, large houses, then the large lamps, which
  // hang in front of everything.
  return [
    at(0.3, house(0.5, pale.near, pale.back), 0.5, 12),
    at(0.72, house(0.5, pale.near, pale.back), -0.54, 12),
    at(0.5, lamps(-170, 170, -196, 0.6)),
    at(0.05, house(1, mixed(near, mid, 0.2), near), 1.2),
    at(0.95, house(1, mixed(near, mid, 0.2), near), -1.2),
    at(0.5, lamps(-290, 290, -330, 1) + lamps(-330, 330, -470, 1.2)),
  ].join('')
}

/**
 * The origin is at the foot, and the pole goes 14 below it to stand in the ground. The cloth hangs
 * down to 82 below tall, so a shorter flag would touch the ground.
 */
const flag = (tall: number, colour: string, pole: string): string =>
  `${stroke(`M0 14V${-tall}`, pole, 8)}<path d="M4 ${-tall + 8}Q50 ${-tall - 8} 92 ${-tall + 18}Q70 ${-tall + 46} 96 ${-tall + 78}Q50 ${-tall + 62} 4 ${-tall + 82}Z" fill="${colour}"/><circle cy="${-tall - 6}" r="8" fill="#f2c25c"/>`

const camp: Site = ({ at, tones, random }) => {
  const { near, mid, far, accent, lit } = tones
  // The dark side is painted over the right half of the tent, and the opening over both.
  const tent = (colour: string, dark: string) =>
    `<path d="M-120 12Q-50-40-8-140H8Q50-40 120 12Z" fill="${colour}"/><path d="M4-140H8Q50-40 120 12H24Z" fill="${dark}"/><path d="M-20 12Q-4-40 0-90Q10-40 26 12Z" fill="${near}"/>${stroke('M0-136V-168', near, 5)}<path d="M2-168L42-156L2-144Z" fill="${accent}"/>`
  // The stakes are drawn once with random heights from 92 to 114, and the string is used twice, so
  // both fences are alike.
  const fence = times(13, (i) => {
    const [x, tall] = [i * 30 - 180, 92 + random() * 22]
    return `<path d="M${x - 11} 20V${-tall + 16}L${x} ${-tall}L${x + 11} ${-tall + 16}V20Z" fill="${near}"/>`
  })
  const smoke = (x: number) => taper([x, -10], [x + 60, -190], [x - 20, -420], [14, 70], far)
  // Smoke and small tents come first, and the large tent, fences and tall flags cover them.
  return [
    `<g opacity=".5">${at(0.42, smoke(0)) + at(0.8, smoke(30))}</g>`,
    ...[0.2, 0.36, 0.56, 0.74, 0.88].map((share, i) =>
      at(share, tent(mixed(far, lit, 0.3), mid), 0.42, 26 + (i % 2) * 12),
    ),
    at(0.48, flag(260, mixed(accent, tones.mist, 0.4), mid), 0.6, 20),
    at(0.6, tent(mixed(lit, '#d8b078', 0.4), mixed(accent, near, 0.45)), 1.6),
    at(0.06, fence + stroke('M-190-50H190', near, 9)),
    at(0.98, fence + stroke('M-190-50H190', near, 9)),
    at(0.12, flag(430, accent, near)),
    at(0.9, flag(360, accent, near), -1),
    at(0.3, flag(230, accent, near), 0.8),
  ].join('')
}

/** rows of seats in a half circle, and flags above them */
const ring: Site = ({ at, across, tones }) => {
  const { near, mid, lit, accent } = tones
  // Goes from the highest row at -214 to the lowest at -30. Each is filled down to 60, so it hides
  // the lower part of the row before; in the opposite order only the highest would be seen.
  const rows = Array.from({ length: 5 }, (_, i) => {
    const [y, bend] = [-30 - (4 - i) * 46, 58]
    const colour = mixed(mid, lit, 0.5 - i * 0.09)
    // The heads follow the curve of their row: its control point lies 98 below its ends, so the
    // middle is 49 lower than they are. One head in four takes the accent, moved by one place in
    // each row, which makes slanting stripes.
    return `<path d="M-400 ${y - 40}Q0 ${y + bend} 400 ${y - 40}V60H-400Z" fill="${colour}"/>${stroke(`M-400 ${y - 40}Q0 ${y + bend} 400 ${y - 40}`, near, 5, 0.6)}${times(
      20,
      (n) => {
        const share = n / 19
        const x = -380 + share * 760
        const seat = y - 40 + 4 * (bend + 40) * 0.5 * share * (1 - share)
        return `<circle cx="${x}" cy="${seat - 10}" r="9" fill="${n % 4 === i % 4 ? accent : near}" opacity=".55"/>`
      },
    )}`
  })
  const drum = `<ellipse rx="64" ry="58" cy="-70" fill="${accent}"/><ellipse rx="48" ry="44" cy="-70" fill="${lit}"/>${stroke('M-50-30L-66 16M50-30L66 16', near, 10)}<circle cy="-70" r="15" fill="${accent}"/>`
  // Flags are painted before the rows, which hide the feet of the poles. For negative odd numbers
  // i % 2 is -1, which still counts as true, so the colours match on both sides.
  return [
    ...[-3, -2, -1, 0, 1, 2, 3].map((i) =>
      at(0.5 + i * 0.145, flag(170 - Math.abs(i) * 6, i % 2 ? '#e8b550' : accent, near), 0.72, 250 + Math.abs(i) * 7),
    ),
    across(rows.join('')),
    at(0.09, drum, 0.8),
    at(0.91, drum, 0.8),
  ].join('')
}

/** a gate in front of clouds */
const gate: Site = ({ at, tones }) => {
  const { near, mid, lit, accent, mist } = tones
  const stone = mixed(lit, mid, 0.22)
  const pillar = (x: number, tall: number) =>
    `<path d="M${x - 17} 20V${-tall}H${x + 17}V20Z" fill="${stone}"/><path d="M${x + 5} 20V${-tall}H${x + 17}V20Z" fill="${mid}"/><path d="M${x - 28} 24H${x + 28}V0H${x - 28}Z" fill="${mid}"/>${times(4, (i) => stroke(`M${x - 15} ${-50 - i * 62}q15 16 30 0`, accent, 6))}`
  // The outer pillars end at 210 and the inner ones at 292, inside the lower and the upper beam,
  // so no gap shows. A changed beam needs changed pillars.
  const arch = [
    roof(-172, -226, 92, 38, near, '#f2c25c') + roof(172, -226, 92, 38, near, '#f2c25c'),
    `<path d="M-250-226H250V-196H-250Z" fill="${accent}"/><path d="M-112-300H112V-268H-112Z" fill="${accent}"/>`,
    pillar(-238, 210) + pillar(238, 210) + pillar(-100, 292) + pillar(100, 292),
    `<path d="M-64-268H64V-206H-64Z" fill="${near}" stroke="#f2c25c" stroke-width="6"/>`,
    roof(0, -300, 160, 60, near, '#f2c25c'),
    '<circle cy="-372" r="14" fill="#f2c25c"/>',
  ].join('')
  // The hall behind gets far for both near and mid, and mist for its light and windows, so it
  // looks like a pale shape. It is painted before the arch to be seen through it.
  return [
    at(0.5, '<circle cy="-170" r="250" fill="url(#sun)" opacity=".9"/>'),
    at(
      0.5,
      hall(150, 2, { ...tones, near: tones.far, mid: tones.far, accent: mixed(tones.far, mist, 0.4), lit: mist }, mist),
      0.5,
      60,
    ),
    at(0.5, arch, 1.02),
    at(0.14, lobes(0, 30, 190, 76, 7, mist)),
    at(0.9, lobes(0, 30, 190, 64, 7, mist)),
  ].join('')
}

/** a white wall with a round door to a garden */
const garden: Site = ({ at, tones, random }) => {
  const { near, mid, far, lit, accent } = tones
  const wall = mixed('#fbf6e6', mid, 0.1)
  // A leaf grows up from the origin and turns around it, so the leaves of a plant share one root.
  const leaf = (turn: number, size: number, colour: string) =>
    `<g transform="rotate(${turn}) scale(${size})"><path d="M0 0Q52-92 6-220Q-50-90 0 0Z" fill="${colour}"/><path d="M0 0Q10-110 6-214" fill="none" stroke="${lit}" stroke-width="4" opacity=".6"/></g>`
  // The outer leaves come first and the almost upright one last, on top. Sizes are drawn once,
  // from 0.85 to 1.05, so the two plants differ only in the scale they are placed with.
  const plantain = [-64, 52, -34, 30, -6]
    .map((turn, i) => leaf(turn, 0.85 + random() * 0.2, i % 2 ? near : mixed(near, '#6fae6a', 0.45)))
    .join('')
  const stone = `<path d="M-60 16Q-78-60-40-96Q-46-150-6-172Q34-160 30-108Q66-70 52 16Z" fill="${mid}"/><path d="M-20-40q14-24 30-4q-8 22-30 4ZM-14-108q12-20 26-2q-10 18-26 2Z" fill="${near}"/>`
  // The evenodd rule leaves the round door open in the wall, so the distant trees painted before
  // it show through. The lattice window, stone and plants come after the wall, as they would be
  // hidden by it otherwise. The 105 tiles, 23 apart, cover its length from -1400 to 1000.
  return [
    at(0.2, lobes(0, -180, 150, 100, 7, far)),
    at(0.86, lobes(0, -180, 190, 130, 7, far)),
    at(
      0.62,
      `<path fill-rule="evenodd" d="M-1400 20V-210H1000V20ZM-122-84a122 122 0 0 0 244 0a122 122 0 0 0-244 0Z" fill="${wall}"/><circle cy="-84" r="128" fill="none" stroke="${near}" stroke-width="13"/><circle cy="-84" r="142" fill="none" stroke="${mid}" stroke-width="4"/>`,
    ),
    at(
      0.62,
      times(105, (i) => `<path d="M${-1402 + i * 23} -204h19v-22q-9-12-19 0Z" fill="${near}"/>`) +
        stroke('M-1400-230H1000', near, 12),
    ),
    at(
      0.2,
      `<path d="M-46-150H46V-70H-46Z" fill="${near}"/><path d="M-40-144H40V-76H-40Z" fill="${far}"/>${stroke('M-40-110H40M-14-144V-76M14-144V-76M-40-127H40', near, 4)}`,
    ),
    at(0.34, stone, 0.8),
    at(0.06, plantain, 1.25),
    at(0.96, plantain, 0.95),
    at(
      0.4,
      lobes(0, 20, 70, 34, 6, near) +
        `<circle cx="-20" cy="-6" r="8" fill="${accent}"/><circle cx="14" cy="-12" r="8" fill="${accent}"/><circle cx="34" cy="0" r="7" fill="${accent}"/>`,
    ),
  ].join('')
}

/** a cauldron over a fire */
const furnace: Site = ({ at, tones }) => {
  const { near, mid, far, lit, accent } = tones
  const bronze = mixed('#a8702c', near, 0.25)
  const [hot, white] = ['#ff7a2a', '#ffe08a']
  // The pale flame inside has 0.58 of the height and is painted over the hot one.
  const flame = (x: number, tall: number) =>
    `<path d="M${x - 24} 6Q${x - 34} ${-tall * 0.5} ${x} ${-tall}Q${x + 34} ${-tall * 0.4} ${x + 24} 6Z" fill="${hot}"/><path d="M${x - 12} 6Q${x - 16} ${-tall * 0.3} ${x} ${-tall * 0.58}Q${x + 18} ${-tall * 0.24} ${x + 12} 6Z" fill="${white}"/>`
  // a square pattern as on old bronze
  const thunder = (x: number) =>
    `<path d="M${x - 14}-153h28v28h-28Z" fill="none" stroke="${white}" stroke-width="5" stroke-linejoin="round"/><path d="M${x - 5}-144h10v10h-10Z" fill="${white}"/>`
  // The order builds the depth: glow, flames, legs in front of the flames, then the bowl with its
  // dark right side, rim, handles and pattern. The smoke comes last, because it rises over the rim
  // from inside.
  const cauldron = [
    `<circle cy="-60" r="260" fill="url(#lamp)"/>`,
    flame(-50, 74) + flame(0, 96) + flame(52, 70),
    `<path d="M-120-60L-104 20H-84L-76-60ZM120-60L104 20H84L76-60Z" fill="${near}"/>`,
    `<path d="M-150-190Q-160-56 0-48Q160-56 150-190Z" fill="${bronze}"/><path d="M60-190H150Q160-56 0-48Q90-80 60-190Z" fill="${mixed(bronze, near, 0.5)}"/>`,
    `<path d="M-170-212H170V-186H-170Z" fill="${mixed(bronze, white, 0.35)}"/>`,
    stroke('M-120-212Q-128-282-92-282T-62-212M120-212Q128-282 92-282T62-212', bronze, 18),
    `<g opacity=".7">${stroke('M-138-166Q0-158 138-166M-124-118Q0-110 124-118', white, 5)}${[-105, -63, -21, 21, 63, 105].map(thunder).join('')}</g>`,
    `<g opacity=".5">${lobes(-10, -216, 92, 46, 6, '#ffe9c4')}${lobes(46, -300, 76, 40, 6, '#e8c8a8')}${lobes(-20, -386, 110, 46, 7, '#a890a0')}</g>`,
  ].join('')
  // The sword points up and turns around a point in its grip, so its tip swings out while the grip
  // stays near x.
  const sword = (x: number, turn: number) =>
    `<g transform="translate(${x} 0) rotate(${turn})"><path d="M-8-40L-6-250L0-270L6-250L8-40Z" fill="${lit}"/><path d="M0-40V-268L6-250L8-40Z" fill="${mid}"/><path d="M-26-44H26V-32H-26Z" fill="#f2c25c"/><path d="M-6-32H6V14H-6Z" fill="${accent}"/></g>`
  // The bar is painted after the swords, which makes them lean behind it.
  const rack = `${sword(-60, -7)}${sword(0, 0)}${sword(60, 8)}<path d="M-110-96H110V-82H-110ZM-100-96H-86V20H-100ZM86-96H100V20H86Z" fill="${near}"/>`
  const pillar = `<path d="M-34 30V-1400H34V30Z" fill="${mixed(near, accent, 0.3)}"/><path d="M6 30V-1400H34V30Z" fill="${near}"/><path d="M-46 30H46V-6H-46Z" fill="${near}"/>`
  // The wall reaches far past both sides to fill the background at the middle share. The pillars
  // at 0 and 1 come last and frame the room.
  return [
    at(
      0.5,
      `<path d="M-1400 20V-1400H1400V20Z" fill="${mixed(near, far, 0.12)}"/><path d="M-300 20V-300Q0-520 300-300V20Z" fill="${mixed(near, hot, 0.42)}"/><circle cy="-60" r="330" fill="url(#lamp)"/>`,
    ),
    at(0.14, rack, 0.9),
    at(0.88, rack, 0.9),
    at(0.5, cauldron, 1.1),
    at(0, pillar) + at(1, pillar),
  ].join('')
}

/** shelves up to the roof, and a round window with the moon */
const library: Site = ({ at, tones, random }) => {
  const { near, mid, lit, accent, far } = tones
  const wood = mixed(near, '#7a4a2c', 0.45)
  const colours = [accent, '#d8a048', '#3f7f78', mixed(lit, near, 0.2), mixed(near, '#5a6ea8', 0.6)]
  const shelf = (row: number) => {
    const y = -row * 104
    // Twelve places of 25 run from -146 to 149, inside the back of the shelf, which ends at 160.
    // The tallest book has less than 84 of the 92 units of height.
    const books = Array.from({ length: 12 }, (_, i) => {
      const [x, tall] = [-146 + i * 25, 52 + random() * 32]
      // The fallback satisfies the type of the lookup; a random value below 1 finds a colour in
      // the list.
      const colour = colours[Math.floor(random() * colours.length)] ?? accent
      // Height and colour are drawn before this choice, so scrolls use as many draws as books and
      // a changed share leaves the later draws in step.
      return random() < 0.18
        ? `<circle cx="${x + 10}" cy="${y - 14}" r="10" fill="${lit}"/><circle cx="${x + 10}" cy="${y - 34}" r="10" fill="${colour}"/>`
        : `<path d="M${x} ${y}V${y - tall}H${x + 20}V${y}Z" fill="${colour}"/><path d="M${x} ${y - tall * 0.7}H${x + 20}V${y - tall * 0.56}H${x}Z" fill="${lit}" opacity=".55"/>`
    })
    // The back is 92 high and the board 12, which together make the step of 104 between rows, so
    // shelves join without a gap.
    return `<path d="M-160 ${y}H160V${y - 92}H-160Z" fill="${near}"/>${books.join('')}<path d="M-170 ${y + 12}H170V${y}H-170Z" fill="${wood}"/>`
  }
  // Nine shelves reach up to -924, and the side posts go on to -960. The wall is made once and
  // used at both edges, so the same books stand on each.
  const wall = `${Array.from({ length: 9 }, (_, row) => shelf(row)).join('')}<path d="M-176 20H-156V-960H-176ZM156 20H176V-960H156Z" fill="${wood}"/>`
  // The rungs move 4.4 to the right for each 44 upwards, to follow the lean of the rails.
  const ladder =
    stroke('M-30 20L10-420M30 20L60-420', mixed(wood, lit, 0.3), 12) +
    stroke(
      times(9, (i) => `M${-26 + i * 4.4} ${-20 - i * 44}h56`),
      wood,
      9,
    )
  return [
    at(0.5, `<path d="M-1400 20V-1400H1400V20Z" fill="${mixed(near, mid, 0.1)}"/>`),
    at(
      0.5,
      `<circle cy="-190" r="136" fill="${far}"/><circle cx="34" cy="-226" r="52" fill="${lit}"/>${lobes(-30, -96, 96, 50, 5, mid)}<circle cy="-190" r="136" fill="none" stroke="${wood}" stroke-width="18"/>${stroke('M-60-312V-68M60-312V-68M-130-150H130', wood, 7)}`,
    ),
    at(0.04, wall) + at(0.96, wall),
    at(0.3, ladder),
    at(
      0.62,
      `<path d="M-110 20V-34H110V20Z" fill="${wood}"/><path d="M-130-34H130V-50H-130Z" fill="${mixed(wood, lit, 0.25)}"/><circle cx="70" cy="-96" r="90" fill="url(#lamp)"/><path d="M62-50V-84H78V-50Z" fill="${lit}"/><path d="M70-112Q84-92 70-84Q56-92 70-112Z" fill="#ffb04a"/><path d="M-80-50Q-50-70-16-54Q14-70 36-50Z" fill="${lit}"/>`,
    ),
  ].join('')
}

/** fireworks, and a paper dragon below them */
const feast: Site = ({ at, tones, random }) => {
  const { near, mid, accent } = tones
  // Fourteen rays, each a seventh of a half turn apart, make the full circle. Their ends lie 0.14
  // of the size lower than a circle would put them, so the sparks seem to fall.
  const burst = (x: number, y: number, size: number, colour: string) =>
    `<g transform="translate(${x} ${y})"><circle r="${size * 0.9}" fill="${colour}" opacity=".12"/>${times(14, (i) => {
      const turn = (i * Math.PI) / 7
      const [dx, dy] = [Math.cos(turn), Math.sin(turn)]
      return taper(
        [dx * size * 0.2, dy * size * 0.2],
        [dx * size * 0.7, dy * size * 0.6],
        [dx * size, dy * size + size * 0.14],
        [2, 7],
        i % 2 ? colour : '#fff3c4',
      )
    })}</g>`
  // The points of the dragon's back are 40 apart, from -250 to 230, and wave by 44 above and below
  // -96.
  const spots = Array.from({ length: 13 }, (_, i) => [-250 + i * 40, -96 - 44 * Math.sin(i * 0.82)] as const)
  // The last point is left out because the head sits there. Circles grow from 17 to about 27
  // towards it, and each overlaps the one before. The sticks end at 16, whatever the height of the
  // wave.
  const body = spots
    .slice(0, -1)
    .map(
      ([x, y], i) =>
        `<circle cx="${x}" cy="${y}" r="${17 + i * 0.9}" fill="${i % 2 ? '#ffb84a' : accent}"/><path d="M${x - 8} ${y - 16 - i}L${x} ${y - 32 - i}L${x + 8} ${y - 16 - i}Z" fill="#ffd98a"/>${stroke(`M${x} ${y + 16}V16`, near, 5)}`,
    )
  // The list has a fixed 13 points, so there is a last one and the cast holds.
  const [hx, hy] = spots.at(-1) as readonly [number, number]
  const head = `<g transform="translate(${hx} ${hy}) scale(1.25)"><circle r="70" fill="url(#lamp)"/><path d="M-30 22Q-44-20-10-34Q20-40 34-16L62-10L60 2L34 8L56 18L48 28Q10 36-30 22Z" fill="${accent}"/><path d="M-6-32Q-14-62-38-70M8-34Q10-64-10-80" fill="none" stroke="#ffd98a" stroke-width="8" stroke-linecap="round"/><circle cx="12" cy="-14" r="9" fill="#fff"/><circle cx="14" cy="-14" r="4" fill="#23140f"/><path d="M36 6L40 16L46 6Z" fill="#fff"/></g>`
  // Heads bob by up to 14, while the shoulders stay on one line and so close the lower edge of the
  // crowd.
  const crowd = times(
    30,
    (i) =>
      `<circle cx="${-370 + i * 26}" cy="${-14 - random() * 14}" r="15" fill="${near}"/><path d="M${-390 + i * 26} 30Q${-370 + i * 26}-16 ${-350 + i * 26} 30Z" fill="${near}"/>`,
  )
  // Fireworks lie behind the halls, and the crowd comes last to cover the lower ends of the
  // dragon's sticks. The halls take mid in place of near, which sets them apart from the dark
  // crowd.
  return [
    at(
      0.5,
      burst(-190, -420, 130, '#ff8a6a') +
        burst(150, -520, 170, '#ffd05a') +
        burst(10, -330, 80, '#8ae0d8') +
        burst(-60, -640, 90, '#e0a0ff'),
    ),
    at(0.12, hall(120, 2, { ...tones, near: mid }, '#ffce7a'), 0.8) +
      at(0.92, hall(120, 3, { ...tones, near: mid }, '#ffce7a'), 0.8),
    at(0.5, body.join('') + head, 1, 20),
    at(0.5, crowd),
  ].join('')
}

export const halls = { palace, tower, street, camp, ring, gate, garden, furnace, library, feast }
