// Bodies of the beasts on four feet. They look to the right and are seen at an angle: the near side is lit, the far legs lie
// in shadow.
import { ACCENT, GOLD, joined, PALE } from './beast-head'
import { type BeastLook, crouch, type Trunk } from './beast-look'
import { INK, shape, stroke, times } from './svg'

const FAR = 'url(#far)'

/**
 * Points are given for a beast that stands upright, in the frame of the whole. The outline and
 * neck may hold only absolute commands that take x, y pairs, because around() reads their numbers
 * two by two.
 */
interface Body {
  /** back, chest and belly */
  readonly outline: string
  /** the underside, which lies in shadow */
  readonly belly: string
  /** upper ends of the fore and hind legs: x, y and thickness */
  readonly fore: readonly [x: number, y: number, wide: number]
  readonly hind: readonly [x: number, y: number, wide: number]
  readonly foot: 'paw' | 'hoof' | 'fist'
  /** in front of the chest, up to the head */
  readonly neck?: string
}

/**
 * Height on which the feet stand. Legs are drawn from their upper end down to here, so a crouching
 * beast gets shorter legs while its feet stay put.
 */
const GROUND = 452

export const BODIES: Record<Trunk, Body> = {
  // long and low, shoulders above the back
  cat: {
    outline:
      'M62 340C54 288 92 262 142 268C184 276 204 282 228 262C262 236 330 250 346 304C356 352 332 388 298 392C248 396 222 372 182 376C128 384 72 392 62 340Z',
    belly: 'M330 318C344 356 322 382 296 386C250 388 224 368 190 372C236 352 284 368 300 328Z',
    fore: [296, 338, 56],
    hind: [108, 330, 62],
    foot: 'paw',
  },
  // lean, with a deep chest and a narrow waist
  hound: {
    outline:
      'M74 316C70 274 112 256 154 262C196 268 216 264 242 248C282 228 336 250 342 308C344 362 312 392 284 386C246 376 226 336 184 336C140 340 82 356 74 316Z',
    belly: 'M336 312C340 358 312 384 288 380C250 370 232 338 196 334C244 326 296 352 308 314Z',
    fore: [290, 330, 44],
    hind: [116, 310, 50],
    foot: 'paw',
  },
  // high on thin legs
  deer: {
    outline:
      'M80 288C70 246 110 226 150 236C190 246 214 248 244 230C276 216 312 240 312 282C310 326 276 342 244 336C210 330 190 322 160 328C120 334 88 326 80 288Z',
    belly: 'M306 290C300 324 272 336 244 330C210 324 196 316 170 322C214 306 268 316 284 286Z',
    fore: [272, 296, 34],
    hind: [112, 282, 40],
    foot: 'hoof',
    neck: 'M226 258C244 214 264 178 276 140L346 160C342 206 336 262 308 304C280 320 240 304 226 258Z',
  },
  // deeper and stronger than a deer, its neck arched
  horse: {
    outline:
      'M60 290C48 236 100 210 150 224C192 236 210 240 244 222C286 206 326 236 324 288C320 338 282 356 244 348C206 340 186 330 150 340C108 348 70 336 60 290Z',
    belly: 'M318 294C312 336 280 350 246 342C208 334 194 324 164 334C212 314 276 326 294 290Z',
    fore: [280, 300, 42],
    hind: [104, 286, 50],
    foot: 'hoof',
    neck: 'M212 258C214 192 244 144 290 130L356 160C350 214 346 270 318 312C284 326 232 312 212 258Z',
  },
  // with high shoulders
  ox: {
    outline:
      'M56 330C44 274 88 246 136 250C166 252 176 236 200 212C232 180 320 190 350 262C372 330 344 400 292 404C236 408 216 392 170 394C116 396 64 380 56 330Z',
    belly: 'M344 300C352 360 326 394 290 398C240 400 222 388 184 388C240 368 306 372 320 300Z',
    fore: [290, 340, 56],
    hind: [110, 330, 58],
    foot: 'hoof',
  },
  bear: {
    outline:
      'M46 352C34 276 96 232 160 236C196 238 206 226 236 212C296 188 354 232 360 304C366 372 330 412 280 412C220 412 190 410 140 410C84 410 54 394 46 352Z',
    belly: 'M350 318C354 372 324 404 282 406C226 406 200 404 160 404C226 384 300 388 322 318Z',
    fore: [300, 344, 74],
    hind: [108, 346, 78],
    foot: 'paw',
  },
  // heavy in front, with bristles on the back
  boar: {
    outline:
      'M66 340C62 300 92 280 124 276L138 254L156 266L174 238L194 254L216 220L236 242L262 212L280 238C336 236 362 284 354 336C346 388 310 404 274 402C220 400 200 386 160 388C110 390 72 380 66 340Z',
    belly: 'M346 328C344 378 308 396 276 396C226 394 206 382 176 382C236 366 300 372 316 320Z',
    fore: [286, 350, 44],
    hind: [110, 346, 50],
    foot: 'hoof',
  },
  // leans on its fists
  ape: {
    outline:
      'M92 396C66 330 104 262 168 236C206 206 316 196 346 262C366 314 330 352 290 366C250 382 240 420 190 428C146 434 106 428 92 396Z',
    belly: 'M330 300C316 344 280 352 262 372C244 394 230 416 192 422C216 380 232 336 300 310Z',
    fore: [326, 296, 66],
    hind: [146, 376, 72],
    foot: 'fist',
  },
}

