// Draws precious treasures, and magic circles with as many lights as their names say.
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
  oval,
  PAPER,
  piece,
  polygon,
  RED,
  shine,
  sparkle,
  star,
  taiji,
  tassel,
  twice,
} from './brush'

/**
 * Glues SVG fragments together in the order given. SVG paints in that same order, so a later
 * argument covers an earlier one, and swapping two arguments can hide a shape.
 */
const join = (...parts: string[]): string => parts.join('')

/**
 * Drawn upright round 0,0, then moved to 256,256 and turned by 48, so the red cord's numbers
 * belong to the turned frame too. The hole at y -130 is taller than the rest (19 against 13) and
 * stands apart from them by 70 units instead of 44.
 */
const jadeFlute = at(
  256,
  256,
  join(
    piece('jade', box(-32, -262, 64, 524, 22)),
    piece('gold', 'M-38 -226H38V-190H-38ZM-38 150H38V186H-38Z', 9),
    ...[-130, -60, -16, 28, 72, 116].map(
      (y) => `<ellipse cx="4" cy="${y}" rx="13" ry="${y === -130 ? 19 : 13}" fill="#0f3a30"/>`,
    ),
    shine('M-18 -170V130', 10),
    band(RED, 'M20 216Q80 200 100 130', 13, 8),
  ),
  1,
  48,
)

const stone = (x: number, y: number, isDark: boolean) => oval(isDark ? 'night' : 'cream', x, y, 32, 27, 8)
/**
 * The side faces repeat the lower corners of the top and go 64 units down (226 to 290, 356 to
 * 420). Four stones lie on crossings of the carved lines, near (256, 184), (334, 226), (256, 270)
 * and (178, 226), so they must move if the lines do.
 */
const chess = join(
  piece('wood', 'M256 96L490 226L256 356L22 226Z'),
  piece('wood', 'M22 226L256 356V420L22 290ZM490 226L256 356V420L490 290Z'),
  carved('M100 182L334 312M178 140L412 270M334 140L100 270M412 182L178 312', 8),
  stone(256, 184, true),
  stone(178, 226, false),
  stone(256, 270, false),
  stone(334, 226, true),
  stone(300, 142, false),
  stone(152, 282, true),
  sparkle(430, 90, 30),
)

/**
 * The cream part starts along the same curve, from (84, 340) to (256, 330), that closes the blue
 * cloth, so the two meet without a gap.
 */
const silkCloth = join(
  piece('sky', 'M60 110Q180 60 256 120Q336 176 456 100L432 330Q340 390 256 330Q170 276 84 340Z'),
  piece('cream', 'M84 340Q170 276 256 330Q300 362 346 362L300 476Q230 410 120 470Z'),
  `<path d="M96 142Q180 100 246 150Q330 206 418 146L402 304Q336 344 262 296Q180 244 112 290Z" fill="none" stroke="#fff" stroke-width="11" opacity=".75" stroke-dasharray="22 15"/>`,
  at(256, 222, around(6, band('#ffffff', 'M0 0V-56M0 -34L-16 -48M0 -34L16 -48', 11, 0), 0, 0)),
  oval('gold', 60, 110, 19, 19, 8),
  oval('gold', 456, 100, 19, 19, 8),
)

const nightPearl = join(
  piece('bronze', 'M96 420Q60 330 130 290Q170 330 150 380ZM416 420Q452 330 382 290Q342 330 362 380Z'),
  oval('sky', 256, 210, 176),
  flat('#ffffff', 'M140 250Q196 330 316 320Q390 300 404 210Q420 330 300 366Q180 370 140 250Z', 0.45),
  `<ellipse cx="190" cy="130" rx="48" ry="30" fill="#fff" opacity=".9" transform="rotate(-32 190 130)"/>`,
  flat('#fff4b8', 'M300 130A74 74 0 1 0 330 236A58 58 0 1 1 300 130Z'),
  piece('bronze', 'M130 372Q256 448 382 372L410 484H102Z'),
  carved('M140 430H372', 11),
)

