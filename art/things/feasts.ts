// Draws things of festivals: cats, carps, red packets, snow and clothes.
import {
  around,
  at,
  band,
  box,
  carved,
  flat,
  GOLD,
  leaf,
  oval,
  piece,
  RED,
  shine,
  sparkle,
  star,
  tassel,
  twice,
} from './brush'

const join = (...parts: string[]): string => parts.join('')
/**
 * The light dot is always up and to the right. Drawings therefore call this once for each eye;
 * mirroring one with twice would put its dot on the other side.
 */
const eye = (x: number, y: number) =>
  `<ellipse cx="${x}" cy="${y}" rx="19" ry="26" fill="#21140f"/><circle cx="${x + 7}" cy="${y - 10}" r="8" fill="#fff"/>`

/**
 * The raised arm is painted before body and head so that it comes from behind them, and its toe
 * lines are moved separately. The collar follows the head and covers the chin, which reaches y 344
 * while the collar starts at 326.
 */
const luckyCat = join(
  at(44, 20, piece('cream', 'M330 330Q476 290 470 130Q470 64 422 64Q374 70 380 130Q384 220 300 260Z')),
  at(44, 14, carved('M400 90V118M424 86V116M448 92V118', 9)),
  piece('cream', 'M110 350Q110 290 256 290Q402 290 402 350Q430 480 330 492H182Q82 480 110 350Z'),
  piece(
    'cream',
    'M84 56L172 108Q256 84 340 108L428 56Q440 130 424 190C440 290 370 344 256 344C142 344 72 290 88 190Q72 130 84 56Z',
  ),
  flat('#f2a0b0', 'M104 92L150 122L112 156ZM408 92L362 122L400 156Z'),
  flat('#e8923a', 'M186 106Q220 96 250 96Q240 150 200 156Q180 140 186 106Z'),
  eye(182, 214),
  eye(330, 214),
  flat('#e2606a', 'M240 246H272L256 264Z'),
  carved(
    'M256 264Q246 288 222 280M256 264Q266 288 290 280M64 226L126 236M62 268L128 262M448 226L386 236M450 268L384 262',
    9,
  ),
  piece('red', 'M128 326Q256 372 384 326L378 366Q256 410 134 366Z', 10),
  oval('gold', 256, 372, 36, 36, 10),
  oval('gold', 176, 452, 50, 40, 10),
  carved('M164 440H188V464H164Z', 8),
)

/**
 * The chosen material colours tail, patches and fins, while the body stays cream. The patches lie
 * on the body and so must follow it; the eye comes after them.
 */
const koi = (main: 'red' | 'fire' | 'gold') =>
  join(
    piece(main, 'M382 134Q470 60 492 120Q450 150 478 214Q430 220 384 190Z'),
    piece('cream', 'M60 330C60 200 200 110 330 110Q390 112 410 156C400 300 300 430 150 430C100 430 60 390 60 330Z'),
    piece(
      main,
      'M196 148Q250 110 330 112Q300 190 230 206Q196 190 196 148ZM250 300Q310 250 360 260Q320 350 240 394Q220 340 250 300Z',
      9,
    ),
    carved('M164 204Q210 260 180 330M286 150Q320 190 306 236M236 250Q270 270 262 310', 9),
    piece(main, 'M250 404Q290 480 350 470Q330 400 300 366Z'),
    eye(122, 300),
    band(GOLD, 'M70 366Q30 390 36 430M96 400Q76 440 92 470', 9, 7),
  )
/**
 * The inner at brings the middle of the square to 0, 0, so the fish shrinks about that point, and
 * the outer one sets it down 16 higher. The wave is behind the fish.
 */
const luckyCarp = join(
  band('#6fc3ee', 'M40 466Q110 430 180 466Q250 502 320 466Q390 430 470 466', 23, 9),
  at(256, 240, at(-256, -256, koi('red')), 0.94),
)

/**
 * Drawn around 0, 0, 260 wide and 380 high, for callers to place, scale and turn. The flap repeats
 * the rounding of 26 at the top corners (-190 to -164, and -130 to -104), so change the two
 * together. The mark is painted last, may be empty, and uses the packet's own coordinates.
 */
const packet = (mark: string) =>
  join(
    piece('red', box(-130, -190, 260, 380, 26)),
    piece('red', 'M-130 -130V-164Q-130 -190 -104 -190H104Q130 -190 130 -164V-130Q0 -20 -130 -130Z'),
    oval('gold', 0, -62, 48, 48, 10),
    mark,
  )
/**
 * The ingot must come first: it reaches down to y 260 and the packet starts at 190, so its lower
 * part seems to be inside.
 */
