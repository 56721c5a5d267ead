// Strange beasts in the same style as the little immortals: big head, big eyes, ink line. A look always gives the same
// beast.

import { BIRD_BOXES, birdFace, birdFoot, birdTrunk, birdWing, crestOn, plumes } from './beast-bird'
import {
  ACCENT,
  aside,
  EAR,
  EAR_BOXES,
  eyes,
  face,
  faceBox,
  head,
  MAIN,
  mane,
  maneBox,
  PALE,
  turnsAside,
} from './beast-head'
import { HOPPER } from './beast-hopper'
import { type BeastDesign, type BeastLook, type Build, beastLook, crouch } from './beast-look'
import { flyingWing, tailBox, tailOn, wingBox, wingOn } from './beast-tail'
import { limb, limbBox, trunk, trunkBox } from './beast-trunk'
import { mixed } from './land/ink'
import { both, HALO, INK, linear, mirrored, picture, radial, shape, stroke } from './svg'

export { type BeastDesign, type BeastLook, type Build, beastLook, type Coat, type Species } from './beast-look'

const TRUNK =
  shape('M172 276C146 340 146 400 158 440Q240 462 322 440C334 400 334 340 308 276Z', MAIN) +
  shape('M196 284Q190 340 206 366L222 352L240 378L258 352L274 366Q290 340 284 284Z', PALE, 3)

const STUB = `<circle cx="336" cy="408" r="24" fill="url(#pale)" stroke="${INK}" stroke-width="5"/>`

const HAUNCH = shape('M160 366C124 372 116 430 140 446Q176 452 186 440Z', 'url(#leg)')

const LEG =
  shape('M186 352Q180 404 178 440Q204 458 230 440Q232 400 228 360', 'url(#leg)') +
  shape('M176 434Q178 456 204 456Q230 456 232 434Q204 424 176 434Z', PALE, 4) +
  stroke('M196 440V450M212 440V450', INK, 3)

const turned = (drawing: string, by: number, x: number, y: number): string =>
  `<g transform="rotate(${by} ${x} ${y})">${drawing}</g>`

/** Turns the head of a greeting beast. */
const held = (look: BeastLook, drawing: string): string => (look.greets ? turned(drawing, -8, 240, 300) : drawing)

/**
 * The leg is mirrored to the right side first and then swung by 146 degrees against the clock
 * around a point near its upper end, so the foot points up to the head.
 */
const PAW_AT_CHEEK = turned(mirrored(LEG), -146, 278, 356)

function cub(look: BeastLook): string {
  // A greeting cub keeps one leg on the ground and raises the other. The paw is painted after the
  // head, so that it lies over the cheek.
  const [legs, paw] = look.greets ? [LEG, PAW_AT_CHEEK] : [both(LEG), '']
  return STUB + both(HAUNCH) + TRUNK + legs + held(look, head(look)) + paw
}

const hopper = (look: BeastLook): string =>
  HOPPER.leg + HOPPER.trunk + both(HOPPER.arm) + placed('hopperHead', held(look, head(look)))

/**
 * Works from the far side to the near one. Wings, trunk and head are sunk here, while the feet and
 * plumes get the look without being moved. The crest turns and sinks with the face, because both
 * are in one placed drawing.
 */
const bird = (look: BeastLook): string =>
  [
    sunk(look, birdWing(look, true)),
    plumes(look),
    birdFoot(look, true),
    sunk(look, birdTrunk(look)),
    birdFoot(look, false),
    sunk(look, birdWing(look, false)),
    sunk(look, placed('birdHead', held(look, crestOn(look) + birdFace(look))), 'birdHead'),
  ].join('')

const DRAGON_WAY = 'M250 260C380 250 430 330 360 384C290 432 150 376 116 412C88 444 130 468 190 458'
const SNAKE_WAY =
  'M250 270C300 320 262 352 206 366C120 386 92 440 180 462C280 480 392 462 396 414C398 376 352 366 330 386'
const ARM = shape(
  'M276 296C228 300 196 318 184 348L164 340L172 360L152 366L174 376L168 396L194 384C210 358 238 342 280 338Z',
  MAIN,
)

