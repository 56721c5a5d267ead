// Music as every phone can play it, in an eighth of the room that it takes unpacked.
import { createMp3Encoder } from 'wasm-media-encoders'

/** thousand bits a second: enough for plucked strings at this rate */
const BITRATE = 16
const FRAME = 576
/** samples of silence that packing puts before the music */
const LEAD = 1105
/** and how softly it ends before its last frame */
const FADE = 400

/** The piece gets no longer than it was, so that it goes on in time when it begins again. */
function fitted(samples) {
  const whole = Math.floor(samples.length / FRAME) * FRAME
  const cut = samples.slice(0, whole - LEAD - FRAME / 2)
  for (let i = 0; i < FADE; i++) {
    cut[cut.length - 1 - i] *= i / FADE
  }
  return cut
}

export async function mp3({ samples, rate }) {
  const encoder = await createMp3Encoder()
  encoder.configure({ sampleRate: rate, channels: 1, bitrate: BITRATE })
  // what it gives is overwritten by the next call
  const begin = Buffer.from(encoder.encode([fitted(samples)]))
  return Buffer.concat([begin, encoder.finalize()])
}
