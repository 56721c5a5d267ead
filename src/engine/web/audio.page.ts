// Runs in the browser for browser.test.ts: a track that plays in a loop while something silences the page, and a crowd of
// sounds at once.
import type { Voice } from '../sound'
import { WebSpeaker } from './audio'
import { limiter } from './loudest'
import { Recording } from './recording'

const RATE = 32_000
const speaker = new WebSpeaker()
let music: Voice | undefined

export async function playInSilence(): Promise<void> {
  speaker.open()
  speaker.sleep()
  await new Promise((resolve) => setTimeout(resolve, 100))
  const silence = new Recording(speaker.open().createBuffer(1, 80_000, 8000))
  music ??= speaker.start(silence, { volume: 1, loop: true, position: 0 })
}

export const position = (): number | undefined => music?.position

/** the loudest moment of so many equal sounds that begin at once, each half as loud as can be */
export async function crowd(count: number): Promise<number> {
  const context = new OfflineAudioContext(1, RATE, RATE)
  const way = limiter(context, context.destination)
  for (let i = 0; i < count; i++) {
    const one = new OscillatorNode(context, { frequency: 440 })
    one.connect(new GainNode(context, { gain: 0.5 })).connect(way)
    one.start()
  }
  const heard = (await context.startRendering()).getChannelData(0)
  return heard.reduce((most, value) => Math.max(most, Math.abs(value)), 0)
}

/** The greatest step in the sound of a wave that begins and ends at its full height. */
export async function tick(end: 'pause' | 'stop'): Promise<number> {
  const own = new WebSpeaker()
  const context = own.open()
  const listener = new AnalyserNode(context, { fftSize: 32_768 })
  Object.defineProperty(context, 'destination', { value: listener })
  await context.resume()
  const heard = new Float32Array(listener.fftSize)
  const until = async (isSo: (now: number) => boolean) => {
    do {
      await new Promise((resolve) => setTimeout(resolve, 20))
      listener.getFloatTimeDomainData(heard)
    } while (!isSo(heard.at(-1) ?? 0))
  }
  const buffer = context.createBuffer(1, RATE, RATE)
  buffer.getChannelData(0).fill(0.5)
  const wave = own.start(new Recording(buffer), { volume: 1, loop: true, position: 0 })
  await until((now) => now > 0.35)
  wave[end]()
  await until((now) => now === 0)
  await context.close()
  return heard.reduce((most, one, i) => Math.max(most, Math.abs(one - (heard[i - 1] ?? one))), 0)
}

/**
 * The played parts of a packed sound: where takes begin behind the silence and echo of packing, and where a loop jumps back.
 */
export function stretches(): unknown {
  const buffer = new AudioBuffer({ length: 2 * RATE, sampleRate: RATE })
  const samples = buffer.getChannelData(0)
  samples.fill(0.01, 0.005 * RATE).fill(0.5, 0.03 * RATE)
  const blow = new Recording(buffer, { duration: 0.5, takes: 2 })
  const takes = [blow.nextTake(), blow.nextTake(), blow.nextTake()].map(({ from }) => from.toFixed(3))
  return [takes, new Recording(buffer, { duration: 1.6 }).round, new Recording(buffer).round]
}
