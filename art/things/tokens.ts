// Draws tokens for entrances and passes. Each has a shape that can be told from afar.
import { times } from '../kit/svg'
import {
  around,
  at,
  band,
  box,
  carved,
  cloud,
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
  tassel,
  twice,
} from './brush'

/**
 * Order of arguments is order of depth. In orbits, for instance, the far half of the tilted path
 * comes before the sun and the near half after it, so the path seems to run round the sun. Moving
 * either half past the sun in the list would flatten that.
 */
const join = (...parts: string[]): string => parts.join('')

/**
 * Both parts are drawn upright round 0,0, then set side by side and tilted away from each other,
 * by -12 and 14. Before the tilt, the plaque reaches x 344 and the stick starts at x 334, so they
 * overlap a little and the stick, painted later, is in front. box gives bare path data, which lets
 * the frame be a plain stroke with no fill; it is inset by 30 on all sides (-138 to -108, -196 to
 * -166).
 */
const heavensLot = join(
  at(
    206,
    262,
    join(
      piece('violet', box(-138, -196, 276, 392, 26)),
      `<path d="${box(-108, -166, 216, 332, 14)}" fill="none" stroke="${GOLD}" stroke-width="13"/>`,
      piece('gold', star(0, 0, 92, 8, 0.5), 9),
      oval('night', 0, 0, 28),
    ),
    1,
    -12,
  ),
  at(
    372,
    262,
    join(
      piece('cream', 'M-38 -206Q0 -250 38 -206V186L0 232L-38 186Z'),
      piece('red', 'M-38 -150H38V-96H-38Z', 9),
      carved('M0 -60V-10M-16 20H16M0 20V70M-16 100H16', 13),
    ),
    1,
    14,
  ),
)

/** a plate with stars that hangs from a ring */
const starPlate = join(
  `<circle cx="256" cy="44" r="30" fill="none" stroke="#21140f" stroke-width="34"/><circle cx="256" cy="44" r="30" fill="none" stroke="${GOLD}" stroke-width="15"/>`,
  around(8, piece('gold', 'M232 60H280L268 110H244Z', 9), 256, 266),
  oval('night', 256, 266, 186),
  `<circle cx="256" cy="266" r="152" fill="none" stroke="${GOLD}" stroke-width="12"/>`,
  piece('gold', star(256, 266, 124, 4, 0.3), 9),
  piece('cream', star(256, 266, 74, 4, 0.36, 45), 8),
  sparkle(176, 184, 24),
  sparkle(342, 350, 24),
  sparkle(340, 182, 16),
  sparkle(172, 350, 16),
)

/** a tail feather with an eye */
const phoenixFeather = join(
  band(GOLD, 'M84 492Q130 420 170 356', 17),
  piece(
    'fire',
    'M146 412L116 372L142 366L96 306L132 306L100 230L142 242L132 152L176 180L190 96L226 134Q300 20 470 20Q474 190 370 282L400 320L316 318L330 362L256 346L262 392L196 374L196 412Z',
  ),
  carved('M150 402C210 310 260 240 322 188', 11),
  carved('M138 312L200 326M144 250L226 284M178 190L254 240M334 316L262 276M262 344L222 322', 9),
  at(
    340,
    150,
    join(
      piece('gold', 'M0 -126C74 -84 84 46 0 108C-84 46 -74 -84 0 -126Z', 10),
      piece('jade', 'M0 -66C46 -44 54 26 0 68C-54 26 -46 -44 0 -66Z', 9),
      oval('night', 0, 10, 21, 27, 0),
      flat('#fff', 'M-8 -6a9 9 0 1 0 0.100 0Z', 0.9),
    ),
    1,
    45,
  ),
  piece('red', 'M118 402L186 450L160 484L92 436Z', 10),
)

/** a monkey's head with a golden band */
const monkey = join(
  twice(oval('wood', 84, 262, 62) + oval('cream', 92, 264, 32, 32, 8)),
  piece('wood', 'M256 70C376 70 424 164 424 262C424 384 350 452 256 452C162 452 88 384 88 262C88 164 136 70 256 70Z'),
  piece(
    'cream',
    'M256 208C286 158 372 168 376 246C380 300 346 318 352 344C352 398 312 426 256 426C200 426 160 398 160 344C166 318 132 300 136 246C140 168 226 158 256 208Z',
    10,
  ),
  twice(`<ellipse cx="202" cy="256" rx="21" ry="27" fill="#21140f"/><circle cx="209" cy="246" r="9" fill="#fff"/>`),
  carved('M236 316Q256 330 276 316M256 326V346M206 362Q256 404 306 362', 13),
  piece('gold', 'M96 170Q256 96 416 170L408 212Q256 140 104 212Z', 10),
  twice(band(GOLD, 'M254 138Q214 128 206 84Q204 52 234 56', 17, 9)),
  oval('red', 256, 148, 21, 21, 9),
)