/**
 * Both paths are left open at the top. The fill still closes there, but an outline leaves a gap,
 * so a near leg drawn over the body runs into it without an edge.
 */
const leg = ([x, y, wide]: readonly [number, number, number], isHind: boolean, fill: string): string => {
  const half = wide / 2
  if (!isHind) {
    return shape(
      `M${x - half * 1.1} ${y}C${x - half * 1.1} ${y + 44} ${x - half * 0.8} ${GROUND - 60} ${x - half * 0.84} ${GROUND - 12}H${x + half * 0.84}C${x + half * 0.8} ${GROUND - 60} ${x + half * 1.3} ${y + 44} ${x + half * 1.2} ${y - 6}`,
      fill,
    )
  }
  // the heel lies behind the knee
  const knee = (y + GROUND) / 2 + 8
  // The joint lies 8 below the middle between hip and ground: for an upright cat (330 + 452) / 2 +
  // 8 = 399. Lowering the hip lowers it by half as much, so the upper and lower parts shrink
  // together.
  return shape(
    `M${x - half * 1.1} ${y - 12}C${x - half * 1.5} ${y + 30} ${x - half * 0.7} ${knee - 20} ${x - half * 1.1} ${knee + 6}C${x - half * 1.3} ${knee + 24} ${x - half * 0.9} ${GROUND - 26} ${x - half * 0.86} ${GROUND - 12}H${x + half * 0.74}C${x + half * 0.6} ${knee + 28} ${x + half * 0.8} ${knee + 10} ${x + half * 1.1} ${knee - 14}C${x + half * 1.7} ${y + 26} ${x + half * 1.2} ${y - 18} ${x} ${y - 26}`,
    fill,
  )
}

function foot(x: number, wide: number, kind: Body['foot'], isFierce: boolean): string {
  const half = wide / 2
  // A hoof returns here, so a fierce beast with hooves gets no claws.
  if (kind === 'hoof') {
    return shape(
      `M${x - half * 0.9} ${GROUND - 16}H${x + half * 0.9}L${x + half * 1.2} ${GROUND + 4}H${x - half}Z`,
      '#4a3440',
      4,
    )
  }
  const claws = [-0.4, 0.2, 0.8].map(
    (at) =>
      `<path d="M${x + half * at} ${GROUND - 2}l${half * 0.2} 12l${half * 0.24}-13Z" fill="#fff6e0" stroke="${INK}" stroke-width="2.500"/>`,
  )
  const toes = stroke(`M${x - half * 0.1} ${GROUND - 8}v9M${x + half * 0.5} ${GROUND - 8}v9`, INK, 3)
  return [
    shape(
      `M${x - half} ${GROUND - 16}Q${x - half * 1.1} ${GROUND + 5} ${x} ${GROUND + 5}H${x + half}Q${x + half * 1.6} ${GROUND + 2} ${x + half * 1.2} ${GROUND - 14}Q${x + half * 0.4} ${GROUND - 26} ${x - half} ${GROUND - 16}Z`,
      kind === 'fist' ? 'url(#leg)' : PALE,
      4,
    ),
    toes,
    isFierce ? claws.join('') : '',
  ].join('')
}

