import { HOUR } from '../src/app/spans'
import type { StoredFight } from '../src/battle/service/Replays'
import type { Player } from './Player'
import type { World } from './World'

interface Log {
  time: number
  readonly fight: StoredFight
}

/** ids as records name them */
const IDS = /\b\d+-\d+\b/g

/** The battles that can be watched again. Each stays as long as anything that the world keeps names it. */
export class BattleLogs {
  private readonly logs: Map<string, Log>
  /** old battles of which no record is known yet, and who may have one */
  private search: { readonly unnamed: Set<string>; readonly unread: Player[] } | null = null

  constructor(private readonly world: World) {
    this.logs = new Map([...world.store.load('battles')].map(([uuid, text]) => [uuid, JSON.parse(text)]))
  }

  get(uuid: string): StoredFight | undefined {
    return this.logs.get(uuid)?.fight
  }

  /** When it was fought; 0 for one that is known no longer. */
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

  /** The clock was ahead, and has been put back to now. */
  putBack(now: number): void {
    for (const [uuid, log] of this.logs) {
      if (log.time > now) {
        log.time = now
        this.save(uuid, log)
      }
    }
  }

  private drop(uuid: string): void {
    this.logs.delete(uuid)
    this.world.store.save('battles', uuid, () => '')
  }

  /** A new battle may still get its record. What the world keeps is long: it is read only for an old one. */
  forgetOld(): void {
    const time = this.world.now() - HOUR
    const old = [...this.logs].flatMap(([uuid, log]) => (log.time < time ? [uuid] : []))
    this.search = old.length > 0 ? { unnamed: new Set(old), unread: [...this.world.players.values()] } : null
  }

  /** Looks through the next player's records for battles that have to stay; tells whether there was one. */
  searchOn(): boolean {
    const { unnamed, unread } = this.search ?? {}
    if (!unnamed || !unread) {
      return false
    }
    const player = unread.pop()
    // somebody's battle may have come into the chat meanwhile: what belongs to nobody is the last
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