/** a hat above clouds */
const wanderersHat = join(
  cloud('sky', 168, 440, 1.35),
  cloud('steel', 350, 462, 1.2),
  band(RED, 'M150 292Q176 372 140 424', 18),
  band(RED, 'M362 292Q336 372 372 424', 18),
  piece(
    'gold',
    'M256 58C290 58 300 92 330 122L488 262Q500 292 462 300Q256 356 50 300Q12 292 24 262L182 122C212 92 222 58 256 58Z',
  ),
  carved('M246 70L120 308M266 70L392 308M256 70V328M170 140Q256 176 342 140M104 212Q256 268 408 212', 10),
  piece('red', 'M206 102Q256 132 306 102L322 130Q256 166 190 130Z', 9),
)

/** an open palm with a sign in it */
const palm = join(
  piece('violet', 'M150 396H362L388 496H124Z'),
  piece('gold', 'M138 380H374V424H138Z', 10),
  piece(
    'cream',
    'M160 384C136 330 96 300 64 250C50 222 84 196 110 220L156 264L140 110C138 72 190 66 198 104L216 208L226 62C230 24 284 24 288 62L292 208L318 92C328 58 376 68 372 106L350 250L372 214C394 186 432 208 420 242C400 300 372 338 352 384Z',
  ),
  band('#8f4fd4', 'M256 302Q246 282 262 274Q292 268 292 302Q288 342 248 338Q208 328 214 286Q224 244 268 244', 15, 0),
)

/** two blades behind a round shield */
const duel = join(
  twice(
    at(
      256,
      256,
      join(
        piece('steel', 'M-32 -130L-26 -268L0 -318L26 -268L32 -130Z'),
        piece('gold', 'M-62 146H62V182H-62Z', 9),
        piece('wood', 'M-20 182H20V270H-20Z', 9),
        oval('gold', 0, 282, 26, 22, 9),
      ),
      1,
      45,
    ),
  ),
  oval('red', 256, 256, 164),
  `<circle cx="256" cy="256" r="128" fill="none" stroke="${GOLD}" stroke-width="15"/>`,
  piece('gold', star(256, 256, 90, 6, 0.56), 9),
)

/** a demon behind a paper that binds it */
const heldDemon = join(
  twice(piece('cream', 'M138 184C64 172 30 110 44 34C76 88 130 92 196 112Z')),
  piece(
    'night',
    'M256 92C372 92 428 160 420 258C416 316 386 340 380 392C340 470 300 484 256 484C212 484 172 470 132 392C126 340 96 316 92 258C84 160 140 92 256 92Z',
  ),
  twice(flat('#ffce4a', 'M126 262L226 302Q204 338 164 326Q134 310 126 262Z') + flat(RED, star(182, 306, 17, 4, 0.5))),
  twice(flat('#fff', 'M196 400L212 446L230 400Z')),
  carved('M166 396Q256 420 346 396', 12),
  piece('gold', 'M204 60H308V330L282 352L256 330L230 352L204 330Z', 10),
  band('#b3201a', 'M256 92V300M232 128H280M228 176Q256 146 284 176M232 220H280M256 236L234 282M256 236L278 282', 13, 0),
)

/** the sun above a jade tablet */
const heavensTablet = join(
  piece('jade', 'M256 24L372 136V420H140V136Z'),
  `<path d="M256 74L338 152V396H174V152Z" fill="none" stroke="${PAPER}" stroke-width="12" opacity=".75"/>`,
  around(8, flat(GOLD, 'M246 126H266L256 98Z'), 256, 208),
  oval('gold', 256, 208, 52, 52, 9),
  carved(
    'M188 320Q210 288 234 320Q256 350 278 320Q300 288 324 320M188 366Q210 334 234 366Q256 396 278 366Q300 334 324 366',
    13,
  ),
  piece('gold', 'M100 410H412L440 486H72Z'),
  carved('M128 448H384', 11),
)

