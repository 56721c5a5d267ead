// Puts pictures of screens side by side, to compare them with the look book.
import path from 'node:path'
import sharp from 'sharp'

const WIDTH = 240
const ACROSS = 8
const LINE = 22
/** on larger sheets the pictures would be too small */
const ON_A_SHEET = 32

async function cell(file: string, at: number, height: number) {
  const picture = await sharp(file)
    .resize(WIDTH - 8)
    .png()
    .toBuffer()
  const [left, top] = [(at % ACROSS) * WIDTH + 4, Math.floor(at / ACROSS) * (height + LINE)]
  const name = `<svg width="${WIDTH}" height="${LINE}"><text x="2" y="16" font-size="14" fill="#fff">${path.basename(file, '.png')}</text></svg>`
  return [
    { input: Buffer.from(name), left, top },
    { input: picture, left, top: top + LINE },
  ]
}

/** "sheet-1.png", "sheet-2.png", … beside the pictures */
export async function contactSheets(files: readonly string[], shape: number): Promise<string[]> {
  const height = Math.round((WIDTH - 8) * shape)
  const sheets: string[] = []
  for (let first = 0; first < files.length; first += ON_A_SHEET) {
    const some = files.slice(first, first + ON_A_SHEET)
    const cells = await Promise.all(some.map((file, at) => cell(file, at, height)))
    const size = { width: ACROSS * WIDTH, height: Math.ceil(some.length / ACROSS) * (height + LINE) }
    const sheet = path.join(path.dirname(some[0] as string), `sheet-${sheets.length + 1}.png`)
    await sharp({ create: { ...size, channels: 4, background: '#22343c' } })
      .composite(cells.flat())
      .png()
      .toFile(sheet)
    sheets.push(sheet)
  }
  return sheets
}
