// Draws food, drinks and bait.
import { around, at, band, carved, flat, GOLD, leaf, oval, piece, shine, sparkle, star, twice } from './brush'

/**
 * Parts are glued in the order given, and SVG paints later marks over earlier ones, so the order
 * of arguments decides what covers what.
 */
const join = (...parts: string[]): string => parts.join('')
/**
 * The strand starts at 0, 0 and rises 112 units, so x and y name its foot: at 176, 126 and size 1
 * it ends at height 14.
 */
const steam = (x: number, y: number, size = 1) =>
  at(x, y, band('#ffffff', 'M0 0Q-26 -30 0 -56Q26 -82 0 -112', 15, 8), size)

/** stones on a pole, lifted by climbers of towers */
const stonePole = join(
  piece('wood', 'M18 232H494V286H18Z'),
  twice(piece('steel', 'M108 96H156Q178 96 178 118V400Q178 422 156 422H108Q86 422 86 400V118Q86 96 108 96Z')),
  twice(piece('steel', 'M52 158H84V360H52Q36 360 36 344V174Q36 158 52 158Z')),
  twice(shine('M108 132V300', 11)),
  piece('gold', 'M290 120L182 282H246L214 412L334 234H268Z'),
)

/**
 * The rays stand clear of the disc: their bases lie 178 from the centre at 256, 300 and their tips
 * 230, while the disc reaches 150. The pale petals end 114 from the centre and so stay inside it.
 * The stem starts at the disc's upper edge, 150, and is drawn first so that the disc covers its
 * foot.
 */
const sunFruit = join(
  band('#8a5526', 'M256 150Q250 70 320 26', 21),
  leaf(262, 120, 1, -66),
  leaf(292, 104, 0.92, 62),
  around(12, flat(GOLD, 'M240 122H272L256 70Z'), 256, 300),
  oval('fire', 256, 300, 150),
  around(6, flat('#ffe27a', 'M256 290Q224 226 256 186Q288 226 256 290Z', 0.75), 256, 300),
  shine('M140 282Q150 220 200 184'),
)

/**
 * The second bun overlaps the first between x 226 and 286 and wins because it comes later. The
 * wooden rim starts at 268 and must follow both, since it hides their flat undersides at 282.
 */
const steamedBuns = join(
  steam(176, 126),
  steam(336, 126),
  piece('cream', 'M86 282C86 190 170 156 210 158C250 160 286 200 286 282Z'),
  piece('cream', 'M226 282C226 190 310 156 346 158C386 160 426 200 426 282Z'),
  carved('M190 166Q186 196 160 212M200 166Q204 198 226 206M336 166Q332 196 306 212M346 166Q350 198 372 206', 10),
  piece('wood', 'M52 268H460V330H52Z'),
  piece('wood', 'M68 330H444V452Q256 496 68 452Z'),
  band('#e8c88e', 'M66 300H446M82 384H430', 12, 0),
  carved('M140 336V452M256 336V468M372 336V452', 10),
)

/**
 * The dark shade begins with the same curve as the right side of the fruit, so a change to that
 * outline has to be made in both paths or the shade will spill over the edge. The first two leaves
 * lie behind the fruit, the last one in front.
 */
const immortalPeach = join(
  leaf(250, 430, 1.25, -74),
  leaf(262, 430, 1.25, 74),
  piece('pink', 'M256 62C300 96 452 130 452 276C452 394 352 452 256 452C160 452 60 394 60 276C60 130 212 96 256 62Z'),
  flat('#e2436e', 'M256 62C300 96 452 130 452 276C400 170 300 160 256 62Z', 0.4),
  carved('M256 70C316 170 316 330 262 440', 12),
  shine('M98 270Q106 190 170 156', 20),
  leaf(256, 470, 0.8, 0),
)

/**
 * The orange shade repeats the lower right curve of the fruit, from 450, 300 to 256, 486, and must
 * change along with it. The fruit's top at 106 covers the foot of the stem, which runs down to
 * 120.
 */
const primeFruit = join(
  band('#8a5526', 'M256 120V34', 21),
  piece('gold', 'M256 106C420 90 470 200 450 300C430 420 330 486 256 486C182 486 82 420 62 300C42 200 92 90 256 106Z'),
  flat('#e8742a', 'M450 300C430 420 330 486 256 486C200 486 132 448 92 384C230 440 380 400 450 300Z', 0.45),
  piece('jade', star(256, 134, 158, 5, 0.34, 180)),
  carved('M256 134V230M256 134L170 162M256 134L342 162', 9),
  shine('M94 276Q98 220 130 190', 19),
  piece('cream', star(256, 352, 62, 4, 0.34), 9),
)

/**
 * The jar comes after the gold tie, so its top edge at 132 hides the lowest part of the tie, which
 * sags to 137. The writing runs from 244 to 346, which centres it on the red diamond around 256,
 * 294.
 */
const newYearsWine = join(
  piece('red', 'M150 40Q256 4 362 40L346 120H166Z'),
  band(GOLD, 'M164 124Q256 150 348 124', 20),
  piece('wood', 'M176 132H336Q458 190 450 326Q440 452 352 488H160Q72 452 62 326Q54 190 176 132Z'),
  shine('M94 300Q98 226 160 182', 18),
  piece('red', 'M256 176L374 294L256 412L138 294Z', 10),
  band('#ffe6a0', 'M222 244H290M256 244V346M216 290H296M226 346H286', 16, 0),
)

/**
 * The bowl is painted first, so the dough hangs over its rim at 300 down to about 323.
 */
