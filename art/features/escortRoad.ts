// The road for the guild's treasure: out of the wilds, over a river and through woods, to the guild's gate.
import { composed, type Drawing, type Pictures } from '../drawing'
import { mixed, roof } from '../kit/land/ink'
import { defs, linear, type Random, radial, randomFrom, stroke, times } from '../kit/svg'
import { EVERGREEN, WOODS, woodTree } from '../lands'
import { letters } from '../letters'

/** boxes move straight down the middle of their lanes, so the trails below them may bend only a little */
const [WIDTH, HEIGHT, LANES, LANE, FIRST] = [700, 1100, 6, 116, 60] as const
const SWING = 18
const laneAt = (lane: number): number => FIRST + lane * LANE
const trailAt = (lane: number, y: number): number =>
  laneAt(lane) + SWING * Math.sin(y / (74 + (lane % 3) * 13) + lane * 2.1)

const trail = (lane: number, aside = 0): string =>
  `M${Array.from({ length: HEIGHT / 20 + 1 }, (_, i) => `${(trailAt(lane, i * 20) + aside).toFixed(1)} ${i * 20}`).join('L')}`
/** crossings to the next trail */
const CROSSINGS: readonly (readonly [lane: number, y: number])[] = [
  [0, 420],
  [1, 130],
  [2, 520],
  [3, 150],
  [4, 440],
  [1, 740],
  [3, 800],
  [0, 950],
  [4, 900],
]
const crossing = ([lane, y]: (typeof CROSSINGS)[number]): string =>
  `M${trailAt(lane, y).toFixed(0)} ${y}C${trailAt(lane, y).toFixed(0)} ${y + 60} ${trailAt(lane + 1, y + 110).toFixed(0)} ${y + 50} ${trailAt(lane + 1, y + 110).toFixed(0)} ${y + 110}`

const RIVER = 322
const riverAt = (x: number): number => RIVER + 26 * Math.sin((x / WIDTH) * 9 - 2.4) + 10 * Math.sin(x / 60)
const river = (up = 0): string =>
  `M${Array.from({ length: 38 }, (_, i) => `${i * 20 - 20} ${(riverAt(i * 20 - 20) - up).toFixed(1)}`).join('L')}`

const bridge = (lane: number): string => {
  const x = Math.round(trailAt(lane, RIVER))
  const y = Math.round(riverAt(x))
  return [
    `<path d="M${x - 30} ${y - 36}H${x + 30}V${y + 36}H${x - 30}Z" fill="#c08a52" stroke="#5a3418" stroke-width="4" stroke-linejoin="round"/>`,
    stroke(
      times(5, (i) => `M${x - 28} ${y - 24 + i * 12}h56`),
      '#7a4a26',
      3,
    ),
    ...[-32, 32].map(
      (side) =>
        stroke(`M${x + side} ${y - 44}V${y + 40}`, '#5a3418', 9) +
        stroke(`M${x + side} ${y - 44}V${y + 38}`, '#e0b070', 4),
    ),
  ].join('')
}

const boulder = (x: number, y: number, size: number): string =>
  `<g transform="translate(${x.toFixed(0)} ${y.toFixed(0)}) scale(${size.toFixed(2)})"><ellipse cx="5" cy="10" rx="24" ry="8" fill="#2c5a4c" opacity=".35"/><path d="M-20 9Q-24-8-8-17Q8-24 18-8Q24 2 20 9Z" fill="#a7a89c" stroke="#4c564e" stroke-width="3"/><path d="M-14-2Q-10-12 2-14" fill="none" stroke="#f0eee0" stroke-width="4" stroke-linecap="round"/></g>`

/** a tent of robbers */
const tent = (x: number, y: number, size: number): string =>
  `<g transform="translate(${x} ${y}) scale(${size})" stroke="#3c1c1a" stroke-width="4" stroke-linejoin="round"><ellipse cx="6" cy="2" rx="56" ry="12" fill="#2c5a4c" stroke="none" opacity=".5"/><path d="M-44 0L0-62L44 0Z" fill="#b8473a"/><path d="M-14 0L0-62L14 0Z" fill="#4a1f24"/><path d="M0-62V-92"/><path d="M2-92L32-84L2-74Z" fill="#2c2430"/></g>`

