// Draws words as shapes, for pictures with text. It needs no installed font.
import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { Blob, Face, Font, Buffer as Line, shape } from 'harfbuzzjs'
import { thickened } from './thickened'

const FILE = '@expo-google-fonts/ma-shan-zheng/400Regular/MaShanZheng_400Regular.ttf'

let brush: { font: Font; units: number } | undefined

function loaded(): { font: Font; units: number } {
  if (brush === undefined) {
    const face = new Face(new Blob(thickened(readFileSync(createRequire(import.meta.url).resolve(FILE)))))
    brush = { font: new Font(face), units: face.upem }
  }
  return brush
}

export interface LetterStyle {
  size: number
  /** one colour, or a gradient from top to bottom */
  fill: string
  outline?: string
  /** a second, bright outline around the first */
  rim?: string
  /** written downwards */
  upright?: boolean
  /** thick letters that lean forwards, for damage */
  heavy?: boolean
}

const LEAN = 9
/** the font's number for letters that it lacks */
const MISSING = 0

interface Glyph {
  path: string
  x: number
  y: number
}

/** the font draws it as a bare stroke, which looks like a bracket at a small size */
const ONE = {
  path: 'M200,772Q188,778 174,760Q122,700 58,664Q44,652 56,630Q76,604 112,620L140,636L136,146L84,142Q64,136 66,106Q72,74 98,74L244,84Q266,92 264,120Q256,150 232,150L206,150L212,742Q210,764 200,772Z',
  advance: 310,
}

/** the font draws it without a foot, which looks like a question mark */
const TWO = {
  path: 'M62,584Q60,700 132,748Q200,792 286,774Q392,748 398,628Q400,520 318,392Q262,302 206,182L206,166Q300,168 392,186Q434,190 440,146Q442,106 402,98Q250,70 108,70Q64,70 68,112Q74,136 92,160Q170,300 242,424Q312,540 312,622Q310,690 258,698Q204,704 170,672Q142,648 138,584Q134,550 100,548Q66,550 62,584Z',
  advance: 480,
}

/** the font closes its top, which looks like a nine */
const FOUR = {
  path: 'M168,782Q196,786 204,760Q190,620 150,452L146,414L286,424L286,560Q290,596 326,594Q362,588 362,552L364,428L430,432Q456,428 456,396Q452,362 424,356L364,352L362,110Q356,70 320,72Q284,78 284,114L286,346L96,334Q54,334 58,378Q104,560 122,744Q130,780 168,782Z',
  advance: 490,
}
/** between the two halves of a name; the font lacks it */
const DOT = {
  path: 'M150,440Q206,446 216,384Q214,322 152,316Q92,322 84,378Q92,436 150,440Z',
  advance: 300,
}
const OWN: { readonly [letter: string]: typeof ONE | undefined } = { 1: ONE, 2: TWO, 4: FOUR, '·': DOT }

interface Part {
  readonly of: string
  /** numbers of the outlines that are taken, if not the whole letter */
  readonly outlines?: readonly number[]
  /** the corners of the part in the new letter */
  readonly from: readonly [left: number, bottom: number]
  readonly to: readonly [right: number, top: number]
}

const WOOD: Part = { of: '桃', outlines: [2], from: [20, -60], to: [370, 760] }
const WOMAN: Part = { of: '娘', outlines: [1, 2], from: [20, 40], to: [390, 730] }
const FISH: Part = { of: '鲜', outlines: [2, 3, 4, 5], from: [30, 0], to: [430, 780] }

/** letters missing in the font, made of parts of other letters */
const COMPOSED: { readonly [letter: string]: readonly Part[] | undefined } = {
  槃: [
    { of: '般', from: [60, 270], to: [950, 820] },
    { of: '木', from: [54, -130], to: [946, 290] },
  ],
  梼: [WOOD, { of: '寿', from: [350, -110], to: [970, 800] }],
  嬛: [
    WOMAN,
    { of: '圜', outlines: [1, 2, 3, 4], from: [450, 560], to: [860, 790] },
    { of: '缳', outlines: [1, 2, 3], from: [370, -110], to: [970, 540] },
  ],
  鮟: [FISH, { of: '安', from: [420, -90], to: [970, 780] }],
  鱇: [FISH, { of: '康', from: [400, -90], to: [980, 790] }],
}