const dough = join(
  piece('wood', 'M44 300H468Q452 446 330 476H182Q60 446 44 300Z'),
  piece('cream', 'M104 296C96 210 170 214 196 176C240 110 330 140 342 190C400 194 424 240 408 296Q256 350 104 296Z'),
  oval('cream', 150, 196, 46, 42, 10),
  oval('cream', 330, 120, 38, 36, 10),
  carved('M210 230Q240 196 280 222M300 262Q330 240 356 262', 11),
  shine('M84 340Q104 410 170 442'),
)

/**
 * Only the centre line of the hook, from the eye down and round to the point. Its last stretch,
 * from 270 up to 226, runs into the barb drawn in hook, so the two have to move together.
 */
const HOOK = 'M316 22V250C316 410 120 410 120 270V226'
/**
 * The body is added last and lies over the metal. It is not shifted or scaled, so it must be drawn
 * in the coordinates of the whole picture.
 */
const hook = (body: string) =>
  join(
    band('#c4d6e2', HOOK, 25),
    piece('steel', 'M120 176L170 262L120 246L70 262Z', 9),
    oval('steel', 316, 34, 27, 27, 10),
    body,
  )
/**
 * The eye at 378, 270 sits on the end of the body's curve at 380, 264; bending the body means
 * moving the eye and the pale rings by hand.
 */
const worm = hook(
  join(
    band('#e2606a', 'M60 420Q110 470 170 410Q220 350 280 396Q336 436 392 376Q440 318 380 264', 42),
    band(
      '#ffb0a8',
      'M104 436L116 458M156 404L176 430M222 376L232 404M288 382L276 410M342 398L362 422M392 338L420 352M402 294L424 284',
      9,
      0,
    ),
    '<circle cx="378" cy="270" r="9" fill="#21140f"/>',
  ),
)
/**
 * The feelers come first so that the body hides their roots. The white glint is 6 right of and 6
 * above the eye's centre, and with radius 6 it stays inside the eye's 17.
 */
const shrimp = join(
  band('#ffb08a', 'M150 120Q60 60 40 20M176 108Q120 40 130 8', 9, 7),
  piece(
    'fire',
    'M130 200C110 100 210 60 296 88C400 120 450 230 420 330C400 400 340 440 270 440L250 398C320 390 340 340 330 290C316 226 262 204 214 214C180 222 146 226 130 200Z',
  ),
  carved(
    'M256 82Q262 150 246 204M326 106Q316 170 290 228M386 166Q356 204 322 250M424 246Q380 262 334 290M412 340Q372 336 334 330',
    10,
  ),
  piece('red', 'M286 402L180 380L214 434L160 484L286 470Z'),
  band('#ffb08a', 'M246 214Q240 270 206 286M288 236Q286 290 250 316', 10, 7),
  '<circle cx="176" cy="160" r="17" fill="#21140f"/><circle cx="182" cy="154" r="6" fill="#fff"/>',
  sparkle(96, 320, 34),
  sparkle(440, 90, 28),
)

const ambergris = join(
  piece(
    'violet',
    'M256 30C290 120 398 180 398 316C398 420 334 484 256 484C178 484 114 420 114 316C114 180 222 120 256 30Z',
  ),
  shine('M154 330Q152 250 206 190', 20),
  piece(
    'gold',
    'M214 396Q170 360 196 300Q220 256 274 262Q318 270 314 312Q308 348 270 340Q246 330 258 306L236 300Q210 340 250 368Q310 384 342 334L360 350Q330 430 254 424Q226 420 214 396Z',
    8,
  ),
  sparkle(416, 130, 34),
  sparkle(96, 150, 24),
)

/** a leaf with a golden drop */
const goldenDew = join(
  piece('jade', 'M40 300C90 170 280 140 480 250C430 420 220 470 40 300Z'),
  carved('M60 302Q250 300 450 256M170 292L210 220M260 290L310 204M180 304L236 386M280 294L344 362', 10),
  piece(
    'gold',
    'M272 34C296 104 372 148 372 232C372 302 330 344 272 344C214 344 172 302 172 232C172 148 248 104 272 34Z',
  ),
  shine('M206 240Q206 190 240 152', 18),
  sparkle(416, 100, 32),
)

/**
 * Each row holds x, y and size of one flower. A flower is built around 0, 0 with four petals
 * turned by 45 and a dot over their shared foot, then moved as one piece; at size 1.05 a petal
 * reaches about 80 from the centre. The zero defaults are not used by these rows, which are full.
 */
const osmanthus = join(
  band('#8a5526', 'M60 470Q200 360 300 220Q350 140 440 80', 23),
  leaf(150, 400, 0.92, -70),
  leaf(236, 320, 0.92, 104),
  leaf(330, 190, 0.86, 116),
  leaf(250, 290, 0.9, -46),
  ...[
    [180, 226, 0.9],
    [300, 130, 1.05],
    [330, 300, 1],
    [420, 200, 0.8],
    [160, 350, 0.7],
  ].map(([x = 0, y = 0, size]) =>
    at(
      x,
      y,
      around(4, piece('gold', 'M0 0C-44 -20 -36 -70 0 -76C36 -70 44 -20 0 0Z', 9), 0, 0, 45) +
        oval('fire', 0, 0, 15, 15, 8),
      size,
    ),
  ),
)

/**
 * The pictures are finished strings, built once when the module loads. This table has to stay
 * below the constants it names, because reading a const before its declaration throws.
 */
export const things = {
  试炼体力: stonePole,
  扶桑体力: sunFruit,
  仙仆体力: steamedBuns,
  蟠桃: immortalPeach,
  天元果: primeFruit,
  屠苏酒: newYearsWine,
  面饵: dough,
  红蚯蚓: worm,
  灵虾饵: shrimp,
  龙涎饵: ambergris,
  金露: goldenDew,
  金桂花: osmanthus,
}
