// Mixes the instruments' lines: gives each its loudness and place, and adds the room's echo.
import { type Instrument, instruments, type Player } from '../../art/sounds/instruments'
import { loudnessOf, type Stereo } from './loudness'
import { type Orchestra, RATE } from './orchestra'
import type { Played } from './playing'
import { roomFor, withoutRumble } from './room'

/** the strokes of one instrument */
export interface Line {
  by: Player
  /** decibels in relation to the other lines */
  level: number
  strokes: readonly Played[]
}

/** seconds over which the loudness of blown tones is measured, and the share of its changes that is evened out */
const HEARS = 0.06
const EVENS = 0.6

/** Evens out the loudness of recorded blown tones, which swell and sink by chance. */
function steady(sound: Stereo, seconds: number): Stereo {
  const [left, right] = sound
  const share = 1 / (HEARS * RATE)
  let power = 0
  const heard = left.map((one, i) => {
    power += (one * one + (right[i] ?? 0) ** 2 - power) * share
    return Math.sqrt(power)
  })
  const held = heard.slice(0, Math.max(1, Math.round(seconds * RATE)))
  const usual = held.reduce((sum, one) => sum + one, 0) / held.length
  const gainAt = (i: number) => Math.min(2, Math.max(0.35, (usual / ((heard[i] ?? 0) + usual * 0.05)) ** EVENS))
  return sound.map((side) =>
    side.map((one, i) => one * gainAt(Math.min(i, held.length - 1)) * breathAt(i / RATE, seconds)),
  ) as unknown as Stereo
}

interface Mixed {
  /** the length of the whole in samples; longer tones continue at the beginning of a loop */
  length: number
  isLoop: boolean
  /** seconds of the room's echo */
  hall: number
}

const silence = (samples: number): Stereo => [new Float32Array(samples), new Float32Array(samples)]

/** a blown tone begins softly and fades before its end */
const breathAt = (time: number, seconds: number): number =>
  Math.min(1, 0.62 + time * 0.9, 0.8 + Math.max(0, seconds - time) * 0.5)

function add(to: Stereo, from: number, sound: Stereo, gains: readonly [number, number], isLoop = false): void {
  const length = to[0].length
  for (const n of [0, 1] as const) {
    const [side, own, gain] = [to[n], sound[n], gains[n]]
    const end = isLoop ? own.length : Math.min(own.length, length - from)
    for (let i = 0; i < end; i++) {
      const place = (from + i) % length
      side[place] = (side[place] ?? 0) + (own[i] ?? 0) * gain
    }
  }
}

/** Plays one line alone; gives it with the sample at which it begins. */
function playLine(orchestra: Orchestra, { by, strokes }: Line): [from: number, sound: Stereo] {
  const { isBlown } = instruments[by] as Instrument
  const sounds = strokes.map(({ at, gain, ...stroke }) => {
    const place = Math.round(at * RATE)
    return { place, gain: 10 ** (gain / 20), seconds: stroke.seconds, sound: orchestra.play(stroke) }
  })
  const from = Math.min(...sounds.map(({ place }) => place))
  const line = silence(Math.max(...sounds.map(({ place, sound }) => place + sound[0].length)) - from)
  for (const { place, gain, seconds, sound } of sounds) {
    add(line, place - from, isBlown ? steady(sound, seconds) : sound, [gain, gain])
  }
  return [from, line]
}

/** Mixes all lines with the room's echo. */
export function mix(orchestra: Orchestra, lines: readonly Line[], { length, isLoop, hall }: Mixed): Stereo {
  const [straight, thrown] = [silence(length), silence(length)]
  for (const line of lines.filter(({ strokes }) => strokes.length > 0)) {
    const { side, room } = instruments[line.by] as Instrument
    const [from, all] = playLine(orchestra, line)
    const sound = withoutRumble(all)
    const gain = 10 ** ((line.level - loudnessOf(sound, RATE) - 20) / 20)
    const sides = [gain * Math.min(1, 1 - side), gain * Math.min(1, 1 + side)] as const
    add(straight, from, sound, sides, isLoop)
    add(thrown, from, sound, [sides[0] * room, sides[1] * room], isLoop)
  }
  add(straight, 0, roomFor(thrown, hall), [1, 1], isLoop)
  return straight
}
