import {
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  utimesSync,
  writeFileSync,
} from 'node:fs'
import { uptime } from 'node:os'
import path from 'node:path'
import { moveFile, whenFree } from '../tools/files.mjs'

const SHELVES = ['players', 'commons', 'battles'] as const
/** players by role id, common records by name and server, and battles that can be watched again */
export type Shelf = (typeof SHELVES)[number]

/** The place where a world is stored, as JSON under names. */
export interface Store {
  load(shelf: Shelf): Map<string, string>
  /** `write` gives the text and is called at once; an empty text removes the record */
  save(shelf: Shelf, name: string, write: () => string): void
}

/** Stores nothing, for tests and for developers who want to start afresh every time. */
export const memory: Store = { load: () => new Map(), save: () => {} }

const SAVE_DELAY = 500
const JOURNAL = 'journal'

/** Writes a file as a whole or not at all, even if the power fails. */
function writeWhole(file: string, text: string): void {
  writeFileSync(`${file}.new`, text)
  renameSync(`${file}.new`, file)
}

const LOCK = 'lock'
const RETRY = 5000
/** a world that hasn't touched its lock for so long is gone, even if another process has its id now */
const LOST = 300_000
const TOUCH = 5000

function isRunning(id: number): boolean {
  try {
    process.kill(id, 0)
    return true
  } catch (error) {
    return (error as NodeJS.ErrnoException).code === 'EPERM'
  }
}

const holderOf = (file: string): number => (existsSync(file) ? Number(readFileSync(file, 'utf8')) : 0)

/**
 * Locks the folder: each world holds all players in memory and writes whole records, so two worlds on one folder would undo
 * each other's work.
 */
function lock(file: string): void {
  const id = holderOf(file)
  // after a restart of the machine another process can have this id
  const isFresh = id > 0 && Date.now() - statSync(file).mtimeMs < Math.min(LOST, 1000 * uptime())
  if (isFresh && id !== process.pid && isRunning(id)) {
    throw new Error(
      `The players in ${path.dirname(file)} are in another world that runs (process ${id}). End that one first.`,
    )
  }
  writeFileSync(file, String(process.pid))
  setInterval(() => existsSync(file) && utimesSync(file, new Date(), new Date()), TOUCH).unref()
}

/** Stores a world in files: a folder for each shelf, a file for each name. */
export class FileStore implements Store {
  private readonly waiting = new Map<string, string>()
  private timer: NodeJS.Timeout | null = null

  private readonly lock: string

  constructor(private readonly folder: string) {
    this.lock = path.join(folder, LOCK)
    for (const shelf of SHELVES) {
      mkdirSync(path.join(folder, shelf), { recursive: true })
    }
    lock(this.lock)
    this.finish()
    process.on('exit', () => {
      this.write()
      rmSync(this.lock, { force: true })
    })
  }

  load(shelf: Shelf): Map<string, string> {
    const files = readdirSync(path.join(this.folder, shelf)).filter((file) => file.endsWith('.json'))
    const texts = files.map((file) => [file.slice(0, -5), this.read(path.join(this.folder, shelf, file))] as const)
    return new Map(texts.filter((entry): entry is [string, string] => entry[1] !== null))
  }

  /** Reads a record. Fails if the file can't be read: without the record, the world would give the player's id away. */
  private read(file: string): string | null {
    const text = whenFree(() => readFileSync(file, 'utf8'))
    try {
      const value = JSON.parse(text)
      if (typeof value !== 'object' || value === null) {
        throw new Error('there is nothing in it')
      }
      return JSON.stringify(value)
    } catch (error) {
      console.error(`${file} makes no sense and is put aside:`, error)
      moveFile(file, `${file}.broken`)
      return null
    }
  }

  save(shelf: Shelf, name: string, write: () => string): void {
    this.waiting.set(`${shelf}/${name}.json`, write())
    this.timer ??= setTimeout(() => this.write(), SAVE_DELAY)
  }

  /**
   * Writes all changes together by way of a journal, so that a trade is never stored by halves. When writing fails, as with a
   * full disk, the world goes on and tries again.
   */
  write(): void {
    this.timer = null
    this.endIfReplaced()
    try {
      // first finish a journal that could not be worked off earlier
      this.finish()
      if (this.waiting.size > 0) {
        writeWhole(path.join(this.folder, JOURNAL), JSON.stringify([...this.waiting]))
        this.waiting.clear()
        this.finish()
      }
    } catch (error) {
      console.error(
        `${this.folder} can't be written: ${(error as Error).message}. Nothing is lost while this world runs.`,
      )
      this.timer = setTimeout(() => this.write(), RETRY)
    }
  }

  /** Ends this world if another one has taken its folder, as can happen while the machine sleeps. */
  private endIfReplaced(): void {
    const holder = holderOf(this.lock)
    if (holder && holder !== process.pid) {
      console.error(`The players in ${this.folder} are in another world now (process ${holder}): this one ends.`)
      process.exit(1)
    }
  }

  private finish(): void {
    const journal = path.join(this.folder, JOURNAL)
    const text = existsSync(journal) && this.read(journal)
    if (text) {
      for (const [file, content] of JSON.parse(text) as [string, string][]) {
        if (content) {
          writeWhole(path.join(this.folder, file), content)
        } else {
          rmSync(path.join(this.folder, file), { force: true })
        }
      }
      rmSync(journal)
    }
  }
}
