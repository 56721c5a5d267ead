// Draws decorations for the back. Of wings only the right one is drawn.
import { at, band, box, carved, flat, GOLD, oval, piece, RED, shine, taiji, tassel } from './brush'

/**
 * Every part is its own argument, so a mapped list has to be spread into the call.
 */
const join = (...parts: string[]): string => parts.join('')

/**
 * Later parts paint over earlier ones, so the cord comes first and the body covers whatever falls
 * inside it. The taiji is scaled by 62 / 100, which thins its 14 wide rim to about 8.7.
 */
const gourd = join(
  band(RED, 'M330 222Q430 240 440 340M320 226Q380 280 372 370', 17),
  piece(
    'wood',
    'M226 40H290L282 92Q360 116 340 196Q334 216 318 230Q424 266 418 372Q406 488 256 488Q106 488 94 372Q88 266 194 230Q178 216 172 196Q152 116 230 92Z',
  ),
  piece('gold', 'M218 20H298V58H218Z', 10),
  piece('red', 'M188 214Q256 246 324 214L332 246Q256 278 180 246Z', 10),
  shine('M134 350Q136 300 180 276', 19),
  taiji(262, 366, 62, 20),
)

/**
 * The turn is about the point x, 190. Upright, the grip runs from y 70 to 200, and the rim of the
 * case, painted later from y 178 down, covers its foot.
 */
const hilt = (x: number, turn: number, grip: 'red' | 'jade' | 'violet') =>
  at(
    x,
    190,
    join(
      piece(grip, 'M-13 -120H13V10H-13Z', 9),
      oval('gold', 0, -130, 21, 19, 9),
      piece('gold', 'M-46 -14Q0 12 46 -14V12Q0 36 -46 12Z', 9),
    ),
    1,
    turn,
  )
const swordCase = join(
  hilt(170, -16, 'jade'),
  hilt(342, 16, 'violet'),
  hilt(256, 0, 'red'),
  piece('night', 'M110 190H402L366 496H146Z'),
  piece('gold', 'M96 178H416V224H96ZM134 424H378L372 462H140Z', 10),
  `<path d="M152 250H360L344 402H168Z" fill="none" stroke="${GOLD}" stroke-width="10"/>`,
  taiji(256, 326, 54, 20),
)

type Plume = 'fire' | 'red' | 'gold' | 'night'
/** a feather from the shoulder outwards, with a broad end */
const plume = (material: Plume, length: number, turn: number, more = ''): string =>
  at(
    54,
    442,
    join(
      piece(
        material,
        `M-12 0C-30 ${-length * 0.4} -58 ${-length * 0.72} -44 ${-length * 0.9}Q-24 ${-length} 0 ${-length}Q24 ${-length} 44 ${-length * 0.9}C58 ${-length * 0.72} 30 ${-length * 0.4} 12 0Z`,
      ),
      carved(`M0 ${-length * 0.4}V${-length * 0.84}`, 9),
      at(0, -length * 0.82, more),
    ),
    1,
    turn,
  )
/**
 * Centred on 0, 0 because plume moves its mark along the feather to 0.82 of the length: about 361
 * up on one of 440.
 */
const eye = `${oval('jade', 0, 0, 21, 28, 8)}<circle r="9" fill="#21140f"/>`
const tongue = at(0, 40, flat('#fff2a8', 'M0 -50C12 -20 22 -6 22 12Q20 34 0 34Q-20 34 -22 12C-22 -6 -10 -20 0 -50Z'))
/**
 * Turn 0 points up and larger turns swing to the right; the 440 feather at 56 ends near 419, 196.
 * Turns and lengths pair by index, so both lists need the same number of entries, or a feather
 * gets length 0. The short plumes follow to cover the lower halves, and the oval hides the quills
 * at the shoulder.
 */
const wing = (long: Plume, between: Plume, short: Plume, mark: string): string =>
  join(
    ...[92, 74, 56, 38, 20].map((turn, i) =>
      plume(i % 2 ? between : long, [330, 400, 440, 430, 380][i] ?? 0, turn, mark),
    ),
    ...[84, 60, 36, 12].map((turn) => plume(short, 226, turn)),
    oval(long, 62, 430, 44),
  )
/** long feathers with eyes at their ends */
const phoenixWing = wing('fire', 'red', 'gold', eye)
const fireWing = wing('red', 'fire', 'night', tongue)

/**
 * Drawn upright around 0, 0 and then turned as a whole, tassel included. The hole at -130 is the
 * tall one, and that number stands both in the list and in the test, so change them together.
 */
const flute = at(
  256,
  256,
  join(
    piece('cream', box(-30, -262, 60, 524, 22)),
    piece('jade', 'M-36 -232H36V-190H-36ZM-36 160H36V202H-36Z', 9),
    ...[-130, -56, -10, 36, 82].map(
      (y) => `<ellipse cx="4" cy="${y}" rx="12" ry="${y === -130 ? 19 : 12}" fill="#21140f"/>`,
    ),
    shine('M-16 -170V130', 9),
    tassel(28, 170, 0.9, 'jade'),
  ),
  1,
  -48,
)

const darkBanner = join(
  band('#8a5526', 'M100 20V500', 23),
  piece('gold', 'M100 -20L130 24L100 62L70 24Z', 10),
  piece('night', 'M112 70Q230 30 320 90Q400 130 476 84Q440 190 470 300Q390 350 310 300Q220 250 112 310Z'),
  `<path d="M136 96Q230 62 310 116Q380 150 438 128Q418 210 432 284Q380 310 318 272Q230 224 136 272Z" fill="none" stroke="${GOLD}" stroke-width="11"/>`,
  at(286, 194, flat('#ff6a5c', 'M0 -62L18 -18L62 0L18 18L0 62L-18 18L-62 0L-18 -18Z') + oval('gold', 0, 0, 17, 17, 7)),
  tassel(112, 300, 0.8),
)

export const things = {
  葫芦: gourd,
  剑匣: swordCase,
  凤羽: phoenixWing,
  玉笛: flute,
  火云翼: fireWing,
  玄天幡: darkBanner,
}
