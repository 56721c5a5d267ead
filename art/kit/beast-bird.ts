// Birds, seen from the side with one wing raised: the phoenix has a long train, the crane long legs, the roc large wings.
import { ACCENT, aside, eyes, GOLD, horns, joined, MAIN, marks } from './beast-head'
import { type BeastLook, crouch, type Plumage } from './beast-look'
import { INK, shape, stroke, times } from './svg'

type Spot = readonly [x: number, y: number]

interface Bird {
  readonly body: string
  readonly neck: string
  /** upper ends of both legs, and their thickness */
  readonly legs: readonly [near: Spot, far: Spot, wide: number]
  readonly wing: { readonly at: Spot; readonly size: number }
  readonly tail: Spot
}

const FEET = 456

export const BIRDS: Record<Plumage, Bird> = {
  phoenix: {
    body: 'M128 322C136 262 200 228 262 238C312 248 322 300 296 340C268 376 200 384 158 366C136 356 126 342 128 322Z',
    neck: 'M230 262C236 214 258 184 276 160L346 176C344 226 334 262 304 306C268 318 236 300 230 262Z',
    legs: [[206, 366], [246, 362], 13],
    wing: { at: [216, 282], size: 1 },
    tail: [146, 336],
  },
  crane: {
    body: 'M110 282C124 236 186 214 240 224C284 234 294 268 270 294C242 320 176 324 140 314C120 308 108 298 110 282Z',
    neck: 'M228 250C250 232 238 196 268 168L322 178C308 204 312 232 290 268C268 288 240 282 228 250Z',
    legs: [[196, 306], [232, 300], 10],
    wing: { at: [206, 256], size: 0.8 },
    tail: [126, 282],
  },
  roc: {
    body: 'M112 330C112 260 180 212 256 222C330 232 344 300 318 350C286 396 200 402 152 382C124 370 112 352 112 330Z',
    neck: 'M220 250C230 204 250 178 268 158L352 172C358 226 352 272 322 316C276 328 228 300 220 250Z',
    legs: [[196, 380], [256, 378], 24],
    wing: { at: [230, 280], size: 1.22 },
    tail: [136, 356],
  },
}

/** the crane's second leg is drawn in its own way */
export function birdFoot(look: BeastLook, isFar: boolean): string {
  const [near, far, wide] = BIRDS[look.plumage].legs
  const [x, top] = isFar ? far : near
  const y = top + crouch(look)
  const claw = `M${x} ${FEET - 14}L${x - 18} ${FEET}M${x} ${FEET - 14}L${x + 6} ${FEET + 4}M${x} ${FEET - 14}L${x + 26} ${FEET - 2}`
  const way = `M${x} ${y - 16}L${x - 8} ${(y + FEET) / 2}L${x} ${FEET - 12}`
  const skin = isFar ? '#b87a2a' : '#f2b24a'
  return look.plumage === 'crane' && isFar && look.marks === 'flame'
    ? ''
    : stroke(way, INK, wide + 9) +
        stroke(claw, INK, wide * 0.7 + 9) +
        stroke(way, skin, wide) +
        stroke(claw, skin, wide * 0.7)
}

export const birdTrunk = (look: BeastLook): string => {
  const { body, neck } = BIRDS[look.plumage]
  const [, , dark] = look.colours
  const scales = times(3, (i) => stroke(`M${258 + i * 6} ${262 + i * 22}q13 14 26 0q12 14 24-2`, dark, 4, 0.45))
  return joined(body, neck) + (look.plumage === 'crane' ? '' : scales)
}

const QUILL = 'M4-12C-40-40-138-44-198-8C-148 22-50 26 4 12Z'
/** feathers in two rows, the longest at the top; they start at the shoulder */
const wingOf = (main: string, accent: string): string =>
  [
    ...[2, 20, 38, 56, 74].map(
      (turn, i) =>
        `<g transform="rotate(${turn}) scale(${0.8 + i * 0.075} 1)">${shape(QUILL, main, 5)}${stroke('M-30-2Q-100-14-170-8', INK, 2.5, 0.3)}</g>`,
    ),
    ...[12, 32, 52, 70].map(
      (turn, i) => `<g transform="rotate(${turn}) scale(${0.5 + i * 0.05} .86)">${shape(QUILL, accent, 5)}</g>`,
    ),
    shape('M-30 14C-56-4-50-62-22-76C10-84 34-50 28-14C24 18-8 30-30 14Z', main, 5),
  ].join('')
const [NEAR_WING, FAR_WING] = [wingOf(MAIN, ACCENT), wingOf('url(#far)', 'url(#far)')]

