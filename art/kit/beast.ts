// Strange beasts in the same hand as the little immortals: big head, big eyes, ink line. A look gives always the same beast.
import { both, HALO, INK, linear, pick, picture, radial, randomFrom, shape, stroke, times } from './svg'

export type Build = 'cub' | 'bird' | 'dragon' | 'turtle' | 'spirit'
export type Ears = 'pointed' | 'round' | 'long' | 'leaf' | 'none'
export type Horns = 'none' | 'antlers' | 'single' | 'ram' | 'dragon' | 'ox'
export type Tail = 'brush' | 'nine' | 'tuft' | 'flame' | 'stub'
export type Marks = 'none' | 'stripes' | 'spots' | 'flame' | 'moon' | 'mask'

export interface BeastLook {
  build: Build
  ears: Ears
  horns: Horns
  tail: Tail
  marks: Marks
  mane: boolean
  wings: boolean
  fierce: boolean
  /** light, main, shade, accent */
  colours: readonly [string, string, string, string]
  eyes: string
}

export type Species = keyof typeof SPECIES

type Colours = BeastLook['colours']

/** light, main, shade, accent */
const COAT = {
  fire: ['#fff3d8', '#ff9a4a', '#c23f22', '#ffd45e'],
  sky: ['#f2fdff', '#6cc4f0', '#2463b0', '#bff3ff'],
  jade: ['#fbffe4', '#86cf7c', '#277a5a', '#ffe27a'],
  violet: ['#fdf2ff', '#bf8cf0', '#6238ac', '#ffc1ec'],
  gold: ['#fff9e0', '#f0c558', '#a8641c', '#ff7a5a'],
  white: ['#ffffff', '#e6ebf4', '#8794b4', '#8fd6ff'],
  rose: ['#ffffff', '#fbdde4', '#d08a9e', '#ffb3c8'],
  red: ['#ffe4dc', '#e2574a', '#861c2c', '#ffc24a'],
  brown: ['#ffeed4', '#b8825a', '#5a3220', '#ffd45e'],
  night: ['#d9d4ee', '#5d5480', '#26203e', '#ff6a7a'],
} as const satisfies Record<string, Colours>
type Coat = keyof typeof COAT

type Body = Pick<BeastLook, 'build' | 'ears' | 'horns' | 'tail' | 'marks' | 'mane' | 'wings'> & {
  coats: readonly Coat[]
}
type Extra = Partial<Pick<BeastLook, 'mane' | 'wings'>>

function body(
  build: Build,
  ears: Ears,
  horns: Horns,
  tail: Tail,
  marks: Marks,
  coats: readonly Coat[],
  extra: Extra = {},
): Body {
  return { build, ears, horns, tail, marks, coats, mane: extra.mane ?? false, wings: extra.wings ?? false }
}

/** add a line here for a new species; the last list names the coats it may wear */
export const SPECIES = {
  fox: body('cub', 'pointed', 'none', 'brush', 'mask', ['fire', 'white', 'night', 'red']),
  nineTails: body('cub', 'pointed', 'none', 'nine', 'flame', ['white', 'rose', 'fire', 'violet']),
  tiger: body('cub', 'round', 'none', 'tuft', 'stripes', ['gold', 'white', 'fire']),
  wingedTiger: body('cub', 'round', 'single', 'tuft', 'stripes', ['white', 'gold', 'night'], { wings: true }),
  wolf: body('cub', 'pointed', 'none', 'brush', 'moon', ['white', 'night', 'sky'], { mane: true }),
  lion: body('cub', 'round', 'single', 'flame', 'none', ['gold', 'fire', 'red'], { mane: true }),
  qilin: body('cub', 'leaf', 'dragon', 'flame', 'spots', ['jade', 'sky', 'violet', 'gold'], { mane: true }),
  deer: body('cub', 'leaf', 'antlers', 'stub', 'spots', ['gold', 'white', 'brown', 'sky']),
  rabbit: body('cub', 'long', 'none', 'stub', 'moon', ['rose', 'white', 'brown']),
  bear: body('cub', 'round', 'none', 'stub', 'moon', ['brown', 'white', 'night']),
  ox: body('cub', 'leaf', 'ox', 'tuft', 'none', ['brown', 'red', 'night']),
  ram: body('cub', 'leaf', 'ram', 'stub', 'none', ['white', 'rose', 'night'], { mane: true }),
  phoenix: body('bird', 'none', 'none', 'nine', 'flame', ['fire', 'red', 'violet', 'gold']),
  crane: body('bird', 'none', 'none', 'brush', 'none', ['white', 'sky']),
  roc: body('bird', 'none', 'single', 'tuft', 'mask', ['night', 'gold', 'sky']),
  dragon: body('dragon', 'leaf', 'dragon', 'flame', 'none', ['sky', 'jade', 'gold', 'red'], { mane: true }),
  serpent: body('dragon', 'none', 'single', 'tuft', 'spots', ['jade', 'violet', 'night']),
  turtle: body('turtle', 'none', 'none', 'stub', 'none', ['jade', 'sky', 'night']),
  spirit: body('spirit', 'none', 'none', 'flame', 'none', ['fire', 'sky', 'jade', 'violet']),
} as const satisfies Record<string, Body>

