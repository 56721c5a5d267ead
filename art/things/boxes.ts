// Draws containers with unknown contents: boxes, bags, eggs.
import type { Material } from '../kit/icon-table'
import {
  around,
  at,
  band,
  box,
  carved,
  flame,
  flat,
  GOLD,
  leaf,
  oval,
  PAPER,
  piece,
  RED,
  shine,
  sparkle,
  star,
  taiji,
  tassel,
  twice,
} from './brush'

const join = (...parts: string[]): string => parts.join('')

/**
 * Centred on 0, 0, about 180 wide and 236 high, so that smallEgg can turn an egg about its own
 * middle.
 */
const EGG = 'M0 -118C66 -118 94 -16 90 34C86 92 46 118 0 118C-46 118 -86 92 -90 34C-94 -16 -66 -118 0 -118Z'
/**
 * The zigzag is a band with a line of 0: both strokes are then 13 wide, and the white one covers
 * the ink. In eggBox the lowest points of the eggs reach y 332 to 354, below the gold rim at 276,
 * so the front wall must be painted after them to make them sit inside.
 */
const smallEgg = (material: 'jade' | 'sky' | 'fire', x: number, y: number, turn: number) =>
  at(
    x,
    y,
    piece(material, EGG) +
      band('#ffffff', 'M-74 10L-38 40L0 6L38 40L74 10', 13, 0) +
      shine('M-50 -20Q-40 -64 -16 -84', 12),
    1,
    turn,
  )
/** a box with one egg of three */
const eggBox = join(
  piece('wood', 'M70 110H442L470 232H42Z'),
  piece('red', 'M96 130H416L436 226H76Z', 9),
  smallEgg('jade', 146, 236, -12),
  smallEgg('fire', 366, 236, 12),
  smallEgg('sky', 256, 214, 0),
  piece('wood', 'M42 290H470L446 474H66Z'),
  piece('gold', 'M30 276H482V326H30Z', 10),
  piece('gold', star(256, 400, 54, 4, 0.5), 9),
  carved('M100 356L108 446M412 356L404 446', 10),
)

/** a box shut by the jaws of a beast */
const beastBox = join(
  twice(piece('gold', 'M110 150C60 120 50 60 84 14C104 60 150 70 196 96Z')),
  piece('violet', 'M60 250C60 120 150 74 256 74C362 74 452 120 452 250Z'),
  twice(
    flat('#ffd65a', 'M118 176L226 214Q196 246 156 230Q128 212 118 176Z') +
      '<circle cx="180" cy="212" r="13" fill="#21140f"/>',
  ),
  piece('night', 'M50 244H462V312H50Z'),
  ...[86, 152, 312, 378].map((x) => piece('cream', `M${x} 250H${x + 48}L${x + 24} 304Z`, 8)),
  piece('violet', 'M60 306H452V430Q452 478 404 478H108Q60 478 60 430Z'),
  piece('gold', 'M206 230H306V330L256 380L206 330Z'),
  oval('red', 256, 290, 28, 28, 9),
  carved('M110 350V436M402 350V436', 11),
)

/** a box with wheels inside and light behind them */
const wheelBox = (wall: Material, lid: Material, glass: Material) =>
  join(
    piece(wall, 'M256 40L466 140V376L256 480L46 376V140Z'),
    piece(lid, 'M256 40L466 140L256 244L46 140Z'),
    carved('M256 244V480', 11),
    piece(glass, 'M256 84L376 142L256 200L136 142Z', 9),
    at(
      150,
      302,
      around(8, piece('gold', 'M-15 -72H15L11 -48H-11Z', 7), 0, 0) +
        oval('gold', 0, 0, 54, 54, 9) +
        oval('night', 0, 0, 20, 20, 8),
      1,
    ).replace('scale(1)', 'skewY(26) scale(.94 1)'),
    at(
      366,
      300,
      around(6, piece('steel', 'M-15 -62H15L11 -38H-11Z', 7), 0, 0) +
        oval('steel', 0, 0, 44, 44, 9) +
        oval('night', 0, 0, 16, 16, 8),
      1,
    ).replace('scale(1)', 'skewY(-26) scale(.94 1)'),
    sparkle(256, 142, 40),
  )