export function birdWing(look: BeastLook, isFar: boolean): string {
  const { at, size } = BIRDS[look.plumage].wing
  const [x, y] = isFar ? [at[0] + 40, at[1] - 10] : at
  return `<g transform="translate(${x} ${y}) rotate(${isFar ? 26 : 0}) scale(${size})">${isFar ? FAR_WING : NEAR_WING + (look.odd === 'signs' ? OBEDIENCE : '')}</g>`
}

/** a ribbon with an eye at its end */
const ribbon = (look: BeastLook, [x0, y0]: Spot, [bx, by]: Spot, [x1, y1]: Spot): string => {
  const way = `M${x0} ${y0}Q${bx} ${by} ${x1} ${y1}`
  const turn = (Math.atan2(y1 - by, x1 - bx) * 180) / Math.PI
  return [
    stroke(way, INK, 21),
    stroke(way, look.colours[1], 12),
    `<g transform="translate(${x1} ${y1}) rotate(${turn.toFixed(0)})">${shape('M-16 0C-4-26 32-24 52 0C32 24-4 26-16 0Z', ACCENT, 4)}<circle cx="12" r="9" fill="${look.colours[2]}"/><circle cx="12" r="4" fill="${look.colours[0]}"/></g>`,
  ].join('')
}

/** the train's feathers, which start at the root of the tail */
const TRAINS: Record<Plumage, (look: BeastLook) => readonly (readonly [bend: Spot, end: Spot])[]> = {
  phoenix: (look) =>
    look.tail === 'nine'
      ? [
          [
            [-90, -90],
            [-136, -10],
          ],
          [
            [-110, -30],
            [-150, 62],
          ],
          [
            [-80, 30],
            [-112, 88],
          ],
          [
            [-40, 50],
            [-40, 90],
          ],
        ]
      : [
          [
            [-130, 10],
            [-140, -110],
          ],
          [
            [-90, 110],
            [-150, 84],
          ],
        ],
  crane: () => [],
  roc: () => [],
}

export function plumes(look: BeastLook): string {
  const [x, y] = BIRDS[look.plumage].tail
  const train = TRAINS[look.plumage](look).map(([[bx, by], [ex, ey]]) =>
    ribbon(look, [x, y], [x + bx, y + by], [x + ex, y + ey]),
  )
  const fan = look.plumage === 'roc' ? [-26, -8, 10, 28] : [-14, 4, 22]
  const feathers = fan.map(
    (turn, i) =>
      `<g transform="translate(${x + 14} ${y}) rotate(${turn})">${shape('M10-16C-40-30-90-24-118 2C-90 26-40 26 10 16Z', look.plumage === 'crane' ? '#3a3448' : i % 2 ? MAIN : ACCENT, 4)}</g>`,
  )
  return [...train, ...feathers].join('')
}

const crown = (...feathers: readonly (readonly [turn: number, size: number])[]): string =>
  feathers
    .map(
      ([turn, size]) =>
        `<g transform="translate(232 116) rotate(${turn}) scale(${size})">${shape('M-10 8C-22-34-24-70-4-104C16-74 18-34 12 8Z', ACCENT, 4)}<circle cy="-62" r="6" fill="#fff3c4"/></g>`,
    )
    .join('')
const CRESTS: Record<Plumage, string> = {
  phoenix: crown([-34, 0.9], [-12, 1.15], [12, 1]),
  crane: shape('M190 124Q240 74 296 122Q240 104 190 124Z', '#e0403a', 4),
  roc: shape(
    'M150 170C116 150 96 120 92 88C122 104 130 104 140 104C126 84 124 62 132 42C160 74 196 92 232 104L206 150Z',
    MAIN,
    4,
  ),
}
/** The phoenix with signs has a whole wheel as its crest. */
const WHEEL = crown([-72, 0.94], [72, 0.94], [-37, 1.1], [37, 1.1], [0, 1.24])
export const crestOn = ({ odd, plumage }: BeastLook): string => (odd === 'signs' ? WHEEL : CRESTS[plumage])

const BEAKS: Record<Plumage, string> = {
  phoenix:
    shape('M226 232Q262 216 296 244Q284 254 262 266Q234 260 226 232Z', GOLD, 4) +
    stroke('M232 244Q262 252 290 245', INK, 3),
  crane:
    shape('M228 230Q262 220 372 254Q290 270 250 264Q230 252 228 230Z', GOLD, 4) +
    stroke('M234 246Q290 256 360 254', INK, 3),
  roc:
    shape('M214 228Q262 204 308 242Q316 272 296 296Q290 270 262 270Q222 268 214 228Z', GOLD, 5) +
    stroke('M222 250Q262 260 302 254', INK, 4),
}

