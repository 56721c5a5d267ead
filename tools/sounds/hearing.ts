// What an ear would complain about, in numbers.
import { transform } from './fourier'

/** samples that are taken together: what makes sounds alike lies low */
const TOGETHER = 4
const SIZE = 65_536

/** A sound as it is compared: coarse, as strong as any other, by frequencies. */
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

/** How much two sounds have in common at their best place: 1 for the same one. */
export function likeness([a, b]: ReturnType<typeof trace>, [c, d]: ReturnType<typeof trace>): number {
  const real = a.map((one, i) => one * (c[i] ?? 0) + (b[i] ?? 0) * (d[i] ?? 0))
  const imaginary = a.map((one, i) => (b[i] ?? 0) * (c[i] ?? 0) - one * (d[i] ?? 0))
  transform(real, imaginary, true)
  return real.reduce((most, one) => Math.max(most, Math.abs(one)), 0)
}

/** seconds until a fifth of its strength is there */
export function lateness(samples: Float32Array, rate: number): number {
  const loudest = samples.reduce((most, one) => Math.max(most, Math.abs(one)), 0)
  return samples.findIndex((one) => Math.abs(one) >= loudest / 5) / rate
}

const ENDS = 0.004

/** what is left to hear in the last moment: more than a few thousandths are a click */
export const cutOff = (samples: Float32Array, rate: number): number =>
  samples.subarray(-Math.round(ENDS * rate)).reduce((most, one) => Math.max(most, Math.abs(one)), 0)

/** Share by which a loop is another after its leap: its sound there, and one round later. */
export function seam(samples: Float32Array, rate: number, duration: number, at: number, seconds = 0.2): number {
  const [from, length, round] = [Math.round(at * rate), Math.round(seconds * rate), Math.round(duration * rate)]
  let [apart, whole] = [0, 1e-9]
  for (let i = from; i < from + length; i++) {
    apart += ((samples[i] ?? 0) - (samples[i + round] ?? 0)) ** 2
    whole += (samples[i] ?? 0) ** 2
  }
  return Math.sqrt(apart / whole)
}
