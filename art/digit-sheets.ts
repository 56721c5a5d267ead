// Draws the fonts made of pictures, and lists the position of each letter.
import { DIGIT_FONTS, type DigitFont, UNITS } from './digit-fonts'
import { composed, type Drawing } from './drawing'
import { defs, linear } from './kit/svg'
import { letters, lettersSize } from './letters'

const SIZE = 48
const LINE = 64
/** around each letter, for its outline */
const marginOf = ({ heavy }: DigitFont): number => (heavy ? 11 : 5)
const PLAIN = '0123456789+-/%:.x'

interface Cell {
  letter: string
  words: string
  x: number
  width: number
}

function cellsOf(font: DigitFont): Cell[] {
  const { signs = {} } = font
  const words = new Map<string, string>([...PLAIN].map((letter) => [letter, letter]))
  for (const [letter, sign] of [...Object.entries(UNITS), ...Object.entries(signs)]) {
    words.set(letter, sign)
  }
  let x = 0
  return [...words].map(([letter, sign]) => {
    const width = Math.ceil(lettersSize(sign).width * SIZE) + marginOf(font) * 2
    const cell = { letter, words: sign, x, width }
    x += width + 2
    return cell
  })
}

function fontOf(name: string): DigitFont {
  const known: Record<string, DigitFont> = DIGIT_FONTS
  return known[name] ?? { colours: ['#ffffff', '#ffe9c4'], outline: '#3a1a10' }
}

export function digitSheet(name: string): Drawing {
  const font = fontOf(name)
  const cells = cellsOf(font)
  const last = cells[cells.length - 1]
  const style = { size: SIZE, fill: 'url(#ink)', outline: font.outline, heavy: font.heavy }
  return composed((last?.x ?? 0) + (last?.width ?? 1), LINE, () => [
    // the gradient is reversed because letters are drawn upwards from their base line
    defs(linear('ink', [...font.colours].reverse())),
    ...cells.map(({ words, x, width }) => letters(words, x + width / 2, LINE / 2, style)),
  ])
}

/** the common text format of bitmap fonts */
export function digitTable(name: string): string {
  const font = fontOf(name)
  const margin = marginOf(font)
  const lines = cellsOf(font).map(({ letter, x, width }) => {
    const place = `x=${x} y=0 width=${width} height=${LINE} xoffset=${-margin} yoffset=0`
    return `char id=${letter.codePointAt(0)} ${place} xadvance=${width - margin * 2 + (font.room ?? (font.heavy ? 2 : 0))}`
  })
  return [
    `info face="${name}" size=${SIZE}`,
    `common lineHeight=${LINE} base=${SIZE}`,
    `chars count=${lines.length}`,
    ...lines,
    '',
  ].join('\n')
}
