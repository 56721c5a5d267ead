// Draws inner pills, soul flames, and remains of the great beasts.
import type { Material } from '../kit/icon-table'
import {
  around,
  at,
  band,
  carved,
  cloud,
  FLAME,
  flame,
  flat,
  GOLD,
  oval,
  PAPER,
  piece,
  RED,
  shine,
  sparkle,
  star,
  taiji,
  twice,
} from './brush'

const join = (...parts: string[]): string => parts.join('')
/**
 * Its place is fixed and does not follow an orb's radius. It sits about 114 units from (256, 256),
 * which keeps it inside even the smallest orb here, of radius 158.
 */
const gloss = '<ellipse cx="186" cy="166" rx="50" ry="30" fill="#fff" opacity=".85" transform="rotate(-32 186 166)"/>'
/**
 * Puts the body between the ball and the gloss, so the highlight lies over the markings. The body
 * is not clipped, so it has to fit inside the radius by itself.
 */
const orb = (material: Material, body: string, radius = 180) => join(oval(material, 256, 256, radius), body, gloss)

const murkyPill = orb(
  'bronze',
  flat('#3d4a3a', 'M100 300Q150 240 210 300Q260 350 320 290Q370 250 420 300Q400 430 256 436Q120 430 100 300Z', 0.6) +
    carved('M330 130L300 190L350 220M180 350L220 390', 11),
  172,
)
/**
 * Uses the default radius of 180. At y 330 the ball reaches from about x 92 to 420, so the lower
 * wave, from 120 to 396, stays within it.
 */
const clearPill = orb(
  'sky',
  band(
    '#ffffff',
    'M96 246Q150 196 206 246Q260 296 316 246Q370 196 416 246M120 330Q170 290 220 330Q270 370 320 330Q360 300 396 330',
    15,
    0,
  ),
)
const goldenPill = join(
  sparkle(86, 96, 44),
  sparkle(430, 130, 32),
  orb('gold', band('#b3201a', 'M256 246Q230 216 270 200Q320 204 306 262Q276 320 212 290Q160 240 210 174', 16, 0), 166),
  cloud('steel', 130, 470, 1.25),
  cloud('steel', 372, 476, 1.35),
)
/**
 * A petal's foot is at y 110 and the ball's top at y 98 (256 - 158), so the ball, painted later,
 * hides the join. A smaller radius would bring the feet into view.
 */
const jadePill = join(
  around(5, piece('cream', 'M256 20Q330 40 320 110H192Q182 40 256 20Z', 10), 256, 256),
  orb('jade', piece('cream', star(256, 270, 74, 5, 0.62), 9), 158),
)
/**
 * Built without orb, so it has no gloss over its sign. The spikes end at y 96, 14 units below the
 * top of the ball, which covers their feet.
 */
const primalPill = join(
  around(8, piece('violet', 'M214 96L256 -8L298 96Z', 10), 256, 256),
  oval('violet', 256, 256, 174),
  taiji(256, 256, 122, 30),
)

/**
 * Drawn round the point midway between the eyes, so x and y place the whole face. Both glints sit
 * 5 to the right of their eye's centre and 8 above it (-34 to -29, 34 to 39), as if lit from one
 * side.
 */
const eyes = (x: number, y: number, size = 1) =>
  at(
    x,
    y,
    '<ellipse cx="-34" rx="15" ry="22" fill="#21140f"/><ellipse cx="34" rx="15" ry="22" fill="#21140f"/><circle cx="-29" cy="-8" r="7" fill="#fff"/><circle cx="39" cy="-8" r="7" fill="#fff"/>' +
      carved('M-11 26Q0 38 11 26', 9),
    size,
  )
/**
 * The flame grows upwards from its foot at (256, 484), and size scales the pale core with it. At
 * 2.2 the core's tip is at 484 - 112 × 2.2, about y 238; at 2 it is at 260. Callers add the eyes
 * afterwards and must place them inside the core themselves.
 */
