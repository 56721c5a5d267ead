// Draws pills and drops, and the stones and metals for gear, beasts and souls.
import {
  around,
  at,
  band,
  carved,
  flame,
  flat,
  GOLD,
  leaf,
  oval,
  PAPER,
  piece,
  polygon,
  shine,
  sparkle,
  star,
  twice,
} from './brush'

const join = (...parts: string[]): string => parts.join('')
/**
 * The tilt uses the same x, y as its centre, so the gloss turns in place. The size changes the
 * radii but not the position: 0.8 gives 35.2 by 20.8. Call it after the pill it lies on.
 */
const gloss = (x: number, y: number, size = 1) =>
  `<ellipse cx="${x}" cy="${y}" rx="${44 * size}" ry="${26 * size}" fill="#fff" opacity=".85" transform="rotate(-32 ${x} ${y})"/>`

/**
 * Each gloss sits 40 left of and 50 above its pill's centre and is drawn before the next pill. The
 * lower pills are 220 apart with radii of 112, so they overlap by 4. The three curls are one path,
 * the lower two being the first moved by 110 to either side and 184 down, so a moved pill needs
 * its curl moved too.
 */
const dewPills = join(
  oval('jade', 256, 152, 112),
  gloss(216, 102, 0.8),
  oval('jade', 146, 336, 112),
  gloss(106, 286, 0.8),
  oval('jade', 366, 336, 112),
  gloss(326, 286, 0.8),
  band(
    '#e6fff0',
    'M196 170Q226 136 256 170Q286 204 316 170M86 354Q116 320 146 354Q176 388 206 354M306 354Q336 320 366 354Q396 388 426 354',
    13,
    0,
  ),
)

/**
 * The rays start 194 from the centre and end at 262, so they stand clear of the pill's radius of
 * 180. Their tips go past the 512 square, to y -6, but stay inside the margin that index.ts leaves
 * from -34.
 */
const breakingPill = join(
  around(9, piece('gold', 'M222 62L256 -6L290 62Z', 10), 256, 256),
  oval('gold', 256, 256, 180),
  piece('fire', 'M300 92L196 262H258L206 424L338 224H272L322 104Z'),
  gloss(176, 160, 1.1),
)

/**
 * Sets both the number of petals and the angle between them, 360 / 9 = 40, so the ring stays even.
 * Keep it a multiple of 3, or the colour pattern will not close.
 */
const NINE = 9
/**
 * Petals 1, 4 and 7 are cream, at 40, 160 and 280 degrees, and the others pink. They begin 112
 * from the centre, so the red pill of radius 132, painted after them, covers their inner ends.
 */
const ninefoldPill = join(
  ...Array.from({ length: NINE }, (_, i) =>
    at(
      256,
      256,
      piece(i % 3 === 1 ? 'cream' : 'pink', 'M0 -112C-62 -140 -64 -216 0 -250C64 -216 62 -140 0 -112Z'),
      1,
      (i * 360) / NINE,
    ),
  ),
  oval('red', 256, 256, 132),
  band('#ffd9a0', 'M256 256Q236 226 270 216Q316 220 304 272Q280 322 220 298Q176 254 218 196Q270 158 330 196', 15, 0),
  gloss(202, 182, 0.8),
)

/** with the wings of a phoenix */
const revivingPill = join(
  `<ellipse cx="256" cy="74" rx="96" ry="30" fill="none" stroke="#21140f" stroke-width="40"/><ellipse cx="256" cy="74" rx="96" ry="30" fill="none" stroke="${GOLD}" stroke-width="19"/>`,
  twice(
    join(
      piece(
        'fire',
        'M214 250C140 130 60 90 4 96C8 130 18 150 34 166C20 168 12 174 10 182C20 216 36 234 58 246C46 250 40 258 40 268C56 300 84 318 112 322C106 330 106 338 110 348C140 366 180 366 216 352Z',
      ),
      carved('M40 158Q120 176 190 246M56 236Q120 240 184 282M110 316Q150 316 190 310', 10),
    ),
  ),
  oval('red', 256, 300, 138),
  band('#ffe9a0', 'M180 310Q218 270 256 310Q294 350 332 310', 17, 0),
  gloss(202, 232, 0.9),
)

/**
 * The glass starts at y 84 and covers the stopper's lower end at 92. The liquid is partly clear,
 * so the bottle shows through, and the pill comes after it to keep its full colour.
 */
