// Draws the pavilion of treasures: a long hall, and the shrine with its vessel.
import { composed, type Drawing, part } from './drawing'
import { LANTERN } from './kit/lantern'
import { defs, linear, radial, stroke, times } from './kit/svg'
import { drawnThing } from './things'

const GOLD = '#f2c25c'
const ACROSS = 'x1="0" y1="0" x2="1" y2="0"'
const thing = (name: string, x: number, y: number, size: number): string => {
  const drawn = drawnThing(name, 160)
  return drawn === undefined ? '' : part(drawn, { x, y, width: size, height: size })
}

interface Tones {
  readonly ceiling: string
  readonly wall: readonly [string, string]
  readonly floor: readonly [string, string]
  readonly carpet: readonly [string, string]
  readonly pillar: readonly [string, string, string]
  readonly light: string
  readonly line: string
}

/** size of the picture, and the wall at the end of the hall */
const [WIDTH, HEIGHT] = [720, 1680] as const
const END = { left: 150, right: 570, top: 250, bottom: 770 } as const
const [NEAR_TOP, NEAR_FOOT] = [-10, 1010] as const
/** paper screens along the walls: from the end of the hall, and from the top */
const SCREENS = [
  [0.04, 0.3],
  [0.36, 0.62],
  [0.68, 0.96],
] as const
const [SCREEN_TOP, SCREEN_FOOT] = [0.2, 0.8] as const
/** treasures along the hall: distance from the side, place on the floor, size, and the ones on the left and right */
const SHOWN = [
  [196, 796, 56, '乾坤鼎', '紫檀棋'],
  [112, 900, 92, '宝莲灯', '乾坤宝印'],
] as const

/** Returns a place on the left wall: 0 is the end of the hall, 1 its opening. */
function onWall(near: number, down: number): readonly [number, number] {
  const [top, foot] = [END.top + near * (NEAR_TOP - END.top), END.bottom + near * (NEAR_FOOT - END.bottom)]
  return [END.left * (1 - near), top + down * (foot - top)]
}
const path = (...points: readonly (readonly [number, number])[]): string =>
  `M${points.map((point) => point.map((value) => value.toFixed(0)).join(' ')).join('L')}`

function sideWall(line: string, light: string): string {
  const rail = (down: number) =>
    `<path d="${path(onWall(0, down), onWall(1, down), onWall(1, down + 0.026), onWall(0, down + 0.014))}Z" fill="#b07a38" stroke="${line}" stroke-width="2.500"/>`
  const screen = ([far, near]: readonly [number, number]) => {
    const [middle, half] = [(far + near) / 2, (SCREEN_TOP + SCREEN_FOOT) / 2]
    const frame = path(
      onWall(far, SCREEN_TOP),
      onWall(near, SCREEN_TOP),
      onWall(near, SCREEN_FOOT),
      onWall(far, SCREEN_FOOT),
    )
    const bars = [
      path(onWall(middle, SCREEN_TOP), onWall(middle, SCREEN_FOOT)),
      ...[SCREEN_TOP + 0.15, half, SCREEN_FOOT - 0.15].map((down) => path(onWall(far, down), onWall(near, down))),
    ]
    return [
      `<path d="${frame}Z" fill="${light}" opacity=".5"/>`,
      stroke(bars.join(''), line, 4, 0.8),
      `<path d="${frame}Z" fill="none" stroke="${line}" stroke-width="7" stroke-linejoin="round"/>`,
    ].join('')
  }
  return [...SCREENS.map(screen), rail(0.12), rail(0.86)].join('')
}

/** Draws a treasure on a pillar of lacquer. */
function onPillar(name: string, x: number, foot: number, wide: number): string {
  const [half, high] = [wide * 0.36, wide * 1.7]
  const top = foot - high
  return [
    `<ellipse cx="${x}" cy="${foot}" rx="${wide * 0.62}" ry="${wide * 0.13}" fill="#000" opacity=".3"/>`,
    `<path d="M${x - half} ${top}H${x + half}L${x + half * 1.16} ${foot}H${x - half * 1.16}Z" fill="url(#pillar)" stroke="#2c0e14" stroke-width="4"/>`,
    ...[foot - 12, top + 14].map(
      (y) =>
        `<rect x="${x - half * 1.24}" y="${y}" width="${half * 2.48}" height="${wide * 0.13}" rx="3" fill="url(#band)" stroke="#2c0e14" stroke-width="3"/>`,
    ),
    `<ellipse cx="${x}" cy="${top}" rx="${wide * 0.52}" ry="${wide * 0.14}" fill="url(#band)" stroke="#2c0e14" stroke-width="4"/>`,
    `<circle cx="${x}" cy="${top - wide * 0.42}" r="${wide * 0.8}" fill="url(#shine)" opacity=".5"/>`,
    thing(name, x - wide / 2, top - wide * 0.93, wide),
  ].join('')
}