/**
 * Both boxes from wheelBox differ in materials only. The wheels lean with the walls by a text
 * swap: at writes scale(1), and replace turns the first match, which is the outer group, into a
 * skew. A skew of 26 degrees falls 0.49 per unit, close to the lid's edge, which falls 104 over
 * 210. If at wrote its transform otherwise, or the size passed were not 1, nothing would match and
 * the wheels would stay flat. brocadeBox flattens its flower the same way, by way of scale(0.8).
 */
const gearBox = wheelBox('bronze', 'gold', 'sky')
/** for awakened things */
const divineBox = wheelBox('red', 'gold', 'pink')

/** a small round box of brocade */
const brocadeBox = join(
  piece('red', 'M50 250V366Q50 470 256 470Q462 470 462 366V250Z'),
  oval('red', 256, 250, 206, 106),
  `<ellipse cx="256" cy="250" rx="166" ry="80" fill="none" stroke="${GOLD}" stroke-width="12"/>`,
  at(
    256,
    250,
    at(0, 0, around(6, piece('pink', 'M0 -14C-40 -40 -34 -92 0 -104C34 -92 40 -40 0 -14Z', 9), 0, 0)),
    0.8,
  ).replace('scale(0.8)', 'scale(.92 .5)'),
  oval('gold', 256, 250, 26, 17, 9),
  band(GOLD, 'M56 330Q110 420 256 420Q402 420 456 330', 15, 0),
  oval('jade', 256, 128, 52, 50),
  shine('M232 112Q240 94 258 92', 12),
  tassel(388, 380, 0.95, 'gold'),
)

/**
 * The cord lies over the place where neck and body meet, so it must come after both. The two small
 * stars are outlines that each begin with M and end with Z, which is why they can be added
 * together and filled as one path.
 */
const fortuneBag = join(
  piece('red', 'M174 134Q120 60 164 30Q210 60 256 26Q302 60 348 30Q392 60 338 134Z'),
  piece('red', 'M180 150H332Q466 240 456 366Q440 486 256 486Q72 486 56 366Q46 240 180 150Z'),
  band(GOLD, 'M170 146Q256 172 342 146', 24),
  band(GOLD, 'M320 156Q388 180 384 240M300 160Q340 200 330 250', 12, 8),
  shine('M92 350Q92 280 150 226', 18),
  taiji(256, 338, 84, 20),
  flat(GOLD, star(118, 430, 17, 4, 0.4) + star(392, 420, 17, 4, 0.4)),
)

/**
 * The pills must not move much closer: the upper one lies 86 from each lower one, more than the
 * two radii of 42 together, so the fills stay apart while the outlines, 4.5 further out on each
 * side, overlap. The upper pill is painted last and its outline wins.
 */
const pillPouch = join(
  band(RED, 'M180 176Q60 120 90 60Q130 30 200 160M332 176Q452 120 422 60Q382 30 312 160', 17),
  piece('jade', 'M148 170L120 96L186 122L256 84L326 122L392 96L364 170Z'),
  piece('jade', 'M146 190H366L444 424Q440 476 380 476H132Q72 476 68 424Z'),
  piece('gold', 'M138 162H374V204H138Z', 10),
  `<path d="M174 236H338L396 414Q392 440 364 440H148Q120 440 116 414Z" fill="none" stroke="${PAPER}" stroke-width="11" stroke-dasharray="24 17" opacity=".8"/>`,
  oval('fire', 206, 360, 42, 42, 9),
  oval('gold', 306, 360, 42, 42, 9),
  oval('pink', 256, 290, 42, 42, 9),
)

/**
 * Unlike EGG, this outline is in the coordinates of the whole square, from y 34 to 486, so it has
 * to be moved to 0, 0 before it can be scaled about its middle.
 */
