// Tails and wings of beasts on four feet. They begin at 0, 0 and reach to the left, behind the beast.
import { ACCENT, MAIN, PALE } from './beast-head'
import type { BeastLook, Tail } from './beast-look'
import { RUMP, WITHERS } from './beast-trunk'
import { INK, shape, stroke, times } from './svg'

/**
 * SVG applies the transform from right to left: the drawing is first scaled, then turned, both
 * around 0, 0, so the root stays where it is. A positive turn is clockwise, which lifts a part
 * that reaches to the left.
 */
const turned = (turn: number, drawing: string, size = 1): string =>
  `<g transform="rotate(${turn}) scale(${size})">${drawing}</g>`

const BRUSH =
  shape('M14 18C-26 20-64 2-84-44C-106-94-86-150-44-178C-52-132-24-116-16-70C-8-34 14-20 24-6Z', MAIN) +
  shape('M-44-178C-84-150-104-106-90-58C-74-66-64-84-60-104C-48-116-52-160-44-178Z', PALE, 3)

/** a tail like a rope with rings, thick at its root */
const rope = ({ colours: [, main, dark] }: BeastLook, tip: string): string => {
  // The three layers share this path, so they stay aligned. Ink 32 wide under main 21 wide leaves
  // a line of 5.5 on both sides, and the dashes are 21 wide as well, so the rings end at that
  // line.
  const way = 'M8 4C-44 26-92-8-82-64C-76-98-98-120-86-152'
  return [
    stroke(way, INK, 32),
    stroke(way, main, 21),
    `<path d="${way}" fill="none" stroke="${dark}" stroke-width="21" stroke-dasharray="9 26" stroke-dashoffset="-20"/>`,
    tip,
  ].join('')
}

const TUFT = shape('M-84-136C-122-150-120-196-80-216C-86-198-64-192-58-174C-52-152-64-138-84-136Z', ACCENT, 4)
const FLAME = shape(
  'M12 14C-50 18-98-16-92-76C-112-66-124-80-118-106C-96-104-86-120-92-152C-58-136-52-106-60-82C-40-90-32-110-40-132C-8-100-8-40 20-12Z',
  ACCENT,
)
const HAIR =
  shape('M10-12C-34-50-88-20-86 44C-84 92-112 110-122 144C-82 150-50 118-44 74C-38 42-20 22 16 20Z', ACCENT) +
  stroke('M-2-4C-40-20-66 10-66 60C-66 96-82 116-96 132M4 8C-26 10-50 34-54 74', INK, 3, 0.4)

/**
 * Degrees. tail() adds this to whatever turn a kind has of its own, and the boxes in TAILS have to
 * fit the result.
 */
const RISE = 20

function tail(look: BeastLook): string {
  const kinds: Record<Tail, () => string> = {
    brush: () => turned(0, BRUSH, 1.2),
    // Eight brushes come from the list and the ninth is drawn last, on top. Both sides run from
    // the outside to the middle, so inner tails cover outer ones; the sizes alternate between 0.86
    // and 0.98.
    nine: () =>
      [-66, -50, -34, -18, 46, 30, 14, -2].map((turn, i) => turned(turn, BRUSH, 0.86 + (i % 2) * 0.12)).join('') +
      turned(-10, BRUSH, 1.04),
    five: () => [-52, -30, 36, 14, -8].map((turn) => turned(turn, rope(look, turned(0, TUFT, 0.8)), 0.86)).join(''),
    long: () => rope(look, ''),
    // Puts the main colour in the place of the dark one, so the dashes of rope() are painted main
    // on main and no rings show.
    tuft: () => rope({ ...look, colours: [look.colours[0], look.colours[1], look.colours[1], look.colours[3]] }, TUFT),
    flame: () => FLAME,
    hair: () => turned(0, HAIR, 0.88),
    stub: () => shape('M14 12C-16 16-40-2-38-30C-30-46-6-36 4-24Z', PALE, 4),
  }
  // raised, so that it stays within the figure's frame
  return turned(RISE, kinds[look.tail]())
}

const FEATHERS =
  'M10 16C10-50-30-124-138-176C-130-146-142-128-168-126C-150-104-152-86-172-74C-146-58-140-42-152-24C-118-14-92 10-40 22Z'

/** reaches up from the shoulder */
function wing({ colours: [, , dark], wings }: BeastLook, isFar = false): string {
  return wings
    ? shape(FEATHERS, isFar ? 'url(#far)' : PALE) +
        stroke('M-134-150Q-60-96-10-10M-150-106Q-80-62-20-2M-146-50Q-90-26-30 6', dark, 4, 0.5) +
        (isFar ? '' : times(3, (i) => stroke(`M${-110 + i * 26} ${-150 + i * 30}l-8 26`, dark, 3, 0.4)))
    : ''
}

type Box = readonly [x: number, y: number, width: number, height: number]

/** moves a drawing from 0, 0 to its place */
const at = ([x, y]: readonly [number, number], drawing: string): string =>
  drawing && `<g transform="translate(${x} ${y})">${drawing}</g>`
/**
 * Moves the box by the same offset that at() gives the drawing: a brush on a cat starts at 76 - 76
 * = 0 and 312 - 242 = 70.
 */
const boxAt = ([x, y]: readonly [number, number], [left, top, width, height]: Box): Box => [
  x + left,
  y + top,
  width,
  height,
]

/** box of each tail around its root */
const TAILS: Record<Tail, Box> = {
  brush: [-76, -242, 148, 276],
  nine: [-236, -236, 382, 290],
  five: [-190, -226, 290, 270],
  long: [-112, -194, 132, 226],
  tuft: [-128, -236, 148, 268],
  flame: [-128, -172, 152, 194],
  hair: [-162, -52, 182, 204],
  stub: [-44, -48, 62, 66],
}
export const tailOn = (look: BeastLook): string => at(RUMP[look.trunk], tail(look))
export const tailBox = (look: BeastLook): Box => boxAt(RUMP[look.trunk], TAILS[look.tail])

const spot = ({ trunk }: BeastLook, isFar: boolean) => WITHERS[trunk][isFar ? 'far' : 'near']
export const wingOn = (look: BeastLook, isFar: boolean): string => at(spot(look, isFar), wing(look, isFar))
/**
 * The feathers span -172 to 10 and -176 to 22 around the shoulder, so the box leaves a margin. It
 * does not depend on whether the look has wings.
 */
export const wingBox = (look: BeastLook, isFar: boolean): Box => boxAt(spot(look, isFar), [-176, -182, 192, 210])

/** the left wings of a beast without shoulders: one or two */
export function flyingWing(look: BeastLook): string {
  const lower = `<g transform="translate(170 322) rotate(-62) scale(.72)">${wing(look, false)}</g>`
  const upper = `<g transform="translate(176 300) rotate(-6) scale(.94)">${wing(look, false)}</g>`
  // The lower wing comes first so that the upper one covers it; fourWings has no effect unless the
  // look has wings.
  return look.wings ? (look.odd === 'fourWings' ? lower : '') + upper : ''
}
