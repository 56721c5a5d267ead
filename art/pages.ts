// Puts the small pictures of a folder on one page, so that a release loads them in one go.
import sharp from 'sharp'
import type { AssetEntry, FrameShape } from '../src/engine'
import { drawingFor } from './draw'
import type { Drawing } from './drawing'
import { type DrawnPicture, drawPicture } from './serve'

export interface BakedFolder {
  /** file in the bundle -> contents */
  files: Record<string, Buffer>
  assets: Record<string, AssetEntry>
}

interface Piece extends DrawnPicture {
  /** path in the bundle */
  path: string
}

interface Placed extends Piece {
  x: number
  y: number
}

const SCALE = 1.5
/** logical size of the largest page */
const PAGE = 1360
/** transparent pixels between pictures, or scaled neighbours shine through */
const GAP = 4
/** backgrounds and whole figures are loaded one by one */
const LARGE = 400

function isSmall({ width, height }: Drawing): boolean {
  return Math.max(width, height) <= LARGE
}

/** rows of like height; what finds no room is left over */
function arranged(pieces: readonly Piece[]): { placed: Placed[]; rest: Piece[] } {
  const placed: Placed[] = []
  const rest: Piece[] = []
  let [x, y, row] = [0, 0, 0]
  for (const piece of [...pieces].sort((a, b) => b.height - a.height || a.path.localeCompare(b.path))) {
    if (x + piece.width > PAGE) {
      ;[x, y, row] = [0, y + row + GAP, 0]
    }
    if (y + piece.height > PAGE) {
      rest.push(piece)
      continue
    }
    placed.push({ ...piece, x, y })
    x += piece.width + GAP
    row = Math.max(row, piece.height)
  }
  return { placed, rest }
}

function frameFor({ x, y, width, height, insets }: Placed): FrameShape {
  return { rect: [x, y, width, height], ...(insets && { insets }) }
}

const nameOf = (path: string) => path.slice(path.lastIndexOf('/') + 1)

async function page(folder: string, pieces: readonly Placed[]): Promise<BakedFolder> {
  const width = Math.ceil(Math.max(...pieces.map((one) => one.x + one.width)))
  const height = Math.ceil(Math.max(...pieces.map((one) => one.y + one.height)))
  const parts = pieces.map(({ body, x, y }) => ({
    input: body,
    left: Math.round(x * SCALE),
    top: Math.round(y * SCALE),
  }))
  const size = { width: Math.round(width * SCALE) + 2, height: Math.round(height * SCALE) + 2 }
  const body = await sharp({ create: { ...size, channels: 4, background: { r: 0, g: 0, b: 0, alpha: 0 } } })
    .composite(parts)
    .webp({ quality: 88, alphaQuality: 95, effort: 5 })
    .toBuffer()
  const file = `${folder}.webp`
  const frames = Object.fromEntries(pieces.map((piece) => [nameOf(piece.path), frameFor(piece)]))
  const entry: AssetEntry = { kind: 'atlas', file, size: [size.width / SCALE, size.height / SCALE], frames }
  return { files: { [file]: body }, assets: { [folder]: entry } }
}

async function single(bundle: string, path: string): Promise<BakedFolder> {
  const { body, width, height, insets } = await drawPicture(`${bundle}:${path}`, 1)
  const file = `${path}.webp`
  return {
    files: { [file]: body },
    assets: { [path]: { kind: 'image', file, size: [width, height], ...(insets && { insets }) } },
  }
}

/** all pictures of one folder, by their paths in the bundle */
export async function bakeFolder(bundle: string, folder: string, paths: readonly string[]): Promise<BakedFolder> {
  const [small, large] = [true, false].map((wanted) =>
    paths.filter((path) => isSmall(drawingFor(`${bundle}:${path}`)) === wanted),
  ) as [string[], string[]]
  const pieces = await Promise.all(
    small.map(async (path): Promise<Piece> => ({ path, ...(await drawPicture(`${bundle}:${path}`, SCALE)) })),
  )
  const { placed, rest } = arranged(pieces)
  const parts = await Promise.all([
    ...(placed.length > 0 ? [page(folder, placed)] : []),
    ...[...rest.map(({ path }) => path), ...large].map((path) => single(bundle, path)),
  ])
  return {
    files: Object.assign({}, ...parts.map((one) => one.files)),
    assets: Object.assign({}, ...parts.map((one) => one.assets)),
  }
}
