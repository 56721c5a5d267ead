import { mkdirSync, readdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs'
import path from 'node:path'
import type { State } from './Player'

export interface PlayerStore {
  load(): State[]
  /** `text` is the player's state as JSON */
  save(roleId: number, text: string): void
}

/** For tests and for those who want to start afresh every time. */
export const memory: PlayerStore = { load: () => [], save: () => {} }

const SAVE_DELAY = 500

/** One file a player. */
export class FileStore implements PlayerStore {
  private readonly waiting = new Map<number, string>()
  private timer: NodeJS.Timeout | null = null

  constructor(private readonly folder: string) {
    mkdirSync(folder, { recursive: true })
    process.on('exit', () => this.write())
  }

  load(): State[] {
    return readdirSync(this.folder)
      .filter((file) => file.endsWith('.json'))
      .flatMap((file) => this.read(path.join(this.folder, file)))
  }

  private read(file: string): State[] {
    try {
      return [JSON.parse(readFileSync(file, 'utf8')) as State]
    } catch (error) {
      console.error(`${file} can't be read and is put aside:`, error)
      renameSync(file, `${file}.broken`)
      return []
    }
  }

  save(roleId: number, text: string): void {
    this.waiting.set(roleId, text)
    this.timer ??= setTimeout(() => this.write(), SAVE_DELAY)
  }

  private write(): void {
    this.timer = null
    for (const [roleId, text] of this.waiting) {
      const file = path.join(this.folder, `${roleId}.json`)
      // whole or not at all, even when the power goes
      writeFileSync(`${file}.new`, text)
      renameSync(`${file}.new`, file)
    }
    this.waiting.clear()
  }
}