/** gold above the foot, and a flame below it for the highest rank */
function anklet(x: number, wide: number, noble = 0): string {
  const half = wide / 2
  const [low, high] = [GROUND - 22, GROUND - 38]
  const band = `M${x - half * 1.06} ${high}Q${x} ${high + 9} ${x + half * 1.06} ${high}V${low}Q${x} ${low + 9} ${x - half * 1.06} ${low}Z`
  const flame = `M${x - half} ${GROUND}C${x - half * 2.4} ${GROUND - 6} ${x - half * 2.5} ${GROUND - 40} ${x - half * 1.9} ${GROUND - 62}C${x - half * 1.6} ${GROUND - 46} ${x - half * 1.2} ${GROUND - 44} ${x - half * 0.9} ${GROUND - 52}Z`
  return noble === 0 ? '' : (noble === 2 ? shape(flame, ACCENT, 4) : '') + shape(band, GOLD, 4)
}

/** flames around a hoof */
function embers(x: number, wide: number): string {
  const half = wide / 2
  const flame = (size: number) => {
    // Here dx counts halves of the thickness and dy units upwards from GROUND + 6. The size
    // shrinks both towards the middle of the base, so the pale flame at 0.62 stands inside the
    // large one: its tip is 52 high instead of 84.
    const at = (dx: number, dy: number) => `${x + half * dx * size} ${GROUND + 6 - dy * size}`
    return `M${at(-1.2, 0)}C${at(-2.7, 8)} ${at(-2.6, 40)} ${at(-1.9, 62)}C${at(-1.7, 48)} ${at(-1.4, 42)} ${at(-1, 38)}C${at(-0.9, 56)} ${at(-0.2, 70)} ${at(0.3, 84)}C${at(0.4, 62)} ${at(1, 50)} ${at(1.3, 36)}C${at(1.6, 44)} ${at(1.8, 50)} ${at(2, 58)}C${at(2.7, 36)} ${at(2.6, 8)} ${at(1.2, 0)}Z`
  }
  return `${shape(flame(1), ACCENT, 4)}<path d="${flame(0.62)}" fill="#fff3c4"/>`
}

/** distance of the far legs from the near ones */
const BEHIND = { fore: 52, hind: 46 } as const

/** degrees that the legs lean, so that the beast looks alive */
const STRIDE = { fore: { near: 7, far: -11 }, hind: { near: 8, far: -9 } } as const

/** x, y and thickness of a leg's upper end; enemies stand with their legs apart */
function limbAt(look: BeastLook, which: 'fore' | 'hind', isFar: boolean): readonly [number, number, number] {
  // Both limb() and limbBox() take their place from here, so drawing and box move together.
  // Crouching changes y alone.
  const [x, y, wide] = BODIES[look.trunk][which]
  return [isFar ? x + BEHIND[which] : x, y + crouch(look), look.fierce ? wide * 1.14 : wide]
}

export function limb(look: BeastLook, which: 'fore' | 'hind', isFar: boolean): string {
  const body = BODIES[look.trunk]
  const [at, y, wide] = limbAt(look, which, isFar)
  const fill = isFar ? FAR : 'url(#leg)'
  const stride = look.fierce ? 1.7 : 1
  // A positive angle swings the foot to the left, a negative one to the right, so near and far
  // legs spread apart. A fierce beast of the hoofed build turns its near fore leg by 7 * 0.6 * 1.7
  // = 7.14 degrees.
  const lean = STRIDE[which][isFar ? 'far' : 'near'] * (look.build === 'hoofed' ? 0.6 : 1) * stride
  // Everything turns around the upper end of the leg, so the joint with the body holds still while
  // the foot swings. The foot comes last and covers the end of the leg. Callers must not sink the
  // result again, since limbAt() has already added the crouch.
  return `<g transform="rotate(${lean} ${at} ${y})">${leg([at, y, wide], which === 'hind', fill)}${anklet(at, wide, look.noble)}${look.odd === 'embers' ? embers(at, wide) : ''}${foot(at, wide, body.foot, look.fierce)}</g>`
}

