import { mkdirSync, mkdtempSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import path from 'node:path'
import { expect, test, vi } from 'vitest'
import { named } from '../files.mjs'
import { watchFolders } from './watch'

test('a change is reported in whichever way an editor saves, also in new folders', async () => {
  const root = named(mkdtempSync(path.join(tmpdir(), 'watched-')))
  mkdirSync(`${root}/inner`)
  writeFileSync(`${root}/inner/a.ts`, '1')
  const told = new Set<string>()
  const stop = watchFolders([root], (file) => told.add(file))
  const hears = (file: string) => vi.waitFor(() => expect(told).toContain(`${root}/${file}`), 5000)
  for (const change of ['2', '3']) {
    told.clear()
    // many editors write a new file and rename it over the old one
    writeFileSync(`${root}/inner/a.new`, change)
    renameSync(`${root}/inner/a.new`, `${root}/inner/a.ts`)
    await hears('inner/a.ts')
  }
  mkdirSync(`${root}/new/below`, { recursive: true })
  writeFileSync(`${root}/new/below/b.ts`, '1')
  await hears('new/below/b.ts')
  told.clear()
  writeFileSync(`${root}/new/below/b.ts`, '2')
  await hears('new/below/b.ts')
  stop()
  rmSync(root, { recursive: true })
})