function coil(look: BeastLook): string {
  const [light, main, dark] = look.colours
  // The mane decides between two bodies: with it the dragon's path, 78 wide, plus tuft and arm;
  // without it the snake's path, 62 wide, and neither of these.
  const [way, wide] = look.mane ? [DRAGON_WAY, 78] : [SNAKE_WAY, 62]
  const tuft = look.mane
    ? shape('M386 262C420 236 446 240 456 254C440 262 440 274 446 292C430 290 418 296 414 312Z', ACCENT, 4)
    : ''
  // Strokes of shrinking width along one path build up the body. With a mane they are 88, 78, 62
  // and 23.4 wide, which leaves 5 of ink and 8 of the dark colour on both sides. The tuft goes
  // behind them and the arm in front.
  return [
    tuft,
    stroke(way, INK, wide + 10),
    stroke(way, dark, wide),
    stroke(way, main, wide - 16),
    `<path d="${way}" fill="none" stroke="${light}" stroke-width="${wide * 0.3}" stroke-dasharray="10 8" opacity=".75"/>`,
    look.mane ? ARM : '',
  ].join('')
}

const CLOUD =
  '<path d="M60 470Q44 430 92 430Q108 396 152 414Q190 388 218 420Q262 404 280 436Q340 424 344 466Q200 486 60 470Z" fill="#fffaf0" stroke="#c9b8a0" stroke-width="4" opacity=".96"/>'

function whisker(look: BeastLook): string {
  if (!look.mane) {
    return ''
  }
  return (
    stroke('M196 258C150 270 120 300 70 286', INK, 11) + stroke('M196 258C150 270 120 300 70 286', look.colours[3], 5)
  )
}

/** places of the head and the other parts of some builds in the frame */
export const BEAST_PLACES = {
  whole: { x: 0, y: 0, scale: 1 },
  hopperHead: { x: 62, y: 8, scale: 0.74 },
  prowlerHead: { x: 124, y: 47, scale: 0.86 },
  hoofedHead: { x: 154, y: -6, scale: 0.7 },
  heavyHead: { x: 130, y: 84, scale: 0.8 },
  birdHead: { x: 160, y: 10, scale: 0.62 },
  dragonBody: { x: 0, y: -26, scale: 1 },
  dragonHead: { x: 18, y: -8, scale: 0.92 },
  turtleBody: { x: -70, y: -62, scale: 1.14 },
  turtleHead: { x: 206, y: 190, scale: 0.7 },
  turtleHeadLifted: { x: 154, y: 50, scale: 0.8 },
  spiritFace: { x: 24, y: 132, scale: 0.9 },
} as const

export type BeastPlace = keyof typeof BEAST_PLACES

/**
 * Scales first, then moves, so the offsets are in units of the frame. With prowlerHead the point
 * 240, 300 lands at 240 * 0.86 + 124 = 330.4 and 300 * 0.86 + 47 = 305.
 */
function placed(place: BeastPlace, drawing: string): string {
  const { x, y, scale } = BEAST_PLACES[place]
  return `<g transform="translate(${x} ${y}) scale(${scale})">${drawing}</g>`
}

/** a snake has no cloud, because it lies on the ground */
const cloudUnder = (look: BeastLook): string => (look.mane ? CLOUD : '')

/** Returns how much lower an enemy carries the part at `place`. */
export const sinks = (look: BeastLook, place: BeastPlace = 'whole'): number =>
  Math.round(crouch(look) * (place === 'whole' ? 1 : 1.4))

/**
 * Leaving out the place takes the default whole. With a crouch of 10 the body moves by 10 and a
 * head by 10 * 1.4 = 14, so the head dips further than the shoulders. Nothing is wrapped when
 * there is nothing to move.
 */
const sunk = (look: BeastLook, drawing: string, place?: BeastPlace): string => {
  const by = sinks(look, place)
  return by === 0 || drawing === '' ? drawing : `<g transform="translate(0 ${by})">${drawing}</g>`
}

/**
 * The whiskers are inside held(), so they turn with a greeting head.
 */
const dragonHead = (look: BeastLook): string => placed('dragonHead', held(look, head(look) + both(whisker(look))))

