import { HOUR } from '../src/app/spans'
import type { StoredFight } from '../src/battle/service/Replays'
import type { Player } from './Player'
import type { World } from './World'

interface Log {
  time: number
  readonly fight: StoredFight
}

/** ids of battles, as records contain them */
const IDS = /\b\d+-\d+\b/g

/** The battles that can be watched again. Each is kept as long as a record of the world names it. */
export class BattleLogs {
  private readonly logs: Map<string, Log>
  /** the search for old battles that no record names: these battles, and players whose records haven't been searched yet */
  private search: { readonly unnamed: Set<string>; readonly unread: Player[] } | null = null

  constructor(private readonly world: World) {
    this.logs = new Map([...world.store.load('battles')].map(([uuid, text]) => [uuid, JSON.parse(text)]))
  }

  get(uuid: string): StoredFight | undefined {
    return this.logs.get(uuid)?.fight
  }

  /** Returns the time of a battle; 0 for one that isn't kept any more. */
  timeOf(uuid: string): number {
    return this.logs.get(uuid)?.time ?? 0
  }

  keep(uuid: string, fight: StoredFight): void {
    const log = { time: this.world.now(), fight }
    this.logs.set(uuid, log)
    this.save(uuid, log)
    this.world.attempts.onUndo(() => this.drop(uuid))
  }

  private save(uuid: string, log: Log): void {
    this.world.store.save('battles', uuid, () => JSON.stringify(log))
  }

  private drop(uuid: string): void {
    this.logs.delete(uuid)
    this.world.store.save('battles', uuid, () => '')
  }

  /** Begins to search the records for old battles. New battles are left out: their records may still be written. */
  forgetOld(): void {
    const time = this.world.now() - HOUR
    const old = [...this.logs].flatMap(([uuid, log]) => (log.time < time ? [uuid] : []))
    this.search = old.length > 0 ? { unnamed: new Set(old), unread: [...this.world.players.values()] } : null
  }

  /** Searches the next player's records for battles that must be kept; gives whether there was a search to continue. */
  searchOn(): boolean {
    const { unnamed, unread } = this.search ?? {}
    if (!unnamed || !unread) {
      return false
    }
    const player = unread.pop()
    // common records are searched last, because a player's battle may have been posted in the chat meanwhile
    const texts = player ? [player.json] : this.world.shelf('commons').values()
    for (const text of texts) {
      for (const uuid of text.match(IDS) ?? []) {
        unnamed.delete(uuid)
      }
    }
    if (!player) {
      this.search = null
      unnamed.forEach((uuid) => void this.drop(uuid))
    }
    return true
  }
}
