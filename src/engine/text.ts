// Texts in letters, colours and lines. Widths come from the renderer, or from the fixed metric below.
import { fillLines } from './lines'

/** width of some words in parts of the letter size */
export type Ruler = (words: string, font: string, bold: boolean) => number

/** words in one colour */
export interface Run {
  words: string
  tone?: string
}

export interface Line {
  runs: Run[]
  /** in parts of the letter size */
  width: number
}

const FIRST_WIDE = '\u2e80'
const NARROW_WIDTH = 0.56

/** for tests and builds without fonts: Chinese letters are square, others about half as wide */
export const fixedRuler: Ruler = (words) => {
  let sum = 0
  for (const letter of words) {
    sum += letter >= FIRST_WIDE ? 1 : NARROW_WIDTH
  }
  return sum
}

/**
 * Asks for every letter once, because asking a canvas takes up to a millisecond on a phone. Chinese letters are not
 * asked for at all: they are as wide as they are high.
 */
export function remembering(ruler: Ruler): Ruler {
  const fonts = new Map<string, Map<string, number>>()
  return (words, font, bold) => {
    const name = bold ? `${font}, bold` : font
    const known = fonts.get(name) ?? new Map<string, number>()
    fonts.set(name, known)
    let width = 0
    for (const letter of words) {
      const own = letter >= FIRST_WIDE ? 1 : (known.get(letter) ?? ruler(letter, font, bold))
      known.set(letter, own)
      width += own
    }
    return width
  }
}

/** The functions that texts need from outside: the width of letters, the words of a key, the style of a tone. */
export const texts = {
  ruler: fixedRuler,
  /** grows when the widths of letters have changed */
  version: 0,
  wordsFor: (key: string): string => key,
  /** colours for marked words: "now [good]+12 %[/] more" */
  tones: {} as Record<string, string>,
}

const MARK = /(\[\w+\]|\[\/\])/

/** marks that name no tone are words like others: players write brackets, too */
export function parseRuns(text: string): Run[] {
  if (!text.includes('[')) {
    return text === '' ? [] : [{ words: text }]
  }
  const runs: Run[] = []
  let tone: string | undefined
  for (const part of text.split(MARK)) {
    const name = part.slice(1, -1)
    if (MARK.test(part) && name in texts.tones) {
      tone = name
    } else if (part === '[/]' && tone !== undefined) {
      tone = undefined
    } else if (part !== '') {
      runs.push(tone === undefined ? { words: part } : { words: part, tone })
    }
  }
  return runs
}

export interface Letters {
  font: string
  bold: boolean
  /** between letters, in parts of the letter size */
  spacing: number
}

export function widthOf(words: string, { font, bold, spacing }: Letters): number {
  return texts.ruler(words, font, bold) + (spacing === 0 ? 0 : spacing * words.length)
}

function addTo(line: Line, words: string, tone: string | undefined, width: number): void {
  const last = line.runs[line.runs.length - 1]
  if (last !== undefined && last.tone === tone) {
    last.words += words
  } else {
    line.runs.push(tone === undefined ? { words } : { words, tone })
  }
  line.width += width
}

/** `room` in parts of the letter size */
export function breakLines(text: string, letters: Letters, room: number): Line[] {
  const runs = parseRuns(text)
  const lines = fillLines(
    runs.map(({ words }) => words),
    (words) => widthOf(words, letters),
    room,
  )
  return lines.map((bits) => {
    const line: Line = { runs: [], width: 0 }
    for (const { run, words, width } of bits) {
      addTo(line, words, runs[run]?.tone, width)
    }
    return line
  })
}

/** cuts the end off and says so */
export function shorten(line: Line, letters: Letters, room: number): Line {
  const short: Line = { runs: [], width: 0 }
  const dots = widthOf('…', letters)
  for (const { words, tone } of line.runs) {
    for (const letter of words) {
      const width = widthOf(letter, letters)
      if (short.width + width + dots > room) {
        addTo(short, '…', tone, dots)
        return short
      }
      addTo(short, letter, tone, width)
    }
  }
  addTo(short, '…', undefined, dots)
  return short
}