export const dragon = (look: BeastLook): string =>
  both(flyingWing(look)) + placed('dragonBody', coil(look) + cloudUnder(look)) + dragonHead(look)

function snake(look: BeastLook): string {
  return (
    stroke('M150 300C60 320 40 240 84 214C108 200 124 216 118 236', INK, 32) +
    stroke('M150 300C60 320 40 240 84 214C108 200 124 216 118 236', look.colours[3], 22) +
    '<circle cx="112" cy="226" r="4" fill="#2a1a26"/>'
  )
}

const TURTLE_LEG = shape('M130 380C100 390 96 440 124 448Q160 452 172 420Z', MAIN)

/** a stone with writing */
const STELE =
  shape('M166 214V66Q166 18 240 14Q314 18 314 66V214Z', '#b8c0b4', 6) +
  shape('M154 70Q156 4 240 -2Q324 4 326 70Q286 40 240 40Q194 40 154 70Z', '#8f9c94', 5) +
  stroke('M196 78V190M218 78V190M240 78V190M262 78V190M284 78V190', '#5f6e68', 7, 0.7)

/** a hill with a house and smoke */
const HILL =
  shape('M138 236Q134 168 176 138Q190 56 240 36Q292 60 306 132Q346 168 342 236Z', '#7fa86c', 6) +
  shape('M196 92Q212 48 240 36Q270 48 286 96Q262 82 246 100Q222 80 196 92Z', '#e8efe6', 3) +
  stroke('M292 118Q286 84 304 66Q318 50 306 30', '#f4f1e6', 9, 0.8) +
  shape('M246 200V156H326V200Z', '#f3e4c2', 5) +
  shape('M232 160L286 116L340 160Z', '#b4523f', 5) +
  shape('M276 200V172H298V200Z', '#5c3b2c', 3) +
  shape('M150 206Q140 160 174 148Q208 160 198 206Z', '#4f7f55', 5)

/**
 * Looked up by the odd feature of a look. Other values yield undefined, which shell() turns into
 * nothing and bust() takes as a reason to keep the frame of the build.
 */
const LOADS: { readonly [odd: string]: string | undefined } = { stele: STELE, hill: HILL }

function shell(look: BeastLook): string {
  const plates = stroke(
    'M240 196V250M206 250H274L300 300L274 350H206L180 300ZM180 300L104 316M300 300L376 316M206 250L164 212M274 250L316 212M206 350L190 404M274 350L290 404',
    look.colours[2],
    6,
    0.8,
  )
  // The load is painted first, so that the shell covers its foot. The rim comes last and covers
  // the lower ends of the plates.
  return [
    LOADS[look.odd ?? ''] ?? '',
    shape('M92 386C88 250 150 190 240 190C330 190 392 250 388 386Q240 434 92 386Z', 'url(#shell)'),
    plates,
    shape('M84 376Q240 430 396 376L392 404Q240 456 88 404Z', ACCENT, 4),
  ].join('')
}

/**
 * Any odd value removes the snake, whether or not LOADS knows it. Through headAt, headAndNeck()
 * can raise the head while the body stays the same.
 */
export const turtle = (look: BeastLook, headAt: BeastPlace = 'turtleHead'): string =>
  placed('turtleBody', (look.odd ? '' : snake(look)) + both(TURTLE_LEG) + shell(look)) +
  placed(headAt, held(look, head(look)))

const FLAME =
  shape(
    'M240 448C130 448 84 366 110 280C122 236 150 216 150 170C176 186 186 206 190 226C200 160 230 110 286 60C280 120 310 150 330 190C338 178 342 164 342 150C384 210 402 290 372 360C350 418 300 448 240 448Z',
    MAIN,
  ) +
  shape(
    'M240 432C160 432 134 372 152 318C166 290 180 280 186 258C210 272 214 282 220 296C230 258 250 232 270 214C270 250 300 270 318 306C344 372 312 432 240 432Z',
    PALE,
    3,
  )

const SPIRIT_MOUTH =
  stroke('M226 254Q240 268 254 254', INK, 5) +
  both('<ellipse cx="150" cy="246" rx="17" ry="9" fill="#ff6f7f" opacity=".5"/>')