const openedPacket = join(
  at(
    256,
    150,
    piece(
      'gold',
      'M-150 0C-114 -40 -70 -22 -52 10C-30 -66 30 -66 52 10C70 -22 114 -40 150 0C140 70 90 110 0 110C-90 110 -140 70 -150 0Z',
    ),
  ),
  at(
    256,
    300,
    join(
      piece('red', box(-150, -110, 300, 300, 26)),
      piece('red', 'M-150 -110L0 40L150 -110Z'),
      oval('gold', 0, 62, 48, 48, 10),
      carved('M-14 48H14V76H-14Z', 9),
    ),
  ),
  sparkle(80, 90, 30),
  sparkle(436, 110, 26),
)
/**
 * The square hole is centred on the seal at 0, -62. In the moon the inner arc is given a radius of
 * 50, but its ends lie 103 apart, so SVG widens it to about 51.5.
 */
const nightPacket = join(
  at(
    256,
    262,
    packet(
      join(
        carved('M-14 -76H14V-48H-14Z', 9),
        flat('#ffe08a', 'M20 40A64 64 0 1 0 70 130A50 50 0 1 1 20 40Z'),
        flat('#ffe08a', star(58, 66, 19, 4, 0.4)),
      ),
    ),
    1.1,
    -10,
  ),
  sparkle(440, 110, 28),
)
/**
 * The packets go from small to large, and the last and largest lies in front. The same offset of 9
 * on all sides keeps the hole in the middle of its coin.
 */
const packetRain = join(
  at(140, 150, packet(''), 0.5, -22),
  at(370, 170, packet(''), 0.56, 18),
  at(250, 356, packet(''), 0.66, -6),
  ...[
    [84, 350],
    [430, 370],
    [256, 66],
  ].map(
    ([x = 0, y = 0]) => oval('gold', x, y, 34, 34, 10) + carved(`M${x - 9} ${y - 9}H${x + 9}V${y + 9}H${x - 9}Z`, 7),
  ),
)

/**
 * Centred on x 0, 240 wide, with the side tips at y 0 and the bottom at 84.
 */
const ingot =
  'M-120 0C-96 -30 -60 -18 -46 6C-26 -52 26 -52 46 6C60 -18 96 -30 120 0C112 56 70 84 0 84C-70 84 -112 56 -120 0Z'
/**
 * Rows are listed from the bottom up, so each higher ingot overlaps those it rests on. In the
 * bottom row the ingots stand 120 apart, half their width, and the middle one is last to lie in
 * front. The size needs no default here, since at takes 1 when it is undefined.
 */
const goldenHill = join(
  ...[
    [136, 380, 1],
    [376, 380, 1],
    [256, 392, 1.06],
    [196, 280, 0.98],
    [316, 280, 0.98],
    [256, 170, 1],
  ].map(([x = 0, y = 0, size]) =>
    at(x, y, piece('gold', ingot) + flat('#fff', 'M-40 6a40 24 0 1 1 80 0a40 24 0 1 1 -80 0Z', 0.4), size),
  ),
  sparkle(420, 110, 40),
  sparkle(90, 170, 28),
)
/**
 * The contents come before the bowl. An ingot at y 170 and scale 0.9 ends near 246, just where the
 * gold rim does, so the rim hides its lower part.
 */
const treasureBowl = join(
  at(186, 170, piece('gold', ingot), 0.9, -14),
  at(330, 176, piece('gold', ingot), 0.9, 12),
  at(256, 146, piece('jade', star(0, 0, 76, 6, 0.72))),
  piece('red', 'M40 220H472Q470 400 350 440H162Q42 400 40 220Z'),
  piece('gold', 'M24 196H488V246H24ZM150 432H362L386 486H126Z', 10),
  piece('gold', star(256, 336, 62, 4, 0.5), 9),
  shine('M84 276Q94 350 146 394'),
)
/**
 * The coins are 104 high but only 70 apart, and they are listed from the bottom, so each lies on
 * the one below. Odd indexes move 10 to the right and even ones 10 to the left. The hole repeats
 * that shift, and both must change together to keep it centred.
 */
const coinString = join(
  band(RED, 'M256 20V490', 15),
  ...[400, 330, 260, 190, 120].map(
    (y, i) =>
      oval('gold', 256 + (i % 2 ? 10 : -10), y, 132, 52, 11) +
      flat('#8a5a1a', `M${226 + (i % 2 ? 10 : -10)} ${y - 9}h60v18h-60Z`, 0.8),
  ),
  tassel(256, 420, 0.9),
  sparkle(430, 90, 34),
)

/**
 * One arm is drawn upwards from 256, 256 and repeated every 60 degrees. That start must be the
 * default middle of around, or the arms would not meet.
 */
const snowflake = around(
  6,
  band('#eaf8ff', 'M256 256V52M256 120L208 78M256 120L304 78M256 186L222 156M256 186L290 156', 25, 10),
)
/**
 * The small flakes are drawn at 0, 0 and then moved, so around is given 0, 0 as its middle; with
 * the default of 256, 256 the arms would be flung far apart.
 */
