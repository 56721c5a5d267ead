// Dice of old ivory, with red pips for one and four.
import { shape, times } from './svg'

/**
 * dieFace stacks these as three shrinking squares, the darkest outermost, while dieCube gives them
 * to the top, left and right planes in this order.
 */
const [IVORY, SIDE, SHADE] = ['#fff8e6', '#e9d3a4', '#c9a368'] as const
const [RED, BLACK] = ['#c62a22', '#2c2430'] as const

/** places of the pips, as shares of half the side */
const PIPS: { readonly [face: number]: readonly (readonly [x: number, y: number])[] } = {
  1: [[0, 0]],
  2: [
    [-0.44, -0.44],
    [0.44, 0.44],
  ],
  3: [
    [-0.5, -0.5],
    [0, 0],
    [0.5, 0.5],
  ],
  4: [
    [-0.44, -0.44],
    [0.44, -0.44],
    [-0.44, 0.44],
    [0.44, 0.44],
  ],
  5: [
    [-0.48, -0.48],
    [0.48, -0.48],
    [0, 0],
    [-0.48, 0.48],
    [0.48, 0.48],
  ],
  6: [
    [-0.42, -0.52],
    [0.42, -0.52],
    [-0.42, 0],
    [0.42, 0],
    [-0.42, 0.52],
    [0.42, 0.52],
  ],
}

/**
 * Scales the shares in PIPS by `half`, so the pips lie around the origin and the caller moves them
 * into place. The single pip of face 1 has twice the radius of the others: with `half` 41 it is
 * 13.9 against 7.0. The second circle is a white glint, shifted up and to the left.
 */
function pips(face: number, half: number): string {
  const colour = face === 1 || face === 4 ? RED : BLACK
  const size = half * (face === 1 ? 0.34 : 0.17)
  // A face outside 1 to 6 has no entry and gives a blank side, not an error.
  return (PIPS[face] ?? [])
    .map(
      ([x, y]) =>
        `<circle cx="${(x * half).toFixed(1)}" cy="${(y * half).toFixed(1)}" r="${size.toFixed(1)}" fill="${colour}"/><circle cx="${(x * half - size * 0.3).toFixed(1)}" cy="${(y * half - size * 0.34).toFixed(1)}" r="${(size * 0.26).toFixed(1)}" fill="#ffffff" opacity=".55"/>`,
    )
    .join('')
}

/** Draws a die that lies still, seen from above, around its own middle. */
export function dieFace(face: number, size: number): string {
  const [half, round] = [size / 2, size * 0.2]
  // A larger inset also reduces the corner radius, by half the inset. For size 100 the three
  // squares are 96, 90 and 82 wide, with radii 19, 17.5 and 15.5.
  const square = (inset: number, fill: string, more = '') =>
    `<rect x="${-half + inset}" y="${-half + inset}" width="${size - 2 * inset}" height="${size - 2 * inset}" rx="${round - inset / 2}" fill="${fill}" ${more}/>`
  // Paint order matters: each square covers the middle of the one before it, and the pips come
  // last.
  return [
    square(size * 0.02, SHADE, `stroke="#5a3a1c" stroke-width="${(size * 0.035).toFixed(1)}"`),
    square(size * 0.05, SIDE),
    square(size * 0.09, IVORY),
    pips(face, half * 0.82),
  ].join('')
}

/** Draws a die in the air, with three visible faces. */
export function dieCube(faces: readonly [top: number, left: number, right: number], size: number): string {
  // The three matrices turn one flat square into the planes of a cube whose nearest corner is at
  // the origin. With size 100 the edge is 50 and `h` is 25: the top plane's corner (25, 25), the
  // left one's (25, -25) and the right one's (-25, -25) all land on (0, 0). Change the offsets
  // together, or gaps open between the planes.
  const edge = size * 0.5
  const planes = [
    `matrix(.866 .5 -.866 .5 0 ${-edge / 2})`,
    `matrix(.866 .5 0 1 ${-edge * 0.433} ${edge * 0.25})`,
    `matrix(.866 -.5 0 1 ${edge * 0.433} ${edge * 0.25})`,
  ]
  const colours = [IVORY, SIDE, SHADE]
  const h = edge / 2
  return times(
    3,
    (at) =>
      `<g transform="${planes[at]}">${shape(`M${-h} ${-h}H${h}V${h}H${-h}Z`, colours[at] as string, size * 0.03)}${pips(faces[at] ?? 1, h * 0.86)}</g>`,
  )
}