/**
 * The lists hold one side, which both() doubles: two turned wings at heights 236 and 302, and
 * three feet. They come before the body, which hides their roots.
 */
const SACK = [
  both(
    [-34, 14]
      .map(
        (turn, i) =>
          `<g transform="translate(120 ${236 + i * 66}) rotate(${turn}) scale(.72)">${shape('M30 10C-10-30-70-60-140-52C-130-34-134-22-148-12C-130 0-124 10-128 26C-80 40-20 44 30 30Z', PALE)}</g>`,
      )
      .join(''),
  ),
  both(
    [142, 182, 222]
      .map((x) => shape(`M${x - 22} 400Q${x - 24} 452 ${x} 454Q${x + 24} 452 ${x + 20} 400Z`, 'url(#leg)'))
      .join(''),
  ),
  shape(
    'M240 148C352 146 398 232 388 320C378 396 316 424 240 424C164 424 102 396 92 320C82 232 128 146 240 148Z',
    MAIN,
    7,
  ),
  shape('M202 156C198 120 214 104 240 104C266 104 282 120 278 156Q240 176 202 156Z', ACCENT),
  stroke('M204 160Q240 184 276 160', INK, 6),
  stroke('M240 300q-22-2-20-24q6-26 34-22q34 8 30 44q-10 42-56 38q-52-8-48-62q10-58 74-56q72 10 70 86', INK, 8, 0.34),
].join('')
/** a beast without a face is a sack with six feet and four wings; other spirits are flames */
const wisp = (look: BeastLook): string => (look.odd === 'sack' ? SACK : FLAME)
const wispMouth = (look: BeastLook): string => (look.odd === 'sack' ? '' : SPIRIT_MOUTH)

export function spirit(look: BeastLook): string {
  return held(look, wisp(look) + placed('spiritFace', eyes(look) + wispMouth(look)))
}

/** places of the heads in builds with the body behind the head */
const HEADS: { readonly [build in Build]?: BeastPlace } = {
  prowler: 'prowlerHead',
  hoofed: 'hoofedHead',
  heavy: 'heavyHead',
}

function headOnFour(look: BeastLook): string {
  const place = HEADS[look.build] ?? 'whole'
  return sunk(look, placed(place, held(look, head(look))), place)
}

/** draws the parts from the far side to the near one */
const onFour = (look: BeastLook): string =>
  [
    sunk(look, wingOn(look, true) + tailOn(look)),
    limb(look, 'hind', true),
    limb(look, 'fore', true),
    sunk(look, trunk(look)),
    limb(look, 'hind', false),
    limb(look, 'fore', false),
    sunk(look, wingOn(look, false)),
    headOnFour(look),
  ].join('')

/**
 * Prowler, hoofed and heavy share onFour(); they differ by their trunk, by the place of the head
 * in HEADS and by the smaller lean that limb() gives to hoofed.
 */
const BUILD: Record<Build, (look: BeastLook) => string> = {
  cub,
  hopper,
  prowler: onFour,
  hoofed: onFour,
  heavy: onFour,
  bird,
  dragon,
  turtle,
  spirit,
}

function paints(look: BeastLook): string {
  // Defines the ids that the drawings name, such as leg, pale and far, so shapes from the other
  // modules need these defs in the same picture, too. The coat is fixed to the frame, from y 120
  // to 430, so its shading runs on across neighbouring shapes. The aura appends two digits of
  // opacity to the colours, which therefore have to be written with six hex digits: 99 is 60
  // percent, 55 a third and 00 clear.
  const [light, main, shade, accent] = look.colours
  return [
    linear('main', [light, main, main, shade]),
    linear('coat', [light, main, main, shade], 'gradientUnits="userSpaceOnUse" x1="0" y1="120" x2="0" y2="430"'),
    linear('leg', [main, main, shade]),
    linear('pale', ['#ffffff', light]),
    linear('far', [mixed(main, shade, 0.5), shade]),
    linear('accent', [light, accent, shade]),
    linear('shell', [accent, main, shade]),
    linear('gold', ['#fff6cf', '#f0bb54', '#a5651a']),
    linear('iris', ['#1d1020', look.eyes, '#fff3b8']),
    radial('aura', [`${accent}99`, `${main}55`, `${main}00`], 'cx="50%" cy="50%" r="50%"'),
  ].join('')
}