/**
 * The handle is one path stroked twice, 50 wide in dark and 29 in gold, which leaves a dark edge
 * of 10.5 on both sides. Both copies must keep the same path. The body comes later and hides the
 * handle's lower end at (350, 400).
 */
const phoenixJug = join(
  `<path d="M356 170Q476 180 450 300Q430 380 350 400" fill="none" stroke="#21140f" stroke-width="50"/><path d="M356 170Q476 180 450 300Q430 380 350 400" fill="none" stroke="${GOLD}" stroke-width="29"/>`,
  piece(
    'gold',
    'M176 140Q120 130 60 170Q90 96 150 84Q150 20 216 22Q200 46 222 58Q270 40 296 70Q270 80 280 100L340 130Z',
  ),
  '<circle cx="186" cy="90" r="11" fill="#21140f"/>',
  piece('jade', 'M190 130H334L346 210Q430 290 396 400Q370 452 330 452H194Q154 452 128 400Q94 290 178 210Z'),
  piece('gold', 'M176 196H348L354 232H170Z', 9),
  piece('red', star(262, 336, 58, 6, 0.62), 9),
  piece('gold', 'M180 446H344L368 492H156Z'),
  shine('M134 340Q140 290 176 256'),
)

const inkStone = join(
  piece(
    'night',
    'M256 120C420 120 490 200 490 290C490 400 400 470 256 470C112 470 22 400 22 290C22 200 92 120 256 120Z',
  ),
  flat(
    '#11101c',
    'M256 190C360 190 420 230 420 300C420 366 350 406 256 406C162 406 92 366 92 300C92 230 152 190 256 190Z',
  ),
  flat('#3b4f9c', 'M130 320Q200 280 270 320Q340 356 400 320Q370 392 256 396Q160 392 130 320Z'),
  piece(
    'gold',
    'M60 170Q130 60 256 70Q390 76 430 170Q400 130 340 140Q320 100 256 120Q200 96 170 146Q110 130 60 170Z',
    9,
  ),
  at(
    330,
    190,
    join(
      piece('wood', 'M-15 -220H15V60H-15Z'),
      piece('gold', 'M-20 50H20V84H-20Z', 8),
      piece('cream', 'M-24 84H24Q34 140 0 190Q-34 140 -24 84Z', 9),
      flat('#21140f', 'M-19 140H19L0 190Z'),
    ),
    0.9,
    30,
  ),
)

/**
 * The line and the list of stars hold the same six points, so moving a star means changing both.
 * The = 0 defaults serve the type checker, as the rows all have three numbers. The rollers cover
 * the last 16 units of the sheet at either end.
 */
const starScroll = join(
  piece('night', 'M70 120H442V392H70Z'),
  band('#ffe08a', 'M130 320L180 250L250 280L300 200L370 220L390 160', 9, 0),
  ...[
    [130, 320, 24],
    [180, 250, 30],
    [250, 280, 24],
    [300, 200, 34],
    [370, 220, 26],
    [390, 160, 24],
  ].map(([x = 0, y = 0, r = 0]) => flat('#fff4c0', star(x, y, r, 4, 0.36))),
  piece('wood', box(30, 76, 56, 360, 22)),
  piece('wood', box(426, 76, 56, 360, 22)),
  piece('gold', 'M30 104H86V140H30ZM30 372H86V408H30ZM426 104H482V140H426ZM426 372H482V408H426Z', 8),
  tassel(58, 420, 0.6),
  tassel(454, 420, 0.6),
)

const littleBell = join(
  band(RED, 'M256 150Q180 60 256 30Q332 60 256 150M256 130Q170 160 130 120M256 130Q342 160 382 120', 17),
  oval('sky', 256, 300, 158, 150),
  piece('gold', 'M94 274H418L420 322H92Z', 10),
  `<path d="M256 370V440M216 400H296" stroke="#21140f" stroke-width="21" stroke-linecap="round"/>`,
  shine('M128 250Q150 190 206 170', 17),
  oval('gold', 256, 150, 34, 30),
  band('#ffffff', 'M40 230Q10 300 40 370M472 230Q502 300 472 370', 15, 8),
)

