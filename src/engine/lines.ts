// Where lines may end: one rule for all texts, with any colours, sizes and pictures in them.

/** stands for a picture among the letters */
export const PICTURE = '\ufffc'
/** between two letters: no line ends there; never drawn */
const JOINER = '\u2060'

/** a piece of one run, on its line */
export interface Bit {
  run: number
  words: string
  width: number
}

interface Unit {
  bits: Bit[]
  width: number
}

export type RunWidth = (words: string, run: number) => number

const SPACE = '[^\\S\\n]'
/** begin no line */
const CLOSING = '[，。、；：！？）》」』】〉”’…—～·,.;:!?)\\]/]'
const MARKS = new RegExp(CLOSING, 'g')
/** opening signs end no line. The number is limited, because each further sign makes the search slower. */
const OPENING = '[（《「『【〈“‘(\\[]{0,4}'
const WIDE = '(?:[\\ud800-\\udbff][\\udc00-\\udfff]|[\\u2e80-\\uffff])'
/** A name that moves to the next line as a whole, if it fits there. */
export const unbroken = (name: string): string =>
  name.replace(new RegExp(`${WIDE}(?=${WIDE})`, 'g'), (letter) => letter + JOINER)
const NARROW = '[^\\s\\u2e80-\\uffff“‘(\\[]'
/** a short name in brackets of its own */
const NAMED = '【[^【】\\n]{1,8}】|《[^《》\\n]{1,8}》'
const ENDED = `(?:${SPACE}*${CLOSING}+)?`
/** "速度：" before its value, "速度" before "+5%", a picture before its amount */
const LABEL = `(?:(?:[\\u4e00-\\u9fff]{1,4}(?:[：:]${SPACE}*|(?=\\+\\d)))?${PICTURE}?(?=[+-]?\\d))?`
const UNIT = '[万亿]?(?:分钟|小时|[级次个天秒星层阶点名元倍万亿年月日时分人枚张件关波])'
/** "3次", "10 / 次" */
const COUNT = `${NARROW}*\\d(?!${NARROW})(?:${UNIT}|${SPACE}*/${SPACE}*(?:${WIDE}|${NARROW}+))?`
/** "天元果x3" */
const TIMES = `(?:${SPACE}?[x×]\\d+(?!${NARROW}))?`

/** pieces of text that stay together; a piece that is wider than a line is split by the next rule */
const RULES = [
  `\\n|(?:${NAMED})${ENDED}|${OPENING}(?:${LABEL}(?:${COUNT}|${NARROW}+)|${WIDE}(?:${JOINER}${WIDE})*${TIMES})${ENDED}|${SPACE}+|[^]`,
  `\\n|${OPENING}(?:${WIDE}|${NARROW}+)${ENDED}|${SPACE}+|[^]`,
  `${OPENING}(?:${WIDE}|[^])${CLOSING}*`,
].map((rule) => new RegExp(rule, 'g'))
const WHOLE_LINES = /\n|[^\n]+/g

/** Pieces of one run that follow each other are one. */
function joined(units: readonly Unit[]): Bit[] {
  const line: Bit[] = []
  for (const bit of units.flatMap(({ bits }) => bits)) {
    const last = line[line.length - 1]
    if (last?.run === bit.run) {
      last.words += bit.words
      last.width += bit.width
    } else {
      line.push({ ...bit })
    }
  }
  return line
}

class Words {
  readonly text: string
  /** the run in which the next unit begins, and where that run does: units come one after the other */
  private run = 0
  private begun = 0

  constructor(
    private readonly runs: readonly string[],
    private readonly widthOf: RunWidth,
    private readonly room: number,
  ) {
    this.text = runs.join('')
  }

  private lengthOf(run: number): number {
    return (this.runs[run] as string).length
  }

  /** the pieces of the runs between two letters */
  private unitAt(start: number, end: number): Unit {
    const unit: Unit = { bits: [], width: 0 }
    for (let own = this.lengthOf(this.run); this.begun + own <= start; own = this.lengthOf(this.run)) {
      this.begun += own
      this.run++
    }
    let from = this.begun
    for (let { run } = this; run < this.runs.length && from < end; run++) {
      const own = this.runs[run] as string
      const words = own.slice(Math.max(0, start - from), end - from).replaceAll(JOINER, '')
      if (words !== '') {
        const width = words === '\n' ? 0 : this.widthOf(words, run)
        unit.bits.push({ run, words, width })
        unit.width += width
      }
      from += own.length
    }
    return unit
  }

  units(words = this.text, start = 0, rule = 0): Unit[] {
    const pattern = Number.isFinite(this.room) ? (RULES[rule] as RegExp) : WHOLE_LINES
    let end = start
    return (words.match(pattern) ?? []).flatMap((piece) => {
      const from = end
      end += piece.length
      const unit = this.unitAt(from, end)
      return unit.width > this.room && rule + 1 < RULES.length ? this.units(piece, from, rule + 1) : unit
    })
  }
}

const isSpace = ({ bits }: Unit): boolean => bits.length === 1 && bits[0]?.words.trim() === ''

interface Filled {
  units: Unit[]
  width: number
  /** no space was left out between it and the line above */
  isTight?: boolean
}

/** A paragraph doesn't end with a lone letter: the one before it comes along. */
function keepCompany(lines: readonly Filled[], room: number): void {
  const [above, last] = lines.slice(-2)
  const [lone, ...others] = last?.units ?? []
  const friend = above?.units[above.units.length - 1]
  if (last?.isTight !== true || lone === undefined || friend === undefined || others.length > 0) {
    return
  }
  const letters = lone.bits.map(({ words }) => words).join('')
  const isLone = letters.replace(MARKS, '').length <= 2
  if (isLone && above !== undefined && above.units.length >= 4 && friend.width + lone.width <= room) {
    above.units.pop()
    last.units.unshift(friend)
  }
}

/** Fills line after line; spaces where a line ends are left out. */
export function fillLines(runs: readonly string[], widthOf: RunWidth, room: number): Bit[][] {
  const lines: Filled[] = [{ units: [], width: 0 }]
  let spaces: Unit[] = []
  for (const unit of new Words(runs, widthOf, room).units()) {
    const line = lines[lines.length - 1] as Filled
    const before = spaces.reduce((sum, { width }) => sum + width, 0)
    if (unit.bits[0]?.words === '\n') {
      keepCompany(lines, room)
      lines.push({ units: [], width: 0 })
    } else if (isSpace(unit) && Number.isFinite(room)) {
      spaces.push(unit)
      continue
    } else if (line.width > 0 && line.width + before + unit.width > room) {
      lines.push({ units: [unit], width: unit.width, isTight: spaces.length === 0 })
    } else {
      line.units.push(...spaces, unit)
      line.width += before + unit.width
    }
    spaces = []
  }
  keepCompany(lines, room)
  return lines.map(({ units }) => joined(units))
}