const EYES = ['#e08a1c', '#2f9fd8', '#35a86e', '#b04fd8', '#d83a4a'] as const

export function beastLook(name: string, fixed: Partial<BeastLook> & { species?: Species } = {}): BeastLook {
  const random = randomFrom(name)
  const species = fixed.species ?? pick(Object.keys(SPECIES) as Species[], random)
  const { coats, ...parts } = SPECIES[species]
  const colours = COAT[pick<Coat>(coats, random)]
  const eyes = pick(EYES, random)
  const fierce = random() < 0.4
  return { ...parts, colours, eyes, fierce, ...fixed }
}

const MAIN = 'url(#main)'
const PALE = 'url(#pale)'
const ACCENT = 'url(#accent)'
const GOLD = 'url(#gold)'

const EAR: Record<Ears, string> = {
  pointed:
    shape('M150 150C112 92 104 36 118 4C170 22 214 62 226 110Z', MAIN) +
    shape('M156 128C134 92 128 54 132 32C164 50 188 76 198 104Z', PALE, 3),
  round:
    shape('M182 122C150 130 106 118 112 74C122 30 188 34 204 82Z', MAIN) +
    shape('M178 106C154 108 132 100 136 78C144 58 176 62 186 86Z', PALE, 3),
  long:
    shape('M176 128C140 60 130 -34 166 -50C206 -50 222 44 222 108Z', MAIN) +
    shape('M184 104C164 50 158 -12 172 -24C194 -16 204 48 204 96Z', PALE, 3),
  leaf:
    shape('M150 156C96 152 60 124 54 98C104 88 156 100 178 128Z', MAIN) +
    shape('M144 140C112 134 88 120 80 110C114 106 146 116 160 130Z', PALE, 3),
  none: '',
}

const HORN: Record<Horns, string> = {
  none: '',
  antlers: shape(
    'M196 100C186 60 168 40 140 24C150 20 160 20 168 26C164 10 164 -8 170 -24C178 -14 184 4 186 22C196 6 202 -8 212 -16C212 4 208 22 202 38C212 60 216 80 218 98Z',
    GOLD,
    4,
  ),
  single: '',
  ram:
    shape(
      'M190 104C150 60 96 74 92 122C92 160 132 166 142 138C132 142 120 134 124 120C134 98 166 110 178 132Z',
      GOLD,
      4,
    ) + stroke('M150 76L146 98M118 88L128 108M96 116L120 122', INK, 3, 0.6),
  dragon: shape(
    'M192 104C176 64 146 44 118 40C132 28 150 28 164 36C160 20 164 4 174 -8C186 30 206 66 222 94Z',
    GOLD,
    4,
  ),
  ox: shape('M186 112C140 112 112 84 112 36C130 64 160 76 212 82Z', GOLD, 4),
}
const SINGLE_HORN =
  shape('M222 108C226 60 234 24 244 -10C256 24 260 62 260 108Q240 96 222 108Z', GOLD, 4) +
  stroke('M228 80Q242 88 256 78M232 52Q243 60 252 50', INK, 3, 0.6)

function horns(look: BeastLook): string {
  return look.horns === 'single' ? SINGLE_HORN : both(HORN[look.horns])
}

function marks(look: BeastLook): string {
  const dark = look.colours[2]
  const accent = look.colours[3]
  switch (look.marks) {
    case 'stripes':
      return (
        stroke('M240 112V150M214 116Q220 134 216 148M266 116Q260 134 264 148M222 166H258', dark, 9) +
        both(stroke('M134 196L160 204M134 224L158 226', dark, 9))
      )
    case 'spots':
      return times(
        5,
        (i) =>
          `<circle cx="${204 + i * 18}" cy="${136 - 10 * Math.sin((i * Math.PI) / 4)}" r="${i === 2 ? 8 : 6}" fill="${accent}" stroke="${dark}" stroke-width="2"/>`,
      )
    case 'flame':
      return [
        '<path d="M240 104Q264 134 240 166Q216 134 240 104Z" fill="#e83a4c"/>',
        '<path d="M240 122Q252 140 240 158Q228 140 240 122Z" fill="#ffd27a"/>',
      ].join('')
    case 'moon':
      return `<path d="M222 124Q240 156 258 124Q254 166 240 166Q226 166 222 124Z" fill="${accent}" stroke="${dark}" stroke-width="2"/>`
    case 'mask':
      return both(`<path d="M132 214C150 236 190 250 238 236L238 286C190 292 136 270 132 214Z" fill="url(#pale)"/>`)
    default:
      return ''
  }
}

