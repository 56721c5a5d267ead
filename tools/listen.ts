// Measures the sounds of the game, from the files that players get:
//   npm run listen                        all sounds: loudness, peaks, ends, seams, and sounds that are too much alike
//   npm run listen -- bg_main fight_      sounds with one of these texts in their names, with a picture of each in shots/
//   npm run listen -- tones               the difference between each tone of each instrument and its key
import { mkdirSync } from 'node:fs'
import { instruments, type Player } from '../art/sounds/instruments'
import type { AssetEntry } from '../src/engine'
import { Recording } from '../src/engine/web/recording'
import { soundFile, soundList } from './sounds/files'
import { cutOff, lateness, likeness, seam, trace } from './sounds/hearing'
import { curve, loudnessOf, peakOf, type Stereo, strikeOf } from './sounds/loudness'
import { Orchestra, offKey, packageOf } from './sounds/orchestra'
import { picture } from './sounds/picture'

const ALIKE = 0.9
const SEAM_AT = 0.15

interface Decoder {
  readonly ready: Promise<void>
  decode(bytes: Uint8Array): { channelData: Float32Array[]; sampleRate: number }
  reset(): Promise<void>
}

const short = (value: number, digits = 1): string => value.toFixed(digits)

async function tones(): Promise<void> {
  const orchestra = await Orchestra.open()
  for (const by of Object.keys(instruments).filter((one) => !('strokes' in instruments[one as Player])) as Player[]) {
    const off = [48, 55, 62, 67, 71, 74, 79, 83].map(
      (key) => `${key}: ${short(offKey({ by, key }, orchestra.play({ by, key, velocity: 90, seconds: 1.5 })))}`,
    )
    console.log(by.padEnd(10), off.join('  '))
  }
}

async function decoderOf(): Promise<Decoder> {
  const { MPEGDecoder } = await packageOf<{ MPEGDecoder: new () => Decoder }>('mpg123-decoder', 'index.js')
  const decoder = new MPEGDecoder()
  await decoder.ready
  return decoder
}

/** Gives the parts of a file that the game plays, take by take. */
function playedOf(samples: Float32Array, rate: number, entry: AssetEntry): Float32Array[] {
  const buffer = { duration: samples.length / rate, sampleRate: rate, getChannelData: () => samples }
  const recording = new Recording(buffer as unknown as AudioBuffer, entry)
  return Array.from({ length: entry.takes ?? 1 }, () => {
    const { from, length } = recording.nextTake()
    return samples.subarray(Math.round(from * rate), Math.round((from + length) * rate))
  })
}

/** the highest of all takes */
const most = (takes: readonly Float32Array[], measure: (take: Float32Array) => number): number =>
  Math.max(...takes.map(measure))

const wanted = process.argv.slice(2)
if (wanted.includes('tones')) {
  await tones()
  process.exit()
}

const decoder = await decoderOf()
const heard: [name: string, trace: ReturnType<typeof trace>][] = []
for (const [name, entry] of Object.entries(soundList().assets)) {
  const { file, duration = 0, takes = 1 } = entry
  if (wanted.length > 0 && !wanted.some((one) => name.includes(one))) {
    continue
  }
  await decoder.reset()
  const { channelData, sampleRate } = decoder.decode(soundFile(file))
  const [left = new Float32Array(), right = left] = channelData
  const sound: Stereo = [left, right]
  const isLoop = name.startsWith('music/')
  const played = isLoop ? [] : playedOf(left, sampleRate, entry)
  const loud = isLoop ? loudnessOf(sound, sampleRate) : most(played, (take) => strikeOf([take, take], sampleRate))
  const edges = isLoop
    ? `seam ${short(seam(left, sampleRate, duration, SEAM_AT), 3)}`
    : `attack after ${short(1000 * most(played, (take) => lateness(take, sampleRate)), 0)} ms  ` +
      `end ${short(
        most(played, (take) => cutOff(take, sampleRate)),
        4,
      )}`
  const peak = 20 * Math.log10(peakOf(sound))
  console.log(
    `${name.padEnd(28)} ${short(duration)} s x${takes}  ${short(loud)} LUFS  peak ${short(peak)} dB  ${edges}`,
  )
  if (isLoop) {
    console.log(`  every 4 s: ${curve(sound, sampleRate, 4, 4).map(Math.round).join(' ')}`)
  } else {
    heard.push([name, trace(left)])
  }
  if (wanted.length > 0) {
    mkdirSync('shots', { recursive: true })
    await picture(sound, sampleRate, isLoop ? 1600 : 400, `shots/${name.replace('/', '-')}.png`)
  }
}

for (const [i, [name, own]] of heard.entries()) {
  for (const [other, its] of heard.slice(i + 1)) {
    const share = likeness(own, its)
    if (share > ALIKE) {
      console.log(`${name} and ${other} are alike: ${short(share, 2)}`)
    }
  }
}