/** The same beasts in pieces, for rig/. Each piece is drawn at its place in the whole. */
export const BEAST_PIECES = {
  aside,
  BIRD_BOXES,
  birdFoot,
  birdTrunk,
  birdFace,
  birdWing,
  cloudUnder,
  coil,
  crestOn,
  EAR,
  EAR_BOXES,
  eyes,
  face,
  faceBox,
  flyingWing,
  glow,
  HAUNCH,
  HOPPER,
  limb,
  limbBox,
  tailBox,
  tailOn,
  trunk,
  trunkBox,
  wingBox,
  wingOn,
  LEG,
  mane,
  maneBox,
  paints,
  placed,
  plumes,
  shell,
  snake,
  STUB,
  sinks,
  sunk,
  TRUNK,
  TURTLE_LEG,
  whisker,
  wisp,
  wispMouth,
} as const

/** light behind enemies and beasts of the highest rank */
function glow({ fierce, noble }: BeastLook): string {
  // Has to stay a function declaration, because BEAST_PIECES above takes it while the module
  // loads, before a const at this place would have a value.
  return fierce || noble === 2 ? '<circle cx="240" cy="260" r="240" fill="url(#aura)"/>' : ''
}

/**
 * The glow stays outside the group with the halo filter. It names the aura before the defs that
 * hold it, which SVG allows.
 */
export function drawBeast(look: BeastLook): string {
  return glow(look) + painted(look, BUILD[look.build](look))
}

const painted = (look: BeastLook, drawing: string): string =>
  `<defs>${paints(look)}${HALO}</defs><g filter="url(#halo)">${drawing}</g>`

/**
 * Draws the head with only the neck behind it, which lies in the head's shadow; a dragon's mane hides the neck, too. Turtles
 * lift their heads.
 */
function headAndNeck(look: BeastLook): string {
  if (look.build === 'turtle') {
    return painted(look, turtle(look, 'turtleHeadLifted'))
  }
  // Leaves out body, wings, cloud and glow. A look of this build without a mane goes on to the
  // next case and is drawn whole.
  if (look.build === 'dragon' && look.mane) {
    return painted(look, dragonHead(look))
  }
  // Builds without a place in HEADS are drawn whole, glow included.
  if (!HEADS[look.build]) {
    return drawBeast(look)
  }
  // Takes the complete trunk and lets the mask cut it down to the neck. The mask and the shadow
  // are defined by neckOnly(), so its text has to go into the same picture. Legs, tail and wings
  // are left out.
  const neck = `<g mask="url(#neck)" filter="url(#shadow)">${sunk(look, trunk(look))}</g>`
  return painted(look, neckOnly(look) + neck + headOnFour(look))
}

/**
 * Multiplies red by 0.6, green by 0.66 and blue by 0.8 and keeps the opacity, so the neck gets
 * darker and bluer.
 */
const SHADOW = '<filter id="shadow"><feColorMatrix values=".6 0 0 0 0 0 .66 0 0 0 0 0 .8 0 0 0 0 0 1 0"/></filter>'

function neckOnly({ build }: BeastLook): string {
  // The fade follows the frame of the bust. White in the mask shows the neck and black hides it:
  // one gradient goes from hidden at x 190 to shown at 250, the other lays black over it towards
  // the lower edge. For a prowler that second fade runs from 10 + 360 * 0.84 = 312.4 to 10 + 360 *
  // 1.04 = 384.4.
  const [, top, cut] = BUSTS[build]
  const room = 'gradientUnits="userSpaceOnUse"'
  return [
    SHADOW,
    `<linearGradient id="beside" ${room} x1="190" y1="0" x2="250" y2="0"><stop stop-color="#000"/><stop offset="1" stop-color="#fff"/></linearGradient>`,
    `<linearGradient id="below" ${room} x1="0" y1="${top + cut * 0.84}" x2="0" y2="${top + cut * 1.04}"><stop stop-color="#000" stop-opacity="0"/><stop offset="1" stop-color="#000"/></linearGradient>`,
    '<mask id="neck" maskUnits="userSpaceOnUse" x="0" y="-100" width="480" height="700">',
    '<rect y="-100" width="480" height="700" fill="url(#beside)"/><rect y="-100" width="480" height="700" fill="url(#below)"/></mask>',
  ].join('')
}

