// Runs the world of `npm start` (main.ts) in a process of its own. When its code has changed, a new world takes over the
// players. Requests of pages wait meanwhile.
import { type ChildProcess, fork } from 'node:child_process'
import { randomUUID } from 'node:crypto'
import { once } from 'node:events'
import { tmpdir } from 'node:os'
import path from 'node:path'
import type { Pages } from '../tools/client/pages'
import { endOf, whenBusy } from '../tools/ended.mjs'
import { options } from '../tools/opening.mjs'
import { isOutdated } from '../tools/ts.mjs'
import { watchLife } from './life'

/** milliseconds for a world to end; after that its process is killed, because an endless loop doesn't hear messages */
const PATIENCE = 5000
/** milliseconds in which the compiled code of a new world must have run */
const LONGEST = 30_000
const UNDONE = 'The changed world was ended before all of its code had run. Is there a loop without an end in it?'
const NEXT = 'The next save begins it again.'

/**
 * The messages of a world's process, in this order: its code is compiled and begins to run; the version of its game tables;
 * its port, as soon as it is open; signs of life, and mistakes after which it goes on. A fault is always the last message.
 */
type News =
  'runs' | { readonly tables: string } | number | 'lives' | { readonly mistake: string } | { readonly fault: string }

/** the message by which a new world is accepted or refused */
type Made = { readonly fault: string } | { readonly fault?: undefined; readonly tables: string }

export class WorldProcess {
  /** the port of the world, once it is open */
  port!: Promise<number>
  /** the version of the game tables */
  tables = ''
  private process: ChildProcess | undefined
  /** a new world that hasn't taken over yet */
  private candidate: ChildProcess | undefined
  /** a save has ended the last try, so it is unknown whether the code of that try is sound */
  private isInterrupted = false
  /** the fault of the last try, which is valid until the code changes */
  private fault: string | undefined
  private latest: Promise<unknown> = Promise.resolve()
  private open!: (port: number) => void
  /** with `--memory` players are stored until the end, so that they outlive a new start of the world */
  private readonly env = {
    ...process.env,
    BEHIND_FRONT: '1',
    PLAYERS: options.memory ? path.join(tmpdir(), `players-${randomUUID()}`) : '.data',
  }

  constructor(private readonly pages: Pages) {
    this.close()
  }

  private close(): void {
    this.port = new Promise((resolve) => {
      this.open = resolve
    })
  }

  /**
   * Starts a world with the present code, if that isn't running yet. Returns the code's fault, if it has one; then the previous
   * world keeps running.
   */
  renew(): Promise<string | undefined> {
    const renewed = this.latest.then(() => this.follow())
    this.latest = renewed.catch(() => {})
    return renewed
  }

  /** Ends a new world that hasn't taken over yet: its code is outdated. */
  interrupt(): void {
    this.isInterrupted ||= this.candidate !== undefined
    this.candidate?.kill('SIGKILL')
  }

  private async follow(): Promise<string | undefined> {
    if (!this.process || this.isInterrupted || isOutdated('world-main')) {
      this.isInterrupted = false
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
          timer = setTimeout(() => next.kill('SIGKILL'), whenBusy(LONGEST))
        } else if (typeof news === 'object' && !('mistake' in news)) {
          resolve(news)
        }
      })
      endOf(next).then(([code, signal]) =>
        resolve({ fault: signal ? UNDONE : `The new world has ended with code ${code}: see the terminal.` }),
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
      } else if (typeof news === 'object' && 'mistake' in news) {
        this.pages.tellOfWorld(news.mistake)
      }
    })
    endOf(next).then(([code, signal]) => this.process === next && this.lose(code, signal, fault))
    next.send('begin')
    watchLife(next, this.pages)
  }

  /**
   * Handles the end of a world. One that ends without a reason has refused to begin, and has printed the reason in the
   * terminal.
   */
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
    this.pages.tell(`${fault}\n\n${NEXT}`)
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