const soulFire = (material: Material, size = 2.2) =>
  at(
    256,
    484,
    piece(material, FLAME, 6) +
      flat(
        '#fffbe0',
        'M2 -112C10 -80 44 -66 44 -38C44 -14 22 -6 0 -6C-22 -6 -44 -14 -44 -38C-42 -60 -18 -62 2 -112Z',
        0.9,
      ),
    size,
  )

const lastWarmth = join(
  piece('night', 'M40 484Q60 400 150 410Q190 340 270 370Q350 340 380 410Q460 410 474 484Z'),
  at(
    256,
    430,
    piece('red', FLAME, 7) +
      flat('#ffd65a', 'M2 -104C8 -72 34 -62 34 -34C34 -14 18 -6 0 -6C-18 -6 -34 -14 -34 -36C-32 -56 -16 -62 2 -104Z'),
    1.7,
  ),
  eyes(256, 388, 0.84),
  band('#ff9a4a', 'M96 452H150M330 446H400M200 466H250', 13, 0),
)
/**
 * The face must fit the candle, which is 120 wide: at size 0.86 the eyes reach from about x 214 to
 * 298, inside 196 to 316. The flame's foot is 8 units above the top of the wax.
 */
const firstLight = join(
  piece('cream', 'M196 300H316V470H196Z'),
  piece('gold', 'M110 456H402L430 496H82Z'),
  eyes(256, 392, 0.86),
  carved('M226 300V330M286 300V346', 9),
  sparkle(120, 150, 38),
  sparkle(392, 200, 28),
  sparkle(376, 80, 22),
  flame('gold', 256, 292, 1.1),
)
const unquenched = join(
  soulFire('fire'),
  eyes(256, 396),
  band(
    '#8fd6ff',
    'M30 300Q120 250 180 310M340 250Q420 200 480 260M36 390Q90 360 130 396M390 360Q440 336 480 366',
    17,
    8,
  ),
)
const greenEmbers = join(
  flame('jade', 136, 480, 1.25, -10),
  flame('jade', 380, 480, 1.35, 12),
  soulFire('jade', 2),
  eyes(256, 400, 0.9),
)
const burningHeart = join(
  flame('red', 256, 200, 0.96),
  flame('fire', 176, 210, 0.7, -20),
  flame('fire', 336, 210, 0.7, 20),
  piece('red', 'M256 486C90 370 40 290 60 220C84 144 190 140 256 226C322 140 428 144 452 220C472 290 422 370 256 486Z'),
  eyes(256, 310, 1.1),
  shine('M92 250Q104 206 146 196', 17),
)
/**
 * The moon is two arcs between the same two points, the outer of radius 210 and the inner of 176.
 * Those points are about 327 apart, so the inner radius must stay above 164, or SVG enlarges it
 * and the sickle changes shape.
 */
const nightLight = join(
  piece('gold', 'M350 36A210 210 0 1 0 470 340A176 176 0 1 1 350 36Z'),
  at(
    320,
    390,
    piece('sky', FLAME, 8) +
      flat(
        '#fffbe0',
        'M2 -104C8 -72 34 -62 34 -34C34 -14 18 -6 0 -6C-18 -6 -34 -14 -34 -36C-32 -56 -16 -62 2 -104Z',
        0.85,
      ),
    1.36,
  ),
  eyes(320, 350, 0.66),
)
/**
 * The face is dark by default and would be lost on the night disc, so its colour is swapped in the
 * finished text. The swap looks for '#21140f' exactly; if eyes used another dark, nothing would
 * match and that colour would stay.
 */
