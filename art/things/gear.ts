// Draws swords, crowns, armour and boots of the six sets: each set has its materials and its sign.
import type { Material } from '../kit/icon-table'
import { around, at, band, CLOUD, carved, FLAME, flat, leaf, oval, piece, shine, sparkle, star, twice } from './brush'

const join = (...parts: string[]): string => parts.join('')

/**
 * The fields mix two spaces: sign, blade and guard are drawn around 0, 0 and moved by the
 * functions below, while crown already stands in the coordinates of the whole picture and is
 * pasted as it is.
 */
interface Suit {
  /**
   * Read for the crown's studs, the chest and shoulders, and the boots. The sword does not read
   * it, and neither blade nor crown is recoloured by it: those strings name their own materials.
   */
  readonly main: Material
  /**
   * Used by all four parts: pommel, crown band, collar and belt, boot cuff.
   */
  readonly trim: Material
  /**
   * Used for the sword's grip, the sleeves and skirt of the armour and the sole of the boot, but
   * not for the crown.
   */
  readonly cloth: Material
  /** drawing around 0, 0, about 100 wide */
  readonly sign: string
  /** drawing from the guard at 0, 0 upwards, 340 high */
  readonly blade: string
  /**
   * Drawn last in sword, so it has to cover both the foot of the blade at 0 and the start of the
   * grip at 14.
   */
  readonly guard: string
  /** top of the crown, around 256, 330 */
  readonly crown: string
}

/**
 * The disc comes after the rays and hides their bases, which lie 34 out against its radius of 36.
 * The gold-and-red set uses this one drawing as its sign and again, made smaller, in guard and
 * crown.
 */
const sun = around(8, piece('fire', 'M-11 -34L0 -66L11 -34Z', 6), 0, 0) + oval('gold', 0, 0, 36, 36, 8)
/**
 * The key becomes the first half of each item's name, so renaming a set renames four items. In two
 * crowns the height is computed from the distance to the middle. The bamboo stalks stand 62 apart,
 * with shoulders at 150 in the middle and 238 at the ends. The violet crystals stand 70 apart: the
 * middle one starts at 304 and rises 228 to 76, the outer ones start at 320 and rise 140 to 180.
 */
