/*
 * Breaks a text into lines that suit its node, sizes the node after them where the overflow mode
 * asks for it, and draws them. Work passes through kept stages: `unbroken()` measures the text
 * without a limit, `linesAt()` composes it for one width and height, and `place()` or
 * `pictureText` turns the result into positions. Widths of lines are counted in font sizes until
 * the last step, where they are multiplied by the size. `changed()` drops the stages and arranges
 * the next fitting, so a change of words or style has to reach it before the next draw.
 */
import { passThrough } from '../accessors'
import { BitmapFont } from '../assets/BitmapFont'
import { FontAsset } from '../assets/kinds'
import { greyOf } from '../colour'
import { Component } from '../component'
import { unsettle } from '../frame'
import type { Axis, Content } from '../layout'
import { register } from '../registry'
import type { Batch, Placement, TextLine, TextStyle } from '../render'
import { breakLines, type Letters, type Line, texts } from '../text'
import { type Composed, compose, type Overflow } from './compose'
import { type PictureText, pictureText } from './picture-text'

/**
 * Distance between lines in font sizes, used while `lineHeight` is 0: size 24 gives 32.64.
 */
const LINE_HEIGHT = 1.36
/** the fewest letters that stay of a shortened text */
const LEAST_LETTERS = 3

interface Shadow {
  colour: string
  x: number
  y: number
}

/** the style of a label */
interface Look {
  size: number
  lineHeight: number
  colour: string
  bottomColour: string | undefined
  outline: string | undefined
  /**
   * Counts as 0 while `outline` is undefined, see `textStyle()`.
   */
  outlineWidth: number
  shadow: Shadow | undefined
  align: 'left' | 'centre' | 'right'
  vertical: 'top' | 'middle' | 'bottom'
  overflow: Overflow
  wrap: boolean
  /** at most so many lines; 0 for any number */
  lines: number
  /** between letters */
  spacing: number
  bold: boolean
  italic: boolean
  underline: boolean
}

/** named looks, for `look` */
export const textLooks: Record<string, Partial<Look>> = {}

const PLAIN: Look = {
  size: 24,
  lineHeight: 0,
  colour: '#ffffff',
  bottomColour: undefined,
  outline: undefined,
  outlineWidth: 2,
  shadow: undefined,
  align: 'centre',
  vertical: 'middle',
  overflow: 'none',
  wrap: false,
  lines: 0,
  spacing: 0,
  bold: false,
  italic: false,
  underline: false,
}

interface Shown {
  line: TextLine
  x: number
  y: number
}

/** Shows words. Without a layout the node takes the size of its text, or its height, or keeps its own: see `overflow`. */
export class Label extends Component implements Content, Look {
  /**
   * Built from the keys of `PLAIN`, as the accessors at the end are, so a property added there
   * appears in both.
   */
  static override readonly saved = ['font', ...Object.keys(PLAIN), 'word', 'text']
  // accessors, all alike, that are defined below
  declare size: number
  /**
   * `declare` creates no field. A real one would sit on the instance and could hide the accessor
   * of the same name.
   */
  declare lineHeight: number
  declare bottomColour: string | undefined
  declare outline: string | undefined
  declare outlineWidth: number
  declare shadow: Shadow | undefined
  declare align: 'left' | 'centre' | 'right'
  declare vertical: 'top' | 'middle' | 'bottom'
  declare overflow: Overflow
  declare wrap: boolean
  declare lines: number
  declare spacing: number
  declare bold: boolean
  declare italic: boolean
  declare underline: boolean
  /**
   * A copy for each label, since `PLAIN` is shared. Writing to this object directly leaves the
   * kept lines as they were.
   */
  readonly style: Look = { ...PLAIN }
  private words = ''
  private key: string | undefined
  private family: string | FontAsset | BitmapFont = ''
  /** the text without any limit */
  private natural: readonly Line[] | null = null
  private version = -1
  private composed: Composed | null = null
  private composedWidth = -1
  /**
   * Width that a growing label was last sized for; `changed()` puts it back to -1 so that the next
   * fitting measures again.
   */
  private fittedWidth = -1
  private composedHeight = -1
  private shown: readonly Shown[] | null = null
  private pictures: PictureText | null = null
  private lookName: string | undefined
  private isGrey = false

