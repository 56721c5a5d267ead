import type { ItemPair } from '../../../app/cfg/rows'
import { GameUtils } from '../../../app/items/GameUtils'
import { DrawModel } from '../DrawModel'
import { type DrawConfig, type PrizeRow, type TargetRow, TargetState } from '../tables'

/** Counts that both boards keep. */
export const BoardVal = {
  Keys: { leiji_count: 1, sinceBig: 2 },
  /** from here on: big prizes won, wishes that came true, and targets that were claimed */
  Place: { big: 100, wish: 1000, claimed: 10_000 },
  Red: { item1: 1, item10: 2, target: 3 },
} as const
const { Keys, Place, Red } = BoardVal

/** A bubble on the board. */
export interface BubbleRow extends PrizeRow {
  readonly cid: number
  readonly award: number
}

export interface BoardConfig extends DrawConfig {
  /** quality -> size of its bubbles, in percent */
  readonly bubble?: { readonly [quality: number]: number }
  /** prize -> how far it floats up and for how many seconds, written as "[rise,seconds]" */
  readonly speed?: { readonly [cid: number]: string }
}

/** Prizes float over a lake; after so many draws without a big one the next is sure. */
export abstract class BoardModel<Config extends BoardConfig = BoardConfig> extends DrawModel<Config> {
  abstract get bubbles(): readonly BubbleRow[]
  abstract get targets(): readonly TargetRow[]
  /** How often the prize of a row can be won; without a limit when absent. */
  limitOf({ left_num }: BubbleRow): number | undefined {
    return left_num
  }

  /** Hook: draws after which the next big prize of a row is sure, where each row has its own. */
  sureAfter(_cid: number): number | undefined {
    return undefined
  }

  /** Rows of a table that hold in this round. */
  // biome-ignore lint/suspicious/noExplicitAny: each table has rows of its own
  protected ofCycle(name: string): readonly any[] {
    return this.getCfg()?.get(name)?.get(this.getCycle)?.values ?? []
  }

  /** Draws since the last big prize. */
  get count(): number {
    return this.get(Keys.sinceBig) ?? 0
  }

  getDrawCnt(): number {
    return this.get(Keys.leiji_count) ?? 0
  }

  getBigCntById(cid: number): number {
    return this.get(Place.big + cid) ?? 0
  }

  /** What a bubble holds now, and how often that was won; nothing as long as the player has to choose. */
  prizeOf(row: BubbleRow): { readonly thing?: ItemPair; readonly won: number } {
    return { thing: [row.award, row.award_num ?? 1], won: this.getBigCntById(row.cid) }
  }

  getTargetState({ cid = 0, schedule }: TargetRow): TargetState {
    return this.get(Place.claimed + cid) === 1
      ? TargetState.claimed
      : schedule <= this.getDrawCnt()
        ? TargetState.due
        : TargetState.open
  }

  checkDrawRed(count: number): boolean {
    return GameUtils.isEnoughItem(this.token, count)
  }

  checkTargetRed(): boolean {
    const isDue = this.targets.some((row) => this.getTargetState(row) === TargetState.due)
    this.showRed(Red.target, isDue)
    return isDue
  }

  protected override checkRed(): void {
    this.checkTargetRed()
  }
}
