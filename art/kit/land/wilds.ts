// Sites without people: sand, fire, ruins, caves, and a mountain for watching stars.
import { stroke, times } from '../svg'
import { lobes, mixed, rock, taper } from './ink'
import type { Sight, Site, Tones } from './sight'

const desert: Site = ({ at, tones, random }) => {
  const { near, mid, far, lit, accent } = tones
  // The second path shades the slope right of the crest. It repeats the crest and the right curve
  // of the first path, so the two must change together. For `dune(0, 260, 70, ...)` the base runs
  // from -260 to 260 and the shade starts at 26.
  const dune = (x: number, wide: number, high: number, colour: string, shade: string) =>
    `<path d="M${x - wide} 24Q${x - wide * 0.3} ${-high * 0.2} ${x} ${-high}Q${x + wide * 0.4} ${-high * 0.3} ${x + wide} 24Z" fill="${colour}"/><path d="M${x} ${-high}Q${x + wide * 0.4} ${-high * 0.3} ${x + wide} 24H${x + wide * 0.1}Q${x + wide * 0.24} ${-high * 0.4} ${x} ${-high}Z" fill="${shade}"/>`
  const sphinx = [
    `<path d="M-96 20V-60Q-92-96-60-104Q-70-190 0-198Q70-190 60-104Q92-96 96-60V20Z" fill="${mid}"/><path d="M0-198Q70-190 60-104Q92-96 96-60V20H20Q44-60 20-120Q36-160 0-198Z" fill="${near}"/>`,
    stroke('M-38-142q14-9 28 0M14-142q14-9 28 0M-10-112q12 8 24 0', near, 7),
    `<path d="M-58-166Q0-196 58-166L52-150Q0-176-52-150Z" fill="${accent}"/>`,
  ].join('')
  const camel = (x: number) =>
    `<g transform="translate(${x} 0)"><path d="M-20 0V-20Q-22-32-10-30Q-4-44 4-30Q10-44 18-30Q26-30 30-44L40-46V-38L34-36Q34-20 22-18V0H18V-16H-14V0Z" fill="${near}"/></g>`
  return [
    at(0.14, rock(random, 130, 250, mixed(far, mid, 0.4), mixed(far, lit, 0.3))),
    at(0.9, rock(random, 150, 330, mixed(far, mid, 0.5), mixed(far, lit, 0.3))),
    at(
      0.5,
      dune(-140, 330, 96, mixed(lit, far, 0.25), mixed(far, mid, 0.2)) +
        dune(220, 300, 74, mixed(lit, far, 0.2), mixed(far, mid, 0.25)),
    ),
    at(0.5, camel(-150) + camel(-90) + camel(-30), 1, 84),
    at(0.68, sphinx, 1.1),
    at(0.04, dune(0, 260, 70, mixed(lit, mid, 0.2), mixed(mid, lit, 0.3))),
  ].join('')
}

