import type { ItemPair } from '../../../app/cfg/rows'
import { Claim } from '../../../app/claims'
import { GameUtils } from '../../../app/items/GameUtils'
import { DrawModel } from '../DrawModel'
import { CLAIMED } from '../rules'
import type { DrawConfig, PrizeRow, TargetRow } from '../tables'

/** Keys that both boards have. */
export const BoardVal = {
  Keys: { leiji_count: 1, sinceBig: 2 },
  /** bases for the numbers of won big prizes, of fulfilled wishes, and for claimed targets */
  Place: { big: 100, wish: 1000, claimed: CLAIMED },
  Red: { item1: 1, item10: 2, target: 3 },
} as const
const { Keys, Place, Red } = BoardVal

/** A prize in a bubble. */
export interface BubbleRow extends PrizeRow {
  readonly cid: number
  readonly award: number
}

export interface BoardConfig extends DrawConfig {
  /** quality -> size of its bubbles, in percent */
  readonly bubble?: { readonly [quality: number]: number }
  /** prize -> height and seconds of its floating, as "[height,seconds]" */
  readonly speed?: { readonly [cid: number]: string }
}

/** Base of boards whose prizes float in bubbles. After a number of draws a big prize is guaranteed. */
export abstract class BoardModel<Config extends BoardConfig = BoardConfig> extends DrawModel<Config> {
  abstract get bubbles(): readonly BubbleRow[]
  abstract get targets(): readonly TargetRow[]
  /** Gives how often a prize can be won; undefined for no limit. */
  limitOf({ left_num }: BubbleRow): number | undefined {
    return left_num
  }

  /** Hook: gives the draws after which the next big prize is guaranteed, if each has its own number. */
  sureAfter(_cid: number): number | undefined {
    return undefined
  }

  /** Gives the rows of a table that are valid in this round. */
  // biome-ignore lint/suspicious/noExplicitAny: each table has rows of its own
  protected ofCycle(name: string): readonly any[] {
    return this.getCfg()?.get(name)?.get(this.getCycle)?.values ?? []
  }

  /** Number of draws since the last big prize. */
  get count(): number {
    return this.get(Keys.sinceBig) ?? 0
  }

  getDrawCnt(): number {
    return this.get(Keys.leiji_count) ?? 0
  }

  getBigCntById(cid: number): number {
    return this.get(Place.big + cid) ?? 0
  }

  /** Gives the prize of a bubble and its number of wins. Without a chosen wish there is no prize. */
  prizeOf(row: BubbleRow): { readonly thing?: ItemPair; readonly won: number } {
    return { thing: [row.award, row.award_num ?? 1], won: this.getBigCntById(row.cid) }
  }

  getTargetState({ cid = 0, schedule }: TargetRow): Claim {
    return this.get(Place.claimed + cid) === 1
      ? Claim.claimed
      : schedule <= this.getDrawCnt()
        ? Claim.ready
        : Claim.pending
  }

  checkDrawRed(count: number): boolean {
    return GameUtils.isEnoughItem(this.token, count)
  }

  checkTargetRed(): boolean {
    const isDue = this.targets.some((row) => this.getTargetState(row) === Claim.ready)
    this.showRed(Red.target, isDue)
    return isDue
  }

  protected override checkRed(): void {
    this.checkTargetRed()
  }
}