/** pattern of the coat on the near side */
function pattern({ marks, colours, trunk }: BeastLook): string {
  const [, , dark, accent] = colours
  const { hind, fore } = BODIES[trunk]
  // Ties the marks to the height of the legs: 40 above the higher of the two upper ends, so 290
  // for a cat and 242 for a deer. The horizontal places are the same for every trunk.
  const top = Math.min(hind[1], fore[1]) - 40
  switch (marks) {
    case 'stripes':
      return stroke(
        `M112 ${top + 2}Q118 ${top + 28} 108 ${top + 52}M146 ${top + 6}Q154 ${top + 30} 146 ${top + 60}M182 ${top + 10}Q190 ${top + 32} 184 ${top + 56}M216 ${top - 2}Q226 ${top + 24} 220 ${top + 50}M254 ${top - 14}Q266 ${top + 14} 258 ${top + 42}`,
        dark,
        10,
      )
    case 'spots':
      // Six spots in the first row and five in the second, which is 30 lower and shifted by half a
      // step. The remainder scatters them by 0 to 8 without chance, so a look repeats itself: for
      // i = 7, x is 98 + 32 + 16 = 146 and y is top + 14 + 30 + 4.
      return times(11, (i) => {
        const [x, y] = [98 + (i % 6) * 32 + (i > 5 ? 16 : 0), top + 14 + (i > 5 ? 30 : 0) + ((i * 7) % 9)]
        return `<circle cx="${x}" cy="${y}" r="${7 + (i % 3)}" fill="${accent}" stroke="${dark}" stroke-width="2.500"/>`
      })
    case 'scales':
      return times(24, (i) => {
        const [x, y] = [92 + (i % 8) * 26 + (Math.floor(i / 8) % 2) * 13, top + 10 + Math.floor(i / 8) * 18]
        return `<path d="M${x - 13} ${y}q13 18 26 0" fill="none" stroke="${dark}" stroke-width="4" opacity=".7"/>`
      })
    default:
      return ''
  }
}

/** lowest point of the fur on the chest */
const RUFF_REACH = 'M320 376'
/** fur on the chest */
const RUFF: { readonly [snout in BeastLook['snout']]?: string } = {
  hound: shape(
    'M252 268C250 306 262 316 262 340C276 334 280 344 286 364C298 350 306 352 316 362C318 342 328 338 340 338C338 312 348 296 342 264Z',
    PALE,
    4,
  ),
}

/** bristles along the back of an enemy, from the rump to the shoulders */
function hackles({ trunk: kind }: BeastLook): string {
  // The five tufts stand at even steps along the line from the rump to the far shoulder.
  const [[x0, y0], [x1, y1]] = [RUMP[kind], WITHERS[kind].far]
  return times(5, (i) => {
    const [x, y] = [x0 + 34 + ((x1 - x0) * i) / 4, y0 - 6 + ((y1 - y0) * i) / 4]
    // Highest in the middle: 62 at both ends and 74 for the third tuft.
    const high = 62 + 12 * Math.sin((i * Math.PI) / 4)
    return shape(`M${x - 20} ${y}L${x - 34} ${y - high}Q${x + 4} ${y - high * 0.8} ${x + 26} ${y}Z`, ACCENT, 4)
  })
}

/** draws body and neck, with light from above */
export function trunk(look: BeastLook): string {
  // Works from back to front: the hackles come first so that the body hides their roots, and the
  // marks lie over the shaded belly. The caller lowers the result for a crouching beast; nothing
  // here adds the crouch.
  const { outline, belly, neck = '' } = BODIES[look.trunk]
  return [
    look.fierce ? hackles(look) : '',
    neck ? joined(outline, neck) : joined(outline),
    `<path d="${belly}" fill="${look.colours[2]}" opacity=".3"/>`,
    pattern(look),
    look.mane && neck ? crest(look) : '',
    RUFF[look.snout] ?? '',
  ].join('')
}

