import { spawn, spawnSync } from 'node:child_process'
import { once } from 'node:events'
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import path from 'node:path'
import { setTimeout } from 'node:timers/promises'
import { expect, onTestFinished, test } from 'vitest'

test('a program can import the tool that runs it', () => {
  const { stdout, stderr } = spawnSync(process.execPath, ['tools/ts.mjs', 'bench/run.ts', 'nothing'], {
    encoding: 'utf8',
  })
  expect(stdout + stderr).toContain('no bench is called so')
})

test('a command that is asked for help only explains itself', () => {
  for (const [command, words] of [
    ['tools/ts.mjs tools/fight.ts', 'npm run fight -- FIGHT'],
    ['tools/ts.mjs src/robot/sweep/run.ts', 'npm run sweep -- taps'],
    ['tools/ts.mjs tools/manifest.ts', '--key FILE'],
    ['tools/test.mjs', 'npm test:'],
  ] as const) {
    const { stdout } = spawnSync(process.execPath, [...command.split(' '), '--help'], { encoding: 'utf8' })
    expect(stdout.slice(0, 200)).toContain(words)
  }
})

test.each([
  [
    'in an endless loop',
    "process.send?.('begun', () => { while (true) {} })",
    "child.on('message', (word) => word === 'begun' && process.exit())",
  ],
  ['that only begins', 'setInterval(() => {}, 1000)', 'process.exit()'],
])('a program %s ends soon after its parent process', async (_, code, end) => {
  const folder = mkdtempSync('built/endless-')
  onTestFinished(() => rmSync(folder, { recursive: true }))
  const endless = path.join(folder, 'endless.ts')
  writeFileSync(endless, code)
  const start = `const child = require('node:child_process').fork('tools/ts.mjs', [process.argv[1]])
    require('node:fs').writeSync(1, String(child.pid))
    ${end}`
  const starter = spawn(process.execPath, ['-e', start, endless], { stdio: ['ignore', 'pipe', 'inherit'] })
  const [id] = await once(starter.stdout, 'data')
  // the pipe closes when both have ended
  const isOver = await Promise.race([once(starter, 'close').then(() => true), setTimeout(20_000, false)])
  isOver || process.kill(Number(id), 'SIGKILL')
  expect(isOver).toBe(true)
})