/** a blade through a ring */
const divineBlade = join(
  `<ellipse cx="256" cy="262" rx="164" ry="150" fill="none" stroke="#21140f" stroke-width="62"/><ellipse cx="256" cy="262" rx="164" ry="150" fill="none" stroke="#a768e0" stroke-width="40"/>`,
  shine('M106 240Q116 156 186 126'),
  twice(piece('gold', 'M112 200L52 262L112 324L136 262Z', 10)),
  piece('steel', 'M212 162H300L292 410L256 500L220 410Z'),
  carved('M256 180V430', 11),
  piece('gold', 'M148 128Q256 176 364 128Q380 172 340 184Q256 206 172 184Q132 172 148 128Z'),
  piece('red', 'M232 44H280V146H232Z', 10),
  oval('gold', 256, 36, 30),
  oval('sky', 256, 160, 21, 21, 9),
)

/**
 * The red field sits inside the gold one with a border of 36 along the pole (110 to 146, 336 to
 * 372) and a longer one of 76 at the tip. The spear point goes down to y 110 and is painted after
 * the pole, so it hides the pole's top end at y 96.
 */
const huntersPennant = join(
  band('#8a5526', 'M112 96V486', 22),
  piece('gold', 'M112 12L148 84L112 110L76 84Z', 10),
  piece('gold', 'M130 110L486 236L130 372Z'),
  piece('red', 'M130 146L410 238L130 336Z', 9),
  carved('M176 196L230 288M232 192L180 290M268 220L300 262', 17),
  band(RED, 'M112 384Q60 410 74 470', 16),
)

/** two rings tied by a red thread */
const tiedRings = join(
  ring(184, 316, 118, '#f08fb2'),
  ring(328, 316, 118, '#5fcba0'),
  `<path d="M256 222A118 118 0 0 1 256 410" fill="none" stroke="#21140f" stroke-width="0"/>`,
  arc(184, 316, 118, '#f08fb2'),
  band(RED, 'M256 196Q180 60 128 100Q100 150 256 176Q412 150 384 100Q332 60 256 196', 18, 9),
  band(RED, 'M248 190Q210 220 204 252M264 190Q302 220 308 252', 16, 9),
  oval('gold', 256, 178, 27, 24, 9),
  shine('M98 290Q108 246 148 226M256 444Q262 446 270 444'),
)

/**
 * Must stay a function declaration. tiedRings above calls it while the module is still loading,
 * which works because declarations are ready from the start; a const arrow in this place would
 * throw at that call. The same goes for arc below.
 */
function ring(x: number, y: number, radius: number, colour: string): string {
  // Place and radius come from the outer call, so the strokes made with it share one centre line
  // and differ in width and paint alone.
  const circle = (width: number, paint: string) =>
    `<circle cx="${x}" cy="${y}" r="${radius}" fill="none" stroke="${paint}" stroke-width="${width}"/>`
  // The wide dark stroke goes first and the narrower coloured one on top, which leaves a dark edge
  // of (64 - 42) / 2 = 11 inside and outside the ring. In the other order the colour would vanish.
  return circle(64, '#21140f') + circle(42, colour)
}

/** Draws the piece of the first ring that lies over the second one. */
function arc(x: number, y: number, radius: number, colour: string): string {
  // The factors are cosines and sines of about 31 and 73 degrees, measured clockwise from the
  // right, so both ends lie on the ring itself. For the ring at (184, 316) with radius 118 the arc
  // runs from about (285, 376) to (219, 429). The two rings cross near (256, 410), at about 52
  // degrees, so this piece spans the lower crossing. At the upper crossing the second ring stays
  // in front, and the rings look linked. New centres or radii mean checking these angles again.
  const path = `M${x + radius * 0.86} ${y + radius * 0.51}A${radius} ${radius} 0 0 1 ${x + radius * 0.3} ${y + radius * 0.954}`
  // The dark stroke is as wide as in ring, but the colour is 42.5 against 42, so it laps a quarter
  // unit over the ring's own colour on either side. It has to be painted after the second ring to
  // lie over it.
  return `<path d="${path}" fill="none" stroke="#21140f" stroke-width="64"/><path d="${path}" fill="none" stroke="${colour}" stroke-width="42.500"/>`
}

/** faded wood with a crack */
const oldToken = join(
  band('#b9a184', 'M256 84Q214 24 256 20Q298 24 256 84', 13),
  piece('wood', 'M142 92L236 78L252 108L286 74L376 96L388 440L308 424L276 466L232 430L130 452Z'),
  carved('M286 74L262 168L300 214L268 282', 13),
  `<g opacity=".7">${around(8, band(PAPER, 'M256 300V266', 15, 0), 256, 346)}</g>`,
  flat(PAPER, star(256, 346, 24, 4, 0.6), 0.8),
  carved('M166 140Q176 260 162 400M352 130Q344 220 356 260', 8),
)

