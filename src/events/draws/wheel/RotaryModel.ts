import { Claim } from '../../../app/claims'
import { GlobalVar } from '../../../app/GlobalVar'
import { GameUtils } from '../../../app/items/GameUtils'
import { DrawModel, FEW } from '../DrawModel'
import { CLAIMED } from '../rules'
import type { PrizeRow, TargetRow } from '../tables'

export const RotaryVal = {
  Keys: { leiji_count: 1, wish: 3, readTag: 4 },
  _default: { 1: 0 },
  Red: { item1: 1, item10: 2, target: 3 },
} as const
const { Keys, Red } = RotaryVal

const MANY = 100
/** bases for the number of wins of each prize, and for claimed targets */
export const RotaryPlace = { drawn: 100, claimed: CLAIMED } as const
/** ending of the names of the second set of tables */
const SECOND = '1'
/** value of `readTag` for draws that need a chosen wish */
const WISHES = 1
export const FIXED = 1
export const CANDIDATE = 2

export interface TurntableRow extends PrizeRow {
  /** 1: on a sector of its own, 2: the player can wish for it */
  readonly show?: number
}

/** Holds the wheel: its prizes, their numbers of wins, and awards for numbers of draws. */
export class RotaryModel extends DrawModel {
  protected override readonly defaults = RotaryVal._default

  /** Gives a table of the valid set. The first set has no ending in its names. */
  // biome-ignore lint/suspicious/noExplicitAny: each table has rows of its own
  getCfgByTag(name: string): any {
    return this.getCfg()?.get(`${name}${this.get(Keys.readTag) === 0 ? '' : SECOND}`)
  }

  get prizes(): readonly TurntableRow[] {
    return this.getCfgByTag('Turntable')?.values ?? []
  }

  get targets(): readonly TargetRow[] {
    return this.getCfgByTag('Reach')?.values ?? []
  }

  get draws(): number {
    return this.get(Keys.leiji_count) ?? 0
  }

  get wish(): TurntableRow | undefined {
    const id = this.get(Keys.wish)
    return id ? this.prizes.find((row) => row.id === id) : undefined
  }

  get needsWish(): boolean {
    return this.get(Keys.readTag) === WISHES && !this.get(Keys.wish)
  }

  getState({ id, schedule }: TargetRow): Claim {
    return this.get(RotaryPlace.claimed + id) === 1
      ? Claim.claimed
      : schedule <= this.draws
        ? Claim.ready
        : Claim.pending
  }

  getCount(id: number): number {
    return this.get(RotaryPlace.drawn + id) ?? 0
  }

  get multMark(): number {
    return GameUtils.isEnoughItem(this.token, MANY) ? MANY : FEW
  }

  protected override checkRed(): void {
    if (GlobalVar.isEnterGame) {
      this.showDrawReds(Red.item1, Red.item10)
      this.checkTargetRed()
    }
  }

  checkTargetRed(): void {
    this.showRed(
      Red.target,
      this.targets.some((row) => this.getState(row) === Claim.ready),
    )
  }
}
