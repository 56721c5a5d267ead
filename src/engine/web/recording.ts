// Finds the sound in a file, and the piece that is played. Packing puts a little silence before a sound, and browsers take
// away different amounts of it, so the beginning is searched.
import type { AssetEntry } from '../assets/source'

/** seconds that packing may add */
const LONGEST_LEAD = 0.05
/** It also leaves a faint echo before an attack: a sound is there with this share of its loudest moment. */
const THERE = 0.05
/** seconds in which it has come so far */
const COMES = 0.004
/** seconds of silence behind each take: there lies the echo before the next one */
export const REST = 0.04
/** A loop's file begins a moment before the loop does, and sounds the same here as one round later. */
const LEAP = 0.1

export interface Stretch {
  /** seconds in the file */
  from: number
  length: number
}

export class Recording {
  readonly duration: number
  private readonly takes: number
  private lead: number | undefined
  private heard = 0

  constructor(
    readonly buffer: AudioBuffer,
    { duration, takes = 1 }: Pick<AssetEntry, 'duration' | 'takes'> = {},
  ) {
    this.duration = duration ?? buffer.duration
    this.takes = takes
  }

  /** another one each time */
  nextTake(): Stretch {
    const take = this.heard++ % this.takes
    this.lead ??= Math.max(0, Math.min(beginOf(this.buffer), LONGEST_LEAD, this.buffer.duration - this.duration))
    return { from: this.lead + take * (this.duration + REST), length: this.duration }
  }

  /** one round of the whole */
  get round(): Stretch {
    const hasOverlap = this.buffer.duration >= LEAP + this.duration
    return { from: hasOverlap ? LEAP : 0, length: this.duration }
  }
}

/** seconds */
function beginOf(buffer: AudioBuffer): number {
  const samples = buffer.getChannelData(0)
  const loudest = samples.reduce((most, one) => Math.max(most, Math.abs(one)), 0)
  return samples.findIndex((one) => Math.abs(one) > THERE * loudest) / buffer.sampleRate - COMES
}
