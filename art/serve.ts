// Draws pictures for the dev server, the release and the tests. Node only.
import { createHash, randomUUID } from 'node:crypto'
import { existsSync } from 'node:fs'
import { mkdir, readFile, rename, rm, writeFile } from 'node:fs/promises'
import path from 'node:path'
import sharp from 'sharp'
import { drawingFor } from './draw'
import type { Drawing } from './drawing'
import { withNoise } from './noise'

export interface DrawnPicture {
  type: 'image/webp'
  body: Buffer
  /** logical size; the bitmap is `scale` times as large */
  width: number
  height: number
  scale: number
  /** top, right, bottom, left: borders that keep their size when the picture stretches */
  insets?: readonly [number, number, number, number]
}

/** Files of finished drawings. They never get old: a changed drawing has another text and so another file name. */
export const KEPT = path.resolve('built/art')
/** The pictures that a newcomer sees first are kept with the project, so that he needn't wait for them: `npm run first`. */
export const FIRST = path.resolve('art/first')
const DOTS_PER_INCH = 72
/**
 * Pixels in a row for each pixel of a release. A third is enough to check that all pictures exist, and takes a third of the
 * time.
 */
export const SHARPNESS = process.env.DRAFT ? 1 / 3 : 1
/** effort of an encoder to make a file small */
export const effortOf = (usual: number): number => (SHARPNESS < 1 ? 0 : usual)

type Painted = Pick<Drawing, 'svg' | 'width' | 'height'>

/** Outlines have a minimum width in pixels: a drawing that is shown smaller than it was drawn would get thick ones. */
const isReduced = ({ svg, width }: Painted): boolean => Number(/ width="([\d.]+)"/.exec(svg)?.[1]) > width

async function raster(drawing: Painted, scale: number): Promise<Buffer> {
  const { svg, width, height } = drawing
  const size = { width: Math.round(width * scale), height: Math.round(height * scale), fit: 'fill' } as const
  const painting = sharp(Buffer.from(await withNoise(svg)), { density: DOTS_PER_INCH * scale })
  return (isReduced(drawing) ? sharp(await painting.png().toBuffer()) : painting)
    .resize(size)
    .webp({ quality: 90, alphaQuality: 100, effort: effortOf(3) })
    .toBuffer()
}

/** Writes a file as a whole, because other processes may read or write it. Windows refuses to replace a file that is open. */
async function keep(file: string, body: Buffer): Promise<void> {
  await mkdir(KEPT, { recursive: true })
  const own = `${file}.${randomUUID()}`
  await writeFile(own, body)
  try {
    await rename(own, file)
  } catch (error) {
    await rm(own, { force: true })
    // another process has written the same drawing
    if (!existsSync(file)) {
      throw error
    }
  }
}

/** files that are being read or drawn: several names may have the same drawing */
const coming = new Map<string, Promise<Buffer>>()

/** Returns the name of a drawing's file. */
export function fileOf(drawing: Painted, size: number): string {
  const scale = size * SHARPNESS
  const way = isReduced(drawing) ? `${scale} ${drawing.width} ` : scale
  return `${createHash('sha1').update(`${way}${drawing.svg}`).digest('hex').slice(0, 20)}.webp`
}

/** Returns a drawing as a WebP file, which is drawn only once. */
export function kept(drawing: Painted, size: number): Promise<Buffer> {
  const name = fileOf(drawing, size)
  const file = path.join(KEPT, name)
  const draw = async () => {
    const body = await raster(drawing, size * SHARPNESS)
    await keep(file, body)
    return body
  }
  const picture =
    coming.get(name) ??
    readFile(path.join(FIRST, name))
      .catch(() => readFile(file))
      .catch(draw)
      .finally(() => coming.delete(name))
  coming.set(name, picture)
  return picture
}

const drawn = new Map<string, Promise<DrawnPicture>>()

/** pixels in a row for each logical pixel: a canvas never has more */
export const SCALE = 1.5
const LARGE = 400
/**
 * A background or a whole figure: one pixel for each logical pixel is enough, and more would take most of a device's memory.
 */
export const isLarge = ({ width, height }: Drawing): boolean => Math.max(width, height) > LARGE

/** Returns the scale of the release; digits always have the full one, however large their sheet is. */
export const scaleOf = (name: string, drawing: Drawing): number =>
  name.startsWith('font:') || !isLarge(drawing) ? SCALE : 1

/**
 * `name`: bundle, ":" and path: "resources:gui/common/img/common1/btn_add1", "picture:head/60010001". The default scale is
 * that of the release.
 */
export function drawPicture(name: string, own?: number): Promise<DrawnPicture> {
  const key = `${own}|${name}`
  const known = drawn.get(key)
  if (known !== undefined) {
    return known
  }
  const drawing = drawingFor(name)
  const { width, height, insets } = drawing
  const scale = own ?? scaleOf(name, drawing)
  const picture = kept(drawing, scale).then((body): DrawnPicture => {
    return { type: 'image/webp', body, width, height, scale, ...(insets && { insets }) }
  })
  drawn.set(key, picture)
  // a failed drawing is tried again on the next request
  picture.catch(() => drawn.delete(key))
  return picture
}
