// Draws frames for heads, with an empty middle.
import { around, at, band, box, CLOUD, carved, cloud, flat, leaf, oval, piece, sparkle, star, twice } from './brush'

const join = (...parts: string[]): string => parts.join('')
/**
 * The centre line of the band, not its rim: strokes spread evenly to both sides of it.
 */
const EDGE = box(14, 14, 484, 484, 60)
/** draws a round band that carries the frame's ornaments */
const edge = (dark: string, light: string, width = 40) =>
  join(
    `<path d="${EDGE}" fill="none" stroke="#21140f" stroke-width="${width + 18}"/>`,
    `<path d="${EDGE}" fill="none" stroke="${dark}" stroke-width="${width}"/>`,
    `<path d="${EDGE}" fill="none" stroke="${light}" stroke-width="${width * 0.36}"/>`,
  )

/**
 * The two nested lists pair each x with each y and give the four corners. flatMap keeps the result
 * one flat list of strings, which join needs.
 */
const plainWood = join(
  edge('#9a6230', '#cf9a5c'),
  ...[20, 492].flatMap((x) => [20, 492].map((y) => oval('bronze', x, y, 25, 25, 8))),
)

/**
 * The second stroke is turned into joints of the cane by a dash of 7 and a gap of 96, so a pole
 * from 8 to 504 gets marks starting at 8, 111, 214, 317 and 420. Round ends would stretch each
 * mark of 7 by 17 on both sides, hence their removal. Both replacements change only the first
 * match and do nothing, without an error, if carved writes its tag differently.
 */
const pole = (path: string) =>
  band('#4fae74', path, 36, 9) +
  carved(path, 34).replace('/>', ' stroke-dasharray="7 96"/>').replace('stroke-linecap="round"', '')
/**
 * The level poles are painted over the upright ones at the corners. The two leaves at the upper
 * right are the first two of the lower left given a half turn: 52 becomes 232 and 96 becomes 276.
 */
const bambooPoles = join(
  pole('M16 8V504'),
  pole('M496 8V504'),
  pole('M8 22H504'),
  pole('M8 490H504'),
  leaf(36, 470, 0.66, 52),
  leaf(30, 476, 0.6, 96),
  leaf(28, 470, 0.62, 8),
  leaf(478, 42, 0.66, 232),
  leaf(484, 36, 0.6, 276),
)

const flowingClouds = join(
  edge('#5fa9d6', '#e6f8ff'),
  cloud('steel', 96, 512, 1),
  cloud('sky', 206, 520, 0.7),
  cloud('steel', 428, 70, 0.86),
  at(40, 130, piece('sky', CLOUD), 0.5),
)

/**
 * The wings follow the edge so that they lie on top of the band. Their inner ends, at x 222 to 230
 * and mirrored, are hidden by the disc, which spans 202 to 310; the dark bird must come after that
 * disc.
 */
const goldenCrow = join(
  ...[-60, -30, 0, 30, 60].map((turn) => at(256, 62, piece('fire', 'M-22 -40L0 -72L22 -40Z', 8), 1, turn)),
  edge('#d98a1e', '#ffe48a'),
  twice(piece('gold', 'M222 50C150 60 90 40 44 -8C50 40 84 84 130 96C170 104 206 92 230 84Z')),
  oval('fire', 256, 50, 54),
  flat(
    '#21140f',
    'M230 60Q232 30 258 28Q268 16 284 24L296 32L280 36Q286 62 262 72L270 84M262 72L256 88M254 70L244 86Z',
  ),
  ...[20, 492].map((x) => piece('red', star(x, 492, 30, 4, 0.5), 8)),
)

/**
 * The crystal turns about 0, 0 near its foot, with the tip 130 above, so at size 0.9 the tip lies
 * 117 away from x, y. Turn comes before size here, unlike in at.
 */
const ice = (x: number, y: number, turn: number, size = 1) =>
  at(x, y, piece('sky', 'M-28 20L-34 -60L0 -130L34 -60L28 20Z') + carved('M0 -124V10', 8), size, turn)
/**
 * The upper right group is the lower left one after a half turn about the centre: 48, 470 at -20
 * becomes 464, 42 at 160. Change them in pairs to keep the balance.
 */
