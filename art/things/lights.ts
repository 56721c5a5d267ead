// Draws lamps and fires.
import {
  around,
  at,
  band,
  carved,
  cloud,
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
  tassel,
  twice,
} from './brush'

const join = (...parts: string[]): string => parts.join('')
/**
 * The foot is at 0, 0, so turned copies fan out from one point. In lotus the back petals reach 160
 * * 1.1 = 176 and the front ones 153.6, so the back row shows behind. The front row goes from the
 * outside in, which leaves the upright petal on top.
 */
const petal = 'M0 0C-58 -36 -60 -110 0 -160C60 -110 58 -36 0 0Z'
/** a lotus seen from the side, its foot at 0, 0 */
const lotus = (
  material: 'pink' | 'jade' | 'cream' | 'fire' | 'violet',
  back: 'pink' | 'jade' | 'cream' | 'red' | 'night' = 'cream',
) =>
  join(
    ...[-78, 78, -50, 50].map((turn) => at(0, 0, piece(back, petal), 1.1, turn)),
    ...[-62, 62, -32, 32, 0].map((turn) => at(0, 0, piece(material, petal), 0.96, turn)),
  )

/**
 * The wick is painted after the flame and before the bowl, whose rim at y 226 hides the wick's
 * lower end.
 */
const everLamp = join(
  flame('fire', 190, 200, 0.9),
  band('#fff2c4', 'M190 206V236', 13, 7),
  piece('gold', 'M70 226H330Q420 220 470 160Q480 300 330 320H130Q84 300 70 226Z'),
  shine('M110 252H240', 13),
  piece('gold', 'M216 316H264L276 410H204Z'),
  oval('jade', 240, 362, 34, 26, 9),
  piece('gold', 'M130 408H350L386 484H94Z'),
  carved('M130 446H350', 10),
)

/**
 * The right edge of the body is the jagged break, and the loose shard with its own strip of frame
 * lies beyond it. The cord comes first so that the gold caps cover its inner ends at y 110 and
 * 428.
 */
const brokenLantern = join(
  band(RED, 'M230 60V110M222 428V492', 13),
  piece('fire', 'M160 122H300L270 190L318 226L262 282L312 326L272 398H160Q50 360 52 260Q54 160 160 122Z'),
  carved('M180 130Q112 260 178 392M246 130L230 180', 11),
  piece('gold', 'M142 92H318V134H142ZM142 388H318V430H142Z', 10),
  piece('fire', 'M366 210L446 190L470 290L410 334L376 286Z'),
  piece('gold', 'M356 400L440 372L450 412L366 440Z', 10),
  shine('M92 250Q98 200 130 174'),
)

/**
 * The middle petal reaches up to 310 - 153.6 = 156.4, above the flame's anchor at y 190, so the
 * petals overlap the flame. The gold holder starts at y 300 and covers the petals' feet.
 */
const lotusLamp = join(
  flame('gold', 256, 190, 0.88),
  at(256, 310, lotus('pink', 'pink'), 1),
  piece('gold', 'M150 300H362Q350 356 286 362V420H226V362Q162 356 150 300Z'),
  piece('gold', 'M150 416H362L390 484H122Z'),
  oval('jade', 256, 392, 25, 21, 9),
)

/**
 * The pale, partly clear shape sits inside the paper to make it glow, and has to come before the
 * ribs and the writing or it would wash them out.
 */
const skyLantern = join(
  piece('fire', 'M120 400L76 170Q84 36 256 24Q428 36 436 170L392 400Z'),
  flat('#fff2a8', 'M170 396L150 230Q170 140 256 132Q342 140 362 230L342 396Z', 0.65),
  carved('M190 34Q150 200 184 398M322 34Q362 200 328 398', 9),
  band('#b3201a', 'M256 150V320M208 196H304M212 250H300M204 320H308', 18, 0),
  piece('gold', 'M112 388H400V424H112Z', 10),
  flame('red', 256, 500, 0.42),
  sparkle(470, 330, 30),
  sparkle(44, 300, 24),
)

/**
 * Built up from the water: ripples, leaf, flower, candle, flame. The middle petal ends at 400 -
 * 153.6 * 1.16, about 222, so the candle's top at y 196 stands clear of it and carries the flame
 * at 194.
 */
