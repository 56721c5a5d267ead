import { execFileSync } from 'node:child_process'
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import path from 'node:path'
import { afterAll, expect, test } from 'vitest'

const folder = mkdtempSync(path.join(tmpdir(), 'server-'))
afterAll(() => rmSync(folder, { recursive: true, force: true }))

test("a server that isn't of this project lives in its own time zone", () => {
  const file = path.join(folder, 'server.ts')
  writeFileSync(file, 'console.log(new Date(0).getHours())')
  const env = { ...process.env, TZ: 'Asia/Shanghai' }
  expect(execFileSync(process.execPath, ['tools/ts.mjs', file], { env, encoding: 'utf8' })).toBe('8\n')
})
