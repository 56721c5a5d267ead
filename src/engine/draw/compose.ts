// From a text and a place to the lines that are shown there.
import { breakLines, type Letters, type Line, shorten } from '../text'

/** none: one line, as long as it is; shrink: smaller, then cut; clamp: cut; grow: wraps and takes the height it needs */
export type Overflow = 'none' | 'shrink' | 'clamp' | 'grow'

export interface Composed {
  lines: readonly Line[]
  /** how much the letters were made smaller */
  squeeze: number
}

export interface Place {
  /** in parts of the letter size; infinite where nothing limits the text */
  width: number
  height: number
  lineHeight: number
  lines: number
  wrap: boolean
  overflow: Overflow
  /** letter size, which decides how small is too small */
  size: number
}

/** how far a text may be made smaller: not much, and never so far that it cannot be read */
const SMALLEST_SHARE = 0.75
const SMALLEST_LETTERS = 20
const SHRINK_STEP = 0.05
/** rounding must not break a line that just fits; in parts of the letter size */
const TOLERANCE = 0.05

function oneLine(line: Line, letters: Letters, { width, size, overflow }: Place): Composed {
  const smallest = overflow === 'shrink' ? Math.min(1, Math.max(SMALLEST_SHARE, SMALLEST_LETTERS / size)) : 1
  const squeeze = Math.min(1, Math.max(smallest, width / line.width))
  const widest = width / squeeze
  return { squeeze, lines: [line.width <= widest + TOLERANCE ? line : shorten(line, letters, widest)] }
}

function cutTo(lines: readonly Line[], most: number, letters: Letters, room: number): readonly Line[] {
  const last = lines[most - 1]
  return lines.length <= most || last === undefined
    ? lines
    : [...lines.slice(0, most - 1), shorten(last, letters, room - TOLERANCE)]
}

export function compose(text: string, natural: readonly Line[], letters: Letters, place: Place): Composed {
  const { width, height, lineHeight, lines: limit, wrap, overflow, size } = place
  const rows = overflow === 'grow' || overflow === 'none' ? limit : Math.min(limit, Math.floor(height / lineHeight))
  const most = Math.max(1, rows)
  const fits = natural.length <= most && natural.every((line) => line.width <= width + TOLERANCE)
  if (overflow === 'none' || fits) {
    return { lines: natural, squeeze: 1 }
  }
  if (!wrap) {
    const each = natural.map((line) => oneLine(line, letters, place))
    return {
      lines: each.flatMap((one) => one.lines).slice(0, most),
      squeeze: Math.min(...each.map((one) => one.squeeze)),
    }
  }
  const smallest = overflow === 'shrink' ? Math.min(1, Math.max(SMALLEST_SHARE, SMALLEST_LETTERS / size)) : 1
  for (let squeeze = 1; squeeze > smallest; squeeze -= SHRINK_STEP) {
    const lines = breakLines(text, letters, width / squeeze)
    if (lines.length * lineHeight * squeeze <= height + TOLERANCE && lines.length <= limit) {
      return { lines, squeeze }
    }
  }
  const room = width / smallest
  const highest = overflow === 'grow' ? most : Math.max(1, Math.min(limit, Math.floor(height / lineHeight / smallest)))
  return { lines: cutTo(breakLines(text, letters, room), highest, letters, room), squeeze: smallest }
}