const fineLamp = join(
  band(GOLD, 'M256 16V60', 17),
  piece('gold', 'M256 40L330 110H182Z'),
  piece('red', 'M120 130L182 104H330L392 130L436 250L392 370L330 396H182L120 370L76 250Z'),
  piece('cream', 'M200 150H312L350 250L312 350H200L162 250Z', 9),
  flame('fire', 256, 336, 0.86),
  piece('gold', 'M176 392H336L310 430H202Z'),
  tassel(256, 410, 0.66),
  tassel(112, 352, 0.72),
  tassel(400, 352, 0.72),
  carved('M120 130L162 250L120 370M392 130L350 250L392 370', 9),
)

/**
 * The frame is turned by 22.5, half the 45-degree step of an octagon. The middle of a side is 206
 * × cos 22.5, about 190, from the centre, so the marks at 174 and 158 stay between the frame's
 * edge and the mirror of radius 134.
 */
const demonMirror = join(
  twice(piece('gold', 'M146 120C80 110 50 60 70 10C100 50 140 60 196 70Z')),
  piece('bronze', polygon(256, 214, 206, 8, 22.5)),
  around(8, carved('M226 40H286M236 56H276', 9), 256, 214, 0),
  oval('steel', 256, 214, 134, 134, 10),
  flat('#2f3a5c', 'M180 236Q200 150 256 152Q312 150 332 236Q312 300 256 300Q200 300 180 236Z', 0.65),
  flat(RED, 'M200 212L244 232L206 246ZM312 212L268 232L306 246Z'),
  shine('M158 190Q172 130 226 110', 17),
  piece('bronze', 'M226 400H286V450H226Z'),
  piece('gold', 'M170 446H342L366 492H146Z'),
)

const goldCauldron = join(
  band('#bfe8ff', 'M210 96Q180 60 214 30M300 96Q270 56 306 20', 17, 8),
  twice(piece('gold', 'M110 236Q40 200 70 130Q110 120 130 170L150 210Z')),
  piece('red', 'M120 400L70 492H140L190 430ZM392 400L442 492H372L322 430Z'),
  piece('gold', 'M100 180H412Q470 300 400 400Q340 450 256 450Q172 450 112 400Q42 300 100 180Z'),
  piece('red', 'M84 142H428V200H84Z'),
  piece('red', 'M170 142Q256 60 342 142Z'),
  oval('gold', 256, 92, 25, 25, 9),
  taiji(256, 316, 78, 20),
)

/**
 * The wedges come first and reach in to y 76, while the disc starts at y 50 (256 - 206). It hides
 * their inner 26 units and leaves 24 sticking out.
 */
const taijiDisc = join(
  around(8, piece('gold', 'M206 26H306L286 76H226Z', 9), 256, 256),
  oval('gold', 256, 256, 206),
  taiji(256, 256, 164, 25),
)

const floors = [0, 1, 2, 3]
/**
 * Floors are painted from the top down. A wall ends at y + 104 and the roof below it starts at y +
 * 90, so that roof laps over the wall above.
 */
const tower = join(
  piece('gold', 'M256 0L282 60H230Z', 9),
  ...floors.map((i) => {
    // The top floor gets y 66 and half-width 70, the lowest y 366 and half-width 166. The lowest
    // wall thus ends at 470, just inside the base that starts at 468.
    const [y, half] = [66 + i * 100, 70 + i * 32]
    return join(
      piece('violet', `M${256 - half + 18} ${y + 40}H${256 + half - 18}V${y + 104}H${256 - half + 18}Z`, 10),
      piece(
        'gold',
        `M256 ${y - 10}L${256 + half - 20} ${y + 16}L${256 + half + 26} ${y + 20}L${256 + half + 4} ${y + 52}H${256 - half - 4}L${256 - half - 26} ${y + 20}L${256 - half + 20} ${y + 16}Z`,
        10,
      ),
      flat('#ffe9a0', `M240 ${y + 64}Q256 ${y + 50} 272 ${y + 64}V${y + 98}H240Z`),
    )
  }),
  piece('violet', 'M70 468H442V500H70Z'),
)

