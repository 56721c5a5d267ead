// Measures how far a sound is from its right pitch.

const SPAN = 60
const STEP = 3
const PARTIALS = [1, 2, 3] as const

/** strength of one frequency */
function strengthAt(samples: Float32Array, hertz: number, rate: number): number {
  const turn = (2 * Math.PI * hertz) / rate
  const [cos, sin] = [Math.cos(turn), Math.sin(turn)]
  let [real, imaginary, x, y] = [0, 0, 1, 0]
  for (const sample of samples) {
    real += sample * x
    imaginary += sample * y
    ;[x, y] = [x * cos - y * sin, x * sin + y * cos]
  }
  return Math.hypot(real, imaginary)
}

const windowed = (samples: Float32Array): Float32Array =>
  samples.map((one, i) => one * (0.5 - 0.5 * Math.cos((2 * Math.PI * i) / samples.length)))

/** The error in hundredths of a half tone; `samples` is a part in which the tone is steady. */
export function centsOff(samples: Float32Array, hertz: number, rate: number): number {
  const heard = windowed(samples)
  const at = (cents: number): number =>
    PARTIALS.reduce((sum, partial) => sum + strengthAt(heard, hertz * partial * 2 ** (cents / 1200), rate) ** 2, 0)
  const steps = Array.from({ length: (2 * SPAN) / STEP + 1 }, (_, i) => at(i * STEP - SPAN))
  const best = steps.indexOf(Math.max(...steps))
  const [before = 0, top = 0, after = 0] = [steps[best - 1], steps[best], steps[best + 1]]
  const bow = before - 2 * top + after
  return best * STEP - SPAN + (bow === 0 ? 0 : ((before - after) / (2 * bow)) * STEP)
}

const MOMENT = 0.1

/** The same for a tone with vibrato: the middle between its highest and lowest pitch. */
export function centreOf(samples: Float32Array, hertz: number, rate: number): number {
  const moments = Array.from({ length: 20 }, (_, i) => {
    const from = Math.round((0.3 + (i * MOMENT) / 2) * rate)
    return centsOff(samples.subarray(from, from + MOMENT * rate), hertz, rate)
  })
  return moments.reduce((sum, one) => sum + one, 0) / moments.length
}