  override attached(): void {
    this.node.content = this
    this.changed()
  }

  override onDestroy(): void {
    this.node.content = null
    this.node.sizing = null
  }

  get text(): string {
    return this.words
  }

  set text(text: string) {
    const words = text === undefined || text === null ? '' : String(text)
    if (words !== this.words) {
      this.words = words
      this.changed()
    }
  }

  /** key of the language table */
  get word(): string | undefined {
    return this.key
  }

  /**
   * The words are looked up at the moment of the assignment. Undefined forgets the key but leaves
   * the words that are shown.
   */
  set word(key: string | undefined) {
    this.key = key
    if (key !== undefined) {
      this.text = texts.wordsFor(key)
    }
  }

  get colour(): string {
    return this.style.colour
  }

  /** sets the colour of the whole text; set a second colour for its lower half after this one */
  set colour(colour: string) {
    const { style } = this
    // The second half of the test matters when the same colour is set again: it still removes a
    // separate lower colour.
    if (colour !== style.colour || style.bottomColour !== undefined) {
      Object.assign(style, { colour, bottomColour: undefined })
      this.changed()
    }
  }

  get font(): string | FontAsset | BitmapFont {
    return this.family
  }

  set font(font: string | FontAsset | BitmapFont) {
    this.family = font
    this.changed()
  }

  /** name of a set of properties, see `textLooks` */
  get look(): string | undefined {
    return this.lookName
  }

  set look(name: string | undefined) {
    this.lookName = name
    // Assigning runs the setters in the order of the look's properties, so `colour` has to stand
    // before `bottomColour`, which it would otherwise clear. Properties that the look leaves out
    // keep their values, and an unknown name changes nothing.
    Object.assign(this, textLooks[name ?? ''])
  }

  /** draws the text and its outline without colour */
  get grey(): boolean {
    return this.isGrey
  }

  set grey(grey: boolean) {
    if (grey !== this.isGrey) {
      this.isGrey = grey
      // Grey alters no measure, so the composed lines stay and only the placed runs, which hold
      // the text styles, are made again.
      this.shown = null
      this.node.redraw()
    }
  }

  /** of the longest line, without any limit */
  get textWidth(): number {
    let widest = 0
    for (const line of this.unbroken()) {
      widest = Math.max(widest, line.width)
    }
    // Rounded up so that the node is not narrower than its text: 5.3 font sizes at size 24 are
    // 127.2, which gives 128.
    return Math.ceil(widest * this.style.size)
  }

  changed(): void {
    const { node } = this
    this.natural = null
    this.composed = null
    this.shown = null
    this.pictures = null
    this.fittedWidth = -1
    node.sizing = this.fitsItself ? () => this.fitNode() : null
    node.redraw()
    unsettle(node)
  }

  // ---------------------------------------------------------------- size

  /** a layout asks for the size; otherwise the label sees to it */
  private get fitsItself(): boolean {
    const { rules } = this.node
    const isAlone = rules === null || rules.sized === true
    return isAlone && (this.style.overflow === 'none' || this.style.overflow === 'grow')
  }

  private fitNode(): void {
    const { node, style } = this
    // Cleared before the checks, so one call is enough for overflow `none`, whose size depends on
    // the text alone. A growing label puts it back at the end.
    node.sizing = null
    if (!this.fitsItself) {
      return
    }
    const width = style.overflow === 'none' ? this.textWidth : node.width
    if (style.overflow === 'none' || width !== this.fittedWidth) {
      this.fittedWidth = width
      // The height is left unlimited here, otherwise the node's present height would take part in
      // deciding its new one.
      node.setSize(width, this.heightFor(this.linesAt(width, Number.POSITIVE_INFINITY)))
    }
    // another width asks for another height
    node.sizing = style.overflow === 'grow' ? () => this.fitNode() : null
  }

