// Writes sounds in a format that every phone can play, and the list in which the game finds them.
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import path from 'node:path'
import { createMp3Encoder } from 'wasm-media-encoders'
import type { AssetEntry, AssetList } from '../../src/engine'
import { RATE } from './orchestra'

const FOLDER = 'assets'
export const LIST = `${FOLDER}/audio.json`

/** kilobits a second */
const BITRATES: { readonly [folder: string]: number } = { music: 64, ui: 40, voice: 32 }

export const soundList = (): AssetList => JSON.parse(readFileSync(LIST, 'utf8'))
export const soundFile = (file: string): Buffer => readFileSync(path.join(FOLDER, 'audio', file))

export async function packed(sides: readonly Float32Array[], bitrate: number): Promise<Buffer> {
  const encoder = await createMp3Encoder()
  encoder.configure({ sampleRate: RATE, channels: sides.length === 2 ? 2 : 1, bitrate: bitrate as 64 })
  // copied, because the next call overwrites the result
  const begin = Buffer.from(encoder.encode(sides as Float32Array[]))
  return Buffer.concat([begin, encoder.finalize()])
}

/** `name` counts from the bundle: music/bg_main */
export async function saveSound(
  name: string,
  sides: readonly Float32Array[],
  entry: Pick<AssetEntry, 'duration' | 'takes'>,
): Promise<void> {
  const folder = name.slice(0, name.indexOf('/'))
  const file = `${name}.mp3`
  const target = path.join(FOLDER, 'audio', file)
  mkdirSync(path.dirname(target), { recursive: true })
  writeFileSync(target, await packed(sides, BITRATES[folder] ?? 64))
  const { assets } = soundList()
  const all = { ...assets, [name]: { kind: 'sound', file, ...entry } }
  const sorted = Object.fromEntries(Object.entries(all).sort(([a], [b]) => a.localeCompare(b)))
  writeFileSync(LIST, `${JSON.stringify({ assets: sorted }, undefined, 1)}\n`)
}
