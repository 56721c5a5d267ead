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

/** Drawn once, kept for ever: a changed drawing has another text and so another file. */
export const KEPT = path.resolve('built/art')
/** What a newcomer sees first comes with the project, or he would wait until it is drawn: `npm run first`. */
export const FIRST = path.resolve('art/first')
const DOTS_PER_INCH = 72
/** Pixels in a row for each one of a release. A third is enough to try whether all is there, and drawn in a third of the time. */
export const SHARPNESS = process.env.DRAFT ? 1 / 3 : 1
/** how hard an encoder tries to make a file small */
export const effortOf = (usual: number): number => (SHARPNESS < 1 ? 0 : usual)

type Painted = Pick<Drawing, 'svg' | 'width' | 'height'>

/** Outlines are at least some pixels wide: what is shown smaller than it was drawn would have thick ones. */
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

/** Whole or not at all: others may read or write the same file, and Windows refuses to replace one that they have in hand. */
async function keep(file: string, body: Buffer): Promise<void> {
  await mkdir(KEPT, { recursive: true })
  const own = `${file}.${randomUUID()}`
  await writeFile(own, body)
  try {
    await rename(own, file)
  } catch (error) {
    await rm(own, { force: true })
    // the other one has drawn the same
    if (!existsSync(file)) {
      throw error
    }
  }
}

/** being read or drawn: several names may have one drawing */
const coming = new Map<string, Promise<Buffer>>()

/** the name of its file */
export function fileOf(drawing: Painted, size: number): string {
  const scale = size * SHARPNESS
  const way = isReduced(drawing) ? `${scale} ${drawing.width} ` : scale
  return `${createHash('sha1').update(`${way}${drawing.svg}`).digest('hex').slice(0, 20)}.webp`
}

/** the drawing as a WebP file, drawn once */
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

/** pixels in a row for each logical one: a canvas never has more */
export const SCALE = 1.5
const LARGE = 400
/** A background or a whole figure: soft enough for one pixel, and more would take most of a device's memory. */
export const isLarge = ({ width, height }: Drawing): boolean => Math.max(width, height) > LARGE

/** as sharp as players get it; digits stay so, however many lie on their sheet */
export const scaleOf = (name: string, drawing: Drawing): number =>
  name.startsWith('font:') || !isLarge(drawing) ? SCALE : 1

/**
 * `name` is bundle, ":" and path: "resources:gui/common/img/common1/btn_add1", "picture:head/60010001". Without a scale it
 * is as sharp as players get it.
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
  // whoever asks again may have more luck
  picture.catch(() => drawn.delete(key))
  return picture
}