/** Draws plants between the trails and at both sides. */
function cover(random: Random): string {
  const grown = Array.from({ length: LANES + 1 }, (_, gap) => {
    const isEdge = gap === 0 || gap === LANES
    return Array.from({ length: isEdge ? 30 : 15 }, (_, i) => {
      const y = (i + 0.3 + random() * 0.5) * (HEIGHT / (isEdge ? 30 : 15))
      const x = laneAt(gap) - LANE / 2 + (random() - 0.5) * (isEdge ? 20 : 10)
      return { x, y, what: random(), isEdge }
    })
  })
    .flat()
    .filter(({ x, y }) => Math.abs(y - riverAt(x)) > 44)
    .filter(
      ({ x, y, isEdge }) =>
        isEdge ||
        CROSSINGS.every(([lane, at]) => Math.abs(laneAt(lane) + LANE / 2 - x) > 40 || y < at - 6 || y > at + 128),
    )
    .sort((a, b) => a.y - b.y)
  return grown
    .map(({ x, y, what, isEdge }) => {
      if (what > 0.84) {
        return boulder(x, y, isEdge ? 1 : 0.7)
      }
      const isFir = what < 0.42
      const tones = isFir ? EVERGREEN : (WOODS[what > 0.78 ? 3 : Math.floor(what * 10) % 3] ?? WOODS[0])
      const size = (isEdge ? 22 : 17) + random() * 6
      return `<ellipse cx="${(x + 7).toFixed(0)}" cy="${(y + 4).toFixed(0)}" rx="${(size * 1.2).toFixed(0)}" ry="${(size * 0.42).toFixed(0)}" fill="#2c5a4c" opacity=".4"/>${woodTree(x, y, size, tones, isFir)}`
    })
    .join('')
}

const track = (): Drawing => {
  const random = randomFrom('the way home')
  const trails = Array.from({ length: LANES }, (_, lane) => trail(lane)).join('')
  const links = CROSSINGS.map(crossing).join('')
  const ruts = Array.from({ length: LANES }, (_, lane) => trail(lane, -15) + trail(lane, 15)).join('')
  const pebbles = times(150, () => {
    const lane = Math.floor(random() * LANES)
    const y = random() * HEIGHT
    return `<ellipse cx="${(trailAt(lane, y) + random() * 42 - 21).toFixed(0)}" cy="${y.toFixed(0)}" rx="${(2 + random() * 3).toFixed(1)}" ry="2" fill="${random() > 0.5 ? '#fffbe4' : '#b89662'}"/>`
  })
  return composed(WIDTH, HEIGHT, () => [
    defs(linear('meadow', ['#8fae6e', '#a9cf7c', '#b4d684', '#9cc97a'])),
    `<rect width="${WIDTH}" height="${HEIGHT}" fill="url(#meadow)"/>`,
    times(40, () => {
      const [x, y, wide] = [random() * WIDTH, random() * HEIGHT, 40 + random() * 70]
      return `<ellipse cx="${x.toFixed(0)}" cy="${y.toFixed(0)}" rx="${wide.toFixed(0)}" ry="${(wide * 0.4).toFixed(0)}" fill="${random() > 0.5 ? '#c4e08e' : '#7fae6c'}" opacity=".5"/>`
    }),
    stroke(links, '#8a7a44', 42) + stroke(trails, '#8a7a44', 66),
    stroke(links, '#e6cd96', 32) + stroke(trails, '#e6cd96', 56),
    stroke(trails, '#f6e6bc', 30),
    stroke(ruts, '#c7a468', 5, 0.7),
    pebbles,
    ...[
      ['#6f9a5c', 78],
      ['#efe4b8', 66],
      ['#4f9ab6', 54],
      ['#7fc4d2', 34],
    ].map(([colour, wide]) => stroke(river(), String(colour), Number(wide))),
    stroke(river(6), '#d4f2f0', 4, 0.9),
    times(LANES, bridge),
    cover(random),
    tent(640, 176, 0.7) + tent(62, 246, 0.62),
  ])
}

// ---------------------------------------------------------------- both ends of the road

const [GATE, PLAQUE] = [150, 214] as const

const plaque = (words: string, y: number, face: string): string =>
  [
    `<rect x="${WIDTH / 2 - PLAQUE / 2}" y="${y}" width="${PLAQUE}" height="58" rx="10" fill="${face}" stroke="#3a1c0c" stroke-width="9"/>`,
    `<rect x="${WIDTH / 2 - PLAQUE / 2}" y="${y}" width="${PLAQUE}" height="58" rx="10" fill="none" stroke="#e8b550" stroke-width="4"/>`,
    letters(words, WIDTH / 2, y + 30, { size: 40, fill: '#fff6dc', outline: '#3a1c0c' }, PLAQUE - 24),
  ].join('')