function eye(look: BeastLook): string {
  const white = '<path d="M162 206Q168 172 196 172Q222 176 222 208Q216 236 192 236Q168 232 162 206Z" fill="#fff"/>'
  const iris =
    '<ellipse cx="195" cy="206" rx="20" ry="27" fill="url(#iris)"/><ellipse cx="195" cy="206" rx="8" ry="15" fill="#160b16"/>'
  const calm = `<path d="M152 206Q160 164 197 164Q226 168 228 202Q216 178 196 176Q172 178 165 204Z" fill="${INK}"/>`
  const angry = [
    `<path d="M150 178Q190 172 230 204Q226 214 220 212Q192 190 160 196Q150 190 150 178Z" fill="${INK}"/>`,
    '<path d="M150 178Q190 172 230 204L226 172L160 160Z" fill="url(#main)"/>',
  ].join('')
  return white + iris + (look.fierce ? angry : calm)
}

function muzzle(look: BeastLook): string {
  const pad = '<path d="M196 250Q206 228 240 230Q274 228 284 250Q282 284 240 286Q198 284 196 250Z" fill="url(#pale)"/>'
  const nose = shape('M226 234Q240 226 254 234Q250 248 240 248Q230 248 226 234Z', '#4a2434', 3)
  const mouth = stroke('M240 248V256M240 256Q228 270 214 260M240 256Q252 270 266 260', INK, 4.5)
  const fangs = look.fierce
    ? both('<path d="M220 263L226 280L232 264Z" fill="#fff" stroke="#2a1a26" stroke-width="2.500"/>')
    : ''
  return pad + nose + mouth + fangs
}

const eyeShine = [
  '<g fill="#fff">',
  '<circle cx="187" cy="194" r="8"/>',
  '<circle cx="277" cy="194" r="8"/>',
  '<circle cx="204" cy="220" r="4"/>',
  '<circle cx="294" cy="220" r="4"/>',
  '</g>',
].join('')

function mane(look: BeastLook): string {
  if (!look.mane) {
    return ''
  }
  const side =
    'M240 66C196 56 150 70 132 96C112 100 92 122 92 146C72 162 66 190 78 214C66 240 78 268 100 280C108 306 140 320 164 316C186 334 220 336 240 330Z'
  return (
    both(`<path d="${side}" fill="url(#accent)" stroke="${INK}" stroke-width="5" stroke-linejoin="round"/>`) +
    both(stroke('M110 150L138 166M96 214L126 216M118 276L144 262', look.colours[2], 5, 0.5))
  )
}

function eyes(look: BeastLook): string {
  return both(eye(look)) + eyeShine
}

/** a moving beast blinks, so it brings its eyes as a picture of their own */
function face(look: BeastLook, openEyes = eyes(look)): string {
  const skull = shape(
    'M124 208C116 128 172 98 240 98C308 98 364 128 356 208C354 236 372 252 372 252C346 284 296 294 240 294C184 294 134 284 108 252C108 252 126 236 124 208Z',
    MAIN,
  )
  const shine = '<path d="M160 140Q240 84 320 140Q240 112 160 140Z" fill="#fff" opacity=".32"/>'
  const blush = both('<ellipse cx="146" cy="248" rx="17" ry="9" fill="#ff6f7f" opacity=".4"/>')
  return skull + shine + marks(look) + blush + openEyes + muzzle(look) + horns(look)
}

function head(look: BeastLook): string {
  return mane(look) + both(EAR[look.ears]) + face(look)
}

function brushTail(turn: number): string {
  const fur = shape(
    'M250 420C300 430 352 410 372 350C392 290 372 230 342 196C342 240 300 262 292 320C284 366 262 388 250 420Z',
    MAIN,
  )
  const tip = shape('M342 196C372 230 390 284 374 336C350 322 330 286 318 268C340 242 342 220 342 196Z', PALE, 3)
  return `<g transform="rotate(${turn} 250 410)">${fur}${tip}</g>`
}

function tail(look: BeastLook): string {
  switch (look.tail) {
    case 'nine':
      return [-104, 30, -88, 16, -72, 2, -56, -14, -36].map(brushTail).join('')
    case 'brush':
      return brushTail(8)
    case 'tuft':
      return (
        stroke('M300 410C380 420 400 350 380 300', INK, 26) +
        stroke('M300 410C380 420 400 350 380 300', look.colours[1], 16) +
        shape('M380 318C350 290 360 250 386 232C408 260 410 296 380 318Z', ACCENT, 4)
      )
    case 'flame':
      return shape(
        'M290 420C360 420 380 380 366 330C392 344 400 330 396 300C412 316 420 330 422 344C440 330 440 306 432 286C464 330 460 400 410 430C370 452 320 446 290 440Z',
        ACCENT,
        4,
      )
    default:
      return `<circle cx="336" cy="408" r="24" fill="url(#pale)" stroke="${INK}" stroke-width="5"/>`
  }
}