const lava: Site = ({ at, tones, random }) => {
  const { near, mid, far, accent } = tones
  const [hot, white] = ['#ff7a2a', '#ffe08a']
  // The crater is painted over the mountain and the streams over the crater. The lower stream
  // begins where the upper one ends, near (10, -90), and both are 20 wide there, so they read as
  // one. The white stream uses the same three points as the first hot one but is thinner, which
  // makes it the core.
  const cone = [
    `<path d="M-330 24Q-130-70-64-330L-30-316L0-334L34-316L66-330Q140-70 340 24Z" fill="${mid}"/>`,
    `<path d="M0-334L34-316L66-330Q140-70 340 24H60Q90-120 0-334Z" fill="${near}"/>`,
    `<path d="M-64-330L-30-316L0-334L34-316L66-330L40-300Q0-280-40-300Z" fill="${white}"/>`,
    taper([-6, -312], [-40, -180], [10, -90], [26, 20], hot) + taper([10, -92], [60, -30], [-30, 24], [20, 46], hot),
    taper([20, -310], [70, -200], [60, -130], [16, 5], hot) + taper([-6, -312], [-40, -180], [10, -90], [9, 6], white),
  ].join('')
  const smoke =
    lobes(-60, -400, 120, 80, 7, far) +
    lobes(70, -460, 170, 110, 8, far) +
    lobes(-30, -540, 200, 110, 8, mixed(far, mid, 0.3))
  // `lean` moves the tip sideways while the foot stays in place. With `spike(0, 360, 34)` the foot
  // runs from -44 to 50 and the tip is at (34, -360). The second path is the left face, which
  // catches the glow of the accent.
  const spike = (x: number, tall: number, lean: number) =>
    `<path d="M${x - 44} 24L${x + lean} ${-tall}L${x + 10 + lean * 0.3} ${-tall * 0.5}L${x + 50} 24Z" fill="${near}"/><path d="M${x - 44} 24L${x + lean} ${-tall}L${x - 10} 24Z" fill="${mixed(near, accent, 0.4)}"/>`
  // Each spark takes three random numbers: `x` from -360 to 360, `y` from -560 to 0, and a radius
  // from 1.5 to 5.
  const sparks = times(
    40,
    () =>
      `<circle cx="${((random() - 0.5) * 720).toFixed(0)}" cy="${(-random() * 560).toFixed(0)}" r="${(1.5 + random() * 3.5).toFixed(1)}" fill="${white}" opacity=".9"/>`,
  )
  // The glow, the smoke and the cone share one placement so that they stay aligned. The cone comes
  // last of the three and hides the lower edge of the smoke. The glow needs a gradient with the id
  // `sun` in the finished picture.
  return [
    at(0.56, `<circle cy="-330" r="260" fill="url(#sun)" opacity=".8"/>${smoke}${cone}`),
    at(0.04, spike(0, 360, 34) + spike(-60, 240, -10) + spike(84, 190, 24)),
    at(0.97, spike(0, 300, -30) + spike(-80, 170, -14)),
    at(0.5, sparks),
  ].join('')
}

/** broken pillars, dead boughs, and a stone head in the ground */
const ruins: Site = ({ at, tones }) => {
  const { near, mid, far, lit, accent } = tones
  // The broken top reaches 26 above `tall` at its highest point. The dark strip on the right
  // repeats the last two points of that top, or the shade would leave the stone. The two grooves
  // stop at 0.86 and 0.7 of the height, below the break.
  const column = (tall: number, stone: string, dark: string) =>
    `<path d="M-26 20V${-tall}L-10 ${-tall - 18}L4 ${-tall + 6}L18 ${-tall - 26}L26 ${-tall}V20Z" fill="${stone}"/><path d="M8 20V${-tall}L18 ${-tall - 26}L26 ${-tall}V20Z" fill="${dark}"/><path d="M-36 24H36V0H-36Z" fill="${dark}"/>${stroke(`M-12 0V${-tall * 0.86}M0 0V${-tall * 0.7}`, dark, 3, 0.5)}`
  const bough = [
    taper([0, 20], [-30, -130], [26, -250], [42, 16], near),
    taper([4, -160], [-60, -210], [-130, -220], [18, 2], near) +
      taper([-60, -202], [-90, -250], [-86, -296], [9, 1], near),
    taper([20, -236], [70, -290], [140, -290], [15, 2], near) +
      taper([24, -246], [10, -320], [44, -380], [14, 2], near),
    taper([76, -276], [100, -330], [92, -372], [8, 1], near) +
      taper([26, -320], [-10, -350], [-34, -396], [7, 1], near),
  ].join('')
  const crow = `<path d="M-16 0Q-4-14 10-8L22-6L12 0Q6 12-10 8L-26 14Z" fill="${near}"/>`
  // The shaded half repeats the right side of the head and is painted before the features, so the
  // lines of the eyes and mouth cross it unbroken.
  const face = [
    `<path d="M-110 24Q-130-70-74-130Q-10-176 60-136Q120-90 104 24Z" fill="${mid}"/><path d="M10-162Q120-130 104 24H34Q70-60 10-162Z" fill="${near}"/>`,
    stroke('M-70-64Q-46-80-22-64M14-68Q36-82 58-68M-6-60Q-22-20 4-18M-30 6Q0 16 30 4', near, 8),
    `<path d="M-12-112l12-14l12 14l-12 14Z" fill="${accent}"/>`,
  ].join('')
  // `as const` keeps this a tuple of two. TypeScript needs that to accept the spread into the two
  // colour parameters of `column`.
  const back = [mixed(far, lit, 0.25), far] as const
  // The remainder gives the four far columns heights of 120, 176, 232 and 120, so neighbours in
  // the row differ. Far pieces come first and the bough and the crows last, in front of the stone.
  return [
    ...[0.2, 0.3, 0.4, 0.82].map((share, i) => at(share, column(120 + (i % 3) * 56, ...back), 0.8, 16)),
    at(0.35, `<path d="M-60-8H60V-30H-60Z" fill="${far}"/>`, 1, 166),
    at(0.6, face, 1.05),
    at(0.9, column(270, mixed(mid, lit, 0.3), mid), 1.15) + at(0.78, column(96, mixed(mid, lit, 0.3), mid), 1.1),
    at(0.1, bough, 1.2),
    at(0.24, crow, 1.3, 352) + at(0.06, crow, -1.1, 268),
  ].join('')
}

