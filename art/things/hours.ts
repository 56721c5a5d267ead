// Draws vessels that hold an hour's income of a material.
import { at, band, box, carved, flat, GOLD, oval, piece, sparkle, star, twice } from './brush'

const join = (...parts: string[]): string => parts.join('')

/** the clock face on each vessel */
const dial = (x: number, y: number, size = 1): string =>
  at(
    x,
    y,
    join(
      oval('cream', 0, 0, 58, 58, 9),
      carved('M0 -36V0L24 14', 9),
      carved('M0 -50V-46M0 46V50M-50 0H-46M46 0H50', 7),
    ),
    size,
  )

/**
 * Only the left foot is written out. Its top lies between 420 and 430, so the furnace body has to
 * be painted later to cover the joint.
 */
const feet = twice(piece('bronze', 'M120 420L92 500H150L176 430Z'))
/**
 * The pale flame is smaller and comes second, to glow inside the orange one. Both fit between the
 * feet, from 196 to 312, and their tips, up to 384, vanish behind the furnace body.
 */
const flames = join(
  flat(
    '#ff8a3a',
    'M196 500Q176 446 216 420Q220 450 240 440Q236 404 262 384Q268 424 292 430Q300 414 298 402Q336 446 312 500Z',
  ),
  flat('#ffe08a', 'M228 500Q222 466 252 446Q262 474 282 470Q292 486 280 500Z'),
)

/** a furnace with pills in its mouth */
const pillFurnace = join(
  flames,
  feet,
  piece('bronze', 'M76 214H436Q448 400 256 436Q64 400 76 214Z'),
  piece('gold', box(60, 186, 392, 44, 20)),
  oval('jade', 176, 156, 46),
  oval('jade', 336, 156, 46),
  oval('jade', 256, 122, 54),
  dial(256, 322),
)

/** a golden cauldron with three legs */
const goldenCauldron = join(
  twice(band(GOLD, 'M120 176Q70 96 140 84', 24, 9)),
  twice(piece('gold', 'M130 400L96 500H152L190 420Z')),
  oval('violet', 256, 150, 76),
  sparkle(286, 118, 30),
  piece('gold', 'M70 190H442Q452 396 256 430Q60 396 70 190Z'),
  piece('red', box(54, 170, 404, 40, 18)),
  dial(256, 314),
)

/**
 * The weave is painted after the fruit and hides what lies below its rim at 250: the outer fruits
 * reach 280, so 30 of each disappears. The dial at 368 is halfway between rim and base at 486.
 */
const fruitBasket = join(
  band('#a8672e', 'M92 250Q110 24 256 24Q402 24 420 250', 26, 9),
  oval('fire', 160, 214, 66),
  oval('red', 352, 214, 66),
  oval('fire', 256, 176, 76),
  flat('#5aa84a', 'M256 102Q290 60 334 76Q312 116 256 102Z'),
  piece('wood', 'M52 250H460L412 486H100Z'),
  carved('M70 320H444M84 392H430M150 256L172 480M256 256V480M362 256L340 480', 10),
  dial(256, 368),
)

/**
 * The doorway is part of the outline itself, from x 160 to 352, so it is a real opening. The fire
 * is inset by 16 on each side, and the dial ends at about 218, above the arch at 244.
 */
const ironHearth = join(
  piece('night', 'M40 500V250Q40 70 256 70Q472 70 472 250V500H352V330Q352 244 256 244Q160 244 160 330V500Z'),
  carved('M60 330H150M362 330H454M70 200H170M342 200H442M256 80V160', 10),
  flat('#ff7a2a', 'M176 500V336Q180 264 256 262Q332 264 336 336V500Z'),
  piece('steel', 'M186 410H326L348 496H164Z'),
  dial(256, 166, 0.9),
)

/** a jug with starry sand */
const sandJug = join(
  band(GOLD, 'M372 180Q470 180 440 300Q420 362 372 366', 24, 9),
  piece('violet', 'M186 110H326L340 170Q420 230 412 340Q400 470 256 492Q112 470 100 340Q92 230 172 170Z'),
  piece('gold', box(164, 74, 184, 44, 18)),
  piece('gold', star(256, 244, 46, 5, 0.5), 8),
  sparkle(160, 330, 26),
  sparkle(356, 300, 22),
  dial(256, 372),
)

/**
 * All five vessels place the same dial, each after its body, so a change to dial shows in every
 * picture here.
 */
export const things = {
  一时丹炉: pillFurnace,
  一时金鼎: goldenCauldron,
  一时果篮: fruitBasket,
  一时铁炉: ironHearth,
  一时砂壶: sandJug,
}
