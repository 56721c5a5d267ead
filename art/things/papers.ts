// Draws talismans, lots, letters and other written paper.
import {
  around,
  at,
  band,
  box,
  CLOUD,
  carved,
  cloud,
  flame,
  flat,
  GOLD,
  LEAF,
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
 * The default colour of written. It is a plain colour, so it needs no paint from index.ts, and the
 * dice in instruments.ts carry their own copy of the value.
 */
const BLOOD = '#b3201a'
/** draws a line of writing in red */
const written = (path: string, width = 20, colour = BLOOD): string => band(colour, path, width, 0)

/**
 * Two flames go behind the paper and one in front, so the sheet seems to stand in the fire. The
 * writing ends at y 292, above the highest notch of the burnt lower edge at 340.
 */
const fireTalisman = join(
  flame('fire', 150, 500, 1.1, -8),
  flame('fire', 360, 500, 1.15, 8),
  piece('gold', 'M146 24H366V368L336 340L312 392L282 344L256 404L230 344L200 392L176 340L146 368Z'),
  `<path d="M172 50H340V300" fill="none" stroke="#fff" stroke-width="10" opacity=".5"/>`,
  written(
    'M256 70V130M200 100H312M216 160Q196 210 214 248M256 146V288M296 160Q316 210 298 248M206 292L256 240L306 292',
  ),
  flame('red', 256, 504, 0.9),
)

/**
 * The bolt is painted after the writing and covers the right end of its lowest stroke, at 290,
 * 176. The writing passes a pale colour in place of the default red.
 */
const thunderTalisman = join(
  piece(
    'violet',
    'M118 40L344 20L328 128L372 140L330 260L378 274L322 470L262 436L214 488L172 430L108 452L136 300L96 288L136 172L100 160Z',
  ),
  written('M188 92H286M236 70V150M176 170H290', 18, '#fff1b0'),
  piece('gold', 'M292 150L150 330H236L176 486L384 264H284L360 150Z'),
  shine('M290 176L212 278'),
)

/** with icicles */
const frostTalisman = join(
  piece('sky', 'M136 60H376V360L352 440L330 372L300 492L272 380L246 470L220 372L186 452L164 366L136 400Z'),
  piece('cream', 'M112 30H400V82H112Z'),
  around(
    6,
    written('M256 218V120M256 158L226 134M256 158L286 134M256 190L236 174M256 190L276 174', 15, '#ffffff'),
    256,
    220,
  ),
  shine('M158 104V300', 12),
)

/**
 * The folds are separate pieces that have to share corners: the neck and the red head both use 70,
 * 122 and 116, 128, so moving one of these points means moving it in both. The front wing comes
 * after the body, then its crease and writing.
 */
const paperCrane = join(
  piece('cream', 'M300 340L494 176L366 390L270 420Z'),
  piece('gold', 'M214 330L206 22L360 330Z'),
  piece('cream', 'M236 420L70 122L116 128L300 344Z'),
  piece('red', 'M70 122L10 196L110 184L116 128Z', 10),
  piece('cream', 'M172 330L276 292L392 340L274 484Z'),
  piece('cream', 'M204 346L404 40L372 346L274 420Z'),
  carved('M388 70L274 400', 10),
  written('M300 262L340 274M288 298L330 312', 14),
)

/**
 * The star reaches down to 148 + 122 = 270, and the writing starts at 286 to stay clear of it. The
 * oval shares the star's centre and is painted over it.
 */
const guidingTalisman = join(
  piece('jade', 'M256 40L428 212V372L256 500L84 372V212Z'),
  `<path d="M256 84L394 222V358L256 460L118 358V222Z" fill="none" stroke="${PAPER}" stroke-width="12" opacity=".75"/>`,
  written('M256 286V430M196 316H316M206 366H306M256 396L222 424M256 396L290 424', 18, '#0f5a48'),
  piece('gold', star(256, 148, 122, 4, 0.3)),
  oval('cream', 256, 148, 25, 25, 8),
  sparkle(386, 70, 32),
  sparkle(120, 92, 24),
)

/** a tag for the wishing tree */
const wishTag = join(
  band(RED, 'M256 186Q196 120 226 60Q256 16 286 60Q316 120 256 186', 18),
  band(RED, 'M170 380Q128 432 150 494M342 380Q384 432 362 494', 26),
  piece('wood', 'M256 152L430 236V400H82V236Z'),
  piece('cream', 'M256 192L394 260V368H118V260Z', 9),
  piece(
    'red',
    'M256 350C196 312 188 282 206 262C226 244 248 254 256 274C264 254 286 244 306 262C324 282 316 312 256 350Z',
    9,
  ),
  oval('gold', 256, 172, 19, 19, 9),
)

/**
 * Takes the marks for the top side only, and around makes the four copies. The last 45 sets them
 * off by that angle, so they come out at 45, 135, 225 and 315.
 */
const trigram = (path: string) => around(4, written(path, 15, '#7a3a12'), 256, 256, 45)
/**
 * The replacements turn the four copies back by 45 degrees, so each faces a corner of the diamond.
 * The space after each number makes the whole angle match, and no result is the target of a later
 * step, so nothing is turned twice. At y 104 the inner frame is open from x 214 to 298, which just
 * holds the marks from 222 to 290.
 */
const cosmosTalisman = join(
  piece('gold', 'M256 14L498 256L256 498L14 256Z'),
  `<path d="M256 62L450 256L256 450L62 256Z" fill="none" stroke="#fff" stroke-width="11" opacity=".6"/>`,
  trigram('M222 104H290M222 128H246M266 128H290')
    .replaceAll('rotate(45 ', 'rotate(0 ')
    .replaceAll('rotate(135 ', 'rotate(90 ')
    .replaceAll('rotate(225 ', 'rotate(180 ')
    .replaceAll('rotate(315 ', 'rotate(270 '),
  taiji(256, 256, 100, 20),
)

/** one half is light, the other one dark */
const twoWorlds = join(
  at(
    256,
    500,
    join(
      piece('cream', 'M-96 -470L10 -450V-30L-28 -64L-64 -26L-96 -70Z'),
      written(
        'M-44 -400V-140M-74 -360H-14M-72 -290Q-44 -320 -16 -290M-74 -220H-14M-44 -190L-72 -150M-44 -190L-16 -150',
        15,
        '#c98a1a',
      ),
    ),
    1,
    -16,
  ),
  at(
    256,
    500,
    join(
      piece('night', 'M96 -470L-10 -450V-30L28 -64L64 -26L96 -70Z'),
      written(
        'M44 -400V-140M74 -360H14M72 -290Q44 -320 16 -290M74 -220H14M44 -190L72 -150M44 -190L16 -150',
        15,
        '#ff6a5c',
      ),
    ),
    1,
    16,
  ),
  `<ellipse cx="116" cy="30" rx="66" ry="20" fill="none" stroke="#21140f" stroke-width="30"/><ellipse cx="116" cy="30" rx="66" ry="20" fill="none" stroke="${GOLD}" stroke-width="14"/>`,
  piece('red', 'M336 70Q310 34 326 -6Q352 8 366 44ZM412 74Q452 56 456 12Q428 10 396 44Z', 10),
)

/**
 * The two beams meet at 500, 6, the wide pale one below the gold one. The star comes after them
 * and covers their broad ends. The writing is inside the tilted group so that it leans with the
 * paper.
 */
const starTalisman = join(
  at(
    196,
    286,
    join(
      piece('night', 'M-96 -176H96V170L60 206L30 174L0 214L-30 174L-60 206L-96 170Z'),
      written('M0 -90V130M-50 -50H50M-48 20Q0 -24 48 20M-48 70H48', 17, '#ffe08a'),
    ),
    1,
    -8,
  ),
  flat('#fff2b0', 'M300 216L500 6L366 236Z', 0.95),
  flat(GOLD, 'M322 190L500 6L396 262Z', 0.85),
  piece('gold', star(316, 250, 118, 5, 0.5, 20)),
  oval('cream', 306, 240, 22, 22, 0),
  sparkle(90, 70, 30),
  sparkle(440, 400, 30),
)

/**
 * The stick climbs at about 50.8 degrees, and its line passes within a unit or so of 226, 322,
 * where the paper is centred. The turn of -50 therefore lays the paper along the stick; if the
 * stick moves, both the place and the turn must follow.
 */
const emberTalisman = join(
  band('#8a5526', 'M92 488L330 196', 26),
  at(
    226,
    322,
    join(
      piece('red', 'M-120 -66H104L130 -30L104 6L130 40L104 72H-120Z'),
      written('M-90 4H70M-60 -36V44M-14 -34Q12 4 -14 42M34 -36V44', 15, '#ffe6a0'),
    ),
    1,
    -50,
  ),
  flame('sky', 368, 250, 1.18, 14),
  sparkle(470, 90, 24),
)

/**
 * The eyes are appended after twice has returned, so they are not mirrored and both glints sit on
 * the same side, 8 right of and 10 above the eye's centre. The cheeks are single arcs that end 0.1
 * from their start, because SVG draws nothing for an arc whose two ends are the same point.
 */
const spiritTalisman = join(
  piece('cream', 'M150 232H362V450L330 490L294 454L256 496L218 454L182 490L150 450Z'),
  written('M256 330V440M206 352H306M206 396H306', 19),
  piece(
    'jade',
    'M256 300C160 330 110 268 128 178C144 90 200 32 268 30C346 28 398 90 396 168C396 196 388 214 400 240C420 262 452 246 462 222C468 290 420 330 360 318C330 312 318 290 256 300Z',
  ),
  twice('').concat(
    '<ellipse cx="212" cy="168" rx="21" ry="28" fill="#21140f"/><ellipse cx="308" cy="168" rx="21" ry="28" fill="#21140f"/><circle cx="220" cy="158" r="9" fill="#fff"/><circle cx="316" cy="158" r="9" fill="#fff"/>',
  ),
  flat('#ff9f9f', 'M164 214a20 11 0 1 0 0.100 0ZM356 214a20 11 0 1 0 0.100 0Z', 0.7),
  carved('M240 214Q260 236 280 214', 12),
)

/**
 * Only one wing is written out, and twice supplies the pair. The wings come first, so the paper,
 * whose left edge is at x 164, covers the wing's root near 190. The three chevrons repeat every 70
 * down the sheet.
 */
const wingedTalisman = join(
  twice(
    join(
      piece(
        'sky',
        'M190 190C120 60 50 50 10 70C16 110 30 130 50 142C34 148 26 154 24 164C40 200 60 212 82 214C74 222 72 230 74 240C110 280 160 280 196 262Z',
      ),
      carved('M60 132Q120 150 176 212M88 212Q130 214 176 236', 10),
    ),
  ),
  piece('gold', 'M164 96H348V424L318 470L286 428L256 476L226 428L194 470L164 424Z'),
  written('M256 136V390M206 170H306M212 236L256 200L300 236M212 306L256 270L300 306M212 376L256 340L300 376', 19),
)

/**
 * The ingot is painted over the lower end of the paper. Its hump peaks at (346 + 3 * 246) / 4 =
 * 271, so the writing, which ends at y 236, stays in view. The pale oval is two half arcs, each
 * 152 across, twice the radius of 76.
 */
const treasureTalisman = join(
  piece('red', 'M136 20H376V356H136Z'),
  `<path d="${box(160, 44, 192, 288, 8)}" fill="none" stroke="${GOLD}" stroke-width="12"/>`,
  written('M256 76V236M204 110H308M204 160H308M214 220Q256 180 298 220', 19, '#ffe08a'),
  piece(
    'gold',
    'M40 322C76 276 128 300 156 346C182 246 330 246 356 346C384 300 436 276 472 322C460 424 384 492 256 492C128 492 52 424 40 322Z',
  ),
  flat('#fff', 'M180 344a76 48 0 1 1 152 0a76 48 0 1 1 -152 0Z', 0.35),
  carved('M156 346Q184 404 256 404Q328 404 356 346', 12),
  shine('M80 350Q98 416 164 446'),
)

/**
 * The slip is drawn around 0, 0, and its frame, writing and flower sit in the same group, so one
 * turn of 16 tilts them all. The sparkles stay outside the group and come first, so the slip
 * covers any overlap.
 */
const jadeSlip = join(
  sparkle(108, 130, 40),
  sparkle(414, 300, 30),
  sparkle(120, 380, 24),
  at(
    256,
    256,
    join(
      piece('jade', 'M-76 -226Q0 -262 76 -226V216Q0 252 -76 216Z'),
      `<path d="M-48 -196Q0 -218 48 -196V188Q0 210 -48 188Z" fill="none" stroke="${PAPER}" stroke-width="11" opacity=".7"/>`,
      written('M0 -150V-90M-24 -120H24M0 -60V10M-24 -30H24M-24 20H24', 15, '#0f5a48'),
      piece(
        'pink',
        'M0 110C-60 40 -110 70 -84 118C-100 160 -50 176 0 130C50 176 100 160 84 118C110 70 60 40 0 110Z',
        9,
      ),
      carved('M0 92V156', 11),
    ),
    1,
    16,
  ),
)

/**
 * The dark film starts at the fold, x 256, and shades the right half only. Both swords are drawn
 * upright around 0, 0 and turned 45 degrees either way, so they cross at 256, 280 with the second
 * on top. The first blade is in two parts that overlap by 10, from y -70 to -60, to leave no gap.
 */
const challenge = join(
  piece('red', 'M60 92L256 136L452 92V404L256 456L60 404Z'),
  flat('#5a0e0e', 'M256 136L452 92V404L256 456Z', 0.28),
  carved('M256 136V456', 12),
  `<path d="M88 126L236 160V420L88 380Z" fill="none" stroke="${GOLD}" stroke-width="11"/>`,
  at(
    256,
    280,
    twice('').concat(
      at(
        0,
        0,
        join(
          piece('steel', 'M-19 -60V-160L0 -196L19 -160V-60Z', 9),
          piece('gold', 'M-50 80H50V106H-50Z', 8),
          piece('steel', 'M-19 80V-70H19V80Z', 9),
          piece('wood', 'M-13 106H13V160H-13Z', 8),
        ),
        1,
        45,
      ),
      at(
        0,
        0,
        join(
          piece('steel', 'M-19 80V-160L0 -196L19 -160V80Z', 9),
          piece('gold', 'M-50 80H50V106H-50Z', 8),
          piece('wood', 'M-13 106H13V160H-13Z', 8),
        ),
        1,
        -45,
      ),
    ),
    0.98,
  ),
)

/**
 * The seal sits where the flap's creases meet, near 276, 270, and hides the joint. The clouds come
 * last to cover the lower edge. The first one is put together here so that its extra curl is
 * scaled and moved with it.
 */
const cloudLetter = join(
  piece('cream', 'M74 130L438 96L462 348L98 382Z'),
  carved('M80 136L276 270L434 102M98 380L232 240M460 346L312 236', 11),
  oval('red', 276, 262, 54, 54, 10),
  written('M276 234V290M252 250H300M254 276H298', 12, '#ffe6b0'),
  at(150, 474, piece('sky', CLOUD) + carved('M-50 -24Q-40 -54 -14 -40', 9), 1.2),
  cloud('sky', 352, 486, 1.45),
)

/**
 * The stick turns around x, 300, which lies inside the cup, so the lots fan out from there. The
 * height is measured up from that point and therefore negated: 268 puts the shoulders at -268, the
 * tip at -292 and the red mark from -244 to -198.
 */
const lot = (x: number, high: number, turn: number, isChosen = false): string =>
  at(
    x,
    300,
    join(
      piece(isChosen ? 'gold' : 'cream', `M-17 40V${-high}L0 ${-high - 24}L17 ${-high}V40Z`, 9),
      flat(RED, `M-12 ${24 - high}H12V${70 - high}H-12Z`),
    ),
    1,
    turn,
  )
/**
 * The lots end 40 below their pivot, at about y 340, and the cup is painted after them from y 232
 * down, so their ends are hidden. The chosen lot follows the other four to lie in front. The inner
 * shift makes the whole cup lean around its middle.
 */
const lotCup = at(
  256,
  262,
  at(
    -256,
    -256,
    join(
      lot(208, 180, -16),
      lot(304, 172, 15),
      lot(232, 212, -7),
      lot(282, 196, 7),
      lot(256, 268, 0, true),
      piece('wood', 'M140 232H372V470Q256 510 140 470Z'),
      piece('red', 'M128 218H384V262H128ZM128 424Q256 464 384 424V466Q256 506 128 466Z', 10),
      carved('M178 270V420M334 270V420', 9),
      oval('cream', 256, 344, 58, 58, 9),
      written('M256 308V378M226 326H286M230 354H282', 14),
    ),
  ),
  1,
  14,
)

/**
 * index.ts finds the paints a drawing needs by searching its text for url(#name), so a material
 * used here needs no further listing. Plain colours such as BLOOD do not take part in that search.
 */
export const things = {
  烈火符: fireTalisman,
  惊雷符: thunderTalisman,
  寒冰符: frostTalisman,
  传音符: paperCrane,
  点化符: guidingTalisman,
  祈愿签: wishTag,
  乾坤符: cosmosTalisman,
  仙魔符: twoWorlds,
  引星符: starTalisman,
  引火符: emberTalisman,
  唤灵符: spiritTalisman,
  疾行符: wingedTalisman,
  夺宝符: treasureTalisman,
  寻仙玉简: jadeSlip,
  斗法帖: challenge,
  问仙帖: cloudLetter,
  问神签: lotCup,
}
void [LEAF, tassel]
