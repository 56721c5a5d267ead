import type { Player } from './instruments'

/** The part of one instrument in a section: a tune, or strings of the chords that repeat. */
export interface Part {
  readonly by: Player
  /** a line in the notation of notation.ts */
  readonly tune?: string
  /** in the same notation, with digits for the strings of each bar's chord; for one bar or several */
  readonly figure?: string
  /** decibels relative to the leading instrument */
  readonly level: number
  readonly octave?: number
  /** decibels gained until the end of the section */
  readonly swell?: number
}

export interface Section {
  /** one chord a bar: "G Em C D" */
  readonly chords: string
  readonly parts: readonly Part[]
  /** share by which the last bar is slower */
  readonly breath?: number
}

/** A piece of music, which repeats. */
export interface Piece {
  /** beats a minute */
  readonly tempo: number
  /** decibels below the other pieces */
  readonly softer?: number
  readonly sections: readonly Section[]
}
