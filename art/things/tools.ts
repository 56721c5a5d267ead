// Tools, keys, maps, pieces that fit anywhere, and eggs of the rarer beasts.
import type { Material } from '../kit/icon-table'
import {
  at,
  band,
  box,
  carved,
  flame,
  flat,
  GOLD,
  leaf,
  oval,
  piece,
  RED,
  shine,
  sparkle,
  star,
  taiji,
  tassel,
} from './brush'

const join = (...parts: string[]): string => parts.join('')
/**
 * Tools are drawn upright round 0,0, and this moves them to the middle of the canvas and tilts
 * them. A positive turn leans the head to the right; the drill passes -36 to lean the other way.
 */
const held = (body: string, turn = 40) => at(256, 256, body, 1, turn)
/**
 * The rod starts at y -150, so a head painted after it has to cover that end. It is not turned
 * here; the caller puts it into the body given to held, so that rod and head tilt together.
 */
const handle = (material: Material = 'wood') =>
  piece(material, 'M-19 -150H19V244Q0 258 -19 244Z') + carved('M0 60V200', 7)

/**
 * The head runs from y -232 to -82, so the star at -157 is in its exact middle. The end caps stand
 * out by 20 at the sides and 12 above and below.
 */
const goldenHammer = held(
  join(
    handle('red'),
    piece('gold', box(-140, -232, 280, 150, 26)),
    piece('gold', 'M-160 -244H-108V-70H-160ZM108 -244H160V-70H108Z', 10),
    piece('red', star(0, -157, 52, 4, 0.5), 9),
    piece('gold', 'M-30 222H30V254H-30Z', 9),
  ),
)
const jadeAxe = held(
  join(
    handle('cream'),
    piece('jade', 'M-24 -214H24L44 -196Q120 -220 178 -260Q210 -150 176 -50Q110 -96 44 -100L24 -84H-24L-70 -110V-188Z'),
    carved('M150 -226Q172 -150 150 -84', 9),
    flat('#ffe08a', 'M70 -186A40 40 0 1 0 100 -118A32 32 0 1 1 70 -186Z'),
    piece('gold', 'M-30 -72H30V-40H-30Z', 9),
  ),
  34,
)
const spiritAxe = held(
  join(
    handle(),
    piece(
      'bronze',
      'M-22 -200H22L60 -236Q150 -190 150 -130Q150 -70 60 -40L22 -84H-22L-60 -50Q-140 -80 -140 -130Q-140 -180 -60 -230Z',
    ),
    carved('M112 -190Q134 -130 112 -84M-102 -184Q-120 -130 -102 -90', 9),
    leaf(14, 40, 0.62, 60),
    leaf(-10, 80, 0.56, -56),
  ),
)
/**
 * The gold binding comes last and reaches down to y -136, which covers both the rod's top at -150
 * and the head's lower edge at -146.
 */
const pick = held(
  join(
    handle(),
    piece(
      'steel',
      'M-30 -212Q0 -228 30 -212Q160 -190 236 -70Q130 -150 30 -146H-30Q-130 -150 -236 -70Q-160 -190 -30 -212Z',
    ),
    shine('M60 -186Q130 -166 180 -122', 11),
    piece('gold', 'M-34 -222H34V-136H-34Z', 10),
  ),
)
const drill = held(
  join(
    piece('red', 'M-56 -246H56V-196H-56Z'),
    piece('steel', 'M-90 -200H90V-110H-90Z'),
    piece('gold', 'M-76 -110H76L50 30L0 246L-50 30Z'),
    carved('M-68 -60L60 -96M-58 0L62 -40M-46 60L50 20M-32 120L38 80M-16 180L24 146', 11),
    shine('M-70 -176H-20', 13),
  ),
  -36,
)
/**
 * The spark is centred about 18 units beyond the end of the fuse and is painted over it, so the
 * fuse seems to burn there.
 */
const bomb = join(
  oval('night', 236, 306, 178),
  piece('steel', 'M276 130L350 172L320 226L246 184Z'),
  band('#c99a5a', 'M320 160Q350 70 430 90', 15),
  piece('gold', star(446, 82, 62, 8, 0.46), 9),
  piece('gold', 'M256 210L166 330H224L196 424L306 290H242Z', 9),
  shine('M92 290Q100 210 160 176', 19),
)
/**
 * The ring has no cx, which SVG takes as 0, in line with the shaft. Its dark stroke reaches in to
 * 76 - 32 = 44 from the centre, so the jewel of radius 32 hangs free with 12 round it.
 */
