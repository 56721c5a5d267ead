// Where assets come from, and how bytes become pictures, sounds and fonts.
import type { Picture } from '../render'
import type { FrameShape, Insets } from './SpriteFrame'

export type AssetKind =
  'image' | 'atlas' | 'prefab' | 'json' | 'text' | 'binary' | 'sound' | 'font' | 'bitmapFont' | 'skeleton' | 'tiledMap'

export interface AssetEntry {
  kind: AssetKind
  /** inside the bundle; 'pack.json#name' is one entry of a file that holds many; '*' stands for the asset's own path */
  file: string
  /** of an image or atlas page, known before it is loaded */
  size?: readonly [number, number]
  insets?: Insets
  full?: readonly [number, number]
  offset?: readonly [number, number]
  /** of an atlas: its pictures by name, or as a release has them, see frames.ts */
  frames?: Record<string, FrameShape> | string
  /** of an atlas: others that hold more pictures of its folder */
  more?: readonly string[]
  /** of a bitmap font: its picture, a path of the same bundle */
  image?: string
  /** of a sound, in seconds; of a loop until it begins anew, of one with several takes that of each */
  duration?: number
  /** of a sound that is heard again and again: its file holds so many, with a little silence between, to be played in turn */
  takes?: number
  /** of a skeleton with several: the one that it wears */
  skin?: string
}

/** the assets of a bundle, by path without an ending */
export interface AssetList {
  assets: Record<string, AssetEntry>
  /** the kind and file of assets that the list doesn't have; a file without '*' serves for all of them */
  any?: Pick<AssetEntry, 'kind' | 'file' | 'size'>
}

/** `isAnew`: the file that came before can't be used, so caches are bypassed. */
export interface AssetSource {
  /** rejects when there is no such bundle */
  list(bundle: string): Promise<AssetList>
  read(bundle: string, file: string, isAnew?: boolean): Promise<Uint8Array>
  /** from an http or https address */
  fetch(url: string, isAnew?: boolean): Promise<Uint8Array>
}

/** A file that doesn't come, however often its source asks. */
export class LostFile extends Error {}

/** People edit such files by hand: a mistake is told with the name of the file that has it. */
export function jsonOf(text: string, file: string): unknown {
  try {
    return JSON.parse(text)
  } catch (error) {
    throw new SyntaxError(`${file} is no JSON: ${(error as Error).message}`)
  }
}

/** Makes an object of files. If the files can't be used, it loads them anew and tries once more. */
export async function makeOfFiles<Made>(make: (isAnew: boolean) => Promise<Made>): Promise<Made> {
  try {
    return await make(false)
  } catch (error) {
    if (error instanceof LostFile) {
      throw error
    }
    return make(true)
  }
}

export interface DecodedPicture {
  picture: Picture
  /** logical size */
  width: number
  height: number
  /** of a picture that no list describes */
  insets?: Insets
}

/** Set by the browser part; without them pictures have a size, sounds a length, and nothing else. */
export interface Decoders {
  /** Decodes a picture and puts it on a texture page. `isMultiplied`: its colours are, by their alpha, in the file. */
  picture?(bytes: Uint8Array, name: string, isMultiplied?: boolean): Promise<DecodedPicture>
  dropPicture?(picture: Picture): void
  sound?(bytes: Uint8Array, entry: Pick<AssetEntry, 'duration' | 'takes'>): Promise<{ data: unknown; duration: number }>
  font?(family: string, bytes: Uint8Array): Promise<void>
}

export const decoders: Decoders = {}

/** assets that are there already: for tests */
export class MemorySource implements AssetSource {
  constructor(
    private readonly bundles: Record<string, AssetList> = {},
    /** by bundle and file, as in 'resources/a.json', or by address */
    private readonly files: Record<string, string | Uint8Array> = {},
  ) {}

  async list(bundle: string): Promise<AssetList> {
    const list = this.bundles[bundle]
    if (list === undefined) {
      throw new Error(`no bundle "${bundle}"`)
    }
    return list
  }

  read(bundle: string, file: string): Promise<Uint8Array> {
    return this.fetch(`${bundle}/${file}`)
  }

  async fetch(name: string): Promise<Uint8Array> {
    const file = this.files[name]
    if (file === undefined) {
      throw new Error(`no file "${name}"`)
    }
    return typeof file === 'string' ? new TextEncoder().encode(file) : file
  }
}
