// Draws artifacts and relics. The divine form of a thing is the same drawing in a ring of light above clouds.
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
  RED,
  shine,
  sparkle,
  star,
  taiji,
  tassel,
  twice,
} from './brush'

const join = (...parts: string[]): string => parts.join('')
type Metal = 'gold' | 'bronze' | 'steel' | 'jade' | 'violet' | 'night' | 'red' | 'fire' | 'sky' | 'wood'

/** a little smaller, so that its outline isn't cut off */
const within = (...parts: string[]): string => at(256, 248, at(-256, -256, join(...parts)), 0.92)

/** adds a ring of light behind a divine thing, and clouds below it */
const divine = (body: string, light = GOLD, size = 0.88) =>
  within(
    `<circle cx="256" cy="226" r="212" fill="none" stroke="#21140f" stroke-width="40"/><circle cx="256" cy="226" r="212" fill="none" stroke="${light}" stroke-width="21"/>`,
    around(3, piece('gold', 'M256 -24L282 14L256 52L230 14Z', 8), 256, 226, -64)
      .replace('rotate(56 ', 'rotate(0 ')
      .replace('rotate(176 ', 'rotate(64 '),
    at(256, 244, at(-256, -256, body), size),
    cloud('steel', 104, 506, 1.15),
    cloud('steel', 408, 506, 1.15),
  )

const firePearl = join(
  flame('fire', 256, 500, 2.5),
  oval('red', 256, 336, 122),
  flat(
    '#ffd65a',
    'M190 350C180 290 250 260 300 290C340 320 320 380 270 376C236 370 240 330 266 334C250 350 290 360 290 330C280 296 214 306 222 356C236 400 300 410 330 380C290 440 200 420 190 350Z',
    0.9,
  ),
  shine('M166 310Q178 260 220 244'),
)

const waterMirror = join(
  around(8, oval('sky', 256, 40, 54, 40), 256, 192),
  oval('sky', 256, 192, 166, 166, 0),
  oval('gold', 256, 192, 146, 146, 10),
  oval('cream', 256, 192, 114, 114, 10),
  flat('#6fc3ee', 'M150 214Q200 180 256 214Q312 248 362 214Q344 300 256 304Q168 300 150 214Z', 0.85),
  shine('M186 178Q196 130 240 112', 17),
  piece('gold', 'M228 360H284L296 452H216Z'),
  oval('sky', 256, 470, 38, 34),
)

const ruler = at(
  256,
  256,
  join(
    piece('gold', box(-58, -250, 116, 500, 14)),
    `<path d="${box(-34, -226, 68, 452, 7)}" fill="none" stroke="${PAPER}" stroke-width="9" opacity=".7"/>`,
    ...Array.from({ length: 11 }, (_, i) => carved(`M34 ${-190 + i * 38}H${i % 2 ? 12 : -8}`, 10)),
    taiji(-6, 0, 30),
    piece('jade', 'M-76 -250H76V-204H-76ZM-76 204H76V250H-76Z', 10),
  ),
  1,
  38,
)

const thunderDrum = join(
  twice(piece('gold', 'M132 196C60 180 20 120 34 40C70 84 110 100 176 104Z')),
  oval('violet', 256, 272, 206),
  around(16, oval('gold', 256, 90, 12, 12, 7), 256, 272),
  oval('cream', 256, 272, 146, 146, 10),
  piece('gold', 'M294 150L176 292H244L214 404L344 248H272L320 150Z'),
)

const bell = (metal: Metal, rim: Metal, mark: string) =>
  join(
    piece(rim, 'M206 74Q200 14 256 12Q312 14 306 74L280 84Q282 44 256 42Q230 44 232 84Z', 10),
    piece(
      metal,
      'M256 66C360 66 382 150 388 260C392 340 410 380 440 412H72C102 380 120 340 124 260C130 150 152 66 256 66Z',
    ),
    piece(rim, 'M130 214H382L388 256H124ZM62 400H450L462 452H50Z', 10),
    carved('M196 92V208M256 82V208M316 92V208', 9),
    mark,
    piece('red', 'M222 458H290Q284 504 256 506Q228 504 222 458Z', 10),
    shine('M150 300Q146 346 128 380', 13),
  )
