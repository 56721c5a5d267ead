// Words written with the pictures of a bitmap font.
import type { BitmapFont } from '../assets/BitmapFont'
import { isStillAt, type Picture } from '../render'
import type { Line } from '../text'

interface Sized {
  readonly width: number
  readonly height: number
  readonly anchorX: number
  readonly anchorY: number
}

/**
 * Line widths count in parts of the letter size and are multiplied by size; the glyphs' measures
 * are in the font's pixels and are multiplied by scale.
 */
interface How {
  scale: number
  /** from line to line */
  step: number
  spacing: number
  align: 'left' | 'centre' | 'right'
  size: number
}

export class PictureText {
  readonly points: Float32Array
  readonly uvs: Float32Array
  readonly order: Uint16Array
  private readonly width: number
  private readonly height: number
  /** where the letters lay */
  private readonly place: Picture

  constructor({ width, height }: Sized, page: Picture, points: readonly number[], uvs: readonly number[]) {
    this.width = width
    this.height = height
    // A copy, so that fits notices when the numbers in page change later; the same object would be
    // compared with itself.
    this.place = { ...page }
    this.points = Float32Array.from(points)
    this.uvs = Float32Array.from(uvs)
    this.order = Uint16Array.from({ length: points.length / 2 }, (_, i) => i)
  }

  fits(node: Sized, page: Picture): boolean {
    return node.width === this.width && node.height === this.height && isStillAt(page, this.place)
  }
}

export function pictureText(
  node: Sized,
  font: BitmapFont,
  page: Picture,
  lines: readonly Line[],
  { scale, step, spacing, align, size }: How,
): PictureText {
  const points: number[] = []
  const uvs: number[] = []
  const { width, height } = font.texture
  const across = (x: number) => page.left + ((page.right - page.left) * x) / width
  const down = (y: number) => page.top + ((page.bottom - page.top) * y) / height
  lines.forEach((line, row) => {
    // Negative when the line is wider than the node: it then sticks out on the left, or on both
    // sides when centred.
    const spare = node.width - line.width * size
    const shift = align === 'left' ? 0 : align === 'right' ? spare : spare / 2
    let pen = shift - node.width * node.anchorX
    // The lines lie evenly round the node's middle: two with a step of 30 have their middles 15
    // above and 15 below it.
    const middle = node.height * (0.5 - node.anchorY) + (lines.length / 2 - row - 0.5) * step
    const top = middle + (font.lineHeight * scale) / 2
    for (const letter of line.runs.map((run) => run.words).join('')) {
      const glyph = font.glyphs.get(letter)
      // A letter that the font lacks draws nothing and leaves the pen where it is.
      if (glyph !== undefined) {
        const left = pen + glyph.offsetX * scale
        // The offset counts downwards from the line's top, while y grows upwards. Offsets move
        // only the picture, not the pen.
        const above = top - glyph.offsetY * scale
        const right = left + glyph.width * scale
        const below = above - glyph.height * scale
        points.push(left, above, right, above, right, below, left, below)
        const [u0, u1] = [across(glyph.x), across(glyph.x + glyph.width)]
        const [v0, v1] = [down(glyph.y), down(glyph.y + glyph.height)]
        // Must go round the corners in the same order as the points: upper left, upper right,
        // lower right, lower left.
        uvs.push(u0, v0, u1, v0, u1, v1, u0, v1)
        pen += glyph.advance * scale + spacing
      }
    }
  })
  return new PictureText(node, page, points, uvs)
}
