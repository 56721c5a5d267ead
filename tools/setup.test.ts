import { existsSync, mkdirSync, mkdtempSync, rmSync, symlinkSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import path from 'node:path'
import { expect, test, vi } from 'vitest'
import { dropLink, findChromium } from './setup.mjs'

test('an installation takes only the link to the packages of somebody else, never what lies behind it', () => {
  const place = mkdtempSync(path.join(tmpdir(), 'packages-'))
  const at = (name: string) => path.join(place, name)
  mkdirSync(at('theirs'))
  writeFileSync(at('theirs/package'), '')
  // of the kind that Windows allows everybody
  symlinkSync(at('theirs'), at('linked'), 'junction')
  for (const folder of ['linked', 'theirs', 'none']) {
    dropLink(at(folder))
  }
  expect([existsSync(at('linked')), existsSync(at('theirs/package'))]).toEqual([false, true])
  rmSync(place, { recursive: true })
})

test('who has only Edge has a browser, though Windows names it nowhere', () => {
  const place = mkdtempSync(path.join(tmpdir(), 'Program Files '))
  const edge = path.join(place, 'Microsoft', 'Edge', 'Application', 'msedge.exe')
  mkdirSync(path.dirname(edge), { recursive: true })
  writeFileSync(edge, '', { mode: 0o755 })
  for (const [name, value] of Object.entries({
    CHROMIUM: '',
    PATH: '',
    ProgramFiles: '',
    'ProgramFiles(x86)': place,
  })) {
    vi.stubEnv(name, value)
  }
  expect(findChromium()).toBe(edge)
  vi.unstubAllEnvs()
  rmSync(place, { recursive: true })
})