/** the open beak with its tongue */
const GAPES: Record<Plumage, string> = {
  phoenix:
    shape('M228 240Q258 262 290 246Q286 292 256 304Q230 292 228 240Z', '#7a1626', 4) +
    shape('M230 262Q238 292 258 290Q274 288 284 268Q284 304 256 312Q230 302 230 262Z', GOLD, 4),
  crane:
    shape('M228 244Q270 262 340 260Q300 292 262 296Q234 286 228 244Z', '#7a1626', 4) +
    shape('M230 262Q242 286 270 284Q306 282 344 300Q294 316 258 304Q232 292 230 262Z', GOLD, 4),
  roc:
    shape('M218 244Q262 272 302 262Q298 312 258 322Q222 308 218 244Z', '#7a1626', 5) +
    shape('M220 272Q232 306 258 304Q280 302 292 284Q294 326 258 334Q222 320 220 272Z', GOLD, 5),
}
const LEAF = shape('M0 0C-16-10-16-34 0-46C16-34 16-10 0 0Z', '#d6ee6a', 4)
/** a twig in blossom, held by the beak */
const SPRIG = [
  stroke('M170 284Q262 262 352 216', INK, 13),
  stroke('M170 284Q262 262 352 216', '#9a6a3a', 6),
  ...[
    [196, 276, -150],
    [212, 274, 20],
    [316, 238, -20],
    [330, 226, 140],
    [350, 216, 60],
  ].map(([x, y, turn]) => `<g transform="translate(${x} ${y}) rotate(${turn})">${LEAF}</g>`),
  ...[
    [180, 288],
    [342, 244],
  ].map(
    ([x, y]) =>
      `<circle cx="${x}" cy="${y}" r="13" fill="#ff9dba" stroke="${INK}" stroke-width="4"/><circle cx="${x}" cy="${y}" r="4" fill="#fff3c4"/>`,
  ),
].join('')

function beak({ plumage, fierce, odd }: BeastLook): string {
  if (fierce) {
    return GAPES[plumage] + BEAKS[plumage]
  }
  return (odd === 'sprig' ? SPRIG : '') + BEAKS[plumage]
}

/** Draws signs on gold. They are symmetric, because enemies are mirrored. */
const written = (strokes: string, width: number): string =>
  `<circle r="30" fill="url(#gold)" stroke="${INK}" stroke-width="4"/>${stroke(strokes, '#a31c24', width)}`
const VIRTUE = `<g transform="translate(240 142)">${written('M-12-18H12M0-24V-12M-12-12H12V4H-12ZM-12-6H12M-12-1H12M-18 9H18M-13 14Q-12 23 0 23Q12 23 13 14M-4 14V17M4 14V17', 3)}</g>`
const OBEDIENCE = `<g transform="translate(-2 -30)">${written('M0-17V17M-13-17Q-8 0-14 17M13-17Q8 0 14 17', 5)}</g>`

export function birdFace(look: BeastLook, openEyes = eyes(look)): string {
  const skull = shape(
    'M150 204C144 138 190 108 240 108C290 108 336 138 330 204C326 258 288 284 240 284C192 284 154 258 150 204Z',
    MAIN,
    6,
  )
  const mask = look.marks === 'mask' ? '<path d="M154 214C172 262 212 280 246 280V214Z" fill="url(#pale)"/>' : ''
  const flame = look.marks === 'flame' ? marks(look) : ''
  return (
    skull + mask + aside(look, look.odd === 'signs' ? VIRTUE : flame) + openEyes + aside(look, beak(look)) + horns(look)
  )
}

export const BIRD_BOXES = {
  wing: ({ plumage }: BeastLook, isFar: boolean) => {
    const { at, size } = BIRDS[plumage].wing
    return isFar
      ? ([at[0] + 40 - 204 * size, at[1] - 10 - 226 * size, 258 * size, 262 * size] as const)
      : ([at[0] - 204 * size, at[1] - 222 * size, 250 * size, 256 * size] as const)
  },
  foot: ({ plumage }: BeastLook, isFar: boolean) => {
    const [x, y] = BIRDS[plumage].legs[isFar ? 1 : 0]
    return [x - 36, y - 34, 82, FEET + 46 - y] as const
  },
  tail: ({ plumage, tail }: BeastLook) => {
    const [x, y] = BIRDS[plumage].tail
    return plumage === 'phoenix'
      ? tail === 'nine'
        ? ([x - 190, y - 90, 216, 286] as const)
        : ([x - 200, y - 170, 226, 300] as const)
      : ([x - 118, y - 74, 146, 150] as const)
  },
  trunk: [104, 150, 260, 254],
  crest: ({ odd }: BeastLook) => (odd === 'signs' ? ([122, -24, 220, 160] as const) : ([82, -14, 222, 190] as const)),
  face: [142, -34, 250, 380],
} as const
