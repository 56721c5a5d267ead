/*
 * Bakes three small pictures onto one page and reads the alpha of single pixels around one of
 * them. The frames that bakeFolder writes tell where that picture lies, and the decoded bitmap
 * shows what surrounds it.
 */
import sharp from 'sharp'
import { expect, test } from 'vitest'
import { framesOf } from '../src/engine/assets/frames'
import { bakeFolder } from './pages'

const FOLDER = 'gui/skin/img/skin'

test("a picture on a shared page is surrounded by its own edge colour, so that it doesn't fade at its edges when stretched", async () => {
  const paths = ['panelLight', 'white', 'select'].map((name) => `${FOLDER}/${name}`)
  const { files, assets } = await bakeFolder('resources', FOLDER, [paths])
  const entry = assets[FOLDER]
  const page = sharp(Object.values(files)[0])
  const { data, info } = await page.raw().toBuffer({ resolveWithObject: true })
  const [x = 0, y = 0, width = 0, height = 0] = (entry && framesOf(entry).white?.rect) ?? []
  // Frames count logical pixels, of which each takes 1.5 in the bitmap; this must agree with
  // PIXELS in pages.ts.
  const scale = 1.5
  // Alpha is the fourth byte of a pixel. A position behind the end of the data counts as
  // transparent.
  const opaque = (left: number, top: number) => (data[(top * info.width + left) * info.channels + 3] ?? 0) > 250
  const [right, bottom] = [(x + width) * scale, (y + height) * scale]
  // right and bottom are the first pixels past the picture, so they hit the copied edge, which is
  // one pixel wide. Two pixels further lies the empty gap. The first check makes sure that the
  // picture isn't in the corner of the page.
  expect([x + y > 0, opaque(right, bottom - 1), opaque(right - 1, bottom), opaque(right + 2, bottom + 2)]).toEqual([
    true,
    true,
    true,
    false,
  ])
  // There is no copied edge at the border of the page, so the check steps back by one pixel only
  // where x or y is above 0.
  expect(opaque(x * scale - (x > 0 ? 1 : 0), y * scale - (y > 0 ? 1 : 0))).toBe(true)
})