const mountainBell = bell('bronze', 'gold', carved('M160 380L220 296L256 346L296 282L352 380', 14))
const divineMountainBell = divine(bell('sky', 'gold', piece('cream', star(256, 330, 58, 4, 0.34), 9)))
const firstBell = join(
  twice(flame('violet', 124, 420, 1.3, -20) + flame('fire', 160, 320, 1.05, -30)),
  bell('night', 'gold', taiji(256, 332, 52, 20)),
)

const banner = (cloth: Metal, mark: string, crown: string) =>
  join(
    band('#8a5526', 'M256 40V500', 21),
    crown,
    piece('gold', 'M112 82H400V118H112Z', 10),
    piece(cloth, 'M130 116H382V388L340 350L298 420L256 366L214 420L172 350L130 388Z'),
    `<path d="M156 134H356V320" fill="none" stroke="#fff" stroke-width="10" opacity=".45"/>`,
    mark,
    tassel(118, 112, 0.9),
    tassel(394, 112, 0.9),
  )
const chaosBanner = banner('violet', taiji(256, 232, 72, 20), piece('gold', 'M256 0L284 50L256 82L228 50Z', 10))
const heavenlyBanner = divine(
  banner(
    'red',
    piece('gold', star(256, 234, 92, 8, 0.56), 9) + taiji(256, 234, 36, 20),
    piece('gold', 'M256 -16L300 36L256 82L212 36Z', 10),
  ),
)

const zither = (wood: Metal, trim: Metal) =>
  at(
    256,
    256,
    join(
      band(RED, 'M74 232Q106 244 92 274', 13, 8),
      piece(
        wood,
        'M-66 -238Q0 -262 66 -238L78 -120Q60 -100 64 -76L88 110Q68 130 74 154L88 236Q0 262 -88 236L-74 154Q-68 130 -88 110L-64 -76Q-60 -100 -78 -120Z',
      ),
      piece(trim, 'M-72 -206H72L74 -176H-74Z', 8),
      piece(trim, 'M-80 182H80L84 212H-84Z', 8),
      ...[-45, -27, -9, 9, 27, 45].map((x) => band('#fff6dc', `M${x * 0.95} -190L${x * 1.15} 196`, 6, 3)),
      ...[-130, -80, -20, 50, 120].map((y) => `<circle cx="${-62 - (y > 0 ? 9 : 0)}" cy="${y}" r="8" fill="#ffe9a0"/>`),
    ),
    1.02,
    44,
  )
const skyZither = zither('wood', 'gold')
const heavenlyZither = divine(zither('jade', 'gold'), GOLD, 1)

const bronzeBlank = join(
  piece(
    'bronze',
    'M96 196L70 90L130 70L160 160L250 176L276 110L340 150L352 178H430Q426 330 350 372L372 470H306L288 396H212L186 470H120L150 366Q96 310 96 196Z',
  ),
  carved('M92 226H428M250 176L226 250L280 296L250 350', 12),
  band(GOLD, 'M130 290L176 250L210 300', 13, 0),
  shine('M116 244Q124 300 156 336', 13),
)
const ironBlank = join(
  piece('night', 'M40 300L110 230H402L472 300V400L402 452H110L40 400Z'),
  carved('M40 300H472M110 230L96 300M402 230L416 300', 10),
  at(
    256,
    232,
    piece('fire', 'M-30 50L-34 -150L0 -216L34 -150L30 50ZM-82 50H82V84H-82Z') + band('#fff2a0', 'M0 -160V20', 11, 0),
    1,
  ),
)
const starBlank = join(
  flat('#21140f', 'M500 0L330 60L240 130L420 330L470 200Z'),
  flat('#ff8c3a', 'M484 22L330 78L256 140L404 304L452 196Z'),
  flat('#ffe27a', 'M440 70L320 130L290 170L370 260L404 190Z'),
  piece('violet', 'M90 200L190 140L300 170L366 270L350 390L250 470L130 450L54 340Z'),
  carved('M190 140L206 236L130 300L54 340M206 236L300 260L366 270M300 260L280 360L350 390M280 360L200 390L130 450', 10),
  sparkle(210, 310, 50),
  shine('M86 290L116 226', 13),
)