const SUITS: { readonly [name: string]: Suit } = {
  青竹: {
    main: 'jade',
    trim: 'wood',
    cloth: 'cream',
    sign: leaf(0, 46, 0.56, 0) + leaf(-4, 50, 0.46, -52) + leaf(4, 50, 0.46, 52),
    blade:
      piece('jade', 'M-26 0V-290L0 -340L26 -290V0Z') +
      carved('M-26 -90H26M-26 -180H26M-26 -262H26', 9) +
      shine('M-10 -76V-20M-10 -166V-104', 9),
    guard: leaf(-6, 6, 0.66, -82) + leaf(6, 6, 0.66, 82) + piece('wood', 'M-40 -12H40V18H-40Z', 9),
    crown: join(
      ...[-2, -1, 0, 1, 2].map((i) =>
        piece(
          'jade',
          `M${238 + i * 62} 320V${150 + Math.abs(i) * 44}Q${256 + i * 62} ${120 + Math.abs(i) * 44} ${274 + i * 62} ${150 + Math.abs(i) * 44}V320Z`,
        ),
      ),
      leaf(256, 150, 0.6, -40) + leaf(256, 150, 0.6, 40),
    ),
  },
  流云: {
    main: 'sky',
    trim: 'steel',
    cloth: 'cream',
    sign: at(0, 34, piece('steel', CLOUD, 10) + carved('M-50 -24Q-40 -54 -14 -40M24 -22Q38 -44 58 -32', 9), 0.62),
    blade:
      piece('sky', 'M-30 0C-40 -110 -18 -220 34 -340C44 -220 40 -110 26 0Z') +
      shine('M-8 -30C-12 -120 0 -200 24 -270', 11),
    guard: at(0, 26, piece('steel', CLOUD, 10), 0.9),
    crown: join(
      at(166, 330, piece('sky', CLOUD), 1.1),
      at(350, 330, piece('sky', CLOUD), 1.1),
      at(
        256,
        310,
        piece('steel', CLOUD) + carved('M-50 -24Q-40 -54 -14 -40Q-2 -30 -14 -20M24 -22Q38 -44 58 -32', 9),
        1.7,
      ),
    ),
  },
  玄铁: {
    main: 'night',
    trim: 'steel',
    cloth: 'bronze',
    sign: piece('steel', 'M-44 -44H44V44H-44Z', 9) + oval('night', 0, 0, 19, 19, 8),
    blade:
      piece('night', 'M-46 0V-260L-12 -340L46 -280V0Z') +
      piece('steel', 'M-46 -10V-260L-12 -340L-14 -10Z', 8) +
      carved('M20 -40V-240', 9),
    guard: piece('steel', 'M-96 -24H96V24H-96Z') + oval('night', -66, 0, 11, 11, 6) + oval('night', 66, 0, 11, 11, 6),
    crown: join(
      piece('night', 'M96 330Q96 120 256 110Q416 120 416 330Z'),
      piece('steel', 'M228 60H284V330H228Z'),
      twice(piece('cream', 'M110 220C40 190 20 120 40 60C80 110 120 130 150 140Z')),
    ),
  },
  金乌: {
    main: 'gold',
    trim: 'red',
    cloth: 'wood',
    sign: sun,
    blade:
      piece('gold', 'M-30 0L-38 -230L0 -340L38 -230L30 0Z') +
      flat('#fff6c0', 'M0 -310L14 -226L8 -20H-8L-14 -226Z', 0.8),
    guard: join(
      piece('red', 'M0 -20C-60 -60 -120 -50 -140 -90C-140 -20 -90 20 0 26C90 20 140 -20 140 -90C120 -50 60 -60 0 -20Z'),
      at(0, 4, sun, 0.8),
    ),
    crown: join(
      ...[-60, -30, 0, 30, 60].map((turn) => at(256, 330, piece('gold', 'M-34 -100L0 -270L34 -100Z'), 1, turn)),
      piece('gold', 'M110 330Q120 210 256 200Q392 210 402 330Z'),
      at(256, 270, sun, 0.9),
    ),
  },
  赤霄: {
    main: 'red',
    trim: 'gold',
    cloth: 'night',
    sign: at(
      0,
      52,
      piece('fire', FLAME, 12) +
        flat('#fffbe0', 'M2 -104C8 -72 34 -62 34 -34C34 -14 18 -6 0 -6C-18 -6 -34 -14 -34 -36C-32 -56 -16 -62 2 -104Z'),
      0.56,
    ),
    blade:
      piece(
        'red',
        'M-26 0C-60 -60 -6 -100 -34 -170C-50 -230 6 -260 10 -340C60 -280 20 -220 44 -160C62 -100 10 -60 30 0Z',
      ) + band('#ffd65a', 'M0 -20C-18 -80 18 -110 2 -170C-8 -220 14 -240 18 -280', 11, 0),
    guard:
      piece('gold', 'M-110 -36Q-60 -10 0 -16Q60 -10 110 -36Q96 30 0 30Q-96 30 -110 -36Z') +
      oval('red', 0, 6, 19, 19, 8),
    crown: join(
      at(256, 330, piece('fire', FLAME, 9), 1.42),
      at(160, 330, piece('red', FLAME, 10), 1.05, -12),
      at(352, 330, piece('red', FLAME, 10), 1.05, 12),
      flat(
        '#fff2a8',
        'M258 180C266 220 300 240 300 280C300 310 280 322 256 322C232 322 212 310 212 280C214 250 236 240 258 180Z',
        0.9,
      ),
    ),
  },
  太虚: {
    main: 'violet',
    trim: 'gold',
    cloth: 'night',
    sign: piece('gold', star(0, 0, 60, 4, 0.36), 9) + sparkle(0, 0, 24),
    blade:
      piece('violet', 'M-20 0L-44 -150L-16 -240L0 -350L16 -240L44 -150L20 0Z') +
      carved('M-44 -150L0 -120L44 -150M0 -340V-10', 8) +
      sparkle(0, -180, 30),
    guard: piece('gold', star(0, 0, 96, 6, 0.46, 30)) + oval('violet', 0, 0, 25, 25, 9),
    crown: join(
      ...[-2, -1, 0, 1, 2].map((i) =>
        at(
          256 + i * 70,
          320 - (2 - Math.abs(i)) * 8,
          piece(
            'violet',
            `M-32 0L-36 ${-90 - (2 - Math.abs(i)) * 40}L0 ${-140 - (2 - Math.abs(i)) * 44}L36 ${-90 - (2 - Math.abs(i)) * 40}L32 0Z`,
          ),
        ),
      ),
      piece('gold', star(256, 190, 56, 4, 0.36), 9),
      sparkle(90, 110, 32),
      sparkle(424, 110, 32),
    ),
  },
}

