// Music as players of these instruments write it: digits are tones of the scale, the rest says how long and how.
//   5   one beat          5_  half a beat     5=  a quarter      5.  half as long again     5-  5--  two, three beats
//   5'  an octave higher  5,  an octave lower  0   silence       |   ends a bar, and the bar must be full
// Before a tone: / slides up to it, \ lets it sink at its end, ^ takes the tone above first, ~ lets it tremble,
// * strikes it fast again and again, > is louder, ( softer, { runs up to it through the scale.

export interface Tone {
  /** in beats */
  at: number
  beats: number
  /** several sound together where digits stand for the strings of a chord */
  digits: readonly number[]
  octave: number
  ornaments: string
}

const BAR = 4
const TONE = /^([/\\^~*>({]*)(\d+)([',]*)(-*)([_=]?)(\.?)$/

const PARTS: { readonly [sign: string]: number } = { '': 1, _: 2, '=': 4 }

const lengthOf = (dashes: string, part: string, dot: string): number =>
  ((1 + dashes.length) / (PARTS[part] ?? 1)) * (dot ? 1.5 : 1)

function toneOf(text: string, at: number): Tone {
  const [, ornaments = '', digits = '', marks = '', dashes = '', part = '', dot = ''] = TONE.exec(text) ?? []
  if (digits === '') {
    throw new Error(`"${text}" is no tone`)
  }
  return {
    at,
    beats: lengthOf(dashes, part, dot),
    digits: [...digits].map(Number),
    octave: [...marks].reduce((sum, mark) => sum + (mark === "'" ? 1 : -1), 0),
    ornaments,
  }
}

/** The tones of a line, silences left out, and how many beats it takes. */
export function read(line: string): { tones: Tone[]; beats: number } {
  const tones: Tone[] = []
  let at = 0
  for (const word of line.trim().split(/\s+/)) {
    if (word === '|') {
      if (at % BAR !== 0) {
        throw new Error(`a bar of "${line.trim()}" ends at beat ${at}`)
      }
    } else {
      const tone = toneOf(word, at)
      at += tone.beats
      tones.push(tone)
    }
  }
  return { tones: tones.filter(({ digits }) => digits[0] !== 0), beats: at }
}
