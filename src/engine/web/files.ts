// Assets over HTTP, and pictures out of their files.
import { type Arrival, fetchWhole } from '../arrival'
import {
  type AssetList,
  type AssetSource,
  type DecodedPicture,
  type Insets,
  jsonOf,
  LostFile,
  makeOfFiles,
} from '../assets'
import { gaps } from '../gaps'
import type { Image, Pages, PictureSource } from './pages'

/** the server's answer about a picture that no list describes: logical size, and borders for stretching */
interface PictureInfo {
  width: number
  height: number
  insets?: Insets
}

const infos = new WeakMap<Uint8Array, PictureInfo>()

const types = new WeakMap<Uint8Array, string>()

/** milliseconds before the next try when nothing answers: a phone loses its network for moments */
const PAUSES = [500, 2000]

/**
 * Loads a file of the game. All files come this way. A file that doesn't come is requested again past all caches, which may
 * have kept a wrong answer for a year. With `isAnew` the first request bypasses them, too, since the file that came before
 * can't be used.
 */
export async function ask(url: string, isAnew = false, usual: RequestCache = 'default'): Promise<Arrival> {
  let cache: RequestCache = isAnew ? 'reload' : usual
  for (const pause of PAUSES) {
    try {
      return await fetchWhole(url, { cache })
    } catch {
      cache = 'reload'
      await new Promise((goOn) => setTimeout(goOn, pause))
    }
  }
  return fetchWhole(url, { cache }).catch((error) => {
    throw new LostFile(error instanceof Error ? error.message : String(error))
  })
}

async function get(url: string, isAnew?: boolean, usual?: RequestCache): Promise<Uint8Array> {
  const { response, bytes } = await ask(url, isAnew, usual)
  const info = response.headers.get('x-picture')
  if (info !== null) {
    infos.set(bytes, JSON.parse(info) as PictureInfo)
  }
  types.set(bytes, response.headers.get('content-type') ?? '')
  return bytes
}

/**
 * Loads bundles from one address: the list as "name.json", the files in the folder "name". In a release the names of lists
 * tell their content: `lists` has "name.MARK" for each, with blanks between.
 */
export class HttpSource implements AssetSource {
  /**
   * Files that have come since the game began. They aren't checked again: on a slow connection the effects of fights would
   * otherwise appear after the blow.
   */
  private readonly known = new Set<string>()

  constructor(
    private readonly base: string,
    private readonly lists = '',
  ) {}

  list(bundle: string): Promise<AssetList> {
    const file = this.lists.split(' ').find((one) => one.startsWith(`${bundle}.`)) ?? bundle
    const list = (isAnew: boolean) => get(`${this.base}${file}.json`, isAnew)
    return makeOfFiles(
      async (isAnew) => jsonOf(new TextDecoder().decode(await list(isAnew)), `${bundle}.json`) as AssetList,
    )
  }

  async read(bundle: string, file: string, isAnew?: boolean): Promise<Uint8Array> {
    const path = encodeURI(file).replace(/#/g, '%23').replace(/^\/+/, '')
    const url = `${this.base}${bundle}/${path}`
    const bytes = await get(url, isAnew, this.known.has(url) ? 'force-cache' : 'default')
    this.known.add(url)
    return bytes
  }

  fetch(url: string, isAnew?: boolean): Promise<Uint8Array> {
    return get(url, isAnew)
  }
}

/** drawings as text have no bitmap of their own */
async function imageFrom(blob: Blob, options: ImageBitmapOptions): Promise<Image> {
  if (!blob.type.includes('svg')) {
    return createImageBitmap(blob, options)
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

/** A graphics chip shows nothing of a picture that is too large for it. */
async function fitted(image: Image, most: number, options: ImageBitmapOptions): Promise<Image> {
  const size = Math.max(image.width, image.height)
  const [resizeWidth, resizeHeight] = [image.width, image.height].map((side) => Math.ceil((side * most) / size))
  return size <= most
    ? image
    : createImageBitmap(image, { ...options, resizeWidth, resizeHeight, resizeQuality: 'high' })
}

export async function decodePicture(
  pages: Pages,
  bytes: Uint8Array,
  name: string,
  isMultiplied = false,
): Promise<DecodedPicture> {
  const blob = new Blob([bytes as Uint8Array<ArrayBuffer>], { type: types.get(bytes) ?? '' })
  const options: ImageBitmapOptions = isMultiplied ? { premultiplyAlpha: 'none' } : {}
  const whole = await imageFrom(blob, options)
  const { width, height } = whole
  const image = await fitted(whole, pages.largest, options)
  if (image !== whole) {
    gaps.report(`"${name}" is ${width} x ${height}; this device takes ${pages.largest} at most, and shows it coarser`)
  }
  const again = async () => fitted(await imageFrom(blob, options), pages.largest, options)
  const source: PictureSource = { image, again, isMultiplied, solid: isSolid(bytes) }
  return { width, height, ...infos.get(bytes), picture: pages.add(source, image.width, image.height) }
}
