// Draws tools, musical instruments and compasses.
import {
  around,
  at,
  band,
  box,
  carved,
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
 * SVG paints later parts over earlier ones, so the argument order is the stacking order, from back
 * to front.
 */
const join = (...parts: string[]): string => parts.join('')

/**
 * Drawn around 0, 0 so that it turns on its hub, which comes last to cover the seam of the two
 * halves. Size 0.8 brings the tips to 118 * 0.8 = 94.4, inside the cream dial of radius 104.
 */
const needle = (turn: number, size = 1) =>
  at(
    256,
    256,
    piece('red', 'M0 -118L24 0H-24Z', 8) + piece('steel', 'M0 118L24 0H-24Z', 8) + oval('gold', 0, 0, 15, 15, 7),
    size,
    turn,
  )

/**
 * The rings leave room for the marks: the 24 ticks lie 156 to 182 from the centre, between the
 * thin ring at 150 and the gold edge at 190, and the 8 double bars lie between that ring and the
 * dial. The nested 76 and 436 give four studs, 40 in from the board's edges.
 */
const geomancersBoard = join(
  piece('wood', box(36, 36, 440, 440, 34)),
  oval('gold', 256, 256, 190),
  `<circle cx="256" cy="256" r="150" fill="none" stroke="#6a3a10" stroke-width="9"/>`,
  around(24, carved('M256 74V100', 8)),
  around(8, carved('M238 118H274M238 134H274', 9)),
  oval('cream', 256, 256, 104, 104, 10),
  needle(38, 0.8),
  ...[76, 436].flatMap((x) => [76, 436].map((y) => oval('gold', x, y, 15, 15, 8))),
)

/** its needle is a spear, its rim has horns */
const huntersCompass = join(
  twice(piece('cream', 'M96 190C36 160 20 90 46 24C76 82 120 96 170 106Z')),
  oval('red', 256, 282, 196),
  oval('night', 256, 282, 146, 146, 12),
  around(4, piece('gold', 'M256 150L272 182H240Z', 6), 256, 282),
  `<circle cx="256" cy="282" r="86" fill="none" stroke="#ff6a5c" stroke-width="9" opacity=".8"/>`,
  at(
    256,
    282,
    join(
      piece('steel', 'M0 -190L34 -112L0 -82L-34 -112Z', 9),
      piece('gold', 'M-11 -84H11V112H-11Z', 8),
      piece('red', 'M-34 130L0 92L34 130L0 156Z', 8),
    ),
    1,
    32,
  ),
)

/** a spoon that points south */
const southSpoon = join(
  piece('bronze', 'M60 330L256 210L452 330L256 470Z'),
  piece('bronze', 'M60 330L256 470L452 330V376L256 512L60 376Z', 10),
  at(
    256,
    336,
    `<ellipse rx="122" ry="78" fill="none" stroke="${GOLD}" stroke-width="11"/><ellipse rx="88" ry="54" fill="none" stroke="${GOLD}" stroke-width="6"/>`,
  ),
  piece(
    'gold',
    'M150 322C140 258 204 226 262 236C300 240 330 214 372 136C386 104 394 70 424 60C456 58 462 92 444 120C396 200 376 262 344 314C306 374 166 388 150 322Z',
  ),
  flat('#6a3a10', 'M186 308C192 272 244 262 284 270C320 280 310 322 270 334C230 344 184 338 186 308Z', 0.45),
  shine('M392 122L352 206'),
  sparkle(110, 130, 40),
  sparkle(210, 60, 24),
)

/**
 * The sand goes between the glass and its shine, so the highlight stays on top. Nothing clips the
 * sand, so its path has to keep within the bulbs, which narrow to 56 at y 256.
 */
const glass = (sand: string) =>
  join(
    piece(
      'sky',
      'M134 92H378C378 190 300 216 284 256C300 296 378 322 378 420H134C134 322 212 296 228 256C212 216 134 190 134 92Z',
    ),
    sand,
    shine('M166 120Q176 180 216 212'),
  )
/**
 * The inner shift by -256 puts the middle of the glass at 0, 0, so the outer scale and turn leave
 * that middle in place. The arrows stay outside and are not tilted. They are half-turn images of
 * each other: x, y becomes 512 - x, 512 - y, as 24, 214 becomes 488, 298, so change both together.
 */
const backwardGlass = join(
  at(
    256,
    256,
    at(
      -256,
      -256,
      join(
        glass(piece('gold', 'M150 112H362Q352 180 256 236Q160 180 150 112Z', 8)),
        piece('violet', 'M104 46H408V98H104ZM104 414H408V466H104Z'),
      ),
    ),
    0.84,
    24,
  ),
  band('#ffd257', 'M92 336A186 186 0 0 1 74 190', 22, 9),
  piece('gold', 'M24 214L84 122L132 214Z', 10),
  band('#ffd257', 'M420 176A186 186 0 0 1 438 322', 22, 9),
  piece('gold', 'M488 298L428 390L380 298Z', 10),
)

/**
 * The spout ends at 356, 184, and the drop hangs straight below it from y 196 to 256, just clear
 * of the lower lid at 276.
 */
const waterClock = join(
  piece('bronze', 'M92 40H328L300 190H120Z'),
  piece('gold', 'M76 26H344V70H76Z', 10),
  band(GOLD, 'M296 146H356V184', 17, 8),
  flat('#8fe0ff', 'M356 196C380 236 376 254 356 256C336 254 332 236 356 196Z'),
  piece('jade', 'M196 296H452L430 474Q324 506 218 474Z'),
  piece('gold', 'M182 276H466V316H182Z', 10),
  piece('sky', star(324, 396, 56, 4, 0.6), 9),
  carved('M124 110H296', 9),
  band('#8a5526', 'M120 190V488M64 488H176', 22, 9),
)

const blade = 'M-86 -10Q-104 -178 0 -236Q104 -178 86 -10Z'
/**
 * Drawn upright with the blade's tip at 0, -236, then turned, which brings the tip to about 86,
 * 426 at the lower left. The gold collar comes after the handle and blade to cover their joint.
 */
const shovel = at(
  256,
  256,
  join(
    piece('wood', 'M-20 -30H20V196H-20Z'),
    piece('steel', 'M-66 182H66V226H-66Z'),
    at(0, 0, piece('night', blade) + shine('M-54 -50Q-58 -130 -24 -176') + carved('M0 -196V-40', 11), 1, 0),
    piece('gold', 'M-42 -24H42V22H-42Z', 10),
  ),
  1.02,
  -135,
)

/**
 * The three sides share the corner 256, 256. The dark film on the right side gives it a shade even
 * when all sides use one material, and the faces come last so that it does not dull them. The
 * casts switch off the compiler's check, so pass only material names that piece knows.
 */
const cube = (top: string, left: string, right: string, faces: string) =>
  join(
    piece(top as 'cream', 'M256 44L452 150L256 256L60 150Z'),
    piece(left as 'cream', 'M60 150L256 256V480L60 368Z'),
    piece(right as 'cream', 'M452 150L256 256V480L452 368Z'),
    flat('#21140f', 'M452 150L256 256V480L452 368Z', 0.16),
    faces,
  )
/**
 * Takes a plain colour, not a material name. Only the height is stretched, to suit a slanted side:
 * 1.2 gives 22 * 1.2 = 26.4.
 */
const pip = (x: number, y: number, colour: string, tall = 1) =>
  `<ellipse cx="${x}" cy="${y}" rx="22" ry="${22 * tall}" fill="${colour}"/>`
/**
 * The symbol is flattened to lie on the top side, which is 392 wide and 212 high, a ratio near
 * .55. The extra wrapper at 0, 0 is there to supply the scale(1) that gets replaced; only the
 * first match changes, and without a match the symbol would stay round.
 */
const cosmosDie = cube(
  'cream',
  'cream',
  'cream',
  join(
    at(256, 150, at(0, 0, taiji(0, 0, 62)).replace('scale(1)', 'scale(1 .55)')),
    pip(112, 232, '#b3201a', 1.2) + pip(204, 392, '#b3201a', 1.2) + pip(158, 312, '#b3201a', 1.2),
    pip(308, 292, '#21140f', 1.2) +
      pip(400, 242, '#21140f', 1.2) +
      pip(308, 390, '#21140f', 1.2) +
      pip(400, 340, '#21140f', 1.2),
  ),
)

const CLOUD_HEAD =
  'M0 62C-20 30 -92 40 -92 -12C-92 -58 -36 -62 -30 -26C-40 -92 40 -92 30 -26C36 -62 92 -58 92 -12C92 40 20 30 0 62Z'
/**
 * The cube spans 60 to 452 and 44 to 480, so the shift by -256, -262 centres it before it is
 * shrunk and tilted. The top mark is its own path of two half arcs, because pip cannot be wider
 * than 44.
 */
const wishingDie = join(
  at(
    196,
    326,
    at(
      -256,
      -262,
      cube(
        'gold',
        'gold',
        'gold',
        join(
          pip(158, 312, '#b3201a', 1.25),
          pip(354, 316, '#b3201a', 1.25),
          flat('#b3201a', 'M210 150a46 26 0 1 0 92 0a46 26 0 1 0 -92 0Z'),
        ),
      ),
    ),
    0.74,
    -8,
  ),
  band('#f08fb2', 'M306 340Q420 330 424 190', 22, 9),
  at(404, 110, piece('pink', CLOUD_HEAD) + oval('gold', 0, -14, 17, 17, 8), 0.98, 10),
)

/**
 * The shaft runs through 0, 0, so two sticks with opposite turns cross at 256, 256. A turn of 40
 * takes the head from 0, -160 to about 359, 133.
 */
const stick = (turn: number) =>
  at(
    256,
    256,
    join(
      piece('wood', 'M-17 -120H17V226H-17Z'),
      oval('red', 0, -160, 60, 66),
      carved('M-46 -140Q0 -116 46 -140M-50 -176Q0 -156 50 -176', 8),
      piece('gold', 'M-26 172H26V206H-26Z', 8),
    ),
    1,
    turn,
  )
/** for the drum of a dragon boat */
const drumsticks = join(
  stick(40),
  stick(-40),
  band('#56b6e8', 'M256 250Q180 330 190 470M256 250Q332 330 322 470', 20),
  piece('sky', star(256, 250, 58, 6, 0.7)),
)

/**
 * The pattern matches the scale text that taiji writes for radius 44, so a new radius needs a new
 * pattern or the symbol is no longer flattened onto the skin. The studs follow the belly of the
 * drum: y is 250 at both ends, about 257 and 265 further in, and 272 in the middle.
 */
const warDrum = join(
  piece('wood', 'M86 486L166 330H212L146 486ZM426 486L346 330H300L366 486Z'),
  piece('red', 'M70 150C70 70 442 70 442 150V300C442 390 70 390 70 300Z'),
  oval('cream', 256, 150, 186, 72),
  taiji(256, 150, 44).replace(/scale\(0\.44\)/, 'scale(.72 .36)'),
  ...[100, 152, 204, 256, 308, 360, 412].map((x, i) =>
    oval('gold', x, 250 + 22 * (1 - Math.abs(i - 3) / 3), 13, 13, 7),
  ),
  twice(band(GOLD, 'M74 240Q20 250 30 290Q50 316 74 296', 13, 8)),
)

/**
 * The keys are the exact names that drawnThing looks up, and an unknown name gives undefined.
 * index.ts loads the files beside it by pattern, so a new entry here needs no change there.
 */
export const things = {
  寻珍罗盘: geomancersBoard,
  寻敌罗盘: huntersCompass,
  寻宝罗盘: southSpoon,
  溯光沙漏: backwardGlass,
  一时灵漏: waterClock,
  玄铁铲: shovel,
  乾坤骰: cosmosDie,
  如意骰: wishingDie,
  龙舟鼓槌: drumsticks,
  邀战鼓: warDrum,
}
void [PAPER, RED, tassel]
