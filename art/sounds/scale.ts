// The scale of all music and sounds: five tones, so that the sound of a tap always fits the music.

/** key of the tone 1: the g above the middle c */
const FIRST = 67
/** half tones above it; 4 and 7 are only used in passing */
const STEPS = [0, 0, 2, 4, 5, 7, 9, 11] as const
/** the five tones of the scale */
export const SCALE = [1, 2, 3, 5, 6] as const

export const keyOf = (digit: number, octave = 0): number => FIRST + (STEPS[digit] ?? 0) + octave * 12

/** Returns the key some steps of the scale higher or lower. */
export function stepFrom(key: number, steps: number): number {
  const own = SCALE.map((digit) => keyOf(digit) % 12)
  let found = key
  for (let left = Math.abs(steps); left > 0; ) {
    found += Math.sign(steps)
    left -= own.includes(found % 12) ? 1 : 0
  }
  return found
}

/**
 * The strings of each chord, from the lowest; tunes name them by their number, beginning with 1. From one chord to the next
 * the middle strings stay the same or move by one step.
 */
export const CHORDS = {
  G: [43, 50, 55, 59, 62, 67, 71, 74],
  Em: [40, 47, 55, 59, 64, 67, 71, 76],
  C: [48, 52, 55, 60, 64, 67, 72, 76],
  D: [38, 50, 57, 62, 64, 69, 74, 76],
  Am: [45, 52, 57, 60, 64, 69, 72, 76],
} as const
export type Chord = keyof typeof CHORDS
