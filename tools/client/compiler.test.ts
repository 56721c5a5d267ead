import { fork } from 'node:child_process'
import { once } from 'node:events'
import { text } from 'node:stream/consumers'
import { expect, test } from 'vitest'
import { endOf } from '../ended.mjs'

/** holds the compiler up at its end: the bundler asks for a sign of life each second, and gets none meanwhile */
const BUSY = `process.on('disconnect', () => Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, 1500))`

test('a compiler that ends on a busy machine leaves no error of its bundler in the terminal', async () => {
  const compiler = fork('tools/client/compiler.mjs', {
    execArgv: ['--import', `data:text/javascript,${encodeURIComponent(BUSY)}`],
    stdio: ['ignore', 'ignore', 'pipe', 'ipc'],
  })
  const said = text(compiler.stderr ?? expect.fail('no errors to read'))
  compiler.send('compile')
  await once(compiler, 'message')
  compiler.disconnect()
  expect(await endOf(compiler)).toEqual([0, null])
  expect(await said).toBe('')
})