  private heightFor({ lines, squeeze }: Composed): number {
    // Two lines at size 24 without squeeze are 65.28 high, which gives 66.
    return Math.ceil(lines.length * this.lineStep * squeeze)
  }

  want(axis: Axis, width: number): number {
    if (axis === 0) {
      return this.textWidth
    }
    return this.heightFor(this.linesAt(width, Number.POSITIVE_INFINITY))
  }

  least(axis: Axis, width: number): number {
    // A height cannot give way, nor can the width of a text that neither breaks nor shortens.
    // Other texts may shrink to three font sizes, 72 at size 24, or to their own width if that is
    // smaller.
    if (axis === 1 || this.style.overflow === 'none') {
      return this.want(axis, width)
    }
    return Math.min(this.textWidth, this.style.size * LEAST_LETTERS)
  }

  // ---------------------------------------------------------------- lines

  private get lineStep(): number {
    return this.style.lineHeight || this.style.size * LINE_HEIGHT
  }

  private get letters(): Letters {
    const { family, style } = this
    const font = typeof family === 'string' ? family : family instanceof FontAsset ? family.family : ''
    // Spacing is turned into font sizes like the widths: 3 at size 24 becomes 0.125. A
    // `BitmapFont` has no family name to give; `unbroken()` measures it by `widthOf` instead.
    return { font, bold: style.bold, spacing: style.spacing / style.size }
  }

  private unbroken(): readonly Line[] {
    // A new `texts.version` makes the old measures invalid, and with them the composed and placed
    // lines that were derived from them.
    if (this.natural === null || this.version !== texts.version) {
      this.version = texts.version
      this.composed = null
      this.shown = null
      const { family, style } = this
      this.natural =
        family instanceof BitmapFont
          ? this.words.split('\n').map((words) => ({ runs: [{ words }], width: family.widthOf(words) / family.size }))
          : breakLines(this.words, this.letters, Number.POSITIVE_INFINITY)
      // `widthOf` knows nothing of spacing, so it is added for each letter, the last one included:
      // 10 letters with spacing 2 at size 20 widen the line by 1 font size.
      if (family instanceof BitmapFont && style.spacing !== 0) {
        this.natural = this.natural.map((line) => ({
          ...line,
          width: line.width + ((line.runs[0]?.words.length ?? 0) * style.spacing) / style.size,
        }))
      }
    }
    return this.natural
  }

  private linesAt(width: number, height: number): Composed {
    // Has to come before the test below, because it may set `composed` to null after a change of
    // `texts.version`.
    const natural = this.unbroken()
    if (this.composed === null || width !== this.composedWidth || height !== this.composedHeight) {
      const { size, wrap, overflow, lines } = this.style
      this.composedWidth = width
      this.composedHeight = height
      this.shown = null
      // `compose` gets its limits in font sizes: a width of 240 at size 24 is 10. Zero `lines`
      // becomes infinity, and a growing label wraps even when `wrap` is off, since only its height
      // can follow the text.
      this.composed = compose(this.words, natural, this.letters, {
        width: width / size,
        height: height / size,
        lineHeight: this.lineStep / size,
        lines: lines > 0 ? lines : Number.POSITIVE_INFINITY,
        wrap: wrap || overflow === 'grow',
        overflow,
        size,
      })
    }
    return this.composed
  }

  // ---------------------------------------------------------------- drawing

