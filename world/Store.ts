import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import path from 'node:path'

const SHELVES = ['players', 'commons', 'battles'] as const
/** players by role id, what belongs to nobody by name and server, and battles that can be watched again */
export type Shelf = (typeof SHELVES)[number]

/** Where a world is kept: JSON under names. */
export interface Store {
  load(shelf: Shelf): Map<string, string>
  /** `write` gives the text, now and not later; an empty one takes it off the shelf */
  save(shelf: Shelf, name: string, write: () => string): void
}

/** For tests and for those who want to start afresh every time. */
export const memory: Store = { load: () => new Map(), save: () => {} }

const SAVE_DELAY = 500
const JOURNAL = 'journal'

/** Whole or not at all, even when the power goes. */
function writeWhole(file: string, text: string): void {
  writeFileSync(`${file}.new`, text)
  renameSync(`${file}.new`, file)
}

/** A folder for each shelf, a file for each name. */
export class FileStore implements Store {
  private readonly waiting = new Map<string, string>()
  private timer: NodeJS.Timeout | null = null

  constructor(private readonly folder: string) {
    for (const shelf of SHELVES) {
      mkdirSync(path.join(folder, shelf), { recursive: true })
    }
    this.finish()
    process.on('exit', () => this.write())
  }

  load(shelf: Shelf): Map<string, string> {
    const files = readdirSync(path.join(this.folder, shelf)).filter((file) => file.endsWith('.json'))
    const texts = files.map((file) => [file.slice(0, -5), this.read(path.join(this.folder, shelf, file))] as const)
    return new Map(texts.filter((entry): entry is [string, string] => entry[1] !== null))
  }

  private read(file: string): string | null {
    try {
      return JSON.stringify(JSON.parse(readFileSync(file, 'utf8')))
    } catch (error) {
      console.error(`${file} can't be read and is put aside:`, error)
      renameSync(file, `${file}.broken`)
      return null
    }
  }

  save(shelf: Shelf, name: string, write: () => string): void {
    this.waiting.set(`${shelf}/${name}.json`, write())
    this.timer ??= setTimeout(() => this.write(), SAVE_DELAY)
  }

  /** What changes together, a trade, is written together: the journal holds it until all files do. */
  write(): void {
    this.timer = null
    if (this.waiting.size > 0) {
      writeWhole(path.join(this.folder, JOURNAL), JSON.stringify([...this.waiting]))
      this.waiting.clear()
      this.finish()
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
