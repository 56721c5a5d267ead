/*
 * Checks how a machine is prepared: a link to another project's packages is removed, and a browser
 * is found or fetched. The first two tests work on real temporary folders, the second with stubbed
 * variables for the search. The last one replaces functions of Node's own modules and records the
 * programs that would have run, so nothing is installed or downloaded.
 */
import child from 'node:child_process'
import fs, { existsSync, mkdirSync, mkdtempSync, rmSync, symlinkSync, writeFileSync } from 'node:fs'
import { syncBuiltinESMExports } from 'node:module'
import { tmpdir } from 'node:os'
import path from 'node:path'
import { expect, onTestFinished, test, vi } from 'vitest'
import { dropLink, ensureChromium, findChromium } from './setup.mjs'

test("an installation removes a link to another project's packages, never the packages themselves", () => {
  const place = mkdtempSync(path.join(tmpdir(), 'packages-'))
  const at = (name: string) => path.join(place, name)
  mkdirSync(at('theirs'))
  writeFileSync(at('theirs/package'), '')
  // the kind of link that Windows allows without special rights
  symlinkSync(at('theirs'), at('linked'), 'junction')
  for (const folder of ['linked', 'theirs', 'none']) {
    dropLink(at(folder))
  }
  // existsSync follows links, and the folder behind this one is still there, so false means that
  // the link itself is gone.
  expect([existsSync(at('linked')), existsSync(at('theirs/package'))]).toEqual([false, true])
  rmSync(place, { recursive: true })
})

test("on Windows the browser is found if it is only Edge, which PATH doesn't contain", () => {
  const place = mkdtempSync(path.join(tmpdir(), 'Program Files '))
  const edge = path.join(place, 'Microsoft', 'Edge', 'Application', 'msedge.exe')
  mkdirSync(path.dirname(edge), { recursive: true })
  // The search takes only files that may be executed, hence the mode.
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

test('where the system has no package of a browser, one is fetched', () => {
  const { getuid } = process
  onTestFinished(() => {
    Object.assign(process, { getuid })
    vi.unstubAllEnvs()
    vi.restoreAllMocks()
    syncBuiltinESMExports()
  })
  // User 0 opens the way to apt-get, also on systems without getuid.
  Object.assign(process, { getuid: () => 0 })
  for (const name of ['CHROMIUM', 'PATH', 'ProgramFiles', 'ProgramFiles(x86)', 'LOCALAPPDATA']) {
    vi.stubEnv(name, '')
  }
  vi.spyOn(fs, 'accessSync').mockImplementation(() => {
    throw new Error('not there')
  })
  // So the folder of fetched browsers counts as empty, both before and after the fetch.
  vi.spyOn(fs, 'existsSync').mockReturnValue(false)
  vi.spyOn(process, 'exit').mockImplementation(() => {
    throw new Error('refused')
  })
  const run = vi.spyOn(child, 'spawnSync').mockImplementation(((program: string, [first]: string[]) => ({
    status: program === 'apt-get' && first === '--version' ? 0 : 100,
  })) as never)
  // setup.mjs imports these functions by name, and such imports see the replacements only after
  // this call.
  syncBuiltinESMExports()
  expect(() => ensureChromium()).toThrow('refused')
  expect(run.mock.calls.map(([program, args]) => [path.basename(program), args?.at(-1)])).toEqual([
    ['apt-get', '--version'],
    ['apt-get', 'update'],
    ['apt-get', 'chromium'],
    [path.basename(process.execPath), 'chromium-headless-shell'],
  ])
})
