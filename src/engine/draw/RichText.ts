/*
 * Turns a text with tags into pieces, breaks these into rows, and uses the same rows to measure,
 * to draw and to find what was tapped. `pieces` keeps the parsed text until the words change,
 * while `rowsAt()` keeps the rows until the style, the room or `texts.version` changes. A node
 * that no layout sizes takes its size from `want()`. Taps are heard only while the component is
 * enabled and its text has links, so both setting the text and enabling go through `listen()`.
 */
import { passThrough } from '../accessors'
import type { SpriteFrame } from '../assets/SpriteFrame'
import { Component } from '../component'
import { unsettle } from '../frame'
import type { Axis, Content } from '../layout'
import { fillLines, PICTURE } from '../lines'
import { register } from '../registry'
import type { Batch, Placement, TextLine, TextStyle } from '../render'
import { texts } from '../text'
import { type TouchEvent, TouchEventName } from '../touch'
import { type RichPiece, readTags } from './tags'

/** one piece, or a part of it, on its line; the line's left end is 0 */
interface Part {
  piece: RichPiece
  words: string
  x: number
  width: number
  /**
   * Letter size for words, drawn height for a picture.
   */
  size: number
  /**
   * Null for words, and for a picture whose name gave no frame; such a picture keeps its place but
   * is not drawn.
   */
  frame: SpriteFrame | null
  line: TextLine | null
}

interface Row {
  parts: Part[]
  width: number
  height: number
}

const LINE_HEIGHT = 1.36

/**
 * The casts widen the types, so that `look` accepts other values than the defaults.
 */
const PLAIN = {
  size: 24,
  lineHeight: 0,
  colour: '#ffffff',
  font: '',
  align: 'left' as 'left' | 'centre' | 'right',
  outline: undefined as string | undefined,
  outlineWidth: 2,
  maxWidth: 0,
}

/** Words of several styles with pictures between them, and places to tap. */
export class RichText extends Component implements Content {
  static override readonly saved = [...Object.keys(PLAIN), 'word', 'text']
  declare size: number
  declare lineHeight: number
  declare colour: string
  declare font: string
  declare align: 'left' | 'centre' | 'right'
  declare outline: string | undefined
  declare outlineWidth: number
  /** longer lines break; 0 for no limit */
  declare maxWidth: number
  readonly look = { ...PLAIN }
  /** where pictures come from, by the name in the text */
  static images: (name: string) => SpriteFrame | null = () => null

  /**
   * Looks up the static function at each call, so replacing that one later also reaches instances
   * that already exist.
   */
  images: (name: string) => SpriteFrame | null = (name) => RichText.images(name)
  /** hears of every link */
  onLink: ((name: string, param: string) => void) | null = null
  /** link name -> function that a tap on it calls */
  readonly links = new Map<string, (event: TouchEvent, param: string) => void>()
  private words = ''
  private key: string | undefined
  /**
   * Depends on the words alone, so a change of style breaks the rows anew without reading the tags
   * again.
   */
  private parsed: readonly RichPiece[] | null = null
  private rows: readonly Row[] | null = null
  private rowsWidth = -1
  private version = -1

  override attached(): void {
    this.node.content = this
    this.changed()
  }

  override onEnable(): void {
    this.listen()
  }

  override onDisable(): void {
    this.node.off(TouchEventName.End, this.onTouchEnd, this)
  }

  override onDestroy(): void {
    this.node.content = null
    this.node.sizing = null
  }

  get text(): string {
    return this.words
  }

  set text(text: string) {
    this.words = text === undefined || text === null ? '' : String(text)
    this.parsed = null
    this.changed()
    this.listen()
  }

  get word(): string | undefined {
    return this.key
  }

  set word(key: string | undefined) {
    this.key = key
    if (key !== undefined) {
      this.text = texts.wordsFor(key)
    }
  }

  get pieces(): readonly RichPiece[] {
    this.parsed ??= readTags(this.words)
    return this.parsed
  }

  // ---------------------------------------------------------------- size

  private get fitsItself(): boolean {
    const { rules } = this.node
    return rules === null || rules.sized === true
  }