const snowCloud = join(
  at(
    256,
    300,
    piece(
      'steel',
      'M-180 0Q-250 -10 -236 -80Q-210 -140 -150 -124Q-126 -226 -30 -212Q50 -212 72 -140Q150 -176 196 -112Q250 -100 240 -46Q226 0 172 0Z',
    ) + shine('M-130 -60Q-110 -160 -40 -170', 19),
  ),
  ...[
    [130, 390, 1],
    [256, 440, 1.1],
    [384, 390, 0.9],
  ].map(([x = 0, y = 0, size]) =>
    at(x, y, around(6, band('#eaf8ff', 'M0 0V-46M0 -28L-12 -38M0 -28L12 -38', 11, 8), 0, 0), size),
  ),
)
/**
 * Without a height the oval is a circle, here of radius 196. The streaks are painted after it, so
 * they have to end outside: 80, 180 is about 198 from the middle.
 */
const snowball = join(
  oval('steel', 256, 270, 196),
  flat('#ffffff', 'M84 230Q110 100 250 90Q370 100 420 210Q350 150 256 170Q150 180 84 230Z', 0.75),
  carved('M180 330Q220 370 270 350M320 260Q360 280 352 320M150 260Q160 290 190 290', 10),
  band('#bfe8ff', 'M20 150L80 180M40 90L100 136M110 40L150 96', 17, 8),
  sparkle(420, 80, 34),
)

/**
 * The body follows the sleeves to cover their inner edges, and the trim follows the body. The hem
 * repeats the lower curve of the skirt and the cuffs repeat the sleeve ends, so a new cut has to
 * be made in both places. The mark lies on top, in coordinates of the whole square, and may be
 * empty.
 */
const dress = (main: 'pink' | 'violet' | 'red' | 'jade', trim: 'gold' | 'cream', mark: string) =>
  join(
    piece(main, 'M186 90L60 190Q24 260 40 330L120 350L176 240Z'),
    piece(main, 'M326 90L452 190Q488 260 472 330L392 350L336 240Z'),
    piece(trim, 'M40 330L120 350L116 388L34 366ZM472 330L392 350L396 388L478 366Z', 9),
    piece(main, 'M186 84Q256 130 326 84L352 260L420 470Q256 520 92 470L160 260Z'),
    piece(trim, 'M92 470Q256 520 420 470L410 434Q256 480 102 434Z', 9),
    piece(trim, 'M150 244H362L366 288H146Z', 9),
    piece(trim, 'M186 84L270 236L310 214L214 60ZM326 84L280 170L262 140L298 60Z', 9),
    mark,
  )
/**
 * The leaves grow upwards from their foot: 180 times 0.5 takes the outer ones from y 420 to about
 * 330, clear of the sash that ends at 288.
 */
const featherDress = dress(
  'pink',
  'gold',
  leaf(216, 420, 0.5, -20, 'red') + leaf(296, 420, 0.5, 20, 'red') + leaf(256, 430, 0.6, 0, 'fire'),
)
/**
 * In the list x is an offset from the middle, 256, but y is a final place.
 */
const beastDress = dress(
  'violet',
  'cream',
  join(
    ...[
      [-40, 350],
      [0, 330],
      [40, 350],
    ].map(([x = 0, y = 0]) => oval('cream', 256 + x, y, 17, 21, 7)),
    oval('cream', 256, 388, 36, 29, 8),
  ),
)
/**
 * The dress shrinks about its middle and moves up and to the left, and the coin then covers its
 * lower right part.
 */
const soldDress = join(
  at(236, 246, at(-256, -256, dress('jade', 'gold', '')), 0.94),
  oval('gold', 400, 410, 84, 84, 11),
  carved('M376 386H424V434H376Z', 11),
)

/** the sign of the rabbit's shop */
const moonRabbit = join(
  twice(
    piece('cream', 'M150 210C96 120 92 30 130 14C180 10 214 100 222 190Z') +
      flat('#f6b3c4', 'M156 170C126 110 126 56 140 48C166 54 186 110 192 166Z'),
  ),
  piece(
    'cream',
    'M256 160C390 160 444 230 436 322C428 420 350 466 256 466C162 466 84 420 76 322C68 230 122 160 256 160Z',
  ),
  eye(178, 310),
  eye(334, 310),
  flat('#ff9fb0', 'M118 368a30 17 0 1 0 0.100 0ZM394 368a30 17 0 1 0 0.100 0Z', 0.7),
  flat('#e2606a', 'M240 350H272L256 368Z'),
  carved('M256 368Q246 392 222 384M256 368Q266 392 290 384', 9),
  flat(GOLD, 'M276 190A44 44 0 1 0 292 262A34 34 0 1 1 276 190Z'),
)

