import { randomUUID } from 'node:crypto'
import fs from 'node:fs/promises'
import { syncBuiltinESMExports } from 'node:module'
import sharp from 'sharp'
import { afterAll, expect, test, vi } from 'vitest'
import { icon, reduced } from './drawing'
import { kept } from './serve'

const move = vi.spyOn(fs, 'rename')
// for modules that import `rename` by its name
syncBuiltinESMExports()
afterAll(async () => {
  await Promise.all(move.mock.calls.map(([, file]) => fs.rm(file, { force: true })))
  move.mockRestore()
  syncBuiltinESMExports()
})

const drawing = () => {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="4" height="4"><!--${randomUUID()}--></svg>`
  return { svg, width: 4, height: 4 }
}
const refused = () => Object.assign(new Error('operation not permitted'), { code: 'EPERM' })

test('a drawing with several names is drawn only once at a time', async () => {
  const one = drawing()
  const [first, second] = await Promise.all([kept(one, 1), kept(one, 1)])
  expect([move.mock.calls.length, second === first]).toEqual([1, true])
  expect(await kept(one, 1)).toEqual(first)
})

test('a file that another process has written and still has open is accepted', async () => {
  move.mockImplementationOnce(async (from, to) => {
    await fs.copyFile(from, to)
    throw refused()
  })
  const one = drawing()
  expect(await kept(one, 1)).toEqual(await kept(one, 1))
  move.mockRejectedValueOnce(refused())
  await expect(kept(drawing(), 1)).rejects.toThrow('not permitted')
})

test('a drawing that is shown at a smaller size has no thicker outline', async () => {
  const drawn = icon('paperLantern', 128)
  /** how much of it is dark */
  const darkness = async (picture: Buffer) => {
    const data = await sharp(picture).resize(72, 72).ensureAlpha().raw().toBuffer()
    const pixels = Array.from({ length: 72 * 72 }, (_, at) => [...data.subarray(4 * at, 4 * at + 4)])
    return pixels.filter(([red = 0, green = 0, blue = 0, alpha = 0]) => alpha > 200 && red + green + blue < 150).length
  }
  const [whole, small] = await Promise.all(
    [kept(drawn, 1), kept(reduced(drawn, 72), 1)].map(async (one) => darkness(await one)),
  )
  expect((small ?? 0) / (whole ?? 0)).toBeCloseTo(1, 1)
})
