// Draws the frequencies of a sound: time runs to the right, each line is a half tone, and loud tones are bright.
import sharp from 'sharp'
import { transform } from './fourier'
import type { Stereo } from './loudness'

const SIZE = 4096
const LOWEST = 36
const KEYS = 84
/** lines of the picture for each half tone */
const FINE = 6
/** decibels from black to white */
const RANGE = 70

const hertzOf = (key: number): number => 440 * 2 ** ((key - 69) / 12)

/** the strength of each line at one moment */
function columnAt(samples: Float32Array, from: number, rate: number): Float64Array {
  const real = Float64Array.from({ length: SIZE }, (_, i) => {
    const window = 0.5 - 0.5 * Math.cos((2 * Math.PI * i) / SIZE)
    return (samples[from + i - SIZE / 2] ?? 0) * window
  })
  const imaginary = new Float64Array(SIZE)
  transform(real, imaginary)
  return Float64Array.from({ length: KEYS * FINE }, (_, line) => {
    const place = (hertzOf(LOWEST + line / FINE) * SIZE) / rate
    const bin = Math.min(SIZE / 2 - 1, Math.round(place))
    return 20 * Math.log10(Math.hypot(real[bin] ?? 0, imaginary[bin] ?? 0) / (SIZE / 4) + 1e-9)
  })
}

const shade = (level: number): readonly [number, number, number] => {
  const value = Math.min(1, Math.max(0, 1 + (level + 20) / RANGE))
  const part = (one: number) => Math.round(255 * Math.min(1, Math.max(0, one)))
  return [part(value * 1.6), part(value * 2 - 0.8), part(value < 0.5 ? value * 1.2 : value * 2.4 - 1.4)]
}

export async function picture([left, right]: Stereo, rate: number, width: number, file: string): Promise<void> {
  const both = left.map((one, i) => (one + (right[i] ?? 0)) / 2)
  const height = KEYS * FINE
  const pixels = Buffer.alloc(width * height * 3)
  for (let x = 0; x < width; x++) {
    columnAt(both, Math.round((x * both.length) / width), rate).forEach((level, line) => {
      pixels.set(shade(level), ((height - 1 - line) * width + x) * 3)
    })
  }
  await sharp(pixels, { raw: { width, height, channels: 3 } })
    .png()
    .toFile(file)
}