const whirl = join(
  oval('night', 256, 262, 210),
  band(
    '#b57aee',
    'M256 262Q230 230 274 214Q330 220 316 284Q284 350 206 318Q140 260 196 184Q276 116 372 186Q440 280 376 380Q290 460 166 410Q60 330 96 206',
    27,
    0,
  ),
  eyes(256, 262, 0.8).replaceAll('#21140f', '#ffffff'),
  flame('violet', 256, 84, 0.5),
)
const nineLights = join(
  around(9, flame('gold', 256, 116, 0.5), 256, 262),
  oval('fire', 256, 262, 124),
  eyes(256, 252, 1.1),
  shine('M156 250Q166 200 206 174'),
)
/**
 * Six tails share one root at (256, 400). They are 24 degrees apart, except for 32 between the
 * middle two. The head is painted after them and covers the root.
 */
const foxFire = join(
  ...[-64, -40, -16, 16, 40, 64].map((turn) =>
    at(
      256,
      400,
      piece('sky', 'M-30 0Q-64 -170 0 -300Q64 -170 30 0Z', 9) +
        flat('#ffffff', 'M-17 -220Q-6 -268 0 -292Q6 -268 17 -220Q0 -200 -17 -220Z'),
      1,
      turn,
    ),
  ),
  piece('cream', 'M106 236L134 330Q130 450 256 492Q382 450 378 330L406 236L312 290H200Z'),
  flat('#f2a0b0', 'M130 272L150 322L186 300ZM382 272L362 322L326 300Z'),
  flat(
    '#21140f',
    'M176 372Q206 346 232 376Q206 388 176 372ZM336 372Q306 346 280 376Q306 388 336 372ZM240 436H272L256 456Z',
  ),
  flat(RED, 'M256 306L268 332L256 352L244 332Z'),
)
const dragonsCandle = join(
  around(2, ''),
  flame('fire', 256, 490, 2.5),
  piece('gold', 'M60 300Q150 190 256 190Q362 190 452 300Q362 410 256 410Q150 410 60 300Z'),
  oval('red', 256, 300, 92, 92, 10),
  flat('#21140f', 'M256 214Q290 300 256 386Q222 300 256 214Z'),
  shine('M194 276Q204 240 232 226'),
)

// ---------------------------------------------------------------- remains of beasts

const fang = (material: Material, body: string) =>
  join(piece(material, 'M150 60Q260 10 380 70Q440 260 200 496Q230 330 140 250Q100 140 150 60Z'), body)
const bladeFang = fang(
  'steel',
  piece('gold', 'M128 40Q260 -16 398 50L392 130Q260 70 132 130Z') +
    oval('red', 262, 68, 27, 27, 8) +
    carved('M300 160Q310 290 236 400', 12) +
    shine('M190 170Q250 260 232 360'),
)
/**
 * The flames come before the tooth, so it stands in front of them. The wooden cap goes in as part
 * of the body, which fang paints over the tooth.
 */
const smokeFang = join(
  flame('fire', 130, 480, 1.2, -12),
  flame('fire', 392, 480, 1.3, 10),
  fang(
    'cream',
    carved('M300 110Q316 270 226 420', 12) + piece('wood', 'M128 50Q260 -6 398 60L390 110Q260 60 134 112Z'),
  ),
)

/**
 * Unlike the shapes meant for at, this one is in canvas coordinates, with its middle near (256,
 * 256) and not at 0,0.
 */
const scaleShape = 'M256 20Q420 60 450 210Q450 390 256 496Q62 390 62 210Q92 60 256 20Z'
const steelScale = join(
  piece('steel', scaleShape),
  piece('sky', 'M256 90Q370 120 388 226Q384 346 256 424Q128 346 124 226Q142 120 256 90Z', 10),
  carved('M256 100V414M256 180L150 250M256 180L362 250M256 270L180 330M256 270L332 330', 11),
  shine('M96 210Q110 110 190 70', 17),
)
/**
 * The added translate brings the middle of the scale to 0,0 before it is resized, since SVG
 * applies the last transform first. In the front one, (256, 20) becomes (0, -236), then about (0,
 * -175), and lands near (256, 125). The replace needs the very text at writes: a size changed in
 * one place but not in the other matches nothing, and the scale is drawn far off its spot without
 * an error.
 */
