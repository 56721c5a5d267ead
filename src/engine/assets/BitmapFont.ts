import { Asset } from './Asset'
import type { Texture } from './SpriteFrame'

export interface Glyph {
  /** upper left corner on the texture */
  x: number
  y: number
  width: number
  height: number
  /** from the pen to the picture, downwards from the top of the line */
  offsetX: number
  offsetY: number
  advance: number
}

/** Letters that are pictures. */
export class BitmapFont extends Asset {
  static readonly kind = 'bitmapFont'

  constructor(
    readonly texture: Texture,
    readonly size: number,
    readonly lineHeight: number,
    readonly glyphs: ReadonlyMap<string, Glyph>,
  ) {
    super()
    this.need([texture])
  }

  /** in the font's own pixels */
  widthOf(words: string): number {
    let width = 0
    for (const letter of words) {
      width += this.glyphs.get(letter)?.advance ?? 0
    }
    return width
  }
}

type Fields = Record<string, number>

function fieldsOf(line: string): Fields {
  const fields: Fields = {}
  for (const [, name = '', value] of line.matchAll(/(\w+)=(-?\d+)/g)) {
    fields[name] = Number(value)
  }
  return fields
}

/**
 * Reads the common text format for bitmap fonts: one line a letter, "char id=48 x=2 y=2 width=20 …". Throws when the text has
 * another format or isn't complete, since letters without a size would break layouts.
 */
export function readBitmapFont(text: string, texture: Texture): BitmapFont {
  const glyphs = new Map<string, Glyph>()
  let size = 0
  let lineHeight = 0
  let count: number | undefined
  for (const line of text.split('\n')) {
    const fields = fieldsOf(line)
    const { x = 0, y = 0, width = 0, height = 0, xoffset = 0, yoffset = 0, xadvance = 0 } = fields
    if (line.startsWith('info ')) {
      size = Math.abs(fields.size ?? 0)
    } else if (line.startsWith('common ')) {
      lineHeight = fields.lineHeight ?? size
    } else if (line.startsWith('chars ')) {
      count = fields.count
    } else if (line.startsWith('char ')) {
      const letter = String.fromCodePoint(fields.id ?? 0)
      glyphs.set(letter, { x, y, width, height, offsetX: xoffset, offsetY: yoffset, advance: xadvance })
    }
  }
  if (!(size || lineHeight) || glyphs.size < (count ?? 1)) {
    throw new Error(`a bitmap font has ${glyphs.size} of ${count ?? 'its'} letters`)
  }
  return new BitmapFont(texture, size || lineHeight, lineHeight, glyphs)
}
