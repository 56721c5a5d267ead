// Measures faults that a listener would hear.
import { transform } from './fourier'

/** samples that are averaged, because low frequencies show whether sounds are alike */
const TOGETHER = 4
const SIZE = 65_536

/** The frequencies of a sound, with a low resolution and at a common loudness, for comparison. */
export function trace(samples: Float32Array): readonly [real: Float64Array, imaginary: Float64Array] {
  const [real, imaginary] = [new Float64Array(SIZE), new Float64Array(SIZE)]
  const length = Math.min(samples.length, (SIZE / 2) * TOGETHER)
  for (let i = 0; i < length; i++) {
    const place = Math.floor(i / TOGETHER)
    real[place] = (real[place] ?? 0) + (samples[i] ?? 0)
  }
  const energy = Math.sqrt(real.reduce((sum, one) => sum + one * one, 1e-12))
  const even = real.map((one) => one / energy)
  transform(even, imaginary)
  return [even, imaginary]
}

/** The likeness of two sounds at their best position: 1 for the same sound. */
export function likeness([a, b]: ReturnType<typeof trace>, [c, d]: ReturnType<typeof trace>): number {
  const real = a.map((one, i) => one * (c[i] ?? 0) + (b[i] ?? 0) * (d[i] ?? 0))
  const imaginary = a.map((one, i) => (b[i] ?? 0) * (c[i] ?? 0) - one * (d[i] ?? 0))
  transform(real, imaginary, true)
  return real.reduce((most, one) => Math.max(most, Math.abs(one)), 0)
}

/** seconds until the sound reaches a fifth of its greatest strength */
export function lateness(samples: Float32Array, rate: number): number {
  const loudest = samples.reduce((most, one) => Math.max(most, Math.abs(one)), 0)
  return samples.findIndex((one) => Math.abs(one) >= loudest / 5) / rate
}

const ENDS = 0.004

/** the strength of the last moment: more than some thousandths are heard as a click */
export const cutOff = (samples: Float32Array, rate: number): number =>
  samples.subarray(-Math.round(ENDS * rate)).reduce((most, one) => Math.max(most, Math.abs(one)), 0)

/** The difference between a loop's sound after the jump back and its sound one round later, as a share. */
export function seam(samples: Float32Array, rate: number, duration: number, at: number, seconds = 0.2): number {
  const [from, length, round] = [Math.round(at * rate), Math.round(seconds * rate), Math.round(duration * rate)]
  let [apart, whole] = [0, 1e-9]
  for (let i = from; i < from + length; i++) {
    apart += ((samples[i] ?? 0) - (samples[i + round] ?? 0)) ** 2
    whole += (samples[i] ?? 0) ** 2
  }
  return Math.sqrt(apart / whole)
}
