// Measures loudness as people hear it: low tones count less, high ones a little more (ITU-R BS.1770).

export type Stereo = readonly [left: Float32Array, right: Float32Array]

type Filter = readonly [b0: number, b1: number, b2: number, a1: number, a2: number]

/** the two filters of the standard for any sampling rate: one raises high tones, one removes low ones */
function earAt(rate: number): readonly [Filter, Filter] {
  const shelf = Math.tan((Math.PI * 1681.97) / rate)
  const [top, quality, lift] = [10 ** (3.99984 / 20), 0.70718, 10 ** ((3.99984 * 0.499667) / 20)]
  const norm = 1 + shelf / quality + shelf * shelf
  const high: Filter = [
    (top + (lift * shelf) / quality + shelf * shelf) / norm,
    (2 * (shelf * shelf - top)) / norm,
    (top - (lift * shelf) / quality + shelf * shelf) / norm,
    (2 * (shelf * shelf - 1)) / norm,
    (1 - shelf / quality + shelf * shelf) / norm,
  ]
  const cut = Math.tan((Math.PI * 38.1355) / rate)
  const under = 1 + cut / 0.500327 + cut * cut
  return [high, [1, -2, 1, (2 * (cut * cut - 1)) / under, (1 - cut / 0.500327 + cut * cut) / under]]
}

function filtered(samples: Float32Array, [b0, b1, b2, a1, a2]: Filter): Float32Array {
  let [x1, x2, y1, y2] = [0, 0, 0, 0]
  return samples.map((x) => {
    const y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2
    ;[x2, x1, y2, y1] = [x1, x, y1, y]
    return y
  })
}

const decibels = (power: number): number => 10 * Math.log10(power + 1e-12) - 0.691

/** the loudness of each stretch of so many seconds, one every `step` */
export function curve(sound: Stereo, rate: number, seconds = 0.4, step = 0.1): number[] {
  const ear = earAt(rate)
  const sides = sound.map((side) => filtered(filtered(side, ear[0]), ear[1]))
  const width = Math.round(Math.min(seconds * rate, sound[0].length))
  const found: number[] = []
  for (let from = 0; from + width <= sound[0].length; from += Math.round(step * rate)) {
    const power = sides.reduce((sum, side) => {
      let own = 0
      for (let i = from; i < from + width; i++) {
        own += (side[i] ?? 0) ** 2
      }
      return sum + own / width
    }, 0)
    found.push(decibels(power))
  }
  return found
}

const mean = (list: readonly number[]): number =>
  10 * Math.log10(list.reduce((sum, one) => sum + 10 ** (one / 10), 0) / Math.max(1, list.length) + 1e-12)

/** the loudness of a piece of music, without parts that are much softer than the rest */
export function loudnessOf(sound: Stereo, rate: number): number {
  const heard = curve(sound, rate).filter((one) => one > -70)
  const gate = mean(heard) - 10
  return mean(heard.filter((one) => one > gate))
}

/** the loudness of a short sound at its loudest moment */
export const strikeOf = (sound: Stereo, rate: number): number => Math.max(...curve(sound, rate, 0.2, 0.02))

export const peakOf = (sound: Stereo): number =>
  Math.max(...sound.map((side) => side.reduce((most, one) => Math.max(most, Math.abs(one)), 0)))