export function treasureHall(tones: Tones): Drawing {
  const { ceiling, wall, floor, carpet, pillar, light, line } = tones
  const { left, right, top, bottom } = END
  const mirror = (drawn: string) => `${drawn}<g transform="matrix(-1 0 0 1 ${WIDTH} 0)">${drawn}</g>`
  const beams = [0.25, 0.5, 0.8].map((near) => {
    const [x, y] = onWall(near, 0)
    return stroke(`M${x.toFixed(0)} ${y.toFixed(0)}H${(WIDTH - x).toFixed(0)}`, line, 8 + near * 14)
  })
  const planks = times(11, (at) =>
    stroke(`M${left + at * 42} ${bottom}L${(at - 5) * 210 + WIDTH / 2} ${HEIGHT}`, line, 3, 0.4),
  )
  const column = [
    `<rect x="-26" width="70" height="1050" fill="url(#pillar)" stroke="${line}" stroke-width="4"/>`,
    ...[150, 178, 960].map(
      (y) => `<rect x="-28" y="${y}" width="75" height="15" fill="url(#band)" stroke="${line}" stroke-width="3"/>`,
    ),
    `<path d="M-30 1030H54L66 1072H-30Z" fill="${wall[0]}" stroke="${line}" stroke-width="4"/>`,
  ].join('')
  return composed(WIDTH, HEIGHT, () => [
    defs(
      linear('wall', wall),
      linear('floor', floor),
      linear('carpet', carpet),
      linear('pillar', [pillar[0], pillar[1], pillar[2], pillar[0]], ACROSS),
      linear('band', ['#8a5a1c', '#ffe9a0', '#c98a2c', '#7a4a14'], ACROSS),
      radial('shine', [`${light}ee`, `${light}66`, `${light}00`], 'cx="50%" cy="50%" r="50%"'),
    ),
    `<rect width="${WIDTH}" height="${HEIGHT}" fill="${ceiling}"/>`,
    times(7, (at) => stroke(`M${left + at * 70} ${top}L${(at - 3) * 190 + WIDTH / 2} -10`, line, 7)),
    ...beams,
    `<rect x="${left}" y="${top}" width="${right - left}" height="${bottom - top}" fill="url(#wall)"/>`,
    mirror(
      `<path d="${path(onWall(0, 0), onWall(1, 0), onWall(1, 1), onWall(0, 1))}Z" fill="url(#wall)"/>${sideWall(line, light)}`,
    ),
    `<path d="M${left} ${bottom}H${right}L${WIDTH} ${NEAR_FOOT}V${HEIGHT}H0V${NEAR_FOOT}Z" fill="url(#floor)"/>`,
    planks,
    `<path d="M262 ${bottom}H458L700 ${HEIGHT}H20Z" fill="url(#carpet)" stroke="${line}" stroke-width="4"/>`,
    stroke(`M274 ${bottom}L50 ${HEIGHT}M446 ${bottom}L670 ${HEIGHT}`, GOLD, 6, 0.9),
    `<ellipse cx="${WIDTH / 2}" cy="520" rx="420" ry="470" fill="url(#shine)" opacity=".55"/>`,
    `<ellipse cx="${WIDTH / 2}" cy="960" rx="330" ry="110" fill="url(#shine)" opacity=".6"/>`,
    ...SHOWN.flatMap(([x, foot, wide, one, other]) => [
      onPillar(one, x, foot, wide),
      onPillar(other, WIDTH - x, foot, wide),
    ]),
    mirror(column),
  ])
}

// ---------------------------------------------------------------- the shrine

const FOUND = ['混元幡', '昆仑钟', '九霄琴'] as const
const [NICHE, GAP] = [112, 14] as const

const niche = (name: string, at: number): string => {
  const [x, y] = [53 + at * (NICHE + GAP), 112]
  const inner = { x: x + 12, y: y + 14, size: NICHE - 24 } as const
  return [
    `<rect x="${x}" y="${y}" width="${NICHE}" height="${NICHE}" rx="6" fill="#2a100c"/>`,
    `<path d="M${x + 4} ${y + 4}L${inner.x} ${inner.y}V${inner.y + inner.size}L${x + 4} ${y + NICHE - 4}Z" fill="#6a3420"/>`,
    `<path d="M${x + NICHE - 4} ${y + 4}L${inner.x + inner.size} ${inner.y}V${inner.y + inner.size}L${x + NICHE - 4} ${y + NICHE - 4}Z" fill="#4a2014"/>`,
    `<rect x="${inner.x}" y="${inner.y}" width="${inner.size}" height="${inner.size}" fill="url(#lamp)"/>`,
    `<ellipse cx="${x + NICHE / 2}" cy="${y + NICHE - 12}" rx="40" ry="6" fill="#1a0806" opacity=".5"/>`,
    thing(name, x + 12, y + 12, 88),
    `<rect x="${x}" y="${y}" width="${NICHE}" height="${NICHE}" rx="6" fill="none" stroke="${GOLD}" stroke-width="5"/>`,
  ].join('')
}