  override draw(batch: Batch, at: Placement): void {
    const { node, family } = this
    if (this.words === '') {
      return
    }
    if (family instanceof BitmapFont) {
      this.drawPictures(batch, at, family)
      return
    }
    // Where a layout derives the height from the width, the node's height must not limit the
    // lines. This call also comes before `shown` is used, as it may empty it.
    const composed = this.linesAt(node.width, this.isWithinLayout ? Number.POSITIVE_INFINITY : node.height)
    this.shown ??= this.place(composed)
    for (const { line, x, y } of this.shown) {
      batch.text(at, line, x, y)
    }
  }

  /** there the height follows from the width */
  private get isWithinLayout(): boolean {
    const { rules } = this.node
    return rules !== null && rules.sized !== true && rules.height === undefined
  }

  private drawPictures(batch: Batch, at: Placement, font: BitmapFont): void {
    const { node, style } = this
    const page = font.texture.picture
    // Without a picture in the texture nothing is drawn, and the next draw asks again.
    if (page === null) {
      return
    }
    const composed = this.linesAt(node.width, Number.POSITIVE_INFINITY)
    if (this.pictures === null || !this.pictures.fits(node, page)) {
      // From the size the font was made in to the wanted one: size 48 from a font of 32 gives 1.5,
      // further reduced by the squeeze.
      const scale = (style.size / font.size) * composed.squeeze
      this.pictures = pictureText(node, font, page, composed.lines, { ...style, scale, step: this.lineStep })
    }
    const { points, uvs, order } = this.pictures
    batch.mesh(at, page.page, points, uvs, order, -1, 0)
  }

  /** left edge and middle line of every run, in the node's space */
  private place({ lines, squeeze }: Composed): Shown[] {
    const { node, style } = this
    const step = this.lineStep * squeeze
    // Negative when the lines are higher than the node; centred text then sticks out equally above
    // and below.
    const free = node.height - lines.length * step
    const above = style.vertical === 'top' ? 0 : style.vertical === 'bottom' ? free : free / 2
    const base = this.textStyle(squeeze)
    const shown: Shown[] = []
    lines.forEach((line, row) => {
      const spare = node.width - line.width * base.size
      let x = -node.width * node.anchorX
      x += style.align === 'left' ? 0 : style.align === 'right' ? spare : spare / 2
      // Heights count upwards, rows downwards. With a node of height 100, anchor 0.5 and two
      // centred lines of 32.64, `above` is 17.36 and the middles lie at 16.32 and -16.32.
      const y = node.height * (1 - node.anchorY) - above - (row + 0.5) * step
      for (const { words, tone } of line.runs) {
        const width = this.widthOf(words) * base.size
        // A run with a tone is drawn in one colour, so the lower colour is dropped for it. An
        // unknown tone falls back to the label's colour.
        const own =
          tone === undefined ? base : { ...base, colour: texts.tones[tone] ?? base.colour, bottomColour: undefined }
        shown.push({ line: { text: words, style: own, width, cache: null }, x, y })
        x += width
      }
    })
    return shown
  }

  private widthOf(words: string): number {
    const { font, bold, spacing } = this.letters
    return texts.ruler(words, font, bold) + spacing * words.length
  }

  /**
   * The squeeze shrinks letters, outline and spacing together to keep their proportions: at 0.5,
   * size 24 becomes 12 and an outline of 2 becomes 1.
   */
  private textStyle(squeeze: number): TextStyle {
    const { size, bold, italic, underline, colour, bottomColour, outline, outlineWidth, shadow, spacing } = this.style
    return {
      font: this.letters.font,
      size: size * squeeze,
      bold,
      italic,
      underline,
      colour,
      bottomColour,
      outline: this.isGrey && outline !== undefined ? greyOf(outline) : outline,
      outlineWidth: outline === undefined ? 0 : outlineWidth * squeeze,
      shadow,
      spacing: spacing * squeeze,
    }
  }
}

// `colour` is left out because the class has its own accessor, which also clears `bottomColour`.
passThrough(
  Label,
  Object.keys(PLAIN).filter((name) => name !== 'colour'),
  (label) => label.style,
)
register('Label', Label)
