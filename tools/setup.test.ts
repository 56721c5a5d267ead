import { existsSync, mkdirSync, mkdtempSync, rmSync, symlinkSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import path from 'node:path'
import { expect, test } from 'vitest'
import { dropLink } from './setup.mjs'

test('an installation takes only the link to the packages of somebody else, never what lies behind it', () => {
  const place = mkdtempSync(path.join(tmpdir(), 'packages-'))
  const at = (name: string) => path.join(place, name)
  mkdirSync(at('theirs'))
  writeFileSync(at('theirs/package'), '')
  symlinkSync(at('theirs'), at('linked'))
  for (const folder of ['linked', 'theirs', 'none']) {
    dropLink(at(folder))
  }
  expect([existsSync(at('linked')), existsSync(at('theirs/package'))]).toEqual([false, true])
  rmSync(place, { recursive: true })
})
