// Strange beasts in the same hand as the little immortals: big head, big eyes, ink line. A look gives always the same beast.
import { ACCENT, aside, EAR, eyes, face, GOLD, head, horns, MAIN, mane, marks, PALE, turnsAside } from './beast-head'
import { type BeastDesign, type BeastLook, type Build, beastLook } from './beast-look'
import { tailBox, tailOn, wingBox, wingOn } from './beast-tail'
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

/** Whoever greets somebody holds the head askew. */
const held = (look: BeastLook, drawing: string): string => (look.greets ? turned(drawing, -8, 240, 300) : drawing)

const PAW_AT_CHEEK = turned(mirrored(LEG), -146, 278, 356)

function cub(look: BeastLook): string {
  const [legs, paw] = look.greets ? [LEG, PAW_AT_CHEEK] : [both(LEG), '']
  return STUB + both(HAUNCH) + TRUNK + legs + held(look, head(look)) + paw
}

function plumes(look: BeastLook): string {
  const plume = (turn: number) =>
    [
      `<g transform="rotate(${turn} 240 360)">`,
      shape('M226 350Q214 430 240 486Q266 430 254 350Z', ACCENT, 4),
      `<circle cx="240" cy="446" r="9" fill="${look.colours[0]}" stroke="${look.colours[2]}" stroke-width="4"/>`,
      '</g>',
    ].join('')
  return (look.tail === 'nine' ? [-64, -40, -18, 18, 40, 64, 0] : [-22, 22, 0]).map(plume).join('')
}

function birdWing(look: BeastLook): string {
  return (
    shape('M176 262C120 250 60 200 16 100C52 120 68 122 86 120C72 100 64 80 62 58C130 96 190 170 206 250Z', MAIN) +
    shape('M180 290C130 300 70 272 38 216C70 228 92 224 108 218C150 232 186 256 200 284Z', ACCENT, 4) +
    stroke('M60 130Q110 190 176 240M90 116Q130 170 184 222', look.colours[2], 4, 0.5)
  )
}

const BIRD_TRUNK =
  shape('M178 260C166 340 190 394 240 398C290 394 314 340 302 260Z', MAIN) +
  shape('M204 286C198 340 212 376 240 380C268 376 282 340 276 286Z', PALE, 3)

const BIRD_FOOT =
  stroke('M218 396V424M218 424L204 434M218 424L226 436', INK, 12) +
  stroke('M218 396V424M218 424L204 434M218 424L226 436', '#f2b24a', 5)

const CREST = shape(
  'M214 124C186 90 184 50 200 26C214 44 222 56 228 70C228 40 236 18 250 2C262 24 262 50 258 72C268 58 280 46 294 40C300 70 290 104 268 126Z',
  ACCENT,
  4,
)

function birdFace(look: BeastLook, openEyes = eyes(look)): string {
  const skull = shape(
    'M150 204C144 138 190 108 240 108C290 108 336 138 330 204C326 258 288 284 240 284C192 284 154 258 150 204Z',
    MAIN,
  )
  const mask = look.marks === 'mask' ? both('<path d="M152 214C170 262 210 280 239 280V214Z" fill="url(#pale)"/>') : ''
  const beak =
    shape('M222 234Q240 222 258 234Q252 262 240 270Q228 262 222 234Z', GOLD, 4) +
    stroke('M224 242Q240 250 256 242', INK, 3)
  const flame = look.marks === 'flame' ? marks(look) : ''
  return skull + mask + flame + openEyes + beak + horns(look)
}

function bird(look: BeastLook): string {
  return plumes(look) + both(birdWing(look)) + both(BIRD_FOOT) + BIRD_TRUNK + held(look, CREST + birdFace(look))
}

function coil(look: BeastLook): string {
  const path = 'M250 260C380 250 430 330 360 384C290 432 150 376 116 412C88 444 130 468 190 458'
  return [
    shape('M386 262C420 236 446 240 456 254C440 262 440 274 446 292C430 290 418 296 414 312Z', ACCENT, 4),
    stroke(path, INK, 88),
    stroke(path, look.colours[2], 78),
    stroke(path, look.colours[1], 62),
    `<path d="${path}" fill="none" stroke="${look.colours[0]}" stroke-width="24" stroke-dasharray="10 8" opacity=".75"/>`,
  ].join('')
}

const CLOUD =
  '<path d="M60 470Q44 430 92 430Q108 396 152 414Q190 388 218 420Q262 404 280 436Q340 424 344 466Q200 486 60 470Z" fill="#fffaf0" stroke="#c9b8a0" stroke-width="4" opacity=".96"/>'

function whisker(look: BeastLook): string {
  return (
    stroke('M196 258C150 270 120 300 70 286', INK, 11) + stroke('M196 258C150 270 120 300 70 286', look.colours[3], 5)
  )
}

/** where the head and the rest of some builds lie in the frame */
export const BEAST_PLACES = {
  whole: { x: 0, y: 0, scale: 1 },
  prowlerHead: { x: 124, y: 47, scale: 0.86 },
  hoofedHead: { x: 154, y: -6, scale: 0.7 },
  heavyHead: { x: 130, y: 84, scale: 0.8 },
  dragonBody: { x: 0, y: -26, scale: 1 },
  dragonHead: { x: 18, y: -8, scale: 0.92 },
  turtleBody: { x: -50, y: -98, scale: 1.22 },
  turtleHead: { x: 50, y: 176, scale: 0.8 },
  spiritFace: { x: 24, y: 132, scale: 0.9 },
} as const