/**
 * All tails turn about 256, 420, and each cream tip shares the group of its tail and so turns with
 * it. The order runs from the outside to the middle, with the upright tail in front. The head
 * comes later and hides the feet.
 */
const foxLantern = join(
  band('#8a5526', 'M256 10V70', 15),
  ...[-52, 52, -26, 26, 0].map((turn) =>
    at(
      256,
      420,
      piece('fire', 'M-30 0Q-64 -170 0 -330Q64 -170 30 0Z', 9) +
        flat('#fff6dc', 'M-17 -250Q-6 -298 0 -322Q6 -298 17 -250Q0 -230 -17 -250Z'),
      1,
      turn,
    ),
  ),
  piece('cream', 'M120 210L156 300Q150 430 256 476Q362 430 356 300L392 210L304 268H208Z'),
  flat('#ffcf6a', 'M180 330Q256 290 332 330Q320 420 256 440Q192 420 180 330Z', 0.8),
  flat(
    '#21140f',
    'M182 356Q208 332 232 360Q206 372 182 356ZM330 356Q304 332 280 360Q306 372 330 356ZM240 414H272L256 432Z',
  ),
  tassel(256, 452, 0.4),
)

/**
 * Everything is laid out around 0, 0, so a single turn tilts the whole card. The inner frame keeps
 * 26 from the edge on each side. The seven dots are 42 apart and 41 wide with their outlines, so
 * larger ones would run into each other.
 */
const weekCard = at(
  256,
  256,
  join(
    piece('pink', box(-206, -140, 412, 280, 30)),
    `<path d="${box(-180, -114, 360, 228, 16)}" fill="none" stroke="#fff6dc" stroke-width="11" opacity=".8"/>`,
    ...[-126, -84, -42, 0, 42, 84, 126].map((x) => oval('gold', x, 74, 17, 17, 7)),
    at(
      0,
      30,
      join(
        ...[-60, 60, -30, 30, 0].map((turn) =>
          at(0, 0, piece('cream', 'M0 0C-40 -26 -42 -76 0 -110C42 -76 40 -26 0 0Z', 9), 1, turn),
        ),
      ),
    ),
  ),
  1,
  -10,
)

/**
 * The green wraps have the width of the rod and no ink lines, so the rod's own edges stay visible
 * beside them. The ring on the water is an ellipse, which band can't draw from a path, so its two
 * strokes are written out: 24 of ink under 10 of blue leaves 7 of ink on each side.
 */
const rod = join(
  band('#9a6230', 'M40 480Q190 250 440 60', 23),
  band('#4fae74', 'M70 436L140 340M200 270L250 216', 23, 0),
  band('#f2f6ff', 'M440 60Q480 200 420 330', 7, 6),
  piece('red', 'M420 320C460 350 460 400 420 420C380 400 380 350 420 320Z'),
  flat('#ffffff', 'M389 372H451Q446 404 420 416Q394 404 389 372Z'),
  `<ellipse cx="400" cy="452" rx="96" ry="26" fill="none" stroke="#21140f" stroke-width="24"/><ellipse cx="400" cy="452" rx="96" ry="26" fill="none" stroke="#8fd6ff" stroke-width="10"/>`,
)

/**
 * The lid overlaps the box and must follow it; the ribbon then crosses both. The small dots come
 * in pairs whose x values add up to 512, such as 116 and 396, which keeps them even about the
 * middle.
 */
const sevenBox = join(
  piece('red', 'M70 220H442V470H70Z'),
  piece('red', 'M50 150H462V236H50Z'),
  piece('gold', 'M222 150H290V470H222Z', 10),
  piece('gold', 'M256 150C190 20 90 40 110 110C130 160 200 150 256 150C312 150 382 160 402 110C422 40 322 20 256 150Z'),
  ...[116, 164, 348, 396].map((x) => oval('cream', x, 320, 17, 17, 7)),
  ...[140, 372].map((x) => oval('cream', x, 390, 17, 17, 7)),
  oval('cream', 256, 356, 25, 25, 8),
)

export const things = {
  招财猫: luckyCat,
  锦鲤: luckyCarp,
  红包: openedPacket,
  月夜红包: nightPacket,
  漫天红包: packetRain,
  元宝山: goldenHill,
  聚宝盆: treasureBowl,
  铜钱串: coinString,
  雪花: snowflake,
  雪云: snowCloud,
  雪球: snowball,
  霓裳: featherDress,
  兽纹衣: beastDress,
  新衣: soldDress,
  玉兔: moonRabbit,
  狐灯: foxLantern,
  周卡: weekCard,
  钓竿: rod,
  七珍盒: sevenBox,
}
