// Makes assets out of files, one reader for each kind.
import type { Asset } from './Asset'
import { readBitmapFont } from './BitmapFont'
import type { Bundle } from './Bundle'
import { framesOf } from './frames'
import { AudioClip, BinaryAsset, FontAsset, JsonAsset, TextAsset } from './kinds'
import { Atlas, type Insets, SpriteFrame, Texture } from './SpriteFrame'
import { type AssetEntry, type AssetKind, decoders, makeOfFiles } from './source'

/** the input of a reader */
export interface Raw {
  /** path in the bundle, or address */
  name: string
  /** inside the bundle; none for those from an address */
  file?: string
  entry: AssetEntry
  /** other assets come from here; none for those from an address */
  bundle: Bundle | null
  bytes(): Promise<Uint8Array>
  text(): Promise<string>
  json(): Promise<unknown>
  /** another file that lies in the same folder */
  beside?(file: string): Promise<Uint8Array>
}

export type Reader = (raw: Raw) => Promise<Asset>

const UNKNOWN_SIZE = [1, 1] as const

/** width and height as a PNG file says them at its beginning */
function sizeInside(bytes: Uint8Array): readonly [number, number] {
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength)
  const isPng = bytes.length >= 24 && view.getUint32(0) === 0x89504e47
  return isPng ? [view.getUint32(16), view.getUint32(20)] : UNKNOWN_SIZE
}

async function readTexture({ name, entry, bytes }: Raw): Promise<{ texture: Texture; insets?: Insets }> {
  if (decoders.picture === undefined) {
    const [width, height] = entry.size ?? sizeInside(await bytes())
    return { texture: new Texture(width, height) }
  }
  const { picture, insets, ...decoded } = await decoders.picture(await bytes(), name)
  // a page with finer pixels still counts in logical ones
  const [width, height] = entry.size ?? [decoded.width, decoded.height]
  return { texture: new Texture(width, height, picture, (gone) => decoders.dropPicture?.(gone)), insets }
}

const readers = new Map<AssetKind, Reader>([
  [
    'image',
    async (raw) => {
      const { full, offset } = raw.entry
      const { texture, insets } = await readTexture(raw)
      return new SpriteFrame(texture, { insets: raw.entry.insets ?? insets, full, offset })
    },
  ],
  [
    'atlas',
    async (raw) => {
      const { texture } = await readTexture(raw)
      const frames = Object.entries(framesOf(raw.entry))
      return new Atlas(new Map(frames.map(([name, shape]) => [name, new SpriteFrame(texture, shape)])))
    },
  ],
  ['json', async (raw) => new JsonAsset(await raw.json())],
  ['text', async (raw) => new TextAsset(await raw.text())],
  ['binary', async (raw) => new BinaryAsset(await raw.bytes())],
  [
    'sound',
    async ({ entry, bytes }) => {
      const { duration = 0 } = entry
      const sound = (await decoders.sound?.(await bytes(), entry)) ?? { duration, data: null }
      return new AudioClip(sound.duration, sound.data)
    },
  ],
  [
    'font',
    async ({ name, bytes }) => {
      const family = name.slice(name.lastIndexOf('/') + 1)
      await decoders.font?.(family, await bytes())
      return new FontAsset(family)
    },
  ],
  [
    'bitmapFont',
    async ({ entry, bundle, name, text }) => {
      // the picture comes last: while it waited for something, a view that closes could let it go
      const letters = await text()
      const frame = await bundle?.load(entry.image ?? name, SpriteFrame)
      if (frame === undefined) {
        throw new Error(`the bitmap font "${name}" has no picture`)
      }
      return readBitmapFont(letters, frame.texture)
    },
  ],
])

export function registerReader(kind: AssetKind, reader: Reader): void {
  readers.set(kind, reader)
}

export function readAsset(rawOf: (isAnew: boolean) => Raw): Promise<Asset> {
  return makeOfFiles(async (isAnew) => {
    const raw = rawOf(isAnew)
    const reader = readers.get(raw.entry.kind)
    if (reader === undefined) {
      throw new Error(`no reader for "${raw.entry.kind}"`)
    }
    return reader(raw)
  })
}
