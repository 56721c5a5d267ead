import { spawnSync } from 'node:child_process'
import { expect, test } from 'vitest'

test('a program may import the tool that runs it', () => {
  const { stdout, stderr } = spawnSync(process.execPath, ['tools/ts.mjs', 'bench/run.ts', 'nothing'], {
    encoding: 'utf8',
  })
  expect(stdout + stderr).toContain('no bench is called so')
})
