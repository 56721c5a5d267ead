import type { CfgTable } from '../app/cfg/CfgTable'
import { CfgUtils } from '../app/cfg/CfgUtils'
import type { ImageRow, ImageTables } from '../app/cfg/rows'
import { SystemType } from '../app/items/GameEnum'
import { KnownMap } from '../app/reads'
import { models } from '../app/registry'
import { StorageKey } from '../app/StorageKey'
import { DAY } from '../app/spans'
import { zq } from '../app/zq'
import { storage } from '../framework'

type LookTable = {
  [Name in keyof ImageTables]: ImageTables[Name] extends ImageRow ? Name : never
}[keyof ImageTables]

/** kind of a look -> its game table */
const TABLES: { readonly [kind: number]: LookTable | undefined } = {
  [SystemType.Head]: 'Head',
  [SystemType.Image]: 'RoleSkin',
  [SystemType.Rider]: 'MountSkin',
  [SystemType.HeadFrame]: 'HeadFrame',
  [SystemType.Title]: 'Title',
  [SystemType.ExploreBg]: 'ExploreMap',
  [SystemType.FarmBg]: 'FarmMap',
  [SystemType.CallingCard]: 'CallingCard',
}

export function looksOf(kind: number): CfgTable<ImageRow> | null {
  const name = TABLES[kind]
  return name ? (zq.cfg.get('Image').get(name) as CfgTable<ImageRow>) : null
}

export interface Collected {
  readonly uid: number
  readonly expiration_time: number
}

/** Every look that the player has gained: until when, and whether it was seen. */
export class LookShelf {
  /** look -> moment at which it runs out; 0 once it did */
  private readonly times = new KnownMap<number, number>()
  private seen: { [code: string]: true } | null = null

  has(code: number): boolean {
    return this.times.has(code)
  }

  set(code: number, time: number): void {
    this.times.set(code, time)
  }

  delete(code: number): void {
    this.times.delete(code)
  }

  get codes(): readonly number[] {
    return [...this.times.keys()]
  }

  /** above 0: the player has it */
  timeOf(code: number): number {
    return this.times.get(code) ?? 0
  }

  /** Seconds that a look still lasts, or that it would last had it been sent then. */
  leftOf(code: number, sendTime?: number): number {
    const days = CfgUtils.getCfgByCode<ImageRow>(code)?.day ?? 0
    const end = sendTime === undefined ? this.timeOf(code) : sendTime + days * DAY
    return Math.max(0, end - zq.timer.getServerTime())
  }

  /** All looks of a kind, those that last longest first. */
  list(kind: number): Collected[] {
    const codes = looksOf(kind)?.keys.map(Number) ?? []
    const timeOf = (code: number) => this.times.get(code) ?? models.RoleModel.partnerSkinUnLock(code)
    return codes
      .map((uid) => ({ uid, expiration_time: timeOf(uid) }))
      .sort((a, b) => b.expiration_time - a.expiration_time)
  }

  // the device remembers which looks the player has seen

  private get seenCodes(): { [code: string]: true } {
    this.seen ??= storage.getJson<{ [code: string]: true }>(StorageKey.ReadStateHeadAndFrame) ?? {}
    return this.seen
  }

  isSeen(code: number): boolean {
    return this.seenCodes[code] === true
  }

  see(codes: readonly number[]): void {
    for (const code of codes) {
      this.seenCodes[code] = true
    }
    storage.set(StorageKey.ReadStateHeadAndFrame, this.seenCodes)
  }
}