const pillDew = join(
  piece('wood', 'M206 24H306V92H206Z'),
  piece(
    'sky',
    'M196 84H316V150C420 190 452 274 440 350C424 440 350 486 256 486C162 486 88 440 72 350C60 274 92 190 196 150Z',
  ),
  flat('#2a6fb0', 'M86 300Q170 262 256 300Q342 338 428 300C440 420 350 476 256 476C162 476 72 420 86 300Z', 0.55),
  oval('gold', 256, 356, 76),
  gloss(232, 326, 0.55),
  shine('M112 280Q122 210 190 180', 18),
  band(GOLD, 'M192 108H320', 15, 8),
)

/**
 * Each part hides the edge of the one before: the collar, from y 84 to 130, covers the open neck
 * at 104, and the stopper then sits on the collar's top edge.
 */
const soulDew = join(
  piece('violet', 'M256 500L120 300Q106 214 196 184V104H316V184Q406 214 392 300Z'),
  piece('gold', 'M176 84H336V130H176Z', 10),
  piece('night', 'M206 20H306L322 84H190Z'),
  carved('M120 300H392M196 184L210 300L256 490L302 300L316 184', 9),
  flat(
    '#ffffff',
    'M256 210C290 230 300 262 286 290C276 306 262 300 264 282C254 300 230 300 226 276C224 252 246 240 256 210Z',
    0.9,
  ),
  sparkle(436, 130, 34),
  sparkle(72, 200, 26),
)

/**
 * The cracks are drawn twice, a wide orange line and then a pale one of width 8 through the same
 * points, such as 262, 180 and 330, 262. This leaves an orange border of 6 on each side, so a
 * moved crack must be moved in both paths.
 */
const quenchingStone = join(
  piece('night', 'M130 96L290 40L430 130L474 290L380 446L190 480L60 370L44 220Z'),
  band(
    '#ffb13a',
    'M290 60L262 180L330 262L300 360L360 430M262 180L150 206L90 300M330 262L450 280M150 206L130 116M300 360L190 400',
    20,
    0,
  ),
  band('#fff2a0', 'M282 100L262 180L330 262L308 330M262 180L170 202', 8, 0),
  shine('M92 220L140 130', 13),
)

/**
 * Plain colours, not material names, which is why the facets are written as raw paths. Their order
 * runs clockwise from the top.
 */
const FACETS = ['#f26a5a', '#f6c04a', '#5fcba0', '#58b4ea', '#b57aee'] as const
/**
 * Each facet reaches about 36 degrees to either side of its axis, since 129 / 178 is close to the
 * tangent of 36, so neighbours meet when set 72 degrees apart. Another number of colours would
 * need both a new step and a new facet shape. The cream polygon covers the point where all tips
 * meet.
 */
const fiveColoured = join(
  ...FACETS.map((colour, i) =>
    at(
      256,
      262,
      `<path d="M0 0L-129 -178L0 -226L129 -178Z" fill="${colour}" stroke="#21140f" stroke-width="11" stroke-linejoin="round"/>`,
      1,
      i * 72,
    ),
  ),
  piece('cream', polygon(256, 262, 84, 10), 10),
  flat('#fff', 'M150 104L256 46L240 120L180 172Z', 0.45),
  sparkle(256, 262, 56),
)

/**
 * The eyes are 24 to either side of the flame's axis at x 256 and have to follow the flame, or it
 * would cover them.
 */
const holySoulStone = join(
  piece('cream', 'M256 18L420 150L400 392L256 500L112 392L92 150Z'),
  carved('M92 150L180 190L256 18L332 190L420 150M180 190L112 392M332 190L400 392', 9),
  flame('sky', 256, 420, 1.3),
  '<circle cx="232" cy="372" r="9" fill="#21140f"/><circle cx="280" cy="372" r="9" fill="#21140f"/>',
)

/**
 * The shackle comes first, and its legs run down to y 230 behind the jade, so it looks fixed into
 * the lock. The keyhole's arcs both meet at 256, 282, and the second also closes the path.
 */
const jadeLock = join(
  band(GOLD, 'M146 230V150Q146 50 256 50Q366 50 366 150V230', 30),
  piece(
    'jade',
    'M256 216C300 172 470 190 470 320C470 430 360 470 256 490C152 470 42 430 42 320C42 190 212 172 256 216Z',
  ),
  `<path d="M256 256C300 220 432 232 432 322C432 400 344 432 256 450C168 432 80 400 80 322C80 232 212 220 256 256Z" fill="none" stroke="${PAPER}" stroke-width="12" opacity=".7"/>`,
  piece('gold', 'M256 282a38 38 0 0 1 20 70L290 410H222L236 352a38 38 0 0 1 20 -70Z', 9),
)

