// Where lines may end: one rule for all texts, whatever colours, sizes and pictures are in them.

/** stands for a picture among the letters */
export const PICTURE = '\ufffc'
/** between two letters: no line ends there; never drawn */
const JOINER = '\u2060'
/** A name that moves to the next line as a whole, if it fits there. */
export const unbroken = (name: string): string => [...name].join(JOINER)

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
/** end no line, unless there are more of them than anybody needs: each one more would be tried with all before it */
const OPENING = '[（《「『【〈“‘(\\[]{0,4}'
const WIDE = '(?:[\\ud800-\\udbff][\\udc00-\\udfff]|[\\u2e80-\\uffff])'
const NARROW = '[^\\s\\u2e80-\\uffff“‘(\\[]'
const ENDED = `(?:${SPACE}*${CLOSING}+)?`
/** "速度：" before its value, a picture before its amount */
const LABEL = `(?:(?:[\\u4e00-\\u9fff]{1,4}[：:]${SPACE}*)?${PICTURE}?(?=[+-]?\\d))?`
const UNIT = '[万亿]?(?:分钟|小时|[级次个天秒星层阶点名元倍万亿年月日时分人枚张件关波])'
/** "3次", "10 / 次" */
const COUNT = `${NARROW}*\\d(?!${NARROW})(?:${UNIT}|${SPACE}*/${SPACE}*(?:${WIDE}|${NARROW}+))?`
/** "天元果x3" */
const TIMES = `(?:${SPACE}?[x×]\\d+(?!${NARROW}))?`

/** what stays together; if that is wider than a line, what the next rule leaves together */
const RULES = [
  `\\n|${OPENING}(?:${LABEL}(?:${COUNT}|${NARROW}+)|${WIDE}(?:${JOINER}${WIDE})*${TIMES})${ENDED}|${SPACE}+|[^]`,
  `\\n|${OPENING}(?:${WIDE}|${NARROW}+)${ENDED}|${SPACE}+|[^]`,
  `${OPENING}(?:${WIDE}|[^])${CLOSING}*`,
].map((rule) => new RegExp(rule, 'g'))
const WHOLE_LINES = /\n|[^\n]+/g

function join(line: Unit, { bits, width }: Unit): void {
  for (const bit of bits) {
    const last = line.bits[line.bits.length - 1]
    if (last?.run === bit.run) {
      last.words += bit.words
      last.width += bit.width
    } else {
      line.bits.push(bit)
    }
  }
  line.width += width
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

/** Fills line after line; spaces where a line ends are left out. */
export function fillLines(runs: readonly string[], widthOf: RunWidth, room: number): Bit[][] {
  const lines: Unit[] = [{ bits: [], width: 0 }]
  let spaces: Unit = { bits: [], width: 0 }
  for (const unit of new Words(runs, widthOf, room).units()) {
    const words = unit.bits[0]?.words ?? ''
    const line = lines[lines.length - 1] as Unit
    if (words === '\n') {
      lines.push({ bits: [], width: 0 })
    } else if (unit.bits.length === 1 && words.trim() === '' && Number.isFinite(room)) {
      join(spaces, unit)
      continue
    } else if (line.width > 0 && line.width + spaces.width + unit.width > room) {
      lines.push(unit)
    } else {
      join(line, spaces)
      join(line, unit)
    }
    spaces = { bits: [], width: 0 }
  }
  return lines.map(({ bits }) => bits)
}
