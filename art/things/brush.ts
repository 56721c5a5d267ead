// Parts for the drawings of things. A thing lies in a square of 512; each part has one material and an ink outline.
import type { Material } from '../kit/icon-table'
import { stroke, times } from '../kit/svg'

const INK = '#21140f'
const LINE = 11

/** draws a part of a material */
export const piece = (material: Material, path: string, line = LINE): string =>
  `<path d="${path}" fill="url(#${material})" stroke="${INK}" stroke-width="${line}" stroke-linejoin="round"/>`

export const oval = (material: Material, x: number, y: number, width: number, height = width, line = LINE): string =>
  `<ellipse cx="${x}" cy="${y}" rx="${width}" ry="${height}" fill="url(#${material})" stroke="${INK}" stroke-width="${line}"/>`

/** draws carved lines */
export const carved = (path: string, width = 12): string => stroke(path, INK, width, 0.75)
export const shine = (path: string, width = 14): string => stroke(path, '#ffffff', width, 0.7)
export const flat = (colour: string, path: string, opacity = 1): string =>
  `<path d="${path}" fill="${colour}" opacity="${opacity}"/>`

/** draws a band, cord or branch: one colour between two ink lines */
export const band = (colour: string, path: string, width: number, line = 10): string =>
  stroke(path, INK, width + line * 2) + stroke(path, colour, width)

export const RED = '#e2463a'
export const GOLD = '#f6c04a'
export const PAPER = '#fff6dc'
export const LEAF = '#4fb98c'

/** puts a drawing with the middle 0, 0 at a place */
export const at = (x: number, y: number, body: string, size = 1, turn = 0): string =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size})">${body}</g>`

/** draws a part on both sides */
export const twice = (body: string): string => `${body}<g transform="matrix(-1 0 0 1 512 0)">${body}</g>`

export const around = (count: number, body: string, x = 256, y = 256, from = 0): string =>
  times(count, (i) => `<g transform="rotate(${from + (i * 360) / count} ${x} ${y})">${body}</g>`)

const corner = (x: number, y: number, radius: number, degrees: number): string => {
  const angle = (degrees * Math.PI) / 180
  return `${(x + radius * Math.sin(angle)).toFixed(1)} ${(y - radius * Math.cos(angle)).toFixed(1)}`
}

/** Returns the outline of a star; `depth`: distance of its inner corners from the middle, as a share of the outer ones. */
export function star(x: number, y: number, radius: number, points = 5, depth = 0.46, turn = 0): string {
  const corners = Array.from({ length: points * 2 }, (_, i) =>
    corner(x, y, i % 2 === 0 ? radius : radius * depth, turn + (i * 180) / points),
  )
  return `M${corners.join('L')}Z`
}

export const polygon = (x: number, y: number, radius: number, corners: number, turn = 0): string =>
  star(x, y, radius, corners / 2, 1, turn)

export const sparkle = (x: number, y: number, radius: number): string => flat('#ffffff', star(x, y, radius, 4, 0.26))

/** outline of a box with round corners */
export const box = (x: number, y: number, width: number, height: number, round = 20): string =>
  `M${x + round} ${y}H${x + width - round}Q${x + width} ${y} ${x + width} ${y + round}V${y + height - round}Q${x + width} ${y + height} ${x + width - round} ${y + height}H${x + round}Q${x} ${y + height} ${x} ${y + height - round}V${y + round}Q${x} ${y} ${x + round} ${y}Z`

/** draws a tassel that hangs below x, y */
export const tassel = (x: number, y: number, size = 1, material: Material = 'red'): string =>
  at(
    x,
    y,
    [
      piece(material, 'M-26 34L-36 132Q0 148 36 132L26 34Z'),
      carved('M-12 62L-16 130M12 62L16 130', 8),
      oval('gold', 0, 20, 26, 20),
    ].join(''),
    size,
  )

/** draws light and dark in one circle */
export const taiji = (x: number, y: number, radius: number, turn = 0): string =>
  at(
    x,
    y,
    [
      `<circle r="100" fill="${PAPER}" stroke="${INK}" stroke-width="14"/>`,
      `<path d="M0 -100A100 100 0 0 1 0 100A50 50 0 0 1 0 0A50 50 0 0 0 0 -100Z" fill="${INK}"/>`,
      `<circle cy="-50" r="15" fill="${INK}"/><circle cy="50" r="15" fill="${PAPER}"/>`,
    ].join(''),
    radius / 100,
    turn,
  )

/** outline of a flame, 200 high, with its foot at 0, 0 */
export const FLAME =
  'M0 -200C8 -150 66 -118 70 -56C72 -18 40 0 0 0C-40 0 -72 -18 -70 -56C-66 -92 -40 -104 -36 -142C-20 -126 -14 -114 -14 -98C4 -124 6 -160 0 -200Z'
const HEART_OF_FLAME = 'M2 -104C8 -72 34 -62 34 -34C34 -14 18 -6 0 -6C-18 -6 -34 -14 -34 -36C-32 -56 -16 -62 2 -104Z'
/** draws a flame; a large one has no thicker line than other parts */
export const flame = (material: Material, x: number, y: number, size = 1, turn = 0): string =>
  at(x, y, piece(material, FLAME, LINE / Math.max(1, size)) + flat('#fffbe0', HEART_OF_FLAME, 0.85), size, turn)

/** outline of a small cloud, 200 wide, with its foot at 0, 0 */
export const CLOUD =
  'M-82 0Q-112 -4 -106 -34Q-98 -60 -68 -54Q-58 -98 -14 -92Q22 -92 32 -62Q66 -78 86 -50Q112 -46 108 -20Q102 0 78 0Z'
export const cloud = (material: Material, x: number, y: number, size = 1): string =>
  at(x, y, piece(material, CLOUD) + carved('M-50 -24Q-40 -54 -14 -40Q-2 -30 -14 -20M24 -22Q38 -44 58 -32', 9), size)

/** outline of a leaf that grows upwards from 0, 0 */
export const LEAF_SHAPE = 'M0 0C-58 -40 -60 -120 0 -180C60 -120 58 -40 0 0Z'
export const leaf = (x: number, y: number, size = 1, turn = 0, material: Material = 'jade'): string =>
  at(x, y, piece(material, LEAF_SHAPE) + carved('M0 -14V-140', 9), size, turn)