const hoarfrost = join(
  edge('#4f9fd4', '#f0fcff'),
  ice(48, 470, -20, 0.9),
  ice(92, 500, 24, 0.66),
  ice(44, 410, -46, 0.6),
  ice(464, 42, 160, 0.9),
  ice(418, 12, 204, 0.66),
  ice(468, 102, 134, 0.6),
  at(472, 470, around(6, band('#ffffff', 'M0 0V-50M0 -32L-14 -44M0 -32L14 -44', 11, 8), 0, 0)),
  sparkle(34, 40, 38),
)

/**
 * Row 0 has as many berries as there are rows, and each further row has one fewer, which gives a
 * bunch hanging to a point. Subtracting half of the last index centres a row: with 5 rows the
 * first lies at -68, -34, 0, 34 and 68, the last has one berry at 0, 120. Steps of 34 and 30 are
 * less than a berry's width of 42, so neighbours overlap.
 */
const cluster = (x: number, y: number, rows: number, size: number) =>
  at(
    x,
    y,
    join(
      ...Array.from({ length: rows }, (_, row) =>
        Array.from({ length: Math.max(1, rows - row) }, (_, i) =>
          oval(row % 2 ? 'pink' : 'violet', (i - (rows - row - 1) / 2) * 34, row * 30, 21, 21, 7),
        ).join(''),
      ),
    ),
    size,
  )
const wisteria = join(
  edge('#7a4a8e', '#c79adf', 34),
  band('#8a5526', 'M8 120Q24 16 130 16Q250 30 300 10Q400 4 504 60', 17, 8),
  leaf(140, 20, 0.5, 100),
  leaf(330, 10, 0.5, -110),
  cluster(70, 44, 5, 0.94),
  cluster(452, 44, 4, 0.94),
  cluster(172, 34, 3, 0.7),
  cluster(388, 26, 2, 0.8),
)

/**
 * The face is drawn around 0, 0, so horns and whiskers are mirrored by a scale of -1 on x. They
 * come first and the head covers their roots. Whoever uses it has to place it with at, as
 * dragonScales does.
 */
export const dragonFace = join(
  ...[1, -1].map(
    (side) =>
      `<g transform="scale(${side} 1)">${piece('cream', 'M22 -44Q40 -70 34 -96Q52 -92 58 -74Q74 -84 80 -98Q92 -60 56 -36Z', 8)}${band('#f0c050', 'M40 44Q110 20 150 54Q176 86 146 98', 12, 7)}</g>`,
  ),
  piece('fire', star(0, 4, 96, 12, 0.74), 9),
  piece('gold', 'M-56 -34Q0 -66 56 -34L62 8Q44 34 40 52Q20 76 0 76Q-20 76 -40 52Q-44 34 -62 8Z', 9),
  '<path d="M-46 -8L-12 4Q-24 18 -38 10ZM46 -8L12 4Q24 18 38 10Z" fill="#21140f"/><circle cx="-13" cy="44" r="6" fill="#21140f"/><circle cx="13" cy="44" r="6" fill="#21140f"/>',
  carved('M-26 60Q0 72 26 60', 8),
)
/**
 * The dashes have the same width, 46, as the dark colour of the edge, so they fill the band but
 * leave its outline free. Each scale takes 32 along the path, 6 drawn and 26 open.
 */
const dragonScales = join(
  edge('#b3241c', '#f0c050', 46),
  `<path d="${EDGE}" fill="none" stroke="#7d1616" stroke-width="46" stroke-dasharray="6 26" opacity=".8"/>`,
  ...[20, 492].map(
    (x) => piece('gold', `M${x} 450L${x + 34} 490L${x} 526L${x - 34} 490Z`, 8) + oval('jade', x, 490, 17, 17, 7),
  ),
  at(256, 66, dragonFace, 0.8),
)

/**
 * The tips are 116 apart, too far for the inner radius of 48, so SVG enlarges it to 58. The outer
 * arc reaches about -54 and the inner one -28, leaving the moon some 26 thick in the middle.
 */
const crescent = 'M30 -58A62 62 0 1 0 30 58A48 48 0 1 1 30 -58Z'
const frostMoon = join(
  edge('#7f9cc4', '#f4fbff'),
  at(462, 62, piece('cream', crescent), 1.1, 18),
  ...[60, 130, 200].map((x, i) => sparkle(x, 18 + (i % 2) * 14, 20 - 3 * i)),
  cloud('steel', 88, 510, 0.9),
  cloud('sky', 200, 520, 0.56),
)