/** a mane along a long neck */
function crest({ trunk: kind }: BeastLook): string {
  // Only deer and horse have a neck, and trunk() calls this just for trunks with a neck, so 14 is
  // the shift for the deer.
  const shift = kind === 'horse' ? 0 : 14
  return shape(
    `M${286 + shift} 92C${236 + shift} 96 ${206 + shift} 130 ${206 + shift} 168C${186 + shift} 180 ${182 + shift} 206 ${196 + shift} 222C${180 + shift} 240 ${184 + shift} 270 ${206 + shift} 282C${220 + shift} 262 ${226 + shift} 240 ${224 + shift} 222C${244 + shift} 214 ${250 + shift} 190 ${244 + shift} 172C${266 + shift} 160 ${284 + shift} 132 ${286 + shift} 92Z`,
    ACCENT,
    5,
  )
}

/**
 * These points lie inside the outlines. The tail hangs from them and is painted before the trunk,
 * which hides its root; hackles() and trunkBox() start from them, too.
 */
export const RUMP: Record<Trunk, readonly [x: number, y: number]> = {
  cat: [76, 312],
  hound: [86, 290],
  deer: [90, 262],
  horse: [70, 258],
  ox: [66, 296],
  bear: [58, 320],
  boar: [76, 316],
  ape: [104, 360],
}

/** places of the wings */
const withers = (x: number, y: number) => ({ near: [x, y], far: [x + 34, y - 6] }) as const
export const WITHERS: Record<Trunk, ReturnType<typeof withers>> = {
  cat: withers(222, 296),
  hound: withers(226, 276),
  deer: withers(214, 262),
  horse: withers(206, 256),
  ox: withers(206, 256),
  bear: withers(220, 262),
  boar: withers(216, 270),
  ape: withers(196, 276),
}

type Box = readonly [x: number, y: number, width: number, height: number]

/** Returns a box around absolute paths, with room for their lines. */
function around(...paths: readonly string[]): Box {
  // Control points count like the others. A curve stays within its control points, so the box can
  // be too large but not too small. An empty path has no match and adds nothing; at least one path
  // must hold numbers, or the minimum becomes infinite.
  const numbers = paths.flatMap((path) => (path.match(/-?[\d.]+/g) ?? []).map(Number))
  // Splits the numbers by position: even ones are x, odd ones y. An H or V with its single number
  // would swap the two from there on.
  const [xs, ys] = [0, 1].map((axis) => numbers.filter((_, i) => i % 2 === axis)) as [number[], number[]]
  const [left, top] = [Math.min(...xs) - 4, Math.min(...ys) - 4]
  return [left, top, Math.max(...xs) + 4 - left, Math.max(...ys) + 4 - top]
}

export function trunkBox({ trunk: kind, mane, fierce }: BeastLook): Box {
  const { outline, neck = '' } = BODIES[kind]
  const [left, low] = RUMP[kind]
  // The tips rise at most 6 + 74 = 80 above the line of the hackles, and the first tip has the
  // same x as the rump, so this point leaves 6 to spare in both directions.
  const hackleTop = `M${left - 6} ${Math.min(low, WITHERS[kind].far[1]) - 86}`
  // Absent parts pass an empty string. The fixed point covers the top of the crest at y 92, under
  // the same condition by which trunk() draws it.
  return around(outline, neck, mane && neck ? 'M190 88' : '', fierce ? hackleTop : '', RUFF_REACH)
}

/** larger than the leg, because the leg leans and the foot is wider */
export function limbBox(look: BeastLook, which: 'fore' | 'hind', isFar: boolean): Box {
  const { trunk: kind, noble = 0 } = look
  const [middle, y, wide] = limbAt(look, which, isFar)
  // Half of the width: 56 * 0.8 + 20 = 64.8 for the fore leg of a plain cat. Embers reach up to
  // 1.35 times the thickness from the middle and the flame of rank 2 up to 1.25, hence the larger
  // factors.
  const side =
    wide * (look.odd === 'embers' ? 1.5 : noble === 2 ? 1.3 : 0.8) +
    (kind === 'deer' || kind === 'horse' ? 16 : 20) +
    (look.fierce ? 14 : 0)
  // The outline of a hind leg rises 26 above y, that of a fore leg 6. A crouch lowers this edge
  // while the bottom stays at GROUND + 14, so the box gets shorter like the leg.
  const top = y - (which === 'hind' ? 32 : 20)
  return [middle - side, top, 2 * side, GROUND + 14 - top]
}
