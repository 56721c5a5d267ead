// Adds a room's echo to the sound, and limits its loudness.
import { randomFrom } from '../../art/kit/svg'
import { convolve } from './fourier'
import type { Stereo } from './loudness'
import { RATE } from './orchestra'

const BEFORE = 0.018
/** seconds until the echo has its full strength */
const RISE = 0.012

/** The room's echo of a clap: it rises quickly, and then fades and gets darker. */
function answerOf(side: string, seconds: number): Float32Array {
  const random = randomFrom(`room ${side}`)
  const answer = new Float32Array(Math.ceil((BEFORE + seconds) * RATE))
  let [dull, energy] = [0, 0]
  for (let i = Math.ceil(BEFORE * RATE); i < answer.length; i++) {
    const time = i / RATE - BEFORE
    const bright = 0.75 * Math.exp((-2.2 * time) / seconds) + 0.06
    dull += (random() * 2 - 1 - dull) * bright
    const value = dull * Math.exp((-6.9 * time) / seconds) * Math.min(1, time / RISE)
    answer[i] = value
    energy += value * value
  }
  return answer.map((one) => one / Math.sqrt(energy))
}

/** the room's echo of a sound */
export const roomFor = ([left, right]: Stereo, seconds: number): Stereo => [
  convolve(left, answerOf('left', seconds)),
  convolve(right, answerOf('right', seconds)),
]

/** hertz; phones can't play lower tones, and other loudspeakers only rumble */
const LOWEST = 62

/** Removes tones that are too low to be heard. */
export function withoutRumble(sound: Stereo): Stereo {
  const turn = Math.tan((Math.PI * LOWEST) / RATE)
  const norm = 1 / (1 + Math.SQRT2 * turn + turn * turn)
  const [a1, a2] = [2 * (turn * turn - 1) * norm, (1 - Math.SQRT2 * turn + turn * turn) * norm]
  return sound.map((side) => {
    let [x1, x2, y1, y2] = [0, 0, 0, 0]
    return side.map((x) => {
      const y = (x - 2 * x1 + x2) * norm - a1 * y1 - a2 * y2
      ;[x2, x1, y2, y1] = [x1, x, y1, y]
      return y
    })
  }) as unknown as Stereo
}

const AHEAD = Math.round(0.004 * RATE)
const RECOVERS = 1 / (0.12 * RATE)

/** Turns the sound down shortly before moments that would be too loud. */
export function limited([left, right]: Stereo, ceiling: number): Stereo {
  const needed = left.map((one, i) => Math.min(1, ceiling / Math.max(Math.abs(one), Math.abs(right[i] ?? 0), 1e-9)))
  const gains = new Float32Array(needed.length)
  let gain = 1
  for (let i = 0; i < needed.length; i++) {
    let lowest = 1
    for (let ahead = i; ahead <= i + AHEAD; ahead++) {
      lowest = Math.min(lowest, needed[ahead] ?? 1)
    }
    gain = lowest < gain ? Math.max(lowest, gain - 2 / AHEAD) : Math.min(lowest, gain + RECOVERS)
    gains[i] = Math.min(gain, needed[i] ?? 1)
  }
  return [left.map((one, i) => one * (gains[i] ?? 1)), right.map((one, i) => one * (gains[i] ?? 1))]
}
