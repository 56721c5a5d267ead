// Draws pictures on one sheet: node tools/ts.mjs tools/sheet.ts shots/x.png common1#btn_add1 picture@head/60010001 …
import { mkdirSync } from 'node:fs'
import path from 'node:path'
import sharp from 'sharp'
import { drawPicture } from '../art/serve'
import { imagePath } from '../src/ui/imagePath'

const CELL = { width: 150, height: 170 }
const ACROSS = 10

async function cell(name: string, i: number) {
  const { bundle, path: file } = imagePath(name)
  const { body, width, height } = await drawPicture(`${bundle}:${file}`, 1)
  // The picture gets at most 140 x 140 pixels: 300 x 200 shrinks to 140 x 93, while a smaller one
  // keeps its size.
  const room = { width: CELL.width - 10, height: CELL.height - 30, fit: 'inside', withoutEnlargement: true } as const
  const picture = await sharp(body).resize(room).toBuffer()
  // Picture 23, counted from 0, goes to column 3 of row 2, at x 450 and y 340.
  const [x, y] = [(i % ACROSS) * CELL.width, Math.floor(i / ACROSS) * CELL.height]
  // The size in the second line is that of the drawn picture, before it shrinks to its cell.
  const words = `<svg width="${CELL.width}" height="26"><text x="2" y="11" font-size="10" fill="#fff">${name.slice(0, 28)}</text><text x="2" y="22" font-size="9" fill="#cde">${name.slice(28)} ${width}x${height}</text></svg>`
  return [
    { input: picture, left: x + 4, top: y + 2 },
    { input: Buffer.from(words), left: x, top: y + CELL.height - 28 },
  ]
}

const [file = 'shots/pictures.png', ...names] = process.argv.slice(2)
mkdirSync(path.dirname(file), { recursive: true })
const started = performance.now()
/**
 * Promise.all keeps the order of the names, whichever picture is ready first; one that fails ends
 * the run without a sheet.
 */
const parts = (await Promise.all(names.map(cell))).flat()
const size = { width: ACROSS * CELL.width, height: Math.ceil(names.length / ACROSS) * CELL.height }
await sharp({ create: { ...size, channels: 4, background: '#4a5f6a' } })
  .composite(parts)
  .png()
  .toFile(file)
console.log(`${file}: ${names.length} pictures in ${Math.round(performance.now() - started)} ms`)