/** a fence with a gap for each trail, below wild mountains */
const wilds = (): Drawing => {
  const random = randomFrom('stakes')
  const foot = 132
  const stakes = times(50, (i) => {
    const x = i * 14 + 7
    const isOpen = Array.from({ length: LANES }, (_, lane) => Math.abs(laneAt(lane) - x) < 33).some(Boolean)
    const top = foot - 52 - random() * 12
    return isOpen
      ? ''
      : `<path d="M${x - 7} ${foot}V${top.toFixed(0)}L${x} ${(top - 13).toFixed(0)}L${x + 7} ${top.toFixed(0)}V${foot}Z" fill="${i % 2 ? '#9a6a44' : '#86583a'}" stroke="#3a2018" stroke-width="3" stroke-linejoin="round"/>`
  })
  const peaks = (y: number, high: number, colour: string, step: number, from: number) =>
    `<path d="M-40 ${y}${times(9, (i) => `L${from + i * step} ${y - high * (0.55 + 0.45 * Math.abs(Math.sin(i * 2.3 + from)))}L${from + (i + 0.5) * step} ${y - high * 0.25}`)}L760 ${y}Z" fill="${colour}"/>`
  const beams = times(LANES, (lane) => {
    const x = laneAt(lane)
    return `<path d="M${x - 36} ${foot + 4}V${foot - 74}M${x + 36} ${foot + 4}V${foot - 74}" stroke="#3a2018" stroke-width="13"/><path d="M${x - 36} ${foot + 2}V${foot - 72}M${x + 36} ${foot + 2}V${foot - 72}" stroke="#b07c50" stroke-width="7"/>`
  })
  return composed(WIDTH, GATE, () => [
    defs(linear('dusk', ['#5c3f6c', '#b8687a', '#f0b088']), linear('shade', ['#2a1a2299', '#2a1a2200'])),
    `<rect width="${WIDTH}" height="${foot - 22}" fill="url(#dusk)"/>`,
    peaks(foot - 20, 92, '#7c4f78', 96, -30),
    peaks(foot - 18, 60, '#4a3258', 82, 10),
    `<rect y="${foot - 24}" width="${WIDTH}" height="26" fill="#6a5a44"/>`,
    `<rect y="${foot}" width="${WIDTH}" height="18" fill="url(#shade)"/>`,
    stakes,
    beams,
    `<path d="M-10 ${foot - 74}H710" stroke="#3a2018" stroke-width="16"/><path d="M-10 ${foot - 75}H710" stroke="#a87248" stroke-width="9"/>`,
    plaque('外域', 18, '#5c2430'),
  ])
}

const lantern = (x: number, y: number): string =>
  `<circle cx="${x}" cy="${y}" r="44" fill="url(#lamp)"/><path d="M${x} ${y - 30}V${y - 16}M${x} ${y + 16}V${y + 32}" stroke="#e8b550" stroke-width="4"/><ellipse cx="${x}" cy="${y}" rx="19" ry="17" fill="#e8482e" stroke="#6a100e" stroke-width="3.500"/><ellipse cx="${x}" cy="${y}" rx="8" ry="16" fill="#ffb45a"/>`

/** the guild's roofs in front of the ends of all trails */
const home = (): Drawing => {
  const [tiles, edge] = ['#1f6a74', '#f0c878']
  return composed(WIDTH, GATE, () => [
    defs(
      linear('wall', ['#fff4dc', '#e4cda0']),
      linear('gate', ['#c83a2c', '#7c1a18']),
      radial('lamp', ['#ffd68acc', '#ffb04a44', '#ffb04a00'], 'cx="50%" cy="50%" r="50%"'),
    ),
    `<rect x="-6" y="70" width="712" height="90" fill="url(#wall)" stroke="#3a2018" stroke-width="4"/>`,
    ...[100, 600].map((x) => roof(x, 82, 140, 40, tiles, edge)),
    `<path d="M150 150V74H550V150Z" fill="url(#gate)" stroke="#3a1010" stroke-width="5"/>`,
    roof(350, 68, 250, 56, mixed(tiles, '#0c2c38', 0.2), edge),
    stroke('M205 12H495', '#f0c878', 9),
    plaque('宗门宝库', 78, '#17424f'),
    lantern(196, 112) + lantern(504, 112) + lantern(44, 116) + lantern(656, 116),
  ])
}

export const pictures: Pictures = [
  [/guild_trans#track/, track],
  [/guild_trans#wilds/, wilds],
  [/guild_trans#gate/, home],
]
