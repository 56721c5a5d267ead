// Draws spirits of the elements, the stones of the four beasts, and the fires of heaven and earth.
import type { Material } from '../kit/icon-table'
import {
  around,
  at,
  band,
  CLOUD,
  carved,
  FLAME,
  flame,
  flat,
  LEAF_SHAPE,
  oval,
  piece,
  RED,
  shine,
  sparkle,
  star,
  twice,
} from './brush'
import { dragonFace } from './frames'

const join = (...parts: string[]): string => parts.join('')
/**
 * The cheeks are single arcs whose end lies 0.1 beside their start. An arc back to exactly the
 * same point would draw nothing, while this one runs almost the whole way round. Both light dots
 * sit to the upper right of their eye, so the face is not a mirror image.
 */
const face = (x: number, y: number, size = 1) =>
  at(
    x,
    y,
    join(
      '<ellipse cx="-46" rx="19" ry="26" fill="#21140f"/><ellipse cx="46" rx="19" ry="26" fill="#21140f"/><circle cx="-39" cy="-9" r="8" fill="#fff"/><circle cx="53" cy="-9" r="8" fill="#fff"/>',
      flat('#ff8f8f', 'M-90 34a19 11 0 1 0 0.100 0ZM90 34a19 11 0 1 0 0.100 0Z', 0.7),
      carved('M-14 26Q0 42 14 26', 11),
    ),
    size,
  )

const wind = join(
  band('#7fdab4', 'M40 420Q200 470 300 400M90 470Q220 500 330 450', 21, 9),
  piece(
    'jade',
    'M250 430C110 440 50 340 90 230C130 110 290 60 390 130C470 196 450 310 370 320C320 320 300 270 330 240C300 220 260 240 262 290C270 370 380 400 460 350C430 420 340 440 250 430Z',
  ),
  face(200, 270, 0.9),
  shine('M124 250Q140 170 210 136', 17),
)
/**
 * The middle flame calls piece and not flame, so it has no pale heart behind the face. Its line of
 * 6 grows with the scale to 13.2, and its 200 of height become 440, from y 484 up to 44.
 */
const fire = join(
  flame('red', 120, 470, 1.1, -16),
  flame('red', 392, 470, 1.1, 16),
  at(256, 484, piece('fire', FLAME, 6), 2.2),
  face(256, 390),
  shine('M150 370Q150 300 190 260', 15),
)
/**
 * The white water is painted before the face, or it would wash out the lower features.
 */
const water = join(
  piece('sky', 'M256 20C300 130 424 200 424 330C424 430 350 490 256 490C162 490 88 430 88 330C88 200 212 130 256 20Z'),
  flat('#ffffff', 'M100 380Q180 330 256 380Q332 430 412 380Q390 480 256 482Q122 480 100 380Z', 0.4),
  face(256, 320),
  shine('M130 310Q140 240 190 190', 18),
)
/**
 * The sprout uses the bare leaf outline, without a vein. At 0.36 its line shrinks from 11 to about
 * 4.
 */
const earth = join(
  piece('wood', 'M60 480L40 330L120 230L100 150L200 90L290 60L360 130L430 170L440 270L484 350L456 480Z'),
  carved('M120 230L190 210M360 130L340 190M440 270L390 290M40 330L100 350', 11),
  piece('jade', 'M100 150L200 90L290 60L360 130Q320 170 280 140Q240 180 200 150Q150 190 100 150Z'),
  at(270, 70, piece('jade', LEAF_SHAPE), 0.36, 20),
  face(256, 330),
)
/**
 * The cloud has to follow the bolt to cover its upper end. Its line is given as 6 because the
 * scale of 2.3 makes it 13.8.
 */
const thunder = join(
  piece('gold', 'M210 330L130 500L330 380H270L340 300Z'),
  at(256, 330, piece('violet', CLOUD, 6), 2.3),
  face(256, 240),
  shine('M70 260Q100 190 160 176', 17),
  sparkle(440, 420, 34),
)
/**
 * The feet of the rays lie at y 96 and the disc reaches up to 90, so the disc, painted second,
 * hides them.
 */
const sun = join(
  around(10, piece('gold', 'M212 96L256 -14L300 96Z', 10), 256, 256),
  oval('fire', 256, 256, 166),
  face(256, 262, 1.1),
  shine('M120 230Q140 150 210 118', 18),
)
/**
 * Two arcs join the same two points, 353 apart, and the space between them is the crescent. The
 * inner radius must stay above half of that, 177, because SVG enlarges a smaller one.
 */
const moon = join(
  piece('steel', 'M330 30A230 230 0 1 0 480 350A190 190 0 0 1 330 30Z'),
  face(190, 300, 0.9),
  piece('gold', star(400, 170, 62, 4, 0.36)),
  sparkle(470, 70, 24),
  shine('M70 250Q90 150 180 90', 18),
)
/**
 * Dark features would be lost on the night fill, so the ink in the face's markup is swapped for
 * pale yellow. This works only while the colour is spelled the same here, in face and in brush;
 * the star keeps its ink outline.
 */
const stars = join(
  piece('night', star(256, 276, 240, 5, 0.58)),
  face(256, 290).replaceAll('#21140f', '#ffe9a0'),
  sparkle(256, 130, 40),
  sparkle(120, 230, 20),
  sparkle(392, 230, 20),
)

