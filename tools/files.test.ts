import fs from 'node:fs'
import { syncBuiltinESMExports } from 'node:module'
import { tmpdir } from 'node:os'
import path from 'node:path'
import { afterEach, expect, test, vi } from 'vitest'
import { filesIn, nameOf, writeWhole } from './files.mjs'

afterEach(() => {
  vi.restoreAllMocks()
  syncBuiltinESMExports()
})

test('names of files are the same on Windows, and in the same order', () => {
  const { relative, join } = path.win32
  vi.spyOn(path, 'relative').mockImplementation(relative)
  vi.spyOn(process, 'cwd').mockReturnValue('C:\\games\\immortals')
  vi.spyOn(fs, 'readdirSync').mockReturnValue([join('bag', 'cells', 'BagCell.ts'), 'bag'] as never)
  syncBuiltinESMExports()
  expect(filesIn('src')).toEqual(['bag', 'bag/cells/BagCell.ts'])
  expect(nameOf('C:\\games\\immortals\\src\\main.ts')).toBe('src/main.ts')
})

test('a file that another program locks for a moment is replaced when it is free', () => {
  const folder = fs.mkdtempSync(path.join(tmpdir(), 'held-'))
  const held = Object.assign(new Error('held'), { code: 'EBUSY' })
  const refuse = () => {
    throw held
  }
  const renaming = vi.spyOn(fs, 'renameSync').mockImplementationOnce(refuse).mockImplementationOnce(refuse)
  syncBuiltinESMExports()
  const file = path.join(folder, 'words.json')
  writeWhole(file, 'new')
  expect([fs.readFileSync(file, 'utf8'), renaming.mock.calls.length]).toEqual(['new', 3])
  // other errors are reported at once, and leave no file behind
  renaming.mockImplementationOnce(() => {
    throw Object.assign(new Error('full'), { code: 'ENOSPC' })
  })
  expect(() => writeWhole(file, 'newer')).toThrow('full')
  expect(fs.readdirSync(folder)).toEqual(['words.json'])
  fs.rmSync(folder, { recursive: true })
})
