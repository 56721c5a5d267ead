// Draws seals, medals, merits and tickets.
import {
  around,
  at,
  band,
  box,
  carved,
  cloud,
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
 * Later parts cover earlier ones, so backgrounds have to be passed first.
 */
const join = (...parts: string[]): string => parts.join('')
const MARK = '#fff1c4'

/** nine steps of stone */
const trialSeal = join(
  piece('steel', 'M226 40H286L294 100H218Z'),
  piece('steel', 'M190 98H322L334 166H178Z'),
  piece('steel', 'M152 164H360L376 238H136Z'),
  carved('M256 48V232M206 98V160M306 98V160M176 164V232M336 164V232', 8),
  piece('steel', 'M92 236H420V420H92Z'),
  piece('red', 'M92 410H420V474H92Z'),
  `<path d="${box(124, 266, 264, 116, 8)}" fill="none" stroke="${MARK}" stroke-width="10" opacity=".8"/>`,
  piece('gold', star(256, 324, 46, 5), 8),
)

const cosmosSeal = join(
  sparkle(84, 150, 42),
  sparkle(436, 180, 30),
  sparkle(128, 50, 22),
  piece('gold', 'M176 246C120 210 128 96 212 84C244 34 322 48 330 106C400 110 412 196 348 232L336 256H176Z'),
  carved('M196 216Q160 150 224 132Q280 122 276 172Q262 206 230 184M330 116Q352 150 318 176', 13),
  `<circle cx="330" cy="104" r="11" fill="#21140f"/>`,
  piece('gold', 'M68 250H444V470H68Z'),
  piece('red', 'M68 428H444V486H68Z'),
  taiji(256, 338, 66, 25),
  carved('M96 282H160M96 338H160M96 394H160M352 282H416M352 338H376M392 338H416M352 394H416', 14),
)

/** a gate between two worlds */
const gateSeal = join(
  oval('violet', 256, 216, 196),
  oval('night', 256, 216, 132, 132, 12),
  flat(
    '#8fd6ff',
    'M168 250C150 160 240 110 300 150C350 190 320 270 262 262C214 252 222 196 262 204C240 230 290 240 288 206C280 160 200 170 204 236C210 300 310 310 336 250C330 330 200 340 168 250Z',
    0.9,
  ),
  sparkle(330, 150, 20),
  sparkle(200, 300, 16),
  around(4, piece('gold', 'M226 4H286L272 64H240Z', 9), 256, 216, 45),
  piece('gold', 'M132 400H380L416 488H96Z'),
  carved('M150 444H362', 11),
)

/**
 * The gourd is drawn around 0, 0, then tilted by 12 and moved as a whole. Its top, 112 above the
 * origin, lands near 249, 190, which is where the red cord from the staff ends at 246, 196. The
 * cord is a separate stroke, so moving or turning the gourd means changing that end too. It is
 * painted before the gourd, which covers the knot.
 */
const wayfarersStaff = join(
  band('#9a6230', 'M150 494L330 120Q352 58 400 66Q440 82 416 122Q392 142 376 118', 28),
  band(RED, 'M316 168Q270 150 246 196', 13),
  at(
    226,
    300,
    join(
      piece(
        'gold',
        'M-16 -112H22L16 -76Q66 -54 46 -6Q98 22 88 84Q72 140 4 140Q-64 140 -80 84Q-90 22 -38 -6Q-58 -54 -10 -76Z',
      ),
      piece('red', 'M-44 -14Q4 14 52 -14L54 12Q4 40 -46 12Z', 8),
      shine('M-46 68Q-46 40 -20 28'),
    ),
    1,
    12,
  ),
  piece('sky', star(412, 330, 78, 4, 0.34)),
  sparkle(412, 330, 30),
)

/** wings and a star */
const warMerit = join(
  twice(
    join(
      piece(
        'cream',
        'M206 250C130 250 56 210 20 110C50 120 70 118 88 106C86 120 92 132 102 136C108 128 116 122 126 120C150 170 180 190 216 196Z',
      ),
      carved('M64 160Q124 206 206 222M110 146Q150 186 210 204', 9),
    ),
  ),
  piece('red', 'M166 360L130 492L200 462L240 500L262 370ZM346 360L382 492L312 462L272 500L250 370Z'),
  piece('gold', 'M256 92L396 152C404 284 356 368 256 424C156 368 108 284 116 152Z'),
  piece('red', 'M256 140L352 182C354 276 322 334 256 374C190 334 158 276 160 182Z', 9),
  piece('gold', star(256, 254, 78, 5), 9),
)

/** red writing on iron */
const ironRecord = join(
  piece('night', 'M60 130Q256 20 452 130L428 410Q256 320 84 410Z'),
  `<path d="M92 150Q256 62 420 150L400 366Q256 292 112 366Z" fill="none" stroke="${GOLD}" stroke-width="12"/>`,
  ...[150, 203, 256, 309, 362].map((x, i) =>
    band(GOLD, `M${x} ${166 - 22 * (1 - Math.abs(i - 2) / 2)}V${306 - 24 * (1 - Math.abs(i - 2) / 2)}`, 15, 0).replace(
      '/>',
      ` stroke-dasharray="${i % 2 ? '34 26' : '12 26 44 26'}"/>`,
    ),
  ),
  tassel(112, 396, 0.8),
  tassel(400, 396, 0.8),
  oval('red', 256, 350, 56, 56, 10),
  piece('gold', star(256, 350, 36, 5), 7),
)

/**
 * The bites in the short sides are half circles: each arc of radius 42 spans the 84 from 214 to
 * 298. Their sweep flag of 0 makes them curve inwards, and they are centred on 256, the point
 * about which tilted turns.
 */
const TICKET = 'M28 150H484V214A42 42 0 0 0 484 298V362H28V298A42 42 0 0 0 28 214Z'
/**
 * The inner at moves the middle of the picture to 0, 0, the outer one turns it there and moves it
 * back, so 256, 256 stays in place. A negative turn lifts the right side: at -22 a point at 424,
 * 256 goes to about 412, 193.
 */
const tilted = (body: string, turn = -22) => at(256, 256, at(-256, -256, body), 1, turn)

/**
 * The dashes are added by changing the first closing mark in what carved returns. With 20 drawn
 * and 22 open, the tear line from 164 to 348 gets five dashes, the last one cut short. The slash
 * follows the two discs and together they read as a percent sign.
 */
const discount = tilted(
  join(
    piece('jade', TICKET),
    carved('M364 164V348', 11).replace('/>', ' stroke-dasharray="20 22"/>'),
    oval('cream', 140, 214, 35, 35, 9),
    oval('cream', 262, 304, 35, 35, 9),
    band(PAPER, 'M262 190L140 326', 22, 8),
    piece('gold', star(424, 256, 36, 4, 0.4), 8),
  ),
)

/**
 * The holes are 38 wide and 72 apart, and both rows keep 16 from the ticket's long edges, 110 and
 * 402. Disc and triangle stand outside tilted and therefore stay upright. The triangle reaches
 * further right than left, from 226 to 318, which puts its centre of mass near 256.
 */
const playTicket = join(
  tilted(
    join(
      piece('violet', 'M40 110H472V402H40Z'),
      ...[76, 148, 220, 292, 364, 436].map(
        (x) => flat(PAPER, box(x - 19, 126, 38, 32, 7)) + flat(PAPER, box(x - 19, 354, 38, 32, 7)),
      ),
      piece('cream', 'M74 178H438V334H74Z', 9),
    ),
    -12,
  ),
  oval('red', 256, 256, 92),
  piece('cream', 'M226 200L318 256L226 312Z', 9),
)

/**
 * The hole in the coin is a cream square painted on top, not a cut, so it has to match the paper's
 * material. The outline is already uneven before the turn of -10.
 */
const voucher = tilted(
  join(
    piece('cream', 'M70 84L462 108L442 196L470 288L440 412L52 392L76 300L48 198Z'),
    `<path d="M104 122L424 142L412 376L92 356Z" fill="none" stroke="#b3201a" stroke-width="11"/>`,
    oval('gold', 256, 250, 82),
    piece('cream', 'M226 220H286V280H226Z', 9),
    band('#b3201a', 'M132 196V300M380 204V310', 15, 0),
  ),
  -10,
)

/**
 * An SVG arc that ends where it starts draws nothing, so each cheek ends 0.1 beside its start and
 * the large arc flag takes it the long way round. The left one becomes an oval around 176, 274,
 * and the right one mirrors it at 336. The pool is first, so the star stands in front of it.
 */
const wishingStar = join(
  `<ellipse cx="256" cy="432" rx="212" ry="58" fill="#2f86c8" stroke="#21140f" stroke-width="11"/>`,
  band('#d8f4ff', 'M110 436Q256 492 402 436M168 410Q256 380 344 410', 11, 0),
  piece('gold', star(256, 226, 214, 5, 0.56)),
  flat('#fff8d0', star(256, 226, 150, 5, 0.56), 0.55),
  '<ellipse cx="214" cy="222" rx="15" ry="22" fill="#21140f"/><ellipse cx="298" cy="222" rx="15" ry="22" fill="#21140f"/>',
  flat('#ff8f6a', 'M176 262a20 12 0 1 0 0.100 0ZM336 262a20 12 0 1 0 0.100 0Z', 0.7),
  carved('M236 258Q256 282 276 258', 11),
  sparkle(430, 90, 34),
  sparkle(84, 104, 24),
)

/**
 * The values are plain strings computed at load, so the constants must be declared above this
 * table.
 */
export const things = {
  试炼印: trialSeal,
  乾坤宝印: cosmosSeal,
  界印: gateSeal,
  问道值: wayfarersStaff,
  神域战功: warMerit,
  征战功绩: ironRecord,
  折扣券: discount,
  观影券: playTicket,
  代金券: voucher,
  许愿星: wishingStar,
}
void [cloud, flame, polygon]
