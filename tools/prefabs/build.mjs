import { fork } from 'node:child_process'
import { endOf, whenBusy } from '../ended.mjs'

/** milliseconds; the first build has more time, because there is no earlier result and many processes start beside it */
const [FIRST, LATER] = [120_000, 30_000]
const UNDONE = 'Layouts and texts were ended before they were made. Is there a loop without an end in them?'
const LOST = 'The process that makes layouts and texts has ended without a word: see the terminal.'

/**
 * the last build; done already if the tool that has started this one has made it
 * @type {Promise<string> | undefined}
 */
let latest = process.env.PREFABS_ARE_BUILT ? Promise.resolve('') : undefined
/** @type {import('node:child_process').ChildProcess | undefined} */
let running

/** Ends a build that still runs, because its sources have changed. */
export function endBuild() {
  running?.kill('SIGKILL')
}

/**
 * @param {readonly string[]} options
 * @param {number} limit
 */
async function build(options, limit) {
  const builder = fork('tools/prefabs.mjs', options, {
    execArgv: ['--max-semi-space-size=64'],
    stdio: ['ignore', 'ignore', 'inherit', 'ipc'],
  })
  running = builder
  const timer = setTimeout(endBuild, whenBusy(limit))
  /** @type {string | undefined} */
  let fault
  builder.on('message', (/** @type {{ fault: string }} */ news) => {
    fault = news.fault
  })
  const [code, signal] = await endOf(builder)
  clearTimeout(timer)
  running = undefined
  const wrong = signal ? UNDONE : (fault ?? LOST)
  if (code !== 0 && !options.includes('--go-on')) {
    throw new Error(wrong)
  }
  return wrong
}

/**
 * Makes prefabs and texts in a process of their own, after the previous build. Gives the fault, if there is one.
 * @param {string[]} options
 */
export function buildPrefabs(...options) {
  const before = latest
  const built = (async () => {
    await before?.catch(() => {})
    return build(options, before ? LATER : FIRST)
  })()
  latest = built
  return built
}

/**
 * Waits for the last build, also if another one begins meanwhile. Gives its fault, if there is one.
 * @returns {Promise<string>}
 */
export async function prefabsBuilt() {
  const awaited = latest || buildPrefabs('--go-on')
  const fault = await awaited
  return awaited === latest ? fault : prefabsBuilt()
}