const floatingLotus = join(
  `<ellipse cx="256" cy="420" rx="226" ry="66" fill="#2f86c8" stroke="#21140f" stroke-width="11"/>`,
  band('#d8f4ff', 'M70 420Q120 456 190 462M442 420Q392 456 322 462', 11, 0),
  piece('jade', 'M110 396Q256 340 402 396Q380 436 256 440Q132 436 110 396Z'),
  at(256, 400, lotus('violet', 'pink'), 1.16),
  piece('cream', 'M228 196H284V276H228Z'),
  flame('gold', 256, 194, 0.7),
)

/**
 * Each flame is anchored 120 from the centre, inside the red disc of radius 142. The disc is
 * painted after them, so the tongues seem to come from behind it.
 */
const sunEmber = join(
  around(10, flame('fire', 256, 136, 0.62), 256, 256),
  oval('red', 256, 256, 142),
  flat(
    '#ffd65a',
    'M256 140C320 170 366 220 346 300C330 360 270 380 226 360C280 340 300 290 262 256C240 300 180 300 176 250C176 200 230 190 256 140Z',
    0.95,
  ),
  shine('M146 240Q156 186 196 158'),
)

/**
 * The logs are mirror images that tilt 14 degrees either way around 256, 410, so both cut ends
 * point up, near 440, 364 and 72, 364. They follow the flames to hide the foot of the fire.
 */
const fireWood = join(
  flame('fire', 176, 360, 1.2, -10),
  flame('fire', 344, 360, 1.3, 10),
  flame('red', 256, 370, 1.66),
  at(
    256,
    410,
    join(
      piece('wood', 'M-200 -32H186V32H-200Z'),
      oval('cream', 190, 0, 25, 34, 10),
      carved('M-160 -6H-40M-10 10H110', 9),
    ),
    1,
    -14,
  ),
  at(
    256,
    410,
    join(
      piece('wood', 'M-186 -32H200V32H-186Z'),
      oval('cream', -190, 0, 25, 34, 10),
      carved('M160 -6H40M10 10H-110', 9),
    ),
    1,
    14,
  ),
)

/**
 * The rim of the stand dips to (384 + 2 * 470 + 384) / 4 = 427 in the middle, so it hides the
 * bottom of the orb at y 434 and the orb looks seated.
 */
const voidEmber = join(
  oval('night', 256, 236, 198),
  sparkle(140, 150, 24),
  sparkle(370, 170, 19),
  flame('violet', 256, 380, 1.5),
  shine('M84 230Q92 150 150 96', 18),
  piece('gold', 'M110 384Q256 470 402 384L440 484Q256 530 72 484Z'),
  carved('M116 436Q256 492 396 436', 10),
)

/** draws a flame in a crescent of jade */
const heldByJade = (body: string) =>
  join(
    body,
    piece(
      'jade',
      'M30 236C70 330 150 372 256 372C362 372 442 330 482 236C500 380 400 490 256 490C112 490 12 380 30 236Z',
    ),
    shine('M66 330Q120 430 230 450'),
    piece('gold', 'M216 350H296L310 440L256 496L202 440Z', 10),
    oval('red', 256, 414, 24, 24, 8),
  )
/** a flame on a lotus of fire */
const lotusFire = heldByJade(join(at(256, 386, lotus('fire', 'red'), 1.3), flame('gold', 256, 250, 1.05)))
/** three flames */
const chaosFire = heldByJade(
  join(flame('sky', 150, 386, 1.3, -16), flame('violet', 362, 386, 1.3, 16), flame('night', 256, 396, 1.8)),
)

/**
 * Each value is a finished string made once on import and used for all sizes. Only the ink depends
 * on the size: 96 passes 12 to inkFilter, 180 passes 5 and 240 passes 2.
 */
export const things = {
  长明灯: everLamp,
  花灯残片: brokenLantern,
  宝莲灯: lotusLamp,
  祈福灯: skyLantern,
  莲灯: floatingLotus,
  赤阳火种: sunEmber,
  薪火: fireWood,
  太虚火种: voidEmber,
  赤莲定魂玉: lotusFire,
  混沌定魂玉: chaosFire,
}
void [cloud, GOLD, PAPER, star, tassel, twice]