/**
 * The flat foot lies 40 below the origin before scaling: at 474 and size 1 it stands at 514, at
 * 486 and size 0.66 at about 512, so both large waves of blueSea rest on the lower border.
 */
const wave = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    piece('sky', 'M-110 40Q-96 -44 -10 -62Q48 -70 62 -26Q30 -40 16 -12Q8 12 40 40Z') +
      carved('M-70 26Q-60 -18 -10 -34', 9),
    size,
  )
const blueSea = join(
  edge('#1f6f94', '#8fe0ea'),
  wave(114, 474, 1),
  wave(250, 486, 0.66),
  twice(wave(54, 444, 0.5)),
  oval('pink', 470, 46, 24),
  oval('cream', 428, 26, 16),
)

/**
 * Seven strokes share the foot at 0, 0, so x and y name the heart of the tuft. Size comes before
 * turn, the other way round from ice.
 */
const needles = (x: number, y: number, size: number, turn: number) =>
  at(x, y, around(7, band('#3f8f5c', 'M0 0V-74', 9, 6), 0, 0, -90), size, turn)
const pineWind = join(
  edge('#6a4326', '#b98a54', 34),
  band('#7a4a26', 'M8 150Q26 36 130 30Q230 24 300 10', 20, 8),
  needles(60, 64, 0.9, 20),
  needles(166, 54, 0.8, -10),
  needles(276, 40, 0.6, 14),
  needles(466, 466, 0.7, 160),
)

/**
 * One star is drawn at the top, 228 above the centre, and turned about 256, 256; it lands at 484,
 * 256, then 256, 484, then 28, 256.
 */
const starTower = join(
  edge('#2f2a6a', '#b9a8ff', 44),
  ...[0, 90, 180, 270].map((turn) => around(1, piece('gold', star(256, 28, 40, 5), 8), 256, 256, turn)),
  ...[20, 492].flatMap((x) => [20, 492].map((y) => piece('violet', star(x, y, 30, 4, 0.5), 7))),
  sparkle(150, 18, 18),
  sparkle(362, 18, 18),
)

/**
 * The origin is the middle of the lamp, and the cord reaches 92 above it. In lampLight the large
 * lamps hang from about 12 and the small ones from 20, both within the upper band.
 */
const lampOf = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    band('#8a5526', 'M0 -92V-44', 8, 6) +
      oval('red', 0, 0, 46, 42, 9) +
      carved('M-16 -38Q-26 0 -16 38M16 -38Q26 0 16 38', 7) +
      piece('gold', 'M-22 -48H22V-34H-22ZM-22 34H22V48H-22Z', 7),
    size,
  )
const lampLight = join(
  edge('#b5381f', '#ffd98a'),
  ...[40, 148, 256, 364, 472].map((x, i) => lampOf(x, 76 - (i % 2) * 10, i % 2 ? 0.5 : 0.7)),
  sparkle(30, 486, 24),
  sparkle(482, 486, 24),
)

/**
 * The dark shape fills the left half of the cream disc, gains a half circle of radius 22 on the
 * right above and loses one below. Its numbers are tied to the disc's centre 256, 30 and radius
 * 44.
 */
const firstOrder = join(
  edge('#3a2f2a', '#e6c98a', 50),
  twice(band('#e6c98a', 'M256 14C180 14 150 60 60 30M60 30C20 60 46 120 14 190', 12, 7)),
  oval('cream', 256, 30, 44),
  flat('#21140f', 'M256 -14A44 44 0 0 0 256 74A22 22 0 0 1 256 30A22 22 0 0 0 256 -14Z'),
  ...[20, 492].map((x) => oval('gold', x, 490, 24, 24, 8)),
)

export const things = {
  素木框: plainWood,
  青竹框: bambooPoles,
  流云框: flowingClouds,
  金乌框: goldenCrow,
  寒霜框: hoarfrost,
  紫藤框: wisteria,
  龙纹框: dragonScales,
  霜月框: frostMoon,
  碧海框: blueSea,
  松风框: pineWind,
  星阙框: starTower,
  灯火框: lampLight,
  混元框: firstOrder,
}
