import type { StoredFight } from '../src/battle/service/Replays'
import type { World } from './World'

interface Log {
  readonly time: number
  readonly fight: StoredFight
}

const HOUR = 3600
/** ids as records name them */
const IDS = /\b\d+-\d+\b/g

/** The battles that can be watched again. Each stays as long as anything that the world keeps names it. */
export class BattleLogs {
  private readonly logs: Map<string, Log>

  constructor(private readonly world: World) {
    this.logs = new Map([...world.store.load('battles')].map(([uuid, text]) => [uuid, JSON.parse(text)]))
  }

  get(uuid: string): StoredFight | undefined {
    return this.logs.get(uuid)?.fight
  }

  keep(uuid: string, fight: StoredFight): void {
    const log = { time: this.world.now(), fight }
    this.logs.set(uuid, log)
    this.world.store.save('battles', uuid, () => JSON.stringify(log))
    this.world.attempts.onUndo(() => this.drop(uuid))
  }

  private drop(uuid: string): void {
    this.logs.delete(uuid)
    this.world.store.save('battles', uuid, () => '')
  }

  /** A new battle may still get its record. */
  forgetOld(): void {
    const old = [...this.logs].filter(([, { time }]) => time < this.world.now() - HOUR)
    // what the world keeps is long: it is read only for somebody
    const shelves = old.length > 0 ? [this.world.shelf('players'), this.world.shelf('commons')] : []
    const named = new Set(shelves.flatMap((shelf) => [...shelf.values()].flatMap((text) => text.match(IDS) ?? [])))
    for (const [uuid] of old) {
      if (!named.has(uuid)) {
        this.drop(uuid)
      }
    }
  }
}
