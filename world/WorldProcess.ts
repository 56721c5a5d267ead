// The world of "npm start" in a process of its own: main.ts. When its code has changed, a new world takes its place, with the
// same players. Requests of pages wait meanwhile.
import { type ChildProcess, fork } from 'node:child_process'
import { randomUUID } from 'node:crypto'
import { once } from 'node:events'
import { tmpdir } from 'node:os'
import path from 'node:path'
import { endOf } from '../tools/ended.mjs'
import { options } from '../tools/opening.mjs'
import { isOutdated } from '../tools/ts.mjs'

/** milliseconds for a world that is to end: in an endless loop it doesn't hear of it */
const PATIENCE = 5000
/** milliseconds for the code of a new world, once it is compiled */
const LONGEST = 30_000
const UNDONE = 'The changed world was ended before all of its code had run. Is there a loop without an end in it?'
const NEXT = 'The next save begins it again.'

/**
 * What a world tells, in this order: that it is compiled and its code begins to run; which game tables it has; once it may
 * begin, its port. A fault is its last message.
 */
type News = 'runs' | { readonly tables: string } | number | { readonly fault: string }

/** the news that a new world is judged by */
type Made = { readonly fault: string } | { readonly fault?: undefined; readonly tables: string }

export class WorldProcess {
  /** where it answers */
  port!: Promise<number>
  /** change with every change of a table */
  tables = ''
  private process: ChildProcess | undefined
  /** a new world that hasn't taken over yet */
  private candidate: ChildProcess | undefined
  /** what the last try has said: it holds until the code is another one */
  private fault: string | undefined
  private latest: Promise<unknown> = Promise.resolve()
  private open!: (port: number) => void
  /** players that are to be forgotten at the end outlive a world that is begun anew */
  private readonly env = {
    ...process.env,
    BEHIND_FRONT: '1',
    PLAYERS: options.memory ? path.join(tmpdir(), `players-${randomUUID()}`) : '.data',
  }

  /** `tell` hears why a running world has ended. */
  constructor(private readonly tell: (fault: string) => void) {
    this.close()
  }

  private close(): void {
    this.port = new Promise((resolve) => {
      this.open = resolve
    })
  }

  /**
   * Begins a world of today's code, if there is none yet. Gives what is wrong with that code; then the world before it
   * stays.
   */
  renew(): Promise<string | undefined> {
    const renewed = this.latest.then(() => this.follow())
    this.latest = renewed.catch(() => {})
    return renewed
  }

  /** Ends a new world that hasn't taken over yet: its code is outdated. */
  interrupt(): void {
    this.candidate?.kill('SIGKILL')
  }

  private async follow(): Promise<string | undefined> {
    if (!this.process || isOutdated('world-main')) {
      const next = fork('tools/start.mjs', process.argv.slice(2), { env: this.env })
      this.candidate = next
      const made = await this.judge(next)
      this.candidate = undefined
      this.fault = made.fault
      if (made.fault === undefined) {
        await this.end()
        this.begin(next, made.tables)
      }
    }
    return this.fault
  }

  /** Waits until the code of a new world has run, or has failed. */
  private async judge(next: ChildProcess): Promise<Made> {
    let timer: NodeJS.Timeout | undefined
    const made = await new Promise<Made>((resolve) => {
      next.on('message', (news: News) => {
        if (news === 'runs') {
          timer = setTimeout(() => next.kill('SIGKILL'), LONGEST)
        } else if (typeof news === 'object') {
          resolve(news)
        }
      })
      endOf(next).then(([code, signal]) =>
        resolve({ fault: signal ? UNDONE : `The new world has ended with code ${code} and has said no reason.` }),
      )
    })
    clearTimeout(timer)
    return made
  }

  private begin(next: ChildProcess, tables: string): void {
    let fault: string | undefined
    this.tables = tables
    this.process = next
    next.on('message', (news: News) => {
      if (typeof news === 'number') {
        this.open(news)
      } else if (typeof news === 'object' && 'fault' in news) {
        fault = news.fault
      }
    })
    endOf(next).then(([code, signal]) => this.process === next && this.lose(code, signal, fault))
    next.send('begin')
  }

  /** A world that ends without a reason has refused to begin, and has said in the terminal why. */
  private lose(
    code: number | null,
    signal: string | null,
    fault = signal && `The world was ended by ${signal}.`,
  ): void {
    if (!fault) {
      process.exit(code ?? 1)
    }
    this.process = undefined
    this.close()
    this.tell(`${fault}\n\n${NEXT}`)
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
