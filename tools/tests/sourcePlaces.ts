// Finds the place in a source file for a place in compiled code.

const DIGITS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/'
const VALUES = Uint8Array.from({ length: 128 }, (_, code) => Math.max(0, DIGITS.indexOf(String.fromCharCode(code))))
const [COMMA, SEMICOLON] = [44, 59]
/** a digit has five bits, and one more if others follow */
const [BITS, MORE] = [5, 32]
/** column, then file, line and column of the source */
const FIELDS = 4

interface SourceMap {
  readonly sources: readonly string[]
  readonly mappings: string
}

/**
 * Holds the places of a whole game, more than a million, in one block of memory. The engine's own reader makes an object for
 * each, which slows down every collection of garbage.
 */
export class SourcePlaces {
  private readonly sources: readonly string[]
  private readonly places: Int32Array
  /** line of the compiled code -> the position of its first place */
  private readonly lines: number[] = [0]

  constructor({ sources, mappings }: SourceMap) {
    this.sources = sources
    // each place has at least one digit for each field, and a separator
    this.places = new Int32Array(Math.ceil(mappings.length / (FIELDS + 1)) * FIELDS)
    const place = new Int32Array(FIELDS)
    let end = 0
    for (let at = 0, field = 0, value = 0, shift = 0; at <= mappings.length; at++) {
      const code = at < mappings.length ? mappings.charCodeAt(at) : SEMICOLON
      if (code !== COMMA && code !== SEMICOLON) {
        const digit = VALUES[code] as number
        value |= (digit & (MORE - 1)) << shift
        shift += BITS
        if (digit < MORE) {
          // the lowest bit is the sign; a fifth field, for a name, is ignored
          if (field < FIELDS) {
            ;(place[field] as number) += value & 1 ? -(value >> 1) : value >> 1
          }
          field++
          value = shift = 0
        }
        continue
      }
      if (field >= FIELDS) {
        this.places.set(place, end)
        end += FIELDS
      }
      field = 0
      if (code === SEMICOLON) {
        this.lines.push(end)
        place[0] = 0
      }
    }
  }

  /** `line` and `column` count from 1, as in "file:line:column"; gives undefined for code without a source. */
  find(line: number, column: number): { file: string; line: number; column: number } | undefined {
    const [first = 0, end = 0] = this.lines.slice(line - 1, line + 1)
    let found: number | undefined
    for (let at = first; at < end && (this.places[at] as number) < column; at += FIELDS) {
      found = at
    }
    if (found === undefined) {
      return undefined
    }
    const [file = 0, ownLine = 0, ownColumn = 0] = this.places.subarray(found + 1, found + FIELDS)
    return { file: this.sources[file] ?? '', line: ownLine + 1, column: ownColumn + 1 }
  }
}
