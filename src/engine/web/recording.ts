// What a file of sound holds, and which piece of it is played. Packing puts a little silence before a sound, and browsers
// take away different amounts of it: so it is looked for.
import type { AssetEntry } from '../assets/source'

/** seconds that packing may add, and what counts as silence */
const LONGEST_LEAD = 0.05
const SILENT = 0.002
/** A loop's file begins a moment before the loop does, and sounds the same here as one round later. */
const LEAP = 0.1

export interface Stretch {
  /** seconds in the file */
  from: number
  length: number
}

export class Recording {
  readonly duration: number
  private readonly lead: number
  private readonly takes: number
  private heard = 0

  constructor(
    readonly buffer: AudioBuffer,
    { duration, takes = 1 }: Pick<AssetEntry, 'duration' | 'takes'> = {},
  ) {
    this.lead = duration === undefined ? 0 : leadOf(buffer)
    this.duration = duration ?? buffer.duration
    this.takes = takes
  }

  /** another one each time */
  nextTake(): Stretch {
    const take = this.heard++ % this.takes
    return { from: this.lead + take * this.duration, length: this.duration }
  }

  /** one round of the whole */
  get round(): Stretch {
    const hasOverlap = this.buffer.duration >= LEAP + this.duration
    return { from: hasOverlap ? LEAP : 0, length: this.duration }
  }
}

function leadOf(buffer: AudioBuffer): number {
  const begins = buffer.getChannelData(0).findIndex((one) => Math.abs(one) > SILENT)
  return Math.min(LONGEST_LEAD, Math.max(0, begins) / buffer.sampleRate)
}
