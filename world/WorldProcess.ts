// The world of "npm start" in a process of its own: main.ts. When its code has changed another one takes its place, with the
// same players. Whoever wants something of it waits meanwhile.
import { type ChildProcess, fork } from 'node:child_process'
import { randomUUID } from 'node:crypto'
import { once } from 'node:events'
import { tmpdir } from 'node:os'
import path from 'node:path'
import { options } from '../tools/opening.mjs'
import { isOutdated } from '../tools/ts.mjs'

/** milliseconds for one that is to end: in an endless loop it doesn't hear of it */
const PATIENCE = 5000
/** milliseconds for the code of one that is to take another one's place */
const LONGEST = 30_000
const UNDONE = 'The changed world was ended before all of its code had run. Is there a loop without an end in it?'

/** what it says as soon as its code is there: what is wrong with it, or which game tables it has */
type Made = { readonly fault: string } | { readonly fault?: undefined; readonly tables: string }

/** what it says next: its port, or why it ends */
type Begun = number | { readonly fault: string }

/** The game ends with its world, which can't say so itself when it was killed. */
function endWith(code: number | null, signal: string | null): never {
  signal && console.error(`The world was ended by ${signal}, and the game with it: start it again.`)
  process.exit(code ?? 1)
}

export class WorldProcess {
  /** where it answers */
  port!: Promise<number>
  /** change with every change of a table */
  tables = ''
  private process: ChildProcess | undefined
  private latest: Promise<string | undefined> = Promise.resolve(undefined)
  private open!: (port: number) => void
  /** those that are to be forgotten at the end outlive a world that is begun anew */
  private readonly env = {
    ...process.env,
    BEHIND_FRONT: '1',
    PLAYERS: options.memory ? path.join(tmpdir(), `players-${randomUUID()}`) : '.data',
  }

  constructor() {
    this.close()
  }

  private close(): void {
    this.port = new Promise((resolve) => {
      this.open = resolve
    })
  }

  /** Begins a world of today's code, if there is none yet. Gives what is wrong with it; then the one before it stays. */
  renew(): Promise<string | undefined> {
    this.latest = this.latest.then(() => this.follow())
    return this.latest
  }

  private async follow(): Promise<string | undefined> {
    if (this.process && !isOutdated('world-main')) {
      return undefined
    }
    const next = fork('tools/start.mjs', process.argv.slice(2), { env: this.env })
    const timer = this.process && setTimeout(() => next.kill('SIGKILL'), LONGEST)
    const made = await new Promise<Made>((resolve) => {
      const lose = (_: unknown, signal: string | null) =>
        resolve({ fault: signal ? UNDONE : 'the world has ended: see above' })
      next.once('message', resolve).once('exit', lose)
    })
    clearTimeout(timer)
    if (made.fault !== undefined) {
      return made.fault
    }
    await this.end()
    this.tables = made.tables
    this.process = next
    next.on('exit', (code, signal) => this.process === next && endWith(code, signal))
    next.once('message', (begun: Begun) => (typeof begun === 'number' ? this.open(begun) : console.error(begun.fault)))
    next.send('begin')
    return undefined
  }

  private async end(): Promise<void> {
    const old = this.process
    if (!old) {
      return
    }
    console.log('The world has changed: it begins anew.')
    this.process = undefined
    this.close()
    const timer = setTimeout(() => old.kill('SIGKILL'), PATIENCE)
    old.send('end')
    await once(old, 'exit')
    clearTimeout(timer)
  }
}