export type BeastPlace = keyof typeof BEAST_PLACES

function placed(place: BeastPlace, drawing: string): string {
  const { x, y, scale } = BEAST_PLACES[place]
  return `<g transform="translate(${x} ${y}) scale(${scale})">${drawing}</g>`
}

export function dragon(look: BeastLook): string {
  return placed('dragonBody', coil(look) + CLOUD) + placed('dragonHead', held(look, head(look) + both(whisker(look))))
}

function snake(look: BeastLook): string {
  return (
    stroke('M330 300C420 320 440 240 396 214C372 200 356 216 362 236', INK, 32) +
    stroke('M330 300C420 320 440 240 396 214C372 200 356 216 362 236', look.colours[3], 22) +
    '<circle cx="368" cy="226" r="4" fill="#2a1a26"/>'
  )
}

const TURTLE_LEG = shape('M130 380C100 390 96 440 124 448Q160 452 172 420Z', MAIN)

function shell(look: BeastLook): string {
  const plates = stroke(
    'M240 196V250M206 250H274L300 300L274 350H206L180 300ZM180 300L104 316M300 300L376 316M206 250L164 212M274 250L316 212M206 350L190 404M274 350L290 404',
    look.colours[2],
    6,
    0.8,
  )
  return [
    shape('M92 386C88 250 150 190 240 190C330 190 392 250 388 386Q240 434 92 386Z', 'url(#shell)'),
    plates,
    shape('M84 376Q240 430 396 376L392 404Q240 456 88 404Z', ACCENT, 4),
  ].join('')
}

export function turtle(look: BeastLook): string {
  return (
    placed('turtleBody', snake(look) + both(TURTLE_LEG) + shell(look)) + placed('turtleHead', held(look, head(look)))
  )
}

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

export function spirit(look: BeastLook): string {
  return held(look, FLAME + placed('spiritFace', eyes(look) + SPIRIT_MOUTH))
}

/** from the far side to the near one */
const onFour =
  (headAt: BeastPlace) =>
  (look: BeastLook): string =>
    [
      wingOn(look, true),
      tailOn(look),
      limb(look, 'hind', true),
      limb(look, 'fore', true),
      trunk(look),
      limb(look, 'hind', false),
      limb(look, 'fore', false),
      wingOn(look, false),
      placed(headAt, held(look, head(look))),
    ].join('')

const BUILD: Record<Build, (look: BeastLook) => string> = {
  cub,
  prowler: onFour('prowlerHead'),
  hoofed: onFour('hoofedHead'),
  heavy: onFour('heavyHead'),
  bird,
  dragon,
  turtle,
  spirit,
}

function paints(look: BeastLook): string {
  const [light, main, shade, accent] = look.colours
  return [
    linear('main', [light, main, main, shade]),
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

/** The same beasts in pieces, for rig/. Each is drawn where it has its place in the whole. */
export const BEAST_PIECES = {
  aside,
  BIRD_FOOT,
  BIRD_TRUNK,
  birdFace,
  birdWing,
  CLOUD,
  coil,
  CREST,
  EAR,
  eyes,
  face,
  FLAME,
  HAUNCH,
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
  paints,
  placed,
  plumes,
  shell,
  snake,
  SPIRIT_MOUTH,
  STUB,
  TRUNK,
  TURTLE_LEG,
  whisker,
} as const

export function drawBeast(look: BeastLook): string {
  const aura = look.fierce ? '<circle cx="240" cy="260" r="240" fill="url(#aura)"/>' : ''
  return `<defs>${paints(look)}${HALO}</defs>${aura}<g filter="url(#halo)">${BUILD[look.build](look)}</g>`
}

/** whoever stands on four feet is longer than tall */
const WIDE = '-52 -106 524 596'

export function beast(name: string, height: number, fixed: BeastDesign = {}): string {
  const look = beastLook(name, fixed)
  return picture(Math.round((height * 480) / 530), height, drawBeast(look), turnsAside(look) ? WIDE : '0 -56 480 546')
}

const BUSTS: Record<Build, readonly [left: number, top: number, width: number]> = {
  cub: [75, -26, 330],
  prowler: [120, 10, 360],
  hoofed: [140, -50, 350],
  heavy: [120, 40, 360],
  bird: [40, -50, 400],
  dragon: [40, -60, 400],
  turtle: [40, -6, 400],
  spirit: [40, 0, 400],
}

/** head and chest, for cards that are taller than wide */
export function beastBust(name: string, width: number, height: number, fixed: BeastDesign = {}): string {
  const look = beastLook(name, fixed)
  const [left, top, cut] = BUSTS[look.build]
  return picture(width, height, drawBeast(look), `${left} ${top} ${cut} ${(cut * height) / width}`)
}

/** head only, square, for portraits */
export function beastHead(name: string, size: number, fixed: BeastDesign = {}): string {
  const look = beastLook(name, fixed)
  const boxes: Record<Build, string> = {
    cub: '70 10 340 340',
    prowler: '184 50 292 292',
    hoofed: '198 -24 250 250',
    heavy: '206 92 272 272',
    bird: '82 0 316 316',
    dragon: '70 0 340 340',
    turtle: '100 120 280 280',
    spirit: '70 130 340 340',
  }
  return picture(size, size, drawBeast(look), boxes[look.build])
}