const SHELL = 'M256 34C372 34 428 220 424 320C416 430 346 486 256 486C166 486 96 430 88 320C84 220 140 34 256 34Z'
/** an egg with a heart */
const livingEgg = join(
  piece('jade', SHELL),
  flat('#ffffff', 'M150 356Q130 290 176 274Q200 200 276 214Q340 196 356 268Q400 288 372 350Q262 410 150 356Z', 0.35),
  piece(
    'red',
    'M256 376C190 330 180 290 200 268C222 248 246 258 256 282C266 258 290 248 312 268C332 290 322 330 256 376Z',
    9,
  ),
  band(
    '#ffffff',
    'M126 206Q140 180 154 206M190 130Q204 104 218 130M300 120Q314 94 328 120M356 200Q370 174 384 200',
    12,
    0,
  ),
  shine('M140 230Q156 130 210 84', 20),
)

/**
 * Straw is painted before and after the egg, which makes the egg sit in the nest. The inner at
 * moves 256, 262 to the origin and the outer one brings it back at 0.88, so the top of the shell
 * goes from y 34 to about 61. The spots are not scaled with it: their places are final ones, and
 * must stay inside the smaller shell.
 */
const plainEgg = join(
  band('#c99a4a', 'M60 430Q150 380 260 436M200 460Q320 390 452 430M80 462Q260 400 430 466', 25, 9),
  at(256, 262, at(-256, -262, piece('cream', SHELL)), 0.88),
  ...[
    [190, 190, 19],
    [300, 140, 15],
    [330, 240, 21],
    [230, 290, 17],
    [160, 320, 14],
    [310, 340, 16],
  ].map(([x = 0, y = 0, r = 0]) => `<ellipse cx="${x}" cy="${y}" rx="${r}" ry="${r * 0.8}" fill="#b8834a"/>`),
  shine('M156 230Q170 140 216 104', 18),
  band('#e8c06a', 'M50 452Q170 420 256 466Q352 420 462 452M90 492Q256 446 422 492', 25, 9),
)

/** jade that grows behind the shell */
const jadeEgg = join(
  piece('violet', 'M170 240L200 110L256 40L312 110L342 240Z'),
  carved('M200 110L256 150L312 110M256 40V240', 9),
  piece('violet', 'M96 260L110 160L164 116L196 250Z'),
  piece('violet', 'M416 260L402 160L348 116L316 250Z'),
  piece(
    'gold',
    'M88 262L134 220L170 270L214 214L256 272L300 214L344 270L380 220L424 262C436 420 352 486 256 486C160 486 76 420 88 262Z',
  ),
  carved('M170 270L190 330M344 270L326 340L350 380', 10),
  shine('M118 310Q130 400 190 440', 18),
  sparkle(430, 90, 34),
  sparkle(84, 70, 24),
)

/**
 * Lid and body are separate pieces with a gap of about 30 between them. The gold plate is painted
 * after both and bridges the gap, and the keyhole follows the plate or it would be hidden.
 */
const boxShard = join(
  piece('wood', 'M60 236L120 110Q256 50 392 96L352 160L396 206L320 250Z'),
  band(GOLD, 'M150 108L120 232M286 78L260 244', 21, 8),
  piece('wood', 'M50 266L312 282L290 340L340 378L280 420L296 474L70 456Z'),
  piece('gold', 'M146 236H216V330L181 356L146 330Z', 10),
  `<circle cx="181" cy="292" r="13" fill="#21140f"/>`,
  sparkle(420, 300, 46),
  sparkle(400, 420, 26),
)

/**
 * The values are finished strings, put together once when the module loads. They hold no svg
 * element of their own, and a fill such as url(#wood) needs a gradient with that id in the
 * document where the markup is placed.
 */
export const things = {
  血蛋自选匣: eggBox,
  兽魂宝匣: beastBox,
  天工宝匣: gearBox,
  天工神匣: divineBox,
  灵宝锦匣: brocadeBox,
  乾坤福袋: fortuneBag,
  丹药锦囊: pillPouch,
  灵蛋: livingEgg,
  凡兽蛋: plainEgg,
  蛋中存玉: jadeEgg,
  宝匣残片: boxShard,
}
void [box, flame, leaf]