/** frame for beasts on four feet, which are longer than tall */
const WIDE = '-78 -146 580 636'

export function beast(name: string, height: number, fixed: BeastDesign = {}): string {
  const look = beastLook(name, fixed)
  // The width follows from the height, so a picture 265 high is 240 wide. Beasts that turn aside
  // get the wide frame, which also has room for what lies behind them.
  return picture(Math.round((height * 480) / 530), height, drawBeast(look), turnsAside(look) ? WIDE : '0 -56 480 546')
}

/**
 * Left, top and width are in units of the drawing; the height comes from the shape of the card in
 * bust(). Moving a frame here also moves the fade in neckOnly().
 */
const BUSTS: Record<Build, readonly [left: number, top: number, width: number]> = {
  cub: [75, -26, 330],
  hopper: [84, 10, 312],
  prowler: [120, 10, 360],
  hoofed: [140, -50, 350],
  heavy: [120, 40, 360],
  bird: [110, -40, 350],
  dragon: [40, -60, 400],
  turtle: [60, 40, 410],
  spirit: [40, 0, 400],
}
/** room above the frame */
const LONG_EARS = 24
/** frame with the things on its back */
const LOADED = [26, -76, 470] as const

/** head and chest, for cards that are taller than wide */
export const beastBust = (name: string, width: number, height: number, fixed?: BeastDesign): string =>
  bust(name, width, height, drawBeast, fixed)

/** Draws head and chest without a frame that cuts off the back. */
export const beastPortrait = (name: string, width: number, height: number, fixed?: BeastDesign): string =>
  bust(name, width, height, headAndNeck, fixed)

function bust(name: string, width: number, height: number, draw: typeof drawBeast, fixed: BeastDesign = {}): string {
  const look = beastLook(name, fixed)
  // A load on the back takes precedence over the frame of the build.
  const [left, top, cut] = LOADS[look.odd ?? ''] ? LOADED : BUSTS[look.build]
  // Shifts the frame up without making it taller, so the lower edge rises by the same 24.
  const upper = look.ears === 'long' ? top - LONG_EARS : top
  // Gives the frame the proportions of the card, so nothing has to be stretched: a width of 360 on
  // a card of 200 by 300 shows 360 * 300 / 200 = 540 units of height.
  return picture(width, height, draw(look), `${left} ${upper} ${cut} ${(cut * height) / width}`)
}

const PORTRAITS: Record<Build, readonly [left: number, top: number, size: number]> = {
  cub: [70, 10, 340],
  hopper: [112, 24, 256],
  prowler: [184, 50, 292],
  hoofed: [198, -24, 250],
  heavy: [206, 92, 272],
  bird: [196, 10, 226],
  dragon: [70, 0, 340],
  turtle: [206, 62, 280],
  spirit: [70, 130, 340],
}

/**
 * Draws only the head, square, for portraits; a crouching beast carries it lower. A turtle lifts it, so that the rim of its shell
 * stays below the frame.
 */
export function beastHead(name: string, size: number, fixed: BeastDesign = {}): string {
  const look = beastLook(name, fixed)
  const [left, top, cut] = PORTRAITS[look.build]
  // The frame moves down by the same amount as sunk() moves the head of a bird or of a beast on
  // four feet. The bird is named here because HEADS has no entry for it; other builds without one
  // pass undefined and fall back to whole. With a crouch of 10 the frame of a prowler starts at 50
  // + 14 = 64.
  const low = sinks(look, look.build === 'bird' ? 'birdHead' : HEADS[look.build])
  const drawing = look.build === 'turtle' ? headAndNeck(look) : drawBeast(look)
  return picture(size, size, drawing, `${left} ${top + low} ${cut} ${cut}`)
}