/** a stone cut like the scales of the beast's back */
const beastStone = (main: Material, trim: Material, mark: string) =>
  join(
    piece(trim, 'M256 10L450 120V392L256 502L62 392V120Z'),
    piece(main, 'M256 58L408 146V366L256 454L104 366V146Z'),
    flat('#fff', 'M256 58L408 146L256 190L104 146Z', 0.3),
    mark,
  )
/**
 * Only the left wing is written out; twice mirrors it, so x 130 becomes 382. The body comes next
 * and covers the roots of both.
 */
const bird = join(
  twice(piece('gold', 'M250 250C190 250 140 210 130 150C180 160 230 170 256 220Z', 9)),
  piece('fire', 'M256 160C300 200 300 270 280 310L300 390L256 350L212 390L232 310C212 270 212 200 256 160Z', 9),
  oval('gold', 256, 170, 27, 27, 9),
)
const stripes = join(
  band(
    '#21140f',
    'M180 190Q210 220 200 250M332 190Q302 220 312 250M150 270Q190 280 200 300M362 270Q322 280 312 300M226 160H286M236 186H276',
    19,
    0,
  ),
  '<ellipse cx="214" cy="300" rx="15" ry="19" fill="#21140f"/><ellipse cx="298" cy="300" rx="15" ry="19" fill="#21140f"/>',
  flat('#e2606a', 'M240 330H272L256 348Z'),
  carved('M256 348Q244 376 216 364M256 348Q268 376 296 364', 10),
)
/**
 * A star of 3 points with depth 1 has six corners equally far out, which is a hexagon. The short
 * lines start from those corners, so their 30 degrees must match the turn of the star.
 */
const shell = join(
  piece('jade', star(256, 256, 104, 3, 1, 30), 10),
  around(6, carved('M256 152V102', 11), 256, 256, 30),
  carved('M256 256L256 152M256 256L166 308M256 256L346 308', 10),
)

/** a bowl with a fire */
const bowl = (body: string, metal: Material = 'bronze') =>
  join(
    body,
    piece(metal, 'M90 380H422Q410 470 320 480H192Q102 470 90 380Z'),
    piece('gold', 'M70 366H442V404H70Z', 10),
    oval(metal, 256, 440, 25, 25, 8),
  )
const boneFire = join(
  at(
    256,
    452,
    piece(
      'cream',
      'M-190 -24Q-236 -40 -226 -4Q-250 30 -200 40H200Q250 30 226 -4Q236 -40 190 -24Q160 -6 0 -6Q-160 -6 -190 -24Z',
    ),
  ),
  flame('jade', 170, 420, 1.1, -10),
  flame('jade', 342, 420, 1.1, 10),
  flame('sky', 256, 430, 1.7),
)
/**
 * bowl paints its body first, so a foot at y 390 disappears behind the rim, which starts at 366.
 * The tip stands 1.9 times 200 higher, at y 10.
 */
const blueFlame = bowl(flame('jade', 256, 390, 1.9))
const violetFlame = bowl(
  join(flame('violet', 180, 390, 1.3, -12), flame('violet', 332, 390, 1.3, 12), flame('violet', 256, 390, 1.8)),
  'night',
)
/**
 * At 1.95 the tip is exactly at y 0, so a larger flame would leave the square.
 */
const goldenFlame = join(bowl(flame('gold', 256, 390, 1.95), 'red'), sparkle(110, 150, 36), sparkle(410, 190, 28))
/**
 * The foot is at 0, 0, so turning petals there spreads them like a fan.
 */
const petal = 'M0 0C-58 -36 -60 -110 0 -160C60 -110 58 -36 0 0Z'
/**
 * The turns go from the outside to the middle, so each inner petal overlaps the outer ones and the
 * upright one is in front. Only the pair at 84 passes the test for red. The flame comes first and
 * its foot at y 280 is covered by the petals, which reach up to 240.
 */
const lotusFire = join(
  flame('gold', 256, 280, 1.3),
  ...[-84, 84, -56, 56, -28, 28, 0].map((turn) =>
    at(256, 480, piece(Math.abs(turn) > 60 ? 'red' : 'fire', petal), 1.5, turn),
  ),
  band(RED, 'M90 486Q256 520 422 486', 15, 9),
)
const chaosFire = join(
  flame('sky', 130, 470, 1.4, -18),
  flame('red', 382, 470, 1.4, 18),
  at(256, 490, piece('night', FLAME, 6), 2.3),
  flat(
    '#b57aee',
    'M256 210C280 290 350 320 346 400C340 460 300 470 256 470C212 470 172 460 166 400C164 340 200 330 210 280C240 300 256 260 256 210Z',
    0.9,
  ),
  flat('#fff6d0', star(256, 400, 62, 4, 0.3)),
)

export const things = {
  风灵: wind,
  火灵: fire,
  水灵: water,
  土灵: earth,
  雷灵: thunder,
  日灵: sun,
  月灵: moon,
  星灵: stars,
  青龙石: beastStone('jade', 'bronze', at(256, 262, dragonFace, 1.25)),
  朱雀石: beastStone('red', 'gold', bird),
  白虎石: beastStone('cream', 'steel', stripes),
  玄武石: beastStone('night', 'bronze', shell),
  磷火: boneFire,
  青焰: blueFlame,
  紫炎: violetFlame,
  金焰: goldenFlame,
  赤莲业火: lotusFire,
  混沌真火: chaosFire,
}