/**
 * The side crystals have their foot at 0, 0, so the turns of 22 degrees lean them outwards while
 * the feet stay on the base; the left tip ends near 56, 188. The facet lines are in the same group
 * to lean along. The middle crystal comes later and stands in front of both.
 */
const godCrystal = join(
  piece('gold', 'M30 470L120 400H392L482 470L420 500H92Z'),
  at(
    150,
    420,
    piece('sky', 'M-46 0L-60 -170L0 -250L60 -170L46 0Z') + carved('M0 -250V0M-60 -170L0 -140L60 -170', 9),
    1,
    -22,
  ),
  at(
    362,
    420,
    piece('sky', 'M-46 0L-60 -170L0 -250L60 -170L46 0Z') + carved('M0 -250V0M-60 -170L0 -140L60 -170', 9),
    1,
    22,
  ),
  piece('cream', 'M190 440L170 160L256 18L342 160L322 440Z'),
  carved('M170 160L256 200L342 160M256 200V440', 10),
  shine('M204 190L214 390'),
  sparkle(80, 90, 34),
  sparkle(440, 90, 26),
)

/** a piece of a halo */
const godShard = join(
  piece(
    'gold',
    'M76 372L40 250C50 130 140 40 266 24L300 96L366 62L344 150L300 132C220 134 160 190 156 270L190 300L120 318Z',
  ),
  carved('M84 250C92 160 170 84 270 72', 11),
  piece('sky', 'M400 176L470 260L442 372L356 430L392 330L340 290Z'),
  shine('M404 212L436 262', 11),
  piece('cream', star(270, 350, 128, 4, 0.3)),
  sparkle(440, 90, 34),
  sparkle(120, 440, 30),
)

/** dark bars with bright edges */
const darkIron = join(
  at(
    0,
    0,
    piece('night', 'M66 330L170 280L270 330V410L166 462L66 410Z') + carved('M66 330L166 382L270 330M166 382V460', 9),
  ),
  at(
    180,
    6,
    piece('night', 'M66 330L170 280L270 330V410L166 462L66 410Z') + carved('M66 330L166 382L270 330M166 382V460', 9),
  ),
  at(
    90,
    -148,
    piece('steel', 'M66 330L170 280L270 330V410L166 462L66 410Z') + carved('M66 330L166 382L270 330M166 382V460', 9),
  ),
  shine('M176 188L252 152', 13),
  sparkle(400, 130, 44),
  sparkle(100, 170, 26),
)

/** an orb with a storm in it */
const chaosPearl = join(
  oval('jade', 256, 236, 196),
  flat(
    '#e6fff4',
    'M110 280C90 130 260 70 360 150C430 220 390 350 280 350C190 346 180 240 256 226C230 262 290 290 310 244C320 180 220 160 186 230C170 340 320 400 410 300C350 440 150 430 110 280Z',
    0.8,
  ),
  gloss(168, 130, 1.1),
  piece('gold', 'M120 392Q256 462 392 392L430 484Q256 530 82 484Z'),
  carved('M124 438Q256 490 388 438', 10),
)

/** a pearl in its shell */
const seaPearl = join(
  piece('pink', 'M256 258C180 250 60 240 44 170C60 70 170 14 256 14C342 14 452 70 468 170C452 240 332 250 256 258Z'),
  carved('M256 30V240M170 40L226 240M342 40L286 240M92 92L190 236M420 92L322 236', 10),
  piece('sky', 'M30 296H482Q470 470 256 496Q42 470 30 296Z'),
  flat('#fff', 'M66 316H446Q430 372 256 380Q82 372 66 316Z', 0.5),
  oval('cream', 256, 286, 92),
  gloss(222, 242, 0.8),
  sparkle(400, 320, 34),
)

/**
 * Drawings are laid out for a square from 0 to 512, and index.ts shows -34 to 546, so rays,
 * outlines and sparkles have a margin of 34 on each side. Whatever goes beyond that is cut off.
 */
export const things = {
  聚灵丹: dewPills,
  破境丹: breakingPill,
  九转回春丹: ninefoldPill,
  天道复活丹: revivingPill,
  凝丹露: pillDew,
  洗魂露: soulDew,
  淬火石: quenchingStone,
  五色神石: fiveColoured,
  圣魂石: holySoulStone,
  锁灵玉: jadeLock,
  神晶: godCrystal,
  神格碎片: godShard,
  玄铁精: darkIron,
  混沌玉珠: chaosPearl,
  东海珍珠: seaPearl,
}
void leaf