  changed(): void {
    this.rows = null
    this.node.sizing = this.fitsItself ? () => this.fitNode() : null
    this.node.redraw()
    unsettle(this.node)
  }

  private fitNode(): void {
    this.node.sizing = null
    if (this.fitsItself) {
      // Both measures rest on `maxWidth` and not on the node's width, so the result does not
      // depend on the size the node had before.
      this.node.setSize(this.want(0), this.want(1, this.maxWidth))
    }
  }

  want(axis: Axis, width = this.maxWidth): number {
    // The wanted width is that of the widest row under `maxWidth`, whatever `width` was passed;
    // only the height follows from the given width.
    const rows = this.rowsAt(axis === 0 ? this.maxWidth : width)
    return Math.ceil(
      axis === 0 ? Math.max(0, ...rows.map((row) => row.width)) : rows.reduce((sum, row) => sum + row.height, 0),
    )
  }

  least(axis: Axis, width: number): number {
    return axis === 0 ? Math.min(this.want(0), this.size * 3) : this.want(1, width)
  }

  // ---------------------------------------------------------------- lines

  private rowsAt(width: number): readonly Row[] {
    // The narrower of the two limits, or the one that is set: 200 and 300 give 200, 0 and 300 give
    // 300. Zero for both means no limit.
    const room = width > 0 && this.maxWidth > 0 ? Math.min(width, this.maxWidth) : width || this.maxWidth
    if (this.rows === null || room !== this.rowsWidth || this.version !== texts.version) {
      this.rowsWidth = room
      this.version = texts.version
      // The extra half unit keeps a row whole when its measured width exceeds the room by a mere
      // rounding difference.
      this.rows = this.broken(room > 0 ? room + 0.5 : Number.POSITIVE_INFINITY)
    }
    return this.rows
  }

  private broken(room: number): Row[] {
    const { pieces } = this
    // A picture takes part as the single text `PICTURE`, so `run` stays the index of its piece.
    // Breaking and placing both measure by `partOf()`, which keeps the rows within the room they
    // were broken for.
    const lines = fillLines(
      pieces.map(({ image, text }) => (image === undefined ? text : PICTURE)),
      (words, run) => this.partOf(pieces[run] as RichPiece, words).width,
      room,
    )
    return lines.map((bits) => {
      // Starts at the usual step, so a row without parts still takes up height.
      const row: Row = { parts: [], width: 0, height: this.step }
      for (const { run, words } of bits) {
        this.add(row, this.partOf(pieces[run] as RichPiece, words))
      }
      return row
    })
  }

  private partOf(piece: RichPiece, words: string): Part {
    const size = piece.size ?? this.size
    const frame = piece.image === undefined ? null : this.images(piece.image)
    if (piece.image !== undefined) {
      // A given height scales the width along: a frame of 128 by 64 at height 32 gets scale 0.5
      // and width 64. Without a frame the fallbacks prevent a division by zero, and the width is 0
      // unless the tag names one.
      const scale = piece.height === undefined ? 1 : piece.height / (frame?.fullHeight || piece.height || 1)
      const width = piece.width ?? (frame?.fullWidth ?? 0) * scale
      return { piece, words: '', x: 0, width, size: piece.height ?? frame?.fullHeight ?? 0, frame, line: null }
    }
    const width = texts.ruler(words, this.font, piece.bold ?? false) * size
    return { piece, words, x: 0, width, size, frame, line: null }
  }

  private add(row: Row, part: Part): void {
    row.parts.push({ ...part, x: row.width })
    row.width += part.width
    // The highest part decides: letters of size 40 raise a row from 32.64 to 54.4. `lineHeight` is
    // therefore a lower bound, not a fixed distance.
    row.height = Math.max(row.height, part.size * (part.piece.image === undefined ? LINE_HEIGHT : 1))
  }

  private get step(): number {
    return this.lineHeight || this.size * LINE_HEIGHT
  }

  private shiftOf(row: Row): number {
    // Negative for a row wider than the node, which then sticks out on the left, or on both sides
    // when centred.
    const spare = this.node.width - row.width
    return this.align === 'left' ? 0 : this.align === 'right' ? spare : spare / 2
  }