const vaultKey = held(
  join(
    `<circle cy="-150" r="76" fill="none" stroke="#21140f" stroke-width="64"/><circle cy="-150" r="76" fill="none" stroke="${GOLD}" stroke-width="42"/>`,
    oval('jade', 0, -150, 32, 32, 9),
    piece('gold', 'M-22 -68H22V236H-22Z'),
    piece('gold', 'M22 130H96V176H66V196H96V236H22Z'),
    carved('M0 -50V110', 8),
    tassel(-60, -100, 0.7),
  ),
  36,
)
/**
 * The fold lines run between the corners of the sheet at x 180 and 332, so they must follow those
 * corners. The path is dashed by editing the text from band; replace with a string changes just
 * the first '/>'.
 */
const treasureMap = join(
  piece('cream', 'M52 110L180 74L332 112L462 74V392L332 430L180 392L52 430Z'),
  carved('M180 80V390M332 114V428', 9),
  band('#8a5526', 'M100 350Q150 270 210 300Q280 330 300 250', 13, 0).replace('/>', ' stroke-dasharray="24 22"/>'),
  band(RED, 'M336 164L400 226M400 164L336 226', 19, 7),
  flat('#4fb98c', 'M80 200L116 140L152 200Z'),
  flat('#4f9fd4', 'M220 180Q250 150 290 180Q310 210 270 220Q220 220 220 180Z'),
)
/**
 * The outer arc runs clockwise at radius 160 and the inner one comes back the other way at 84,
 * which leaves an open ring about 76 wide.
 */
const jadePendant = join(
  band(RED, 'M256 130Q190 70 226 30Q256 4 286 30Q322 70 256 130', 17),
  piece('jade', 'M256 110A160 160 0 1 1 140 390L196 336A84 84 0 1 0 256 186Q190 186 150 220L96 166Q160 110 256 110Z'),
  shine('M300 146Q384 180 392 276', 17),
  carved('M150 166L176 194M146 350L174 376', 9),
  tassel(256, 420, 0.84),
)
const loveKnot = join(
  band(RED, 'M256 96Q210 40 256 16Q302 40 256 96', 15),
  band(
    RED,
    'M256 260C130 60 40 150 110 230C160 290 230 200 256 170C282 200 352 290 402 230C472 150 382 60 256 260C220 320 150 340 176 300C200 260 312 260 336 300C362 340 292 320 256 260',
    25,
  ),
  oval('jade', 256, 232, 34, 34, 10),
  tassel(206, 330, 1),
  tassel(306, 330, 1),
)
/**
 * The glowing tips sit 4 to 6 units above the upper ends of the sticks, (256, 190), (190, 214) and
 * (322, 214), so the two lists of points must move together. The bowl and its rim come later and
 * hide the lower ends.
 */
const soulIncense = join(
  band('#d8c8f4', 'M256 190Q200 150 250 104Q306 60 256 14M300 200Q350 160 320 120', 19, 9),
  band('#8a3a2a', 'M256 330V190M206 340L190 214M306 340L322 214', 13, 8),
  ...[
    [256, 186],
    [190, 208],
    [322, 208],
  ].map(([x = 0, y = 0]) => oval('fire', x, y, 13, 13, 7)),
  piece('violet', 'M100 300H412Q408 420 330 440H182Q104 420 100 300Z'),
  piece('gold', 'M84 290H428V330H84ZM150 436L120 490H180L196 444ZM362 436L392 490H332L316 444Z', 10),
  oval('gold', 256, 380, 34, 34, 9),
)
/**
 * The top ends at y 130 and the bag starts at y 150; the golden tie is painted over both to close
 * the space between them.
 */
const starSand = join(
  piece('night', 'M166 130Q112 50 160 30Q206 60 256 26Q306 60 352 30Q400 50 346 130Z'),
  piece('night', 'M176 150H336Q450 250 440 380Q424 486 256 486Q88 486 72 380Q62 250 176 150Z'),
  band(GOLD, 'M166 142Q256 172 346 142', 23),
  ...[
    [180, 280, 30],
    [310, 250, 24],
    [250, 360, 44],
    [150, 390, 20],
    [360, 380, 27],
  ].map(([x = 0, y = 0, r = 0]) => flat('#ffe9a0', star(x, y, r, 4, 0.36))),
  shine('M100 350Q104 280 150 230', 15),
)
const newcomersGift = join(
  piece('jade', 'M80 226H432V470H80Z'),
  piece('jade', 'M56 156H456V240H56Z'),
  piece('gold', 'M222 156H290V470H222Z', 10),
  piece('red', 'M256 156C190 30 90 50 112 116C132 166 200 156 256 156C312 156 380 166 400 116C422 50 322 30 256 156Z'),
  oval('gold', 256, 150, 30, 27, 9),
  leaf(156, 420, 0.66, -16),
  leaf(166, 424, 0.6, 40),
)