const POINT = /(-?[\d.]+),(-?[\d.]+)/g

function partPath({ of, outlines, from, to }: Part): string {
  const all = glyphs(of, false).glyphs[0]?.path.split(/(?=M)/) ?? []
  const path = all.filter((_, at) => outlines?.includes(at) ?? true).join('')
  const points = [...path.matchAll(POINT)].map(([, x, y]) => [Number(x), Number(y)] as const)
  /** moves a coordinate from the letter to its place in the new one */
  const along = (axis: 0 | 1) => {
    const values = points.map((point) => point[axis])
    const [least, most] = [Math.min(...values), Math.max(...values)]
    return (value: string) =>
      Math.round(from[axis] + ((Number(value) - least) * (to[axis] - from[axis])) / (most - least))
  }
  const [across, up] = [along(0), along(1)]
  return path.replace(POINT, (_, x, y) => `${across(x)},${up(y)}`)
}

function glyphs(words: string, upright: boolean): { glyphs: Glyph[]; width: number; height: number } {
  const { font, units } = loaded()
  const line = new Line()
  line.addText(words)
  line.guessSegmentProperties()
  shape(font, line)
  const places = line.getGlyphPositions()
  let at = 0
  const found = line.getGlyphInfos().map(({ codepoint }, i) => {
    const letter = words[i] ?? ''
    const own = OWN[letter]
    const composed = COMPOSED[letter]?.map(partPath).join('')
    if (codepoint === MISSING && !own && !composed) {
      throw new Error(`The font for pictures lacks the letter "${letter}" of "${words}": compose it of others.`)
    }
    const path = own?.path ?? composed ?? font.glyphToPath(codepoint)
    const glyph = { path, x: upright ? 0 : at, y: upright ? at : 0 }
    at += upright ? units * 0.98 : (own?.advance ?? places[i]?.xAdvance ?? units)
    return glyph
  })
  return { glyphs: found, width: (upright ? units : at) / units, height: (upright ? at : units) / units }
}

/** Returns the width and height of a text as multiples of the letter size. */
export function lettersSize(words: string, upright = false): { width: number; height: number } {
  const { width, height } = glyphs(words, upright)
  return { width, height }
}

/** Draws letters around the middle x, y; never wider than `most`. */
export function letters(
  words: string,
  x: number,
  y: number,
  style: LetterStyle,
  most = Number.POSITIVE_INFINITY,
): string {
  const { units } = loaded()
  const { glyphs: found, width, height } = glyphs(words, style.upright ?? false)
  const size = Math.min(style.size, most / (style.upright ? height : width))
  const scale = size / units
  const paths = found
    .map(({ path, x: left, y: down }) => `<path transform="translate(${left} ${-down})" d="${path}"/>`)
    .join('')
  const left = x - (width * size) / 2
  // letters of this font reach from 0.14 below the base line to 0.86 above it
  const line = y - (height * size) / 2 + size * 0.86
  const lean = style.heavy ? ` skewX(${LEAN})` : ''
  const placed = (paint: string) =>
    `<g transform="translate(${left.toFixed(1)} ${line.toFixed(1)}) scale(${scale.toFixed(5)} ${(-scale).toFixed(5)})${lean}" ${paint}>${paths}</g>`
  const stroke = (colour: string, thick: number) =>
    placed(`fill="${colour}" stroke="${colour}" stroke-width="${(thick / scale).toFixed(0)}" stroke-linejoin="round"`)
  return [
    style.rim === undefined ? '' : stroke(style.rim, size * 0.27),
    style.outline === undefined ? '' : stroke(style.outline, size * (style.heavy ? 0.25 : 0.17)),
    style.heavy ? stroke(style.fill, size * 0.055) : placed(`fill="${style.fill}"`),
  ].join('')
}