  // ---------------------------------------------------------------- drawing and taps

  override draw(batch: Batch, at: Placement): void {
    const { node } = this
    const left = -node.width * node.anchorX
    let top = node.height * (1 - node.anchorY)
    // Must ask for the same width as `pieceAt()`, otherwise taps would be matched to other rows
    // than those on the screen.
    for (const row of this.rowsAt(node.width)) {
      const start = left + this.shiftOf(row)
      const middle = top - row.height / 2
      for (const part of row.parts) {
        if (part.frame !== null) {
          drawImage(batch, at, part.frame, start + part.x, middle, part)
        } else if (part.words !== '') {
          // Kept on the part, so the batch gets the same object at each draw until the rows are
          // broken anew.
          part.line ??= { text: part.words, style: this.styleOf(part), width: part.width, cache: null }
          batch.text(at, part.line, start + part.x, middle)
        }
      }
      top -= row.height
    }
  }

  private styleOf({ piece, size }: Part): TextStyle {
    // The piece's own values come before those of the whole text. Without an outline from either,
    // its width is 0 even if the tag names one.
    const outline = piece.outline ?? this.outline
    return {
      font: this.font,
      size,
      bold: piece.bold ?? false,
      italic: piece.italic ?? false,
      underline: piece.underline ?? false,
      colour: piece.colour ?? this.colour,
      outline,
      outlineWidth: outline === undefined ? 0 : (piece.outlineWidth ?? this.outlineWidth),
      spacing: 0,
    }
  }

  /** the piece at a point of the screen */
  pieceAt(worldX: number, worldY: number): RichPiece | null {
    const { node } = this
    const local = node.toLocal(worldX, worldY)
    const x = local.x + node.width * node.anchorX
    let top = node.height * (1 - node.anchorY)
    for (const row of this.rowsAt(node.width)) {
      // The upper edge belongs to the row and the lower one does not, so a point between two rows
      // finds just one. Parts are divided in the same way from left to right.
      if (local.y <= top && local.y > top - row.height) {
        const along = x - this.shiftOf(row)
        return row.parts.find((part) => along >= part.x && along < part.x + part.width)?.piece ?? null
      }
      top -= row.height
    }
    return null
  }

  /** listens to taps only if the text has links, so that other texts let taps through */
  private listen(): void {
    // Removed first, so that setting the text repeatedly never leaves two listeners.
    this.node.off(TouchEventName.End, this.onTouchEnd, this)
    if (this.words.includes('<on') && this.enabledInHierarchy) {
      this.node.on(TouchEventName.End, this.onTouchEnd, this)
    }
  }

  /** a link calls only functions that were registered for it */
  private onTouchEnd(event: TouchEvent): void {
    const piece = this.pieceAt(event.x, event.y)
    const name = piece?.click
    // Returns before `stop()`, so a tap beside the links goes on to others.
    if (name === undefined || name === '') {
      return
    }
    // Stopped before the callbacks run, so the tap stays here whatever they do. `onLink` hears of
    // it first, then the function registered under the name.
    event.stop()
    const param = piece?.param ?? ''
    this.onLink?.(name, param)
    this.links.get(name)?.(event, param)
  }
}

function drawImage(batch: Batch, at: Placement, frame: SpriteFrame, left: number, middle: number, part: Part): void {
  const page = frame.texture.picture
  if (page !== null) {
    const across = page.right - page.left
    const down = page.bottom - page.top
    const half = part.size / 2
    // The frame's shares refer to its texture, which may be only a part of the page: with a page
    // range from 0.5 to 1, a share of 0.5 lands at 0.75.
    const [u0, u1] = [page.left + across * frame.u0, page.left + across * frame.u1]
    const [v0, v1] = [page.top + down * frame.v0, page.top + down * frame.v1]
    batch.quad(at, page.page, left, middle - half, left + part.width, middle + half, u0, v0, u1, v1, -1, 0)
  }
}

passThrough(RichText, Object.keys(PLAIN), (text) => text.look)
register('RichText', RichText)