/**
 * Everything is built upright around the guard and then scaled by 1.16 and turned by 42 in one go,
 * so the parts cannot drift apart. A blade 340 high ends near 426, 57 and the pommel near 32, 495;
 * a longer blade or a larger scale soon leaves the picture.
 */
const sword = ({ blade, guard, cloth, trim }: Suit) =>
  at(
    162,
    350,
    join(
      blade,
      piece(cloth, 'M-17 14H17V116H-17Z', 10),
      carved('M-15 40L15 54M-15 66L15 80M-15 92L15 106', 7),
      piece(trim, 'M0 102L32 134L0 168L-32 134Z', 10),
      guard,
    ),
    1.16,
    42,
  )

/**
 * The band is painted over the foot of the crown's top. The studs rise slightly towards the sides
 * to follow its bend: at x 186 the height is 371.7, at 120 it is 365.8. The sign is shrunk to 0.72
 * within its own at, so a sign 100 wide becomes 72 and fits the medallion, which is 116 wide.
 */
const crown = ({ crown: top, main, trim, sign }: Suit) =>
  join(
    top,
    piece(trim, 'M62 314Q256 384 450 314L440 400Q256 474 72 400Z'),
    ...[120, 186, 326, 392].map((x) => oval(main, x, 378 - Math.abs(x - 256) * 0.09, 15, 15, 7)),
    at(256, 392, oval('cream', 0, 0, 58, 58, 10) + at(0, 0, sign, 0.72)),
  )

/**
 * Painted from back to front: sleeves and skirt, chest, shoulders, belt, collar and the sign.
 * Moving the chest forward in the list would uncover the raw tops of sleeves and skirt. Each
 * shoulder is joined to its rim before twice, so that both are doubled together.
 */
const armour = ({ main, trim, cloth, sign }: Suit) =>
  join(
    twice(piece(cloth, 'M150 160L66 300L124 350L190 260Z')),
    piece(cloth, 'M150 360H362L404 490H108Z'),
    carved('M206 380L186 486M256 380V488M306 380L326 486', 9),
    piece(main, 'M170 92Q256 150 342 92L392 190Q366 270 378 372Q256 420 134 372Q146 270 120 190Z'),
    twice(
      piece(main, 'M184 90C110 80 50 130 34 214Q90 250 150 216Q186 160 184 90Z') +
        piece(trim, 'M34 214Q90 250 150 216L144 186Q92 214 40 184Z', 9),
    ),
    piece(trim, 'M132 340Q256 390 380 340L380 384Q256 434 132 384Z', 10),
    piece(trim, 'M170 92Q256 150 342 92L352 116Q256 182 160 116Z', 9),
    at(256, 252, sign, 1.24),
  )

/**
 * One boot around 0, 0 without the sign, because boots puts the sign on the front one alone.
 */
const boot = ({ main, trim, cloth }: Suit) =>
  join(
    piece(main, 'M-70 -190H60L66 60Q150 70 176 130Q184 170 170 190H-74Q-92 60 -70 -190Z'),
    piece(trim, 'M-84 -208H74V-146H-84Z', 10),
    piece(cloth, 'M-80 168H176V206H-80Z', 10),
    carved('M-74 60Q0 40 66 60M100 84L84 120M134 100L116 134', 9),
    shine('M-46 -130V20', 13),
  )
/**
 * The smaller boot comes first and stands behind: its sole ends at about 389, that of the front
 * boot at about 488. The sign is joined to the front boot before scaling, so it keeps its place on
 * the shaft and ends up at 0.9 times 0.98, about 0.88 of its size.
 */
const boots = (suit: Suit) =>
  join(at(300, 216, boot(suit), 0.84), at(180, 286, join(boot(suit), at(-6, -56, suit.sign, 0.9)), 0.98))

/**
 * The keys are the second half of the item names. A further entry must accept a Suit and adds one
 * picture to every set.
 */
const PARTS = { 剑: sword, 冠: crown, 甲: armour, 履: boots } as const

/**
 * Six sets times four parts give 24 pictures, all drawn when the module loads; the key 青竹剑, for
 * example, holds sword applied to the set 青竹. flatMap removes one level of nesting, since
 * fromEntries needs a plain list of pairs, and the const assertion keeps each pair a tuple for the
 * type checker. As the keys are typed as plain strings, a misspelt name still compiles.
 */
export const things: Record<string, string> = Object.fromEntries(
  Object.entries(SUITS).flatMap(([name, suit]) =>
    Object.entries(PARTS).map(([part, draw]) => [`${name}${part}`, draw(suit)] as const),
  ),
)