function wing(look: BeastLook): string {
  if (!look.wings) {
    return ''
  }
  return (
    shape('M170 330C110 340 40 300 10 210C50 226 66 224 80 220C60 200 50 180 46 158C100 180 160 240 190 300Z', PALE) +
    stroke('M60 226Q110 262 160 300M40 250Q90 300 150 318', look.colours[2], 4, 0.5)
  )
}

const TRUNK =
  shape('M172 276C146 340 146 400 158 440Q240 462 322 440C334 400 334 340 308 276Z', MAIN) +
  shape('M196 284Q190 340 206 366L222 352L240 378L258 352L274 366Q290 340 284 284Z', PALE, 3)
const HAUNCH = shape('M160 366C124 372 116 430 140 446Q176 452 186 440Z', 'url(#leg)')
const LEG =
  shape('M186 352Q180 404 178 440Q204 458 230 440Q232 400 228 360', 'url(#leg)') +
  shape('M176 434Q178 456 204 456Q230 456 232 434Q204 424 176 434Z', PALE, 4) +
  stroke('M196 440V450M212 440V450', INK, 3)

function cub(look: BeastLook): string {
  return tail(look) + both(wing(look)) + both(HAUNCH) + TRUNK + both(LEG) + head(look)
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
  return plumes(look) + both(birdWing(look)) + both(BIRD_FOOT) + BIRD_TRUNK + CREST + birdFace(look)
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

function dragon(look: BeastLook): string {
  return placed('dragonBody', coil(look) + CLOUD) + placed('dragonHead', head(look) + both(whisker(look)))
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

function turtle(look: BeastLook): string {
  return placed('turtleBody', snake(look) + both(TURTLE_LEG) + shell(look)) + placed('turtleHead', head(look))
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

function spirit(look: BeastLook): string {
  return FLAME + placed('spiritFace', eyes(look) + SPIRIT_MOUTH)
}

const BUILD: Record<Build, (look: BeastLook) => string> = { cub, bird, dragon, turtle, spirit }

function paints(look: BeastLook): string {
  const [light, main, shade, accent] = look.colours
  return [
    linear('main', [light, main, main, shade]),
    linear('leg', [main, main, shade]),
    linear('pale', ['#ffffff', light]),
    linear('accent', [light, accent, shade]),
    linear('shell', [accent, main, shade]),
    linear('gold', ['#fff6cf', '#f0bb54', '#a5651a']),
    linear('iris', ['#1d1020', look.eyes, '#fff3b8']),
    radial('aura', [`${accent}99`, `${main}55`, `${main}00`], 'cx="50%" cy="50%" r="50%"'),
  ].join('')
}

/** The same beasts in pieces, for rig/. Each is drawn where it has its place in the whole. */
export const BEAST_PIECES = {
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
  LEG,
  mane,
  paints,
  placed,
  plumes,
  shell,
  snake,
  SPIRIT_MOUTH,
  tail,
  TRUNK,
  TURTLE_LEG,
  whisker,
  wing,
} as const

export function drawBeast(look: BeastLook): string {
  const aura = look.fierce ? '<circle cx="240" cy="260" r="240" fill="url(#aura)"/>' : ''
  return `<defs>${paints(look)}${HALO}</defs>${aura}<g filter="url(#halo)">${BUILD[look.build](look)}</g>`
}

export function beast(name: string, height: number, fixed: Partial<BeastLook> & { species?: Species } = {}): string {
  return picture(Math.round((height * 480) / 530), height, drawBeast(beastLook(name, fixed)), '0 -56 480 546')
}

/** head and chest, for cards that are taller than wide */
export function beastBust(
  name: string,
  width: number,
  height: number,
  fixed: Partial<BeastLook> & { species?: Species } = {},
): string {
  const look = beastLook(name, fixed)
  const cut = look.build === 'cub' ? 330 : 400
  const top = { cub: -26, bird: -50, dragon: -60, turtle: -6, spirit: 0 }[look.build]
  return picture(width, height, drawBeast(look), `${240 - cut / 2} ${top} ${cut} ${(cut * height) / width}`)
}

/** head only, square, for portraits */
export function beastHead(name: string, size: number, fixed: Partial<BeastLook> & { species?: Species } = {}): string {
  const look = beastLook(name, fixed)
  const boxes: Record<Build, string> = {
    cub: '70 10 340 340',
    bird: '82 0 316 316',
    dragon: '70 0 340 340',
    turtle: '100 120 280 280',
    spirit: '70 130 340 340',
  }
  return picture(size, size, drawBeast(look), boxes[look.build])
}