/** seen from inside, with the rock as a frame */
const cave: Site = ({ at, tones, random }) => {
  const { near, mid, lit } = tones
  const gem = '#6fe0dc'
  // This is one outline, not a shape with a hole. The lower edge comes in from the right, turns up
  // at 330, follows the opening round to -320 and closes to the left. The outer edge at 1400 lies
  // far beyond the opening, so that the frame has room on every side.
  const mouth =
    'M-1400 60V-1400H1400V60H330Q350-60 296-130Q330-240 250-330Q232-430 120-470Q40-530-60-486Q-190-470-226-366Q-310-300-276-190Q-336-100-320 60Z'
  // The root starts 40 above `y`, inside the rock, so no gap shows where the tooth leaves the
  // uneven roof. `tooth(40, -500, 150)` runs from -540 to -350.
  const tooth = (x: number, y: number, long: number) =>
    taper([x, y - 40], [x - 4, y + long * 0.4], [x + 3, y + long], [46, 1], near)
  // The crystal turns about its foot, because the move comes before the rotation in the transform.
  // Its point is 28 above `tall`.
  const crystal = (x: number, tall: number, turn: number) =>
    `<g transform="translate(${x} 20) rotate(${turn})"><path d="M-19 0V${-tall}L0 ${-tall - 28}L19 ${-tall}V0Z" fill="${mixed(gem, near, 0.2)}"/><path d="M-19 0V${-tall}L0 ${-tall - 28}L-4 0Z" fill="${mixed(gem, '#ffffff', 0.6)}"/></g>`
  // The side crystals come first and the tall one last, so it stands in front. The scene uses this
  // same string twice and mirrors the second copy, so the two groups do not look alike.
  const cluster = `<circle cy="-70" r="150" fill="${gem}" opacity=".14"/><circle cy="-70" r="90" fill="${gem}" opacity=".2"/>${crystal(-34, 70, -28) + crystal(36, 86, 24) + crystal(0, 130, -4)}`
  // The frame is painted twice. The lower copy is scaled to 0.9 in width, so its opening ends at
  // 297 instead of 330 on the right and shows as an inner rim. Painted in the other order, the
  // copy would cover the edge of the real frame.
  return [
    at(
      0.5,
      `<path d="${mouth}" fill="${mixed(mid, near, 0.4)}" transform="translate(0 12) scale(.9 .94)"/><path d="${mouth}" fill="${near}"/>`,
    ),
    at(
      0.5,
      [
        [-170, -420, 120],
        [-110, -470, 70],
        [40, -500, 150],
        [130, -460, 90],
        [210, -380, 130],
        [270, -300, 60],
        [-250, -330, 90],
      ]
        .map(([x = 0, y = 0, long = 0]) => tooth(x, y, long))
        .join(''),
    ),
    at(
      0.5,
      times(9, () =>
        stroke(
          `M${((random() - 0.5) * 700).toFixed(0)} ${(-560 - random() * 300).toFixed(0)}q30 40 10 90`,
          mixed(near, lit, 0.25),
          5,
          0.5,
        ),
      ),
    ),
    at(
      0.5,
      `<g transform="translate(-272 0) scale(1.3)">${cluster}</g><g transform="translate(286 0) scale(-1 1)">${cluster}</g>`,
    ),
  ].join('')
}

