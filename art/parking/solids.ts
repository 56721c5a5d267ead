// Solid things seen from above: a stack of flat pieces gives them height in every direction.
import { INK, picture } from '../kit/svg'

interface Slice {
  piece: string
  /** pixels above the ground */
  lift: number
}

/** A solid thing. Its pieces lie around its middle, and its front is on the right. */
export interface Solid {
  /** pixels of its footprint: length along its direction, and width */
  size: readonly [length: number, width: number]
  pieces: { readonly [name: string]: string }
  /** from the ground up */
  slices: readonly Slice[]
}

/** room around the footprint for tops and shadows */
export const MARGIN = 28
const STEP = 2
const LINE = 5

interface Block {
  /** outline of its floor and of its roof */
  path: string
  from: number
  to: number
  side: string
  /** colour of the roof, and the drawing on it */
  colour: string
  top?: string
}

/** outline of a box; `r` rounds the corners */
export const box = (x: number, y: number, width: number, height: number, r: number): string =>
  `M${x + r} ${y}h${width - 2 * r}q${r} 0 ${r} ${r}v${height - 2 * r}q0 ${r} ${-r} ${r}h${-(width - 2 * r)}q${-r} 0 ${-r} ${-r}v${-(height - 2 * r)}q0 ${-r} ${r} ${-r}Z`
export const round = (r: number, x = 0, y = 0): string =>
  `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0Z`

const levels = (from: number, to: number): number[] =>
  Array.from({ length: Math.floor((to - from) / STEP) + 1 }, (_, i) => from + i * STEP)

/** Draws upright walls with an ink line around them. */
function blockParts(name: string, { path, from, to, side, colour, top = '' }: Block): Pick<Solid, 'pieces' | 'slices'> {
  const walls = levels(from, to)
  return {
    pieces: {
      [`${name} line`]: `<path d="${path}" fill="${INK}" stroke="${INK}" stroke-width="${LINE}" stroke-linejoin="round"/>`,
      [`${name} wall`]: `<path d="${path}" fill="${side}"/>`,
      [`${name} roof`]: `<path d="${path}" fill="${colour}"/>${top}`,
    },
    slices: [
      ...walls.map((lift) => ({ piece: `${name} line`, lift })),
      ...walls.map((lift) => ({ piece: `${name} wall`, lift })),
      { piece: `${name} roof`, lift: to },
    ],
  }
}

export function solid(size: Solid['size'], blocks: { readonly [name: string]: Block }): Solid {
  const parts = Object.entries(blocks).map(([name, block]) => blockParts(name, block))
  const [length, width] = size
  const shadow = `<rect x="${-length / 2 + 3}" y="${-width / 2 + 3}" width="${length - 6}" height="${width - 6}" rx="14" fill="#2a1a26" opacity=".28"/>`
  return {
    size,
    pieces: Object.assign({ shadow }, ...parts.map((one) => one.pieces)),
    slices: [{ piece: 'shadow', lift: -5 }, ...parts.flatMap((one) => one.slices)],
  }
}

/** `angle`: degrees clockwise from a heading to the right */
export function still({ size, pieces, slices }: Solid, angle: number): { svg: string; width: number; height: number } {
  const [length, width] = angle % 180 === 0 ? size : [size[1], size[0]]
  const [w, h] = [length + 2 * MARGIN, width + 2 * MARGIN]
  const parts = slices.map(
    ({ piece, lift }) => `<g transform="translate(${w / 2} ${h / 2 - lift}) rotate(${angle})">${pieces[piece]}</g>`,
  )
  return { svg: picture(w, h, parts.join('')), width: w, height: h }
}
