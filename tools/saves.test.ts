import { spawn } from 'node:child_process'
import { once } from 'node:events'
import {
  appendFileSync,
  cpSync,
  existsSync,
  mkdtempSync,
  readFileSync,
  rmSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs'
import { tmpdir } from 'node:os'
import path from 'node:path'
import { expect, onTestFailed, onTestFinished, test, vi } from 'vitest'
import { WebSocket } from 'ws'
import { whenBusy } from './ended.mjs'

const SOURCES = [
  'art',
  'assets',
  'bench',
  'e2e',
  'proto',
  'src',
  'tools',
  'world',
  'index.html',
  'package.json',
  'package-lock.json',
]
/** pictures aren't needed, because the game has no screen here */
const PICTURE = /\.webp$/

function copied(): string {
  const folder = mkdtempSync(path.join(tmpdir(), 'saves-'))
  onTestFinished(() => rmSync(folder, { recursive: true, force: true, maxRetries: 5 }))
  for (const name of SOURCES) {
    cpSync(name, path.join(folder, name), { recursive: true, filter: (file) => !PICTURE.test(file) })
  }
  symlinkSync(path.resolve('node_modules'), path.join(folder, 'node_modules'), 'junction')
  return folder
}

/** Starts the game of a copy of the project, with a page that gets its messages. */
async function started(folder: string) {
  const game = spawn(process.execPath, ['tools/start.mjs', '--port', '5450', '--memory'], { cwd: folder })
  const closed = once(game, 'close')
  let said = ''
  for (const output of [game.stdout, game.stderr]) {
    output.on('data', (text: Buffer) => {
      said += text
    })
  }
  onTestFailed(() => console.error(said))
  const port = await vi.waitFor(
    () => Number(/127\.0\.0\.1:(\d+)/.exec(said)?.[1] ?? expect.fail(said)),
    whenBusy(60_000),
  )
  const read = async (file: string) => (await fetch(`http://127.0.0.1:${port}/${file}`)).text()
  await read('')
  const page = new WebSocket(`ws://127.0.0.1:${port}`, 'changes')
  const news: { readonly fault?: string; readonly isOld?: true }[] = []
  page.on('message', (data) => news.push(JSON.parse(String(data))))
  onTestFinished(async () => {
    page.terminate()
    game.kill()
    await closed
  })
  /** waits for a message that comes after a save */
  const hear = (wanted: RegExp, since: number) =>
    vi.waitFor(
      () => expect(news.slice(since).map((one) => one.fault ?? 'new')).toContainEqual(expect.stringMatching(wanted)),
      {
        timeout: whenBusy(60_000),
        interval: 100,
      },
    )
  await read('zqcfg/1/config.bin')
  return { news, hear, read }
}

test('each save takes effect, also after a save with a mistake', { timeout: whenBusy(180_000) }, async () => {
  const folder = copied()
  const { news, hear, read } = await started(folder)
  const place = (file: string) => path.join(folder, file)
  const save = async (file: string, more: string, wanted: RegExp) => {
    const since = news.length
    appendFileSync(place(file), more)
    await hear(wanted, since)
  }
  const [TABLE, VIEW, HANDLER] = [
    'world/tables/net/index.ts',
    'src/social/chat/ChatSetWin.ts',
    'world/handlers/invites.ts',
  ]
  const sound = new Map([TABLE, HANDLER].map((file) => [file, readFileSync(place(file), 'utf8')]))
  const mend = async (file: string) => {
    const since = news.length
    writeFileSync(place(file), sound.get(file) ?? '')
    await hear(/^(new)?$/, since)
    expect((await read('zqcfg/1/config.bin')).length).toBeGreaterThan(100_000)
  }

  // a fault at run time is reported until it is mended, also when another file is saved
  await save(TABLE, `\nthrow new Error('a broken table')\n`, /a broken table/)
  await save(VIEW, `\nconsole.log('one more line')\n`, /a broken table/)
  await mend(TABLE)
  expect(await read('built/client/game.js')).toContain('one more line')

  // a world that ends by itself gives the reason, and the next save starts it again
  await save(
    HANDLER,
    `\nsetTimeout(() => { throw new Error('too late') }, 3000)\n`,
    /too late(.|\n)*world.handlers.invites\.ts/,
  )
  await mend(HANDLER)

  // a world that was still starting when a view was saved is started again
  const before = news.length
  appendFileSync(
    place(HANDLER),
    `
import { writeFileSync } from 'node:fs'
writeFileSync('begun', '')
for (const end = Date.now() + 3000; Date.now() < end; ) {}
`,
  )
  await vi.waitFor(() => expect(existsSync(place('begun'))).toBe(true), { timeout: whenBusy(60_000), interval: 50 })
  appendFileSync(place(VIEW), `\nconsole.log('another line')\n`)
  await hear(/^new$/, before)
  await mend(HANDLER)

  // nothing waits for code in an endless loop
  appendFileSync(place(HANDLER), '\nwhile (Date.now()) {}\n')
  await new Promise((resolve) => setTimeout(resolve, 1000))
  await mend(HANDLER)
})
