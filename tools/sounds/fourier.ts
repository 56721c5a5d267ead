// Calculates the frequencies of samples, and the echo of rooms by way of them.

/** Transforms the arrays in place; their length must be a power of two. */
export function transform(real: Float64Array, imaginary: Float64Array, isBack = false): void {
  const size = real.length
  // Puts each value at its index with the bits reversed, which the joining below needs. `j` counts
  // up from the highest bit: for size 8, i = 1, 2, 3 gives j = 4, 2, 6.
  for (let i = 1, j = 0; i < size; i++) {
    let bit = size >> 1
    for (; j & bit; bit >>= 1) {
      j ^= bit
    }
    j ^= bit
    // Swaps each pair once; a second swap would undo the first.
    if (i < j) {
      swap(real, i, j)
      swap(imaginary, i, j)
    }
  }
  // Widths must grow from 2, because each pass joins halves that the pass before has finished.
  for (let width = 2; width <= size; width *= 2) {
    join(real, imaginary, width, ((isBack ? 2 : -2) * Math.PI) / width)
  }
  if (isBack) {
    // Without this division, going there and back would multiply the values by `size`.
    for (let i = 0; i < size; i++) {
      real[i] = (real[i] ?? 0) / size
      imaginary[i] = (imaginary[i] ?? 0) / size
    }
  }
}

function swap(list: Float64Array, i: number, j: number): void {
  const kept = list[i] ?? 0
  list[i] = list[j] ?? 0
  list[j] = kept
}

/** joins neighbouring halves of this width */
function join(real: Float64Array, imaginary: Float64Array, width: number, angle: number): void {
  const half = width / 2
  for (let k = 0; k < half; k++) {
    const [cos, sin] = [Math.cos(angle * k), Math.sin(angle * k)]
    for (let i = k; i < real.length; i += width) {
      const [a, b] = [real[i + half] ?? 0, imaginary[i + half] ?? 0]
      const [x, y] = [a * cos - b * sin, a * sin + b * cos]
      // Read before the writes below, because both results need the old values.
      const [u, v] = [real[i] ?? 0, imaginary[i] ?? 0]
      real[i] = u + x
      imaginary[i] = v + y
      real[i + half] = u - x
      imaginary[i + half] = v - y
    }
  }
}

/** Gives the sound in a room whose echo of a clap is `answer`. */
export function convolve(sound: Float32Array, answer: Float32Array): Float32Array {
  // At least twice the answer's length, as a power of two for `transform`. An answer of 3 samples
  // gives size 8 and step 5: a piece of 5 rings for 7 samples, so its end can't wrap round onto
  // its beginning.
  const size = 2 ** Math.ceil(Math.log2(answer.length * 2))
  const step = size - answer.length
  const heard = new Float32Array(sound.length + answer.length)
  const [roomReal, roomImaginary] = [
    Float64Array.from({ length: size }, (_, i) => answer[i] ?? 0),
    new Float64Array(size),
  ]
  transform(roomReal, roomImaginary)
  for (let from = 0; from < sound.length; from += step) {
    const piece = sound.subarray(from, from + step)
    const [real, imaginary] = [new Float64Array(size), new Float64Array(size)]
    // The rest stays zero, as space for the echo.
    real.set(piece)
    transform(real, imaginary)
    for (let i = 0; i < size; i++) {
      // Multiplying the frequencies as complex numbers applies the echo to the whole piece at
      // once.
      const [a, b, c, d] = [real[i] ?? 0, imaginary[i] ?? 0, roomReal[i] ?? 0, roomImaginary[i] ?? 0]
      real[i] = a * c - b * d
      imaginary[i] = a * d + b * c
    }
    transform(real, imaginary, true)
    const end = Math.min(piece.length + answer.length, heard.length - from)
    for (let i = 0; i < end; i++) {
      // Added, not set, because a piece's echo reaches into the next one: with step 5 and an
      // answer of 3, samples 5 to 7 get parts of both.
      heard[from + i] = (heard[from + i] ?? 0) + (real[i] ?? 0)
    }
  }
  return heard
}