/** a small gate */
const houseToken = join(
  band(RED, 'M256 70Q216 20 256 16Q296 20 256 70', 14),
  piece('jade', 'M120 220H392V448H120Z'),
  piece('gold', 'M96 440H416V490H96Z'),
  piece('red', 'M206 294Q256 250 306 294V440H206Z', 10),
  carved('M256 276V440M160 236V436M352 236V436', 10),
  piece(
    'gold',
    'M256 62Q290 130 380 150Q440 164 488 142Q476 214 420 234H92Q36 214 24 142Q72 164 132 150Q222 130 256 62Z',
  ),
  carved('M120 198Q256 172 392 198M256 110V184M200 138L186 186M312 138L326 186', 10),
)

/**
 * Read with i % 4, so the list goes round twice for the eight sectors and opposite sectors match:
 * 2 and 6 are both blue. Cream in every second place keeps the strong colours apart, also where
 * sector 7 meets sector 0. Another number of sectors would need a list whose length divides it.
 */
const SECTORS = ['#e2574a', '#fff1cc', '#57b6e6', '#fff1cc'] as const
/**
 * The sectors reach 161 from the centre and the gold disc 208, which leaves a rim. The white dots
 * lie in the middle of it, at 282 - 98 = 184. Their turn of 22.5 puts them on the borders between
 * sectors, not over the sectors' middles. The red pointer comes after the wheel because its tip at
 * y 168 lies over the top sector.
 */
const wheelToken = join(
  oval('gold', 256, 282, 208),
  times(8, (i) => {
    // A wedge of the wheel pointing straight up. Its outer corners are 61.7 to either side and 149
    // above the centre, which is 22.5 degrees each way at radius 161. Turned in steps of 45, eight
    // of them close the circle with no gap or overlap. The centre (256, 282) is written here, in
    // the rotate and in the other rings, and must agree in all of them.
    const path = 'M256 282L194.300 133A161 161 0 0 1 317.700 133Z'
    return `<path d="${path}" fill="${SECTORS[i % 4]}" stroke="#21140f" stroke-width="9" transform="rotate(${i * 45} 256 282)"/>`
  }),
  around(8, `<circle cx="256" cy="98" r="11" fill="#fff6c8"/>`, 256, 282, 22.5),
  oval('gold', 256, 282, 50, 50, 10),
  piece('red', 'M256 168L204 52Q256 -4 308 52Z'),
  oval('gold', 256, 62, 20, 20, 8),
)

/** the ways of sun and moon, as rings on a stand */
const orbits = join(
  piece('gold', 'M150 478Q150 442 226 436L230 388H282L286 436Q362 442 362 478Z'),
  oval('night', 256, 222, 178),
  sparkle(176, 150, 22),
  sparkle(340, 300, 20),
  sparkle(196, 318, 15),
  at(256, 222, band('#a9c6dc', 'M-186 0A186 62 0 0 1 186 0', 16, 9), 1, -32),
  oval('fire', 256, 222, 66),
  shine('M218 204Q228 178 254 174'),
  at(256, 222, band('#e4f3fc', 'M-186 0A186 62 0 0 0 186 0', 20, 9), 1, -32),
  `<circle cx="256" cy="222" r="186" fill="none" stroke="#21140f" stroke-width="44"/><circle cx="256" cy="222" r="186" fill="none" stroke="${GOLD}" stroke-width="24"/>`,
  around(12, flat('#8a5a1a', 'M252 28H260V46H252Z'), 256, 222),
  oval('sky', 402, 130, 34, 34, 10),
  oval('gold', 256, 36, 24, 24, 10),
)

/**
 * The values are finished strings, made once when the module loads, so reading an entry draws
 * nothing anew. The list has to stay below the constants it names, because a const cannot be read
 * before its own line has run.
 */
export const things = {
  天机签: heavensLot,
  星盘令: starPlate,
  凤羽令: phoenixFeather,
  灵猿令: monkey,
  云游令: wanderersHat,
  神通令: palm,
  斗法令: duel,
  镇魔令: heldDemon,
  天道令: heavensTablet,
  神兵令: divineBlade,
  斩魔令: huntersPennant,
  仙缘令: tiedRings,
  旧庆典令: oldToken,
  仙府令: houseToken,
  天轮令: wheelToken,
  周天令: orbits,
}
// void evaluates the names and drops the result, so they count as used, and no drawing changes.
void [taiji, tassel]
