// Lines of text, each painted once and kept on shared pages until it hasn't been shown for a while.
import type { Placement, TextLine } from '../render'
import { isUpright } from './masks'
import type { Pages } from './pages'
import { type Place, Shelves } from './shelves'
import { measurePaint, paintLine } from './type'

export interface Painted {
  page: number
  place: Place
  u0: number
  v0: number
  u1: number
  v1: number
  /** in real pixels, with room for outline and shadow */
  width: number
  height: number
  margin: number
  /** real pixels for each logical one */
  ratio: number
  used: number
  alive: boolean
  key: string
}

/** wide enough for a line across the finest screen */
const WIDTH = 2048
const HEIGHT = 1024
/** one holds the texts of some ten views; there are more only while all on them is on the screen at once */
const USUAL_PAGES = 1
/** lines that first appear on a node enlarged beyond this are painted with more pixels */
const LARGE_SCALE = 1.3
/** frames between two looks at whether fewer pages would do */
const TRIM_EVERY = 600
const NONE: Placement = { a: 1, b: 0, c: 0, d: 1, tx: 0, ty: 0, alpha: 1 }

interface Sheet {
  page: number
  shelves: Shelves
}

export class Words {
  /** real pixels for each logical one */
  ratio = 1
  private frame = 0
  private readonly known = new Map<string, Painted>()
  private sheets: Sheet[] = []
  private readonly snapped: Placement = { ...NONE }

  constructor(
    private readonly pages: Pages,
    /** letters came that a font file lacked: they may be wider than those that stood in for them */
    private readonly lettersCame: () => void,
  ) {}

  nextFrame(): void {
    this.frame += 1
    if (this.sheets.length > USUAL_PAGES && this.frame % TRIM_EVERY === 0) {
      for (const painted of [...this.known.values()]) {
        if (painted.used < this.frame - TRIM_EVERY) {
          this.drop(painted)
        }
      }
    }
  }

  /** forgets everything: other sizes, other fonts or a new graphics context */
  reset(): void {
    for (const painted of this.known.values()) {
      painted.alive = false
    }
    for (const { page } of this.sheets) {
      this.pages.removePage(page)
    }
    this.known.clear()
    this.sheets = []
  }

  /** null for a line without any ink: a text without a known size hides no other */
  find(line: TextLine, at: Placement): Painted | null {
    const known = line.cache as Painted | null | undefined
    const painted = known?.alive ? known : this.paint(line, at)
    if (painted !== null) {
      painted.used = this.frame
    }
    return painted
  }

  /** letters look best when their pixels fall on those of the screen */
  sharp(at: Placement, left: number, top: number): Placement {
    const isPlain = isUpright(at) && Math.abs(at.a - 1) < 0.001 && Math.abs(at.d - 1) < 0.001
    if (!isPlain) {
      return at
    }
    const { snapped, ratio } = this
    snapped.tx = Math.round((at.tx + left) * ratio) / ratio - left
    snapped.ty = Math.round((at.ty + top) * ratio) / ratio - top
    snapped.alpha = at.alpha
    return snapped
  }

  private paint(line: TextLine, at: Placement): Painted | null {
    const isBlank = line.text.trim() === '' && !line.style.underline
    if (isBlank || !(line.style.size > 0)) {
      return null
    }
    const large = Math.hypot(at.a, at.b) > LARGE_SCALE ? 2 : 1
    const key = `${large}|${keyOf(line)}`
    const painted = this.known.get(key) ?? this.paintNew(line, key, this.ratio * large)
    line.cache = painted
    return painted
  }

  private paintNew(line: TextLine, key: string, wanted: number): Painted {
    const whole = measurePaint(line, wanted)
    const shrink = Math.min(1, (WIDTH - 1) / whole.width, (HEIGHT - 1) / whole.height)
    const ratio = wanted * shrink
    const { width, height, margin } = shrink === 1 ? whole : measurePaint(line, ratio)
    const { page, place } = this.room(Math.min(WIDTH, width + 1), Math.min(HEIGHT, height + 1))
    const canvas = paintLine(line, ratio, width, height, margin, () => this.repaint(key))
    this.pages.write(page, 0, place.x, place.y, place.width, place.height, canvas)
    const painted: Painted = {
      page,
      place,
      u0: place.x / WIDTH,
      v0: place.y / HEIGHT,
      u1: (place.x + width) / WIDTH,
      v1: (place.y + height) / HEIGHT,
      width,
      height,
      margin,
      ratio,
      used: this.frame,
      alive: true,
      key,
    }
    this.known.set(key, painted)
    return painted
  }

  /** letters that a font file still lacked have arrived */
  private repaint(key: string): void {
    const painted = this.known.get(key)
    if (painted !== undefined) {
      this.drop(painted)
      this.lettersCame()
    }
  }

  private room(width: number, height: number): { page: number; place: Place } {
    const found = this.place(width, height)
    if (found !== null) {
      return found
    }
    if (this.sheets.length >= USUAL_PAGES) {
      const freed = this.dropOldest(width, height)
      if (freed !== null) {
        return freed
      }
    }
    const shelves = new Shelves(WIDTH, HEIGHT)
    const page = this.pages.addPage(WIDTH, HEIGHT)
    this.sheets.push({ page, shelves })
    return { page, place: shelves.put(width, height) as Place }
  }

  private place(width: number, height: number): { page: number; place: Place } | null {
    for (const { page, shelves } of this.sheets) {
      const place = shelves.put(width, height)
      if (place !== null) {
        return { page, place }
      }
    }
    return null
  }

  /** Least recently shown lines go first, but never one that this frame shows: it may already lie in the batch. */
  private dropOldest(width: number, height: number): { page: number; place: Place } | null {
    const old = [...this.known.values()].filter((painted) => painted.used < this.frame).sort((a, b) => a.used - b.used)
    const portion = Math.max(16, old.length >> 2)
    for (let from = 0; from < old.length; from += portion) {
      for (const painted of old.slice(from, from + portion)) {
        this.drop(painted)
      }
      const found = this.place(width, height)
      if (found !== null) {
        return found
      }
    }
    return null
  }

  private drop(painted: Painted): void {
    painted.alive = false
    this.known.delete(painted.key)
    const at = this.sheets.findIndex((sheet) => sheet.page === painted.page)
    const shelves = this.sheets[at]?.shelves
    shelves?.free(painted.place)
    if (shelves?.isEmpty && this.sheets.length > USUAL_PAGES) {
      this.pages.removePage(painted.page)
      this.sheets.splice(at, 1)
    }
  }
}

function keyOf({ text, style }: TextLine): string {
  const { font, size, bold, italic, underline, colour, bottomColour, outline, outlineWidth, shadow, spacing } = style
  const marks = `${bold ? 'b' : ''}${italic ? 'i' : ''}${underline ? 'u' : ''}`
  const under = shadow === undefined ? '' : `${shadow.colour},${shadow.x},${shadow.y}`
  return [size, font, marks, colour, bottomColour, outline, outlineWidth, under, spacing, text].join('|')
}