const moonJade = join(
  piece('cream', 'M330 36A224 224 0 1 0 474 330A176 176 0 1 1 330 36Z'),
  carved('M250 66Q110 130 100 270Q108 400 240 450', 10),
  piece('gold', 'M300 24L356 18L372 70L318 84Z', 9),
  piece('gold', 'M452 300L500 328L470 376L424 352Z', 9),
  piece('sky', star(332, 226, 74, 4, 0.36)),
  band(RED, 'M350 40Q420 20 440 90', 13, 8),
)

const petal = 'M0 0C-58 -36 -60 -110 0 -160C60 -110 58 -36 0 0Z'
const lotusLamp = join(
  flame('sky', 256, 226, 1.05),
  ...[-74, 74, -40, 40, 0].map((turn) => at(256, 372, piece('jade', petal), 1.12, turn)),
  piece('gold', 'M166 366H346L326 414H186Z', 10),
  piece('bronze', 'M226 410H286V446H226ZM138 442H374L398 490H114Z'),
)

const cauldron = (metal: Metal, trim: Metal, mark: string) =>
  join(
    twice(
      `<path d="M120 176V92Q120 60 150 60H160Q190 60 190 92V176" fill="none" stroke="#21140f" stroke-width="48"/><path d="M120 176V92Q120 60 150 60H160Q190 60 190 92V176" fill="none" stroke="${GOLD}" stroke-width="26"/>`,
    ),
    twice(piece(metal, 'M116 390L84 496H142L176 410Z')),
    piece(metal, 'M230 410H282L292 500H220Z'),
    piece(metal, 'M52 210H460Q458 428 256 430Q54 428 52 210Z'),
    piece(trim, 'M34 166H478V220H34Z'),
    mark,
    shine('M84 256Q96 330 150 376', 15),
  )
const riverCauldron = cauldron(
  'bronze',
  'gold',
  carved('M140 346L206 264L256 320L316 250L376 346M160 384Q200 360 240 384Q280 408 340 380', 14),
)
const divineCauldron = divine(
  cauldron('jade', 'gold', piece('gold', 'M256 236L340 320L256 396L172 320Z', 10) + taiji(256, 318, 36, 20)),
)

const firstSeal = join(
  piece('violet', 'M130 250C90 190 130 120 196 130C200 60 312 60 316 130C382 120 422 190 382 250Z'),
  carved('M170 220Q160 170 200 176M342 220Q352 170 312 176M226 200Q256 150 286 200', 12),
  piece('violet', 'M64 244H448V434H64Z'),
  piece('gold', 'M48 420H464V486H48Z'),
  band('#ffe9a0', 'M130 300H226V376H130V300M178 300V376M286 300H382M334 300V376M286 376H382', 14, 0),
)
const divineSeal = divine(
  join(
    piece('gold', 'M150 250L120 120L196 176L256 66L316 176L392 120L362 250Z'),
    oval('red', 256, 176, 27, 27, 9),
    piece('red', 'M72 244H440V434H72Z'),
    piece('gold', 'M52 414H460V484H52Z'),
    piece('gold', star(256, 330, 72, 8, 0.6), 9),
  ),
)

export const things = {
  离火珠: firePearl,
  玄水镜: waterMirror,
  乾坤尺: ruler,
  惊雷鼓: thunderDrum,
  昆仑钟: mountainBell,
  昆仑神钟: divineMountainBell,
  太初神钟: firstBell,
  混元幡: chaosBanner,
  混元天幡: heavenlyBanner,
  九霄琴: skyZither,
  九霄天琴: heavenlyZither,
  青铜器胚: bronzeBlank,
  玄铁器胚: ironBlank,
  星陨器胚: starBlank,
  残月珏: moonJade,
  青莲灯: lotusLamp,
  山河鼎: riverCauldron,
  山河神鼎: divineCauldron,
  太初印: firstSeal,
  太初神印: divineSeal,
}
void sparkle
