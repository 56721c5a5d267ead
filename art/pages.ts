// Puts the small pictures of a folder on shared pages, so that a release loads many of them at once.
import sharp, { type OverlayOptions } from 'sharp'
import type { AssetEntry, FrameShape } from '../src/engine'
import { writeFrames } from '../src/engine/assets/frames'
import { Shelves } from '../src/engine/web/shelves'
import { drawingFor } from './draw'
import type { Drawing } from './drawing'
import { type DrawnPicture, drawPicture, effortOf, isLarge, SCALE, SHARPNESS } from './serve'

export interface BakedFolder {
  /** file in the bundle -> contents */
  files: Record<string, Buffer>
  assets: Record<string, AssetEntry>
}

/** one drawing, and all paths in the bundle that show it */
interface Piece {
  paths: [string, ...string[]]
  drawing: Drawing
}

interface Drawn extends DrawnPicture {
  paths: readonly string[]
}

interface Placed extends Drawn {
  x: number
  y: number
}

/** placeholder for the picture's own path with this ending */
const OWN_FILE = '*.webp'
/** pixels of the bitmap for each logical pixel */
const PIXELS = SCALE * SHARPNESS
/** logical size of a page: small, because a whole page stays in the graphics memory as long as one of its pictures is shown */
const PAGE = 336
/** folders of which a screen shows only one or two pictures: their pages are no larger than the first picture */
const ONE_BY_ONE = ['skillword', 'title']
/** transparent pixels between pictures, because scaled neighbours would shine through */
const GAP = 4
/** backgrounds and whole figures have files of their own */
const isSmall = ({ drawing }: Piece): boolean => !isLarge(drawing)

/** rounded up, so that the next picture begins on a whole pixel */
const room = (size: number): number => Math.ceil((size + GAP) / 2) * 2

class Page {
  readonly placed: Placed[] = []
  private readonly shelves: Shelves

  /** the page is as large as its first picture if that is larger than `usual` */
  constructor({ width, height }: Drawn, usual: number) {
    const size = room(Math.max(usual, width, height))
    this.shelves = new Shelves(size, size)
  }

  /** returns false when there is no room left */
  take(picture: Drawn): boolean {
    const place = this.shelves.put(room(picture.width), room(picture.height))
    if (place !== null) {
      this.placed.push({ ...picture, x: place.x, y: place.y })
    }
    return place !== null
  }
}

function arranged(pictures: readonly Drawn[], usual: number): Page[] {
  const pages: Page[] = []
  for (const picture of [...pictures].sort((a, b) => b.height - a.height || b.width - a.width)) {
    if (!pages.some((page) => page.take(picture))) {
      const page = new Page(picture, usual)
      page.take(picture)
      pages.push(page)
    }
  }
  return pages
}

/** Returns the drawings of each list, without those of earlier lists. */
function piecesOf(bundle: string, lists: readonly (readonly string[])[]): Piece[][] {
  const known = new Map<string, Piece>()
  return lists.map((paths) =>
    paths.flatMap((path) => {
      const drawing = drawingFor(`${bundle}:${path}`)
      const key = JSON.stringify(drawing)
      const same = known.get(key)
      if (same !== undefined) {
        same.paths.push(path)
        return []
      }
      const piece: Piece = { paths: [path], drawing }
      known.set(key, piece)
      return [piece]
    }),
  )
}

const nameOf = (path: string) => path.slice(path.lastIndexOf('/') + 1)

function framesOn(placed: readonly Placed[]): string {
  const frames = placed.flatMap(({ paths, x, y, width, height, insets }) => {
    const shape: FrameShape = { rect: [x, y, width, height], ...(insets && { insets }) }
    return paths.map((path) => [nameOf(path), shape])
  })
  return writeFrames(Object.fromEntries(frames))
}

/**
 * Repeats the picture's edge around it, except at the edges of the page: a small picture that is stretched over the screen
 * would fade towards its edges.
 */
async function bordered({ body, x, y }: Placed): Promise<OverlayOptions> {
  const [left, top] = [Math.min(x, 1), Math.min(y, 1)]
  const { data, info } = await sharp(body)
    .ensureAlpha()
    .extend({ left, top, right: 1, bottom: 1, extendWith: 'copy' })
    .raw()
    .toBuffer({ resolveWithObject: true })
  const { width, height, channels } = info
  return { input: data, raw: { width, height, channels }, left: x * PIXELS - left, top: y * PIXELS - top }
}

async function page(name: string, placed: readonly Placed[]): Promise<BakedFolder> {
  const width = Math.ceil(Math.max(...placed.map((one) => one.x + one.width)))
  const height = Math.ceil(Math.max(...placed.map((one) => one.y + one.height)))
  const parts = await Promise.all(placed.map(bordered))
  const size = { width: Math.round(width * PIXELS) + 2, height: Math.round(height * PIXELS) + 2 }
  const body = await sharp({ create: { ...size, channels: 4, background: { r: 0, g: 0, b: 0, alpha: 0 } } })
    .composite(parts)
    .webp({ quality: 88, alphaQuality: 95, effort: effortOf(5) })
    .toBuffer()
  const entry: AssetEntry = {
    kind: 'atlas',
    file: OWN_FILE,
    size: [size.width / PIXELS, size.height / PIXELS],
    frames: framesOn(placed),
  }
  return { files: { [`${name}.webp`]: body }, assets: { [name]: entry } }
}

async function single(bundle: string, { paths }: Piece): Promise<BakedFolder> {
  const { body, width, height, insets } = await drawPicture(`${bundle}:${paths[0]}`)
  const file = `${paths[0]}.webp`
  const entry: AssetEntry = { kind: 'image', file, size: [width, height], ...(insets && { insets }) }
  const assets = Object.fromEntries(paths.map((path) => [path, entry]))
  return { files: { [file]: body }, assets: { ...assets, [paths[0]]: { ...entry, file: OWN_FILE } } }
}

/**
 * Draws all pictures of one folder and returns them by their paths in the bundle. Pictures of different lists share no page.
 */
export async function bakeFolder(
  bundle: string,
  folder: string,
  lists: readonly (readonly string[])[],
): Promise<BakedFolder> {
  const pieces = piecesOf(bundle, lists)
  const draw = async ({ paths }: Piece): Promise<Drawn> => ({
    paths,
    ...(await drawPicture(`${bundle}:${paths[0]}`)),
  })
  const small = await Promise.all(pieces.map((list) => Promise.all(list.filter(isSmall).map(draw))))
  const usual = ONE_BY_ONE.includes(folder) ? 0 : PAGE
  const pages = small.flatMap((list) => arranged(list, usual))
  const names = pages.map((_, at) => (at === 0 ? folder : `${folder}-${at + 1}`))
  const parts = await Promise.all([
    ...pages.map(({ placed }, at) => page(names[at] as string, placed)),
    ...pieces.flatMap((list) => list.filter((piece) => !isSmall(piece)).map((piece) => single(bundle, piece))),
  ])
  const assets = Object.assign({}, ...parts.map((one) => one.assets)) as BakedFolder['assets']
  const [first, ...more] = names
  if (first !== undefined && more.length > 0) {
    assets[first] = { ...(assets[first] as AssetEntry), more }
  }
  return { files: Object.assign({}, ...parts.map((one) => one.files)), assets }
}