const smokeScale = join(
  at(150, 250, piece('gold', scaleShape), 0.58, -14).replace('scale(0.58)', 'scale(.58) translate(-256 -256)'),
  at(362, 250, piece('gold', scaleShape), 0.58, 14).replace('scale(0.58)', 'scale(.58) translate(-256 -256)'),
  at(
    256,
    300,
    piece('fire', scaleShape) + carved('M256 90V420M160 160Q256 230 352 160M140 260Q256 340 372 260', 14),
    0.74,
  ).replace('scale(0.74)', 'scale(.74) translate(-256 -256)'),
)

/**
 * Drawn round 0,0 so it can be turned in place. The lower knobs are the upper ones turned half
 * round, and the shaft narrows from 88 to 72.
 */
const KNUCKLE =
  'M-44 -150Q-96 -156 -90 -206Q-70 -246 -28 -230Q0 -264 34 -236Q80 -246 92 -204Q96 -156 44 -150L36 150Q96 156 90 206Q70 246 28 230Q0 264 -34 236Q-80 246 -92 204Q-96 156 -36 150Z'
const swordBone = at(
  256,
  256,
  join(
    piece('cream', KNUCKLE),
    piece('steel', 'M-28 -110H28L20 90L0 130L-20 90Z', 9),
    piece('gold', 'M-54 -130H54V-100H-54Z', 8),
  ),
  1,
  40,
)
const smokeBone = join(
  band('#d7dde8', 'M70 130Q20 60 90 30Q160 20 150 80M430 420Q500 430 480 360', 21, 8),
  at(256, 256, piece('wood', KNUCKLE) + band(GOLD, 'M-40 -60H40M-40 0H40M-40 60H40', 15, 7), 0.94, -40),
  flame('fire', 400, 190, 0.8, 20),
)

/**
 * Shared by both eyes. It is 166 high above and below y 256, which leaves 36 round an iris of
 * radius 130.
 */
const lid = 'M20 256Q130 90 256 90Q382 90 492 256Q382 422 256 422Q130 422 20 256Z'
const fierceEye = join(
  piece('steel', 'M40 130L256 60L472 130L420 180L256 130L92 180Z'),
  piece('cream', lid),
  oval('red', 256, 256, 130, 130, 10),
  flat('#21140f', star(256, 256, 112, 4, 0.24)),
  shine('M176 220Q190 170 232 156'),
)
const smokyEye = join(
  twice(flame('gold', 120, 176, 0.84, -20)),
  flame('fire', 256, 130, 0.72),
  piece('gold', lid),
  oval('jade', 256, 256, 130, 130, 10),
  flat('#21140f', 'M256 140Q300 256 256 372Q212 256 256 140Z'),
  shine('M176 220Q190 170 232 156'),
)

/**
 * The middle dot is allowed inside a JavaScript identifier, so these keys need no quotes. A bullet
 * in its place would need them.
 */
export const things = {
  浊丹: murkyPill,
  清丹: clearPill,
  金丹: goldenPill,
  玉丹: jadePill,
  元丹: primalPill,
  魂火·余温: lastWarmth,
  魂火·微明: firstLight,
  魂火·不熄: unquenched,
  魂火·青烬: greenEmbers,
  魂火·焚心: burningHeart,
  魂火·照夜: nightLight,
  魂火·归墟: whirl,
  魂火·九曜: nineLights,
  魂火·九尾狐火: foxFire,
  魂火·烛龙之照: dragonsCandle,
  睚眦之齿: bladeFang,
  睚眦之鳞: steelScale,
  睚眦之骨: swordBone,
  睚眦之瞳: fierceEye,
  狻猊之齿: smokeFang,
  狻猊之鳞: smokeScale,
  狻猊之骨: smokeBone,
  狻猊之瞳: smokyEye,
}
void PAPER