const post = (x: number): string =>
  [
    `<rect x="${x}" y="66" width="36" height="634" fill="url(#post)" stroke="#2a0e0e" stroke-width="4"/>`,
    ...[92, 250, 660].map(
      (y) =>
        `<rect x="${x - 4}" y="${y}" width="44" height="14" rx="3" fill="url(#brass)" stroke="#5a3010" stroke-width="3"/>`,
    ),
  ].join('')

/** Draws the shrine: earlier finds stand on its shelf, and light falls through the round window behind the vessel. */
export function shrine(): Drawing {
  const [width, height] = [470, 700] as const
  const [x, y, r] = [235, 452, 168] as const
  const ribs = times(17, (at) => stroke(`M${235 + (at - 8) * 15} 14L${235 + (at - 8) * 27} 62`, '#7a4a14', 3, 0.55))
  const lattice = times(
    8,
    (at) =>
      `<path transform="rotate(${at * 45} ${x} ${y})" d="M${x} ${y - r}V${y - r + 46}M${x - 34} ${y - r + 46}H${x + 34}" fill="none" stroke="#7a2c1c" stroke-width="7"/>`,
  )
  return composed(width, height, () => [
    defs(
      linear('post', ['#4a1212', '#d8624a', '#a03428', '#4a1212'], ACROSS),
      linear('brass', ['#8a5a1c', '#ffe9a0', '#c98a2c', '#7a4a14'], ACROSS),
      linear('back', ['#3a1412', '#7a2c24', '#4a1816']),
      linear('tiles', ['#ffe08a', '#d8922e', '#8a5214']),
      linear('under', ['#1a0606cc', '#1a060600']),
      radial('lamp', ['#ffdf9a', '#b8702e', '#5a2a16'], 'cx="50%" cy="60%" r="70%"'),
      radial('moon', ['#fffbe4', '#ffdf94', '#e89a4a', '#a8502a'], 'cx="50%" cy="46%" r="56%"'),
    ),
    `<rect x="30" y="66" width="410" height="${height - 66}" fill="url(#back)"/>`,
    times(5, (at) => stroke(`M50 ${300 + at * 92}H420`, '#2a0c0a', 3, 0.5)),
    `<circle cx="${x}" cy="${y}" r="${r + 13}" fill="url(#tiles)" stroke="#3a1808" stroke-width="5"/>`,
    `<circle cx="${x}" cy="${y}" r="${r}" fill="url(#moon)" stroke="#3a1808" stroke-width="5"/>`,
    lattice,
    `<rect x="46" y="98" width="378" height="142" fill="#3a1410" stroke="#2a0e0e" stroke-width="4"/>`,
    ...FOUND.map(niche),
    '<path d="M40 232H430V250H40Z" fill="url(#tiles)" stroke="#3a1808" stroke-width="4"/><rect x="50" y="252" width="370" height="34" fill="url(#under)"/>',
    post(12) + post(422),
    '<rect x="30" y="66" width="410" height="40" fill="url(#under)"/>',
    '<path d="M132 12H338Q392 44 468 34Q462 70 436 82H34Q8 70 2 34Q78 44 132 12Z" fill="url(#tiles)" stroke="#3a1808" stroke-width="5" stroke-linejoin="round"/>',
    ribs,
    '<rect x="122" y="3" width="226" height="16" rx="8" fill="url(#brass)" stroke="#3a1808" stroke-width="4"/>',
    ...[30, 440].map((at) => `<g transform="translate(${at} 300) scale(.2)">${LANTERN}</g>`),
  ])
}

export const WARM: Tones = {
  ceiling: '#3a1620',
  wall: ['#5a2028', '#8a3a34'],
  floor: ['#c07a52', '#6a3028'],
  carpet: ['#b0342c', '#7a1c24'],
  pillar: ['#4a1418', '#d05a44', '#8a2c2a'],
  light: '#ffdf9a',
  line: '#2c0e14',
}
export const COOL: Tones = {
  ceiling: '#0e2634',
  wall: ['#143c4c', '#246470'],
  floor: ['#5a9aa0', '#1c4450'],
  carpet: ['#3c4a9a', '#20285c'],
  pillar: ['#0e3440', '#4aa49c', '#1f6468'],
  light: '#d4f6f0',
  line: '#081c28',
}
