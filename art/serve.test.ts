import { randomUUID } from 'node:crypto'
import fs from 'node:fs/promises'
import { syncBuiltinESMExports } from 'node:module'
import { afterAll, expect, test, vi } from 'vitest'
import { kept } from './serve'

const move = vi.spyOn(fs, 'rename')
// for those who import it by its name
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

test('what several names show is drawn once at a time', async () => {
  const one = drawing()
  const [first, second] = await Promise.all([kept(one, 1), kept(one, 1)])
  expect([move.mock.calls.length, second === first]).toEqual([1, true])
  expect(await kept(one, 1)).toEqual(first)
})

test('a file that another program has just written, and holds, is as good as its own', async () => {
  move.mockImplementationOnce(async (from, to) => {
    await fs.copyFile(from, to)
    throw refused()
  })
  const one = drawing()
  expect(await kept(one, 1)).toEqual(await kept(one, 1))
  move.mockRejectedValueOnce(refused())
  await expect(kept(drawing(), 1)).rejects.toThrow('not permitted')
})