/** Draws lights on a ring, joined by lines. */
function circle(count: number, ground: Material, light: Material, middle: string): string {
  const radius = 186
  const corners = Array.from({ length: count }, (_, i) => (i * 2 * Math.PI) / count)
  // Sine for x and minus cosine for y put angle 0 at the top and run clockwise, because y grows
  // downwards. A quarter turn gives "442.0 262.0".
  const place = (angle: number) =>
    `${(256 + radius * Math.sin(angle)).toFixed(1)} ${(262 - radius * Math.cos(angle)).toFixed(1)}`
  // Joins a light to the one some steps further on, wrapping past the last. Five lights step by 2
  // and give a five-pointed star; eight step by 3. For two lights the division gives 0, which
  // would join a light to itself, so Math.max lifts it to 1.
  const lines = corners.map(
    (angle, i) => `M${place(angle)}L${place(corners[(i + Math.max(1, Math.floor((count - 1) / 2))) % count] ?? 0)}`,
  )
  // The lights are painted last so that they cover the ends of the lines.
  return join(
    oval(ground, 256, 262, 196),
    `<circle cx="256" cy="262" r="156" fill="none" stroke="${PAPER}" stroke-width="8" opacity=".6"/>`,
    band('#fff2b8', lines.join(''), 9, 0),
    middle,
    ...corners.map((angle) => {
      // Reads the rounded text back, so a light's centre is exactly the point where its lines end.
      const [x, y] = place(angle).split(' ').map(Number)
      // From eight lights up the radius drops to 30. Twelve lights stand about 96 apart, which
      // leaves 36 between their edges; a radius of 40 would leave 16.
      return oval(light, x ?? 0, y ?? 0, count > 7 ? 30 : 40, count > 7 ? 30 : 40, 9)
    }),
  )
}

const nineFields = join(
  piece('jade', box(36, 42, 440, 440, 40)),
  ...[0, 1, 2].flatMap((row) =>
    [0, 1, 2].map((column) => {
      // Tested before the colour rule below, because the middle field's row + column is 2, an even
      // sum that would make it 'sky'.
      const isMiddle = row === 1 && column === 1
      return piece(
        isMiddle ? 'gold' : (row + column) % 2 ? 'cream' : 'sky',
        box(70 + column * 130, 76 + row * 130, 112, 112, 14),
        9,
      )
    }),
  ),
  piece('red', star(256, 262, 44, 4, 0.42), 8),
)

/**
 * The first argument of circle sets the number of lights, so it has to agree with the number in
 * the key. Middles are centred on (256, 262), the centre of the ring, and the middle stars have as
 * many points as there are lights.
 */
export const things = {
  青玉笛: jadeFlute,
  紫檀棋: chess,
  冰蚕帕: silkCloth,
  夜明珠: nightPearl,
  凤首壶: phoenixJug,
  龙纹砚: inkStone,
  星图卷: starScroll,
  清心铃: littleBell,
  玲珑灯: fineLamp,
  照妖镜: demonMirror,
  乾坤鼎: goldCauldron,
  太极图: taijiDisc,
  混元塔: tower,
  两仪阵: circle(2, 'steel', 'gold', taiji(256, 262, 96, 90)),
  三才阵: circle(3, 'violet', 'jade', piece('gold', star(256, 262, 70, 3, 0.5), 9)),
  四象阵: circle(4, 'jade', 'fire', piece('cream', star(256, 262, 70, 4, 0.4), 9)),
  五行阵: circle(5, 'fire', 'sky', oval('gold', 256, 262, 46, 46, 9)),
  六合阵: circle(6, 'sky', 'pink', piece('gold', star(256, 262, 70, 6, 0.56), 9)),
  七星阵: circle(7, 'night', 'gold', sparkle(256, 262, 70)),
  八卦阵: circle(8, 'red', 'cream', taiji(256, 262, 64)),
  九宫阵: nineFields,
  周天阵: circle(12, 'gold', 'violet', piece('fire', star(256, 262, 84, 12, 0.66), 9)),
}
