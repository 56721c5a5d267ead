// Assets over HTTP, and pictures out of their files.
import type { AssetList, AssetSource, DecodedPicture, Insets } from '../assets'
import type { Image, Pages, PictureSource } from './pages'

/** what the server says of a picture that no list describes: logical size, and borders for stretching */
interface PictureInfo {
  width: number
  height: number
  insets?: Insets
}

const infos = new WeakMap<Uint8Array, PictureInfo>()

const types = new WeakMap<Uint8Array, string>()

/** milliseconds before the next try when nothing answers: a phone loses its network for moments */
const PAUSES = [500, 2000]
/** from this status on it is the server's own trouble, which may pass */
const SERVER_FAILED = 500

interface Answer {
  response: Response
  bytes: Uint8Array
}

/** The file with it: the network may also go while it arrives. */
async function askOnce(url: string): Promise<Answer> {
  const response = await fetch(url)
  if (response.status >= SERVER_FAILED) {
    throw new Error(`${response.status} for ${url}`)
  }
  return { response, bytes: new Uint8Array(await response.arrayBuffer()) }
}

async function ask(url: string): Promise<Answer> {
  for (const pause of PAUSES) {
    try {
      return await askOnce(url)
    } catch {
      await new Promise((goOn) => setTimeout(goOn, pause))
    }
  }
  return askOnce(url)
}

async function get(url: string): Promise<Uint8Array> {
  const { response, bytes } = await ask(url)
  if (!response.ok) {
    throw new Error(`${response.status} for ${url}`)
  }
  const info = response.headers.get('x-picture')
  if (info !== null) {
    infos.set(bytes, JSON.parse(info) as PictureInfo)
  }
  types.set(bytes, response.headers.get('content-type') ?? '')
  return bytes
}

/** Bundles lie below one address: the list as "name.json", the files in the folder "name". */
export class HttpSource implements AssetSource {
  constructor(private readonly base: string) {}

  async list(bundle: string): Promise<AssetList> {
    return JSON.parse(new TextDecoder().decode(await get(`${this.base}${bundle}.json`))) as AssetList
  }

  read(bundle: string, file: string): Promise<Uint8Array> {
    const path = encodeURI(file).replace(/#/g, '%23').replace(/^\/+/, '')
    return get(`${this.base}${bundle}/${path}`)
  }

  fetch(url: string): Promise<Uint8Array> {
    return get(url)
  }
}

/** drawings as text have no bitmap of their own */
async function imageFrom(blob: Blob): Promise<Image> {
  if (!blob.type.includes('svg')) {
    return createImageBitmap(blob)
  }
  const address = URL.createObjectURL(blob)
  const image = new Image()
  image.src = address
  try {
    await image.decode()
  } finally {
    URL.revokeObjectURL(address)
  }
  return image
}

/** whether a WebP file says at its beginning that nothing of the picture is transparent */
function isSolid(bytes: Uint8Array): boolean {
  const kind = String.fromCharCode(...bytes.subarray(12, 16))
  const flags = { 'VP8 ': 0, VP8X: bytes[20], VP8L: bytes[24] }[kind]
  return flags !== undefined && (flags & 0x10) === 0
}

export async function decodePicture(bytes: Uint8Array, pages: Pages): Promise<DecodedPicture> {
  const blob = new Blob([bytes as Uint8Array<ArrayBuffer>], { type: types.get(bytes) ?? '' })
  const again = () => imageFrom(blob)
  const image = await again()
  const { width, height } = image
  const source: PictureSource = { image, again, solid: isSolid(bytes) }
  return { width, height, ...infos.get(bytes), picture: pages.add(source, width, height) }
}