const sphere = ({ near }: Tones): string =>
  [
    `<path d="M-90 20H90L70 0H-70ZM-10 0H10V-70H-10Z" fill="${near}"/>`,
    `<g fill="none" stroke="#f2c25c"><circle cy="-170" r="104" stroke-width="12"/><ellipse cy="-170" rx="104" ry="34" stroke-width="9" transform="rotate(-22 0 -170)"/><ellipse cy="-170" rx="40" ry="104" stroke-width="8" transform="rotate(24 0 -170)"/><circle cy="-170" r="82" stroke-width="4"/></g>`,
    '<circle cy="-170" r="20" fill="#fff3c4"/>',
    stroke('M-66 0Q-100-60-92-110M66 0Q100-60 92-110', near, 12),
  ].join('')

/** the Milky Way */
const galaxy = ({ at, tones, random }: Sight): string => {
  const river = times(230, () => {
    const way = random()
    // `way` is the position along the river and moves both coordinates, from (-420, -120) up to
    // (420, -640). The sum of three random numbers minus 1.5 falls near zero more often than near
    // its limits, so stars crowd along the middle and thin out towards 285 above and below.
    const [x, y] = [
      -420 + way * 840 + (random() - 0.5) * 60,
      -120 - way * 520 + (random() + random() + random() - 1.5) * 190,
    ]
    // The cube keeps most stars small: a draw of 0.5 gives a radius of about 1.4, while the
    // largest come close to 5.3. About one star in five is yellow.
    return `<circle cx="${x.toFixed(0)}" cy="${y.toFixed(0)}" r="${(0.8 + random() ** 3 * 4.5).toFixed(1)}" fill="${random() < 0.2 ? '#ffd98a' : '#fffdf0'}" opacity="${(0.4 + random() * 0.6).toFixed(2)}"/>`
  })
  const band = taper([-460, -100], [-40, -420], [460, -680], [90, 190], tones.mist)
  // The band follows the same diagonal as the stars and goes beneath them. Its blur needs a filter
  // with the id `mist` in the finished picture.
  return `<g opacity=".34" filter="url(#mist)">${at(0.5, band)}</g>${at(0.5, river)}`
}

/** a platform for watching stars */
const stars: Site = (sight) => {
  const { at, tones, random } = sight
  // The galaxy runs first and takes eight random numbers for each of its 230 stars. A change to
  // that number therefore also changes what the rocks after it receive from the same `random`.
  return [
    galaxy(sight),
    at(0.2, rock(random, 190, 210, tones.far, mixed(tones.far, tones.lit, 0.2))),
    at(0.7, rock(random, 220, 130, tones.near, tones.mid)),
    at(0.7, sphere(tones), 0.95, 126),
    at(0.02, rock(random, 150, 250, tones.near, tones.mid)),
    at(0.36, lobes(0, 20, 230, 44, 8, tones.mist)),
  ].join('')
}

/** only stars and low peaks, so that the silhouettes of floating things stand out */
const heavens: Site = (sight) => {
  const { at, tones, random } = sight
  // Each call passes on the shared `random`, so the two peaks can differ in more than their size.
  const peak = (wide: number, high: number) => rock(random, wide, high, tones.near, mixed(tones.near, tones.mid, 0.4))
  return [
    galaxy(sight),
    at(0.08, peak(130, 120)) + at(0.9, peak(160, 150)),
    at(0.5, lobes(0, 20, 420, 50, 11, tones.far)),
  ].join('')
}

export const wilds = { desert, lava, ruins, cave, stars, heavens }
