// Turns written notes into strokes: adds ornaments, accents, and small errors of time.
import { randomFrom } from '../../art/kit/svg'
import { type Instrument, instruments } from '../../art/sounds/instruments'
import { read, type Tone } from '../../art/sounds/notation'
import type { Part } from '../../art/sounds/piece'
import { CHORDS, type Chord, keyOf, stepFrom } from '../../art/sounds/scale'
import type { Stroke } from './orchestra'

/** a stroke with its time, and its decibels in relation to the first stroke of the line */
export interface Played extends Stroke {
  at: number
  gain: number
}

type Line = Pick<Part, 'by' | 'octave' | 'swell'>

/** seconds */
const GRACE = 0.075
const RUN = 0.05
const RUN_TONES = 5
const STRUM = 0.014
const TREMOLO = 0.085
const LATE = 0.007
const SHORTEST = 0.06

const ACCENTS: { readonly [ornament: string]: number } = { '>': 12, '(': -16 }
const PLAIN = 84

type Bends = NonNullable<Stroke['bends']>

/** a vibrato around the key, which begins after a while */
function trembling(from: number, seconds: number, depth: number): Bends {
  const waves = Math.max(0, Math.floor((seconds - from) * 10.6))
  return Array.from({ length: waves }, (_, i) => [
    from + i / 10.6,
    (i % 2 === 0 ? 1 : -1) * depth * Math.min(1, (i + 1) / 4),
  ])
}

function bendsOf(ornaments: string, key: number, seconds: number, isBlown: boolean): Bends {
  const below = stepFrom(key, -1) - key
  const bends: [number, number][] = ornaments.includes('/')
    ? [
        [0, below],
        [0.05, below],
        [0.15, 0],
      ]
    : [[0, 0]]
  if (ornaments.includes('~')) {
    bends.push(...(trembling(isBlown ? 0.3 : 0.22, seconds - 0.1, isBlown ? 0.22 : 0.3) as [number, number][]))
  } else if (isBlown && seconds > 0.8) {
    bends.push(...(trembling(0.4, seconds - 0.1, 0.1) as [number, number][]))
  }
  bends.push([Math.max(0.2, seconds - 0.22), 0])
  if (ornaments.includes('\\')) {
    bends.push([seconds, below])
  }
  return bends
}

/** Plays one line. `timeOf` gives the time of a beat, `chords` the strings of a chord. */
export class Playing {
  private readonly random

  constructor(
    name: string,
    private readonly timeOf: (beat: number) => number,
  ) {
    this.random = randomFrom(name)
  }

  private tune(line: Line, text: string, from: number): Played[] {
    const { strokes } = instruments[line.by] as Instrument
    const { tones, beats } = read(text)
    return tones.flatMap((tone) =>
      this.played(
        line,
        tone,
        from,
        tone.at / beats,
        (digit) => strokes?.[digit] ?? keyOf(digit, tone.octave + (line.octave ?? 0)),
      ),
    )
  }

  /** plays a part in its section */
  part(part: Part, chords: readonly Chord[], from = 0): Played[] {
    const tune = part.tune === undefined ? [] : this.tune(part, part.tune, from)
    return part.figure === undefined ? tune : [...tune, ...this.figure(part, part.figure, chords, from)]
  }

  /** plucks the strings of one chord after another, a bar each */
  private figure(line: Line, text: string, chords: readonly Chord[], from: number): Played[] {
    const bars = text.split('|')
    return chords.flatMap((chord, bar) =>
      read(bars[bar % bars.length] ?? '').tones.flatMap((tone) =>
        this.played(line, tone, from + bar * 4, bar / chords.length, (digit) => {
          const { strokes } = instruments[line.by] as Instrument
          return strokes?.[digit] ?? (CHORDS[chord][digit - 1] ?? 60) + 12 * (tone.octave + (line.octave ?? 0))
        }),
      ),
    )
  }

  private played(line: Line, tone: Tone, from: number, share: number, keyOf: (digit: number) => number): Played[] {
    const { by, swell = 0 } = line
    const at = this.timeOf(from + tone.at)
    const lasts = Math.max(SHORTEST, this.timeOf(from + tone.at + tone.beats) - at)
    return tone.digits.flatMap((digit, string) => {
      const key = keyOf(digit)
      const velocity = this.velocityFor(tone, from, key)
      const begins = Math.max(0, at + string * STRUM + (this.random() + this.random() - 1) * LATE)
      return this.ornamented({ by, gain: swell * share, at: begins, key, velocity, seconds: lasts }, tone.ornaments)
    })
  }

  private velocityFor({ at, ornaments }: Tone, from: number, key: number): number {
    const beat = (from + at) % 4
    const weight = beat === 0 ? 7 : beat === 2 ? 3 : beat % 1 === 0 ? 0 : -5
    const accent = [...ornaments].reduce((sum, one) => sum + (ACCENTS[one] ?? 0), 0)
    const wanted = PLAIN + weight + accent + (key - 69) * 0.3 + (this.random() - 0.5) * 10
    return Math.min(122, Math.max(24, Math.round(wanted / 3) * 3))
  }

  private ornamented(stroke: Played, ornaments: string): Played[] {
    const { by, key, seconds, velocity } = stroke
    const { ring = 0, isBlown = false, strokes } = instruments[by] as Instrument
    if (ornaments.includes('*')) {
      return this.tremolo(stroke)
    }
    const before: Played[] = []
    let late = 0
    if (ornaments.includes('^')) {
      late = GRACE
      before.push({ ...stroke, key: stepFrom(key, 1), seconds: GRACE + 0.03, velocity: velocity - 9 })
    }
    if (ornaments.includes('{')) {
      for (let i = RUN_TONES; i > 0; i--) {
        const at = Math.max(0, stroke.at - i * RUN)
        before.push({ ...stroke, at, key: stepFrom(key, -i), seconds: RUN + ring / 2, velocity: velocity - 9 - 3 * i })
      }
    }
    // blown tones end a little earlier, because the player breathes before the next one
    const held = Math.round((seconds - late + ring - (isBlown ? 0.03 : 0)) * 20) / 20
    const bends = strokes ? undefined : bendsOf(ornaments, key, held, isBlown)
    return [...before, { ...stroke, at: stroke.at + late, seconds: Math.max(SHORTEST, held), bends }]
  }

  /** a tremolo that grows louder to its end */
  private tremolo(stroke: Played): Played[] {
    const count = Math.max(2, Math.round(stroke.seconds / TREMOLO))
    return Array.from({ length: count }, (_, i) => ({
      ...stroke,
      at: stroke.at + (i * stroke.seconds) / count + this.random() * 0.004,
      seconds: 0.3,
      velocity: Math.round((stroke.velocity - 24 + 14 * (i / count) + (i % 2) * -6) / 3) * 3,
    }))
  }
}
