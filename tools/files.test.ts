import fs from 'node:fs'
import { syncBuiltinESMExports } from 'node:module'
import path from 'node:path'
import { afterEach, expect, test, vi } from 'vitest'
import { filesIn, nameOf } from './files.mjs'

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
