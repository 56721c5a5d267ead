// Letters on a canvas: measuring and painting lines of text.
import type { TextLine, TextStyle } from '../render'
import { askAgain } from './lostLetters'
import { within } from './patience'

/** brush fonts reach above and below the line */
const HEIGHT = 1.5
/** texts without a font of their own are written as the page writes */
const FALLBACK = getComputedStyle(document.documentElement).fontFamily || 'sans-serif'
const MEASURED_AT = 100
/** added to the strokes of letters that have no bold form, in parts of their size */
const THICKER = 0.045

const canvas = document.createElement('canvas')
const context = canvas.getContext('2d', { willReadFrequently: true }) as CanvasRenderingContext2D

const boldFamilies = new Map<string, boolean>()

/** Whether a web font brings bold letters of its own; browsers thicken the others on pages, but not on a canvas. */
function hasBold(family: string): boolean {
  const known = boldFamilies.get(family)
  if (known !== undefined) {
    return known
  }
  const faces = [...document.fonts].filter((face) => face.family.replace(/["']/g, '') === family)
  const isBold = faces.some(({ weight }) => weight === 'bold' || Number.parseInt(weight, 10) >= 600)
  if (faces.length > 0) {
    boldFamilies.set(family, isBold)
  }
  return isBold || faces.length === 0
}

export function cssFont(style: Pick<TextStyle, 'font' | 'bold' | 'italic'>, pixels: number): string {
  const family = style.font === '' ? FALLBACK : `"${style.font}", ${FALLBACK}`
  return `${style.italic ? 'italic ' : ''}${style.bold ? 'bold ' : ''}${pixels}px ${family}`
}

/** width of some words in parts of the letter size */
export function measureWords(words: string, font: string, bold = false): number {
  context.font = cssFont({ font, bold, italic: false }, MEASURED_AT)
  return context.measureText(words).width / MEASURED_AT
}

export interface PaintSize {
  width: number
  height: number
  margin: number
}

/** real pixels that the line takes with all that surrounds it */
export function measurePaint(line: TextLine, ratio: number): PaintSize {
  const { style, width } = line
  const shadow = Math.max(Math.abs(style.shadow?.x ?? 0), Math.abs(style.shadow?.y ?? 0))
  const outline = style.outline === undefined ? 0 : style.outlineWidth
  const slant = style.italic ? style.size * 0.2 : 0
  const margin = Math.ceil((outline + shadow + slant + 1) * ratio)
  return {
    margin,
    width: Math.ceil(width * ratio) + 2 * margin,
    height: Math.ceil(style.size * HEIGHT * ratio) + 2 * margin,
  }
}

type Stroke = (letters: string, x: number, y: number) => void

/** letters one by one where the style sets them wide */
function write(line: TextLine, ratio: number, x: number, y: number, stroke: Stroke): void {
  const { spacing } = line.style
  if (spacing === 0) {
    stroke(line.text, x, y)
    return
  }
  let at = x
  for (const letter of line.text) {
    stroke(letter, at, y)
    at += context.measureText(letter).width + spacing * ratio
  }
}

function inkOf(style: TextStyle, height: number, pixels: number): string | CanvasGradient {
  if (style.bottomColour === undefined) {
    return style.colour
  }
  const gradient = context.createLinearGradient(0, height / 2 - pixels * 0.4, 0, height / 2 + pixels * 0.42)
  gradient.addColorStop(0, style.colour)
  gradient.addColorStop(1, style.bottomColour)
  return gradient
}

/** milliseconds that a text waits for its letters before it is written in others */
const LONGEST = 5000

/** letters under way, and those that came or never will: these are written as well as the page can */
const arriving = new Map<string, Promise<{ readonly lost?: Promise<unknown> }>>()
const answered = new Set<string>()

/** Whether letters are still under way, which would show as empty boxes; `late` runs when they have come or failed. */
function awaits(style: TextStyle, text: string, late: () => void): boolean {
  const font = cssFont(style, MEASURED_AT)
  const key = font + text
  if (answered.has(key) || document.fonts.check(font, text)) {
    return false
  }
  let arrival = arriving.get(key)
  if (arrival === undefined) {
    const over = () => {
      arriving.delete(key)
      answered.add(key)
      return {}
    }
    const coming = document.fonts.load(font, text)
    arrival = within(coming, LONGEST).then(over, () => ({ ...over(), lost: askAgain(font, text, coming) }))
    arriving.set(key, arrival)
  }
  arrival.then(({ lost }) => {
    late()
    lost?.then(late)
  })
  return true
}

export function paintLine(
  line: TextLine,
  ratio: number,
  width: number,
  height: number,
  margin: number,
  late: () => void,
): HTMLCanvasElement {
  const { style } = line
  const pixels = style.size * ratio
  const font = cssFont(style, pixels)
  // a new size also clears the canvas and its settings
  canvas.width = width + 1
  canvas.height = height + 1
  if (awaits(style, line.text, late)) {
    return canvas
  }
  context.font = font
  context.textBaseline = 'middle'
  context.lineJoin = 'round'
  const y = height / 2
  const fill: Stroke = (letters, x, top) => context.fillText(letters, x, top)
  if (style.shadow !== undefined) {
    const { colour, x, y: below } = style.shadow
    context.fillStyle = colour
    write(line, ratio, margin + x * ratio, y - below * ratio, fill)
  }
  if (style.outline !== undefined && style.outlineWidth > 0) {
    context.strokeStyle = style.outline
    context.lineWidth = style.outlineWidth * 2 * ratio
    write(line, ratio, margin, y, (letters, x, top) => context.strokeText(letters, x, top))
  }
  context.fillStyle = inkOf(style, height, pixels)
  write(line, ratio, margin, y, fill)
  if (style.bold && !hasBold(style.font)) {
    context.strokeStyle = context.fillStyle
    context.lineWidth = pixels * THICKER
    write(line, ratio, margin, y, (letters, x, top) => context.strokeText(letters, x, top))
  }
  if (style.underline) {
    context.fillRect(margin, y + pixels * 0.5, line.width * ratio, Math.max(1, pixels * 0.06))
  }
  return canvas
}