/** broken off something; it takes the place of any piece of its colour */
const PUZZLE =
  'M60 190L220 150Q190 80 256 66Q322 80 292 150L440 110L470 270Q400 250 388 312Q400 372 476 344L430 470L300 430Q306 366 250 364Q190 372 206 436L84 452L96 330Q156 340 158 280Q146 232 78 256Z'
/**
 * The faint inner line is the same outline, first shrunk to 0.9 and then moved by 26. That takes
 * (256, 256) to about (256.4, 256.4), so it stays centred. The mark comes last, over the line.
 */
const anyPiece = (material: Material, mark: string) =>
  join(
    piece(material, PUZZLE),
    `<path d="${PUZZLE}" fill="none" stroke="#fff" stroke-width="9" opacity=".35" transform="translate(26 26) scale(.9)"/>`,
    mark,
  )

const SHELL = 'M256 34C372 34 428 220 424 320C416 430 346 486 256 486C166 486 96 430 88 320C84 220 140 34 256 34Z'
/**
 * Marks go between the shell and its shine. They are not clipped, so they have to stay within the
 * shell's outline by themselves.
 */
const egg = (material: Material, marks: string) =>
  join(piece(material, SHELL), marks, shine('M140 230Q156 130 210 84', 20))
const white = (path: string, width = 17) => band('#ffffff', path, width, 0)
/**
 * The shell is in canvas coordinates, so for 圣兽蛋 the inner at first shifts its centre to 0,0 and
 * the outer one shrinks it there and sets it at (256, 240): the bottom goes from y 486 to about
 * 442, which leaves room for the flames. The sides -1 and 1 mirror a shape by changing the sign of
 * its x values.
 */
const eggs = {
  灵兽蛋: egg(
    'sky',
    white(
      'M100 300Q150 260 204 300Q256 340 308 300Q362 260 412 300M110 370Q160 330 210 370Q256 406 302 370Q352 330 402 370',
    ),
  ),
  玄兽蛋: egg(
    'violet',
    join(
      flat('#ffffff', 'M286 190A94 94 0 1 0 340 330A76 76 0 1 1 286 190Z', 0.85),
      sparkle(330, 200, 30),
      sparkle(160, 390, 24),
    ),
  ),
  圣兽蛋: join(
    ...[-1, 1].map((side) => flame('red', 256 + side * 140, 486, 1.5, side * 12)),
    at(
      256,
      240,
      at(
        -256,
        -256,
        egg(
          'fire',
          flat(
            '#fff2a8',
            'M256 200C290 260 340 280 336 340C330 396 296 410 256 410C216 410 182 396 176 340C172 290 210 280 214 240C236 260 240 270 240 284C262 260 264 230 256 200Z',
            0.85,
          ),
        ),
      ),
      0.88,
    ),
  ),
  神兽蛋: join(
    ...[-1, 1].map((side) =>
      at(
        256,
        300,
        piece(
          'cream',
          `M${side * 120} 40Q${side * 230} 20 ${side * 246} -130Q${side * 190} -100 ${side * 150} -110Q${side * 140} -60 ${side * 100} -40Z`,
        ),
      ),
    ),
    egg('gold', join(piece('red', star(256, 300, 74, 5), 9), white('M112 220Q180 180 256 196Q332 180 400 220', 13))),
  ),
}

/**
 * The eggs are spread in last, so an egg with the same key as a tool would replace it. The marks
 * on the pieces that fit anywhere are all centred on (262, 262), within the broken outline.
 */
export const things = {
  金锤: goldenHammer,
  玉斧: jadeAxe,
  灵木斧: spiritAxe,
  寻山镐: pick,
  破山钻: drill,
  霹雳炸弹: bomb,
  宝库钥匙: vaultKey,
  藏宝图: treasureMap,
  兑宝玉珏: jadePendant,
  同心结: loveKnot,
  引魂香: soulIncense,
  太虚砂: starSand,
  新手礼包: newcomersGift,
  万能紫碎片: anyPiece('violet', piece('cream', star(262, 262, 62, 4, 0.4), 9)),
  万能橙碎片: anyPiece('gold', piece('red', star(262, 262, 66, 5, 0.5), 9)),
  万能红碎片: anyPiece('red', piece('gold', star(262, 262, 68, 6, 0.56), 9)),
  万能混元碎片: anyPiece('steel', taiji(262, 262, 62, 20)),
  ...eggs,
}
